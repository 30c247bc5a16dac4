/*
 * Scans goods on the belt under a sweeping finger. GunStart, for a press on a unit, and
 * GunPressNear, for one beside the goods, both call BeginSweep, which notes where each visible
 * unit lies on the screen. GunHold then lets Pass move the units that the finger went by from
 * gunFrom to gunDue, and StepGun scans those one by one; with none due, GunHold scans what
 * UnderGun finds. Both keep to the pace in gunNext. Raising, moving and firing the prop run inside
 * GunProp, so an exception there doesn't stop the scanning.
 */
namespace Pennyway;

/// The scanner gun: a finger that sweeps over the belt scans one unit after another, without the way over the glass.
partial class Checkout
{
    const float GunEvery = 0.12f;                                         // seconds from scan to scan
    const float GunReach = 0.07f;                                         // of the screen's height, beside the finger's way
    const float GunHeight = 0.16f, GunBack = 0.07f;                       // metres above the belt, and towards the viewer

    static readonly Color GunRed = new(0.93f, 0.3f, 0.3f);

    /// Owned and switched on.
    public static bool ScannerGun { get; set; }

    readonly List<(Node Item, Vector2 At)> gunFrom = [];                  // where on the screen the goods lay as the sweep began: they close up under the finger
    readonly List<Node> gunDue = [];                                      // passed by the finger, still to be scanned

    Node? gun, gunBeam;
    Vector2 gunAt;
    Vector3 gunRest;
    Tween? gunSquash;
    float gunNext;
    bool gunSweep, gunRested, gunFaulted;

    /// <summary>
    /// BeginSweep and GunPressNear use the view without a check of their own, so this has to hold
    /// before either runs.
    /// </summary>
    bool GunUsable => ScannerGun && !AutoServe && view.Alive;

    void HideGunIfOff()
    {
        if (ScannerGun || gun is not { Alive: true, Active: true }) return;
        gunSweep = false;
        gun.Active = false;
    }

    bool GunStart(int index, Vector2 at)
    {
        if (!GunUsable) return false;
        // Goes before the scan: GunScan makes the belt close up, and the places have to be noted
        // as the finger found them.
        BeginSweep(at);
        GunScan(index);
        gunNext = Time.Now + GunEvery;
        return true;
    }

    /// A press beside the goods begins a sweep too.
    bool GunPressNear(Vector2 at)
    {
        if (!GunUsable || Belt.Count == 0) return false;
        // Starting from the opposite extremes, the first visible unit sets both corners. If none
        // is visible, `low` stays at the largest value and the press is refused below.
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var (_, item) in Belt)
        {
            if (!item.Alive || OnScreen(item.Position) is not { } point) continue;
            (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
        }
        // At a height of 1080 pixels the margin is 108; below 600 pixels the minimum of 60
        // applies.
        var margin = MathF.Max(60, 0.1f * view!.PixelHeight);
        if (at.X < low.X - margin || at.Y < low.Y - margin || at.X > high.X + margin || at.Y > high.Y + margin) return false;
        // No scan has happened yet, so the first unit needn't wait for the pace.
        gunNext = 0;
        BeginSweep(at);
        return true;
    }

    void BeginSweep(Vector2 at)
    {
        (gunSweep, gunAt) = (true, at);
        gunFrom.Clear();
        gunDue.Clear();
        foreach (var (_, item) in Belt) if (item.Alive && OnScreen(item.Position) is { } point) gunFrom.Add((item, point));
        RaiseGun(at);
    }

    /// Everything the finger passed is scanned, one after the other, also once it is lifted.
    void StepGun()
    {
        if (gunDue.Count == 0 || Time.Now < gunNext) return;
        var next = gunDue[0];
        gunDue.RemoveAt(0);
        // Looked up by node, because indexes shift whenever the belt closes up. A unit that has
        // left the belt matches nothing and is dropped without touching gunNext, so the next call
        // can go straight on.
        for (var i = 0; i < Belt.Count; i++)
        {
            if (Belt[i].Item != next) continue;
            GunScan(i);
            gunNext = Time.Now + GunEvery;
            return;
        }
    }

    Vector2? OnScreen(Vector3 place)
    {
        var at = view!.ToScreen(place);
        // Without a positive depth a place gives null. The edges of the screen aren't checked, so
        // a place outside them still gets coordinates.
        return at.Z > 0 ? new(at.X, at.Y) : null;
    }

    void GunHold(Vector2 at)
    {
        MoveGun(at);
        if (view.Alive) Pass(at);
        // Units already passed go first; the one under the finger is scanned directly only when
        // none is waiting.
        if (gunDue.Count > 0 || Time.Now < gunNext || Belt.Count == 0 || !view.Alive) return;
        var index = UnderGun(at);
        if (index < 0) return;
        GunScan(index);
        gunNext = Time.Now + GunEvery;
    }

    void Pass(Vector2 at)
    {
        var way = at - gunAt;
        // Runs backwards so that RemoveAt doesn't shift entries still to be visited. Leaving
        // gunFrom also means that a unit is queued at most once in a sweep.
        for (var i = gunFrom.Count - 1; i >= 0; i--)
        {
            var (item, from) = gunFrom[i];
            // Finds the point of the finger's last stretch that is nearest to the unit. From (0,
            // 0) to (100, 0), a unit at (40, 30) gives 0.4 and a distance of 30, within the 75.6
            // pixels allowed at a height of 1080. A move of under a pixel counts as a point, which
            // avoids dividing by zero.
            var share = way.LengthSquared() < 1 ? 0 : Math.Clamp(Vector2.Dot(from - gunAt, way) / way.LengthSquared(), 0, 1);
            if ((gunAt + share * way - from).Length() > GunReach * view!.PixelHeight) continue;
            gunFrom.RemoveAt(i);
            gunDue.Add(item);
        }
        gunAt = at;
    }

    /// The unit under the finger, or the nearest beside it.
    int UnderGun(Vector2 at)
    {
        var ray = view!.RayAt(at);
        var (best, reach) = (-1, Reach);
        // Each hit shortens the reach, so the box nearest to the viewer wins.
        for (var i = 0; i < Belt.Count; i++)
            if (Belt[i].Item.IfAlive?.Get<BoxCollider>() is { } box && box.Hit(ray, reach, out var hit)) (best, reach) = (i, hit.Distance);
        if (best >= 0) return best;

        // The finger hit no box, so the nearest unit within this distance is taken: 48.6 pixels at
        // a height of 1080, and 36 from 800 downwards. If there is none, -1 is returned.
        var near = MathF.Max(36, 0.045f * view.PixelHeight);
        for (var i = 0; i < Belt.Count; i++)
        {
            if (!Belt[i].Item.Alive || OnScreen(Belt[i].Item.Position + new Vector3(0, 0.05f, 0)) is not { } point) continue;
            var away = (point - at).Length();
            if (away < near) (best, near) = (i, away);
        }
        return best;
    }

    void GunScan(int index)
    {
        var (product, item) = Belt[index];
        // Dead items, and fresh goods from level WeighedFrom on, are left to the ordinary Scan.
        if (!item.Alive || product.Storage == StorageKind.Fresh && Level >= WeighedFrom)
        {
            Scan(index);
            return;
        }
        TakeOff(index, item);
        sounds.IfAlive?.Till.Touch(product, Handling.Tap);
        Beam(item.Position + new Vector3(0, product.Size.Y / 2, 0));
        var steps = new Sequence();
        steps.With(item);
        steps.Append(item.MoveTo(item.LocalPosition + new Vector3(0, 0.05f, 0), 0.07f, Axis.Y));
        // Scanned runs as a step of the sequence, after the lift of 0.07 seconds, and the packing
        // steps follow it.
        steps.Call(() => Scanned(product, item));
        PackAfter(steps, product, item);
        Reflow();
    }

    void GunEnd()
    {
        // gunDue is left as it is, so StepGun still scans what was passed before the finger
        // lifted.
        gunSweep = false;
        if (!gun.Alive) return;
        gun.StopTweens();
        gun.Scale = Vector3.One;
        gun.MoveToWorld(gunRest, 0.25f).Ease(Ease.OutCubic);
        gun.TurnTo(Maths.Euler(0, 90, 0), 0.25f);
    }

    // The prop. It may fail; scanning goes on. ----------------------------------------------------------------------------

    void RaiseGun(Vector2 at) => GunProp(() =>
    {
        if (!gun.Alive && Catalog is { } catalog) BuildGun(catalog);
        if (!gun.Alive) return;
        // The resting place is worked out once, at the first raising with both scanner and view
        // alive: 0.22 metres from the scanner towards the viewer and 0.03 above it.
        if (!gunRested && scanner.Alive && view.Alive)
        {
            var toward = Crowd.Flat(view.Node.Position - scanner.Position);
            gunRest = scanner.Position + (toward.Length() < 1e-5f ? default : Vector3.Normalize(toward) * 0.22f) + new Vector3(0, 0.03f, 0);
            (gun.Position, gun.LocalRotation) = (gunRest, Maths.Euler(0, 90, 0));
            gunRested = true;
        }
        gun.Active = true;
        // The gun may still be gliding back to rest from the last sweep, which would pull it off
        // the finger.
        gun.StopTweens();
        gun.Scale = Vector3.One;
        MoveGun(at, whole: true);
    });

    void MoveGun(Vector2 at) => GunProp(() => MoveGun(at, whole: false));

    void MoveGun(Vector2 at, bool whole)
    {
        if (!gun.Alive || !beltFront.Alive || !view.Alive) return;
        var ray = view.RayAt(at);
        if (MathF.Abs(ray.Along.Y) < 1e-5f) return;
        // Distance along the ray to the level plane on which the gun floats. With the belt at 0.9
        // the plane is at 1.06; from a height of 1.86 with a slope of -0.8 that gives 1. Nearly
        // level rays are turned away above, and a plane behind the viewer gives no positive
        // distance.
        var far = (beltFront.Position.Y + GunHeight - ray.From.Y) / ray.Along.Y;
        if (far <= 0) return;
        var point = ray.From + ray.Along * far;
        var back = Crowd.Flat(view.Node.Position - point);
        back = back.Length() < 1e-5f ? default : Vector3.Normalize(back);
        // Each call covers 0.6 of the way that is left, so the gun trails the finger softly: 0.4
        // remains after one call and 0.16 after two. With `whole` it jumps there.
        gun.Position = Vector3.Lerp(gun.Position, point + back * GunBack, whole ? 1 : 0.6f);
        gun.Rotation = Maths.Look(Vector3.Normalize(new Vector3(0, -0.9f, 0) - back), Vector3.UnitY);
    }

    void Beam(Vector3 target) => GunProp(() =>
    {
        if (!gun.Alive || !gunBeam.Alive) return;
        var light = gunBeam;
        var muzzle = Vector3.Transform(new(0, 0.03f, 0.072f), gun.ToWorld);
        var way = target - muzzle;
        if (way.LengthSquared() < 1e-6f) return;
        light.StopTweens();
        light.Active = true;
        (light.Position, light.Rotation, light.Scale) = (muzzle, Maths.Look(way, Vector3.UnitY), new(1, 1, way.Length()));
        light.ScaleTo(new Vector3(2.4f, 1, 1), 0.09f, Axis.X).Loop(2, yoyo: true).OnDone(() => light.Active = false);
        gunSquash = Juice.Squash(gun, 0.08f, 0.12f, Vector3.One);
    });

    void GunProp(Action step)
    {
        try { step(); }
        catch (Exception fault)
        {
            // Only the first failure is logged. Later ones are swallowed too, and each leaves its
            // step undone from the point where it threw.
            if (!gunFaulted) Device.Log("[Checkout] the scanner gun's prop failed; scanning goes on without it", fault);
            gunFaulted = true;
        }
    }

    void GuardGun() => GuardScale(gun, gunSquash, Vector3.One, "scanner gun");

    void BuildGun(MarketCatalog catalog)
    {
        gun = new("ScannerGun", Node);
        Geo.Shared("ScannerGun", gun, g =>
        {
            g.Skin = new(catalog.Paint(new(1, 1, 1)));
            g.Color(new Color(0.98f, 0.95f, 0.9f)).Box(new(0, 0.03f, 0.01f), new(0.05f, 0.04f, 0.11f), 0.014f);
            g.Color(new Color(0.33f, 0.31f, 0.36f)).Box(new(0, 0.03f, 0.066f), new(0.04f, 0.028f, 0.008f), 0.004f);
            g.Color(GunRed).Ball(new(0, 0.03f, 0.071f), new(0.012f, 0.008f, 0.003f), 1);
            g.Color(new Color(0.93f, 0.5f, 0.43f)).Box(new(0, -0.02f, -0.024f), new(0.034f, 0.08f, 0.036f), 0.012f, Maths.Euler(-18, 0, 0));
            g.Color(new Color(0.98f, 0.82f, 0.4f)).Box(new(0, 0.008f, 0), new(0.014f, 0.016f, 0.02f), 0.004f);
        });
        // Hangs on Node and not on the gun, so squashing the gun doesn't distort the beam.
        gunBeam = new("Beam", Node) { Active = false };
        Geo.Shared("ScannerGunBeam", gunBeam, g =>
        {
            g.Skin = new(catalog.Paint(new(1, 0.25f, 0.25f)));
            g.Glow = 1;
            // One unit long and starting at its own origin, so that Beam can use the distance to
            // the target as the Z scale and the far end lands on it.
            g.Color(new Color(1, 0.3f, 0.3f)).Box(new(0, 0, 0.5f), new(0.006f, 0.006f, 1));
        });
    }
}
