/*
 * Draws one panel behind the boxes or behind the empty message. Create calls BuildTray once; after
 * that LateStep calls StepTray each frame, once the row is placed. WantedTray gives the target
 * corners as shares of the view, four springs follow them, and PlaceTray turns their values into
 * the sprite's size and position. The panel fades out before HideTray switches it off, while
 * OnDisabled hides it at once.
 */
namespace Pennyway;

// The soft panel behind the boxes; it springs to their width.
partial class BoxRow
{
    /// <summary>
    /// More than RowDepth, so the panel lies behind the boxes.
    /// </summary>
    const float TrayDepth = 1.48f;                                        // metres before the eye
    const float TrayAbove = 0.24f;                                        // metres over a box's middle
    const float TrayBelow = 0.38f;                                        // metres below it
    const float TrayBeyond = 0.08f;                                       // of a place, beyond the last box
    const float FadeSeconds = 0.16f;
    const float LowestTray = 0.006f;                                      // above the safe area's foot

    /// <summary>
    /// The index is emptyLines, which is 1 to 3 while the message shows.
    /// </summary>
    static readonly float[] messageHalf = [0.045f, 0.045f, 0.062f, 0.08f];   // of the view's height, by lines

    /// <summary>
    /// Changes itself in place, so call it on the fields: a step taken on a copy would be lost.
    /// </summary>
    struct Spring
    {
        public float Value;
        float speed;

        public void Snap(float to) => (Value, speed) = (to, 0);

        public void Step(float target, float seconds) => Maths.Swing(ref Value, ref speed, target, 300, 24, seconds);
    }

    SpriteRenderer? tray;
    /// <summary>
    /// Margins of the picture around the panel proper, in its pixels: left, bottom, right, top.
    /// </summary>
    Vector4 trayPad;
    Spring trayLeft, trayRight, trayBottom, trayTop;
    float trayFade, trayAlpha = 1;
    /// <summary>
    /// Stays true while the panel fades out, so FootFree turns true only after that.
    /// </summary>
    bool trayShown;

    /// <summary>Whether nothing stands below the shelf.</summary>
    public bool FootFree => !trayShown;

    void BuildTray()
    {
        var piece = KitSprites.Shared?.Get("dock");
        var sprite = piece?.Sprite ?? WorldPill.Sliced(catalog.Rounded, 0.04f);
        // With no picture tray stays null, StepTray does nothing and FootFree remains true.
        if (!sprite.Alive) return;
        trayPad = piece?.Pad ?? default;
        trayAlpha = piece != null ? 1 : 0.9f;
        var color = piece != null ? Color.White : new(1, 0.96f, 0.9f, 0.9f);
        tray = new Node("Tray", Node) { Active = false }.Add(new SpriteRenderer { Sprite = sprite, Color = color, Order = 10 });
    }

    void HideTray()
    {
        if (tray.Alive) tray.Node.Active = false;
        trayShown = false;
    }

    void StepTray(float seconds)
    {
        if (!tray.Alive) return;
        var wanted = WantedTray(out var low, out var high);
        if (!wanted && !trayShown) return;
        // Opening: three edges start at their goal, but with boxes the right one starts where the
        // panel is square and springs outwards. A height of 0.12 at an aspect of 2 starts 0.06
        // wide. A message gets its full width at once.
        if (wanted && !trayShown)
        {
            trayLeft.Snap(low.X);
            trayBottom.Snap(low.Y);
            trayTop.Snap(high.Y);
            trayRight.Snap(slots.Count > 0 ? low.X + (high.Y - low.Y) / view.Aspect : high.X);
            (trayFade, trayShown) = (0, true);
        }
        // When nothing is wanted the corners are zero, so the springs rest and the panel fades
        // where it stood.
        if (wanted)
        {
            trayLeft.Step(low.X, seconds);
            trayRight.Step(high.X, seconds);
            trayBottom.Step(low.Y, seconds);
            trayTop.Step(high.Y, seconds);
        }
        // A full fade takes 0.16 seconds; a frame of 0.04 moves it by 0.25. Boxes that come back
        // midway carry on from the present fade and edges, without a new opening.
        trayFade = Maths.Towards(trayFade, wanted ? 1 : 0, seconds / FadeSeconds);
        if (!wanted && trayFade <= 0) HideTray();
        else PlaceTray();
    }

    bool WantedTray(out Vector2 low, out Vector2 high)
    {
        (low, high) = (default, default);
        if (!shelf.Alive) return false;
        if (slots.Count > 0)
        {
            // A box's height in metres fills BoxShare of the view. Were it 0.34, a metre would be
            // 0.25 of the view, and TrayBelow 0.095.
            var perMetre = BoxShare / GoodsBox.Size.Y;
            low = new(BandLeft - TrayBeyond * Width, BandY - perMetre * TrayBelow);
            // Ends with the last box or with the band, whichever comes first, so a row that
            // scrolls doesn't stretch it.
            high = new(Math.Min(BandRight, BandLeft + Width * slots.Count) + TrayBeyond * Width, BandY + perMetre * TrayAbove);
        }
        else if (empty is { Alive: true, Node.Active: true })
        {
            // An unusable measure, such as zero or infinity, is replaced by 4.
            var width = float.IsFinite(emptyWide) && emptyWide is > 0 and <= 100 ? emptyWide : 4;
            // The 0.6 is the scale LateStep gives the message, so change both together. A width of
            // 4 at an aspect of 2 gives 0.3, and 0.33 with the margin.
            var half = new Vector2(width * 0.6f / (4 * view.Aspect) + 0.03f, messageHalf[emptyLines]);
            var middle = new Vector2(MessageX, BandY);
            (low, high) = (middle - half, middle + half);
        }
        else return false;

        // Lifts both corners alike, so the height stays: with the safe area at 0 and a foot at
        // -0.01, the raise is 0.016.
        var raise = Math.Max(0, Screen.Safe.Y / Screen.Height + LowestTray - low.Y);
        (low.Y, high.Y) = (low.Y + raise, high.Y + raise);
        return true;
    }

    // One pixel of the panel's picture covers half a pixel of a view that is 1080 high.
    void PlaceTray()
    {
        var sprite = tray!.Sprite!;
        var height = 2 * Tan * TrayDepth;
        // Metres to one unit of the sprite. At 100 pixels a unit, a panel 0.1 of the view high
        // covers 108 of 1080 pixels, so 216 of the picture's, or 2.16 units.
        var unit = sprite.PixelsPerUnit * 0.5f * height / 1080;
        // The edges spring separately and may cross for a moment; a size below zero is cut to
        // zero.
        float across = Math.Max(0, trayRight.Value - trayLeft.Value), upright = Math.Max(0, trayTop.Value - trayBottom.Value);
        var span = new Vector2(across * view.Aspect, upright) * height / unit;
        var pad = trayPad / sprite.PixelsPerUnit;
        var border = sprite.Border / sprite.PixelsPerUnit;
        // The margins are added outside the wanted span, and the size never falls below the
        // borders, which would overlap.
        var size = Vector2.Max(span + new Vector2(pad.X + pad.Z, pad.Y + pad.W), new(border.X + border.Z, border.Y + border.W));
        var middle = LocalAt(new((trayLeft.Value + trayRight.Value) / 2, (trayBottom.Value + trayTop.Value) / 2), TrayDepth);
        // Centres the panel proper and not the whole picture: margins of 0.2 left and 0.4 right
        // shift it by 0.1. The second part makes up for a pivot that is off centre.
        var shift = new Vector2(pad.Z - pad.X, pad.W - pad.Y) / 2 + size * (sprite.Pivot - new Vector2(0.5f));
        tray.Node.Active = true;
        tray.Node.Scale = new(unit);
        tray.Node.LocalPosition = middle + new Vector3(shift * unit, 0);
        if (tray.Size != size) tray.Size = size;
        tray.Alpha = trayAlpha * trayFade;
    }
}
