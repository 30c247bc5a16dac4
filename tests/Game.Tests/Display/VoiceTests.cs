/*
 * Checks what the display says, and when, on a simulated screen and clock. Tests of the display
 * alone use Hud; those that need the camera, the diary or a running day load a whole LiveShop from
 * a save. Time moves on through Wait and Until, and taps go through the host, so the lengths and
 * order of these calls are part of what is tested. Toasts.ShownLine is the toast on the screen, or
 * null when there is none. Screen heights count upwards from the lower edge.
 */
namespace Pennyway.Tests.InDisplay;

/// <summary>Toasts, coach, hints, tips and cards: who speaks, for how long, and where.</summary>
public class VoiceTests
{
    [Fact]
    public void Toasts_wait_for_each_other_and_never_say_a_thing_twice()
    {
        using var hud = new Hud();
        // A is on show while the rest queue. The second C is dropped, and with B gone C, D and E
        // are left waiting.
        foreach (var text in (string[])["A", "B", "C", "C", "D", "E"]) hud.Display.Toast(text);    // B makes room for E
        List<string> heard = [];
        while (hud.Display.Toasts.ShownLine != null)
        {
            // Sampled every 0.1 seconds, so a line is noted only when it differs from the last one
            // heard.
            if (heard.LastOrDefault() != hud.Text("Toast")) heard.Add(hud.Text("Toast"));
            hud.Wait(0.1f);
        }
        Assert.Equal(["A", "C", "D", "E"], heard);
    }

    [Fact]
    public void What_is_said_behind_the_title_waits_for_the_player()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5));
        shop.Menu();
        shop.Director.Hud.Toast("A");
        shop.Director.Hud.ToastLater("B");
        // Far longer than two toasts last. Had their time run behind the title, both would be gone
        // before Play.
        shop.Wait(20);
        shop.Play();
        foreach (var news in (string[])["A", "B"])
        {
            shop.Until(() => shop.Toast == news, 30, news);
            // Found as soon as it appears, the line must still be there 1.5 seconds later, long
            // enough to be read.
            shop.Wait(1.5f);
            Assert.Equal(news, shop.Toast);
        }
    }

    /// <summary>In a busy shop there is always some news.</summary>
    [Fact]
    public void A_tap_that_does_nothing_is_answered_at_once()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5));
        shop.Play();
        shop.Wait(1);
        var (director, toasts) = (shop.Director, shop.Director.Hud.Toasts);
        // These fill the queue, so the refusal can only be seen if it goes before them. No time
        // passes until the check.
        foreach (var news in (string[])["A", "B", "C"]) director.Hud.Toast(news);
        director.Hud.Refuse("No");
        Assert.Equal("No", toasts.ShownLine!.Find<Label>()!.Text);
    }

    /// <summary>
    /// The point in "no. 4" or "4." ends no sentence, an opening "¡" is left out, and a full-width
    /// "！" ends one without a space after it.
    /// </summary>
    [Theory]
    [InlineData("Star no. 4 on the sign! The street is busier", "Star no. 4 on the sign")]
    [InlineData("Tabelada 4. yıldız! Mahalle kalabalık", "Tabelada 4. yıldız")]
    [InlineData("¡La primera venta! Me gustó.", "La primera venta")]
    [InlineData("The cat ate. It winked at me.", "The cat ate")]
    [InlineData("最初のお客さん！うれしいな。", "最初のお客さん")]
    public void A_new_page_of_the_diary_is_told_by_its_first_sentence(string page, string told)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5));
        shop.Play();
        shop.Director.Diary.Write("page", page, "star");
        // Other news may come first, hence up to 30 seconds of patience.
        shop.Until(() => shop.Toast == "Günlüğe yazıldı: " + told, 30, told);
    }

    /// <summary>At the lower edge a toast would lie on people and their baskets.</summary>
    [Fact]
    public void A_toast_hangs_over_the_shop_and_gives_way_to_the_coach()
    {
        using var hud = new Hud();
        hud.Display.Toast(new string('a', 60));
        hud.Wait(0.6f);
        // Near the top while no coach speaks; once the coach does, the toast has to move to the
        // lowest fifth.
        Assert.True(Foot() > 0.8f * Screen.Height, $"{Foot()}");
        hud.Display.Coach("Rafı doldur");
        hud.Wait(0.6f);
        Assert.True(Foot() < 0.2f * Screen.Height, $"{Foot()}");

        float Foot() => CardKit.ScreenRect(hud.Display.Toasts.ShownLine!).Y;
    }

    /// <summary>
    /// Checked 0.1 seconds to either side: with 40 letters the toast is still there after 2.5
    /// seconds and gone after 2.7.
    /// </summary>
    [Theory]
    [InlineData(10, 2)]
    [InlineData(40, 2.6f)]
    [InlineData(100, 3.2f)]
    public void A_longer_toast_stays_longer(int letters, float seconds)
    {
        using var hud = new Hud();
        hud.Display.Toast(new string('a', letters));
        hud.Wait(seconds - 0.1f);
        Assert.NotNull(hud.Display.Toasts.ShownLine);
        hud.Wait(0.2f);
        Assert.Null(hud.Display.Toasts.ShownLine);
    }

    [Theory]
    [InlineData(ShopMode.Roam, 1920, 1080)]
    [InlineData(ShopMode.Roam, 1024, 768)]
    [InlineData(ShopMode.Shelf, 1920, 1080)]
    [InlineData(ShopMode.Shelf, 1024, 768)]
    [InlineData(ShopMode.Till, 2400, 1080)]
    public void A_toast_keeps_clear_of_the_controls(ShopMode mode, int width, int height)
    {
        using var hud = new Hud(width, height, mode);
        // The long text makes a large toast, which is the hardest to place. DevSpot reports on the
        // spot it finds, and the report has to end in "all OK".
        Assert.EndsWith("all OK", hud.Display.Toasts.DevSpot("Toptancı bu sabah iki koli hediye etti: süt ve taze ekmek. Rafları doldurmayı unutma, komşular birazdan gelir!"));
    }

    [Fact]
    public void A_toast_stands_before_an_open_card()
    {
        using var hud = new Hud();
        hud.Display.OpenModal(new(1760, 960));
        hud.Display.Toast("Paran yetmiyor");
        var (toast, dim) = (hud.Display.Toasts.ShownLine!, hud.Display.OpenCard!);
        // Among children of one parent the later one is drawn in front, so both the parent and the
        // index matter. When the card is gone the toast returns to the root.
        Assert.True(toast.Parent == dim.Parent && toast.Index > dim.Index);
        hud.Display.CloseModal();
        hud.Wait(0.5f);
        Assert.Same(hud.Display.Root, toast.Parent);
    }

    /// <summary>
    /// A card takes the toast off the screen. After 0.3 seconds it counts as unread and comes back
    /// when the card closes; after 1.3 seconds it does not.
    /// </summary>
    [Theory]
    [InlineData(0.3f, "Kedi acıktı")]
    [InlineData(1.3f, null)]                                              // it was read
    public void Earlier_news_waits_behind_a_card_that_has_its_own_to_say(float shown, string? after)
    {
        using var hud = new Hud();
        hud.Display.Toast("Kedi acıktı");
        hud.Wait(shown);
        hud.Display.OpenModal(new(1760, 960));
        Assert.Null(Said());
        hud.Display.Toast("Paran yetmiyor");
        Assert.Equal("Paran yetmiyor", Said());
        // Long enough for the card's own line to run out. The earlier one must not slip in while
        // the card is still open.
        hud.Wait(4);
        Assert.Null(Said());
        hud.Display.CloseModal();
        hud.Wait(0.5f);
        Assert.Equal(after, Said());

        string? Said() => hud.Display.Toasts.ShownLine?.Find<Label>()?.Text;
    }

    [Fact]
    public void A_line_that_was_tapped_away_stays_away()
    {
        using var hud = new Hud();
        hud.Display.Coach("Rafı doldur");
        hud.Host.Tap("Coach");
        // The same words again must not bring the line back; other words show at once.
        hud.Display.Coach("Rafı doldur");
        hud.Wait(0.2f);                                               // it shrinks away
        Assert.False(hud.Shows("Coach"));
        hud.Display.Coach("Kasaya geç");
        Assert.True(hud.Shows("Coach"));
        var (coach, goal) = (CardKit.ScreenRect(hud.Control("Coach")), CardKit.ScreenRect(hud.Control("Goal")));
        Assert.True(coach.Max.Y <= goal.Y);                               // the day's pills stay in sight
    }

    [Fact]
    public void A_hidden_control_is_never_pointed_at()
    {
        using var hud = new Hud();
        Assert.NotNull(hud.Display.ScreenOf("Till"));
        hud.Control("Till").Active = false;
        // Another control may bear the same name, so the test rules out the hidden one instead of
        // expecting null.
        Assert.NotEqual(hud.Display.Root.Child("Roam")!.Child("Till"), hud.Display.ShownControl("Till"));
        // A name that no control has must leave the pointing hand hidden.
        hud.Display.Point(hud.Display.ScreenOf("Nobody"));
        Assert.False(hud.Shows("Hand"));
    }

    [Fact]
    public void A_hint_follows_its_place_and_stays_on_the_screen()
    {
        using var hud = new Hud();
        // Only 5 from the left edge, where the bubble has to keep at least 19, so it cannot simply
        // sit centred on its place.
        var place = new Vector2(5, 1070);
        hud.Display.ShowHint("Kuş geldi", () => place, 3, 40);
        hud.Wait(0.5f);
        var bubble = CardKit.ScreenRect((RectNode)hud.Display.Root.Children.Last(child => child.Name == "Hint"));
        Assert.True(bubble.X >= 19 && bubble.Max.Y <= 1061);
        // An open card ends the hint.
        hud.Display.OpenModal(new(600, 400));
        hud.Wait(0.1f);
        Assert.False(hud.Display.HintShowing);
    }

    /// <summary>A double tap puts the hint away, too, and no more.</summary>
    [Fact]
    public void A_tap_puts_a_hint_away_and_opens_nothing_behind_it()
    {
        using var live = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves));
        live.Play();
        var shop = live.Director;
        live.Wait(2);
        var shelf = shop.Grid.Shelves[0];
        shop.Camera.Roam(shelf.Node.Position.X);
        // The point on the screen is worked out once and tapped several times, so the camera must
        // have come to rest.
        live.Until(() => !shop.Camera.Busy && !shop.Camera.IsGliding, 5, "a view that stands still");
        var at = shop.ScreenPoint(shelf.Node.Position + new Vector3(0, 0.6f, 0))!.Value;
        // Placed 120 below the shelf's point, the bubble comes to lie over it, as the check on its
        // rectangle makes sure.
        Assert.True(shop.Hud.ShowHint("Kasada dört kişi bekliyor", () => at - new Vector2(0, 120), 9, 60));
        live.Wait(0.5f);
        var bubble = CardKit.ScreenRect((RectNode)shop.Hud.Root.Children.Last(child => child.Name == "Hint"));
        Assert.True(bubble.Contains(at));
        // The first tap puts the hint away; the second, 0.2 seconds later, must not reach the
        // shelf either.
        for (var taps = 0; taps < 2; taps++)
        {
            live.Host.Tap(at.X, at.Y);
            live.Wait(0.2f);
            Assert.Equal((ShopMode.Roam, false), (shop.Mode, shop.Hud.HintShowing));
        }
        live.Wait(1);
        // A second later the same point opens the shelf, which proves that the earlier taps were
        // held back and did not just miss.
        live.Host.Tap(at.X, at.Y);
        live.Wait(0.2f);
        Assert.Equal(ShopMode.Shelf, shop.Mode);
    }

    /// <summary>Something hangs over the corner: a bubble would lie on that or on the buttons beside the one it speaks of.</summary>
    [Fact]
    public void A_hint_without_a_place_between_the_buttons_is_not_told()
    {
        using var hud = new Hud();
        var above = UIBuild.Button("Above", hud.Display.Roam, "", Palette.Mustard, 30, null).Rect;
        above.SizeDelta = new(300, 88);
        hud.Display.Pegs.Hang(above, Peg.Jobs);
        hud.Wait(0.2f);
        // Refused while the button hangs there, told while it is hidden, and taken away again when
        // the button comes back.
        Assert.False(Tell());
        above.Active = false;
        Assert.True(Tell());
        above.Active = true;
        hud.Wait(1.5f);
        Assert.False(hud.Display.HintShowing);

        bool Tell() => hud.Display.ShowHint("Kasada dört kişi bekliyor: kart okuyucu hızlandırır", () => hud.Display.ScreenOf("Edit"), 5, 110);
    }

    [Fact]
    public void The_tap_that_closes_a_tip_does_not_open_it_again()
    {
        using var hud = new Hud();
        var card = hud.Display.OpenModal(new(900, 600));
        var (milk, bread) = (hud.Display.Catalog.Products[0], hud.Display.Catalog.Products[1]);
        hud.Display.ProductLabel.AddTo(CardKit.Picture("First", card, null, new(0.3f, 0.5f), default, 90), milk);
        hud.Display.ProductLabel.AddTo(CardKit.Picture("Second", card, null, new(0.7f, 0.5f), default, 90), bread);
        hud.Wait(0.5f);
        // The label may exist but be inactive after a tip closes, which counts as nothing told.
        string? Told() => World.Find("ProductLabel") is { Active: true } label ? label.Find<Label>()!.Text : null;

        hud.Host.Tap("First");
        Assert.Equal(milk.DisplayName, Told());
        hud.Host.Tap("First");
        Assert.Null(Told());
        hud.Host.Tap("First");
        // With the first tip open, a tap on another picture goes straight to that one's tip.
        hud.Host.Tap("Second");
        Assert.Equal(bread.DisplayName, Told());
    }

    [Fact]
    public void One_card_at_a_time_and_the_back_key_presses_its_cross()
    {
        using var hud = new Hud();
        // With no card open the key is not used up, and the caller may act on it.
        Assert.False(hud.Display.AnswerBackKey());
        hud.Display.OpenModal(new(900, 600));
        var second = hud.Display.OpenModal(new(900, 600));
        Assert.True(hud.Display.AnswerBackKey());                     // no cross: the card keeps the key and stays
        Assert.True(hud.Display.ModalOpen);
        hud.Display.AddCross(second);
        Assert.True(hud.Display.AnswerBackKey());
        Assert.False(hud.Display.ModalOpen);
        hud.Wait(0.5f);
        // After the closing movement neither card may be left, the replaced first one included,
        // while the board keeps its buttons.
        Assert.Null(World.Find("Modal"));
        Assert.True(hud.Display.Board.Find<Button>() != null);
    }

    [Fact]
    public void Way_back_from_a_card_leaves_nothing_of_it_behind_the_next_one()
    {
        using var hud = new Hud();
        var pressed = 0;
        var card = hud.Display.OpenModal(new(1400, 900));
        // Both cards have the same size, so the second cross appears where the first was pressed.
        // Only the second one counts.
        hud.Display.AddCross(card, () => hud.Display.AddCross(hud.Display.OpenModal(new(1400, 900)), () => pressed++));
        hud.Wait(0.5f);
        var cross = CardKit.MiddleOf((RectNode)card.Child("Close")!);
        hud.Host.Tap(cross.X, cross.Y);
        Assert.True(hud.Display.ModalOpen);
        // The first card may not live on beside the second, not even while it closes.
        Assert.Single(hud.Display.Board.Children, static one => one is { Alive: true, Name: "Modal" });
        hud.Host.Tap(cross.X, cross.Y);
        Assert.Equal(0, pressed);                                         // a quick second tap was meant for the first card
        hud.Wait(0.5f);
        hud.Host.Tap(cross.X, cross.Y);
        Assert.Equal(1, pressed);
    }

    [Fact]
    public void A_quick_second_tap_on_a_cross_reaches_nothing_under_it()
    {
        using var hud = new Hud();
        var pressed = 0;
        // The button fills the whole board, so a tap that gets past the card is sure to press it.
        UIBuild.Stretch(UIBuild.Button("Under", hud.Display.Board, "", Palette.Mint, 30, () => pressed++).Rect);
        var card = hud.Display.OpenModal(new(1400, 900));
        hud.Display.AddCross(card);
        hud.Wait(0.5f);
        var cross = CardKit.MiddleOf((RectNode)card.Child("Close")!);
        hud.Host.Tap(cross.X, cross.Y);
        hud.Host.Tap(cross.X, cross.Y);
        // The first tap closed the card and the second was swallowed. After half a second the
        // button can be pressed again.
        Assert.Equal((false, 0), (hud.Display.ModalOpen, pressed));
        hud.Wait(0.5f);
        hud.Host.Tap(cross.X, cross.Y);
        Assert.Equal(1, pressed);
    }

    [Fact]
    public void A_card_opens_and_closes_while_the_shop_stands_still()
    {
        using var hud = new Hud();
        // Stops the game's time; the card's movements must run on real time or it would stay half
        // open. The scale sits on the parent of the face.
        Time.Scale = 0;
        var face = hud.Display.OpenModal(new(900, 600));
        hud.Wait(0.5f);
        Assert.Equal(1, face.Parent!.Scale.X);
        hud.Display.CloseModal();
        hud.Wait(0.5f);
        Assert.Null(World.Find("Modal"));
    }
}
