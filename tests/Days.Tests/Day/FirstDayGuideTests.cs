/*
 * Tests the guide through the first day against a stage made of plain properties. A test sets what
 * the player has done, Run lets the guide tick, and the guide answers through calls that Stage
 * records in Line, Control and Pointed. The step lies in the shop's data as a number, so a test
 * that begins in the middle must set tutorial before it builds the guide. Only the last test runs
 * a live shop, because there the cat has to move by itself.
 */
namespace Pennyway.Tests.InDay;

public class FirstDayGuideTests
{
    // The first shop day as the guide sees it; the test plays the player.
    sealed class Stage(PaperShop paper) : IGuideStage
    {
        /// <summary>
        /// What the guide asked for last: its line, the name of the control and the point on the
        /// screen.
        /// </summary>
        public string? Line, Control;
        public Vector2? Pointed;

        public ShopState State => paper.State;
        public OrderBook Orders => paper.Orders;
        public ShopMode Mode { get; set; } = ShopMode.Roam;
        public bool Greeting { get; set; }
        public bool AfterHours { get; set; }
        public bool Prepping { get; set; } = true;
        public bool CameraBusy => false;
        public bool ModalOpen { get; set; }
        public bool OrdersOpen { get; set; }
        public int CartBoxes { get; set; }
        public bool CartTooDear { get; set; }
        public bool VanHere { get; set; }
        public int UnitCount { get; set; }
        public int ShelfGoods { get; set; }
        public bool Carrying => false;
        public Vector3? FirstUnit => UnitCount > 0 ? Vector3.Zero : null;
        /// <summary>
        /// Drops the depth and keeps the rest, so Pointed tells the targets apart: the coin is at
        /// (1, 1), the dish at (2, 2) and the cat at (3, 3).
        /// </summary>
        public Vector3? Cat => new(3, 3, 0);
        public Vector3? FirstFreeWall => Vector3.Zero;
        public ProductDefinition? Selected => State.HeldProduct;
        public int FittingBoxes => State.Pile.Count;
        public bool FreeSection => true;
        public bool SideSections { get; set; }
        public Vector3? SectionFor(ProductDefinition product) => Vector3.Zero;
        public Vector2? FirstBox => null;
        public int QueueCount { get; set; }
        public Vector3? FirstOnBelt => null;
        public PayMethod Paying { get; set; }
        public PayStep PayStep { get; set; }
        public int Total => 1250;
        public int ChangeDue { get; set; }
        public int Tray { get; set; }
        public int Typed => 0;
        public Vector3? HeldOut => null;
        public Vector3? NextCoin => new(1, 1, 0);
        public Vector3? Dish => new(2, 2, 0);
        public Vector3? SwipeEnd => null;
        public Vector2? OnScreen(Vector3 place) => new Vector2(place.X, place.Y);

        /// <summary>
        /// All controls lie at zero, so a test tells them apart by the recorded name and not by the
        /// point.
        /// </summary>
        public Vector2? OnScreen(string control)
        {
            Control = control;
            return default(Vector2);
        }

        public void Coach(string? line) => Line = line;
        /// <summary>
        /// Without a point the name is cleared too. With one, the name recorded last stays, even
        /// when the hand shows a place in the shop, so for places a test has to look at Pointed.
        /// </summary>
        public void Point(Vector2? screen) => (Pointed, Control) = (screen, screen == null ? null : Control);
        public void PointFromLeft(string control) => (Pointed, Control) = (default(Vector2), control);
        public void PointAtKey(string key) => PointFromLeft(key);
        public void Drag(Vector2? from, Vector2? to) { }
        public bool Reveal(Vector3 place) => true;
        public bool RevealWayToTill() => true;
        public void Trill() { }
        public void GuideOver() { }
    }

    /// <summary>
    /// The default makes two ticks of a tenth of a second, so a step entered in the first has
    /// another tick before the test looks.
    /// </summary>
    static void Run(FirstDayGuide guide, float seconds = 0.2f)
    {
        for (var time = 0f; time < seconds; time += 0.1f) guide.Tick(0.1f);
    }

    [Theory]
    [InlineData(100, 1), InlineData(225, 2), InlineData(215, 0)]          // more coins, the dish to take one back, the button
    public void The_hand_leads_to_the_right_change(int tray, int place)
    {
        using var paper = new PaperShop();
        paper.State.Data.tutorial = (int)GuideStep.Pay;
        // With 215 due, a tray of 100 needs more and the hand is at the coin, 225 is too much and
        // it is at the dish, and 215 is right and it is at a control, which lies at zero.
        var stage = new Stage(paper) { Prepping = false, Mode = ShopMode.Till, PayStep = PayStep.Change, ChangeDue = 215, Tray = tray };
        Run(new(stage));
        Assert.Equal(new Vector2(place), stage.Pointed);
    }

    // The first day always begins anew: nobody will come to watch or to serve before the doors open again.
    [Theory]
    [InlineData(GuideStep.FirstShopper), InlineData(GuideStep.GoToTill), InlineData(GuideStep.Scan), InlineData(GuideStep.Pay)]
    public void Who_left_in_the_middle_of_the_first_day_is_told_to_open_again(GuideStep left)
    {
        using var paper = new PaperShop();
        paper.State.Data.tutorial = (int)left;
        // Prepping is true unless set, so the saved step, which belongs to open doors, meets a
        // shop that is still closed.
        var stage = new Stage(paper) { UnitCount = 1 };
        Run(new(stage));
        // The same control to which the guide leads at GuideStep.Open in the long test below.
        Assert.Equal("Close", stage.Control);
    }

    // Without a shelf nothing can be ordered, so the guide would wait for ever.
    [Theory]
    [InlineData(GuideStep.Order), InlineData(GuideStep.ToShelf), InlineData(GuideStep.Open)]
    public void Who_sold_the_first_shelf_is_told_to_buy_another(GuideStep at)
    {
        // The shop needs a name, since the guide says nothing before it has one. UnitCount stays
        // 0, which stands for the sold shelf.
        using var paper = new PaperShop();
        (paper.Data.shopName, paper.State.Data.tutorial) = ("Köşe", (int)at);
        var stage = new Stage(paper);
        Run(new(stage));
        Assert.Equal("Edit", stage.Control);
    }

    [Fact]
    public void The_guide_follows_the_player_from_the_empty_shop_to_the_first_sale()
    {
        using var paper = new PaperShop();
        var stage = new Stage(paper);
        var guide = new FirstDayGuide(stage);
        // Reads the variable guide at each call, so after the restart below it goes on with the
        // new one.
        void Expect(GuideStep step, string? control = null)
        {
            Run(guide);
            Assert.Equal(step, guide.Step);
            if (control != null) Assert.Equal(control, stage.Control);
        }

        Expect(GuideStep.Welcome);
        Assert.Null(stage.Line);                                          // the shop has no name yet
        paper.Data.shopName = "Köşe";
        Expect(GuideStep.Welcome, "Edit");
        stage.Mode = ShopMode.Build;
        Expect(GuideStep.Build);
        stage.UnitCount = 1;
        Expect(GuideStep.LeaveBuild, "Done");
        stage.UnitCount = 0;                                              // sold at once
        Expect(GuideStep.Build);
        stage.UnitCount = 1;
        Expect(GuideStep.LeaveBuild, "Done");
        stage.Mode = ShopMode.Roam;
        Expect(GuideStep.Order, "Order");
        (stage.ModalOpen, stage.OrdersOpen) = (true, true);
        // With the order card open the hand depends on the cart: Plus while it is empty, Minus
        // when it is too dear, Send when it holds something that can be paid.
        Expect(GuideStep.Order, "Plus");
        (stage.CartBoxes, stage.CartTooDear) = (2, true);
        Expect(GuideStep.Order, "Minus");
        (stage.CartBoxes, stage.CartTooDear) = (1, false);
        Expect(GuideStep.Order, "Send");
        paper.Orders.Add(PaperShop.Good("pasta"), 1, 0);
        (stage.ModalOpen, stage.OrdersOpen) = (false, false);
        Expect(GuideStep.Van);
        Assert.Equal(new Vector2(3, 3), stage.Pointed);                   // the cat shortens the wait
        // After the stroke the hand must go, while the step and its line stay until the van comes.
        guide.OnStroked();
        Expect(GuideStep.Van);
        Assert.Null(stage.Pointed);
        Assert.NotNull(stage.Line);
        stage.VanHere = true;
        Run(guide);
        Assert.Null(stage.Line);                                          // nothing is on its way any more
        paper.Orders.Deliver();
        Expect(GuideStep.ToShelf);

        paper.State.Flush();
        // The new guide gets nothing from the old one; it finds its step in the data of the shop.
        guide = new FirstDayGuide(stage);                                 // the game was closed here
        Expect(GuideStep.ToShelf);
        stage.Mode = ShopMode.Shelf;
        Expect(GuideStep.Stock);
        // The whole box is carried over to the shelf item by item. With the pile empty no box fits
        // any more, and the step is done with far fewer goods than the 40 of the next test.
        paper.State.PickUp(PaperShop.Good("pasta"));
        while (paper.State.TakeHeld()) stage.ShelfGoods++;
        Expect(GuideStep.Prices, "Prices");
        // The stage has no property for the price card, so the guide has to be told that it was
        // opened.
        guide.OnPricesOpened();
        Expect(GuideStep.BackToShop, "Back");
        stage.Mode = ShopMode.Roam;
        Expect(GuideStep.Open, "Close");
        stage.Prepping = false;
        Expect(GuideStep.FirstShopper);
        stage.QueueCount = 1;
        Expect(GuideStep.GoToTill, "Till");
        stage.Mode = ShopMode.Till;
        Expect(GuideStep.Scan);
        (stage.Paying, stage.PayStep) = (PayMethod.Card, PayStep.Keypad);
        // Nothing has been typed and the total is 1250, so the first key is the 1.
        Expect(GuideStep.Pay, "Key1");
        (stage.Paying, stage.PayStep) = (PayMethod.None, PayStep.None);
        Expect(GuideStep.FirstSale);
        // The last step asks nothing of the player and passes with time; fourteen seconds are
        // enough for it.
        Run(guide, 14);
        Assert.False(guide.Active);
        // -1 is the mark of a guide that is over, and keeps it off at later launches.
        Assert.Equal(-1, paper.Data.tutorial);
    }

    /// <summary>The guide goes by the free compartments, until there is plenty on the shelf.</summary>
    [Fact]
    public void The_shelf_is_not_done_while_a_box_waits_for_a_free_compartment()
    {
        using var paper = new PaperShop();
        paper.State.Data.tutorial = (int)GuideStep.Stock;
        paper.State.Add(PaperShop.Good("pasta"), 10);
        // A box still waits and a section is free, so at 39 goods the step has to stay. One more
        // makes 40, which is plenty, and the guide goes on with the box still there.
        var stage = new Stage(paper) { UnitCount = 1, ShelfGoods = 39, Mode = ShopMode.Shelf };
        var guide = new FirstDayGuide(stage);
        Run(guide);
        Assert.Equal(GuideStep.Stock, guide.Step);
        stage.ShelfGoods++;
        Run(guide);
        Assert.Equal(GuideStep.Prices, guide.Step);
    }

    [Theory]                                                              // day, level, saved step, is the guide on
    [InlineData(1, 1, 0, true), InlineData(2, 1, 3, false), InlineData(1, 2, 3, false)]
    [InlineData(1, 1, -1, false), InlineData(1, 1, 99, false)]
    public void It_belongs_to_the_first_day(int day, int level, int saved, bool on)
    {
        using var paper = new PaperShop();
        (paper.Data.day, paper.Data.level, paper.Data.tutorial) = (day, level, saved);
        Assert.Equal(on, new FirstDayGuide(new Stage(paper)).Active);
        // A guide that is on keeps its step, and one that does not belong to this day or level is
        // written off with -1. The unknown step 99 leaves the guide off but stays in the data as
        // it was.
        Assert.Equal(on || saved == 99 ? saved : -1, paper.Data.tutorial);
    }

    /// <summary>
    /// The total is 1250. After 0, 12 and 125 the next digit is 1, 5 and 0, the full number asks
    /// for OK, and 13 is no beginning of it and has to be erased.
    /// </summary>
    [Theory]
    [InlineData(0, "Key1"), InlineData(12, "Key5"), InlineData(125, "Key0"), InlineData(1250, "KeyOk"), InlineData(13, "KeyErase")]
    public void The_keypad_is_shown_digit_by_digit(int typed, string key) => Assert.Equal(key, FirstDayGuide.NextKey(1250, typed));

    [Fact]
    public void The_cat_takes_no_walk_until_the_first_van_has_come()
    {
        // Step 3 is the order, as the first check confirms. The shelf is there because the guide
        // would otherwise send the player back to buy one.
        const string ordering = """
            ,"tutorial":3,"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true}]
            """;
        using var live = new LiveShop(LiveShop.SaveOf(1, ordering));
        live.Play();
        var (shop, left) = (live.Director, false);
        Assert.Equal(GuideStep.Order, shop.Guide.FirstDay!.Step);
        // Nothing is ordered in these 150 seconds, so no van comes. Every second is added to the
        // answer, and a walk from which the cat has returned counts too.
        for (var second = 0; second < 150; second++, live.Wait(1)) left |= shop.Cat!.Away;
        Assert.False(left);
    }
}
