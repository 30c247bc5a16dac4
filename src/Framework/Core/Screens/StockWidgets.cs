namespace Tarn;

/// The widgets that lie over all screens.
static class StockWidgets
{
    static SpriteSheet? coin;

    static SpriteSheet Coin => coin ??= new()
    {
        Texture = Texture.Painted(96, 96, new Drawing(64, 64)
            .Fill("M32 3A29 29 0 1 1 32 61A29 29 0 1 1 32 3Z", Color.Hex("E59A2A"))
            .Fill("M32 5A26 26 0 1 1 32 57A26 26 0 1 1 32 5Z", Color.Hex("FFD862"), Color.Hex("F8B53A"))
            .Stroke("M32 13A18 18 0 1 1 32 49A18 18 0 1 1 32 13Z", Color.Hex("E8A02F"), 3)),
    };

    public static void AddCoins(Node overlay)
    {
        var layer = Stock.Box("CoinFly", overlay).Fill();
        var trails = Stock.Box("Trails", layer).Fill().Add(new UITrails { Color = Stock.White, TakesTouches = false });
        layer.Add(new CoinFly { CoinTemplate = StockStar.Book(layer, "Coin", Coin, 72), Trails = trails });
    }

    public static void AddTexts(Node overlay)
    {
        var layer = Stock.Box("FloatingText", overlay).Fill();
        var label = Stock.Text("Label", layer, 52, Stock.White).Pin(new(0.5f), default, new(700, 80));
        label.Style = new(Stock.Ink, 0.2f, true);

        var praise = Stock.Box("Praise", layer).Pin(new(0.5f), new(0, 160), new(900, 200));
        var word = Stock.Text("Word", praise, 130, Stock.White).Fill();
        (word.Bold, word.Style) = (true, new(Stock.Ink, 0.24f, true));
        layer.Add(new FloatingText { LabelTemplate = label, PraiseBanner = praise, PraiseLabel = word });
    }

    public static void AddToast(Node overlay)
    {
        var banner = Stock.Panel("Toast", overlay, Stock.Ink).Pin(new(0.5f, 1), new(0, -140), new(420, 88));
        banner.Node.Add(new CanvasGroup { Alpha = 0 });
        var text = Stock.Text("Label", banner.Node, 38, Stock.Cream).Fill(40, 40, 12, 12);
        text.AutoSize = false;
        banner.Node.Add(new Toast { Label = text });
        banner.Node.Active = false;
    }
}
