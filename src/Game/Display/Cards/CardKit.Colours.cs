namespace Pennyway;

/// Colours, sizes and places that several panels share.
static partial class CardKit
{
    // Cards
    public static readonly Color CardLip = Color.Hex("#D6B89A"), CloseRed = Color.Hex("#E8584E"), MailRow = Color.Hex("#FCE6C4"), Plate = MailRow;
    public static readonly Color SettingsRule = Color.Hex("#E8D3BC"), RailOff = Color.Hex("#EBC28F");
    static readonly Color GoldInk = Color.Hex("#B97C22");
    public static readonly Color Brass = Color.Hex("#F0BC4C"), Silhouette = new(0.3f, 0.24f, 0.27f, 0.4f);

    // Paper: notebook, newspaper, photos
    public static readonly Color Newsprint = Color.Hex("#F6F1E4"), LetterPaper = new(1, 0.98f, 0.92f), StickyNote = Color.Hex("#FFEAA6"), StampRed = Color.Hex("#D94F5C");
    public static readonly Color Faded = Color.Hex("#5A4650B8"), PolaroidWhite = Color.Hex("#FFFDF7"), ThumbWaiting = Color.Hex("#ECE4D8");

    // The calendar
    public static readonly Color CalendarPast = Color.Hex("#F1EAE2"), CalendarToday = MailRow, CalendarRainy = Color.Hex("#E4EEF8");

    // Numbers that tell good from bad, tasks, staff
    public static readonly Color MoneyIn = Color.Hex("#4FA87E");
    public static readonly Color WeakInk = Color.Hex("#D95B4B"), PackedInk = Color.Hex("#3E8F6A");
    public static readonly Color TaskMetTint = Color.Hex("#DFF2E7"), TaskGold = GoldInk;
    public static readonly Color StaffStatusInk = Color.Hex("#3C8474"), UniformWornFace = Color.Hex("#ECF8F1"), WardrobePlate = Color.Hex("#FBF1E2");
    public static readonly Color LightDim = new(0.24f, 0.18f, 0.22f, 0.18f);     // what the card is about stays in sight
    public static readonly Color CounterDim = new(0.55f, 0.5f, 0.55f, 0.35f), OvenBand = Color.Hex("#F2B26B");

    public static readonly Color StripCream = new(1, 0.97f, 0.92f, 0.96f);
    public static readonly Vector2 ColumnSize = new(150);                 // a button of the left column
    public static readonly Vector2 FloorsAt = new(-30, -154), FloorsSize = new(120, 360);            // the floor switch: before windows and wall, not before shelves
    public static readonly Vector2 CellarOnlySize = new(120, 150);                                   // …with only the cellar to go to
    public static readonly Vector2 LicenseNext = new(1440, 330), LicenseRowSize = new(1424, 110);
}
