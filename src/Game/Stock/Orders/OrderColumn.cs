using static Pennyway.CardKit;
using static Pennyway.StoreyRail;

namespace Pennyway;

/// Beside the wholesaler's goods: storeys and machines, what is missing, everything, and the departments with what the cart holds of each.
sealed class OrderColumn(MarketDirector shop, OrderSheet sheet, OrderList list) : HudPart(shop)
{
    const float Wide = 270, Top = 156, High = 648;
    const float Apart = 7, Half = (Wide - Apart) / 2;
    const float TileHigh = 108, ChipMost = 77, LoneMost = 121;            // the last for a column without storeys
    const float Icon = 66, Text = 26;

    readonly List<(string? Key, Button Button)> tabs = [];
    readonly List<(string Dept, Label Count)> counts = [];
    List<RailItem> rails = [];
    RectNode face = null!;
    RectNode? column;
    Label? missing;
    int missingShown;

    /// On a card that was just opened.
    public void Build(RectNode card)
    {
        (face, column) = (card, null);
        Rebuild();
    }

    /// For another storey's departments.
    public void Rebuild()
    {
        if (column.Alive) column.DestroyNow();
        tabs.Clear();
        counts.Clear();
        (column, missing, missingShown) = (null, null, -1);
        var departments = list.Chips();
        bool storeys = list.Rails.Count > 1 && !Shop.Guided, tags = Shop.Stock.TagsOpen, chips = list.ByDepartment && (tags || departments.Count > 0);
        if (!storeys && !chips) return;

        column = Lay(Column(face, Apart, Align.TopLeft), 30, Top, Wide, High);
        if (storeys) Storeys();
        if (!chips) return;
        int rows = departments.Count + 1, above = storeys ? (list.Rails.Count + 1) / 2 : 0;
        var high = MathF.Min((High - above * (TileHigh + Apart)) / rows - Apart, storeys ? ChipMost : LoneMost);
        var first = Sized(Row(column, Apart), Wide, high);
        if (tags) missing = Chip(first, "Missing", OrderList.Missing, "", Half, high).Node.Find<Label>();
        Chip(first, "All", null, Tr.Get("Tümü"), tags ? Half : Wide, high);
        foreach (var key in departments) Department(key, high);
    }

    /// Two tiles in a row.
    void Storeys()
    {
        rails = BuildRail(column!, list.Rails.ConvertAll(rail => new RailEntry(rail, Departments.RailName(rail), null, RailPicture(rail), false)), sheet.ChooseRail);
        var rail = (RectNode)rails[0].Lip.Node.Parent!;
        RectNode row = null!;
        for (int i = 0; i < rails.Count; i++)
        {
            if (i % 2 == 0) row = Sized(Row(column!, Apart), Wide, TileHigh);
            var wide = i % 2 == 0 && i == rails.Count - 1 ? Wide : Half;
            var (lip, picture, name) = (rails[i].Lip, rails[i].Picture, rails[i].Name);
            lip.Node.Attach(row);
            Sized(Rounder(lip, 28).Rect, wide, TileHigh);
            Rounder(rails[i].Face, 28);
            UIBuild.Anchor(picture.Rect, TopMiddle, new(0, -4), new(62));
            UIBuild.Anchor(name.Rect, BottomMiddle, new(0, 3), new(wide - 22, 38));
            (name.Align, name.LineSpacing) = (Align.Center, -28);
            TextFit.Set(name, name.Text, 22, 16, 22);
        }
        rail.DestroyNow();
        PickRail(rails, list.Rail);
    }

    /// It shows one of its goods.
    void Department(string key, float high)
    {
        var chip = Chip(column!, key, key, Departments.DeptName(key), Wide, high);
        var icons = list.All.Where(line => line.Rail == list.Rail && line.Dept == key).Select(static line => line.Product?.Icon).Where(static icon => icon.Alive).Take(2);
        var size = MathF.Min(high, Icon);
        Picture("Icon", chip.Node, icons.LastOrDefault(), LeftMiddle, new(8 + size / 2, 2), size);
        var label = chip.Node.Find<Label>()!;
        UIBuild.Stretch(label.Rect, size + 16, 8, 6, 4);
        label.Align = Align.Left;
        var count = UIBuild.Badge(chip.Node, Palette.Coral, Palette.Cream);
        count.Size = 24;
        UIBuild.Anchor((RectNode)count.Node.Parent!, TopLeft, new(-10, 6), new(40));
        counts.Add((key, count));
    }

    Button Chip(Node row, string name, string? key, string text, float wide, float high)
    {
        var chip = Tab(row, "Chip_" + name, text, () => sheet.ShowTab(key));
        Sized(chip.Rect, wide, high);
        var label = chip.Node.Find<Label>()!;
        Wrapped(label, 17, Text, -16);
        UIBuild.Stretch(label.Rect, 8, 8, 6, 4);
        tabs.Add((key, chip));
        return chip;
    }

    /// Which tab is open, what the cart holds of each storey and department, and how much is missing.
    public void Refresh()
    {
        if (!column.Alive) return;
        foreach (var (key, tab) in tabs) UIKit.SetTab(tab, key == list.Tab);
        var cart = Shop.Ordering.Cart;
        foreach (var item in rails)
        {
            var boxes = cart.CountOf(product => Departments.RailOf(product) == item.Key);
            RailBadge(item, boxes > 0 ? Number(boxes) : null, Palette.Coral);
        }
        foreach (var (dept, count) in counts)
        {
            var boxes = cart.CountOf(product => Departments.RailOf(product) == list.Rail && Departments.DeptOf(product) == dept);
            (count.Text, count.Node.Parent!.Active) = (Number(boxes), boxes > 0);
        }
        if (!missing.Alive || list.MissingCount is var lacking && lacking == missingShown) return;
        missingShown = lacking;
        missing.Text = Tr.F("Eksikler ({0})", lacking);
    }
}
