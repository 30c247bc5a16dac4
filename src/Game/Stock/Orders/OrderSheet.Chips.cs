using static Pennyway.CardKit;

namespace Pennyway;

/// The chips beside the sheet's cards: what is missing, everything, and the departments with what the cart holds of each.
partial class OrderSheet
{
    public const float ChipHigh = 74;
    const float ChipApart = 7, ChipBadge = 42, BadgeRoom = 36, ChipText = 28, ChipIndent = 22;
    const float ColumnTop = 140, ColumnHigh = 676, ColumnWide = 270;
    const float RailLeast = 68, RailMost = 90, ChipRoom = 60, ChipMost = 84;      // from one to the next

    readonly List<(string? Key, Button Button)> tabs = [];
    readonly List<(string Dept, Button Button, Label? Count)> tabCounts = [];
    RectNode? chipStrip;
    Button? missingChip;
    int missingShown;

    void BuildChips()
    {
        if (chipStrip.Alive) chipStrip.DestroyNow();
        tabs.Clear();
        tabCounts.Clear();
        (chipStrip, missingChip, missingShown) = (null, null, -1);

        List<string> departments = [];
        foreach (var one in Departments.Of(openRail)) if (lines.Exists(line => OnRail(line) && line.Dept == one.Key)) departments.Add(one.Key);
        if (lines.Exists(line => OnRail(line) && line.Dept == Departments.OtherKey)) departments.Add(Departments.OtherKey);
        if (Guided || departments.Count < 2) departments.Clear();

        var tags = Shop.Stock.TagsOpen;
        if (openTab == MissingKey ? !tags : !departments.Contains(openTab!)) openTab = null;
        if (!tags && departments.Count == 0) return;

        List<(string? Key, string Text)> chips = [(null, Tr.Get("Tümü"))];
        if (tags) chips.Insert(0, (MissingKey, Tr.F("Eksikler ({0})", MissingCount())));
        foreach (var key in departments) chips.Add((key, Departments.DeptName(key)));
        chipStrip = UIBuild.Anchor(UIBuild.Rect("Chips", board), TopLeft, new(30, -ColumnTop), new(ColumnWide, ColumnHigh));
        foreach (var (key, text) in chips) MakeChip(key, text);
        LayColumn();
    }

    void MakeChip(string? key, string text)
    {
        var chip = TabButton(chipStrip!, "Chip_" + (key == null ? "All" : key == MissingKey ? "Missing" : key), text, () =>
        {
            ShowTab(key);
            RefreshBadges();
        });
        tabs.Add((key, chip));
        if (key == MissingKey) missingChip = chip;
        else if (key != null) tabCounts.Add((key, chip, null));
    }

    /// The storeys and machines from top to bottom, and below the open one its departments.
    void LayColumn()
    {
        int rails = railItems.Count, chips = tabs.Count;
        var railPitch = rails == 0 ? 0 : Math.Clamp((ColumnHigh - chips * ChipRoom) / rails, RailLeast, RailMost);
        var chipPitch = chips == 0 ? 0 : MathF.Min((ColumnHigh - rails * railPitch) / chips, ChipMost);
        float y = 0;
        foreach (var item in railItems)
        {
            PlaceRail(item, -y, ColumnWide, railPitch - ChipApart);
            y += railPitch;
            if (item.Key == openRail) LayChips();
        }
        if (rails == 0) LayChips();

        void LayChips()
        {
            var indent = rails == 0 ? 0 : ChipIndent;
            foreach (var (_, chip) in tabs)
            {
                UIBuild.Anchor(chip.Rect, TopLeft, new(indent, -y), new(ColumnWide - indent, chipPitch - ChipApart));
                var label = chip.Node.Find<Label>()!;
                UIBuild.Stretch(label.Rect, 20, 12, 8, 2);
                (label.Align, label.Wrap, label.LineSpacing) = (Align.Left, Wrap.Normal, -24);
                FitChip(label, label.Text);
                y += chipPitch;
            }
        }
    }

    static void FitChip(Label name, string text) => TextFit.Set(name, text, ChipText, 18, ChipText);

    /// A tab of the kit, or a flat button without one.
    public Button TabButton(Node strip, string name, string text, Action pick)
    {
        Action tap = () =>
        {
            Voice?.Click();
            pick();
        };
        var tab = UIKit.Kit?.Get("tab_on") != null ? UIKit.Tab(strip, text, false, tap) : UIBuild.Button(name, strip, text, Palette.Disabled, 30, tap);
        tab.Node.Name = name;
        return tab;
    }

    static void PickTab(List<(string? Key, Button Button)> tabs, string? key)
    {
        foreach (var (own, tab) in tabs)
        {
            if (UIKit.IsTab(tab)) UIKit.SetTab(tab, own == key);
            else UIBuild.SetColour(tab, own == key ? Palette.Coral : Palette.Disabled);
        }
    }

    /// What the cart holds of each storey and department, and how much is missing.
    void RefreshBadges()
    {
        foreach (var item in railItems)
        {
            var boxes = CartOf(product => Departments.RailOf(product) == item.Key);
            RailBadge(item, boxes > 0 ? Number(boxes) : null, Palette.Coral);
        }
        for (var i = 0; i < tabCounts.Count; i++)
        {
            var (dept, chip, count) = tabCounts[i];
            var boxes = CartOf(product => Departments.RailOf(product) == openRail && Departments.DeptOf(product) == dept);
            if (count == null && boxes > 0)
            {
                count = UIBuild.Badge(chip.Node, Palette.Coral, Palette.Cream);
                (count.Size, count.Node.Parent!.Active) = (24, false);
                UIBuild.Anchor((RectNode)count.Node.Parent!, new(1, 0.5f), new(-8, 3), new(ChipBadge));
                tabCounts[i] = (dept, chip, count);
            }
            if (count == null) continue;
            count.Text = Number(boxes);
            var badge = count.Node.Parent!;
            if (badge.Active == boxes > 0) continue;
            badge.Active = boxes > 0;
            var name = chip.Node.Find<Label>()!;
            name.Rect.OffsetMax += new Vector2(boxes > 0 ? -BadgeRoom : BadgeRoom, 0);      // it moves aside only for a badge that shows
            FitChip(name, name.Text);
        }
        if (missingChip.Alive && MissingCount() is var missing && missing != missingShown)
        {
            missingShown = missing;
            FitChip(missingChip.Node.Find<Label>()!, Tr.F("Eksikler ({0})", missing));
        }
        FollowMissingList(now: false);
    }

    int CartOf(Func<ProductDefinition, bool> counts)
    {
        var boxes = 0;
        foreach (var (product, count) in cart) if (count > 0 && counts(product)) boxes += count;
        return boxes;
    }
}
