using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The column beside the wholesaler's goods, with what one may look for:
/// what is missing, everything, or a group of goods with what the cart holds of it.</summary>
sealed class OrderColumn(ShopDirector shop, OrderSheet sheet, OrderList list) : HudPart(shop)
{
    const float ColumnWidth = 270;                                        // canvas units, as all here
    const float ColumnTop = 156;
    const float ColumnHeight = 648;
    const float ChipGap = 8;
    const float TallestChip = 92;
    const float IconSize = 74;
    const float ChipText = 28;

    readonly List<(string? Key, Button Button)> tabs = [];
    readonly List<(string Group, Label Count)> counts = [];
    Label? missing;
    int missingShown;

    /// <summary>Builds the column on a card that was just opened.</summary>
    public void Build(RectNode card)
    {
        tabs.Clear();
        counts.Clear();
        (missing, missingShown) = (null, -1);
        if (!list.ByGroup) return;
        var column = Lay(Column(card, ChipGap, Align.TopLeft), 30, ColumnTop, ColumnWidth, ColumnHeight);
        string[] groups = list.Groups.Count > 1 ? [.. list.Groups] : [];
        var height = MathF.Min(ColumnHeight / (groups.Length + 2) - ChipGap, TallestChip);
        if (Shop.Stock.TagsOpen) missing = Chip("Missing", OrderList.MissingTab, "", Catalog.Icon("clipboard")).Node.Find<Label>();
        Chip("All", null, Tr.Get("Hepsi"), Catalog.Icon("shelf"));
        foreach (var group in groups)
        {
            var count = UIBuild.Badge(Chip(group, group, Departments.GroupName(group), Sample(group)).Node, Palette.Coral, Palette.Cream);
            count.Size = 26;
            UIBuild.Anchor((RectNode)count.Node.Parent!, TopLeft, new(-10, 6), new(42));
            counts.Add((group, count));
        }

        Button Chip(string name, string? key, string text, Sprite? picture)
        {
            var chip = Tab(column, "Chip_" + name, text, () => sheet.ShowTab(key));
            Sized(chip.Rect, ColumnWidth, height);
            var size = MathF.Min(height - 4, IconSize);
            Picture("Icon", chip.Node, picture, LeftMiddle, new(8 + IconSize / 2, 2), size);
            var label = chip.Node.Find<Label>()!;
            WrapText(label, 20, ChipText, -18);
            UIBuild.Stretch(label.Rect, IconSize + 16, 16, 4, 6);
            label.Align = Align.Left;
            tabs.Add((key, chip));
            return chip;
        }
    }

    // One of its goods that stands for the others.
    Sprite? Sample(string group) =>
        list.All.FirstOrDefault(line => line.Group == group && line.Product!.Icon.Alive)?.Product!.Icon;

    /// <summary>Shows anew which tab is open, what the cart holds of each group, and how much is missing.</summary>
    public void Refresh()
    {
        foreach (var (key, tab) in tabs) UIKit.SetTab(tab, key == list.Tab);
        foreach (var (group, count) in counts)
        {
            var boxes = Shop.Ordering.Cart.CountOf(product => Departments.GroupOf(product) == group);
            (count.Text, count.Node.Parent!.Active) = (Number(boxes), boxes > 0);
        }
        var lacking = list.MissingCount;
        if (!missing.Alive || lacking == missingShown) return;
        missingShown = lacking;
        missing.Text = Tr.F("Eksikler ({0})", lacking);
    }
}
