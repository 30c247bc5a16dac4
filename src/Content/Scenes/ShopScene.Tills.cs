namespace Pennyway.Content;

// The main till in its corner, the counter that further tills are copied from, and the quick till that waits to be bought.
partial class ShopScene
{
    Checkout mainTill = null!;

    void BuildTills()
    {
        var main = TillModel.Build(Names.MainTill, shop, catalog, sheet);
        main.Position = GroundFloor.MainTill;
        TillSign(main, -0.12f);                                           // the cat looks over it and leaps down behind it
        mainTill = Work(main);
        mainTill.Line.Lay(GroundFloor.Line, GroundFloor.LineEntry, GroundFloor.NextAside);
        var shine = new Layers(catalog);
        shine.Glow(GroundFloor.MainTill + V(0.05f, TillModel.TopY + 0.026f, 0), new(1.02f, 0, 0),
            new(0, 0, 0.36f), Up, "FFB763", 0.3f, 14);
        shine.Lamp.Bake("CounterShine", main).Add(new ShinesBy { From = 0.19f });

        var template = TillModel.Build(Names.TillTemplate, shop, catalog, sheet);
        TillSign(template, 0.1f);
        Work(template);
        template.Active = false;
        BuildQuickTill();
    }

    // The counter knows its places by the names of their nodes.
    static Checkout Work(Node till) =>
        till.Add(new Checkout { Counter = { ShopperSpot = till.Child("ShopperSpot"), Terminal = till.Child("Terminal") } });

    const float SignTilt = 42;                                            // degrees: the next shopper's face stays free

    // The little board that lies on the counter's end and reads open or closed.
    void TillSign(Node till, float z)
    {
        var node = new Node(Names.TillSign, till) { LocalPosition = new(1.07f, 0.88f, z), LocalRotation = Maths.Euler(SignTilt, 0, 0) };
        var post = new Geo { Skin = toon };
        post.Color("8C5A3C").Tube(default, new(0, 0.12f, 0), 0.012f);
        Geo.Holder("Post", node, post.BakeMesh("Post", out var paint), paint);
        var board = new Node("Board", node) { LocalPosition = new(0.05f, 0.165f, 0) };          // clear of a full belt
        var wood = new Geo { Skin = toon };
        wood.Color("D9A066").Box(0, 0, 0, 0.3f, 0.13f, 0.02f, 0.008f);
        wood.Color("FFF3DC").Box(0, 0, 0, 0.27f, 0.1f, 0.024f);
        Geo.Holder("Wood", board, wood.BakeMesh("Wood", out paint), paint);
        var label = new Node("Label", board) { LocalPosition = new(0, 0, -0.0135f) }
            .Add(new WorldText
            {
                Text = "<b>AÇIK</b>", Font = catalog.Painted, Size = 0.55f, Box = new(0.25f, 0.09f), Bold = true,
                Wrap = Wrap.None, Color = Color.Hex("E4574A"),
            });
        var hit = node.Add(new BoxCollider { Center = new(0.05f, 0.13f, 0), Size = new(0.34f, 0.28f, 0.12f), Trigger = true });
        node.Add(new ShopSign { Board = board, Label = label, Hit = hit });
    }

    void BuildQuickTill()
    {
        var quickTill = QuickTillModel.Build(shop, catalog);
        quickTill.Position = GroundFloor.QuickTill;
        Work(quickTill);
        quickTill.Active = false;
    }

    // Where boxes pile up.
    void BuildPile()
    {
        var pile = new Node("StockPile", shop) { Position = GroundFloor.Pallet };
        var g = new Geo { Skin = toon };
        for (int i = 0; i < 5; i++) g.Color(i % 2 == 0 ? "E0B07A" : "EBC08C").Box(0, 0.115f, -0.4f + i * 0.2f, 0.82f, 0.03f, 0.15f, 0.006f);
        g.Color("C99A66");
        for (int i = -1; i <= 1; i++) g.Box(i * 0.34f, 0.05f, 0, 0.09f, 0.1f, 0.94f, 0.006f);
        Geo.Holder(Names.StockPallet, pile, g.BakeMesh(Names.StockPallet, out var materials), materials);
        catalog.Shadow(pile, new(0, LayerDepth.Shade, 0), new(1.05f, 1.2f), round: false, 0.8f);
        pile.Add(new StockPile { Narrow = true });
        pile.Add(new AwaitsGoods());
    }
}
