/*
 * Keeps a fixed table of colours and finds them by id, so that a list such as "green gold teal" in
 * the wardrobe's catalogue becomes swatches and dot colours.
 */
namespace Pennyway;

/// <summary>A colour that clothes are sold in: where the people's palette has it, and how its dot looks.</summary>
public readonly record struct Dye(string Id, Swatch Swatch, Color Chip)
{
    static readonly Dye[] all =
    [
        new("green", Swatch.Green, Color.Hex("3AC949")), new("red", Swatch.Red, Color.Hex("DA3834")), new("teal", Swatch.Teal, Color.Hex("3FD6C2")),
        new("sky", Swatch.SkyBlue, Color.Hex("B0CCE1")), new("denim", Swatch.Denim, Color.Hex("468BBA")), new("ivory", Swatch.Ivory, Color.Hex("F0E9D8")),
        new("pearl", Swatch.Pearl, Color.Hex("D6D2C5")), new("cream", Swatch.Cream, Color.Hex("F3DDA7")), new("navy", Swatch.Navy, Color.Hex("294870")),
        new("gold", Swatch.Gold, Color.Hex("F2B613")), new("brown", Swatch.Brown, Color.Hex("8D4B22")), new("lilac", Swatch.Lilac, Color.Hex("E695FE")),
        new("orange", Swatch.Orange, Color.Hex("EF8456")), new("pink", Swatch.Pink, Color.Hex("FFC4CB")), new("purple", Swatch.Purple, Color.Hex("752490")),
        new("lime", Swatch.Lime, Color.Hex("93D861")), new("black", Swatch.Black, Color.Hex("3D3D3D")), new("sand", Swatch.Sand, Color.Hex("ECD89F")),
    ];

    /// <summary>
    /// Compares ids exactly, case included. The catalogue calls this from its static constructor,
    /// so a misspelt dye there keeps the whole wardrobe from loading.
    /// </summary>
    public static Dye Of(string id)
    {
        // Looks for the index, since a failed search for a struct would return a blank dye instead
        // of null.
        var at = Array.FindIndex(all, dye => dye.Id == id);
        return at >= 0 ? all[at] : throw new ArgumentException($"There is no dye called {id}.");
    }
}
