/*
 * Assembles the small widgets of the stock interface: the coin pill and progress bar that other
 * code places, and the coin flight, confetti, floating texts and toast that StockUI puts on the
 * overlay. Each method builds its nodes first and then adds the component that drives them,
 * handing over the references it needs. Order of creation matters, because later siblings lie over
 * earlier ones.
 */
namespace Tarn;

/// <summary>The widgets that lie over all screens.</summary>
static class StockWidgets
{
    /// <summary>
    /// Painted on the first read and then kept, so later coin flights share one texture.
    /// </summary>
    static SpriteSheet Coin => field ??= new()
    {
        Texture = Texture.Painted(96, 96, new Drawing(64, 64)
            .Fill("M32 3A29 29 0 1 1 32 61A29 29 0 1 1 32 3Z", Color.Hex("E59A2A"))
            .Fill("M32 5A26 26 0 1 1 32 57A26 26 0 1 1 32 5Z", Color.Hex("FFD862"), Color.Hex("F8B53A"))
            .Stroke("M32 13A18 18 0 1 1 32 49A18 18 0 1 1 32 13Z", Color.Hex("E8A02F"), 3)),
    };

    // Four points, white in the middle.
    static Texture Glint => Texture.Painted(64, 64, new Drawing(64, 64)
        .Fill("M32 0Q35 29 64 32Q35 35 32 64Q29 35 0 32Q29 29 32 0Z", Color.White)
        .Fill("M32 24A8 8 0 1 1 32 40A8 8 0 1 1 32 24Z", Color.White));

    /// <summary>
    /// The glow, panel, icon, amount and button are created from back to front; moving a line
    /// changes what covers what.
    /// </summary>
    public static CurrencyPill Pill(Node parent)
    {
        var pill = ScreenKit.Box("CoinPill", parent);
        var glow = ScreenKit.Glow(pill, ScreenKit.Sun, 230);              // behind the coin
        (glow.Rect.AnchorMin, glow.Rect.AnchorMax, glow.Rect.Anchored) = (new(0, 0.5f), new(0, 0.5f), new(42, 0));
        ScreenKit.Panel("Background", pill, Palette.Cream, touches: true).Fill();
        var icon = ScreenKit.Icon(pill, ScreenIcons.Coin, ScreenKit.Sun, 92);
        // The pivot is the icon's middle, so with a width of 92 it reaches from 38 - 46 = -8 to
        // 84, which is 8 units past the pill's left end. The amount's inset of 92 keeps the digits
        // clear of it.
        icon.Pin(new(0, 0.5f), new(38, 0), new(92), pivot: new(0.5f));    // hangs out at the end
        var amount = ScreenKit.Text("Amount", pill, 42, Palette.Ink, Align.Right).Fill(92, 18);
        amount.Bold = true;
        var add = ScreenKit.Disc("AddButton", pill, ScreenKit.Mint, ScreenIcons.Plus, 60);
        add.Rect.Pin(new(1, 0.5f), new(24, 0), new(60));
        return pill.Add(new CurrencyPill { AmountLabel = amount, Icon = icon, Glow = glow, AddButton = add });
    }

    /// <summary>
    /// The fill is a child of the track and inset from it, so the track shows as a rim. The
    /// component sits on the track and gets only the fill's rectangle.
    /// </summary>
    public static ProgressBar Bar(Node parent, Color color)
    {
        var track = ScreenKit.Panel("Bar", parent, ScreenKit.Line);
        return track.Node.Add(new ProgressBar { Fill = ScreenKit.Panel("Fill", track.Node, color).Fill(0, 0, 4, 4).Rect });
    }

    public static CoinFly AddCoins(Node overlay)
    {
        var layer = ScreenKit.Box("CoinFly", overlay).Fill();
        // The trails are created before the coin template, so they lie behind it.
        var trails = ScreenKit.Box("Trails", layer).Fill().Add(new UITrails { Texture = Glint, TakesTouches = false });
        return layer.Add(new CoinFly { CoinTemplate = StockStar.Book(layer, "Coin", Coin, 54), Trails = trails, BurstRadius = 90 });
    }

    /// <summary>Adds two cannons near the lower corners and a rain from above, all just out of sight:
    /// nobody sees the heap that they start as. They lean inwards, so that nothing flies over the purse.</summary>
    public static void AddConfetti(Node overlay)
    {
        // The heights are fractions of the layer: -0.06 is below its lower edge and 1.06 above its
        // upper one. On a layer 1080 units high that is about 65 units out of sight. The side
        // cannons mirror each other, at 0.18 and 0.82 with leans of 22 and -22, while the top one
        // spreads wide and keeps the default lean of 0.
        var layer = ScreenKit.Box("Confetti", overlay).Fill();
        layer.Add(new ConfettiCannons
        {
            Systems =
            [
                Confetti(layer, "Left", new(0.18f, -0.06f), 20, 1750, 22),
                Confetti(layer, "Right", new(0.82f, -0.06f), 20, 1750, -22),
                Confetti(layer, "Top", new(0.5f, 1.06f), 90, 620),
            ],
        });
    }

    public static Particles Confetti(Node parent, string name, Vector2 from, float spread, float speed, float lean = 0)
    {
        // Equal anchors and no size make the cannon a point, which keeps its place as a fraction
        // of the parent whatever the screen's shape.
        var cannon = ScreenKit.Box(name, parent);
        (cannon.AnchorMin, cannon.AnchorMax, cannon.SizeDelta) = (from, from, default);
        return cannon.Add(new Particles
        {
            Count = 70, Life = 2.6f, Speed = speed, Spread = spread, Lean = lean, Gravity = 130, Size = 26,
            Colors = [ScreenKit.Coral, ScreenKit.Mint, ScreenKit.Sky, ScreenKit.Sun, Color.Hex("A98AE8")],
        });
    }

    /// <summary>
    /// Makes one label as a template and one praise banner that stands 160 units above the middle.
    /// FloatingText gets the banner and its word separately.
    /// </summary>
    public static void AddTexts(Node overlay)
    {
        var layer = ScreenKit.Box("FloatingText", overlay).Fill();
        var label = ScreenKit.Text("Label", layer, 52, Color.White).Pin(new(0.5f), default, new(700, 80));
        label.Style = new(Palette.Ink, 0.2f, Shadow: true);

        var praise = ScreenKit.Box("Praise", layer).Pin(new(0.5f), new(0, 160), new(900, 200));
        var word = ScreenKit.Text("Word", praise, 130, Color.White).Fill();
        (word.Bold, word.Style) = (true, new(Palette.Ink, 0.24f, Shadow: true));
        layer.Add(new FloatingText { LabelTemplate = label, PraiseBanner = praise, PraiseLabel = word });
    }

    public static void AddToast(Node overlay)
    {
        // Hangs from the middle of the top edge, 140 units down. UIService moves and shrinks it
        // from there when something needs the space.
        var banner = ScreenKit.Panel("Toast", overlay, Palette.Ink).Pin(new(0.5f, 1), new(0, -140), new(420, 88));
        banner.Node.Add(new CanvasGroup { Alpha = 0 });
        var text = ScreenKit.Text("Label", banner.Node, 38, Palette.Cream).Fill(40, 40, 12, 12);
        text.AutoSize = false;
        banner.Node.Add(new Toast { Label = text });
        // Comes last, when the banner is complete, so the toast stays off the screen until it is
        // asked for.
        banner.Node.Active = false;
    }
}
