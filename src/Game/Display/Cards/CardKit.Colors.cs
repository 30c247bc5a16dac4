namespace Pennyway;

// Colours, sizes and places that several panels share.
static partial class CardKit
{
    // Faces of cards, tiles and buttons
    public static readonly Color CardLip = Color.Hex("#D6B89A");
    public static readonly Color CloseRed = Color.Hex("#E8584E");
    public static readonly Color Brass = Color.Hex("#F0BC4C");
    public static readonly Color RailOff = Color.Hex("#EBC28F");
    public static readonly Color OvenBand = Color.Hex("#F2B26B");
    public static readonly Color Plate = Color.Hex("#FCE6C4");
    public static readonly Color TileCream = Color.Hex("#FBF1E2");
    public static readonly Color Later = Color.Hex("#EFE5D6");
    public static readonly Color OwnedMint = Color.Hex("#ECF8F1");
    public static readonly Color DoneMint = Color.Hex("#DFF2E7");
    public static readonly Color StripCream = new(1, 0.97f, 0.92f, 0.96f);
    /// <summary>The colour of buttons by which something leaves the shop.</summary>
    public static readonly Color PartingGrey = new(0.62f, 0.56f, 0.6f);
    /// <summary>The colour of a veil through which the thing that a card is about stays in sight.</summary>
    public static readonly Color LightDim = new(0.24f, 0.18f, 0.22f, 0.18f);

    // Over what the player doesn't have yet
    public static readonly Color Silhouette = new(0, 0, 0, 0.26f);
    public static readonly Color PaleVeil = new(0.97f, 0.94f, 0.9f, 0.62f);

    // Paper: notebook, newspaper, photos, notes
    public static readonly Color LetterPaper = new(1, 0.98f, 0.92f);
    public static readonly Color NotePaper = Color.Hex("FFF1C9");
    public static readonly Color PolaroidWhite = Color.Hex("#FFFDF7");
    public static readonly Color SheetShade = new(0.24f, 0.18f, 0.22f, 0.25f);
    public static readonly Color PhotoShade = new(0.2f, 0.12f, 0.16f, 0.22f);

    // Ink; some tells good from bad
    public static readonly Color Faded = Color.Hex("#5A4650B8");
    public static readonly Color StampRed = Color.Hex("#D94F5C");
    public static readonly Color GoldInk = Color.Hex("#B97C22");
    public static readonly Color MoneyIn = Color.Hex("#4FA87E");
    public static readonly Color WeakInk = Color.Hex("#D95B4B");
    public static readonly Color PackedInk = Color.Hex("#3E8F6A");
    public static readonly Color StaffStatusInk = Color.Hex("#3C8474");
}
