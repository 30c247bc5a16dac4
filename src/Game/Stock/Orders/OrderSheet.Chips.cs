/*
 * Builds and updates the column beside the order sheet's cards: tiles for the rails on top, and
 * below them chips that narrow the goods listed. BuildChips throws the old strip away, decides
 * which chips the open rail gets, and has MakeChip and LayColumn create and place them. It neither
 * lights a chip nor draws a cart count, so ShowRail follows it with ShowTab and RefreshBadges. A
 * tap on a chip runs those two without a rebuild.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// The chips beside the sheet's cards: what is missing, everything, and the departments with what the cart holds of each.
partial class OrderSheet
{
    const float ChipApart = 7, ChipBadge = 40, ChipText = 26;
    const float ColumnTop = 140, ColumnHigh = 664, ColumnWide = 270;
    const float BesideGoods = 24;                                         // down to where the goods begin
    const float TileHigh = 108, ChipMost = 84, LoneMost = 128;            // the last two from one to the next

    readonly List<(string? Key, Button Button)> tabs = [];
    readonly List<(string Dept, Button Button, Label? Count)> tabCounts = [];
    RectNode? chipStrip;
    Button? missingChip;
    /// <summary>
    /// The count that the chip's label shows. BuildChips sets it to -1, which no count can equal,
    /// so the next RefreshBadges writes the label.
    /// </summary>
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
        // A single department would list the same lines as the chip for everything, so it takes
        // two to get any.
        if (Guided || departments.Count < 2) departments.Clear();

        var tags = Shop.Stock.TagsOpen;
        // A tab carried over from another rail may have no chip here and falls back to everything.
        // This comes before the return below because ShowRail hands openTab to ShowTab even when
        // no chips are drawn.
        if (openTab == MissingKey ? !tags : !departments.Contains(openTab!)) openTab = null;
        if (!Chipped || !tags && departments.Count == 0) return;

        List<(string? Key, string Text)> chips = [(null, Tr.Get("Tümü"))];
        // Missing must stand before everything: LayColumn walks the tabs in this order to put the
        // two side by side.
        if (tags) chips.Insert(0, (MissingKey, Tr.F("Eksikler ({0})", MissingCount())));
        foreach (var key in departments) chips.Add((key, Departments.DeptName(key)));
        chipStrip = UIBuild.Anchor(UIBuild.Rect("Chips", board), TopLeft, new(30, -ColumnTop), new(ColumnWide, ColumnHigh));
        foreach (var (key, text) in chips) MakeChip(key, text);
        LayColumn();
    }

    /// A department shows one of its goods.
    void MakeChip(string? key, string text)
    {
        var chip = TabButton(chipStrip!, "Chip_" + (key == null ? "All" : key == MissingKey ? "Missing" : key), text, () =>
        {
            ShowTab(key);
            RefreshBadges();
        });
        tabs.Add((key, chip));
        if (key == MissingKey) missingChip = chip;
        if (key is null or MissingKey) return;
        tabCounts.Add((key, chip, null));
        // Takes the second living icon among the department's goods, or the first if there is only
        // one.
        Picture("Icon", chip.Node, lines.Where(line => OnRail(line) && line.Dept == key).Select(static line => line.Product?.Icon).Where(static icon => icon.Alive).Take(2).LastOrDefault(), new(0, 0.5f), default, 60);
    }

    /// The storeys and machines as tiles, two in a row, and below them the departments of the open one.
    void LayColumn()
    {
        const float half = (ColumnWide - ChipApart) / 2;
        float y = railItems.Count > 0 ? BesideGoods : 0;
        for (int i = 0; i < railItems.Count; i++)
        {
            var alone = i % 2 == 0 && i == railItems.Count - 1;
            LayTile(railItems[i], i % 2 * (half + ChipApart), -y, alone ? ColumnWide : half);
            // A row ends at its right tile or at a lone last one. With three tiles y goes from 24
            // to 139 to 254, and the third is 270 wide.
            if (alone || i % 2 == 1) y += TileHigh + ChipApart;
        }
        if (railItems.Count > 0) y += ChipApart;

        var paired = missingChip.Alive;                                   // what is missing and everything share a row
        int rows = tabs.Count - (paired ? 1 : 0);
        // The rows share the height the tiles leave, up to a cap. With three tiles and chips for
        // missing, everything and three departments, y is 261 and rows is 4: 403 / 4 = 100.75 is
        // cut to 84, so a chip is 77 high. Without tiles, 664 / 4 = 166 is cut to 128.
        float pitch = rows == 0 ? 0 : MathF.Min((ColumnHigh - y) / rows, railItems.Count == 0 ? LoneMost : ChipMost), high = pitch - ChipApart;
        foreach (var (key, chip) in tabs)
        {
            var beside = paired && (key == null || key == MissingKey);
            UIBuild.Anchor(chip.Rect, TopLeft, new(beside && key == null ? half + ChipApart : 0, -y), new(beside ? half : ColumnWide, high));
            var label = chip.Node.Find<Label>()!;
            (label.Wrap, label.LineSpacing) = (Wrap.Normal, -16);
            if (chip.Node.Child("Icon") is RectNode icon)
            {
                var size = MathF.Min(high - 4, 80);
                UIBuild.Anchor(icon, new(0, 0.5f), new(6, 2), new(size));
                UIBuild.Stretch(label.Rect, size + 12, 8, 8, 2);
                label.Align = Align.Left;
            }
            else UIBuild.Stretch(label.Rect, 8, 8, 8, 2);
            FitChip(label, label.Text);
            // The missing chip leaves y where it is, so everything lands beside it at x 138.5 and
            // then closes the row.
            if (!beside || key == null) y += pitch;
        }
    }

    static void LayTile(RailItem item, float x, float y, float wide)
    {
        UIBuild.Anchor(item.Lip.Rect, TopLeft, new(x, y), new(wide, TileHigh));
        Soften(item.Lip.Node);
        Soften(item.Face.Node);
        UIBuild.Anchor(item.Picture.Rect, TopMiddle, new(0, -4), new(62));
        UIBuild.Anchor(item.Name.Rect, BottomMiddle, new(0, 3), new(wide - 22, 38));
        (item.Name.Align, item.Name.LineSpacing) = (Align.Center, -28);
        TextFit.Set(item.Name, item.Name.Text, 22, 16, 22);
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
                UIBuild.Anchor((RectNode)count.Node.Parent!, new(0, 1), new(-10, 6), new(ChipBadge));
                // The tuple is a copy, so the new badge has to go back into the list; otherwise
                // the next refresh would find null and make another.
                tabCounts[i] = (dept, chip, count);
            }
            // A department gets its badge with its first box in the cart; from then on the badge
            // stays and is hidden at zero.
            if (count == null) continue;
            count.Text = Number(boxes);
            count.Node.Parent!.Active = boxes > 0;
        }
        if (missingChip.Alive && MissingCount() is var missing && missing != missingShown)
        {
            missingShown = missing;
            FitChip(missingChip.Node.Find<Label>()!, Tr.F("Eksikler ({0})", missing));
        }
        // Brings the listed goods in line with the count above. It does nothing while the pointer
        // is down, so a later refresh has to catch up.
        FollowMissingList(now: false);
    }

    /// <summary>
    /// Adds up boxes, not goods: three of one and two of another give 5.
    /// </summary>
    int CartOf(Func<ProductDefinition, bool> counts)
    {
        var boxes = 0;
        foreach (var (product, count) in cart) if (count > 0 && counts(product)) boxes += count;
        return boxes;
    }
}
