namespace Pennyway;

/// <summary>The reasons shoppers give for their stars: what floats over their heads, and what helps. Saves hold the numbers:
/// a new one follows the last.</summary>
public static class ReviewReasons
{
    public const int None = 0;
    public const int Missing = 1;
    public const int LongWait = 2;
    public const int TooDear = 3;
    public const int Wilted = 4;
    public const int Dark = 5;
    public const int NoCoffee = 6;
    public const int FoundAll = 7;
    public const int Bargain = 8;
    public const int QuickTill = 9;
    public const int Favourite = 10;
    public const int Cat = 11;
    public const int Decor = 12;
    /// <summary>How many recent notes are kept.</summary>
    public const int NotesKept = 12;
    /// <summary>From how many complaints of a kind on the next morning brings advice.</summary>
    public const int AdviceFrom = 3;

    public static readonly int[] Pluses = [FoundAll, Bargain, QuickTill, Favourite, Cat, Decor];
    public static readonly int[] Minuses = [Missing, LongWait, TooDear, Wilted, Dark, NoCoffee];

    const string Heart = "*heart", Coin = "*coin", OwnIcon = "*product";  // pictures that are not named icons

    // By reason: title, the pictures with and without a product, advice and its picture.
    static readonly (string Theme, string IconAbout, string Icon, string? Advice, string AdviceIcon)[] table =
    [
        ("", "", "", null, "book"),
        ("Eksik mal", OwnIcon, "box",
            "Dün {0} müşteri aradığını bulamadı: rafları doldur, eksikleri ısmarla", "box"),
        ("Uzun sıra", "clock", "clock", "Dün {0} müşteri kasada çok bekledi: bir kasiyer ya da ek kasa?", "clock"),
        ("Tuzlu fiyat", OwnIcon, "piggy", "Dün {0} müşteriye fiyatlar tuzlu geldi: Fiyat'a bir bak", "piggy"),
        ("Solmuş ürün", OwnIcon, "flower", "Dün {0} müşteri solmuş ürün gördü: manava su püskürt", "flower"),
        ("Karanlık dükkân", "moon", "moon", "Dün {0} müşteri dükkânı karanlık buldu: akşam ışıkları yak", "moon"),
        ("Gelmeyen kahve", OwnIcon, "clock", "Dün {0} müşteri içeceğini bekledi: kafeye bir barista?", "staff"),
        ("Her şey vardı", Heart, Heart, null, "book"),
        ("Uygun fiyat", Coin, Coin, null, "book"),
        ("Çabuk kasa", "timer", "timer", null, "book"),
        ("Sevdiği ürün", OwnIcon, Heart, null, "book"),
        ("{cat} sevgisi", "cat", "cat", null, "book"),
        ("Süslü dükkân", "flower", "flower", null, "book"),
    ];

    public static bool Known(int reason) => reason > None && reason < table.Length;
    public static bool Plus(int reason) => Pluses.Contains(reason);
    /// <summary>Whether a reason is shown struck through: the product was missing, too dear, wilted, or never came.</summary>
    public static bool Crossed(int reason) => reason is Missing or TooDear or Wilted or NoCoffee;

    public static string Theme(int reason) => Tr.Get(Row(reason).Theme);
    public static string AdviceIcon(int reason) => Row(reason).AdviceIcon;
    public static string? Advice(int reason, int count) => Row(reason).Advice is { } advice ? Tr.F(advice, count) : null;

    public static Sprite? Icon(ShopCatalog? catalog, int reason, ProductDefinition? product)
    {
        if (catalog == null || !Known(reason)) return null;
        var own = product?.Icon;
        return (own.Alive ? Row(reason).IconAbout : Row(reason).Icon) switch
        {
            OwnIcon => own,
            Heart => catalog.Heart,
            Coin => catalog.Coin,
            "piggy" => catalog.Icon("piggy", "clock"),
            var name => catalog.Icon(name),
        };
    }

    public static int Tally(List<int>? list, int reason) => list != null && reason >= 0 && reason < list.Count ? list[reason] : 0;

    static (string Theme, string IconAbout, string Icon, string? Advice, string AdviceIcon) Row(int reason) =>
        table[Known(reason) ? reason : None];
}
