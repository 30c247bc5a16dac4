/*
 * Takes one shop's three tills from default numbers through a name typed on a card, a direct
 * rename and a sale, reading the whole list of names after each stage.
 */
namespace Pennyway.Tests.InCheckout;

public class TillNameTests
{
    [Fact]
    public void Tills_are_numbered_until_a_tap_on_the_plate_names_them()
    {
        using var shop = new TillShop();
        var (director, names) = (shop.Director, shop.Director.TillNames);
        // Two more tills.
        foreach (var _ in "ab") director.Grid.Place(UnitKind.Till, director.Grid.FirstFree(UnitKind.Till, 0));
        director.Grid.Commit();
        Assert.Equal(["Kasa 1", "Kasa 2", "Kasa 3"], director.Tills.All.Select(names.NameOf));

        Assert.False(names.PlateOf(director.Till)!.Visible);              // the player stands behind it
        director.Modes.Leave();
        shop.Wait(1.5f);
        shop.Tap(names.PlateOf(director.MainTill)!.Point);
        shop.Wait(0.6f);
        // Only the bracket characters are dropped, not the whole tag, so the b stays in front of
        // Ana.
        director.Hud.OpenCard!.Find<TextField>()!.Text = " <b>Ana   kasa ";
        shop.Button("SaveName");
        names.Rename(director.Tills.All[2], "Köşe");
        // Brackets and spare spaces go.
        Assert.Equal(["bAna kasa", "Kasa 2", "Köşe"], director.Tills.All.Select(names.NameOf));

        Assert.True(director.Editing.Parting.SellFromCard(director.Tills.UnitOf(director.Tills.All[1])));
        // With the second till sold, index 1 is the till that was Köşe; a blank name puts it back
        // on a number, now 2 and not its first 3.
        names.Rename(director.Tills.All[1], "  ");
        Assert.Equal(["bAna kasa", "Kasa 2"], director.Tills.All.Select(names.NameOf));
    }
}
