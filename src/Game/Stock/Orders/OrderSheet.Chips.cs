using static Pennyway.CardKit;

namespace Pennyway;

/// The chips over the sheet's cards: what is missing, everything, and the departments with what the cart holds of each.
partial class OrderSheet
{
    public const float ChipApart = 10, ChipHigh = 74, ChipNarrowest = 112, ChipBadge = 42, BadgeRoom = 36, ChipSmallest = 24;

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
        var width = RailShown ? 1440 : 1680;
        chipStrip = UIBuild.Anchor(UIBuild.Rect("Chips", board), TopLeft, new(RailShown ? RailedLeft : 40, -146), new(width, 78));
        LayChips(width, chips.ConvertAll(chip => MakeChip(chip.Key, chip.Text)));
    }

    /// Answers the chip with its comfortable and its narrowest width.
    (Button Chip, float Wide, float Narrow) MakeChip(string? key, string text)
    {
        var counted = key != null && key != MissingKey;
        var chip = TabButton(chipStrip!, "Chip_" + (key == null ? "All" : key == MissingKey ? "Missing" : key), text, () =>
        {
            ShowTab(key);
            RefreshBadges();
        });
        tabs.Add((key, chip));
        if (counted) tabCounts.Add((key!, chip, null));
        else if (key == MissingKey) missingChip = chip;

        var label = chip.Node.Find<Label>()!;
        var twoWords = text.IndexOf(' ', StringComparison.Ordinal) > 0;
        if (twoWords) (label.Wrap, label.LineSpacing) = (Wrap.Normal, -26);
        float full = label.Preferred(text).X, longest = text.Split(' ').Max(word => label.Preferred(word).X), pad = counted ? 84 : 40;
        if (twoWords) (label.MinSize, label.MaxSize, label.AutoSize) = (ChipSmallest, label.Size, true);     // two lines must stay within the tab
        var wide = MathF.Max(ChipNarrowest, pad + full);
        return (chip, wide, MathF.Min(wide, MathF.Max(ChipNarrowest, pad + MathF.Max(longest, twoWords ? 0.55f * full : full))));
    }

    /// Side by side over the width: long names break in two first, then everything gives way alike.
    static void LayChips(float width, List<(Button Chip, float Wide, float Narrow)> chips)
    {
        float wide = chips.Sum(chip => chip.Wide), narrow = chips.Sum(chip => chip.Narrow), room = width - ChipApart * (chips.Count - 1);
        var ease = narrow < wide && wide > room ? Math.Clamp((room - narrow) / (wide - narrow), 0, 1) : 1;
        var scale = MathF.Min(1, room / narrow);
        float x = 0;
        foreach (var (chip, most, least) in chips)
        {
            var size = MathF.Floor(scale * (least + ease * (most - least)));
            UIBuild.Anchor(chip.Rect, TopLeft, new(x, UIKit.IsTab(chip) ? -8 : -4), new(size, ChipHigh));
            x += size + ChipApart;
        }
    }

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
            chip.Node.Find<Label>()!.Rect.OffsetMax += new Vector2(boxes > 0 ? -BadgeRoom : BadgeRoom, 0);      // the name moves aside only for a badge that shows
        }
        if (missingChip.Alive && MissingCount() is var missing && missing != missingShown)
        {
            missingShown = missing;
            UIBuild.SetLabel(missingChip, Tr.F("Eksikler ({0})", missing));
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
