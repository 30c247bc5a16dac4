namespace Pennyway;

/// <summary>A clock on a wall; its hands follow the hour of the light and turn about their own x axis, the axis of the dial.</summary>
public sealed class WallClock : Component
{
    public Node? HourHand, MinuteHand;

    ShopLight? light;

    protected override void Step()
    {
        light = light.IfAlive ?? World.First<ShopLight>();
        if (light != null) Set(light.Hour);
    }

    public void Set(float hour)
    {
        if (MinuteHand.Alive) MinuteHand.LocalRotation = Maths.Euler(-360 * (hour - MathF.Floor(hour)), 0, 0);
        if (HourHand.Alive) HourHand.LocalRotation = Maths.Euler(-30 * (hour % 12), 0, 0);
    }
}
