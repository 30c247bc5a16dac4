/*
 * Sets up a ShopHud without a running shop and brings it into a named state. Open registers the
 * contents, boots the language, lays the ground, builds an inactive shop with a director and a
 * till, initialises the hud, then runs the state's method from States. Those methods reach the
 * shop through the static director, so Open has to come first. The coach, toast, hint and card
 * states start from Busy; the shelf and payment states set a mode of their own instead.
 */
namespace Pennyway.Pictures;

/// <summary>The display over an empty sheet, in each state that has a picture of its own.</summary>
static class HudGallery
{
    static readonly Color above = Color.Hex("FFE9C8"), below = Color.Hex("F8CE9A");

    internal static readonly Dictionary<string, Action<ShopHud>> States = new()
    {
        ["roam"] = Busy,
        ["coach"] = Coached,
        ["toast"] = Toasted,
        ["hint"] = Hinted,
        ["card"] = Carded,
        ["shelf"] = Stocking,
        ["change"] = hud => Paying(hud, PayStep.Change),
        ["keypad"] = hud => Paying(hud, PayStep.Keypad),
    };

    /// <summary>
    /// Replaced on each Open, so only the latest hud's director can be reached here.
    /// </summary>
    static ShopDirector director = null!;

    internal static ShopHud Open(string state, string language = "tr")
    {
        // Comes first, since Speak and Init are both given assets.
        Contents.Register();
        Speak(language);
        Ground();
        var shop = new Node("Shop") { Active = false };
        var hud = new Node("Hud").Add(new ShopHud());
        // The assignment inside the call sets the static field before the state's method reads it.
        hud.Init(director = shop.Add(new ShopDirector { MainTill = shop.Add(new PaperTill()) }),
            Assets.Get<ShopCatalog>("MarketCatalog")!);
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
        /// <summary>
        /// Empty accessors drop subscribers, so setting Language later tells nobody; the language
        /// has to be in place at boot.
        /// </summary>
        public event Action? Changed { add { } remove { } }
    }

    static void Ground()
    {
        var ground = new RectNode("Ground");
        // Order -1 keeps the sheet behind canvases of a higher order.
        ground.Add(new Canvas { Order = -1 });
        var sheet = UIBuild.Stretch(UIBuild.Rect("Sheet", ground)).Add(new Image { Color = Color.White });
        var light = sheet.Node.Add(new UIGradient());
        (light.Top, light.Bottom) = (above, below);
    }

    static void Busy(ShopHud hud)
    {
        director.Modes.Set(ShopMode.Roam);
        hud.Bar.SetPrep(false);
        hud.Bar.SetClock(Tr.F("Gün {0} · {1}", 12, "14:20"), canClose: true);
        hud.Bar.SetGoal(23, 30);
        hud.Bar.SetRating(4.2f);
        hud.Bar.SetLevel(7, 0.6f);
        hud.Bar.SetRush(true);
        hud.Docks.SetQueue(3);
        hud.Docks.SetPendingOrders(5);
        hud.Tell(NewsAt.Notebook, 1);
        // The entry is added first, then Set gives it its count; its tap does nothing here.
        hud.Rounds.Add(NewsAt.Tasks, "clipboard", Tr.Get("Görevler"), () => { });
        hud.Rounds.Set(NewsAt.Tasks, has: true, 2);
    }

    static void Coached(ShopHud hud)
    {
        Busy(hud);
        hud.Coach(Tr.Get("Komşular sırada bekliyor! Kasaya geç, ürünleri okut, parayı al; üstünü vermeyi unutma."));
        // ScreenOf is inside the lambda, so the till's place on the screen is worked out again at
        // each step.
        Each(() => hud.Point(hud.ScreenOf("Till")));
    }

    static void Toasted(ShopHud hud)
    {
        Busy(hud);
        hud.Toast(Tr.Get("Toptancı bu sabah iki koli hediye etti: süt, taze ekmek ve bir kasa domates. Rafları doldurmayı unutma!"));
    }

    static void Hinted(ShopHud hud)
    {
        Busy(hud);
        // Passed as a function, so the point follows the screen size: 1920 by 1080 gives about
        // (1190, 540).
        hud.ShowHint(Tr.Get("Yukarıda evin var: kapıya dokun, içeri gir"), () => new(0.62f * Screen.Width, 0.5f * Screen.Height), 8, 40);
    }

    static void Carded(ShopHud hud)
    {
        Busy(hud);
        var card = hud.OpenModal(new(1500, 860));
        CardKit.Header(card, "clipboard", Tr.Get("Görevler"), Palette.Sky);
        hud.AddCross(card);
        var list = ListKit.ScrollGrid(card, new(1400, 130), 1, 160, 150);
        foreach (var product in hud.Catalog.Products.Take(8))
        {
            var row = UIBuild.Panel("Row", list, Palette.Cream);
            UIKit.Skin(row, "slot");
            CardKit.Icon(row.Node, "box", new(0, 0.5f), new(24, 0), 90);
            CardKit.Caption(row.Node, product.DisplayName, 38, new(140, -24), new(560, 80));
            // The caption runs from 140 to 700, so the bar starts at 720 and clears it by 20.
            UIBuild.Anchor(UIKit.Bar(row.Node, Palette.Mint, out var fill), new(0, 1), new(720, -50), new(380, 30));
            UIKit.SetBar(fill, 0.4f);
            UIBuild.Anchor(UIBuild.Button("Take", row.Node, Tr.Get("Al"), Palette.Mint, 36, null).Rect, new(1, 0.5f), new(-24, 0),
                new(220, 92));
        }
        UIBuild.Anchor(UIBuild.Button("Done", card, Tr.Get("Devam"), Palette.Coral, 44, null).Rect, new(0.5f, 0),
            new(0, 26), new(380, 108));
    }

    static void Stocking(ShopHud hud)
    {
        director.Modes.Set(ShopMode.Shelf);
        director.ShelfView.Layer.SetRows(banded: true, canUp: true, canDown: false);
        director.ShelfView.Layer.SetMist(show: true, ready: 0.6f);
        director.ShelfView.Layer.SetTakeBack(on: false, show: true);
        hud.Toast(Tr.Get("Bu bölmede süt var · Koliye koy ile boşalt"));
    }

    static void Paying(ShopHud hud, PayStep step)
    {
        // The change and keypad states differ only in the step passed to ShowStep.
        director.Modes.Set(ShopMode.Till);
        director.TillView.Layer.ShowStep(step);
        director.TillView.Layer.Say(Tr.F("{0} kartla ödüyor", "Ayşe"));
        hud.Toast(Tr.F("Tutar {0} olacaktı", Money.Format(1250)));
    }

    // A till in the middle of a card payment.
    sealed class PaperTill : Checkout
    {
        /// <summary>
        /// The tray holds just the change due: 2000 - 1250 = 750. The total is repeated in Paying's
        /// toast, so change both together.
        /// </summary>
        public PaperTill() => (Sale.Total, Reader.Typed, Payment.Given, Cash.Tray) = (1250, 12, 2000, 750);
    }

    static void Each(Action call) => new Node("Each").Add(new Repeater { Call = call });

    sealed class Repeater : Component
    {
        public required Action Call;
        protected override void Step() => Call();
    }
}
