using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The part of a vending machine's card that a shelf's doesn't have: what it sold today, and who fills it.</summary>
sealed class MachineCard(Machines machines) : HudPart(machines.Shop)
{
    public void Today(RectNode head, Unit machine)
    {
        var (sold, cents) = machines.Today(machine);
        var text = Tr.F("Bugün: {0} satış · {1}", sold, Money.Format(cents));
        Sized(Line(head, text, 34, cents > 0 ? UIKit.DeepShade(Palette.Mint) : SoftInk, Align.Right).Rect, 520, 70);
    }

    /// <summary>Adds the row that says who fills the machine, with a button for the player. `fill`: leads to its shelves.</summary>
    public Button ShowFilling(RectNode rows, Unit machine, Action fill)
    {
        var row = Filling(Row(rows, 16));
        var place = Filling(UIBuild.Rect("Stockers", row));
        var now = Act(row, "FillMachine", Tr.Get("Doldur"), Palette.Coral, 352, 108, fill, 44);
        Show();
        return now;

        void Show()
        {
            place.Child("VendStockers")?.DestroyNow();
            var mine = machine.Mine;
            var tile = Cell(place, "VendStockers");
            UIBuild.Stretch(tile.Rect);
            tile.Node.Add(new Button { Target = tile, Clicked = Turn });
            var inside = UIBuild.Stretch(Row(tile.Node, 20), 26, 24, 8, 12);
            var told = Filling(Column(inside, 2, Align.Left));
            Line(told, Tr.Get("Reyoncu doldursun"), 38).Bold = true;
            Line(told, WhoFills(mine), 30, SoftInk);
            Switch(Space(inside, 128, 70), !mine, Turn);
        }

        void Turn()
        {
            if (!machine.Alive) return;
            machines.LeaveToStockers(machine, on: machine.Mine);
            Show();
        }
    }

    string WhoFills(bool mine)
    {
        if (mine) return Tr.Get("Bu otomat sende");
        return Tr.Get(Shop.Staff.Employs(StaffRole.Stocker) ? "Reyoncu doldurur, malını sen ısmarlarsın" : "Bir reyoncu tutunca");
    }
}
