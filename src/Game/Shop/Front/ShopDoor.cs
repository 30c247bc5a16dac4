namespace Pennyway;

/// <summary>The shop's sliding front door: opens for whoever stands before it, or as long as somebody holds it.</summary>
public sealed class ShopDoor : Component
{
    public const float DoorX = -1.95f;
    const float ZoneHalfWidth = 0.95f;                                    // metres to either side of the doorway
    const float ZoneInside = -1.3f;                                       // z
    const float ZoneOutside = 1.15f;                                      // z
    const float ShutAfter = 1;                                            // seconds of an empty zone until it shuts
    const float ChimeAfter = 1.2f;                                        // seconds of an empty zone until the bell greets again
    const float OpenTime = 0.16f;                                         // seconds
    const float ShutTime = 0.32f;                                         // seconds

    public Node? LeftLeaf, RightLeaf, LedOn, LedOff, Bell;
    /// <summary>How many metres a leaf slides.</summary>
    public float LeafTravel = 0.73f;

    Vector3 leftHome, rightHome;
    float amount, velocity, clear = 10, heldUntil = -1;
    bool open;
    ShopSounds? sounds;

    /// <summary>How far the door is open, from 0 to 1.</summary>
    public float Openness => amount;

    /// <summary>Whether the door is shut at once, and nobody opens it.</summary>
    public bool Locked
    {
        get;
        set
        {
            field = value;
            if (!value) return;
            (open, amount, velocity) = (false, 0, 0);
            Lights(false);
        }
    }

    /// <summary>Whether the door slides shut and stays so, whoever stands before it.</summary>
    public bool KeptShut { get; set; }

    public void HoldOpen(float seconds) => heldUntil = MathF.Max(heldUntil, Time.Now + seconds);

    protected override void OnCreated()
    {
        if (LeftLeaf.Alive) leftHome = LeftLeaf.LocalPosition;
        if (RightLeaf.Alive) rightHome = RightLeaf.LocalPosition;
        Lights(false);
    }

    protected override void OnStart() => sounds = World.First<ShopSounds>();

    protected override void Step()
    {
        if (!Locked && !KeptShut && (Time.Now < heldUntil || Occupied()))
        {
            if (!open) Open();
            (open, clear) = (true, 0);
        }
        else
        {
            clear += Time.Delta;
            if (open && (KeptShut || clear > ShutAfter)) Shut();
        }
        amount = Maths.Damp(amount, open ? 1 : 0, ref velocity, open ? OpenTime : ShutTime, Time.Delta);

        float slid = Math.Clamp(amount, 0, 1) * LeafTravel;
        if (LeftLeaf.Alive) LeftLeaf.LocalPosition = leftHome - new Vector3(slid, 0, 0);
        if (RightLeaf.Alive) RightLeaf.LocalPosition = rightHome + new Vector3(slid, 0, 0);
    }

    void Open()
    {
        if (clear > ChimeAfter) Chime();
        Slide(true);
        Lights(true);
    }

    void Shut()
    {
        open = false;
        Slide(false);
        Lights(false);
    }

    void Lights(bool on)
    {
        LedOn?.Active = on;
        LedOff?.Active = !on;
    }

    // Whoever walks up to the door opens it.
    static bool Occupied()
    {
        foreach (ref readonly var body in Crowd.Bodies)
            if (body.Node.Alive && body.Walker.Alive && body.Walker.OpensDoors && InZone(body.Node.Position)) return true;
        return false;
    }

    static bool InZone(Vector3 at) =>
        at.Z is > ZoneInside and < ZoneOutside && MathF.Abs(at.X - DoorX) < ZoneHalfWidth && at.Y < ShopFloors.Height - 1;

    void Chime()
    {
        if (sounds.Alive) sounds.Street.DoorChime();
        if (!Bell.Alive) return;
        Bell.StopTweens(finish: true);
        Bell.PunchTurn(new(14, 0, 38), 1.6f, 9, 0.9f);
    }

    void Slide(bool opening)
    {
        if (sounds.Alive) sounds.Street.DoorSlide(opening);
    }
}
