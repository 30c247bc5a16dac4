/*
 * Enters the close-up of a shelf and checks that whatever stands between it and the camera gives
 * way, then returns once the mode is left. People are hidden by their renderers, while the corners
 * of the room sink below the floor, so the two tests measure different things.
 */
namespace Pennyway.Tests.InDirector;

/// <summary>The player fills a shelf while people pass in front of it.</summary>
public class CloseUpTests
{
    [Fact]
    public void Who_stands_before_the_shelf_being_filled_is_left_out_until_the_player_turns_away()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, ""","fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[{"product":"pasta","count":5}]}]"""));
        shop.Play();
        var director = shop.Director;
        var unit = director.Grid.Units[0];
        director.ShelfView.EnterShelf(unit);
        shop.Wait(2);
        var eye = director.View.Node.Position;
        // One body stands halfway between shelf and camera, the other as far behind the shelf as
        // the camera is in front. Only the first may vanish.
        var (before, beyond) =
            (Somebody(Vector3.Lerp(unit.Node.Position, eye, 0.5f)), Somebody(unit.Node.Position + (unit.Node.Position - eye)));
        shop.Wait(0.6f);
        Assert.Equal((false, true), (Shows(before), Shows(beyond)));

        director.Modes.Leave();
        shop.Wait(0.6f);
        Assert.True(Shows(before));

        Node Somebody(Vector3 at)
        {
            var body = director.People.Body(director.Catalog.Shoppers[0], "Passer", dress: false, null, null);
            body.Add(new Walker());
            body.Position = at with { Y = 0 };
            return body;
        }
    }

    [Fact]
    public void The_flowers_and_the_samovar_are_out_of_the_way_while_the_shelf_behind_them_is_filled()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(12, ""","fixtures":[{"fixture":"wall_shelf","cell":7,"atWall":true}]"""));
        shop.Play();
        var (director, corners) = (shop.Director, shop.Director.Node.Child("Nooks")!.Children);
        director.ShelfView.EnterShelf(director.Grid.Units[0]);
        shop.Wait(2);
        var (unit, eye) = (director.Grid.Units[0].Node.Position, director.View.Node.Position);
        // At least one corner must be in the way, or the next check would pass without testing
        // anything.
        Assert.Contains(corners, Before);
        Assert.All(corners, corner => Assert.True(!Before(corner) || corner.Position.Y < -1));

        director.Modes.Leave();
        shop.Wait(1);
        Assert.All(corners, corner => Assert.Equal(0, corner.Position.Y, 3));

        bool Before(Node corner) => corner.Position.Z > eye.Z && MathF.Abs(corner.Position.X - unit.X) < 1.5f;
    }

    /// <summary>
    /// One active renderer that is enabled and not hidden is enough to count as showing.
    /// </summary>
    static bool Shows(Node body)
    {
        List<Renderer> parts = [];
        body.Gather(parts, inactive: false);
        return parts.Exists(part => part is { Enabled: true, Hidden: false });
    }
}
