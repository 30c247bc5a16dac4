namespace Pennyway;

/// The clock on the shop's wall; its hands follow the hour of the light and turn about their own x axis, the axis of the dial.
public sealed class WallClock : Component
{
    public Node? HourHand, MinuteHand;
    public ShopLight? Light;

    protected override void Step()
    {
        if (!Light.Alive) Light = World.First<ShopLight>();
        if (!Light.Alive) return;

        float hour = Light.Hour;
        if (MinuteHand.Alive) MinuteHand.LocalRotation = Maths.Euler(-360 * (hour - MathF.Floor(hour)), 0, 0);
        if (HourHand.Alive) HourHand.LocalRotation = Maths.Euler(-30 * (hour % 12), 0, 0);
    }
}
