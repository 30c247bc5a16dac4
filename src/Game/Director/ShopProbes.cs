namespace Pennyway;

/// <summary>What a picture script or a robot can wait for.</summary>
public static class ShopProbes
{
    public static void Register()
    {
        foreach (var (name, test) in all) Probes.Add(name, () => World.First<MarketDirector>() is { } shop && test(shop));
    }

    static readonly (string Name, Func<MarketDirector, bool> Test)[] all =
    [
        ("menu", shop => shop.InMenu && !shop.Camera.Busy),
        ("roam", shop => shop.Mode == MarketMode.Roam && !shop.Camera.Busy),
        ("card", shop => shop.Hud.ModalOpen),
        ("shelf", shop => shop.Mode == MarketMode.Shelf && !shop.Camera.Busy),
        ("till", shop => shop.Mode == MarketMode.Till && !shop.Camera.Busy),
        ("build", shop => shop.Mode == MarketMode.Build && !shop.Camera.Busy),
        ("trading", shop => shop.Day.Trading),
        ("evening", shop => shop.Day.AfterHours)
    ];
}
