using Pennyway.Content;

namespace Pennyway.Pictures;

/// The display over an empty sheet, in each state that has a picture of its own.
static class HudGallery
{
    static readonly Color Above = Color.Hex("FFE9C8"), Below = Color.Hex("F8CE9A");

    internal static readonly Dictionary<string, Action<MarketHud>> States = new()
    {
        ["roam"] = Busy,
    };

    internal static MarketHud Open(string state, string language = "tr")
    {
        Launch.ResetForTests();
        Contents.Register();
        Speak(language);
        Ground();
        var shop = new Node("Shop") { Active = false };
        var hud = new Node("Hud").Add(new MarketHud());
        hud.Init(shop.Add(new MarketDirector()), Assets.Get<MarketCatalog>("MarketCatalog")!);
        States[state](hud);
        return hud;
    }

    static void Speak(string language) =>
        new LocalizationService(new Player { Language = language }, Assets.Get<GameConfig>(GameConfig.ResourcePath)!).BootAsync(default);

    sealed class Player : IUserSettings
    {
        public bool Sound { get; set; }
        public bool Music { get; set; }
        public bool Haptics { get; set; }
        public bool Notifications { get; set; }
        public string Language { get; set; } = "";
        public event Action? Changed { add { } remove { } }
    }

    static void Ground()
    {
        var ground = new RectNode("Ground");
        ground.Add(new Canvas { Order = -1 });
        var sheet = UIBuild.Stretch(UIBuild.Rect("Sheet", ground)).Add(new Image { Color = new(1, 1, 1) });
        var light = sheet.Node.Add(new UIGradient());
        (light.Top, light.Bottom) = (Above, Below);
    }

    static void Busy(MarketHud hud)
    {
        hud.Show(MarketMode.Roam);
        hud.SetPrep(false);
        hud.SetClock(Tr.F("Gün {0} · {1}", 12, "14:20"), true);
        hud.SetGoal(23, 30);
        hud.SetRating(4.2f);
        hud.SetLevel(7, 0.6f);
        hud.SetRush(true);
        hud.SetVan(105);
        hud.SetQueue(3);
        hud.SetPendingOrders(5);
        hud.SetNotebookBadge(1);
        hud.SetMissions(true, 2);
    }
}
