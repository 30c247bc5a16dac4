namespace Pennyway;

/// <summary>The colours of the open shelves, so that an aisle is known from afar and neighbours are told apart.
/// `ShelfSigns.Category` says which aisle wears what.</summary>
static class AisleTones
{
    public static readonly Color Mint = Color.Hex("8FD4B5"), Honey = Color.Hex("FAC773"), Blue = Color.Hex("9EC7F0");
    public static readonly Color Salmon = Color.Hex("F29E85"), Lilac = Color.Hex("BDADE6"), Pink = Color.Hex("F7AFC0");

    /// <summary>The colour of a toy table in the middle: each has another one.</summary>
    public static Color Toys(int place) => (place % 3) switch { 0 => Blue, 1 or -2 => Honey, _ => Pink };
}
