/*
 * Drives an oven through Restore and TakeOut without the rest of the bar, and reads the outcome
 * from its nodes: how high the drawn pastries reach, and which of the two glass nodes is active.
 */
namespace Pennyway.Tests.InCafe;

/// <summary>The café's oven, alone.</summary>
public class OvenTests
{
    [Fact]
    public void Every_pastry_stands_free_under_the_rack_while_its_tray_is_drawn_out()
    {
        const float air = 0.02f;                                          // metres
        using var shop = new SmallShop();
        var (oven, highest) = (Oven.Create(new Node("Bar"), shop.Catalog, null), 0f);
        foreach (var pastry in shop.Catalog.Products.Where(static product => product.Baked))
        {
            oven.Restore(pastry, 0);
            oven.TakeOut();
            List<MeshRenderer> parts = [];
            oven.Node.Gather(parts, inactive: false);
            // The mesh may hang one or two levels below the tray. Feeding the old highest into the
            // maximum carries it over from pastry to pastry.
            foreach (var part in parts.Where(static part => part.Node.Parent?.Parent?.Name == "Tray" || part.Node.Parent?.Name == "Tray"))
                highest = part.Mesh!.Positions.Max(corner => MathF.Max(highest, Vector3.Transform(corner, part.Node.ToWorld).Y));
        }
        // The lower limit matters too: had no part been found under the tray, highest would still
        // be 0 and the test would fail.
        Assert.InRange(highest, 0.9f, CafeBarModel.LowRack - air);
    }

    [Fact]
    public void It_glows_until_the_tray_is_taken_out()
    {
        using var shop = new SmallShop();
        var oven = Oven.Create(new Node("Bar"), shop.Catalog, null);
        var glass = oven.Node.Child("Hinge")!;
        Assert.Equal((false, true), Glass());
        oven.Restore(shop.Catalog.Product("croissant")!, 0.5f);
        Assert.Equal((true, false), Glass());
        Assert.True(shop.Until(() => oven.Ready, 2));
        // Being ready doesn't put the fire out; only TakeOut swaps the glass back.
        Assert.Equal((true, false), Glass());
        oven.TakeOut();
        Assert.Equal((false, true), Glass());

        (bool Fire, bool Cold) Glass() => (glass.Child("Fire")!.Active, glass.Child("ColdGlass")!.Active);
    }
}
