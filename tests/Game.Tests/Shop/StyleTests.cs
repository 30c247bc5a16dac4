/*
 * Tests how wall colours and decorations are tried, paid for and kept, along with the dots that
 * point to new ones and the camera's way out to the street and back. Open gives a played shop at
 * level 20 with no card in the way. From there the tests tap the same buttons as a player and
 * compare three things: what is shown, what the save holds and what is left in the purse. The last
 * test drives the decorations alone, on bare nodes.
 */
namespace Pennyway.Tests.InShop;

/// <summary>Dresses the shop: walls, floor and decorations.</summary>
public class StyleTests
{
    static LiveShop Open()
    {
        var shop = new LiveShop(LiveShop.SaveOf(3, ""","level":20"""));
        shop.Play();
        shop.Wait(1.5f);
        shop.Director.Hud.CloseModal(quiet: true);
        shop.Wait(0.5f);
        return shop;
    }

    [Fact]
    public void Who_looked_at_something_before_the_shop_is_back_inside_in_the_frame_that_brings_the_buttons()
    {
        using var shop = Open();
        var director = shop.Director;
        // Put straight into the save, the buckets are owned without a purchase, so going to look
        // at them is no trial.
        director.State.Data.decor.Add("flower_buckets");
        director.Decorating.GoTo(DecorCatalog.Find("flower_buckets")!);
        shop.Wait(0.5f);
        Assert.Equal((true, false), Seen());
        // This stops at the first change of either value. If the camera came in a frame before the
        // buttons, or after them, the pair would be mixed and the next check would fail.
        shop.Until(() => Seen() != (true, false), 5, "the way back");
        Assert.Equal((false, true), Seen());

        (bool Street, bool Buttons) Seen() =>
            (director.View.Node.Position.Z > 0, director.Hud.Layer!.Get<CanvasGroup>() is not { Alpha: 0 });
    }

    [Fact]
    public void A_color_shows_at_once_and_stays_only_when_bought()
    {
        using var shop = Open();
        var (director, style) = (shop.Director, shop.Director.Style!);
        var coins = director.Purse.Coins;
        director.Finishes.Open();
        shop.Wait(1);
        shop.Host.Tap("Swatch_" + ShopStyle.Walls[1].Name);
        // The wall on show is already 1 while the save still says 0; closing the card then goes
        // back to the saved one.
        Assert.Equal((1, 0), (style.Wall, director.State.Data.wall));
        director.Hud.CloseModal();
        shop.Wait(0.5f);
        Assert.Equal(0, style.Wall);

        director.Finishes.Open();
        shop.Wait(1);
        shop.Host.Tap("Swatch_" + ShopStyle.Walls[1].Name);
        shop.Host.Tap("Buy");
        shop.Wait(0.5f);
        Assert.Equal((1, 1, coins - 15000), (style.Wall, director.State.Data.wall, director.Purse.Coins));

        Assert.True(director.Finishes.Buy(0, 0, 0, -1));
        Assert.Equal(0, director.Finishes.Cost(1, 0, -1));                    // what was bought once stays the shop's
        // A number outside the list costs nothing, whereas a wall not yet owned has its full
        // price.
        Assert.Equal((0, 15000), (director.Finishes.Cost(99, 0, 0), director.Finishes.Cost(2, 0, -1)));
        Assert.False(director.Finishes.Buy(0, 3, 0, -1));
    }

    [Fact]
    public void A_locked_color_says_which_level_brings_it()
    {
        using var shop = Open();
        shop.Director.Finishes.Open();
        shop.Wait(1);
        // The highest level is taken from the list, so the test goes on working when colours are
        // added, as long as that level is above the 20 of the save.
        var locked = ShopStyle.Walls.MaxBy(static wall => wall.Level);
        shop.Host.Tap("Swatch_" + locked.Name);
        shop.Wait(0.3f);
        Assert.Equal((Tr.F("Ustalık {0} ister", locked.Level), 0), (shop.Toast, shop.Director.Style!.Wall));
        var (said, cross) = (CardKit.ScreenRect(shop.Director.Hud.Toasts.ShownLine!), CardKit.ScreenRect(shop.Director.Hud.ShownControl("Close")!));
        Assert.True(said.X > cross.Max.X);                                // it can still be seen
    }

    [Fact]
    public void A_decoration_is_tried_in_the_shop_before_it_is_paid()
    {
        using var shop = Open();
        var (director, decor, coins) = (shop.Director, shop.Director.Decor!, shop.Director.Purse.Coins);
        // Opened for one piece, the card has no list behind it, so Cancel leads out to the shop.
        // Opened without one, as below, Cancel returns to the list, where the rug can be tapped
        // again.
        director.Decorating.Open(DecorCatalog.Find("rug"));
        shop.Wait(1);
        shop.Host.Tap("Cancel");
        shop.Wait(1);
        Assert.False(director.Hud.ModalOpen);                                 // back in the shop, not among the other pieces

        director.Decorating.Open();
        shop.Wait(1);
        TapRug();
        shop.Wait(1);
        Assert.True(decor.Find("rug")!.Root!.Active);
        shop.Host.Tap("Cancel");
        shop.Wait(1);
        Assert.False(decor.Find("rug")!.Root!.Active);

        TapRug();
        shop.Wait(1);
        shop.Host.Tap("Buy");
        shop.Wait(1);
        Assert.True(decor.Find("rug")!.Root!.Active);
        Assert.Equal((coins - 18000, false), (director.Purse.Coins, director.Hud.ModalOpen));
        Assert.Contains("rug", director.State.Data.decor);

        void TapRug()
        {
            var card = director.Hud.ScreenOf("Decor_rug")!.Value;
            shop.Host.Tap(card.X, card.Y);
        }
    }

    [Fact]
    public void Dots_lead_to_the_new_pieces_of_a_level()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, ""","level":2,"seen":["rise_done"]"""));
        shop.Play();
        shop.Wait(2);
        Assert.False(Marked("Edit"));
        // The level is reached by earning what level 2 still needs; the dot must come from that
        // step, since there was none before it.
        shop.Director.Progress.AddStored(ShopProgress.Need(2));
        shop.Until(() => Marked("Edit"), 20, "a dot");
        shop.Tap("Edit");
        shop.Until(() => Marked("Decor"), 2, "a dot");
        shop.Tap("Decor");
        shop.Wait(1);
        // Having had the list open is enough to clear its dot; nothing needs to be bought.
        shop.Director.Hud.CloseModal(quiet: true);
        shop.Wait(1);
        Assert.False(Marked("Decor"));

        bool Marked(string button) => shop.Director.Hud.ShownControl(button)?.Child("Badge") is { ActiveInTree: true };
    }

    [Fact]
    public void Who_looks_at_window_flowers_from_the_street_sees_no_table_where_shoppers_wait()
    {
        using var shop = Open();
        var table = World.First<FarTable>()!.Node.Children.Single();
        Assert.True(StandsBesideFlowers());
        shop.Director.Day.Open();
        // An open shop has the table put away while the flowers are looked at, and it must be back
        // once that view is left.
        Assert.False(StandsBesideFlowers());
        Assert.True(table.Active);

        bool StandsBesideFlowers()
        {
            shop.Director.Decorating.Open(DecorCatalog.Find("window_flowers"));
            shop.Wait(1);
            // Read while the view is still open, because Cancel brings the table back.
            var stands = table.Active;
            shop.Host.Tap("Cancel");
            shop.Wait(1);
            return stands;
        }
    }

    [Fact]
    public void A_decoration_on_trial_goes_unless_it_is_bought()
    {
        using var host = new HeadlessHost();
        Node rug = new("Rug") { Active = false }, bench = new("Bench") { Active = false };
        var decor = new Node("Decor").Add(new ShopDecor { Pieces = [new("rug", rug, null), new("bench", bench, null)] });
        int lost = 0;
        bool looking = true;
        // The trial lasts while the second argument says true; the third is called when the piece
        // is lost.
        decor.Try("rug", () => looking, () => lost++);
        Assert.Equal(("rug", true), (decor.Trying, rug.Active));
        // Revealing ends the trial in the piece's favour: the condition turns false afterwards,
        // yet the rug stays and nothing is counted as lost.
        decor.Reveal("rug");
        looking = false;
        host.Wait(1);
        Assert.Equal((0, true, 1f), (lost, rug.Active, MathF.Round(rug.Scale.X, 2)));

        decor.Try("bench", () => looking, () => lost++);
        host.Wait(0.2f);
        Assert.Equal((1, false, null), (lost, bench.Active, decor.Trying));
        // Without a condition the trial would go on by itself, so here it is Apply that ends it,
        // because the bench is not in its list.
        decor.Try("bench", null, () => lost++);
        decor.Apply(["rug"]);
        Assert.Equal((2, false, true), (lost, bench.Active, rug.Active));
    }
}
