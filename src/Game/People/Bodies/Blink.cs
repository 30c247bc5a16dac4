namespace Pennyway;

/// <summary>Sits on the node that both eyes hang on, and shuts them now and then. Eyes that rest give way to smiling lids.</summary>
[Order(Late = FrameOrder.Late.Bodies)]
public sealed class Blink : Component
{
    public const string Lids = "Lids";

    const float BlinkSeconds = 0.15f;                                     // of a blink
    const float ShutHeight = 0.06f;                                       // how high closed eyes are
    const float LidsBelow = 0.5f;                                         // lower ones give way to lids, or they'd squint
    /// <summary>A size so small that the eye vanishes within the head.</summary>
    public const float HiddenScale = 0.001f;

    Node? lids;
    float next, from = -1, shutUntil;

    /// <summary>Whether the eyes go on while the shop stands still.</summary>
    public bool OwnTime { get; set; }

    float Now => OwnTime ? Time.Real : Time.Now;

    /// <summary>Keeps the eyes shut for a while.</summary>
    public void Rest(float seconds) => (shutUntil, next) = (Now + seconds, Now);

    protected override void OnEnabled()
    {
        next = Now + Dice.Free.Range(0.5f, 4f);
        (from, shutUntil) = (-1, 0);
        Node.LocalRotation = Quaternion.Identity;
        lids = Node.Parent?.Child(Lids);
        Rest(false);
    }

    void Rest(bool resting)
    {
        Node.Scale = resting ? new(HiddenScale) : Vector3.One;
        if (lids.Alive) lids.Scale = resting ? Vector3.One : new(HiddenScale);
    }

    protected override void LateStep()
    {
        if (Now < next) return;
        if (from < 0) from = Now;
        if (Now < shutUntil && Now - from >= BlinkSeconds / 2)
        {
            from = Now - BlinkSeconds / 2;
            Rest(true);
            return;
        }
        if (lids is { Alive: true, Scale.X: > HiddenScale }) Rest(false);
        float t = (Now - from) / BlinkSeconds;
        if (t < 1)
        {
            float open = MathF.Max(ShutHeight, 1 - MathF.Sin(t * MathF.PI) * 1.15f);
            if (open < LidsBelow && lids.Alive) Rest(true);
            else Node.Scale = new(1, open, 1);
            return;
        }
        Node.Scale = Vector3.One;
        from = -1;
        next = Now + (Dice.Free.Value() < 0.2f ? 0.12f : Dice.Free.Range(2.2f, 5.5f));    // sometimes twice
    }
}
