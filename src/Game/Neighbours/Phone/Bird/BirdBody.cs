using static System.MathF;

namespace Pennyway;

/// <summary>The delivery bird as one sees it: flies the ways it is given, pecks, and sits on its perch like a budgie.</summary>
public sealed class BirdBody : Component
{
    const float TurnSpeed = 540;                                          // degrees a second
    const float MostBank = 34;                                            // degrees at most
    const float FlyingBeats = 8.5f;                                       // of its wings in a second
    const float HoveringBeats = 11;                                       // the same in one place
    const float EaseSpeed = 9;                                            // a second
    const float LoadScale = 0.62f;                                        // of a product's own

    readonly BirdFlight flight = new();
    BirdModel model = null!;
    float beat, stroke = 1, nose, bank, yaw, faces = float.NaN;
    float peckUntil, hopAt, hopSince = -10, preenAt, preenSince = -10, side = 1;

    /// <summary>Whether it is at rest at the end of its way, on its feet or in the air.</summary>
    public bool Arrived => flight.Arrived;
    public bool Perched { get; private set; }
    Node? Load { get; set; }

    public static BirdBody Create(Node parent, ShopCatalog catalog, Vector3 at, Vector3 facing)
    {
        var model = new BirdModel(parent, catalog);
        var bird = model.Root.Add(new BirdBody { model = model });
        bird.Warp(at, facing);
        return bird;
    }

    protected override void OnDestroyed() => Load.IfAlive?.Destroy();

    // What it is told ------------------------------------------------------------------------------------------------------------

    public void FlyTo(Vector3 to)
    {
        BirdWays.Plan(flight.Position, to, flight.Way);
        Go();
    }

    /// <summary>Sends it straight to a place.</summary>
    public void FlyStraight(Vector3 to)
    {
        flight.Way.Clear();
        flight.Way.Add(to);
        Go();
    }

    void Go()
    {
        flight.Begin();
        (Perched, faces) = (false, float.NaN);
    }

    /// <summary>Puts the bird somewhere at once.</summary>
    public void Warp(Vector3 at, Vector3 facing)
    {
        flight.Put(at);
        Face(facing);
        yaw = faces;
        PlaceNode();
    }

    public void Face(Vector3 direction) => faces = Maths.Yaw(direction);

    public void Perch(Vector3 facing)
    {
        Perched = true;
        Face(facing);
        (hopAt, preenAt) = (Time.Now + Dice.Free.Range(1.5f, 3.5f), Time.Now + Dice.Free.Range(4, 8));
    }

    public void Peck(float seconds) => peckUntil = Time.Now + seconds;

    public void TakeLoad(Node item)
    {
        Load = item;
        item.StopTweens();
        var size = item.Scale * LoadScale / model.Root.WorldScale.Y;
        item.Attach(model.Claws, keepWorld: true);
        item.MoveTo(new(0, -0.11f, 0), 0.18f);
        item.TurnTo(Quaternion.Identity, 0.18f);
        item.ScaleTo(size, 0.18f);
    }

    public Node? LetGo()
    {
        var item = Load.IfAlive;
        Load = null;
        item?.StopTweens();
        item?.Attach(null, keepWorld: true);
        return item;
    }

    // How it moves -----------------------------------------------------------------------------------------------------------------

    protected override void Step()
    {
        float seconds = Time.Delta;
        if (seconds <= 0) return;
        flight.Step(seconds);
        if (Perched) SitStill();
        else Flap(seconds);
        PlaceNode();
    }

    void Flap(float seconds)
    {
        var velocity = flight.Velocity;
        var level = Crowd.Flat(velocity);
        float fast = level.Length(), turn = 0;
        var wanted = fast > 0.3f ? Maths.Yaw(velocity) : faces;
        if (!float.IsNaN(wanted))
        {
            turn = MathF.IEEERemainder(wanted - yaw, 360);
            yaw += Math.Clamp(turn, -TurnSpeed * seconds, TurnSpeed * seconds);
        }
        // Three strokes, then a short glide on its way; it works hard while it climbs, carries or hovers.
        bool glides = fast > 2 && velocity.Y < 0.3f && Load == null && beat % 4 > 3;
        float ease = 1 - Exp(-EaseSpeed * seconds);
        stroke += ((glides ? 0.12f : 1) - stroke) * ease;
        nose += (NoseDown(velocity.Y, fast) - nose) * ease;
        bank += (Math.Clamp(turn, -MostBank, MostBank) - bank) * ease;
        beat = (beat + seconds * (fast < 0.5f ? HoveringBeats : FlyingBeats)) % 4096;
        model.Fly(beat % 1, stroke, nose, bank);
    }

    // Degrees: it looks ahead on its way, and down at what it pecks.
    float NoseDown(float climbs, float fast) =>
        Time.Now < peckUntil ? 34 + 16 * Sin(Time.Now * 22) : Math.Clamp(24 - 9 * climbs, -8, 40) * Min(1, fast / 2);

    void SitStill()
    {
        float now = Time.Now;
        yaw += Math.Clamp(MathF.IEEERemainder(faces - yaw, 360), -360 * Time.Delta, 360 * Time.Delta);
        if (now >= hopAt) (hopSince, hopAt, side) = (now, now + Dice.Free.Range(2.2f, 4.5f), Dice.Free.Value() < 0.5f ? -1 : 1);
        if (now >= preenAt) (preenSince, preenAt) = (now, now + Dice.Free.Range(6, 11));
        float hop = Arc((now - hopSince) / 0.28f), looks = Arc((now - hopSince - 0.3f) / 1.3f), preen = Arc((now - preenSince) / 1.1f);
        var look = side * (26 * looks * (1 - preen) + 62 * preen);
        var bow = 26 * preen + 3 * Sin(now * 9) * preen;
        var ruffle = Max(0.5f * hop, preen * (0.5f + 0.5f * Sin(now * 26)));
        model.Sit(0.024f * hop, look, bow, side * 9 * looks, ruffle);
    }

    static float Arc(float share) => share is > 0 and < 1 ? Sin(PI * share) : 0;

    void PlaceNode()
    {
        Node.Position = flight.Position;
        Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw * PI / 180);
    }
}
