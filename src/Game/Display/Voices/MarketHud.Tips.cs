/*
 * Shows a product's name above its icon for two seconds after a tap. TipOn makes an icon tappable,
 * ShowTip fills and places the one shared tip, and TickTip keeps it over the icon or closes it on
 * a press, when time is up or when the icon disappears. The press that closes a tip can end as a
 * tap on the same icon, so TickTip notes the icon and the time and ShowTip ignores that tap.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// A product's name over its picture, when the player taps it.
partial class MarketHud
{
    const float TipSeconds = 2, TipPop = 0.22f, TipAbove = 20, TipEdge = 16;
    const float TipShut = 0.6f;                                           // the tap that closed a tip does not open it again
    const float TipLeast = 120, TipMost = 680, TipHeight = 76;

    RectNode? tip, tipTail;
    Label? tipText;
    Graphic? tipFor, tipClosedFor;
    float tipUntil, tipClosedAt;
    int tipOpenedFrame;

    public void TipOn(Graphic? icon, ProductDefinition? product)
    {
        // Calling this again for the same icon changes nothing: the product of the first call
        // stays bound to it.
        if (!icon.Alive || product == null || icon.Node.Get<TipTap>() != null) return;
        // The invisible image reaches 12 units past the icon on each side, which makes small icons
        // easier to hit.
        var hit = UIBuild.Stretch(UIBuild.Rect("TipHit", icon.Node), -12, -12, -12, -12);
        hit.Add(new Image { Color = Clear });
        icon.Node.Add(new TipTap { Tapped = () => ShowTip(icon, product.DisplayName) });
    }

    public void ShowTip(Graphic? icon, string? text)
    {
        if (!icon.Alive || string.IsNullOrEmpty(text) || !screen.Alive) return;
        // Closed by a press at 10.0, a tap on the same icon at 10.2 is swallowed, while one at
        // 10.7 opens the tip. Clearing tipClosedFor means that just one tap is lost.
        if (icon == tipClosedFor && Time.Real - tipClosedAt < TipShut)
        {
            tipClosedFor = null;
            return;
        }
        if (!tip.Alive) BuildTip();
        tipText!.Text = text;
        // A text 200 wide gives a tip of 252; one of 50 is raised to 120 and one of 640 held at
        // 680.
        tip!.SizeDelta = new(Math.Clamp(tipText.Preferred(text, 640, 60).X + 52, TipLeast, TipMost), TipHeight);
        tip.Active = true;
        UIBuild.ToFront(tip);
        (tipFor, tipUntil, tipOpenedFrame) = (icon, Time.Real + TipSeconds, Time.Frame);
        PlaceTip();
        Juice.PopIn(tip, TipPop);
        Voice?.Click();
    }

    public void HideTip()
    {
        if (tip is { Alive: true, Active: true }) tip.Active = false;
        tipFor = null;
    }

    void TickTip()
    {
        if (tip is not { Alive: true, Active: true }) return;
        // The frame check keeps a press seen in the frame of opening from closing the tip straight
        // away.
        if (Pointer.Pressed && Time.Frame != tipOpenedFrame)
        {
            (tipClosedFor, tipClosedAt) = (tipFor, Time.Real);
            HideTip();
        }
        else if (Time.Real > tipUntil || !tipFor.Alive || !tipFor.Node.ActiveInTree) HideTip();
        else PlaceTip();
    }

    void PlaceTip()
    {
        Span<Vector3> four = stackalloc Vector3[4];
        tipFor!.Rect.Corners(four);
        // Has to be worked out before SafeSides, which reuses the same span for the root's
        // corners.
        var top = (four[1] + four[2]) / 2;
        screen.FromScreen(new(top.X, top.Y), out var point);
        float half = tip!.Area.Width / 2;
        var (left, right) = SafeSides(four);
        // The inner Max keeps the upper bound from falling below the lower one, where Math.Clamp
        // would throw. With sides at 0 and 1920 and half = 126, an icon at 60 puts the tip at 142
        // and its tail at -82.
        float low = left + half + TipEdge, x = Math.Clamp(point.X, low, MathF.Max(low, right - half - TipEdge));
        var place = new Vector2(x, point.Y + TipAbove);
        if (Apart(tip.Anchored, place)) tip.Anchored = place;
        MoveTail(tipTail!, Math.Clamp(point.X - x, 24 - half, half - 24));
    }

    (float Left, float Right) SafeSides(Span<Vector3> four)
    {
        // The tip hangs on the whole screen, so the root's sides are converted into the screen's
        // coordinates before they can limit it.
        root.Corners(four);
        screen.FromScreen(new(four[0].X, four[0].Y), out var low);
        screen.FromScreen(new(four[2].X, four[2].Y), out var high);
        return (low.X, high.X);
    }

    void BuildTip()
    {
        // Made on the first tip and then reused; the pivot at the lower edge lets it stand on the
        // point above the icon.
        tip = UIBuild.Anchor(UIBuild.Rect("ProductTip", screen), Middle, default, new(TipLeast, TipHeight));
        tip.Pivot = new(0.5f, 0);
        var tail = Square("Tail", tip, Palette.Ink);
        tipTail = UIBuild.Anchor(tail.Rect, new(0.5f, 0), new(0, -9), new(24));
        tipTail.Pivot = Middle;
        var face = UIBuild.Panel("Face", tip, Palette.Ink, raycast: false);
        UIBuild.Stretch(face.Rect);
        bool kit = UIKit.Skin(face, "tooltip") && UIKit.Skin(tail, "tooltip_tail");
        if (kit)
        {
            (face.Color, tail.Color) = (White, White);
            (tipTail.Pivot, tipTail.SizeDelta, tipTail.Anchored) = (new(0.5f, 1), new(30, 20), new(0, 3));
        }
        else
        {
            tipTail.LocalRotation = Maths.Euler(0, 0, 45);
            UIKit.Lift(face, default, 0, 6, 0.25f);
        }
        tipText = UIBuild.Text("Text", tip, "", 34, kit ? White : Palette.Cream);
        UIBuild.Stretch(tipText.Rect, 22, 22, 4, 4);
        tip.Active = false;
    }
}
