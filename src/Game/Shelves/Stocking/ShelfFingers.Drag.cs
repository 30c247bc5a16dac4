namespace Pennyway;

// Drags a unit's goods and the view with the finger: they give a little beyond the ends, and past them comes the next unit.
partial class ShelfFingers
{
    const float PanMargin = 0.12f;                                        // metres that the view may go beyond the unit
    const float MostStretch = 0.3f;                                       // metres, the most that a pull stretches
    const float StretchGive = 0.55f;                                      // of the first bit of a pull
    const float FlickSpeed = 0.9f;                                        // screen widths a second
    const float Overpull = 0.1f;                                          // screen widths

    Vector2 rawPan;                                                       // where the finger would have the pan
    (Vector2 Min, Vector2 Max) dragRange;

    float MetresPerPixel => depth * 2 * Tans().V / Math.Max(1, shop.View.Alive ? shop.View.PixelHeight : Screen.Height);

    void BeginDrag()
    {
        grip = Grip.View;
        (rawPan, dragRange, velocity) = (panAt, Range(margin: true), default);
    }

    void Drag(Vector2 pixels)
    {
        if (!Unit.Alive) return;
        rawPan -= pixels * MetresPerPixel;
        panAt = new(Soft(rawPan.X, dragRange.Min.X, dragRange.Max.X), Soft(rawPan.Y, dragRange.Min.Y, dragRange.Max.Y));
        if (up.Y > 0.1f) panAt.Y = Math.Max(panAt.Y, (Unit.FootY + BoxRow.EyeLeast(shop.View) - basePosition.Y) / up.Y);
        shop.Camera.Pan = across * panAt.X + up * panAt.Y;
    }

    // Gives less and less beyond the ends, like a rubber band.
    static float Soft(float value, float low, float high)
    {
        if (value > high) return high + Pulled(value - high);
        return value < low ? low - Pulled(low - value) : value;

        static float Pulled(float over) => MostStretch * (1 - 1 / (over * StretchGive / MostStretch + 1));
    }

    void EndDrag()
    {
        if (!Unit.Alive) return;
        var unit = Unit;
        var (low, high) = Range(margin: true);
        float metre = Math.Max(MetresPerPixel, 0.00001f), far = Overpull * Screen.Width;
        if ((rawPan.X - high.X) / metre > far || Flicks(-1) && rawPan.X >= high.X - 0.01f) shop.ShelfView.JumpShelf(1);
        else if ((low.X - rawPan.X) / metre > far || Flicks(1) && rawPan.X <= low.X + 0.01f) shop.ShelfView.JumpShelf(-1);
        if (Unit == unit) PanTo(Vector2.Clamp(rawPan, low, high));

        bool Flicks(int way) => Math.Abs(velocity.X) > Math.Abs(velocity.Y) && way * velocity.X > FlickSpeed * Screen.Width;
    }
}
