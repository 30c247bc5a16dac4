namespace Pennyway;

/// <summary>The sliding door to the staff room: open for as long as somebody asks for it, and one at a time goes through.</summary>
public sealed class StaffDoor : Component
{
    const float OpenSeconds = 0.12f;
    const float ShutSeconds = 0.2f;
    const float LongestPass = 10;                                         // seconds, then the next may go
    const float BetweenPasses = 0.5f;                                     // seconds

    /// <summary>The place in the shop before the door.</summary>
    public static readonly Vector3 BeforeDoor = new(-5.3f, 0, -2.75f);
    /// <summary>Where staff stand aside who go home, clear of the guard.</summary>
    public static readonly Vector3 HomeGoersSpot = new(-5, 0, -2.8f);
    /// <summary>Where staff come out who have work to do and go on.</summary>
    public static readonly Vector3 WorkersSpot = new(-5.75f, 0, -2.7f);
    public static readonly Vector3 Doorway = new(-6.15f, 0, GroundFloor.StaffDoorZ);
    public static readonly Vector3 Beyond = new(-7.1f, 0, GroundFloor.StaffDoorZ);

    public Node? Leaf;

    Worker? passing;
    ShopSounds? sounds;
    Vector3 home;
    float amount, velocity, until = -1, passingSince, freeAt;
    bool open;

    /// <summary>How far the door is open, from 0 to 1.</summary>
    public float Openness => amount;
    public bool Shut => amount < 0.01f;

    /// <summary>Keeps the door open for so many seconds from now.</summary>
    public void Ask(float seconds) => until = MathF.Max(until, Time.Now + seconds);

    /// <summary>Whether a worker may go through: the door is this one's until `EndPass`.</summary>
    public bool MayPass(Worker worker)
    {
        if (passing == worker) return true;
        if (passing.Alive && Time.Now - passingSince < LongestPass || Time.Now < freeAt) return false;
        (passing, passingSince) = (worker, Time.Now);
        return true;
    }

    public void EndPass(Worker worker)
    {
        if (passing != worker) return;
        passing = null;
        freeAt = Time.Now + BetweenPasses;
    }

    protected override void OnStart()
    {
        sounds = World.First<ShopSounds>();
        if (Leaf.Alive) home = Leaf.LocalPosition;
    }

    protected override void Step()
    {
        var kept = Time.Now < until;
        if (kept != open)
        {
            open = kept;
            if (sounds.Alive && InView()) sounds.Street.DoorSlide(open);
        }
        if (!open && amount == 0) return;
        amount = Maths.Damp(amount, open ? 1 : 0, ref velocity, open ? OpenSeconds : ShutSeconds, Time.Delta);
        if (!open && amount < 0.002f) amount = velocity = 0;
        if (Leaf.Alive) Leaf.LocalPosition = home - new Vector3(0, 0, amount * GroundFloor.StaffDoorWidth);
    }

    static bool InView() =>
        World.First<ShopDirector>() is { Alive: true, ViewFloor: 0, View: { Alive: true } view }
        && view.ToView(Doorway + Vector3.UnitY) is { Z: > 0, X: > -0.05f and < 1.05f };
}
