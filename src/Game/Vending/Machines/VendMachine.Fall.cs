namespace Pennyway;

/// How a unit comes out: larger than life it leans over the edge, thinks about it, falls, bursts through the flap and bounces in the tray. The whole shop sees it.
partial class VendMachine
{
    const float ShownHigh = 0.31f, MostGrown = 2.4f;                      // metres; times its own size
    const float Pushed = 0.7f, Doubts = 0.5f, Falls = 0.3f, Leaps = 0.28f;                      // seconds
    const float HopsOut = 0.36f, LeapHigh = 0.1f;                         // metres
    const float Lean = 17;                                                // degrees, to and fro on the edge

    static readonly (float High, float Seconds)[] bounces = [(0.1f, 0.3f), (0.035f, 0.18f)];

    /// Where it is at a moment, seen from the machine: its middle, its tilt to the side, how large it is, and how flat a bounce presses it.
    readonly record struct Moment(Vector3 Middle, float Roll, float Size, float Flat = 0);

    Sequence Fall(Node unit, ProductDefinition product, bool coil, float landsAt)
    {
        var upright = Node.Rotation * UnitParts.Turn(y: product.Yaw);
        var painted = body.Posted && !open;                               // nobody sees the goods: the can on the poster comes to life
        var (from, size) = painted ? (upright, body.PaintedSize(product)) : (unit.Rotation, unit.Scale.X / product.Scale);
        var grown = Math.Clamp(ShownHigh / Math.Max(product.Size.Y, product.Size.X), painted ? 0 : size, Math.Max(size, MostGrown));
        var start = painted ? body.Painted : Vector3.Transform(unit.Position + Vector3.Transform(product.Center * size, from), Node.ToLocal);
        var edge = painted ? start : new Vector3(body.Inside(start.X, ShownHigh / 2), start.Y + (coil ? 0 : HopsOut), 0.02f - Spec.Depth);
        var chute = new Vector3(float.Lerp(start.X, body.Bin.X, 0.5f), body.ChuteY, (painted ? -0.1f : 0.1f) - Spec.Depth);
        var tray = body.Bin + new Vector3(landsAt, product.Size.Y * grown / 2, 0);
        var sounds = Heard;
        var spot = body.Spot;

        var fall = new Sequence();
        fall.With(unit);
        spot.Active = !painted;
        spot.Scale = default;
        spot.ScaleTo(1, Pushed).Ease(Ease.OutBack);
        if (painted) body.TakePainted();
        Add(Pushed, t => new(Vector3.Lerp(start, edge, Maths.Smooth(t)), (painted ? 9 : 4) * MathF.Sin(t * 25), float.Lerp(size, grown, Maths.Smooth(t))), from);
        Add(Doubts, t => new(edge, Lean * MathF.Sin(t * MathF.Tau) * (1 - 0.3f * t), grown), from);
        Add(Falls, t => new(Vector3.Lerp(edge, chute, t * t), (painted ? -360 : -150) * t * t, grown), from);
        fall.Call(Thump);
        Add(Leaps, t => new(Vector3.Lerp(chute, tray, t) + new Vector3(0, LeapHigh * 4 * t * (1 - t), 0), 360 * (t - 1), grown), upright);
        foreach (var (high, seconds) in bounces)
        {
            fall.Call(() => sounds?.Vending.Bounce(high / bounces[0].High));
            Add(seconds, t => new(tray + new Vector3(0, high * 4 * t * (1 - t), 0), 130 * high * MathF.Sin(t * MathF.Tau), grown, 0.22f * (high / bounces[0].High) * MathF.Max(0, 1 - 5 * t)), upright);
        }
        fall.Call(() =>
        {
            Put(new(tray, 0, grown), upright);
            if (sounds != null) WorldFx.Twinkle(World(tray + new Vector3(0.07f, 0.1f, -0.08f)), UnitParts.White, 3, 1.1f);
        });
        return fall;

        void Add(float seconds, Func<float, Moment> way, Quaternion turn) => fall.Append(Tween.Value(0, 1, seconds, t => Put(way(t), turn)).Ease(Ease.Linear));

        void Put(Moment now, Quaternion turn)
        {
            var held = Node.Rotation * UnitParts.Turn(z: now.Roll) * Quaternion.Inverse(Node.Rotation) * turn;
            var scale = new Vector3(1 + now.Flat / 2, 1 - now.Flat, 1 + now.Flat / 2) * now.Size;
            (unit.Rotation, unit.Scale) = (held, scale * product.Scale);
            spot.LocalPosition = now.Middle with { Z = 0.036f - Spec.Depth };
            unit.Position = World(now.Middle - new Vector3(0, now.Flat * product.Size.Y * now.Size / 2, 0)) - Vector3.Transform(product.Center * scale, held);
        }

        void Thump()
        {
            spot.Active = false;
            sounds?.Vending.Drop(!coil);
            Juice.Squash(Fixture.Body, 0.03f, 0.3f);
            Swing(Flap, 78, 0.1f, 0.12f);
        }
    }

    /// The flap is pushed, out or in, and falls back.
    static void Swing(Node flap, float degrees, float there, float stays)
    {
        flap.StopTweens();
        flap.LocalRotation = Quaternion.Identity;
        var swing = new Sequence();
        swing.With(flap);
        swing.Append(flap.TurnTo(UnitParts.Turn(x: degrees), there).Ease(Ease.OutQuad));
        swing.Wait(stays);
        swing.Append(flap.TurnTo(Quaternion.Identity, 0.45f).Ease(Ease.OutBounce));
    }
}
