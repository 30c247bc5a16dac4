/*
 * Turns a finger's sweep over the belt into scans, at least 0.12 seconds apart. Start scans the
 * touched item at once and StartBeside only begins the sweep; Hold then moves the gun and puts
 * what the finger passed into due, which Step works off one by one, and End lays the gun down.
 * Scan sends an item straight to the bag, or over the glass if it must be weighed. Nearly all
 * handling of the visible gun runs through Prop, which keeps its failures away from the scanning.
 */
namespace Pennyway;

/// <summary>The scanner gun: a finger that sweeps over the belt scans one item after another, without the way over the glass.</summary>
public sealed class ScannerGun(Checkout till)
{
    const float ScanEvery = 0.12f;                                        // seconds from scan to scan
    const float SweepReach = 0.07f;                                       // of the screen's height, beside the finger's way
    const float OverBelt = 0.16f;                                         // metres above the belt
    const float TowardsViewer = 0.07f;                                    // metres towards the viewer

    static readonly Color red = new(0.93f, 0.3f, 0.3f);

    // Where on the screen the goods lay as the sweep began: they close up under the finger.
    readonly List<(Node Item, Vector2 At)> lay = [];
    readonly List<Node> due = [];                                         // passed by the finger, still to be scanned

    Node? gun, beam;
    Node? shadow;                                                         // where it lies
    Vector2 finger;
    float nextScan;
    bool met, faulted;
    bool wasOn;                                                           // when it was last laid down or put away: others may hide it meanwhile

    public bool Sweeping { get; private set; }

    /// <summary>Whether the sweep has met no goods so far.</summary>
    public bool Idle => Sweeping && !met;

    bool On => till.Shop is { TillGear.ScannerGunOn: true };
    bool Usable => On && !till.AutoServe && till.View.Alive;

    public bool Start(int index, Vector2 at)
    {
        if (!Usable) return false;
        // Has to come before Scan: it clears met, which Scan sets. The other way round Idle would
        // hold although an item was scanned.
        BeginSweep(at);
        Scan(index);
        nextScan = Time.Now + ScanEvery;
        return true;
    }

    /// <summary>Begins a sweep with a press anywhere along the belt. Whoever comes before the goods waits for them, gun in hand.</summary>
    public bool StartBeside(Vector2 at)
    {
        if (!Usable || till.Line.Count == 0 || till.Payment.Step is not (PayStep.None or PayStep.Offer) || !AlongBelt(at)) return false;
        // No waiting time is left over from an earlier scan, so the first item met is scanned
        // without delay.
        nextScan = 0;
        BeginSweep(at);
        return true;
    }

    /// <summary>
    /// Only the height on the screen counts, whichever end of the belt appears higher. The margin
    /// is 108 pixels on a view 1080 high, and 60 on views below 600.
    /// </summary>
    bool AlongBelt(Vector2 at)
    {
        if (till.Counter is not { BeltFront: { Alive: true } front, BeltBack: { Alive: true } back }) return false;
        var view = till.View!;
        if (view.OnScreen(front.Position) is not { Y: var near } || view.OnScreen(back.Position) is not { Y: var far }) return false;
        var margin = MathF.Max(60, 0.1f * view.PixelHeight);
        return at.Y > MathF.Min(near, far) - margin && at.Y < MathF.Max(near, far) + margin;
    }

    void BeginSweep(Vector2 at)
    {
        (Sweeping, met, finger) = (true, false, at);
        lay.Clear();
        due.Clear();
        foreach (var (_, item) in till.Belt)
            if (item.Alive && till.View!.OnScreen(item.Position) is { } point) lay.Add((item, point));
        Raise(at);
    }

    /// <summary>Scans everything the finger passed, one after the other, also once it is lifted.</summary>
    public void Step()
    {
        if (wasOn != On && (gun.Alive || till.Counter.GunRest.Alive)) LieOrGo();
        // Doesn't ask for Sweeping: End leaves due as it is, so the rest is still scanned after
        // the finger is lifted.
        if (due.Count == 0 || Time.Now < nextScan) return;
        var next = due[0];
        due.RemoveAt(0);
        // Looked up by node, since each scan shifts the indexes. An item that has left the belt
        // meanwhile is dropped without setting nextScan, so the next one gets its turn at the next
        // call.
        for (var i = 0; i < till.Belt.Count; i++)
        {
            if (till.Belt[i].Item != next) continue;
            Scan(i);
            nextScan = Time.Now + ScanEvery;
            return;
        }
    }

    public void Hold(Vector2 at)
    {
        Move(at);
        if (till.View.Alive) Pass(at);
        // The queue goes first. Only when it is empty is the item under the finger looked for,
        // which also finds goods that lay doesn't hold, such as those laid down after the sweep
        // began.
        if (due.Count > 0 || Time.Now < nextScan || till.Belt.Count == 0 || !till.View.Alive) return;
        var index = UnderGun(at);
        if (index < 0) return;
        Scan(index);
        nextScan = Time.Now + ScanEvery;
    }

    void Pass(Vector2 at)
    {
        var way = at - finger;
        // Runs backwards so that RemoveAt skips no entry; items passed in the same call therefore
        // join due from the back of the belt.
        for (var i = lay.Count - 1; i >= 0; i--)
        {
            var (item, from) = lay[i];
            // Finds the nearest point on the finger's way since the last call: from (0, 0) to
            // (100, 0), with an item at (50, 30), share is 0.5 and the distance 30 pixels, within
            // the 75.6 allowed at a height of 1080. A way shorter than a pixel counts as a point,
            // which also avoids dividing by zero.
            var share = way.LengthSquared() < 1 ? 0 : Math.Clamp(Vector2.Dot(from - finger, way) / way.LengthSquared(), 0, 1);
            if ((finger + share * way - from).Length() > SweepReach * till.View!.PixelHeight) continue;
            lay.RemoveAt(i);
            due.Add(item);
            met = true;
        }
        finger = at;
    }

    // The item under the finger, or the nearest beside it.
    int UnderGun(Vector2 at)
    {
        var ray = till.View!.RayAt(at);
        var (best, reach) = (-1, TillFingers.TapReach);
        for (var i = 0; i < till.Belt.Count; i++)
        {
            if (till.Belt[i].Item.IfAlive?.Get<BoxCollider>() is not { } box) continue;
            if (box.Hit(ray, reach, out var hit)) (best, reach) = (i, hit.Distance);
        }
        if (best >= 0) return best;

        // 48.6 pixels at a height of 1080, and 36 below 800. With nothing that near, the result
        // stays -1.
        var near = MathF.Max(36, 0.045f * till.View.PixelHeight);
        for (var i = 0; i < till.Belt.Count; i++)
        {
            if (till.Belt[i].Item is not { Alive: true } item) continue;
            if (till.View.OnScreen(item.Position + new Vector3(0, 0.05f, 0)) is not { } point) continue;
            var away = (point - at).Length();
            if (away < near) (best, near) = (i, away);
        }
        return best;
    }

    void Scan(int index)
    {
        met = true;
        var (product, item) = till.Belt[index];
        // Glass.Scan takes the item off the belt itself, so this branch must return before the
        // TakeOff below.
        if (!item.Alive || till.Glass.Weighs(product))
        {
            till.Glass.Scan(index);
            return;
        }
        // Must precede the lift: it stops the item's hop and tweens and attaches it to till.Node,
        // in whose space LocalPosition is read below.
        till.Belt.TakeOff(index);
        till.OwnSounds?.Touch(product, Handling.Tap);
        Beam(item.Position + new Vector3(0, product.Size.Y / 2, 0));
        var steps = new Sequence();
        steps.With(item);
        steps.Append(item.MoveTo(item.LocalPosition + new Vector3(0, 0.05f, 0), 0.07f, Axis.Y));
        steps.Call(() => till.Sale.Count(product, item));
        till.Bag.PackAfter(steps, product, item);
        till.Belt.Reflow();
    }

    public void End()
    {
        Sweeping = false;
        if (!gun.Alive || till.Counter.GunRest is not { Alive: true } rest) return;
        gun.StopTweens();
        gun.Scale = Vector3.One;
        // The shadow returns only when the gun has arrived; Raise stops this way back if the gun
        // is taken up sooner.
        gun.MoveTo(rest.LocalPosition, 0.25f).Ease(Ease.OutCubic).OnDone(() =>
        {
            if (shadow.Alive) shadow.Active = true;
        });
        gun.TurnTo(rest.LocalRotation, 0.25f);
    }

    // The prop. It may fail; scanning goes on. ----------------------------------------------------------------------------

    // It lies on the counter while it is switched on.
    void LieOrGo() => Prop(() =>
    {
        (Sweeping, wasOn) = (false, On);
        // Built when first switched on, later only shown and hidden. wasOn is already set here, so
        // a failure isn't repeated at each Step.
        if (On && !gun.Alive && Checkout.Catalog is { } catalog && till.Counter.GunRest is { Alive: true } rest)
        {
            Build(catalog);
            (gun!.LocalPosition, gun.LocalRotation) = (rest.LocalPosition, rest.LocalRotation);
        }
        if (gun.Alive) gun.Active = On;
        if (shadow.Alive) shadow.Active = On;
    });

    void Raise(Vector2 at) => Prop(() =>
    {
        if (!gun.Alive && Checkout.Catalog is { } catalog) Build(catalog);
        if (!gun.Alive) return;
        gun.Active = true;
        if (shadow.Alive) shadow.Active = false;
        gun.StopTweens();
        gun.Scale = Vector3.One;
        Move(at, whole: true);
    });

    void Move(Vector2 at) => Prop(() => Move(at, whole: false));

    void Move(Vector2 at, bool whole)
    {
        if (!gun.Alive || !till.Counter.BeltFront.Alive || !till.View.Alive) return;
        var ray = till.View.RayAt(at);
        if (MathF.Abs(ray.Along.Y) < 1e-5f) return;
        // Where the ray meets the level plane 0.16 metres above the belt's front: with the plane
        // 0.6 below the eye and Along.Y at -0.6, far is 1. Zero or less would not lie ahead of the
        // viewer.
        var far = (till.Counter.BeltFront.Position.Y + OverBelt - ray.From.Y) / ray.Along.Y;
        if (far <= 0) return;
        var point = ray.From + ray.Along * far;
        var back = Crowd.Flat(till.View.Node.Position - point);
        back = back.Length() < 1e-5f ? default : Vector3.Normalize(back);
        // Covers 0.6 of the remaining way per call, so the gun trails the finger softly; when
        // raised it jumps there whole.
        gun.Position = Vector3.Lerp(gun.Position, point + back * TowardsViewer, whole ? 1 : 0.6f);
        gun.Rotation = Maths.Look(Vector3.Normalize(new Vector3(0, -0.9f, 0) - back), Vector3.UnitY);
    }

    void Beam(Vector3 target) => Prop(() =>
    {
        if (!gun.Alive || !beam.Alive) return;
        var light = beam;
        var muzzle = Vector3.Transform(new(0, 0.03f, 0.072f), gun.ToWorld);
        var way = target - muzzle;
        if (way.LengthSquared() < 1e-6f) return;
        light.StopTweens();
        light.Active = true;
        (light.Position, light.Rotation, light.Scale) = (muzzle, Maths.Look(way, Vector3.UnitY), new(1, 1, way.Length()));
        light.ScaleTo(new Vector3(2.4f, 1, 1), 0.09f, Axis.X).Loop(2, yoyo: true).OnDone(() => light.Active = false);
        Juice.Squash(gun, 0.08f, 0.12f, Vector3.One);
    });

    /// <summary>
    /// Logs the first fault and swallows later ones silently, since a broken prop may fail again at
    /// every Hold.
    /// </summary>
    void Prop(Action step)
    {
        try { step(); }
        catch (Exception fault)
        {
            if (!faulted) Device.Log("[Checkout] the scanner gun's prop failed; scanning goes on without it", fault);
            faulted = true;
        }
    }

    void Build(ShopCatalog catalog)
    {
        gun = new("HandScanner", till.Node);
        Geo.Shared("HandScanner", gun, g =>
        {
            g.Skin = new(catalog.Paint(Color.White));
            g.Color(new Color(0.98f, 0.95f, 0.9f)).Box(new(0, 0.03f, 0.005f), new(0.056f, 0.046f, 0.1f), 0.016f);
            g.Color(ShopPaint.Coral).Box(new(0, -0.026f, -0.034f), new(0.04f, 0.104f, 0.038f), 0.014f, Maths.Euler(18, 0, 0));
            g.Color(ShopPaint.Ink).Box(new(0, 0.03f, 0.058f), new(0.064f, 0.052f, 0.018f), 0.008f);
            g.Color(red).Box(new(0, 0.03f, 0.068f), new(0.044f, 0.012f, 0.004f), 0.002f);
            g.Color(ShopPaint.Ink).Box(new(0, -0.004f, -0.004f), new(0.014f, 0.026f, 0.014f), 0.005f);
        });
        if (till.Counter.GunRest is { Alive: true } rest)
        {
            var under = rest.LocalPosition - new Vector3(-0.01f, 0.024f, 0.02f);
            shadow = catalog.Shadow(till.Node, under, new(0.24f, 0.26f), round: true, 0.9f);
        }
        beam = new("Beam", till.Node) { Active = false };
        Geo.Shared("ScannerGunBeam", beam, g =>
        {
            g.Skin = new(catalog.Paint(new(1, 0.25f, 0.25f)));
            g.Glow = 1;
            // Reaches from z = 0 to 1, so Beam can set its length through Scale.Z alone.
            g.Color(new Color(1, 0.3f, 0.3f)).Box(new(0, 0, 0.5f), new(0.006f, 0.006f, 1));
        });
    }
}
