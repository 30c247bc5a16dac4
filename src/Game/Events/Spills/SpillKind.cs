namespace Pennyway;

public enum SpillKind { Juice, Eggs, Crisps, Mud }

/// What each kind of spill takes to wipe, and how large it is.
static class SpillKinds
{
    /// `Need`: finger travel on a screen 1080 pixels high; `Reach`: metres; `Scale`: of its body; the shadow's middle and size on the floor.
    public static (float Need, float Reach, float Scale, Vector2 Shadow, Vector2 ShadowSize) Of(SpillKind kind) => kind switch
    {
        SpillKind.Juice => (1700, 0.3f, 1.4f, new(0.17f, -0.1f), new(0.24f, 0.17f)),
        SpillKind.Eggs => (1900, 0.32f, 1.45f, new(-0.17f, 0.06f), new(0.38f, 0.24f)),
        SpillKind.Crisps => (1400, 0.3f, 1.5f, new(-0.12f, 0.03f), new(0.4f, 0.24f)),
        _ => (1300, 0.4f, 1, default, default),
    };

    static readonly Color[] juices = [new(1, 0.64f, 0.22f), new(0.66f, 0.4f, 0.78f), new(0.93f, 0.34f, 0.4f), new(0.98f, 0.97f, 0.93f)];

    public static Color Tint(SpillKind kind) => kind switch
    {
        SpillKind.Juice => juices[Dice.Free.Range(0, juices.Length)],
        SpillKind.Eggs => new(1, 0.78f, 0.24f),
        SpillKind.Crisps => new(0.99f, 0.8f, 0.38f),
        _ => new(0.47f, 0.35f, 0.25f),
    };
}
