namespace Pennyway;

public enum SpillKind { Juice, Eggs, Crisps, Mud }

/// <summary>All that makes one kind of spill. A new kind is a name above and a row below; what a row forgets doesn't compile.</summary>
sealed record SpillLook(SpillKind Kind)
{
    /// <summary>How far a finger rubs to wipe the spill away, in pixels of a screen 1080 pixels high.</summary>
    public required float Need { get; init; }
    public required float Reach { get; init; }                            // metres
    /// <summary>The scale of the spill's body.</summary>
    public required float Scale { get; init; }
    public required (Vector2 Middle, Vector2 Size) Shadow { get; init; }  // on the floor
    public required Color[] Tints { get; init; }
    public required (int Count, Action<Geo, int, Color> Build)? Body { get; init; }       // how many there are; null: footprints
    public required Action<ShopSounds>? Falls { get; init; }
    public required (float Grown, float Child) Chance { get; init; }      // beside the others'; mud comes with the rain

    static readonly SpillLook[] all =
    [
        new(SpillKind.Juice)
        {
            Need = 1700,
            Reach = 0.3f,
            Scale = 1.4f,
            Shadow = (new(0.07f, -0.04f), new(0.24f, 0.17f)),
            Chance = (0.34f, 0.6f),
            Body = (3, SpillBodies.Juice),
            Tints = [new(1, 0.64f, 0.22f), new(0.66f, 0.4f, 0.78f), new(0.93f, 0.34f, 0.4f), new(0.98f, 0.97f, 0.93f)],
            Falls = sounds => sounds.Work.WaterPot(),
        },
        new(SpillKind.Eggs)
        {
            Need = 1900,
            Reach = 0.32f,
            Scale = 1.45f,
            Shadow = (new(-0.17f, 0.06f), new(0.38f, 0.24f)),
            Chance = (0.33f, 0.2f),
            Body = (2, SpillBodies.Eggs),
            Tints = [new(1, 0.78f, 0.24f)],
            Falls = sounds => { sounds.Crunch(); sounds.Pickup(); },
        },
        new(SpillKind.Crisps)
        {
            Need = 1400,
            Reach = 0.3f,
            Scale = 1.5f,
            Shadow = (new(-0.12f, 0.03f), new(0.4f, 0.24f)),
            Chance = (0.33f, 0.2f),
            Body = (3, SpillBodies.Crisps),
            Tints = [new(0.99f, 0.8f, 0.38f)],
            Falls = sounds => { sounds.Bag(); sounds.Crunch(); },
        },
        new(SpillKind.Mud)
        {
            Need = 1300,
            Reach = 0.4f,
            Scale = 1,
            Shadow = default,
            Chance = default,
            Body = null,
            Tints = [new(0.47f, 0.35f, 0.25f)],
            Falls = null,
        },
    ];

    public static SpillLook Of(SpillKind kind) => all[(int)kind];

    public Color Tint => Tints.Length == 1 ? Tints[0] : Tints[Dice.Free.Range(0, Tints.Length)];

    /// <summary>The kind of spill that a grown-up or a child lets fall.</summary>
    public static SpillKind Dropped(bool child) =>
        all[Dice.Free.Draw(all, look => child ? look.Chance.Child : look.Chance.Grown)].Kind;
}
