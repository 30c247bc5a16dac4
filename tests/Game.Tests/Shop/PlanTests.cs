/*
 * Checks the plan, the card that takes the player to a unit or a storey, and how the build tray
 * follows the storey in view. The first test opens the plan over a row of shelves and taps the
 * last one. The second changes storeys with GoTo and LeadTo and reads from the tray which kinds
 * are on offer.
 */
namespace Pennyway.Tests.InShop;

public class PlanTests
{
    [Fact]
    public void A_tap_on_the_plan_takes_the_view_to_the_unit()
    {
        using var shop = new TillShop();
        var director = shop.Director;
        var shelf = director.Catalog.Units.First(kind => kind.Id == "wall_shelf");
        // FirstFree is asked again for each shelf, since the one just placed has taken the last
        // answer.
        for (var cell = 0; cell < 9; cell++) director.Grid.Place(shelf, director.Grid.FirstFree(shelf, 0));
        director.Grid.Commit();
        director.Plan.Open();
        Assert.False(director.Hud.ModalOpen);                             // somebody waits at the till

        // Leaving the till is what allows the plan to open, as the first try was refused.
        director.Modes.Leave();
        shop.Wait(1.5f);
        director.Plan.Open();
        shop.Wait(1);
        var last = director.Grid.Units.MaxBy(unit => unit.CenterX)!;
        List<Button> buttons = [];
        director.Hud.OpenCard!.Gather(buttons, inactive: false);
        var (till, cat) = (CardKit.ScreenRect(director.Hud.ShownControl("MainTill")!), CardKit.ScreenRect(director.Hud.ShownControl("Cat")!));
        Assert.InRange(cat.Center.X, till.X, till.Max.X);                  // she sits there
        // The last unit button is expected to belong to the rightmost unit, so this rests on the
        // order in which the plan adds them.
        buttons.Last(button => button.Node.Name == "Unit").Click();
        shop.Wait(2);
        Assert.False(director.Hud.ModalOpen);
        // The view may stop up to 2 short of the unit but hardly beyond it.
        Assert.InRange(director.Camera.X, last.CenterX - 2, last.CenterX + 0.1f);
    }

    [Fact]
    public void Another_storey_offers_its_own_units_while_the_shop_is_edited()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(40, ",\"level\":15,\"floors\":2"));
        shop.Play();
        var director = shop.Director;
        director.Editing.EnterBuild();
        shop.Wait(1);
        Assert.Equal((true, false), (Offers("wall_shelf"), Offers("toy_shelf")));
        Assert.True(director.Plan.GoTo(1, 2));
        Assert.Equal((false, true), (Offers("wall_shelf"), Offers("toy_shelf")));

        // A till is allowed on either storey, so the view stays upstairs. The wall shelf
        // afterwards belongs to storey 0 and takes it down.
        director.NextGoal.LeadTo(UnitKind.Till);                          // may stand here as well
        Assert.Equal((1, UnitKind.Till), (director.ViewFloor, director.NextGoal.Leading));
        director.NextGoal.LeadTo(Floor.Kind("wall_shelf"));
        Assert.Equal((0, true, false), (director.ViewFloor, Offers("wall_shelf"), Offers("toy_shelf")));
        shop.Wait(1.5f);
        Assert.Equal("wall_shelf", director.NextGoal.Leading?.Id);

        var shelf = Floor.Kind("wall_shelf");
        // Starts from inside a shelf's view, so LeadTo has to get out of it before it can go
        // upstairs and point at the toy shelf.
        director.ShelfView.EnterShelf(director.Grid.Place(shelf, director.Grid.FirstFree(shelf, 0))!);
        shop.Wait(1);
        director.NextGoal.LeadTo(Floor.Kind("toy_shelf"));
        shop.Wait(1.5f);
        Assert.Equal((1, "toy_shelf"), (director.ViewFloor, director.NextGoal.Leading?.Id));

        // A kind is on offer when its card is shown at this moment, so the answer changes with the
        // storey.
        bool Offers(string kind) => director.Hud.ShownControl("Unit_" + kind) != null;
    }
}
