/*
 * Plays a whole shop from a made-up save, works its shelves with simulated fingers and frames, and
 * checks goods, hints and screen positions. Shopkeeper is the common start for the filling tests:
 * it loads Storeroom, counts the pasta and rice, and steps before the first shelf. The gestures
 * table holds named scripts that No_item_appears_or_vanishes runs on a new Shopkeeper, comparing
 * that count afterwards. Tests that need another layout build their own LiveShop from a save
 * fragment. The order matters throughout: Play, then EnterShelf, then a wait for the view to
 * settle, and only then the use of Fingers or Row.
 */
namespace Pennyway.Tests.InShelves;

/// <summary>The player fills shelves by hand. Whatever they do and whatever interrupts them, no item appears or vanishes.</summary>
public class ShelfViewTests
{
    /// <summary>
    /// Begins with a comma because SaveOf gets it as a further piece of the save's JSON. The
    /// numbers are the base of the expected counts below: 4 pasta and 2 rice on the first unit, 16
    /// pasta and 10 rice in boxes. The second unit has a place labelled pasta with none on it, and
    /// a bare one.
    /// </summary>
    const string Storeroom = """
        ,"boxes":[{"product":"pasta","units":6},{"product":"pasta","units":10},{"product":"rice","units":10}],
        "fixtures":[{"fixture":"wall_shelf","cell":2,"atWall":true,"sections":[{"product":"pasta","count":4},{"product":"rice","count":2},{},{}]},
        {"fixture":"wall_shelf","cell":4,"atWall":true,"sections":[{"product":"pasta","count":0},{}]}]
        """;

    // A shop with the player before its first shelf.
    sealed class Shopkeeper : IDisposable
    {
        /// <summary>
        /// Slide advances its own clock by the same step that it gives to Wait, so the length of a
        /// hold agrees with the time that passes in the shop.
        /// </summary>
        const float Frame = 1 / 60f;

        public readonly LiveShop Live = new(LiveShop.SaveOf(3, Storeroom));
        public readonly ProductDefinition Pasta, Rice;
        public readonly int Before;

        public Shopkeeper()
        {
            Live.Play();
            (Pasta, Rice) = (Shop.Catalog.Product("pasta")!, Shop.Catalog.Product("rice")!);
            // Counted before the shelf is entered and before a finger moves, so that whatever a
            // gesture does is measured against the untouched save.
            Before = Goods;
            Shop.ShelfView.EnterShelf(Shop.Grid.Shelves[0]);
            // Time for the view to arrive at the shelf. Presses aim at screen points worked out
            // from the current view, so a view still on its way would shift the target under the
            // finger.
            Wait(1.5f);
        }

        public ShopDirector Shop => Live.Director;
        public ShelfFingers Mode => Shop.ShelfView.Fingers!;
        public Section Section(int index, int unit = 0) => Shop.Grid.Shelves[unit].Sections[index];

        /// <summary>Everything that can be sold, wherever it is.</summary>
        public int Goods => Count(Pasta) + Count(Rice);

        /// <summary>
        /// Adds what the shop's state holds of a product to what is on the sections labelled with
        /// it. Stocked is taken instead of Count because the sum is also compared while items are
        /// still flying to a board, when Count alone would come out too low.
        /// </summary>
        int Count(ProductDefinition product)
        {
            var filled = Shop.Grid.Shelves.SelectMany(unit => unit.Sections).Where(section => section.Product == product);
            return Shop.State.GoodsOf(product) + filled.Sum(section => section.Stocked);
        }

        public void Wait(float seconds) => Live.Host.Wait(seconds, Frame);

        public Vector2 At(Section section)
        {
            // The middle of the section's collider is projected to the screen and the depth
            // dropped. It is worked out anew at each call, so it stays right after the view has
            // moved to another shelf.
            var at = Shop.View.ToScreen(section.Node.Get<BoxCollider>()!.Bounds.Center);
            return new(at.X, at.Y);
        }

        public void Press(Section section, float seconds) => Slide(seconds, section);

        /// <summary>The finger goes down on the first one and rests on each for a while.</summary>
        public void Slide(float seconds, params Section[] sections)
        {
            Mode.Press(At(sections[0]));
            // The time is spent on each section in turn, so two sections at 0.5 s make a hold of
            // about one second without lifting the finger. Release comes at the last section,
            // where the finger ended.
            foreach (var section in sections)
                for (var t = 0f; t < seconds; t += Frame)
                {
                    // A frame passes before the finger reports, as in play. Without it Hold would
                    // be called over and over at the same moment and a hold would never grow long.
                    Wait(Frame);
                    Mode.Hold(At(section));
                }
            Mode.Release(At(sections[^1]));
        }

        public void Dispose() => Live.Dispose();
    }

    /// <summary>
    /// The key is both the name of the test case and the way to find its script. A script may check
    /// its own outcome, but needs no check of the total, which the test that runs it makes for them
    /// all.
    /// </summary>
    static readonly Dictionary<string, Action<Shopkeeper>> gestures = new()
    {
        ["a tap puts one"] = keeper =>
        {
            keeper.Mode.Select(keeper.Pasta);
            // 0.1 s is shorter than the 0.2 s after which holding begins to put items, so the one
            // item comes from the tap. It may still be flying, hence Incoming is added: 4 + 1 = 5.
            keeper.Press(keeper.Section(0), 0.1f);
            Assert.Equal(5, keeper.Section(0).Count + keeper.Section(0).Incoming);
        },
        ["holding streams them"] = keeper =>
        {
            keeper.Mode.Select(keeper.Pasta);
            // Items leave at about 0.2, 0.38, 0.56 and 0.74 s; the next would be due at 0.92 s,
            // after the release. That makes 4 + 4 = 8, and the wait that follows lets the last one
            // land so that Count alone can be checked.
            keeper.Press(keeper.Section(0), 0.8f);
            keeper.Wait(0.5f);
            Assert.Equal(8, keeper.Section(0).Count);                     // after 0.2 s one, then one every 0.18 s
        },
        ["holding the price does too"] = keeper =>
        {
            keeper.Mode.Select(keeper.Pasta);
            var seen = keeper.Shop.View.ToScreen(keeper.Section(0).PriceAt);
            Vector2 at = new(seen.X, seen.Y);
            // Written out by hand because Press and Slide aim at the middle of a section, not at
            // its tag. The finger rests there for sixty frames, one second.
            keeper.Mode.Press(at);
            for (var i = 0; i < 60; i++)
            {
                keeper.Wait(1 / 60f);
                keeper.Mode.Hold(at);
            }
            keeper.Mode.Release(at);
            keeper.Wait(0.5f);
            // A press on the tag that lasts must count as filling, so no card may have opened when
            // the finger is lifted.
            Assert.Null(keeper.Shop.Hud.OpenCard);
            Assert.Equal(8, keeper.Section(0).Count);
        },
        ["an empty box is followed by the next"] = keeper =>
        {
            // The third place is bare and would ask what belongs there. With the label set first,
            // the hold fills it from zero.
            keeper.Shop.Grid.Shelves[0].Sections[2].Assign(keeper.Pasta);
            keeper.Mode.Select(keeper.Pasta);
            keeper.Press(keeper.Section(2), 3);
            keeper.Wait(1);
            // Ten on the board are more than the smaller pasta box holds, which has six. Pasta
            // must also still be selected, so running a box empty does not end the filling.
            Assert.Equal((10, keeper.Pasta), (keeper.Section(2).Count, keeper.Mode.Selected));
        },
        ["a labelled place opens its box by itself"] = keeper =>
        {
            // Nothing is selected beforehand. The tap has to pick the rice from the label and put
            // one at once: 2 + 1 = 3.
            keeper.Press(keeper.Section(1), 0.1f);
            Assert.Equal((keeper.Rice, 3), (keeper.Mode.Selected, keeper.Section(1).Count + keeper.Section(1).Incoming));
        },
        ["a bare place asks what belongs there, tapped or held"] = keeper =>
        {
            foreach (var seconds in (float[])[0.1f, 1])
            {
                keeper.Press(keeper.Section(2), seconds);
                Assert.True(keeper.Shop.Hud.ModalOpen);
                // The modal is closed before the second round; left open, it would satisfy the
                // check for the long hold without that hold having done anything.
                keeper.Shop.Hud.CloseModal();
                keeper.Wait(0.5f);
            }
        },
        ["sliding on leaves other goods alone"] = keeper =>
        {
            keeper.Mode.Select(keeper.Pasta);
            // Half a second on the pasta, then half a second on the rice with the same finger
            // still down. The rice must keep its 2, as pasta is in hand.
            keeper.Slide(0.5f, keeper.Section(0), keeper.Section(1));
            Assert.Equal(2, keeper.Section(1).Count);
        },
        ["taking back until nothing is left, and once more"] = keeper =>
        {
            keeper.Mode.ToggleTakeBack();
            // Two seconds last longer than four items need, so the finger goes on over an empty
            // board. That must neither take a fifth item nor fail, and the label goes with the
            // last item.
            keeper.Press(keeper.Section(0), 2);
            keeper.Wait(1);
            Assert.Equal((0, null), (keeper.Section(0).Count, keeper.Section(0).Product));
        },
        ["back into the box in hand, which runs over"] = keeper =>
        {
            keeper.Mode.Select(keeper.Pasta);
            // The box is chosen before taking back is switched on, so the four pasta have a box in
            // hand to return to. It ends with ten units; that none of the four is lost on the way
            // shows in the total checked afterwards.
            keeper.Mode.ToggleTakeBack();
            keeper.Press(keeper.Section(0), 2);
            Assert.Equal(10, keeper.Shop.State.HeldBox!.units);
        },
        ["a box dragged onto a shelf is answered"] = keeper =>
        {
            var answer = Tr.Get("Önce koliye dokun, sonra bölmeye basılı tut");
            // One place is on the shelf the player stands at, the other on the unit beside it; the
            // drag has to be answered on both.
            foreach (var section in new[] { keeper.Section(0), keeper.Section(0, unit: 1) })
            {
                // Long enough for the previous answer to leave the screen. The next line makes
                // sure of it, since an old toast would let the second round pass without a new
                // one.
                keeper.Wait(4);
                Assert.NotEqual(answer, keeper.Live.Toast);
                var box = keeper.Shop.ShelfView.Row!.ScreenOf(keeper.Pasta)!.Value;
                keeper.Mode.Press(box);
                for (var i = 1; i <= 10; i++)
                {
                    keeper.Wait(1 / 60f);
                    // The finger travels in ten equal steps, so the press is seen as a drag across
                    // the screen and not as a jump from the box to the shelf.
                    keeper.Mode.Hold(Vector2.Lerp(box, keeper.At(section), i / 10f));
                }
                keeper.Mode.Release(keeper.At(section));
                keeper.Wait(0.5f);
                Assert.Equal(answer, keeper.Live.Toast);
            }
        },
        ["leaving while items are in the air"] = keeper =>
        {
            keeper.Mode.Select(keeper.Pasta);
            // By 0.4 s two items have left, at about 0.2 and 0.38 s, so the second has hardly
            // started. The next line proves that something is flying; otherwise leaving would be
            // tested on a shelf at rest.
            keeper.Press(keeper.Section(0), 0.4f);
            Assert.True(keeper.Section(0).Incoming > 0);
            keeper.Shop.Modes.Leave();
            // Leaving puts the box out of the player's hands. The total is compared right after
            // this, without a frame in between, so the flying items must already be accounted for.
            Assert.Null(keeper.Shop.State.HeldBox);
        },
        ["on to the next shelf with a box in hand"] = keeper =>
        {
            keeper.Mode.Select(keeper.Pasta);
            keeper.Press(keeper.Section(0), 0.4f);
            keeper.Shop.ShelfView.JumpShelf(1);
            // The step to the next unit must carry the selection along while items for the first
            // unit may still be on their way.
            Assert.Equal((keeper.Shop.Grid.Shelves[1], keeper.Pasta), (keeper.Mode.Unit, keeper.Mode.Selected));
        },
        ["another box while one is in hand"] = keeper =>
        {
            keeper.Mode.Select(keeper.Pasta);
            keeper.Press(keeper.Section(0), 0.4f);
            keeper.Mode.Select(keeper.Rice);
            // The first Select changes from pasta to rice, the second names the goods already in
            // hand and so puts them down. That is why nothing is selected at the end.
            keeper.Mode.Select(keeper.Rice);
            Assert.Null(keeper.Mode.Selected);
        },
        ["the whole unit is cleared while items are in the air"] = keeper =>
        {
            keeper.Mode.Select(keeper.Pasta);
            keeper.Press(keeper.Section(0), 0.4f);
            Assert.True(keeper.Section(0).Incoming > 0);
            // Clearing has to deal with the items on their way as well as those that stand. After
            // the second that follows, a late landing would show as a count or a label on one of
            // the sections.
            Assert.True(keeper.Shop.Clearing.Clear(keeper.Shop.Grid.Shelves[0]));
            keeper.Wait(1);
            Assert.All(keeper.Shop.Grid.Shelves[0].Sections, section => Assert.Equal((0, null), (section.Count, section.Product)));
        },
        ["a label is only changed on an empty place"] = keeper =>
        {
            // The first place holds four pasta, so its label must stay; the third is bare and
            // takes the rice. The accepted label also brings the rice into the player's hand,
            // though no box was touched.
            keeper.Shop.Signs.SetLabel(keeper.Section(0), keeper.Rice);
            keeper.Shop.Signs.SetLabel(keeper.Section(2), keeper.Rice);
            Assert.Equal((keeper.Pasta, keeper.Rice), (keeper.Section(0).Product, keeper.Section(2).Product));
            Assert.Equal(keeper.Rice, keeper.Mode.Selected);
        },
        ["the unit is painted under the player's hands"] = keeper =>
        {
            keeper.Mode.Select(keeper.Pasta);
            keeper.Press(keeper.Section(0), 0.4f);
            Assert.True(keeper.Section(0).Incoming > 0);
            // The unit is rebuilt in the middle of a flight. Goods looks up the sections from the
            // grid at each count, so the later comparison sees the unit as it stands after the
            // rebuild.
            keeper.Shop.Grid.Rebuild(keeper.Shop.Grid.Shelves[0], 2, 0);
        },
    };

    /// <summary>
    /// Taken from the table itself, so a new entry there becomes a test case without being listed
    /// again.
    /// </summary>
    public static TheoryData<string> Names => [.. gestures.Keys];

    [Theory, MemberData(nameof(Names))]
    public void No_item_appears_or_vanishes(string gesture)
    {
        using var keeper = new Shopkeeper();
        gestures[gesture](keeper);
        // Compared twice: at once, when items may still be in the air, and again two seconds
        // later. The first catches an item that is in neither place during its flight, the second
        // one that is lost or doubled on landing.
        Assert.Equal(keeper.Before, keeper.Goods);
        keeper.Wait(2);
        Assert.Equal(keeper.Before, keeper.Goods);
    }

    [Theory]
    [InlineData(false, 0), InlineData(true, 1)]
    public void What_came_off_a_shelf_is_work_again_the_next_day(bool nextDay, int counts)
    {
        using var keeper = new Shopkeeper();
        Assert.True(keeper.Shop.Clearing.Clear(keeper.Shop.Grid.Shelves[0]));
        keeper.Wait(1);
        // Only Morning differs between the two cases. The same item put back on the same shelf
        // counts for nothing on the day it was cleared, and as one after a new morning.
        if (nextDay) keeper.Shop.ShelfView.Morning();
        keeper.Mode.Select(keeper.Pasta);
        keeper.Press(keeper.Section(0), 0.1f);
        keeper.Wait(1);
        // A missing entry for the deed is read as zero, so the case that expects no count passes
        // whether the book has no such rate or one that stands at 0.
        Assert.Equal(counts, keeper.Shop.Quests.Book!.rates.Find(rate => rate.key == Deeds.FillShelf)?.today ?? 0);
    }

    [Theory]
    [InlineData(false), InlineData(true)]                                 // closed, or started anew by itself as for another language
    public void Quitting_in_the_middle_of_it_loses_nothing(bool restarts)
    {
        string file;
        int before;
        // The first shop is disposed before the second is loaded. What has to outlive it, the
        // total and the saved text, is therefore kept in variables outside the block.
        using (var keeper = new Shopkeeper())
        {
            before = keeper.Before;
            keeper.Mode.Select(keeper.Pasta);
            // 0.25 s is past the first item at 0.2 s and short of the second at 0.38 s, so exactly
            // one is flying when the game is interrupted.
            keeper.Press(keeper.Section(0), 0.25f);
            Assert.Equal(1, keeper.Section(0).Incoming);
            if (restarts)
            {
                AppReboot.Restart();
                keeper.Live.Menu();
            }
            else keeper.Live.Host.Pause(true);
            // Read after the pause or the restart, with the item never given time to land. What is
            // on disk must already place it somewhere.
            file = keeper.Live.OnDisk;
        }
        using var again = new LiveShop(file);
        again.Play();
        var shop = again.Director;
        var sections = shop.Grid.Shelves.SelectMany(unit => unit.Sections).ToArray();
        Assert.Equal(before, Goods("pasta") + Goods("rice"));

        int Goods(string id) =>
            shop.State.GoodsOf(shop.Catalog.Product(id))
            + sections.Where(section => section.Product?.Id == id).Sum(section => section.Count);
    }

    // It sinks out of the way of the shelf behind it, and two quick steps come while it still rises.
    [Theory]
    [InlineData("counter"), InlineData("pile")]
    public void What_sank_stands_on_the_floor_again_however_fast_the_player_goes(string what)
    {
        // Three wall shelves stand behind a single candy stand in the middle, and the one box
        // makes a pile. The stand must stay the only unit in the middle, because Single is used to
        // find it.
        using var shop = new LiveShop(LiveShop.SaveOf(3, """
            ,"middleFromLeft":true,"boxes":[{"product":"pasta","units":6}],"fixtures":[
            {"fixture":"wall_shelf","cell":0,"atWall":true},
            {"fixture":"wall_shelf","cell":2,"atWall":true},
            {"fixture":"wall_shelf","cell":9,"atWall":true},
            {"fixture":"candy_stand","cell":2}]
            """));
        shop.Play();
        var (stocking, units) = (shop.Director.ShelfView, shop.Director.Grid.Shelves);
        var counter = what == "pile" ? shop.Director.Storeroom.PileOn(0)!.Node : units.Single(unit => unit.InMiddle).Node;
        // The wall shelf nearest along X is the one that the stand or the pile hides, so entering
        // it is what makes the thing sink.
        stocking.EnterShelf(units.Where(unit => !unit.InMiddle).MinBy(unit => Math.Abs(unit.CenterX - counter.Position.X)));
        shop.Wait(1);
        Assert.InRange(counter.Position.Y, -3, -1);
        // Steps towards the side where the other shelves are: a unit left of their average goes
        // +1, one to the right goes -1. So there is a shelf to step to, and the step back returns
        // to the hidden one.
        var away = stocking.Unit!.CenterX < units.Where(unit => !unit.InMiddle).Average(unit => unit.CenterX) ? 1 : -1;
        stocking.JumpShelf(away);
        // A tenth of a second is too short for the rise to end, so the step back asks it to sink
        // again halfway. A rise that took its present height for the floor would leave the thing
        // too low at the end.
        shop.Wait(0.1f);
        stocking.JumpShelf(-away);
        shop.Wait(1);
        shop.Host.Press(Key.Escape);
        shop.Wait(1);
        Assert.Equal(0, counter.Position.Y, 0.001f);
    }

    // All that can stand there at once: a shop with a stocker, people at the till, and goods that are taken back.
    [Theory]
    [InlineData(1280, 720), InlineData(640, 360), InlineData(1580, 420), InlineData(1024, 768)]
    public void No_button_beside_a_shelf_lies_on_goods_nor_on_boxes_nor_on_another(int width, int height)
    {
        // Nine different goods give nine boxes, a well-filled row for the buttons to keep clear
        // of.
        var boxes = string.Join(',', PaperShop.Catalog.Products.Take(9).Select(static product => $$"""{"product":"{{product.Id}}","units":3}"""));
        using var shop = new LiveShop(LiveShop.SaveOf(3, $$"""
            ,"boxes":[{{boxes}}],"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true},{"fixture":"wall_shelf","cell":2,"atWall":true},
            {"fixture":"wall_shelf","cell":4,"atWall":true},{"fixture":"wall_shelf","cell":6,"atWall":true}]
            """));
        // The size is set before Play, so the shop is started on the screen that is being tested.
        Screen.Resize(width, height);
        shop.Play();
        var (view, units) = (shop.Director.ShelfView, shop.Director.Grid.Shelves);
        // The third of four shelves has neighbours on both sides, whose goods count as well when
        // the lowest edge is looked for.
        view.EnterShelf(units[2]);
        shop.Wait(1.5f);

        RectNode[] buttons = [.. Named("Prices", "OrderPlace", "Mine", "TakeBack", "ToTill", "ShelfClear", "Back")];
        // Buttons that this shop would not show are switched on too, to get the fullest case at
        // once. Step then lets the layer run once more before the rectangles are read.
        foreach (var button in buttons) button.Active = true;
        view.Layer.Step();
        var places = buttons.Select(static button => CardKit.ScreenRect(button)).ToArray();
        // Screen Y grows upwards here, so the lowest goods have the smallest Y and a button is
        // clear of them when its top lies below that.
        var goods = units.SelectMany(static unit => unit.Sections).Min(section => Lowest(section.Node.Get<BoxCollider>()!.Bounds));
        var boxesFrom = view.Row!.ScreenOfFirst()!.Value.X - 0.09f * height;     // half of one, and the rim of their panel
        Assert.All(places, place => Assert.True(place.Max.Y < goods && place.Max.X < boxesFrom, $"{place}: goods from {goods}, boxes from {boxesFrom}"));
        // Looks only at the buttons after the current one, so a pair is compared once and none
        // with itself. The comparisons are strict, so two rectangles that merely share an edge do
        // not count as overlapping.
        for (var i = 0; i < places.Length; i++)
            Assert.DoesNotContain(places.Skip(i + 1), other => other.Max.X > places[i].X && other.X < places[i].Max.X
                && other.Max.Y > places[i].Y && other.Y < places[i].Max.Y);

        IEnumerable<RectNode> Named(params string[] names) => names.Select(name => (RectNode)view.Layer.Face.Child(name)!);
        // The size with X set to 0 is halved and taken off the centre. That gives a point in the
        // middle of the width, at the lower edge and at the end of the box with the smaller Z.
        float Lowest(Bounds goods) => shop.Director.View.ToScreen(goods.Center - goods.Size with { X = 0 } / 2).Y;
    }

    [Theory]
    [InlineData("", true)]                                                // one place is free
    [InlineData("\"product\":\"flour\",\"count\":3", false)]
    public void New_goods_stand_before_the_refill_only_while_the_shelf_has_a_place_for_them(string last, bool newFirst)
    {
        // Not an interpolated string, so the JSON braces can stand as they are, and LAST is
        // replaced afterwards. Salt has a box but no place in either case; rice stands on the
        // shelf with two and only needs a refill.
        var storeroom = """
            ,"boxes":[{"product":"rice","units":10},{"product":"salt","units":21}],
            "fixtures":[{"fixture":"wall_shelf","cell":2,"atWall":true,"sections":[{"product":"pasta","count":4},{"product":"rice","count":2},{"product":"sugar","count":3},{LAST}]}]
            """.Replace("LAST", last, StringComparison.Ordinal);
        using var shop = new LiveShop(LiveShop.SaveOf(3, storeroom));
        shop.Play();
        var view = shop.Director.ShelfView;
        view.EnterShelf(shop.Director.Grid.Shelves[0]);
        shop.Wait(1.5f);
        float Place(string product) => view.Row!.ScreenOf(shop.Director.Catalog.Product(product)!)!.Value.X;
        // A smaller X is further left in the row. With the fourth place free, salt comes before
        // rice; with flour there, it must not.
        Assert.Equal(newFirst, Place("salt") < Place("rice"));
    }

    [Fact]
    public void The_other_boxes_stay_where_they_are_while_one_is_in_hand()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, """
            ,"boxes":[{"product":"pasta","units":10},{"product":"rice","units":10},{"product":"salt","units":21}],
            "fixtures":[{"fixture":"wall_shelf","cell":2,"atWall":true,"sections":[{},{},{},{}]}]
            """));
        shop.Play();
        var view = shop.Director.ShelfView;
        view.EnterShelf(shop.Director.Grid.Shelves[0]);
        shop.Wait(1.5f);
        var pasta = Good("pasta");
        // Noted while the row is complete. Place rounds to whole pixels, so these can be compared
        // exactly later, and it gives null for goods that have no box in the row.
        float?[] places = [Place("rice"), Place("salt")];
        view.Fingers!.Select(pasta);
        shop.Wait(1);
        // Pasta is gone from the row, yet rice and salt have not closed the gap.
        Assert.Equal([null, .. places], [Place("pasta"), Place("rice"), Place("salt")]);
        view.Fingers.Select(Good("rice"));
        shop.Wait(1);
        Assert.NotNull(Place("pasta"));
        // Changing over to rice brings the pasta back and leaves a gap at the rice. Salt, which
        // was touched by neither, is still where it was at the start.
        Assert.Equal(places[1], Place("salt"));

        ProductDefinition Good(string id) => shop.Director.Catalog.Product(id)!;
        float? Place(string id) => view.Row!.ScreenOf(Good(id)) is { } at ? MathF.Round(at.X) : null;
    }

    [Fact]
    public void The_box_in_hand_leaves_the_price_of_its_goods_free()
    {
        const float handsEnd = 0.225f;                                    // of the screen's width
        const float tag = 0.18f;                                          // metres from the tag's middle to its end
        using var shop = new LiveShop(LiveShop.SaveOf(3, """
            ,"boxes":[{"product":"fish_sticks","units":6}],"fixtures":[
            {"fixture":"freezer_wide","cell":2,"sections":[{"product":"fish_sticks","count":2},{},{},{}]}]
            """));
        shop.Play();
        shop.Wait(2);
        var (view, freezer) = (shop.Director.ShelfView, shop.Director.Grid.Shelves[0]);
        view.EnterShelf(freezer);
        shop.Wait(1);
        view.Fingers!.Select(freezer.Sections[0].Product);
        shop.Wait(1.5f);
        // PriceAt is the middle of the tag, so 0.18 m along X gives its end. That end must lie
        // between 22.5 and 30 percent of the width, on a screen 1280 wide from 288 to 384: clear
        // of the hand, but not far from it.
        var tagEnd = shop.Director.View.ToScreen(freezer.Sections[0].PriceAt - tag * Vector3.UnitX).X;
        Assert.InRange(tagEnd, handsEnd * Screen.Width, 0.3f * Screen.Width);
    }

    [Theory, InlineData(0, 1), InlineData(1, 0)]
    public void A_tap_on_the_shelf_beside_steps_over_to_it_box_in_hand_and_puts_an_item_only_where_it_belongs(int section, int put)
    {
        using var keeper = new Shopkeeper();
        keeper.Mode.Select(keeper.Pasta);
        keeper.Wait(0.5f);
        // Both places are on the second unit while the player stands at the first. Place 0 is
        // labelled pasta and empty, so it takes the one in hand; place 1 is bare and must stay so.
        var (beside, before) = (keeper.Section(section, unit: 1), keeper.Goods);
        var at = keeper.At(beside);
        keeper.Mode.Press(at);
        // No frame passes between press and release, nor before the checks. The step over and the
        // item must both come of the tap itself, and Stocked is read because the item cannot have
        // landed yet.
        keeper.Mode.Release(at);
        Assert.Equal((beside.Unit, keeper.Pasta), (keeper.Mode.Unit, keeper.Mode.Selected));
        Assert.Equal((put, before), (beside.Stocked, keeper.Goods));
    }

    [Fact]
    public void A_finger_that_rests_on_the_shelf_beside_goes_on_filling_there()
    {
        using var keeper = new Shopkeeper();
        keeper.Mode.Select(keeper.Pasta);
        keeper.Wait(0.5f);
        var (beside, before) = (keeper.Section(0, unit: 1), keeper.Goods);
        keeper.Press(beside, 1.2f);
        keeper.Wait(0.5f);
        // At least three, not an exact number: a tap alone would put one, so three show that the
        // hold went on after the step to the other unit without the finger being lifted.
        Assert.Equal((beside.Unit, true, before), (keeper.Mode.Unit, beside.Count >= 3, keeper.Goods));
    }

    const string Snacks = """{"fixture":"wall_shelf","cell":2,"atWall":true,"sections":[{"product":"chips","count":2},{},{},{}]}""";
    /// <summary>
    /// PASTA and LAST are replaced by the tests, not by the shop. A pasta count of 99 stands for a
    /// full place, 4 for one with room; LAST decides whether the fourth place is free.
    /// </summary>
    const string Staples = """{"fixture":"wall_shelf","cell":3,"atWall":true,"sections":[{"product":"salt","count":2},{"product":"pasta","count":PASTA},{"product":"sugar","count":2},LAST]}""";

    // The player stands before the snacks with pasta in hand; the staples are in the same picture.
    [Theory]
    [InlineData("4", "{}", 1, 1)]                                         // where the pasta stands already
    [InlineData("99", "{}", 1, 3)]                                        // full: beside it
    [InlineData("99", "{\"product\":\"flour\",\"count\":1}", 0, -1)]      // nothing else is left
    [InlineData("99", "{}", 0, -1, "rice")]                               // it is left to the rice, which has no place yet
    public void Goods_in_hand_are_shown_to_their_own_place_then_to_their_kind_then_to_any(string pasta, string last, int unit, int section,
        string waits = "pasta")
    {
        // The second box holds pasta too unless a row names other goods. With rice in it the free
        // place among the staples is wanted by both, and the pasta is sent to the snacks.
        using var shop = new LiveShop(LiveShop.SaveOf(3, $$"""
            ,"boxes":[{"product":"pasta","units":10},{"product":"{{waits}}","units":10}],"fixtures":[{{Snacks}},{{Staples.Replace("PASTA", pasta).Replace("LAST", last)}}]
            """));
        shop.Play();
        shop.Wait(2);                                                     // the first look round the shop
        var (view, units) = (shop.Director.ShelfView, shop.Director.Grid.Shelves);
        view.EnterShelf(units[0]);
        shop.Wait(1.5f);
        view.Fingers!.Select(shop.Director.Catalog.Product("pasta"));
        shop.Wait(1);
        var wanted = view.Fingers.WantedSection();
        Assert.Equal(units[unit], wanted?.Unit);
        // A section of -1 means that only the unit matters: the snacks have three free places, and
        // which of them is shown is left open.
        if (section >= 0) Assert.Equal(units[unit].Sections[section], wanted);
    }

    [Fact]
    public void Of_two_free_places_one_waits_for_new_goods_and_one_is_left_for_those_in_hand()
    {
        // Pasta is full on both shelves and each has one free place. The rice in the second box
        // needs only one of them, so unlike in the test above there is something left for the
        // pasta among the staples.
        var shelf = Staples.Replace("PASTA", "99").Replace("LAST", "{}");
        using var shop = new LiveShop(LiveShop.SaveOf(3, $$"""
            ,"boxes":[{"product":"pasta","units":10},{"product":"rice","units":10}],"fixtures":[{{shelf}},{{shelf.Replace("\"cell\":3", "\"cell\":4")}}]
            """));
        shop.Play();
        shop.Wait(2);
        var view = shop.Director.ShelfView;
        view.EnterShelf(shop.Director.Grid.Shelves[0]);
        shop.Wait(1.5f);
        view.Fingers!.Select(shop.Director.Catalog.Product("pasta"));
        shop.Wait(1);
        Assert.NotNull(view.Fingers.WantedSection());
    }

    // Of the first six goods the rice is still to come.
    [Theory]
    [InlineData("""{"product":"flour","count":99}""", true, false), InlineData("{}", true, true)]
    [InlineData("""{"product":"flour","count":99}""", false, true)]          // nobody orders it
    public void The_last_free_place_is_kept_for_a_good_that_would_need_another_shelf(string beside, bool ordered, bool shown)
    {
        // All places are full but the third on the second shelf, and with an empty first parameter
        // the one before it. If rice is ordered and only one is free, the pasta gets no hint; a
        // second free place, or rice that is not ordered, brings the hint back.
        using var shop = new LiveShop(LiveShop.SaveOf(3, $$"""
            ,"boxes":[{"product":"pasta","units":10}],"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[
            {"product":"salt","count":99},{"product":"beans","count":99},{"product":"flour","count":99},{"product":"salt","count":99}]},
            {"fixture":"wall_shelf","cell":1,"atWall":true,"sections":[{"product":"pasta","count":99},{{beside}},{},{"product":"sugar","count":99}]}]
            """));
        shop.Play();
        shop.Wait(2);
        var view = shop.Director.ShelfView;
        // Set before the box is chosen, so the rule is already in force when the place for the
        // pasta is looked for.
        shop.Director.Stock.OrderRules.SetAuto(shop.Director.Catalog.Product("rice"), ordered);
        view.EnterShelf(shop.Director.Grid.Shelves[1]);
        shop.Wait(1.5f);
        view.Fingers!.Select(shop.Director.Catalog.Product("pasta"));
        shop.Wait(1);
        Assert.Equal(shown, view.Fingers.WantedSection() != null);
    }

    [Fact]
    public void From_the_room_a_light_leads_the_goods_in_hand_to_their_place()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, $$"""
            ,"boxes":[{"product":"pasta","units":10}],"fixtures":[{{Snacks}},{{Staples.Replace("PASTA", "4").Replace("LAST", "{}")}}]
            """));
        shop.Play();
        shop.Wait(2);
        var (director, staples) = (shop.Director, shop.Director.Grid.Shelves[1]);
        director.Hud.CloseModal(quiet: true);
        // Puts the view before the staples at once, without entering the shelf: the light has to
        // work for a player who is still walking about the room.
        director.Camera.Roam(staples.CenterX, instant: true);
        shop.Wait(0.5f);
        Assert.Null(World.Find("Wanted"));
        director.ShelfView.TakeBox(director.Catalog.Product("pasta")!);
        shop.Wait(0.5f);
        // The light hangs on the node of the section that it marks, so its parent tells which
        // place is meant. Here it is the one with four pasta, though free places are there too.
        Assert.Equal(staples.Sections[1].Node, World.Find("Wanted")?.Parent);
        director.ShelfView.PutBoxBack();
        shop.Wait(0.5f);
        Assert.Null(World.Find("Wanted"));
    }

    // The only place for the goods in hand: on a stand in the middle, on a shelf with another sign, in a machine.
    [Theory]
    [InlineData("bubblegum", """{"fixture":"candy_stand","cell":3,"sections":[{"product":"bubblegum","count":2},{},{}]}""")]
    [InlineData("pasta", """{"fixture":"wall_shelf","cell":2,"atWall":true,"sections":[{"product":"chips","count":2},{"product":"chips","count":2},{"product":"chips","count":2},{}]}""")]
    [InlineData("vend_cola", """{"fixture":"vend_drink","cell":2,"atWall":true,"sections":[{"product":"vend_cola","count":2}]}""")]
    public void The_light_goes_round_the_place_in_hands_reach_from_the_room_and_close_by(string goods, string unit)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, $$""","boxes":[{"product":"{{goods}}","units":10}],"fixtures":[{{unit}}]"""));
        shop.Play();
        shop.Wait(2);
        var (director, stand) = (shop.Director, shop.Director.Grid.Shelves[0]);
        director.Hud.CloseModal(quiet: true);
        director.Camera.Roam(stand.CenterX, instant: true);
        director.ShelfView.TakeBox(director.Catalog.Product(goods)!);
        shop.Wait(0.5f);
        // From the room it is enough that the light is on one of this unit's places. Once the unit
        // is entered, it must be on the very place that PlaceHere gives.
        Assert.Contains(World.Find("Wanted")?.Parent, stand.Sections.Select(static section => section.Node));
        director.ShelfView.EnterShelf(stand);
        shop.Wait(2);
        var lit = Assert.Single(stand.Sections, static section => section.Node == World.Find("Wanted")?.Parent);
        Assert.Equal(lit, director.ShelfView.Fingers!.PlaceHere());
        var (light, place) = (director.View.ToScreen(World.Find("Wanted")!.Position), director.View.ToScreen(lit.Middle));
        // A right parent alone would not show that the light is drawn at the right spot, so the
        // distance is measured on screen too: across plus up, at most a tenth of the height, or 72
        // on a screen 720 high.
        Assert.InRange(MathF.Abs(light.X - place.X) + MathF.Abs(light.Y - place.Y), 0, 0.1f * Screen.Height);
    }

    [Fact]
    public void The_hand_passes_by_a_box_whose_goods_have_no_place_left()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, """
            ,"boxes":[{"product":"pasta","units":10},{"product":"rice","units":10}],"fixtures":[{"fixture":"wall_shelf","cell":2,"atWall":true,
            "sections":[{"product":"pasta","count":99},{"product":"rice","count":2},{"product":"sugar","count":2},{"product":"salt","count":2}]}]
            """));
        shop.Play();
        shop.Wait(2);                                                     // the first look round the shop
        var view = shop.Director.ShelfView;
        view.EnterShelf(shop.Director.Grid.Shelves[0]);
        shop.Wait(1.5f);
        var rice = shop.Director.Catalog.Product("rice")!;
        // Shows that the pasta box is in the row. The hand therefore passes over it because the
        // shelf is full of pasta, not because the box is missing.
        Assert.NotNull(view.Row!.ScreenOf(shop.Director.Catalog.Product("pasta")!));
        Assert.Equal(view.Row.ScreenOf(rice), view.Fingers!.FirstBoxAt);
        // Fills the rice place as well, so neither box has anywhere to go. FirstBoxAt is read
        // without a frame in between and has to follow the shelf as it is at that moment.
        view.Unit!.Sections[1].Restore(rice, 99);
        Assert.Null(view.Fingers.FirstBoxAt);
    }

    [Fact]
    public void Free_boards_are_dressed_until_goods_have_their_place_there_but_never_while_the_player_fills_a_shelf()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(6, """
            ,"fixtures":[{"fixture":"wall_shelf","cell":2,"atWall":true,"sections":[{"product":"pasta","count":4},{}]},
            {"fixture":"fridge","cell":4,"atWall":true},{"fixture":"candy_stand","cell":5}]
            """));
        shop.Play();
        var units = shop.Director.Grid.Shelves;
        var free = units.SelectMany(unit => unit.Sections).Where(section => section.Product == null).ToArray();
        // Three on the wall shelf beside the pasta, four in the fridge and three on the candy
        // stand. The save names only one of the wall shelf's free places; those it leaves out
        // count as free too.
        Assert.Equal(3 + 4 + 3, free.Length);
        Assert.All(free, section => Assert.Equal(1, Drawn(section)));

        shop.Director.ShelfView.EnterShelf(units[0]);
        shop.Wait(1);
        // Entering one shelf clears the dressing from the free boards of the other units as well,
        // and leaving brings it back.
        Assert.All(free, section => Assert.Equal(0, Drawn(section)));
        shop.Host.Press(Key.Escape);
        shop.Wait(1);
        Assert.All(free, section => Assert.Equal(1, Drawn(section)));

        var board = units.Single(unit => unit.Kind.Id == "candy_stand").Sections[0];
        board.Restore(shop.Director.Catalog.Product("candy_bar"), 3);
        shop.Wait(1);
        // The list was made before the candy bars came, so it still contains their board; Count ==
        // 0 keeps it out and nine remain. The next check makes sure that what is drawn on that
        // board is goods and not dressing.
        Assert.Equal(free.Length - 1, free.Count(section => section.Count == 0 && Drawn(section) == 1));
        Assert.DoesNotContain(Meshes(board), one => one.Node.Name.StartsWith("ShelfDressing", StringComparison.Ordinal));

        static int Drawn(Section section) => Meshes(section).Count();

        static IEnumerable<MeshRenderer> Meshes(Section section)
        {
            List<MeshRenderer> all = [];
            section.Node.Gather(all);
            // Gather also brings renderers that are switched off, so only those active together
            // with their parents count as drawn.
            return all.Where(one => one.Node.ActiveInTree);
        }
    }

    [Fact]
    public void Goods_that_arrive_while_the_player_looks_push_no_box_aside()
    {
        using var keeper = new Shopkeeper();
        var row = keeper.Shop.ShelfView.Row!;
        var places = (row.ScreenOf(keeper.Pasta), row.ScreenOf(keeper.Rice));
        var flour = keeper.Shop.Catalog.Product("flour")!;                // which has no place yet, and so would be the first
        // Asked for while no flour is in the shop: the row must already know where its box will
        // stand. The box that comes later may be off by at most 10 pixels across.
        var expected = keeper.Shop.ScreenPoint(row.SlotWorld(flour))!.Value;                  // there an item flies that is taken back
        keeper.Shop.State.Add(flour, flour.BoxSize);
        keeper.Wait(1);
        Assert.Equal(expected.X, row.ScreenOf(flour)!.Value.X, 10f);
        // Compared exactly, unlike the flour: the boxes that were already there may not move at
        // all.
        Assert.Equal(places, (row.ScreenOf(keeper.Pasta), row.ScreenOf(keeper.Rice)));
    }

    [Fact]
    public void Stocking_without_a_new_item_costs_no_memory()
    {
        using var keeper = new Shopkeeper();
        keeper.Mode.Select(keeper.Pasta);
        var at = keeper.At(keeper.Section(0));
        keeper.Mode.Press(at);
        // Ten seconds of filling, after which a further Hold puts nothing. What is allocated only
        // on the first calls is also over by then.
        for (var i = 0; i < 600; i++)                                     // until the shelf is full
        {
            keeper.Wait(1 / 60f);
            keeper.Mode.Hold(at);
        }
        var before = GC.GetAllocatedBytesForCurrentThread();
        // No Wait in this loop, so only Hold itself is measured, three hundred times with the
        // finger on the same spot. A single object made per call would show up in the sum.
        for (var i = 0; i < 300; i++) keeper.Mode.Hold(at);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
