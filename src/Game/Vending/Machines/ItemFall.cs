namespace Pennyway;

/// <summary>How an item comes out of a vending machine, from its place or from the poster into the tray: it pushes to the front,
/// thinks about it, falls behind the glass, bumps, and bursts through the flap.
/// From there on it keeps its size. The whole shop sees it.</summary>
sealed class ItemFall
{
    public const float ShownHeight = 0.23f;                               // metres
    public const float PushSeconds = 0.5f;
    public const float DoubtSeconds = 0.4f;
    const float MostGrown = 2.4f;                                         // times its own size
    const float CrouchSeconds = 0.28f;
    const float SpringSeconds = 0.36f;
    const float FallSeconds = 0.27f;
    const float BumpSeconds = 0.2f;
    const float SinkSeconds = 0.1f;
    const float LeapSeconds = 0.3f;
    const float DiveSeconds = 0.34f;                                      // seconds, of the can on the poster
    const float RumbleSeconds = 0.3f;                                     // seconds, of it too
    const float SpringsUpBelow = 0.42f;                                   // metres: from lower down it springs up first
    const float LeapHeight = 0.13f;                                       // metres
    const float LeanDegrees = 20;                                         // degrees, to and fro on the edge
    const float ThinBehindGlass = 0.45f;                                  // of its depth, between goods and glass

    static readonly (float High, float Seconds)[] bounces = [(0.07f, 0.22f), (0.025f, 0.14f)];

    // Where it is at a moment, seen from the machine: its middle, its tilt to the side, how large it is,
    // how flat it is pressed (or stretched), and its depth.
    readonly record struct Moment(Vector3 Middle, float Roll, float Size, float Flat = 0, float Deep = ThinBehindGlass);

    public readonly Sequence Steps = new();

    readonly VendMachine machine;
    readonly Node item;
    readonly ProductDefinition product;
    readonly bool coil;
    readonly ShopSounds? sounds;
    readonly Quaternion upright, from;                                // it stands, and lies at first
    readonly float size, grown, high;                                 // times its own size, at first and then; metres
    readonly Vector3 start, edge, foot, chute, tray;                  // of its middle, on its way

    public ItemFall(VendMachine machine, Node item, ProductDefinition product, bool coil, float landsAt)
    {
        (this.machine, this.item, this.product, this.coil, sounds) = (machine, item, product, coil, machine.Heard);
        var body = Body;
        upright = machine.Node.Rotation * UnitParts.Turn(y: product.Yaw);
        var painted = body.Posted && !machine.DoorOpened;                   // nobody sees the goods: the can on the poster comes to life
        (from, size) = painted ? (upright, body.PaintedSize(product)) : (item.Rotation, item.Scale.X / product.Scale);
        grown = Math.Clamp(ShownHeight / Math.Max(product.Size.Y, product.Size.X), painted ? 0 : size, Math.Max(size, MostGrown));
        high = product.Size.Y * grown;
        var half = product.Size.X * grown / 2;
        var lies = item.Position + Vector3.Transform(product.Center * size, from);
        start = painted ? body.Painted : Vector3.Transform(lies, machine.Unit.Body.ToLocal);
        foot = new(body.Inside(body.Bin.X, half), body.WindowFoot + high / 2, 0.012f - Depth);
        edge = new(body.Inside(start.X, half), Math.Max(foot.Y, start.Y + (high - product.Size.Y * size) / 2), foot.Z);
        chute = new(foot.X, body.Bin.Y + half, 0.08f - Depth);
        tray = body.Bin + new Vector3(landsAt, high / 2, -0.01f);

        Steps.With(item);
        if (painted) Dive();
        else
        {
            if (coil) Push();
            else Crouch();
            Drops();
        }
        Burst();
    }

    MachineBody Body => machine.Body;
    float Depth => machine.Spec.Depth;

    float Grows(float t) => float.Lerp(size, grown, Maths.Smooth(t));
    static float Thins(float t) => float.Lerp(1, ThinBehindGlass, t);

    void Push()
    {
        Add(PushSeconds, t => new(Vector3.Lerp(start, edge, Maths.Smooth(t)), 4 * MathF.Sin(t * 25), Grows(t), Deep: Thins(t)), from);
        Add(DoubtSeconds, t => new(edge, LeanDegrees * MathF.Sin(t * MathF.Tau) * (1 - 0.3f * t), grown), upright);
    }

    // What lies in a column wriggles out and stands up.
    void Crouch()
    {
        Add(CrouchSeconds, Wriggle, upright);

        Moment Wriggle(float t) =>
            new(Vector3.Lerp(start, edge, Maths.Smooth(t)), 90 * (1 - Maths.Smooth(t)), Grows(t), Flat: 0.24f * t * t, Thins(t));
    }

    void Drops()
    {
        var peak = edge;
        if (edge.Y < foot.Y + SpringsUpBelow)
        {
            var most = Body.WindowTop - high / 2 - 0.02f;
            peak = new(float.Lerp(edge.X, foot.X, 0.6f), Math.Min(foot.Y + SpringsUpBelow + 0.08f, most), edge.Z);
            Steps.Call(() => sounds?.Vending.Spring());
            Add(SpringSeconds, Spring, upright);
        }
        Add(FallSeconds, t => new(Vector3.Lerp(peak, foot, t * t), 8 * t, grown, -0.18f * t), upright);
        Steps.Call(() => Bump(1));
        Add(BumpSeconds, Bounce, upright);
        Add(SinkSeconds, t => new(Vector3.Lerp(foot, new(foot.X, Body.WindowFoot - high, 0.08f - Depth), t), -8, grown), upright);

        Moment Spring(float t) =>
            new(Vector3.Lerp(edge, peak, 1 - (1 - t) * (1 - t)), -360 * Maths.Smooth(t), grown, Flat: -0.16f * (1 - t));
        Moment Bounce(float t) =>
            new(foot + new Vector3(0, 0.2f * t * (1 - t), 0), 8 * (1 - 2 * t), grown, 0.34f * (1 - t) * (1 - t));
    }

    // The can on the poster jumps up and dives into the machine.
    void Dive()
    {
        Body.TakePainted();
        var hole = start with { Z = 0.02f - Depth };
        Add(PushSeconds, t => new(start, 11 * MathF.Sin(t * 25) * t - 11, size, 0.16f * MathF.Sin(t * MathF.PI), 0.6f), upright);
        Add(DiveSeconds, Plunge, upright);
        Steps.Call(() => Bump(0.6f));
        Add(RumbleSeconds, t => new(hole, 0, 0.01f), upright);
        Steps.Call(() => Bump(1));
        Steps.Wait(0.12f);

        // over the edge of the hole, and smaller and smaller in it
        Moment Plunge(float t)
        {
            var way = Vector3.Lerp(start, hole, t * t) + new Vector3(0, 0.5f * t * (1 - t), 0);
            var large = size * (1 + 0.6f * t * (1 - t)) * (1 - 0.96f * t * t * t);
            return new(way, -11 - 349 * t, large, 0, 0.6f);
        }
    }

    void Burst()
    {
        Steps.Call(() =>
        {
            sounds?.Vending.Flap();
            VendMachine.Swing(machine.Flap, -86, 0.07f, LeapSeconds + 0.5f);
            machine.Jolt(-0.035f, -1.2f, 0, 0.4f);
            if (sounds == null) return;
            var light = machine.World(chute with { Z = -0.08f - Depth });
            WorldFx.Burst(light, FxSprites.TwinkleShape, WorldFx.Gold, 7, 0.9f, 0.075f, 0.5f);
        });
        Steps.Wait(0.05f);
        Add(LeapSeconds, Leap, upright);
        foreach (var (hop, seconds) in bounces)
        {
            var hard = hop / bounces[0].High;
            Steps.Call(() => sounds?.Vending.Bounce(hard));
            Add(seconds, t => Hops(t, hop, hard), upright);
        }
        Steps.Call(() => Put(new(tray, 0, grown, 0, 1), upright));

        // out first, then up
        Moment Leap(float t)
        {
            var way = Vector3.Lerp(chute, tray, Maths.Smooth(t)) with { Z = float.Lerp(chute.Z, tray.Z, Math.Min(3.5f * t, 1)) };
            var roll = 90 * (1 - t) * (1 - t) - 14 * MathF.Sin(t * MathF.PI);
            way += new Vector3(0, LeapHeight * 6.75f * t * t * (1 - t), 0);
            return new(way, roll, grown, -0.1f * (1 - t), float.Lerp(0.7f, 1, t));
        }

        Moment Hops(float t, float hop, float hard)
        {
            var flat = 0.26f * hard * MathF.Max(0, 1 - 4 * t);
            return new(tray + new Vector3(0, hop * 4 * t * (1 - t), 0), 110 * hop * MathF.Sin(t * MathF.Tau), grown, flat, 1);
        }
    }

    void Bump(float hard)
    {
        sounds?.Vending.Drop(!coil);
        machine.Face.ShowFace(MachineShow.Mood.Braced);
        machine.Jolt(0.085f * hard, 2.4f * hard, 0.05f * hard, 0.55f);
    }

    void Add(float seconds, Func<float, Moment> way, Quaternion turn) =>
        Steps.Append(Tween.Value(0, 1, seconds, t => Put(way(t), turn)).Ease(Ease.Linear));

    void Put(Moment now, Quaternion turn)
    {
        var held = machine.Node.Rotation * UnitParts.Turn(z: now.Roll) * Quaternion.Inverse(machine.Node.Rotation) * turn;
        var scale = new Vector3(1 + now.Flat / 2, 1 - now.Flat, (1 + now.Flat / 2) * now.Deep) * now.Size;
        (item.Rotation, item.Scale) = (held, scale * product.Scale);
        var middle = now.Middle - new Vector3(0, now.Flat * product.Size.Y * now.Size / 2, 0);
        item.Position = Vector3.Transform(middle, machine.Unit.Body.ToWorld) - Vector3.Transform(product.Center * scale, held);
        machine.Face.Watch(now.Middle);
    }
}
