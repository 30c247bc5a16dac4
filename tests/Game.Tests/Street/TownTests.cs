/*
 * Plays whole shops from prepared saves and follows the town's projects from purchase to postcard,
 * window view and restart. Most tests wait until Outlook.Town is ready, since its nodes are built
 * over several frames, and then drive the shop through taps, keys or the director. Results are
 * read from the scene: a project's node, the Postcard component, the camera and the mode. The
 * waits between the steps let cards, camera moves and celebrations finish before the next
 * assertion.
 */
namespace Pennyway.Tests.InStreet;

/// <summary>The town behind the street: what the shop gives it, and when anybody sees it.</summary>
public class TownTests
{
    const string First = "promenade_lights";

    /// <summary>
    /// Takes extra save fields as raw JSON, which must begin with a comma because they are appended
    /// after the floors. The text replacement raises the purse from 50000 to 200000, so a first
    /// project at 150000 can be paid.
    /// </summary>
    static string SaveOf(int level, string more = "") =>
        LiveShop.SaveOf(40, $$""","level":{{level}},"floors":2{{more}}""").Replace("50000", "200000", StringComparison.Ordinal);

    /// <summary>
    /// Null means that the project was not built; a node that exists but is inactive was built and
    /// is merely not shown. The tests tell these two apart.
    /// </summary>
    static Node? Stands(string project) => World.Find("Project_" + project);

    [Fact]
    public void A_project_is_paid_once_shown_on_a_postcard_and_stands_for_good()
    {
        string disk;
        using (var shop = new LiveShop(SaveOf(13)))
        {
            shop.Play();
            var director = shop.Director;
            var before = director.People.Demand;
            director.Projects.OpenCard();
            shop.Tap("Buy");
            shop.Wait(1);
            // 200000 less the price of 150000.
            Assert.Equal(50000, director.Purse.Coins);
            Assert.True(director.People.Demand > before);
            Assert.True(director.Joy.Posing);                             // everybody before the new thing
            shop.Until(() => !director.Joy.Celebrating, 10, "the photograph in the diary");
            Assert.True(director.Projects.Look(TownProject.All[0], fresh: true));
            Assert.NotNull(World.First<Postcard>());
            Assert.True(Stands(First) is { ActiveInTree: true });

            shop.Tap("FromWindow");
            shop.Wait(2);
            Assert.Null(World.First<Postcard>());
            Assert.Equal((ShopMode.Window, 1), (director.Mode, director.ViewFloor));
            Assert.True(Stands(First)!.ActiveInTree);

            shop.Tap("WindowBack");
            director.Camera.GoToFloor(0);
            shop.Wait(2);
            Assert.False(Stands(First)!.ActiveInTree);                    // nobody looks any more

            // Called directly, past the card and its button, so the refusal must come from Buy
            // itself. Neither the list nor the purse may change.
            director.Projects.Buy(TownProject.All[0]);
            director.Projects.Buy(TownProject.All[1]);
            Assert.Equal([First], director.State.Data.projects);          // owned already, and too early
            Assert.Equal(50000, director.Purse.Coins);
            shop.Service<ISaveService>().SaveNow();
            disk = shop.OnDisk;
        }

        // The first shop is disposed before this one starts from its saved text. Only the node's
        // existence is asked for, because the new shop opens downstairs, where the town is not
        // shown.
        using var next = new LiveShop(disk);
        next.Play();
        next.Until(() => Stands(First) != null, 10, "the project after a restart");
    }

    /// <summary>
    /// Twenty other objects ask for a spare frame on every pass. If the town had to queue with them
    /// as an equal, it would not be whole within the one second allowed here.
    /// </summary>
    [Fact]
    public void Whoever_is_upstairs_soon_sees_the_town_however_much_else_waits()
    {
        using var shop = new LiveShop(SaveOf(13));
        shop.Play();
        var (town, others) = (shop.Director.Outlook.Town!, Enumerable.Range(0, 20).Select(static _ => new object()).ToArray());
        shop.Director.Camera.GoToFloor(1, instant: true);
        shop.Until(() =>
        {
            foreach (var one in others) SpareFrame.TakeTurn(one);
            return town.Ready;
        }, 1, "the town");
    }

    /// <summary>
    /// Goes from the card to the window, buys there, and comes back. The photograph must wait until
    /// the player has left the window, and the camera must return to the very X it had before.
    /// </summary>
    [Fact]
    public void Who_pays_at_the_window_sees_it_grow_and_goes_back_to_where_they_stood()
    {
        using var shop = new LiveShop(SaveOf(13));
        shop.Play();
        var director = shop.Director;
        shop.Until(() => director.Outlook.Town is { Ready: true }, 10, "the town");
        director.Camera.Roam(3, instant: true);
        shop.Wait(0.5f);
        // Read after half a second, when the camera has settled, because the last assertion
        // compares it without a tolerance.
        var stood = director.Camera.X;
        director.Projects.OpenCard();
        shop.Wait(0.5f);
        shop.Tap("FromWindow");
        shop.Until(() => director.Mode == ShopMode.Window, 5, "the window");
        shop.Tap("Window/Town");
        shop.Tap("Buy");
        shop.Wait(3);
        Assert.Equal(ShopMode.Window, director.Mode);
        var lanterns = Stands(First)!.Find<MeshRenderer>()!;
        // A height of 1 after three seconds means that the growing has finished and did not stop
        // halfway.
        Assert.Equal(1, lanterns.Node.WorldScale.Y, 0.01f);
        // The centre of the mesh goes from its own space to the world and then to the view, where
        // X from 0 to 1 is the picture's width and a positive Z lies before the camera.
        var seen = director.View.ToView(Vector3.Transform(lanterns.Mesh!.Bounds.Center, lanterns.Node.ToWorld));
        Assert.True(seen is { X: > 0 and < 1, Z: > 0 }, $"{seen}");

        shop.Tap("WindowBack");
        shop.Until(() => director.Joy.Posing, 5, "the photograph");
        shop.Until(() => !director.Joy.Celebrating, 10, "the photograph in the diary");
        Assert.Equal((0, stood), (director.ViewFloor, director.Camera.X));
    }

    /// <summary>
    /// The window can't show a project with BehindHouses set, so buying it there starts a postcard.
    /// Escape must put away only that postcard: the shop stays in window mode with no card open.
    /// </summary>
    [Fact]
    public void Who_pays_at_the_window_for_what_houses_hide_sees_it_on_its_postcard()
    {
        using var shop = new LiveShop(SaveOf(15, ""","projects":["promenade_lights"]"""));
        shop.Play();
        var (director, playground) = (shop.Director, TownProject.All.First(static project => project.BehindHouses));
        shop.Until(() => director.Outlook.Town is { Ready: true }, 10, "the town");
        // Gives the full price on top of the purse, so that the purchase can't fail for lack of
        // money.
        director.Purse.Give(playground.Cost, MoneyReason.Letter);
        director.Camera.GoToFloor(1, instant: true);
        shop.Wait(0.5f);
        director.WindowView.Enter();
        shop.Wait(0.5f);
        director.Projects.Buy(playground);
        shop.Wait(1);
        Assert.NotNull(World.First<Postcard>());
        Assert.True(Stands(playground.Id) is { ActiveInTree: true });

        shop.Host.Press(Key.Escape);
        shop.Wait(1);
        Assert.Equal((ShopMode.Window, false), (director.Mode, director.Hud.ModalOpen));
    }

    /// <summary>
    /// Picks the second tile rather than the first, so a card that simply fell back to its first
    /// tile on reopening would fail.
    /// </summary>
    [Fact]
    public void Back_from_its_postcard_the_same_project_is_chosen()
    {
        using var shop = new LiveShop(SaveOf(24, ""","projects":["promenade_lights","playground"]"""));
        shop.Play();
        shop.Until(() => shop.Director.Outlook.Town is { Ready: true }, 10, "the town");
        shop.Director.Projects.OpenCard();
        shop.Wait(1);
        List<Button> tiles = [];
        shop.Director.Hud.OpenCard!.Gather(tiles);
        tiles.First(static tile => tile.Node.Find<Label>()?.Text == TownProject.All[1].Name).Click();
        shop.Tap("Look");
        shop.Until(() => World.First<Postcard>() != null, 5, "the postcard");
        shop.Wait(1);
        shop.Host.Press(Key.Escape);
        shop.Wait(1);
        // The node called Ring marks the chosen tile and hangs directly below it, so its parent's
        // label names the choice.
        Assert.Equal(TownProject.All[1].Name, ShopHud.Named(shop.Director.Hud.OpenCard!, "Ring")!.Parent!.Find<Label>()!.Text);
    }

    // What a postcard is about lies in its picture, with nothing of the town before it.
    [Theory]
    [InlineData("promenade_lights", "Lanterns")]
    [InlineData("playground", "Sandpit")]
    [InlineData("playground", "Slide")]
    [InlineData("fountain_jets", "Fountain")]
    [InlineData("pier_garden", "Arch")]
    [InlineData("lighthouse", "Lamp")]
    [InlineData("street_festival", "Band")]
    public void A_postcard_shows_its_subject(string project, string part)
    {
        using var shop = new LiveShop(SaveOf(24, $""","projects":["{project}"]"""));
        shop.Play();
        var director = shop.Director;
        shop.Until(() => director.Outlook.Town is { Ready: true }, 10, "the town");
        Assert.True(director.Projects.Look(TownProject.All.Single(one => one.Id == project), fresh: false));
        shop.Wait(0.5f);
        var lens = World.First<Postcard>()!.Node.Get<Camera>()!;
        // This is the real test: First throws when no child of that name lies in the picture.
        // Several pieces may share a name, and one of them in view is enough.
        var node = Stands(project)!.Children.First(piece => piece.Name == part && InPicture(piece));
        Assert.True(node.ActiveInTree);

        // Judges a piece by the centre of its mesh, in pixels of the postcard's own target. Z must
        // be positive too, since a point behind the lens can also land within the width and
        // height.
        bool InPicture(Node piece)
        {
            var view = piece.Find<MeshRenderer>()!;
            var at = lens.ToScreen(Vector3.Transform(view.Mesh!.Bounds.Center, view.Node.ToWorld));
            return at is { X: > 0, Y: > 0, Z: > 0 } && at.X < lens.Target!.Width && at.Y < lens.Target.Height;
        }
    }

    /// <summary>The card it was opened from closes only after its own film has begun.</summary>
    [Fact]
    public void An_evening_on_a_postcard_stays_lit_until_it_is_put_away()
    {
        using var shop = new LiveShop(SaveOf(24, ""","projects":["promenade_lights","lighthouse"]"""));
        shop.Play();
        var director = shop.Director;
        shop.Until(() => director.Outlook.Town is { Ready: true }, 10, "the town");
        director.Projects.OpenCard();
        shop.Wait(1);
        Assert.True(director.Projects.Look(TownProject.All.Single(static one => one.Id == "lighthouse"), fresh: false));
        // Long enough for the card to close behind the postcard. Checked at once, Evening would be
        // set even if that closing put the light out a moment later.
        shop.Wait(0.5f);
        Assert.NotNull(Postcard.Evening);
        director.Hud.CloseModal();
        shop.Wait(0.5f);
        Assert.Null(Postcard.Evening);
    }

    [Fact]
    public void The_town_rests_until_somebody_comes_upstairs_and_follows_the_season()
    {
        using var shop = new LiveShop(SaveOf(15));
        shop.Play();
        var director = shop.Director;
        shop.Until(() => director.Outlook.Town is { Ready: true }, 10, "the town");
        var ferry = World.Find("TownFerry")!;
        // The berth and the fog distance are taken on the ground floor as the values at rest;
        // everything below is compared with them.
        var (berth, air) = (ferry.Position, director.Light!.FogEnd);
        shop.Wait(1);
        // Downstairs the ferry is hidden and also doesn't move, so the town costs no motion while
        // nobody looks.
        Assert.False(ferry.ActiveInTree);
        Assert.Equal(berth, ferry.Position);

        director.Camera.GoToFloor(1);
        shop.Wait(2);
        Assert.True(ferry.ActiveInTree);
        Assert.NotEqual(berth, ferry.Position);
        Assert.True(director.Light!.FogEnd > 2 * air);

        director.WindowView.Enter();
        shop.Wait(1);
        Assert.Equal(ShopMode.Window, director.Mode);
        shop.Tap("WindowBack");
        shop.Wait(1);
        Assert.Equal((ShopMode.Roam, 1), (director.Mode, director.ViewFloor));

        // Building for another season makes new nodes. The old ferry serves until Ready is true
        // again and is destroyed then, which is why the last check finds it anew by name.
        director.Outlook.Town!.Build(TimeOfYear.Winter);
        Assert.True(ferry.ActiveInTree);                                  // the old one stays until the new one is whole
        shop.Until(() => director.Outlook.Town.Ready, 10, "the town in snow");
        Assert.False(ferry.Alive);

        director.Camera.GoToFloor(0);
        shop.Wait(3);
        // Separates the camera's height from its floor: the town and its far fog belong to the
        // upper floor, and rising to the same height from below must not bring them back.
        director.Camera.Zoom(director.Camera.RiseTop, eased: false);      // as high as a storey, and still on the ground floor
        shop.Wait(1);
        Assert.False(World.Find("TownFerry")!.ActiveInTree);
        Assert.Equal(air, director.Light!.FogEnd, 0.1f);
    }
}
