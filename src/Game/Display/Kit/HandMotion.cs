namespace Pennyway;

/// <summary>From where a hand comes to what it points at: wherever there is room, from the left, or over a key's lower right corner.</summary>
public enum HandSide { Free, Left, Corner }

/// <summary>How a pointing hand moves: it bobs at a point of the screen, or shows a drag over and over. Asked for each frame.</summary>
static class HandMotion
{
    /// <summary>The size of the pointing hand, in canvas units.</summary>
    public const float Size = 150;

    const float TipGap = 10;                                              // canvas units between fingertip and target, at least
    const float BobLength = 22;                                           // canvas units by which the hand moves away from there and back
    const float LowPart = 0.25f;                                          // of the screen: there the hand points down from above
    const float LowestRow = 0.14f;                                        // of the screen: one button's height
    const float SidePart = 0.12f;                                         // of the screen, at its left: there it comes from the right
    const float TopPart = 0.92f;                                          // of the height: news hang below, so it comes from the right
    const float HandsRoom = 0.8f;                                         // of the width: beyond that it has no room at the right
    const float RimShare = 0.42f;                                         // of a control's height, from its middle
    const float SideInset = 0.04f;                                        // of a control's width
    const float PictureInset = 0.12f;                                     // of its height
    const float BelowWords = 0.23f;                                       // of a key's height: below what is written on it
    const float AsideOfWords = 0.08f;                                     // of a key's width: further on it would seem to mean the next one
    const float CornerScale = 0.55f;                                      // among keys
    const float DragSeconds = 2;
    const float PressEnd = 0.15f;                                         // of a drag's time, as are the next two
    const float TravelPart = 0.37f;
    const float LiftAt = 0.9f;                                            // until then it rests at the target, longest of all

    /// <summary>`stacked`: buttons at the lower left stand one over the other, so the hand comes to the lowest from the right.</summary>
    public static void Point(RectNode hand, RectNode layer, Vector2 screen, HandSide side = HandSide.Free, bool stacked = false)
    {
        var bob = MathF.Abs(MathF.Sin(MathF.PI * Time.Real));
        var away = TipGap + BobLength * bob;
        hand.Scale = new(1 - 0.08f * (1 - bob));
        if (side == HandSide.Left)
        {
            hand.LocalRotation = Maths.Euler(0, 0, -90);
            hand.Anchored = Spot(layer, screen) - new Vector2(away, 0);
            return;
        }
        if (side == HandSide.Corner)
        {
            hand.Scale *= CornerScale;
            hand.LocalRotation = Maths.Euler(0, 0, 45);
            hand.Anchored = Spot(layer, screen) + BobLength / 3 * bob * new Vector2(1, -1);
            return;
        }
        var low = screen.Y < LowPart * Screen.Height;
        var aside = (!low || stacked && screen.Y < LowestRow * Screen.Height) && screen.X < SidePart * Screen.Width || OverNews(screen);
        var (turn, step) = (aside, low) switch
        {
            (true, _) => (90, new Vector2(away, 0)),
            (_, true) => (180, new(0, away)),
            _ => (0, new(0, -away)),
        };
        hand.LocalRotation = Maths.Euler(0, 0, turn);
        hand.Anchored = Spot(layer, screen) + step;
    }

    /// <summary>Where a hand points at a control so that its words stay free: at the edge the hand comes from.</summary>
    public static Vector2 EdgeOf(Area control, bool stacked = false)
    {
        float low = LowPart * Screen.Height, rim = RimShare * control.Height;
        if (control.Width < 1.4f * control.Height) rim *= 0.45f;          // of a plus and a minus it would seem to mean the other
        var middle = control.Center;
        var right = middle + new Vector2(RimShare * control.Width, 0);
        if (stacked && middle.Y < LowestRow * Screen.Height && control.Max.X < SidePart * Screen.Width) return right;
        if (middle.Y + rim < low) return middle + new Vector2(0, rim);
        if (control.Max.X < SidePart * Screen.Width || OverNews(right)) return right;
        return middle.Y - rim >= low ? middle - new Vector2(0, rim) : middle;
    }

    // Whether a point is at the upper edge, over the news that hang there.
    static bool OverNews(Vector2 screen) => screen.Y > TopPart * Screen.Height && screen.X < HandsRoom * Screen.Width;

    public static Vector2 LeftOf(Area control) => new(control.X + SideInset * control.Width, control.Center.Y);

    /// <summary>Where a hand points at a key: from there it lies between what is written on this one and on those around it.</summary>
    public static Vector2 CornerOf(Area key) => key.Center + new Vector2(AsideOfWords * key.Width, -BelowWords * key.Height);

    /// <summary>Where a hand points at a picture that rises from its button: further down it would hide it.</summary>
    public static Vector2 TopOf(Area picture) => new(picture.Center.X, picture.Max.Y - PictureInset * picture.Height);

    /// <summary>Shows a drag with the hand; between equal points it is a press that lasts.
    /// Out of the lowest row, on one place and to the left it comes from the right: what is written there mostly stands below.</summary>
    public static void Drag(RectNode hand, RectNode layer, Vector2 from, Vector2 to)
    {
        var cycle = Time.Real / DragSeconds % 1;
        var low = LowPart * Screen.Height;
        var left = from.X - to.X > MathF.Abs(from.Y - to.Y);
        var fromRight = from == to || left || from.Y < low && to.Y >= low;
        hand.LocalRotation = Maths.Euler(0, 0, fromRight ? 90 : 0);
        hand.Anchored = Vector2.Lerp(Spot(layer, from), Spot(layer, to), Maths.Smooth((cycle - PressEnd) / TravelPart));
        hand.Scale = new(DragScale(cycle));
    }

    static float DragScale(float cycle)
    {
        if (cycle < PressEnd) return 1 - 0.5f * cycle;
        return cycle <= LiftAt ? 0.91f : 1;
    }

    // The hand hangs at the layer's lower left corner.
    static Vector2 Spot(RectNode layer, Vector2 screen)
    {
        layer.FromScreen(screen, out var local);
        return local - layer.Area.Min;
    }
}
