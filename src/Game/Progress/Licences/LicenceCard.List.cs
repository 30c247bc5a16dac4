/*
 * Fills the lower part of the licence card with two tabs and a scrolling list of rows. BuildTabs
 * and BuildList make the nodes, and ShowTab needs both done before it, as it recolours the tabs,
 * writes the empty note and resets the grid. ShowTab copies the chosen list into rows, and the
 * grid then calls ListRow with an index into that copy. A row's button goes through BuyOnCard,
 * which opens the whole card anew when the purchase went through.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// The other licences of a department: those that come later, and those the shop has.
partial class LicenceCard
{
    /// <summary>
    /// RowGap serves both the grid and the scroll sum in ShowTab, so the two stay in step.
    /// UnlaidList stands in for the window's height while it still measures 1 or less.
    /// </summary>
    const float RowGap = 12, UnlaidList = 360;

    static readonly Vector2 rowSize = new(1424, 110);

    /// <summary>
    /// rows is what the grid shows now, a copy of one of the other two; a grid index is an index
    /// into it.
    /// </summary>
    List<License> laterList = [], ownedList = [], rows = [];
    readonly Button[] tabs = new Button[2];
    LazyGrid? grid;
    Label? emptyNote;
    int openTab;

    /// <summary>
    /// Counts and marks are worked out once, here, so laterList and ownedList must be filled before
    /// the call.
    /// </summary>
    void BuildTabs(RectNode pane)
    {
        const string mark = " <color=#E86255>!</color>";
        var strip = UIBuild.Anchor(UIBuild.Rect("Tabs", pane), TopLeft, new(0, -348), new(LicenseNext.X, 78));
        // The mark shows when at least one later licence has no blocker. CanBuy doesn't look at
        // the purse, so it can show while the money is still short.
        Add(LaterTab, "Tab_Later", Tr.F("Sonra ({0})", laterList.Count) + (laterList.Exists(Shop.Progress.CanBuy) ? mark : ""));
        Add(OwnedTab, "Tab_Owned", Tr.F("Sende ({0})", ownedList.Count) + (ownedList.Exists(Shop.Progress.HasUpdate) ? mark : ""));

        void Add(int tab, string name, string text)
        {
            // Without the kit's tab picture a plain button takes its place; ShowTab tells the two
            // apart with UIKit.IsTab.
            bool kit = UIKit.Kit?.Get("tab_on") != null;
            Action pick = () =>
            {
                Voice?.Click();
                // A tap by hand drops the licence that was asked for, so ShowTab doesn't scroll to
                // it and ListRow doesn't point it out again.
                pointedAt = null;
                ShowTab(tab);
            };
            var button = kit ? UIKit.Tab(strip, text, false, pick) : UIBuild.Button(name, strip, text, Palette.Disabled, 30, pick);
            button.Node.Name = name;
            UIBuild.Anchor(button.Rect, TopLeft, new(332 * tab, kit ? -8 : -4), new(320, 70));
            tabs[tab] = button;
        }
    }

    void BuildList(RectNode pane)
    {
        if (UIKit.Kit != null) UIBuild.Stretch(UIKit.Well(pane).Rect, -14, -14, -12, 418);
        var list = UIBuild.Stretch(UIBuild.Rect("List", pane), top: 430);
        list.Add(new Image { Color = Clear });
        list.Add(new ClipMask());
        var content = UIBuild.Rect("Content", list);
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (TopLeft, Vector2.One, new(0.5f, 1));
        // With the anchors on the top edge, zero offsets give the content the list's full width
        // and no height to begin with.
        content.OffsetMin = content.OffsetMax = default;
        var scroll = list.Add(new ScrollView { Content = content, Viewport = list, Horizontal = false, Vertical = true, Elastic = true, Deceleration = 0.12f, Wheel = 60 });
        ScrollMark.Add(pane, scroll, -12, 0, 430);
        grid = LazyGrid.Kept(scroll, content, rowSize, new(14, RowGap), 1, default, ListRow);
        emptyNote = Nothing(list, "Empty", Catalog.Icon("licence"), "", -46, 150, 1000);
    }

    /// <summary>
    /// Swaps the rows, then resets the grid, then scrolls: the scroll limit is taken from the
    /// content's height, which depends on the new row count.
    /// </summary>
    void ShowTab(int tab)
    {
        openTab = tab;
        rows = [.. tab == OwnedTab ? ownedList : laterList];
        for (int i = 0; i < tabs.Length; i++)
        {
            if (UIKit.IsTab(tabs[i])) UIKit.SetTab(tabs[i], i == tab);
            else UIBuild.SetColour(tabs[i], i == tab ? Palette.Coral : Palette.Disabled);
        }
        emptyNote!.Node.Active = rows.Count == 0;
        emptyNote.Text = Tr.Get(tab == OwnedTab ? "Bu zincirden henüz lisansın yok" : "Bu zincirde başka paket yok");
        grid!.Reset(rows.Count);
        // Nothing to scroll when no licence was asked for, when it isn't in this tab (-1), or when
        // it is the top row already (0).
        if (pointedAt == null || rows.IndexOf(pointedAt) is not (>= 1 and var at)) return;

        float window = grid.Viewport.Area.Height;
        float most = MathF.Max(0, grid.Content.Area.Height - (window > 1 ? window : UnlaidList));
        // Leaves one row above the licence asked for: at row 3 the content moves (110 + 12) × 2 =
        // 244, so row 2 stands at the top. The clamp keeps the last rows from running past the
        // end.
        grid.Content.Anchored = grid.Content.Anchored with { Y = Math.Clamp((rowSize.Y + RowGap) * (at - 1), 0, most) };
        grid.Refresh();
    }

    /// <summary>
    /// Makes one row for the grid, or null when the index is outside rows.
    /// </summary>
    RectNode? ListRow(RectNode content, int index)
    {
        if (index < 0 || index >= rows.Count) return null;
        var (progress, license) = (Shop.Progress, rows[index]);
        bool owned = Shop.State.OwnsLicense(license), buyable = !owned && progress.CanBuy(license);
        // Empty unless the licence is owned and its update still brings goods that aren't open;
        // its count decides the colour, the count line and the button.
        var update = owned ? progress.UpdateIn(license) : [];
        var products = Licenses.Products(license, Catalog);

        var row = UIBuild.Panel("License_" + license.Id, content, CardLip, raycast: false).Rect;
        var face = UIBuild.Stretch(UIBuild.Panel("Face", row, update.Count > 0 ? NewCream : owned ? OwnedMint : Color.White, raycast: false).Rect, bottom: 6);
        LicenceLine(face, "Name", license.Name, 32, 20, Palette.Ink, TopLeft, new(22, -6), new(370, 48));
        var count = Tr.F("{0} ürün", products.Count);
        if (update.Count > 0) count += $"  ·  <color=#E86255><b>{Tr.F("{0} yeni", update.Count)}</b></color>";
        LicenceLine(face, "Count", count, 24, 15, Faded, default, new(22, 8), new(370, 36));
        // Faint icons are goods the player can't have yet: all of them for a licence not owned,
        // just the new ones for an owned one. The narrower width ends at 410 + 720 = 1130, short
        // of the button, which starts at 1424 - 18 - 250 = 1156.
        RowIcons(face, products, update.Count > 0 || buyable ? 720 : 740, product => !owned || update.Contains(product));

        // An owned licence with an update comes first, then one that can be bought, then the tick.
        // What is left waits for something, and a missing level is named before other blockers.
        // Passing the licence as focus lets the reopened card scroll back to it.
        if (update.Count > 0) RowButton(face, "Update", "Güncelle · {0}", progress.UpdatePrice(license), () => BuyOnCard(license, update: true, focus: license));
        else if (buyable) RowButton(face, "Buy", "Al · {0}", progress.Price(license), () => BuyOnCard(license, update: false, focus: license));
        else if (owned) Tick(face, rowSize.X - 70, 50, 60);
        else RowState(face, progress.Level < license.Level ? Tr.F("Seviye {0}", license.Level) : progress.Blocker(license) ?? "");
        if (license == pointedAt) PointOut(row, 0.3f);
        return row;
    }

    static void RowIcons(RectNode face, List<ProductDefinition> products, float width, Func<ProductDefinition, bool> faint)
    {
        // Few goods keep a step of 118 and icons of 94; with 12 goods in 740 the step shrinks to
        // about 61.7 and the icons to about 55.7. Max(1, …) avoids dividing by zero.
        float step = MathF.Min(width / Math.Max(1, products.Count), 118), size = MathF.Min(step - 6, 94);
        for (int i = 0; i < products.Count; i++)
        {
            var icon = Picture("Product_" + products[i].Id, face, products[i].Icon, new(0, 0.5f), new(410 + step * (i + 0.5f), 0), size);
            // An icon that isn't alive is hidden but keeps its place, so the others don't shift.
            icon.Node.Active = products[i].Icon.Alive;
            if (faint(products[i])) icon.Alpha = 0.75f;
        }
    }

    /// <summary>
    /// text is the untranslated pattern with {0} for the price; the translation happens here.
    /// </summary>
    void RowButton(RectNode face, string name, string text, int price, Action tap)
    {
        var button = UIBuild.Button(name, face, Tr.F(text, Money.Whole(price)), Palette.Coral, 28, tap);
        UIBuild.Anchor(Priced(button, price).Rect, new(1, 0.5f), new(-18, 0), new(250, 76));
    }

    /// What it waits for; plain, as nothing can be pressed.
    static void RowState(RectNode face, string text) =>
        Wrapped(Words(face, "State", text, SmallText, SoftInk, Align.Right, RightMiddle, new(-30, 0), new(270, 84)), 18, SmallText, -18);

    /// For developers: where the licence that was asked for is shown.
    public string DevLicensesWhere()
    {
        if (!sheet.Alive || licences == null) return "the licences card is not up";
        var next = licences.Sort(openChain).Next;
        // The licence asked for may be on the big card or in the open tab's rows; anywhere else
        // counts as wrong.
        var focus = pointedAt == null ? "no focus"
            : pointedAt == next ? $"{pointedAt.Id} on the big card: OK"
            : rows.IndexOf(pointedAt) is >= 0 and var at ? $"{pointedAt.Id} at row {at} of tab {openTab}: OK"
            : $"{pointedAt.Id} not shown: WRONG";
        return $"chain {openChain} ({ChainName(openChain)}), next {next?.Id ?? "none"}, tab {openTab}, {laterList.Count} later, {ownedList.Count} owned, rail {rail.Count}{(backToOrders ? ", from the sheet" : "")}; {focus}";
    }
}
