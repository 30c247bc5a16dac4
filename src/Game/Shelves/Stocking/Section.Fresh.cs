namespace Pennyway;

// How fruit and vegetables wilt on the shelf; new ones and a spray of water freshen them up.
partial class Section
{
    const float DecaySpeed = 0.2f;                                        // a second, of 100
    const float TintStep = 2;                                             // of 100
    const float WiltedBelow = 15;                                         // of 100: as brown as it gets
    const float FreshAbove = 55;                                          // of 100: nothing shows yet

    static readonly Color wiltedTint = new(0.78f, 0.74f, 0.58f), freshTint = Color.White;
    static readonly List<Renderer> renderers = [];

    float tintedAt = -100;
    Color? tint;

    public float Freshness { get; set; } = 100;
    public bool IsFresh => Product is { Storage: StorageKind.Fresh };

    // Whether shoppers may come by: only then do goods wilt. Whoever fills the shop before it opens has all the time in the world.
    static bool ShoppersAbout => ShopDirector.FindDirector() is not { } shop || shop.Day.ShoppersIn;

    /// <summary>Freshens up what is there: a spray of water does fresh goods good.</summary>
    public void Refresh(float amount)
    {
        if (!IsFresh) return;
        Freshness = Math.Min(100, Freshness + amount);
        TintGoods();
    }

    void Wilt()
    {
        Freshness = Math.Max(0, Freshness - DecaySpeed * Time.Delta);
        if (Math.Abs(Freshness - tintedAt) > TintStep) TintGoods();
    }

    void TintGoods()
    {
        tintedAt = Freshness;
        tint = Color.Lerp(wiltedTint, freshTint, Math.Clamp((Freshness - WiltedBelow) / (FreshAbove - WiltedBelow), 0, 1));
        foreach (var item in items) Each(item, tint, static (renderer, color) => renderer.Tint = color);
        if (batch.Alive) batch.Tint = tint;
        Relabel();
    }

    // Every renderer of an item, hidden ones too.
    static void Each<T>(Node item, T value, Action<Renderer, T> change)
    {
        if (!item.Alive) return;
        renderers.Clear();
        item.Gather(renderers);
        foreach (var renderer in renderers) change(renderer, value);
        renderers.Clear();
    }
}
