/*
 * Offers named yes-or-no questions about the running shop, so that a script can wait until, say,
 * the till is in view or the day trades.
 */
namespace Pennyway;

/// <summary>What a picture script or a robot can wait for.</summary>
public static class ShopProbes
{
    public static void Register()
    {
        // The shop is looked up at each ask, so a probe answers false while there is none.
        foreach (var (name, test) in all) Probes.Add(name, () => World.First<ShopDirector>() is { } shop && test(shop));
    }

    static readonly (string Name, Func<ShopDirector, bool> Test)[] all =
    [
        ("menu", shop => shop.InMenu && !shop.Camera.Busy),
        ("roam", shop => shop.Mode == ShopMode.Roam && !shop.Camera.Busy),
        ("card", shop => shop.Hud.ModalOpen),
        ("shelf", shop => shop.Mode == ShopMode.Shelf && !shop.Camera.Busy),
        ("till", shop => shop.Mode == ShopMode.Till && !shop.Camera.Busy),
        ("build", shop => shop.Mode == ShopMode.Build && !shop.Camera.Busy),
        ("trading", shop => shop.Day.Trading),
        ("evening", shop => shop.Day.AfterHours)
    ];
}
