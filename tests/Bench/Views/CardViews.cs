/// <summary>`views out/`: prices, order settings, walls and floors, gifts, order sheet, storeroom,
/// town projects and home bonuses in the states that matter, as somebody finds them after weeks, and which texts can't be read;
/// `views out/ prices` only that card, `courier` and `faces` only if asked for.</summary>
sealed class CardViews : CardStates
{
    /// <summary>
    /// The names are what the command line is matched against. Without any, all of these run in
    /// this order on one and the same shop, so prices, rules and stock changed by one state are
    /// still changed in the next.
    /// </summary>
    protected override (string, Action)[] All =>
    [
        ("prices", Prices), ("rules", Rules), ("finishes", Finishes), ("gifts", Gifts),
        ("orders", Orders), ("projects", Projects), ("perks", Perks),
    ];
    protected override (string, Action)[] Long => [("courier", Courier), ("faces", Faces)];

    /// <summary>
    /// The pictures build on each other, as the card stays open between them: two steps up, then
    /// four, then seven down, which ends three below the start unless a limit stops it.
    /// </summary>
    void Prices()
    {
        Save("prices", Shop.Pricing.Open);
        Press("Plus", 2);
        Save("prices-dear");
        Press("Plus", 2);
        Save("prices-toodear");
        Press("Minus", 7);
        Save("prices-cheap");
        Leave();
        // Needs a unit whose sections differ in at least four products; First throws if the shop
        // has none.
        Save("prices-shelf", () => new PriceCard(Shop).Show(Shop.Grid.Units.First(unit => unit.Sections.Select(section => section.Product).Distinct().Count() > 3)));
    }

    void Rules()
    {
        // The fixed places below reach up to goods[12], so at least 13 goods must be orderable.
        var goods = Shop.Catalog.Products.Where(Shop.Ordering.Orderable).ToArray();
        var rules = Shop.Stock.OrderRules;
        rules.SetOwn(goods[2], 2);
        rules.SetOwn(goods[12], 4);
        rules.SetAuto(goods[9], false);
        Save("rules-switch", Shop.Hiring.OpenOrderRules);
        Press("Details");
        Hands.Wait(1);
        Press("Goods_" + goods[2].Id);
        Save("rules");
        Leave();
        Save("rules-oven-alone", () => new BakeRulesCard(Shop.Bakery).Show(null));
        // JobBoard is pressed on the oven card that Save has just left open, so there must be no
        // Leave in between. After Hire the same card is shown anew, to be photographed with
        // somebody hired.
        Press("JobBoard");
        Press("Hire");
        Hands.Wait(1);
        new BakeRulesCard(Shop.Bakery).Show(null);
        Press("Details");
        Save("rules-oven");
    }

    void Finishes()
    {
        Save("finishes", () => Shop.Finishes.Open());
        // The tab goes first because Press finds only buttons that are active on the open card.
        // Each choice stays, so the floor's picture also has the new wall and lower part.
        foreach (var (tab, style) in ((string, string)[])[("Wall", ShopStyle.Walls[7].Name), ("Lower", ShopStyle.Lowers[3].Name), ("Floor", ShopStyle.Floors[2].Name)])
        {
            Press(tab);
            Press("Swatch_" + style);
            Save("finishes-" + tab);
        }
        // Floors count from 0, so floor 2 exists only once three are open. Afterwards the camera
        // goes back to the ground floor, where the following states expect it.
        if (Shop.OpenFloors < 3) return;
        Leave();
        Shop.Camera.GoToFloor(2);
        Hands.Wait(4);
        Save("finishes-upstairs", () => Shop.Finishes.Open());
        Leave();
        Shop.Camera.GoToFloor(0);
        Hands.Wait(4);
    }

    void Gifts()
    {
        Save("gifts", Shop.FreeGifts.OpenCard);
        Leave();
        // Written straight into the shop's state while no card is open; the card opened next is
        // built from these figures.
        Shop.Favours.CashTaken = 2;
        (Shop.State.Data.expressTickets, Shop.State.Data.favourTickets, Shop.State.Data.orderCoupon) = (3, 2, 25);
        Save("gifts-later", Shop.FreeGifts.OpenCard);
    }

    // One product sold out, one nearly, one only on its shelf, one asked for, one on its way; and one without a shelf.
    void Orders()
    {
        ProductDefinition[] goods = [.. Shop.Catalog.Products.Where(Shop.Ordering.Orderable).Take(6)];
        // The count goes to each section of a good, not to the good as a whole: goods[2] gets 2 in
        // every section that holds it. The sections are collected first, so Restore can't disturb
        // the search.
        foreach (var (good, left) in goods.Zip((int[])[10, 0, 2, 10, 10, 0]))
            foreach (var section in Shop.Grid.Units.SelectMany(static unit => unit.Sections).Where(section => section.Product == good).ToArray()) section.Restore(good, left);
        // Without their boxes goods[1] is gone from shelves and pile alike, and goods[2] has
        // nothing behind its last pieces.
        Shop.State.Pile.RemoveAll(box => box.product == goods[1].Id || box.product == goods[2].Id);
        Shop.Regulars.SetRequest(Shop.Regulars.All[0], goods[3], 2, Shop.State.Day + 1);
        Shop.Orders.Add(goods[5], 2, 100);
        Hands.Wait(1);
        Shop.Ordering.Sheet.ShowBack();
        Press("Plus", 4);
        // Much shorter than the wait in Save, to catch the card while it still moves after the
        // last Plus.
        Hands.Wait(0.2);
        TakePicture("orders-hop");
        Shop.Hud.Refuse(Tr.Get("Depo dolu: önce rafları doldur ya da depoyu büyüt"));
        Save("orders-told");
        Leave();
        Save("storeroom", Shop.Storeroom.OpenFromOrders);
    }

    void Projects()
    {
        Shop.Projects.OpenCard();
        Hands.Wait(4);
        Save("projects");
        // `which` counts from 0, so this is the third tile.
        Press("Tile", which: 2);
        Save("projects-grows");
        Hands.Wait(3);
        Press("Tile", which: 1);
        Hands.Wait(3);
        Save("projects-other");
        // With no project left to buy the press is skipped, and the picture below shows the card
        // as it is.
        if (Shop.Projects.Next != null) Press("Buy");
        Hands.Wait(4);
        Save("projects-bought");
        Leave();
        Shop.Projects.OpenCard();
        Press("Tile", which: 1);
        Press("Look");
        Save("projects-look");
        if (World.Find("FromWindow") == null) return;
        Press("FromWindow");
        Hands.Wait(5);
        TakePicture("projects-window");
    }

    void Perks()
    {
        Save("perks-new", new HomePerksCard(Shop.Home).Show);
        Leave();
        var flat = Shop.Home.Flat;
        flat.Save.visits = 5;
        foreach (int room in (int[])[HomeRooms.Living, HomeRooms.Bedroom, HomeRooms.Kitchen])
        {
            flat.OpenUp(room);
            HomeViews.Furnish(Shop, room);
        }
        // Furnish writes to the flat's list directly, so the perks are worked out again before the
        // card reads them.
        Shop.State.Perks.Recompute();
        Save("perks", new HomePerksCard(Shop.Home).Show);
    }

    // On the way in with four boxes.
    void Courier()
    {
        Shop.Ordering.PlaceOrder(Shop.Catalog.Products.Where(Shop.Ordering.Orderable).Take(4).Select(static good => KeyValuePair.Create(good, 1)));
        // Waiting ends as soon as the courier is there. If none comes within 60 seconds the run
        // breaks off, as there would be nothing to photograph.
        if (!Hands.Until(static () => World.Find("Courier").Alive, 60)) throw new InvalidOperationException("No courier came.");
        // At most eight pictures, 0.7 seconds of play apart, with the camera moved to the courier
        // before each; it stops early once the courier is gone.
        for (var i = 0; i < 8 && World.Find("Courier") is { Alive: true } courier; i++)
        {
            Shop.Camera.Roam(courier.Position.X);
            Hands.Wait(0.7);
            TakePicture($"courier-{i}");
        }
    }

    // Each neighbour's own face in all moods, side by side.
    void Faces()
    {
        // One column for each different face and one row for each mood: the fourth face (i = 3)
        // stands at x = 610, and every mood lies 225 below the one before.
        var card = Shop.Hud.OpenModal(new(1760, 960));
        var faces = Shop.Regulars.All.DistinctBy(static someone => someone.Look.Face).ToArray();
        for (var i = 0; i < faces.Length; i++)
            for (var mood = Mood.Delighted; mood <= Mood.Cross; mood++)
                CardNeighbour.Put(card, 100 + 170 * i, 130 + 225 * (int)mood, 220).Show(faces[i], mood);
        Hands.Wait(20);
        TakePicture("faces");
    }
}
