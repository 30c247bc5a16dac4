using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The big buttons at the lower corners of the free view, with their badges.</summary>
public sealed class Docks(ShopDirector shop) : HudPart(shop)
{
    const float OutCheckEvery = 1;                                        // seconds
    const float DockEdge = 32;                                            // canvas units from a side to its first button
    const float DockGap = 11;                                             // canvas units between two buttons
    const float DockFoot = 28;                                            // canvas units under the buttons
    const float TrayEdge = 18;                                            // canvas units from a side to the tray
    const float TrayFoot = 16;                                            // canvas units under the tray
    const float BesideGap = 22;                                           // canvas units
    static readonly Vector2 dockSize = new(146, 148);

    readonly List<RectNode> leftDock = [], rightDock = [];
    RectNode? leftTray, rightTray;
    Button? tillButton, orderButton, staffButton;
    Label? queueBadge, pendingBadge;
    Image? outBadge;
    int dockShown = -1;
    float nextOutCheck;

    /// <summary>A number that changes with the buttons that show.</summary>
    public int ButtonsVersion => dockShown;

    /// <summary>The free place next to the right buttons, from the lower right corner.</summary>
    public Vector2 PlaceBeside => new((rightTray.Alive ? rightTray.Anchored.X - rightTray.SizeDelta.X : 0) - BesideGap, TrayFoot);

    public void Build()
    {
        if (UIKit.Kit != null)
        {
            leftTray = UIBuild.Anchor(UIKit.Dock(Hud.Roam).Rect, default, new(TrayEdge, TrayFoot), new(335, 106));
            rightTray = UIBuild.Anchor(UIKit.Dock(Hud.Roam).Rect, new(1, 0), new(-TrayEdge, TrayFoot), new(492, 106));
        }
        tillButton = Add("Till", "till", "Kasa", Palette.Coral, leftDock, () => Shop.TillView.Enter());
        UIBuild.OwnCanvas(tillButton.Node, clicks: true);
        queueBadge = UIBuild.Badge(tillButton.Node, Palette.Mustard, Palette.Ink);
        ToLeftCorner(queueBadge);

        orderButton = Add("Order", "truck", "Toptancı", Palette.Mustard, leftDock, () => Shop.Ordering.OpenOrders());
        pendingBadge = UIBuild.Badge(orderButton.Node, Palette.Mint, Palette.Ink);
        var gone = UIBuild.Badge(orderButton.Node, Palette.Coral, Palette.Cream);
        (gone.Text, gone.Size) = ("!", 46);
        ToLeftCorner(gone);
        outBadge = gone.Node.Parent!.Get<Image>();
        outBadge!.Node.Name = "Out";

        var edit = Add("Edit", "hammer", "Düzenle", Palette.Mint, rightDock, () => Shop.Editing.EnterBuild());
        Hud.Mark(edit, NewsAt.Edit);
        var notebook = Add("Notebook", "book", "Defter", Palette.Lilac, rightDock, () => Shop.Notebook.Open());
        Hud.Mark(notebook, NewsAt.Notebook);
        staffButton = Add("Staff", "staff", "Ekip", Palette.Sky, rightDock, () => Shop.Hiring.Open());
        Hud.Mark(staffButton, NewsAt.Staff);
    }

    // The next button inwards from its corner, wider for a long word.
    Button Add(string name, string icon, string text, Color color, List<RectNode> side, Action tap)
    {
        var button = UIBuild.IconButton(name, Hud.Roam, Catalog.Icon(icon), Tr.Get(text), color, tap, 24);
        var word = button.Node.Find<Label>()!;
        var x = side is [.., var last] ? MathF.Abs(last.Anchored.X) + last.SizeDelta.X + DockGap : DockEdge;
        var wide = MathF.Max(dockSize.X, word.Preferred(word.Text).X + 36);
        UIBuild.Anchor(button.Rect, new(side == leftDock ? 0 : 1, 0), new(side == leftDock ? x : -x, DockFoot), dockSize with { X = wide });
        side.Add(button.Rect);
        return button;
    }

    static void ToLeftCorner(Label badge) => UIBuild.Anchor((RectNode)badge.Node.Parent!, new(0, 1), new(-18, 18), new(58));

    /// <summary>Lets the till's button beat while people wait, and marks the wholesaler's when something ran out.</summary>
    public void Step()
    {
        FitTrays();
        if (!Hud.Roam.Active) return;
        if (tillButton.Alive) ShopHud.Breathe(tillButton, TillBeat());
        if (Time.Real < nextOutCheck) return;
        nextOutCheck = Time.Real + OutCheckEvery;
        Hud.PopUp(outBadge?.Node, Shop.Stock.AnyGone(), ShopHud.PopSeconds);
    }

    float TillBeat()
    {
        if (Shop.Till is not { Alive: true, AutoServe: false, Line.Waiting: >= 1 and var waiting }) return 1;
        return ShortWay.PulseScale(waiting, 0.08f);
    }

    public void SetStaffOpen(bool open)
    {
        if (staffButton.Alive) staffButton.Node.Active = open;
    }

    public void SetPendingOrders(int boxes)
    {
        if (!pendingBadge.Alive) return;
        pendingBadge.Text = Number(boxes);
        pendingBadge.Node.Parent!.Active = boxes > 0;
    }

    public void SetQueue(int count)
    {
        queueBadge!.Text = Number(count);
        var badge = (RectNode)queueBadge.Node.Parent!;
        badge.Active = count > 0;
        if (count > 0) Hud.Pop(badge, 0.25f);
    }

    // Each tray is as wide as the buttons that show on its side.
    void FitTrays()
    {
        if (!leftTray.Alive || !rightTray.Alive) return;
        int shown = 0, bit = 1;
        foreach (var button in leftDock) Note(button);
        foreach (var button in rightDock) Note(button);
        if (shown == dockShown) return;

        dockShown = shown;
        FitTray(leftTray, leftDock);
        FitTray(rightTray, rightDock);

        void Note(RectNode button)
        {
            if (button.Active) shown |= bit;
            bit <<= 1;
        }
    }

    static void FitTray(RectNode tray, List<RectNode> buttons)
    {
        float needed = 0;
        foreach (var button in buttons)
            if (button.Active) needed = MathF.Max(needed, MathF.Abs(button.Anchored.X) + button.SizeDelta.X - MathF.Abs(tray.Anchored.X));
        tray.Active = needed > 0;
        if (needed > 0) tray.SizeDelta = tray.SizeDelta with { X = needed + 16 };
    }
}
