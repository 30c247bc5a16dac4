/*
 * Checks the rules for vending machines that hold without time passing: the order of their
 * licenses, and that the catalogue agrees with the Vending.Machines table. The tests read the
 * shared catalogue and license lists, and only the license test needs a shop of its own, to change
 * its level.
 */
namespace Pennyway.Tests.InVending;

/// <summary>What the shop as a whole agrees on about its vending machines.</summary>
public class MachineRulesTests
{
    [Fact]
    public void Their_licenses_form_a_chain_that_only_levels_hold_back()
    {
        using var shop = new PaperShop();
        string[] chain = ["vend_drinks", "vend_snacks", "vend_japanese"];
        Assert.Equal(chain, Licenses.Chain(4).Select(license => license.Id));
        // The chain and the filtered full list have to agree, so a vending license outside the
        // chain, or in another order, fails here.
        Assert.Equal(chain, Licenses.Every.Where(license => license.Vend).Select(license => license.Id));
        Assert.Equal([null, "vend_drinks", "vend_snacks"], Licenses.Chain(4).Select(license => Licenses.NeededFirst(license)?.Id));

        // Asks anew at each call, so it sees the level set just before.
        string?[] Blockers() => [.. Licenses.Chain(4).Select(shop.Progress.Blocker)];
        shop.Data.level = 5;
        // At level 5 the first license lacks a level, while the others name the license before
        // them. At level 20 the first has nothing left to block it.
        Assert.Equal(["Ustalık 6 ister", $"Önce {Licenses.Find("vend_drinks")!.Name} ruhsatı", $"Önce {Licenses.Find("vend_snacks")!.Name} ruhsatı"], Blockers());
        shop.Data.level = 20;
        Assert.Null(Blockers()[0]);
    }

    [Fact]
    public void The_catalogue_sells_each_machine_and_its_goods_as_the_table_says()
    {
        foreach (var spec in Vending.Machines)
        {
            var unit = PaperShop.Catalog.Unit(spec.Id)!;
            Assert.Equal((spec.Pack, spec.Kind, spec.Cells), (Licenses.For(unit)!.Id, unit.Storage, unit.Width));
            Assert.Equal((spec.Price, spec.Level), (unit.Price, unit.UnlockLevel));
            Assert.Equal((spec.Height, spec.Depth), (unit.Height, unit.Depth));
        }
        foreach (var product in PaperShop.Catalog.Products)
        {
            // A product without a license gives null, which counts as not vended.
            Assert.Equal(product.Vended, Licenses.Of(product)?.Vend == true);
            // Works both ways: a machine keeps no ordinary goods, and an ordinary shelf keeps no
            // vended ones.
            foreach (var unit in PaperShop.Catalog.Units)
                if (unit.Keeps(product)) Assert.Equal(product.Vended, unit.IsMachine);
        }
    }
}
