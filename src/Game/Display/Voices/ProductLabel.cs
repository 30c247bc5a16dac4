/*
 * Shows one shared name bubble over whichever product picture was tapped last. AddTo gives a
 * picture a tap handler that leads to Show, which builds the bubble when there is none, fills it
 * and places it. Step has to run each frame: it keeps the bubble over its picture and hides it on
 * a press, when its time is up or when the picture goes. Positions are worked out in the Board's
 * coordinates, since the bubble is its child.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>A product's name over its picture, when the player taps it.</summary>
public sealed class ProductLabel(ShopDirector shop) : HudPart(shop)
{
    const float ShowSeconds = 2;                                          // for which it shows
    const float PopSeconds = 0.22f;
    const float AbovePicture = 20;                                        // canvas units over the picture
    const float ScreenMargin = 16;                                        // canvas units from the screen's edge
    const float ReopensAfter = 0.6f;                                      // seconds: the tap that closed it does not open it again
    const float LeastWidth = 120;                                         // canvas units wide
    const float MostWidth = 680;                                          // canvas units wide
    const float Height = 76;                                              // canvas units

    RectNode? bubble, tail;
    Label? label;
    /// <summary>
    /// The picture the bubble follows, and the one whose bubble a press has just closed.
    /// </summary>
    Graphic? shownFor, closedFor;
    float until, closedAt;
    int openedFrame;

    public void AddTo(Graphic? icon, ProductDefinition? product)
    {
        // A picture that already has a TipTap keeps it, so a second call does not change the
        // product it names.
        if (!icon.Alive || product == null || icon.Node.Get<TipTap>() != null) return;
        var hit = UIBuild.Stretch(UIBuild.Rect("TipHit", icon.Node), -12, -12, -12, -12);
        hit.Add(new Image { Color = Clear });
        icon.Node.Add(new TipTap { Tapped = () => Show(icon, product.DisplayName) });
    }

    void Show(Graphic? icon, string? text)
    {
        if (!icon.Alive || string.IsNullOrEmpty(text) || !Hud.Board.Alive) return;
        // The press closes the bubble in Step before the tap arrives here. Pressed at 10.0 and
        // tapped at 10.2, the same picture stays closed; clearing closedFor lets a tap at 10.4
        // open it again.
        if (icon == closedFor && Time.Real - closedAt < ReopensAfter)
        {
            closedFor = null;
            return;
        }
        if (!bubble.Alive) Build();
        label!.Text = text;
        // A text 300 wide gives 352; one of 20 gives 72 and is raised to 120.
        bubble!.SizeDelta = new(Math.Clamp(label.Preferred(text, 640).X + 52, LeastWidth, MostWidth), Height);
        bubble.Active = true;
        UIBuild.ToFront(bubble);
        (shownFor, until, openedFrame) = (icon, Time.Real + ShowSeconds, Time.Frame);
        Place();
        Juice.PopIn(bubble, PopSeconds);
        Hud.Voice?.Click();
    }

    void Hide()
    {
        if (bubble is { Alive: true, Active: true }) bubble.Active = false;
        shownFor = null;
    }

    public void Step()
    {
        if (bubble is not { Alive: true, Active: true }) return;
        // A press counts wherever it lands, except in the frame that opened the bubble, which
        // would otherwise close at once.
        if (Pointer.Pressed && Time.Frame != openedFrame)
        {
            (closedFor, closedAt) = (shownFor, Time.Real);
            // Hide clears shownFor, so closedFor has to be taken from it first.
            Hide();
        }
        else if (Time.Real > until || !shownFor.Alive || !shownFor.Node.ActiveInTree) Hide();
        else Place();
    }

    void Place()
    {
        Span<Vector3> four = stackalloc Vector3[4];
        shownFor!.Rect.Corners(four);
        var top = (four[1] + four[2]) / 2;
        Hud.Board.FromScreen(new(top.X, top.Y), out var point);
        float half = bubble!.Area.Width / 2;
        var (left, right) = SafeSides(four);
        // Between sides -500 and 500, a bubble 400 wide has its middle kept within -284..284. The
        // Max keeps the bounds in order when the bubble is wider than the room, as Math.Clamp
        // throws otherwise.
        float low = left + half + ScreenMargin, x = Math.Clamp(point.X, low, MathF.Max(low, right - half - ScreenMargin));
        var place = new Vector2(x, point.Y + AbovePicture);
        if (Apart(bubble.Anchored, place)) bubble.Anchored = place;
        // The tail makes up for the shift: a picture at 400 with the bubble held at 284 moves it
        // by 116, within the limit of 176.
        MoveTail(tail!, Math.Clamp(point.X - x, 24 - half, half - 24));
    }

    (float Left, float Right) SafeSides(Span<Vector3> four)
    {
        // This overwrites the picture's corners, so Place must have read its top edge before.
        Hud.Root.Corners(four);
        Hud.Board.FromScreen(new(four[0].X, four[0].Y), out var low);
        Hud.Board.FromScreen(new(four[2].X, four[2].Y), out var high);
        return (low.X, high.X);
    }

    void Build()
    {
        bubble = UIBuild.Anchor(UIBuild.Rect("ProductLabel", Hud.Board), Middle, default, new(LeastWidth, Height));
        bubble.Pivot = new(0.5f, 0);
        var point = Square("Tail", bubble, Palette.Ink);
        tail = UIBuild.Anchor(point.Rect, new(0.5f, 0), new(0, -9), new(24));
        tail.Pivot = Middle;
        var face = UIBuild.Panel("Face", bubble, Palette.Ink, raycast: false);
        UIBuild.Stretch(face.Rect);
        bool kit = UIKit.Skin(face, "tooltip") && UIKit.Skin(point, "tooltip_tail");
        if (kit)
        {
            (face.Color, point.Color) = (Color.White, Color.White);
            (tail.Pivot, tail.SizeDelta, tail.Anchored) = (new(0.5f, 1), new(30, 20), new(0, 3));
        }
        else
        {
            // Turned by 45 degrees, the square of 24 reaches about 17 from its centre, so its tip
            // ends some 26 below the bubble.
            tail.LocalRotation = Maths.Euler(0, 0, 45);
            UIKit.Lift(face, default, 0, 6, 0.25f);
        }
        label = UIBuild.Text("Text", bubble, "", 34, kit ? Color.White : Palette.Cream);
        UIBuild.Stretch(label.Rect, 22, 22, 4, 4);
        bubble.Active = false;
    }
}
