/*
 * Plays whole sales by hand in a running TillShop and checks the money, the goods and what the
 * player sees meanwhile. A sale runs in a fixed order: Bring puts a shopper at the counter,
 * ScanAll empties the belt, TakePayment accepts what is offered, and then come change for cash or
 * swipe and keypad for a card. Payment.Forced settles the method and is set before the payment is
 * offered. Waits between the steps let things move, as a tap that comes too early may count for
 * nothing. Tests of the picture turn places in the world into shares of the screen and compare
 * edges.
 */
using System.Text.RegularExpressions;

namespace Pennyway.Tests.InCheckout;

/// <summary>Serving a neighbour by hand: the money that comes in is the money that was owed.</summary>
public class SaleTests
{
    // All is scanned, and a card is held out over the counter.
    static Shopper HoldsCard(TillShop shop)
    {
        shop.Till.Payment.Forced = PayMethod.Card;
        var shopper = shop.Bring(1);
        shop.ScanAll();
        shop.TakePayment();
        // Time for the card to come out of the pocket; callers rely on its being held out.
        shop.Wait(1.5f);
        return shopper;
    }

    // Also below the line that tells a newcomer what to do with the card.
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Words_of_who_pays_by_card_are_read_whole(bool taught)
    {
        using var shop = new TillShop();
        var shopper = HoldsCard(shop);
        Assert.Equal(PayStep.Swipe, shop.Till.Payment.Step);
        // Null takes the hint away, so both cases run through the same call.
        shop.Director.TillView.Layer.Teach(taught ? "Kartı okuyucudan sola doğru geçir." : null);
        shop.Director.People.Say(shopper, "Işıkları açsana!", 5);
        shop.Wait(1);
        List<WorldText> words = [];
        shopper.Node.Child(HeadSigns.Speech)!.Gather(words, inactive: false);
        var (text, eye) = (Assert.Single(words), shop.Director.People.View!);
        // The text's upper edge: half its height, scaled and measured along the camera's own up,
        // since the camera may look down at it.
        var top = text.Node.Position + SignKit.Extent(text).Half.Y * text.Node.WorldScale.Y * eye.Node.Up;
        // As a share of the screen's height: the near edge of the hint's box, or 1, the top of the
        // picture, without a hint.
        var free = taught ? CardKit.ScreenRect((RectNode)shop.Director.TillView.Layer.Hint!.Node.Parent!).Y / Screen.Height : 1;
        // The words may not reach past the free part, but should end within a fifth of the screen
        // below its edge.
        Assert.InRange(eye.ToView(top).Y, free - 0.2f, free);
    }

    [Fact]
    public void No_line_at_the_till_lies_over_pennants()
    {
        using var shop = new TillShop();
        var (joy, layer) = (shop.Director.Joy, shop.Director.TillView.Layer);
        layer.Evening(true);
        // Makes sure that the line can be seen at all before the pennants hide it.
        Assert.True(Shows());
        joy.Record(18);
        shop.Until(() => joy.Pennants, "pennants", 20);
        shop.Wait(0.1f);
        Assert.False(Shows());
        shop.Until(() => !joy.Pennants, "their end", 20);
        shop.Wait(0.1f);
        Assert.True(Shows());

        // The box around the text is what is switched on and off, so the parent is asked and not
        // the label.
        bool Shows() => layer.Hint!.Node.Parent!.Active;
    }

    /// <summary>Regulars turn to the door while they still ask for something.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Words_at_the_till_end_beside_the_purse_and_the_arrow_to_a_thief(bool robbed)
    {
        using var shop = new TillShop();
        var shopper = HoldsCard(shop);
        if (robbed)
        {
            shop.Director.Thieves.Send();
            // The pattern also covers the time in which no arrow exists yet.
            shop.Until(() => World.Find("ThiefPointer") is { ActiveInTree: true }, "the arrow");
            shop.Wait(1);
        }
        var eye = shop.Director.People.View!;
        var text = SaidAside(shop, shopper, 0.55f);
        // The right-hand edge of the words along the camera's right, to be compared with the left
        // edge of whatever stands at the side.
        var end = text.Node.Position + SignKit.Extent(text).Half.X * text.Node.WorldScale.X * eye.Node.Right;
        var beside = robbed ? (RectNode)World.Find("ThiefPointer")! : shop.Director.Tills.Purse!.Rect;
        var free = CardKit.ScreenRect(beside).X / Screen.Width;
        // The words end at most 7 hundredths of the screen's width before the thing beside them,
        // and not under it.
        Assert.InRange(eye.ToView(end).X, free - 0.07f, free);
    }

    /// <summary>The postman steps up beside whoever pays.</summary>
    [Fact]
    public void Words_at_the_till_begin_beside_the_pause_button()
    {
        using var shop = new TillShop();
        var shopper = HoldsCard(shop);
        var eye = shop.Director.People.View!;
        var text = SaidAside(shop, shopper, -0.6f);
        var start = text.Node.Position - SignKit.Extent(text).Half.X * text.Node.WorldScale.X * eye.Node.Right;
        // Here the button is on the left, so its right edge is where the words may begin.
        var free = CardKit.ScreenRect(World.First<GameplayScreen>()!.PauseButton!.Rect).Max.X / Screen.Width;
        Assert.InRange(eye.ToView(start).X, free, free + 0.07f);
    }

    // So many metres to the right of the paying shopper's place.
    static WorldText SaidAside(TillShop shop, Shopper who, float right)
    {
        var aside = who.Node.Position + right * shop.Director.People.View!.Node.Right;
        // Say tells whether the words were taken up; without that there would be no text to
        // measure.
        Assert.True(shop.Director.People.Say(who, "Yarına 4 un ayırır mısın evladım?", 5));
        // Put back before each of the 30 steps, as the shopper's own movement could carry them
        // off. That gives the words 0.9 s to settle.
        for (var i = 0; i < 30; i++)
        {
            who.Node.Position = aside;
            shop.Wait(0.03f);
        }
        List<WorldText> words = [];
        who.Node.Child(HeadSigns.Speech)!.Gather(words, inactive: false);
        return Assert.Single(words);
    }

    [Fact]
    public void Who_stands_right_behind_the_shopper_served_fades_unless_they_are_outside()
    {
        using var shop = new TillShop();
        var served = shop.Bring(1);
        var other = shop.Send(1);
        // Half a metre behind the one who is served, the other is faded out in full. At Z = 0.8
        // nothing of it is left.
        Assert.Equal(1, FadedAt(served.Node.Position.Z + 0.5f));
        Assert.Equal(0, FadedAt(0.8f));

        float FadedAt(float z)
        {
            // Holds the other one in place for 0.9 s, long enough for the fading to come to its
            // end.
            for (var i = 0; i < 30; i++)
            {
                other.Node.Position = served.Node.Position with { Z = z };
                shop.Wait(0.03f);
            }
            return other.Faded;
        }
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Praise_for_quick_hands_and_what_was_spent_hide_nothing_of_each_other(bool spentFirst)
    {
        using var shop = new TillShop();
        var hud = shop.Director.Hud;
        if (spentFirst) Spend();
        hud.Combo.ShowRun(7);
        hud.Combo.End(7, "+$3.50");
        if (!spentFirst) Spend();
        shop.Wait(0.8f);
        var (run, spent) = (CardKit.ScreenRect((RectNode)World.Find("Combo")!.Child("Ribbon")!), CardKit.ScreenRect(shop.Director.Book.Chips[0]));
        // The amount spent lies wholly below the ribbon, whichever of the two came first.
        Assert.True(spent.Max.Y <= run.Y, $"{spent} lies on {run}");

        void Spend()
        {
            shop.Director.Book.Chips.Show(2633, null, Palette.Sky, "Ayşe sipariş verdi");
            shop.Wait(0.4f);
        }
    }

    [Fact]
    public void The_coin_of_a_run_goes_though_the_player_leaves_the_till()
    {
        using var shop = new TillShop();
        shop.Bring(3);
        // The belt closes up after each scan, so the first place is tapped until nothing is left.
        while (shop.Till.Belt.Count > 0)
        {
            shop.Tap(shop.Till.Belt[0].Item.Position + new Vector3(0, 0.05f, 0));
            shop.Wait(0.6f);
        }
        var coin = World.Find("Combo")!.Child("Coin")!;
        // The coin has to be on its way here, or its absence at the end would say nothing.
        Assert.True(coin.Active);
        shop.Director.Modes.Leave();
        shop.Wait(3);
        shop.Director.TillView.Enter();
        shop.Wait(1);
        Assert.False(coin.Active);
    }

    [Fact]
    public void Praise_for_quick_hands_is_read_whole_in_every_language()
    {
        using var shop = new TillShop();
        foreach (var language in Translations.Tables.Languages)
            foreach (var (text, said) in Translations.Tables.Read(language))
            {
                // These four texts are the keys of the praise; all others in the table are passed
                // over.
                if (text is not ("Harika!" or "Maşallah!" or "Şimşek gibisin!" or "Peş peşe {0}!")) continue;
                // A number of two digits makes the counted praise as wide as it gets in a long
                // run.
                shop.Director.Hud.Combo.ShowPraise(said.Replace("{0}", "15", StringComparison.Ordinal));
                shop.Wait(0.1f);
                Assert.False(World.Find("Combo")!.Child("Ribbon")!.Find<Label>()!.Overflowing, $"{language}: {said}");
            }
    }

    /// <summary>The evening goes by faster as soon as nobody is served.</summary>
    [Fact]
    public void After_closing_time_thanks_are_given_at_leisure()
    {
        using var shop = new TillShop();
        var till = shop.Till;
        till.Payment.Forced = PayMethod.Card;
        shop.Bring(1);
        shop.Send(1);                                                     // somebody else is still in
        shop.Director.Day.Close();
        shop.ScanAll();
        // A tap where the swipe ends pays without swiping or typing.
        shop.Tap(till.Reader.SwipeEndPoint!.Value);
        // Waits for the moment in which nobody is served but the thanks still last, since that is
        // when time could begin to run faster.
        shop.Until(() => till.Thanks.Lasts && !till.Serving.Alive, "thanks", 12);
        for (var passed = 0f; passed < 1.5f; passed += 0.1f)
        {
            shop.Wait(0.1f);
            Assert.Equal(1, Time.Scale);
        }
    }

    [Fact]
    public void Hearts_of_who_says_thanks_rise_beside_the_words()
    {
        using var shop = new TillShop();
        shop.Till.Payment.Forced = PayMethod.Card;
        var shopper = shop.Bring(1);
        shop.ScanAll();
        shop.Tap(shop.Till.Counter.TerminalPoint);
        shop.Until(() => shopper.Paid, "the payment", 5);
        Assert.True(shop.Director.People.Say(shopper, "Listemi artık yırtıp atabilirim!", 5));
        var (eye, heart, seen) = (shop.Director.People.View!, shop.Director.Catalog.Heart, 0);
        List<WorldText> words = [];
        List<SpriteRenderer> sprites = [];
        // Three seconds, looked at thirty times a second, so that hearts are checked on their
        // whole way up.
        for (var i = 0; i < 90; i++)
        {
            shop.Wait(1 / 30f);
            // The words may go before the loop ends; without them there is nothing to cover.
            if (shopper.Node.Child(HeadSigns.Speech) is not { } speech) continue;
            speech.Gather(words, inactive: false);
            // The lists are used again for every frame. Gather must start them afresh, or this
            // would fail at the second one.
            var text = Assert.Single(words);
            var half = SignKit.Extent(text).Half * text.Node.WorldScale.X;
            // Opposite corners of the words as shares of the picture, for a comparison with the
            // corners of each heart.
            var (low, high) = (Seen(text.Node.Position, -half), Seen(text.Node.Position, half));
            World.Find("WorldFx")!.Gather(sprites, inactive: false);
            foreach (var one in sprites.Where(one => one.Sprite == heart))
            {
                seen++;
                const float radius = 0.06f;                               // metres
                var (from, to) = (Seen(one.Node.Position, new(-radius)), Seen(one.Node.Position, new(radius)));
                // Two boxes cover each other if they overlap in width and in height at once; being
                // apart in one of them is enough.
                Assert.False(from.X < high.X && to.X > low.X && from.Y < high.Y && to.Y > low.Y, $"a heart at {from} on words from {low} to {high}");
                Assert.True(from is { X: > 0, Y: > 0 } && to is { X: < 1, Y: < 1 }, $"a heart out of the picture at {from}");
            }
        }
        // Without a single heart the loop would have checked nothing.
        Assert.True(seen > 0);

        // Shifts the point along the camera's own axes before it is projected, so that the corners
        // lie square to the picture.
        Vector3 Seen(Vector3 place, Vector2 aside) => eye.ToView(place + aside.X * eye.Node.Right + aside.Y * eye.Node.Up);
    }

    [Fact]
    public void Nobody_is_welcomed_behind_a_closed_door()
    {
        using var till = new TillShop();
        // Read before the day is closed, because the display changes its text then.
        var open = till.Till.Screens.Display!.Text;
        till.Director.Day.Close();
        var closed = till.Till.Screens.Display!.Text;
        Assert.Contains("Hoş", open);
        Assert.DoesNotContain("Hoş", closed);
    }

    /// <summary>Too much change costs no more than the sale: the rest comes back, and nobody is told of a loss that isn't one.</summary>
    [Fact]
    public void Goods_count_as_sold_once_they_are_paid_for()
    {
        using var shop = new TillShop();
        var (till, director, cereal) = (shop.Till, shop.Director, shop.Director.Catalog.Product(TillShop.OfTheme)!);
        till.Payment.Forced = PayMethod.Cash;
        shop.Bring(2, TillShop.OfTheme);
        shop.ScanAll();
        shop.TakePayment();
        // Scanned and offered, but not paid: neither the album nor the day's book nor the bonus
        // may count anything yet.
        Assert.Equal((0, 0, 0), Sold());
        var purse = director.Purse.Coins;
        shop.LayChange();
        // Five times 2000 on top of the exact change, far more than two packs of cereal cost.
        for (var i = 0; i < 5; i++) till.Cash.Give(2000);
        shop.Button("Give");
        shop.Wait(1);
        Assert.Equal((2, 2, 2 * Sales.ThemeBonusCents), Sold());
        // The sale brings in nothing, and yet the purse may not end below what it held before.
        Assert.True(shop.Sales == 0 && director.Purse.Coins >= purse);
        // Without a toast the chain gives null, which the comparison with true turns into "not
        // yet".
        shop.Until(() => director.Hud.Toasts.ShownLine?.Find<Label>()?.Text.Contains("fazlası geri geldi", StringComparison.Ordinal) == true,
            "the word about it", 10);
        director.Prices.Set(cereal, PriceBook.MaxPercent);                // the receipt adds up, whatever the goods cost by now
        Assert.Equal(director.Features.TotalTakings, director.Book.Card.SlipSales(director.Book.Today!));

        (int, int, int) Sold() =>
            (director.Album.Sold(cereal), director.Book.Today!.Sold.GetValueOrDefault(cereal), director.Book.Today.ThemeBonus);
    }

    [Fact]
    public void Cash_and_card_bring_in_what_was_scanned()
    {
        using var shop = new TillShop();
        var till = shop.Till;
        till.Payment.Forced = PayMethod.Cash;
        var first = shop.Bring(3);
        shop.ScanAll();
        var price = till.Sale.Total;
        // Kept for the end of the sale, when the total is compared with what the shop has earned.
        Assert.Equal(3 * till.PriceOf(shop.Director.Catalog.Product("pasta")!), price);

        // Cash: too little is refused, and a piece too many can be taken back. A tap on whoever pays goes on as well.
        var face = first.Node.Position + new Vector3(0, 1.35f, 0);
        shop.Tap(face);
        shop.Wait(1.5f);
        Assert.Equal(PayStep.Change, till.Payment.Step);
        // Nothing lies on the tray yet, so neither the button nor a tap on the shopper may end the
        // payment.
        shop.Button("Give");
        shop.Tap(face);
        Assert.Equal((PayMethod.Cash, 0L), (till.Payment.Method, shop.Sales));
        shop.LayChange();
        // A coin of 25 too many; the tap on the dish takes back that one piece and leaves exactly
        // what is due.
        till.Cash.Give(25);
        shop.Wait(0.3f);
        shop.Tap(till.Cash.DishAt!.Value);
        Assert.Equal(till.Cash.Due, till.Cash.Tray);
        // With the right change on the tray the same tap that was refused before hands it over.
        shop.Tap(face);
        Assert.Equal((true, price, price), (first.Paid, shop.Sales, till.TakingsToday));
        // The next shopper is brought once the camera's pose for the payment is gone.
        shop.Until(() => till.Eye.StepPose == null, "the drawer shut and the camera back, after the joy over the first sale", 4);

        // Card: a short swipe and a wrong amount change nothing.
        till.Payment.Forced = PayMethod.Card;
        var second = shop.Bring(2);
        shop.ScanAll();
        var owed = till.Sale.Total;
        shop.TakePayment();
        // Half the way is too short, and the payment stays where it was.
        shop.Swipe(0.5f);
        Assert.Equal(PayStep.Swipe, till.Payment.Step);
        shop.Wait(0.4f);
        shop.Swipe(1);
        Assert.Equal(PayStep.Keypad, till.Payment.Step);
        shop.Button("Key1");                                              // it only just pops up
        Assert.Equal(0, till.Reader.Typed);
        shop.Wait(0.5f);
        shop.Button("Key1");
        // OK with just a 1 typed is refused: the typed amount goes back to 0 and nothing is
        // earned.
        shop.Button("KeyOk");
        Assert.Equal((0, price), (till.Reader.Typed, shop.Sales));
        shop.TypeTotal();
        shop.Button("KeyOk");
        // The sum of both sales, as the shop's earnings go on from the first one.
        Assert.Equal((true, price + owed), (second.Paid, shop.Sales));

        var screen = till.Node.Child(Names.PosText)!.Get<WorldText>()!;
        shop.Wait(0.6f);
        Assert.Contains("ONAY", screen.Text);                             // stays readable while thanks are given
        shop.Wait(TillThanks.SeenSeconds);
        Assert.DoesNotContain("ONAY", screen.Text, StringComparison.Ordinal);

        // A tap on the terminal pays at once.
        till.Payment.Forced = PayMethod.Card;
        shop.Bring(1);
        shop.ScanAll();
        // Adds the third sale to the second, so that the last line can check all three against the
        // shop's earnings.
        owed += till.Sale.Total;
        shop.Tap(till.Counter.TerminalPoint);
        Assert.Equal((price + owed, 3), (shop.Sales, till.ServedToday));
    }

    [Fact]
    public void A_tap_on_the_reader_pays_also_once_the_card_is_in_it()
    {
        using var shop = new TillShop();
        var shopper = HoldsCard(shop);
        shop.Tap(shop.Till.Payment.HeldOut!.Position);                    // the card only shows its way
        Assert.Equal((PayStep.Swipe, false), (shop.Till.Payment.Step, shopper.Paid));
        shop.Wait(0.5f);
        // Aimed at the reader's screen, which takes the payment although the card was not drawn
        // through.
        shop.Tap(shop.Till.Node.Child(Names.PosText)!.Position);
        Assert.True(shopper.Paid);
    }

    [Fact]
    public void Goods_lie_on_the_belt_once_their_shopper_stands_there_and_can_be_scanned_at_once()
    {
        using var shop = new TillShop();
        var till = shop.Till;
        var shopper = shop.Send(1);
        // Hops.Has is true while an item is still on its way, so this waits for one that has come
        // to rest.
        shop.Until(() => till.Belt.Count > 0 && !till.Hops.Has(till.Belt[0].Item), "something on the belt", 90);
        // Goods may appear once their owner is within 6 cm of the first place, not while they
        // still walk.
        Assert.InRange(Crowd.Apart(till.Counter.FirstPlace, shopper.Node.Position), 0, 0.06f);
        shop.Tap(till.Belt[0].Item.Position + new Vector3(0, 0.05f, 0));
        // The only item is scanned, so the offer to pay must follow without further waiting for
        // the shopper.
        shop.Until(() => till.Payment.Step == PayStep.Offer, "the offer", 5);
        Assert.True(till.AtCounter(shopper));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_card_goes_back_into_the_pocket(bool served)
    {
        using var shop = new TillShop();
        shop.Till.Payment.Forced = PayMethod.Card;
        var shopper = shop.Bring(1);
        shop.ScanAll();
        // Kept here, because the payment lets go of the card once it is over.
        var card = shop.Till.Payment.HeldOut!;
        if (served) shop.Tap(shop.Till.Counter.TerminalPoint);
        else
        {
            // The other case: the player walks away and the till takes the payment by itself.
            shop.Director.Tills.Auto = true;
            shop.Director.Modes.Leave();
        }
        shop.Until(() => shopper.Paid, "the payment", 5);
        var (from, last) = (shopper.Node.Position, default(Vector3));
        // Notes where the card is at every poll as long as it lives. The comparison with default
        // is there to make the assignment part of the condition; it ends the wait if the card lies
        // exactly at the shopper's position.
        shop.Until(() => !card.Alive || (last = card.Position - from) == default, "the card put away", 1);
        Assert.InRange(last.Y, 0.35f, 0.7f);                              // metres: the hip
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Who_says_thanks_goes_sooner_when_the_player_taps(bool tapped)
    {
        using var shop = new TillShop();
        shop.Till.Payment.Forced = PayMethod.Card;
        var shopper = shop.Bring(1);
        shop.ScanAll();
        shop.Tap(shop.Till.Counter.TerminalPoint);
        var counter = shopper.Node.Position;
        shop.Wait(0.3f);
        if (tapped) shop.Tap(counter + new Vector3(0, 1.1f, 0));
        // Long enough for a tapped shopper to be on the way, short enough for an untapped one to
        // stand there still, 1.6 s after paying.
        shop.Wait(1.3f);
        Assert.Equal(tapped, Vector3.Distance(counter, shopper.Node.Position) > 0.1f);
    }

    [Fact]
    public void People_pay_the_price_that_they_saw_at_the_shelf()
    {
        using var shop = new TillShop();
        var pasta = shop.Director.Catalog.Product("pasta")!;
        var seen = shop.Director.Prices.Price(pasta);
        // The goods are taken at the old price; the price goes up when they already lie at the
        // till.
        shop.Bring(2);
        shop.Director.Prices.Set(pasta, 150);
        // The new price has to differ, or the total would be the same either way.
        Assert.True(shop.Director.Prices.Price(pasta) > seen);
        shop.ScanAll();
        Assert.Equal(2 * seen, shop.Till.Sale.Total);
    }

    /// <summary>The first toy comes out of a child's arms.</summary>
    [Fact]
    public void An_item_scanned_on_its_way_to_the_belt_keeps_its_size()
    {
        using var shop = new TillShop();
        // A toy of scale 2 in arms of scale 0.5 has a size of 1 in the world.
        var toy = new Node("Toy", new("SmallArms", shop.Director.Node) { Scale = new(0.5f) }) { Scale = new(2) };
        shop.Till.Hops.Start(toy, shop.Till.Node, null, default, Quaternion.Identity, 0.24f, 0.2f);
        shop.Wait(0.1f);
        // Stopped halfway and not brought to its end, the toy must still have the size of 1 it
        // began with.
        shop.Till.Hops.Stop(toy, finish: false);
        Assert.Equal(1, toy.WorldScale.X, 3);
    }

    /// <summary>Each bin from its label to its far end, as far as the open drawer shows it.</summary>
    [Fact]
    public void A_tap_anywhere_on_a_bin_gives_what_lies_in_it()
    {
        using var shop = new TillShop();
        var till = shop.Till;
        till.Payment.Forced = PayMethod.Cash;
        shop.Bring(1);
        shop.ScanAll();
        shop.TakePayment();
        var drawer = till.Node.Child("CashDrawer")!;
        // The labels are matched to the denominations by number, so the drawer must have them in
        // the same order.
        var labels = drawer.Children.Where(part => part.Name == "Value").ToArray();
        List<string> wrong = [];
        for (var bin = 0; bin < CashDrawer.Denominations.Length; bin++)
        {
            var value = CashDrawer.Denominations[bin];
            // Raised to where the money can be seen, a little lower for coins, which here are all
            // values below 100.
            var money = drawer.Child($"Money{value}")!.LocalPosition with { Y = 0.045f };
            if (value < 100) money.Y = 0.025f;
            (string, Vector3)[] places =
            [
                ("label", labels[bin].LocalPosition), ("label's foot", labels[bin].LocalPosition + new Vector3(0.02f, -0.007f, -0.01f)),
                ("near end", money with { Z = value < 100 ? -0.11f : -0.02f }), ("middle", money),
            ];
            foreach (var (name, place) in places)
            {
                // The places are in the drawer's own space and follow it to wherever it stands
                // open.
                shop.Tap(Vector3.Transform(place, drawer.ToWorld));
                // Compares with the exact value, so a tap that reaches a neighbouring bin or gives
                // two pieces is noted too. The tray is emptied before the next place.
                if (till.Cash.Tray != value) wrong.Add($"{name} of {value}: {till.Cash.Tray}");
                while (till.Cash.Tray > 0) till.Cash.TakeBack();
            }
        }
        // Gathered in a list, so that a failure names all the places that went wrong and not just
        // the first.
        Assert.Empty(wrong);
    }

    [Fact]
    public void A_finger_that_stays_on_a_bin_lays_as_many_pieces_as_are_due()
    {
        using var shop = new TillShop();
        var till = shop.Till;
        till.Payment.Forced = PayMethod.Cash;
        shop.Bring(3);
        shop.ScanAll();
        // Sets what the shopper hands over, so the change comes to 80 whatever the goods cost.
        till.Payment.Given = till.Sale.Total + 80;                        // one kind is due more than once
        shop.TakePayment();
        var pieces = till.Cash.Hint();
        Assert.NotEqual(pieces.Count, pieces.Distinct().Count());
        // One press of two seconds on a single spot for each kind of coin. The spot is asked for
        // anew each time, since it moves to the next kind that is due.
        foreach (var _ in pieces.Distinct()) shop.Drag(till.Cash.NextCoinAt!.Value, till.Cash.NextCoinAt!.Value, 2);
        // A finger that stays too long may not lay more than what is due.
        Assert.Equal(till.Cash.Due, till.Cash.Tray);
    }

    [Theory]
    [InlineData(PayStep.None), InlineData(PayStep.Offer), InlineData(PayStep.Change), InlineData(PayStep.Swipe), InlineData(PayStep.Keypad)]
    public void Who_vanishes_while_paying_leaves_nothing_open(PayStep step)
    {
        using var shop = new TillShop();
        var till = shop.Till;
        // Change comes with cash alone; the other steps are reached by card.
        till.Payment.Forced = step == PayStep.Change ? PayMethod.Cash : PayMethod.Card;
        var shopper = shop.Bring(2);
        // The two packs have left the shop's stock by now, so they are added to get the number it
        // should come back to.
        var goods = shop.Goods + 2;
        // One of the two packs is scanned and the other stays on the belt, so the payment has not
        // begun.
        if (step == PayStep.None) shop.Tap(till.Belt[0].Item.Position + new Vector3(0, 0.05f, 0));
        else shop.ScanAll();
        // Relies on the order of the steps: change, swipe and keypad come after the offer.
        if (step > PayStep.Offer) shop.TakePayment();
        if (step == PayStep.Change) till.Cash.Give(100);
        if (step == PayStep.Keypad) shop.Swipe(1);
        Assert.Equal(step, till.Payment.Step);

        shopper.Rescue.Abandon("the test took it away");
        shop.Wait(1.5f);
        Assert.Equal((PayMethod.None, PayStep.None), (till.Payment.Method, till.Payment.Step));
        Assert.Equal((0, 0, 0), (till.Sale.Total, till.Payment.Given, till.Cash.Tray));
        // No card or cash is held out, no dish or coin can be tapped, and the camera has no pose
        // left over from the payment.
        Assert.False(till.Payment.HeldOut.Alive || till.Cash.DishAt != null || till.Eye.StepPose != null || till.Cash.NextCoinAt != null);
        Assert.Equal((0, 0L), (till.Line.Count, shop.Sales));
        Assert.Equal(goods, shop.Goods + till.Belt.Count);                // what was scanned is in the storeroom again

        till.Payment.Forced = PayMethod.Cash;
        shop.Bring(1);                                                    // goods still on the belt go with the next one
        shop.ScanAll();
        var owed = till.Sale.Total;
        shop.TakePayment();
        shop.LayChange();
        shop.Button("Give");
        // The next sale brings in just its own total, so nothing is left over from the one that
        // was broken off.
        Assert.Equal(owed, shop.Sales);
    }

    /// <summary>Held down it lays more, but a busy machine only tells late that the finger went up.</summary>
    [Fact]
    public void A_tap_in_a_long_frame_lays_one_coin()
    {
        using var shop = new TillShop();
        shop.Till.Payment.Forced = PayMethod.Cash;
        shop.Bring(1);
        shop.ScanAll();
        shop.TakePayment();
        // The place on the screen is worked out once, as the press and the release have to be at
        // the same point.
        var seen = shop.Director.View.ToScreen(World.Find("Compartment1")!.Position);
        Vector2 at = new(seen.X, seen.Y);
        InputPhase.Posted.Add(new(DeviceEventKind.Press, At: at));
        shop.Host.Live(1 / 30.0);
        // The finger is down over a frame of 0.9 s, and its release is posted only afterwards.
        // That must count as a tap.
        shop.Host.Live(0.9);
        InputPhase.Posted.Add(new(DeviceEventKind.Release, At: at));
        shop.Wait(0.2f);
        Assert.Equal(1, shop.Till.Cash.Tray);
        // The same point held for a full second over ordinary frames does lay more: 4 to 6 coins
        // together with the first.
        shop.Host.Drag(at.X, at.Y, at.X, at.Y, 1);
        Assert.InRange(shop.Till.Cash.Tray, 4, 6);
    }

    /// <summary>The belt moves up under a hand that taps one after the other, and the first item stands before the card terminal.</summary>
    [Fact]
    public void Quick_taps_where_the_goods_lay_scan_them_all()
    {
        using var shop = new TillShop();
        shop.Bring(4);
        // Noted before the first tap, because the goods move up as soon as one is scanned.
        var places = new List<Vector3>();
        foreach (var (_, item) in shop.Till.Belt) places.Add(item.Position);
        foreach (var place in places)
        {
            shop.Tap(place);
            shop.Wait(0.1f);
        }
        Assert.Equal(0, shop.Till.Belt.Count);
    }

    [Fact]
    public void Who_waits_at_the_counter_is_served_when_tapped_and_pays_what_the_keyboard_types()
    {
        using var shop = new TillShop();
        var till = shop.Till;
        till.Payment.Forced = PayMethod.Card;
        var shopper = shop.Bring(1);
        shop.Director.Modes.Leave();
        shop.Wait(1.5f);
        var face = shopper.Node.Position + new Vector3(0, 1.1f, 0);
        // The cat may walk between camera and shopper, and a tap on her would not reach the face.
        shop.Until(() => shop.Director.View.ToScreen(face) is var at && !shop.Director.Cat!.IsUnder(new(at.X, at.Y)),
            "the cat has walked by");
        shop.Tap(face);
        // The tap on the waiting shopper is what brings the player back to the till.
        Assert.Equal(ShopMode.Till, shop.Director.Mode);
        shop.Wait(1.5f);
        shop.ScanAll();
        shop.TakePayment();
        shop.Swipe(1);
        shop.Wait(0.5f);
        var total = $"{till.Sale.Total}";
        var back = new DeviceEvent(DeviceEventKind.KeyDown, Key: Key.Backspace);
        // The 12 is typed and deleted again, which shows that Backspace works before the real
        // total is typed.
        InputPhase.Posted.AddRange([new(DeviceEventKind.Text, Text: "12"), back, back]);
        shop.Type(total);                                                     // all of it in one slow frame
        // What the purse should hold after the sale, worked out before Enter pays.
        var purse = shop.Director.State.Balances["coin"] + till.Sale.Total;
        shop.Press(Key.Enter);
        Assert.True(shopper.Paid);
        // The file is written some time after the payment, so it is read until the sum is in it.
        shop.Until(() => InFile() >= purse, "the sale is kept", 5);

        static long InFile()
        {
            // Reads the number out of the raw text, so that the test sees what is really in the
            // file and not the shop's own state.
            var coins = Regex.Match(Files.ReadText(JsonSaveService.ActiveFileName)!, "\"coin\":(\\d+)").Groups[1].Value;
            return long.Parse(coins, System.Globalization.CultureInfo.InvariantCulture);
        }
    }

    /// <summary>Under the heap in a full basket goods are too small to be seen.</summary>
    [Fact]
    public void What_comes_out_of_a_full_basket_has_a_shadow_of_its_own_size()
    {
        using var shop = new TillShop();
        shop.Send(12);
        // Twelve goods are in the basket, but seven fill the belt.
        shop.Until(() => shop.Till.Belt.Count == 7, "a full belt", 180);
        shop.Wait(0.5f);
        // A shadow made at the size that the item had in the basket would be far too small. Its
        // width must be between half and twice the product's.
        foreach (var (product, item) in shop.Till.Belt)
            Assert.InRange(item.Child("BeltShadow")!.WorldScale.X / product.Size.X, 0.5f, 2);
    }

    // The goods close up behind those that are scanned, so most of them leave the finger's way.
    [Theory]
    [InlineData(true), InlineData(false)]
    public void One_slide_over_the_belt_scans_everything_on_it(bool fromTheScanner)
    {
        using var shop = new TillShop();
        (shop.Director.State.Activities.scannerGun, shop.Director.State.Activities.scannerGunOn) = (true, true);
        shop.Bring(5);
        // Read before the slide begins; the goods move while the finger is on its way.
        var (first, last) = (shop.Till.Belt[0].Item.Position, shop.Till.Belt[^1].Item.Position);
        shop.Drag(fromTheScanner ? first : last, fromTheScanner ? last : first, 0.35f);
        shop.Wait(1.5f);
        Assert.Equal(0, shop.Till.Belt.Count);
        shop.Director.State.Data.level = 5;
        // Also with the gun switched on, apples are still to be weighed at level 5.
        Assert.True(shop.Till.Glass.Weighs(shop.Director.Catalog.Product("apple")!));
    }

    [Fact]
    public void A_slide_may_begin_where_no_goods_lie()
    {
        using var shop = new TillShop();
        (shop.Director.State.Activities.scannerGun, shop.Director.State.Activities.scannerGunOn) = (true, true);
        shop.Bring(2);
        var (first, next) = (shop.Till.Belt[0].Item.Position, shop.Till.Belt[1].Item.Position);
        // Goes on from the first item past the second, five spacings away: with goods at 0 and 1
        // this would be 5.
        var beside = first + 5 * (next - first);
        shop.Tap(beside);
        shop.Wait(1);
        // A tap there scans nothing, so the slide that follows really begins on an empty part.
        Assert.Equal(2, shop.Till.Belt.Count);
        shop.Drag(beside, first, 0.35f);
        shop.Wait(1.5f);
        Assert.Equal(0, shop.Till.Belt.Count);
    }

    [Fact]
    public void Whoever_takes_the_scanner_gun_before_the_goods_come_keeps_the_view()
    {
        using var shop = new TillShop();
        (shop.Director.State.Activities.scannerGun, shop.Director.State.Activities.scannerGunOn) = (true, true);
        shop.Send(2);
        // The shopper is in the line but has laid nothing down yet, which the count of 0 at the
        // end confirms.
        shop.Until(() => shop.Till.Line.Count > 0, "somebody in the line");
        var (belt, view) = (shop.Till.Counter.BeltFront!.Position, shop.Director.View.Node.Position);
        shop.Drag(belt, belt + new Vector3(0.1f, 0.4f, 0), 0.35f);
        shop.Wait(1);
        // The camera has to be exactly where it was: the finger belongs to the gun and not to the
        // view.
        Assert.Equal((0, view), (shop.Till.Belt.Count, shop.Director.View.Node.Position));
    }

    [Fact]
    public void The_scanner_gun_lies_on_the_counter_while_it_is_switched_on()
    {
        using var shop = new TillShop();
        var gear = shop.Director.State.Activities;
        // Goes through both states twice, to see that it also comes back after it was put away. It
        // ends switched on, which the last check needs.
        foreach (var on in (bool[])[false, true, false, true])
        {
            (gear.scannerGun, gear.scannerGunOn) = (true, on);
            shop.Wait(0.2f);
            Assert.Equal(on, shop.Till.Node.Child("HandScanner") is { ActiveInTree: true });
        }
        Assert.Equal(shop.Till.Counter.GunRest!.Position, shop.Till.Node.Child("HandScanner")!.Position);
    }

    [Fact]
    public void Goods_left_on_the_belt_are_in_the_shop_again_after_the_last_shopper()
    {
        using var shop = new TillShop();
        var shopper = shop.Bring(2);
        // What the stock has to be once both packs are back from the belt.
        var goods = shop.Goods + 2;
        shopper.Rescue.Abandon("the test took it away");
        shop.Director.Day.Close();
        // Nobody comes to take the goods along, so the evening has to clear the belt.
        shop.Until(() => shop.Director.Day.AfterHours, "the evening");
        shop.Wait(0.5f);
        Assert.Equal((goods, 0), (shop.Goods, shop.Till.Belt.Count));
    }

    [Fact]
    public void Goods_of_who_vanishes_before_paying_lie_in_the_storeroom_unsold()
    {
        using var shop = new TillShop();
        var (director, cereal) = (shop.Director, shop.Director.Catalog.Product(TillShop.OfTheme)!);
        var shopper = shop.Bring(2, TillShop.OfTheme);
        shop.ScanAll();
        shopper.Rescue.Abandon("the test took it away");
        shop.Wait(0.5f);
        // Both packs are in the storeroom, and scanning alone has counted neither as sold nor for
        // the bonus.
        Assert.Equal((2, 0, 0), (director.State.GoodsOf(cereal), director.Album.Sold(cereal), director.Book.Today!.ThemeBonus));
    }

    [Fact]
    public void Who_vanishes_while_reaching_for_a_sweet_leaves_it_to_the_shop()
    {
        using var shop = new TillShop();
        var stand = shop.Director.Catalog.Units.First(kind => kind.Storage == StorageKind.Candy);
        shop.Director.Grid.Place(stand, shop.Director.Grid.FirstFree(stand, 0));
        shop.Director.Sales.Tempting = 1;
        var shopper = shop.Bring(1);                                      // whatever lies on the stand is a sweet
        // The shopper's own item is on the belt by now, so the one in the basket is the sweet.
        shop.Until(() => shopper.BasketCount == 1, "the sweet", 2);
        var goods = shop.Goods;
        shopper.Rescue.Abandon("the test took it away");
        shop.Wait(0.1f);
        // The item on the belt stays there, and the sweet is back in the shop's stock.
        Assert.Equal((1, goods + 1), (shop.Till.Belt.Count, shop.Goods));
    }

    [Fact]
    public void The_give_button_serves_the_till_where_the_player_stands()
    {
        using var shop = new TillShop();
        var (director, main) = (shop.Director, shop.Director.MainTill);
        main.Payment.Forced = PayMethod.Cash;
        shop.Bring(1);
        shop.ScanAll();
        shop.TakePayment();                                               // the main till's drawer stays open meanwhile

        director.Grid.Place(UnitKind.Till, director.Grid.FirstFree(UnitKind.Till, 0));
        director.Grid.Commit();
        var extra = director.Tills.All[1];
        // The new till's sign is turned to open before the player steps up to it.
        director.Tills.UnitOf(extra)!.Counter!.Open = true;
        extra.Payment.Forced = PayMethod.Cash;
        director.TillView.Enter(extra, fromShelf: false);
        // Entering the extra till makes it the one that the shop's helpers and buttons act on,
        // while the main till goes inactive.
        Assert.Equal((extra, false), (director.Till, main.Active));
        shop.Bring(2);
        shop.ScanAll();
        var owed = extra.Sale.Total;
        shop.TakePayment();
        shop.LayChange();
        shop.Button("Give");
        Assert.Equal((owed, owed, 0), (shop.Sales, extra.TakingsToday, main.TakingsToday));
        // The main till is still waiting for its change, so the button has not reached it.
        Assert.Equal(PayStep.Change, main.Payment.Step);
    }

    /// <summary>She likes to sit there, and nobody could be served.</summary>
    [Fact]
    public void Goods_behind_the_cat_are_scanned()
    {
        using var shop = new TillShop();
        shop.Bring(1);
        var (item, cat) = (shop.Till.Belt[0].Item, shop.Director.Cat!);
        // A quarter of the way from the item to the camera, and a little lower, so that she sits
        // right in the line of sight.
        cat.Node.Position = Vector3.Lerp(item.Position, shop.Director.View.Node.Position, 0.25f) - new Vector3(0, 0.15f, 0);
        var at = shop.Director.View.ToScreen(item.Position);
        // Checks that the cat does cover the item, or the tap would prove nothing.
        Assert.True(cat.IsUnder(new(at.X, at.Y)));
        shop.Tap(item.Position);
        shop.Wait(0.2f);
        Assert.Equal(0, shop.Till.Belt.Count);
    }
}
