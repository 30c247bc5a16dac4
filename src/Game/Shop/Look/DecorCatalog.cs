namespace Pennyway;

/// <summary>One small touch for the shop front, and what shoppers say about it. Price in cents.</summary>
public sealed record DecorItem(string Id, string NameKey, string BlurbKey, string ComplimentKey, int Price, int Level)
{
    public string Name => Tr.Get(NameKey);
    public string Blurb => Tr.Get(BlurbKey);
}

/// <summary>The decorations that can be bought for the shop front.</summary>
public static class DecorCatalog
{
    /// <summary>What each owned piece adds to the shop's demand.</summary>
    public const float AppealEach = 0.04f;

    public static readonly DecorItem[] All =
    [
        new("window_flowers", "Petunyalar", "Vitrinin önünde iki sandık çiçek", "Vitrinin çiçekleri ne güzel!", 12000, 1),
        new("string_lights", "Işık zinciri", "Rafların üstünde, akşam oldu mu yanar", "Bu ışıklarda herkes güzel!", 20000, 2),
        new("flower_buckets", "Çiçek kovaları", "Kapının yanında taze buketler", "Kapıdaki çiçekler beni içeri çekti", 16000, 2),
        new("rug", "Kilim", "Girişte sıcacık bir kilim", "Bu kilime basmaya kıyamadım!", 18000, 3),
        new("hanging_plants", "Asma saksılar", "Camdan aşağı salınan sarmaşıklar", "Sarmaşıklar boy atmış, maşallah", 14000, 3),
        new("bench", "Bank", "Vitrin önünde oturup dinlenmelik", "Bankta oturup biraz soluklandım", 24000, 4),
    ];

    public static DecorItem? Find(string? id) => Array.Find(All, item => item.Id == id);
}
