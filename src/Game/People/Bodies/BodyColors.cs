namespace Pennyway;

/// <summary>What the character pack and the merging of outfits agree on: the colours that body and hair are authored in,
/// and where their paint lies on the palette.</summary>
public static class BodyColors
{
    public static readonly Color Skin = Color.Hex("EFB797"), Hair = Color.Hex("8A5A40");

    /// <summary>Where paint, skin and hair lie on the palette. All three are on white: these surfaces carry their own colours.</summary>
    public static readonly Vector2 PaintCell = Cell(100), SkinCell = Cell(106), HairCell = Cell(112);

    static Vector2 Cell(int column) => new((column + 0.5f) / 128, 110.5f / 128);
}
