/*
 * Builds and runs two things that belong to a drag: the veil over the tray on which a unit is put
 * into storage, and the undo button with its shrinking time bar. BuildUndo makes both hidden, and
 * the other methods do nothing until it has run. While a unit is carried, ShowStoreTarget picks
 * the veil's state and HotStoreTarget lights it up under the finger. The hit tests work from the
 * layout constants, not from what is visible.
 */
using static Pennyway.CardKit;

namespace Pennyway;

// Where a carried unit is put away, and the button that takes the last change back while its bar runs down.
partial class EditLayer
{
    static readonly Color refusing = new(0.62f, 0.6f, 0.64f);

    RectNode? storeVeil, undoFill;
    Image? storeVeilBack, storeVeilIcon;
    Label? storeVeilText;
    Button? undo;
    Vector2 undoHome;
    StoreTarget storeState;
    bool storeHot;

    void BuildUndo()
    {
        storeVeilBack = UIBuild.Panel("StoreTarget", layer, StoreColor(StoreTarget.Store, hot: false), raycast: false);
        storeVeil = AlongFoot(storeVeilBack.Rect, DockInset, DockInset, DockRight, DockTop);
        // With the pivot at the middle of the foot, the veil grows upward when it is scaled.
        storeVeil.Pivot = new(0.5f, 0);
        (storeVeil.OffsetMin, storeVeil.OffsetMax) = (new(DockInset), new(-DockRight, DockTop));
        UIKit.Lift(storeVeilBack, Color.White, 4, 6, 0.2f);
        storeVeilIcon = Picture("Icon", storeVeil, Catalog.Icon("box"), new(0, 0.5f), new(116, 0), 160);
        storeVeilText = UIBuild.Text("Label", storeVeil, "", 50, Palette.Cream);
        storeVeilText.Wrap = Wrap.Normal;
        UIBuild.Stretch(storeVeilText.Rect, 220, 40, 24, 24);
        storeVeil.Active = false;

        undo = UIBuild.Button("EditUndo", layer, Tr.Get("Geri al|geri alma"), Palette.Sky, 34, () =>
        {
            editing.Build.UndoLast();
            SpentPlace.CoverFinger(Hud.Root);
        });
        UIBuild.Anchor(undo.Rect, new(1, 0), new(-40, UndoRow), new(BlockWidth / 2, 84));
        undoHome = undo.Rect.Anchored;
        var face = UIBuild.Face(undo);
        UIBuild.Stretch((RectNode)face.Child("Label")!, 12, 12, 24, 2);
        var time = UIBuild.Panel("Time", face, Color.White.With(0.35f), raycast: false);
        UIBuild.Anchor(time.Rect, new(0.5f, 0), new(0, 10), new(200, 10));
        undoFill = UIBuild.Stretch(UIBuild.Panel("Fill", time.Node, Palette.Cream, raycast: false).Rect);
        // The pivot at the left edge makes the bar run down from right to left when TickUndo
        // scales it.
        undoFill.Pivot = new(0, 0.5f);
        undoFill.OffsetMin = undoFill.OffsetMax = default;
        UIBuild.OwnCanvas(undo.Node, clicks: true);
        undo.Node.Active = false;
    }

    static Color StoreColor(StoreTarget state, bool hot)
    {
        var paint = state == StoreTarget.NoTills ? refusing : Palette.Mint;
        return paint.With(hot ? 0.97f : 0.86f);
    }

    /// <summary>
    /// Called again and again with the same state, so an unchanged one returns early and doesn't
    /// replay the pop. A new state always starts out not hot.
    /// </summary>
    public void ShowStoreTarget(StoreTarget state)
    {
        if (!storeVeil.Alive || state == storeState) return;
        (storeState, storeHot) = (state, false);
        // A scaling begun by HotStoreTarget may still be running and would disturb the pop.
        storeVeil.StopTweens();
        storeVeil.Active = state != StoreTarget.Hidden;
        if (!storeVeil.Active) return;

        storeVeilBack!.Color = StoreColor(state, hot: false);
        storeVeilText!.Text = Tr.Get(state == StoreTarget.Store ? "Buraya bırak: Depoya koy" : "Kasa depoya konmaz");
        UIKit.OnColor(storeVeilText, state == StoreTarget.Store ? Palette.Mint : refusing);
        storeVeilIcon!.Node.Active = state == StoreTarget.Store && storeVeilIcon.Sprite.Alive;
        UIBuild.ToFront(storeVeil);
        Juice.PopIn(storeVeil, 0.2f);
    }

    /// <summary>
    /// Follow calls this at each step; only a change gets past the first line, so the click sounds
    /// once each time the finger comes in. Over the refusal for tills the veil lights up too, but
    /// silently.
    /// </summary>
    public void HotStoreTarget(bool hot)
    {
        if (!storeVeil.Alive || storeState == StoreTarget.Hidden || hot == storeHot) return;
        storeHot = hot;
        storeVeilBack!.Color = StoreColor(storeState, hot);
        storeVeil.StopTweens();
        storeVeil.ScaleTo(hot ? 1.03f : 1, 0.12f).Ease(Ease.OutQuad).Real().With(storeVeil);
        if (hot && storeState == StoreTarget.Store) Shop.Sounds.Click();
    }

    /// <summary>
    /// Needs no visible veil, because LetLoose asks before the targets are opened. In an area 1920
    /// wide it spans 14 to 1314 from the left edge and 14 to 304 above the foot.
    /// </summary>
    public bool OverStoreTarget(Vector2 at) =>
        InBuild(at, out var local, out var area)
        && local.X >= area.X + DockInset && local.X <= area.Max.X - DockRight
        && local.Y >= area.Y + DockInset && local.Y <= area.Y + DockTop;

    /// <summary>
    /// The block of buttons reaches from 22 to 278 above the foot (22 + 112 + 8 + 136), the same
    /// place that the selling target covers.
    /// </summary>
    public bool OverDropSpots(Vector2 at) => OverStoreTarget(at) || OverButtons(at);

    // The block beside the tray, where units are sold.
    bool OverButtons(Vector2 at) =>
        InBuild(at, out var local, out var area)
        && local.X >= area.Max.X - 40 - BlockWidth && local.X <= area.Max.X - 40
        && local.Y >= area.Y + BlockFoot && local.Y <= area.Y + SideRow + SideHeight;

    /// <summary>
    /// On false both results are default values, so callers must test the answer before they use
    /// them.
    /// </summary>
    bool InBuild(Vector2 at, out Vector2 local, out Area area)
    {
        (local, area) = (default, default);
        if (!layer.Alive || !layer.FromScreen(at, out local)) return false;
        area = layer.Area;
        return true;
    }

    /// <summary>
    /// Takes the seconds left; zero hides the button, as Exit does. It also hides under an open
    /// modal or with the layer, while the caller's time runs on.
    /// </summary>
    public void TickUndo(float left)
    {
        if (!undo.Alive) return;
        var shown = left > 0 && !Hud.ModalOpen && layer is { Alive: true, ActiveInTree: true };
        var button = undo.Rect;
        if (button.Active != shown)
        {
            button.Active = shown;
            if (shown)
            {
                button.StopTweens();
                // Back to its place, wherever a stopped tween may have left it.
                button.Anchored = undoHome;
                Juice.PopIn(button, 0.22f);
            }
        }
        if (!shown) return;
        var part = Math.Clamp(left / EditUndo.UndoSeconds, 0, 1);
        // The bar is 200 units wide, so steps of up to 0.4 units are skipped. With half the time
        // left its scale is 0.5.
        if (MathF.Abs(undoFill!.Scale.X - part) > 0.002f) undoFill.Scale = new(part, 1, 1);
    }
}
