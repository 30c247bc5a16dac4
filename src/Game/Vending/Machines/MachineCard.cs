using static Pennyway.CardKit;

namespace Pennyway;

/// What a vending machine's card shows in place of a shelf's upgrade: its stock, what it sold today, and who fills it.
sealed class MachineCard(Machines machines) : HudPart(machines.Shop)
{
    static readonly string[] Shelf = ["UpgradeTitle", "Tier_0", "Tier_1", "Tier_2", "Next", "Upgrade", "Upgrades", "SignCategory"];

    /// `fill`: leads to the machine's shelves.
    public void Dress(RectNode card, Fixture machine, Action fill)
    {
        if (machine.Vend is not { } vend) return;
        foreach (var part in Shelf) card.Child(part)?.DestroyNow();
        if (card.At("Plate/Capacity")?.Get<Label>() is { } stock) (stock.Text, stock.Color) = (Tr.F("Stok <b>{0}/{1}</b>", vend.Units, vend.Spec.Capacity), vend.Units > 0 ? stock.Color : UIKit.Deep(Palette.Coral));
        var (units, cents) = machines.Today(machine);
        Fitted(Words(card, "VendToday", Tr.F("Bugün: {0} satış · {1}", units, Money.Format(cents)), 30, cents > 0 ? UIKit.Deep(Palette.Mint) : Palette.Ink, Align.Right, TopLeft, new(720, -22), new(480, 48)));
        Act(card, "FillMachine", Tr.Get("Doldur"), Palette.Coral, 1034, 258, 238, 104, fill);
        Filler();

        void Filler()
        {
            card.Child("VendStockers")?.DestroyNow();
            var mine = machine.Mine;
            var row = Tile(card, "VendStockers", 274, 254, 746, 112, touch: true);
            row.Add(new Button { Target = row.Get<Image>()!, Clicked = Turn });
            Fitted(Say(row, Tr.Get("Raf görevlisi doldursun"), 34, 28, 6, 580, 44)).Bold = true;
            Say(row, Tr.Get(mine ? "Bu otomatı sen dolduracaksın" : Shop.Staff.Count(StaffRole.Stocker) > 0 ? "Raf görevlisi bu otomatı dolduracak" : "Bir raf görevlisi tutunca"), SmallText, 28, 50, 580, 48, SoftInk);
            Switch(row, 590, 16, !mine, Turn);
        }

        void Turn()
        {
            if (!machine.Alive) return;
            machines.LeaveToStockers(machine, on: machine.Mine);
            Filler();
        }
    }
}
