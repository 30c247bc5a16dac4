/*
 * Adds a shelf at the end of the row and takes it away again, checking what follows for the room,
 * the camera, the diary and a guest.
 */
namespace Pennyway.Tests.InDirector;

/// <summary>What follows when units come and go.</summary>
public class LayoutTests
{
    [Fact]
    public void A_longer_shop_is_a_feast_and_a_shorter_one_leaves_nobody_outside()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, ""","level":20"""));
        shop.Play();
        var (director, grid) = (shop.Director, shop.Director.Grid);
        var (end, right) = (grid.RoomEnd, director.Camera.MaxX);
        var shelf = grid.Place(Floor.Kind("wall_shelf"), grid.RowOf(0).Cells - 1)!;
        Assert.True(grid.RoomEnd > end && director.Camera.MaxX > right);
        shop.Wait(2);
        Assert.Contains(director.State.Data.diary, page => page.key == "first_expand");

        // The guest stands 0.3 inside the longer room, so removing the shelf must move them back
        // within the old end.
        var body = new Node("Guest") { Position = new(grid.RoomEnd - 0.3f, 0, -2) };
        Crowd.Add(body, 0.3f, null);
        grid.Remove(shelf);
        Assert.Equal((end, right), (grid.RoomEnd, director.Camera.MaxX));
        Assert.True(body.Position.X < end);
    }
}
