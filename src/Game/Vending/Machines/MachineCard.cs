using static Pennyway.CardKit;

namespace Pennyway;

/// What a vending machine's card shows in place of a shelf's upgrade: its stock, what it sold today, and who fills it.
sealed class MachineCard(Machines machines) : HudPart(machines.Shop)
{
    static readonly string[] Shelf = ["UpgradeTitle", "Tier_0", "Tier_1", "Tier_2", "Next", "Upgrade", "SignCategory"];

    public void Dress(RectNode card, Fixture machine)
    {
        if (machine.Vend is not { } vend) return;
        foreach (var part in Shelf) card.Child(part)?.DestroyNow();
        if (card.Child("Capacity")?.Get<Label>() is { } stock) stock.Text = Tr.F("Stok <b>{0}/{1}</b>", vend.Units, vend.Spec.Capacity);
        var (units, cents) = machines.Today(machine);
        Words(card, "VendToday", Tr.F("Bugün: {0} satış · {1}", units, Money.Format(cents)), 32, Palette.Ink, Align.Left, TopLeft, new(566, -282), new(730, 44));

        var line = Words(card, "VendStockersLine", "", 26, Faded, Align.Left, default, new(566, 20), new(318, 84));
        Wrapped(line, 19, 26, -12);
        Button toggle = null!;
        toggle = UIBuild.Button("VendStockers", card, "", Palette.Mint, 32, () =>
        {
            if (!machine.Alive) return;
            machines.LeaveToStockers(machine, on: machine.Mine);
            Show();
            Juice.Squash(toggle.Node, 0.06f, 0.25f);
        });
        UIBuild.Anchor(toggle.Rect, new(1, 0), new(-24, 24), new(400, 96));
        Fitted(toggle.Node.Find<Label>()!, 20);
        Show();

        void Show()
        {
            var mine = machine.Mine;
            toggle.Node.Find<Label>()!.Text = Tr.Get("Stokçu doldursun") + (mine ? "" : "  ✓");
            UIBuild.SetColour(toggle, mine ? Palette.Disabled : Palette.Mint);
            line.Text = Tr.Get(mine ? "Bu otomatı sen dolduracaksın" : Shop.Staff.Count(StaffRole.Stocker) > 0 ? "Stokçu bu otomatı dolduracak" : "Bir stokçu tutunca");
        }
    }
}
