/*
 * Checks that Features.Check reports each kind of broken layout and stays silent on a sound shop.
 * One shop with shelves, boxes, a spill and a cat is spoiled in one way at a time, checked, and
 * mended before the next fault. Because all faults share that shop, a mend that leaves something
 * behind would blur the later findings.
 */
namespace Pennyway.Tests.InShop;

/// <summary>Faults put in by hand on shelves, between them and on the floor are found, the cat's too, and a sound shop has none.</summary>
public class LayoutCheckTests
{
    [Fact]
    public void The_shop_finds_units_that_cant_stand_so()
    {
        // The middleFromLeft flag marks the cells as already counted the present way, so the units
        // stay in the cells given here.
        using var shop = new LiveShop(LiveShop.SaveOf(6, """
            ,"level":5,"middleFromLeft":true,"boxes":[{"product":"rice","units":10}],
            "fixtures":[{"fixture":"wall_shelf","cell":2,"atWall":true,"sections":[{"product":"pasta","count":4}]},{"fixture":"wall_shelf","cell":4,"atWall":true},{"fixture":"candy_stand","cell":6},{"fixture":"freezer_wide","cell":9}]
            """));
        shop.Play();
        shop.Wait(1);
        var director = shop.Director;
        var (shelf, stand) = (director.Grid.Shelves[0], director.Grid.Shelves.First(unit => unit.InMiddle));
        var pile = director.Storeroom.PileOn(0)!.Node;
        // The shop must be sound to begin with, otherwise a finding below could come from the save
        // and not from the fault.
        Assert.Empty(director.Features.Check());

        // TryOne can refuse, so it is tried again until a spill lies there. The faults below need
        // one to move about.
        shop.Until(() => director.Spills.TryOne(SpillKind.Eggs), 10, "a spill");
        var (spill, cat) = (director.Spills.Field.Spills[0], director.Cat!);
        // Kept so that the mends can put both back exactly, wherever the fault has moved them.
        var (lies, sits) = (spill.Node.Position, cat.Node.Position);

        // Holds the saved rows while the last fault puts an empty list in their place. The right
        // side of that tuple is read first, so the old list isn't lost.
        List<UnitSave> rows = [];
        (string Found, Action Break, Action Mend)[] faults =
        [
            ("isn't where its cell", () => shelf.Node.Position += Vector3.UnitX, () => shelf.Node.Position -= Vector3.UnitX),
            ("which is closed", () => shelf.Floor = 1, () => shelf.Floor = 0),
            ("m in the floor", () => stand.Node.Position -= Vector3.UnitY, () => stand.Node.Position += Vector3.UnitY),
            ("the boxes stand", () => pile.Position -= Vector3.UnitY, () => pile.Position += Vector3.UnitY),
            ("% fresh", () => shelf.Sections[0].Freshness = 120, () => shelf.Sections[0].Freshness = 100),
            ("the save knows", () => director.State.Data.fixtures.Add(new() { fixture = "wall_shelf" }), () => director.State.Data.fixtures.RemoveAt(director.State.Data.fixtures.Count - 1)),
            ("lies outside its storey", () => spill.Node.Position -= 20 * Vector3.UnitX, () => spill.Node.Position = lies),
            ("lies under candy_stand", () => spill.Node.Position = stand.Node.Position - new Vector3(0, 0, stand.Kind.Depth / 2), () => spill.Node.Position = lies),
            ("the cat stands", () => cat.Node.Position -= 2 * Vector3.UnitY, () => cat.Node.Position = sits),
            ("believes she is at home", () => cat.Node.Position += Vector3.UnitX, () => cat.Node.Position = sits),
            ("can't be seen", () => cat.Veil(true), () => cat.Veil(false)),
            ("strokes and", () => director.CatCare.Data.strokes = 9, () => director.CatCare.Data.strokes = 0),
            ("the switch by the door", () => director.State.Data.lightsOn ^= true, () => director.State.Data.lightsOn ^= true),
            ("newer units stand", () => (rows, director.State.Data.fixtures) = (director.State.Data.fixtures, []), () => director.State.Data.fixtures = rows),
        ];
        foreach (var (found, spoil, mend) in faults)
        {
            spoil();
            // No time passes between fault and check, so the cat and the other routines can't put
            // things right first. Other findings may come along, as one fault can break several
            // rules.
            Assert.Contains(director.Features.Check(), finding => finding.What.Contains(found, StringComparison.Ordinal));
            mend();
        }
        // Shows that the mends really undid everything.
        Assert.Empty(director.Features.Check());
    }
}
