namespace Pennyway;

/// Colours, sizes and places that several panels share.
static partial class CardKit
{
    // Faces of cards, tiles and buttons
    public static readonly Color CardLip = Color.Hex("#D6B89A"), CloseRed = Color.Hex("#E8584E"), Brass = Color.Hex("#F0BC4C"), RailOff = Color.Hex("#EBC28F"), OvenBand = Color.Hex("#F2B26B");
    public static readonly Color Plate = Color.Hex("#FCE6C4"), TileCream = Color.Hex("#FBF1E2"), Later = Color.Hex("#EFE5D6"), OwnedMint = Color.Hex("#ECF8F1"),
        DoneMint = Color.Hex("#DFF2E7"), StripCream = new(1, 0.97f, 0.92f, 0.96f);
    public static readonly Color PartingGrey = new(0.62f, 0.56f, 0.6f);      // of buttons by which something leaves the shop
    public static readonly Color Silhouette = new(0, 0, 0, 0.26f), PaleVeil = new(0.97f, 0.94f, 0.9f, 0.62f);     // over what the player doesn't have yet
    public static readonly Color LightDim = new(0.24f, 0.18f, 0.22f, 0.18f);                                                // what the card is about stays in sight

    // Paper: notebook, newspaper, photos, notes
    public static readonly Color LetterPaper = new(1, 0.98f, 0.92f), NotePaper = Color.Hex("FFF1C9"), PolaroidWhite = Color.Hex("#FFFDF7");
    public static readonly Color SheetShade = new(0.24f, 0.18f, 0.22f, 0.25f), PhotoShade = new(0.2f, 0.12f, 0.16f, 0.22f);

    // Ink; some tells good from bad
    public static readonly Color Faded = Color.Hex("#5A4650B8"), StampRed = Color.Hex("#D94F5C"), GoldInk = Color.Hex("#B97C22");
    public static readonly Color MoneyIn = Color.Hex("#4FA87E"), WeakInk = Color.Hex("#D95B4B"), PackedInk = Color.Hex("#3E8F6A"), StaffStatusInk = Color.Hex("#3C8474");
}
