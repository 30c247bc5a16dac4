/*
 * Builds the row of large buttons in each lower corner of the free shop view and keeps the tray
 * behind each row fitted to it. BuildDocks makes the trays only when there is a UI kit, then calls
 * Dock for each button, which places it by how many its side already holds. The side lists it
 * fills are what FitDockTrays reads to see which buttons are active. The badges are kept in fields
 * so that the status setters and Nudges can change them later.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// The big buttons at the lower corners, their badges, and the van's pill above the wholesaler.
partial class MarketHud
{
    const float DockStep = 157, DockFoot = 28, TrayEdge = 18;
    static readonly Vector2 DockSize = new(146, 148);

    readonly List<RectNode> leftDock = [], rightDock = [];
    RectNode? leftTray, rightTray;
    Button? tillButton, orderButton, staffButton;
    Label? queueBadge, pendingBadge;
    Image? outBadge;
    /// <summary>
    /// One bit for each button, left side first, set while it is active. No such mask equals -1, so
    /// the first fit goes through.
    /// </summary>
    int dockShown = -1;

    /// Changes with the buttons that show.
    public int DocksShown => dockShown;

    void BuildDocks()
    {
        if (UIKit.Kit != null)
        {
            leftTray = UIBuild.Anchor(UIKit.Dock(roam).Rect, default, new(TrayEdge, 16), new(335, 106));
            rightTray = UIBuild.Anchor(UIKit.Dock(roam).Rect, new(1, 0), new(-TrayEdge, 16), new(492, 106));
        }
        tillButton = Dock("Till", "till", "Kasa", Palette.Coral, leftDock, () => director.TillView.Enter());
        UIBuild.OwnCanvas(tillButton.Node, clicks: true);
        queueBadge = UIBuild.Badge(tillButton.Node, Palette.Mustard, Palette.Ink);
        ToLeftCorner(queueBadge);

        orderButton = Dock("Order", "truck", "Toptancı", Palette.Mustard, leftDock, () => director.Ordering.OpenOrders());
        pendingBadge = UIBuild.Badge(orderButton.Node, Palette.Mint, Palette.Ink);
        var gone = UIBuild.Badge(orderButton.Node, Palette.Coral, Palette.Cream);
        (gone.Text, gone.Size) = ("!", 46);
        // The order button has two badges; this one moves left so that it does not cover the count
        // of pending orders.
        ToLeftCorner(gone);
        outBadge = gone.Node.Parent!.Get<Image>();
        outBadge!.Node.Name = "Out";

        var edit = Dock("Edit", "hammer", "Düzenle", Palette.Mint, rightDock, () => director.Editing.EnterBuild());
        Mark(edit, NewsAt.Decor);
        var notebook = Dock("Notebook", "book", "Defter", Palette.Lilac, rightDock, () => director.Notebook.Open());
        Mark(notebook, NewsAt.Notebook);
        staffButton = Dock("Staff", "staff", "Personel", Palette.Sky, rightDock, () => director.Hiring.Open());
        Mark(staffButton, NewsAt.Staff);
    }

    /// The next button inwards from its corner.
    Button Dock(string name, string icon, string text, Color colour, List<RectNode> side, Action tap)
    {
        var button = UIBuild.IconButton(name, roam, Catalog.Icon(icon), Tr.Get(text), colour, tap, 24);
        // The list's count picks the slot, so the order of calls is the order on screen. A third
        // button starts at 32 + 2 * 157 = 346 from its side, 11 units beyond the second.
        float x = 32 + DockStep * side.Count;
        UIBuild.Anchor(button.Rect, new(side == leftDock ? 0 : 1, 0), new(side == leftDock ? x : -x, DockFoot), DockSize);
        side.Add(button.Rect);
        return button;
    }

    static void ToLeftCorner(Label badge) => UIBuild.Anchor((RectNode)badge.Node.Parent!, new(0, 1), new(-18, 18), new(58));

    /// Each tray is as wide as the buttons that show on its side.
    void FitDockTrays()
    {
        if (!leftTray.Alive || !rightTray.Alive) return;
        // Till is bit 1, Order 2, Edit 4 and so on; Till and Edit alone give 5. Resizing happens
        // only when this mask changes.
        int shown = 0, bit = 1;
        foreach (var button in leftDock) Add(button);
        foreach (var button in rightDock) Add(button);
        if (shown == dockShown) return;

        dockShown = shown;
        FitTray(leftTray, leftDock);
        FitTray(rightTray, rightDock);

        void Add(RectNode button)
        {
            if (button.Active) shown |= bit;
            bit <<= 1;
        }
    }

    static void FitTray(RectNode tray, List<RectNode> buttons)
    {
        float needed = 0;
        // Measures to the outer end of the farthest active button, so a hidden one nearer the
        // corner still leaves its gap covered. Both left buttons: 189 + 146 - 18 = 317, and the
        // tray becomes 333 wide. With none active the tray hides.
        foreach (var button in buttons)
            if (button.Active) needed = MathF.Max(needed, MathF.Abs(button.Anchored.X) + button.SizeDelta.X - MathF.Abs(tray.Anchored.X));
        tray.Active = needed > 0;
        if (needed > 0) tray.SizeDelta = tray.SizeDelta with { X = needed + 16 };
    }
}
