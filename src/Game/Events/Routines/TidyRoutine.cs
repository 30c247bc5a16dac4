/*
 * Turns touches into tidying, trolleys first and then baskets: while Pushing holds, Press, Hold
 * and Release go to the trolley methods, afterwards to Lift. Both ways call Count, which drives
 * Progress, and whichever clears the last thing sets the end with EndIn. The constructor strews
 * the baskets and listens to Landed, so that Lands can push the tower and Step can let it swing
 * out; End undoes both. Trace leaves a posy on the stack, which the static Posy builds.
 */
namespace Pennyway;

/// <summary>The routine of the baskets: the day's used ones go back onto the stack, a tap each;
/// a finger that stays down does one after the other. The tower sways more with each, and somebody has left flowers in the last.</summary>
sealed partial class TidyRoutine : Routine
{
    public const string Kind = "baskets";

    const float StackEvery = 0.18f;                                       // seconds
    const float TowerStiffness = 120;                                     // of the tower, a second
    const float TowerDrag = 3.4f;                                         // of the tower, a second
    const float TowerPush = 70;                                           // degrees a second from the first basket
    const float TowerPushMore = 22;                                       // degrees a second more from each basket after it

    /// <summary>
    /// Must stay above near and far: static fields are set in the order they are written, and From
    /// reads rack for both.
    /// </summary>
    static readonly Vector3 rack = GroundFloor.BasketRack;
    static readonly (Vector3, Vector3, float) near = From(new(0.16f, 0.86f, -1.45f), new(-0.02f, 0.42f, -0.05f), 38);
    static readonly (Vector3, Vector3, float) far = From(new(0.62f, 1.32f, -2.3f), new(0, 0.3f, -0.34f), 37);

    readonly int thingsToTidy;                                            // baskets and trolleys
    int done;
    float next, lean, leanSpeed;
    Node? number;                                                         // of baskets on the stack: it floats up

    public override int Id => RoutineIds.Tidy;
    /// <summary>
    /// Line, View, Hint and the touch methods all ask Pushing first. Keep them in step, or the
    /// words, the camera and the finger would be about different things.
    /// </summary>
    public override string Line
    {
        get
        {
            if (Won) return Thanks;
            if (Pushing) return "Arabayı yerine sürükle";
            return Shop.Baskets.Strewn ? "Sepetlere dokun, yığına dönsünler" : "Sandıkta kalanlara da dokun";
        }
    }

    static (Vector3, Vector3, float) From(Vector3 eye, Vector3 look, float fov) => (rack + eye, rack + look, fov);

    public override (Vector3, Vector3, float) View
    {
        get
        {
            if (Pushing) return BeforeBays;
            return Shop.Baskets.Strewn ? far : near;
        }
    }

    public override (Vector2, Vector2)? Hint
    {
        get
        {
            if (Pushing) return TapOn(Grip(NextTrolley()));
            // No basket within reach means no hint.
            return Shop.Baskets.InReach.FirstOrDefault() is { } basket ? TapOn(Middle(basket)) : null;
        }
    }

    public TidyRoutine(Routines routines) : base(routines)
    {
        bays = Shop.Trolleys.Bays;
        // Counted before anything is tidied, and at least 1 because Count divides by it. Six
        // baskets and two trolleys make 8, so the first one brings Progress to 0.125.
        thingsToTidy = Math.Max(1, Shop.Baskets.Used + Shop.Trolleys.Askew);
        Shop.Baskets.Strew(true);
        // Paired with the removal in End; the baskets belong to the shop, and would otherwise go
        // on calling a routine that is over.
        Shop.Baskets.Landed += Lands;
        PutAside(World.First<GardenBasket>()?.Node);
        if (Shop.Cat.IfAlive is { Away: false } cat) Invite(cat.Home, new(0.75f, 0, 1));       // no room for her between the baskets
    }

    public override void Press(Vector2 at)
    {
        if (Pushing) Grasp(at);
        else Lift(at);
    }

    public override void Hold(Vector2 at, Vector2 moved)
    {
        // A finger that stays down lifts one basket each 0.18 s, about five a second. Press
        // doesn't ask for next, so quick single taps aren't slowed.
        if (Pushing) Haul(at);
        else if (Time.Real >= next) Lift(at);
    }

    public override void Release(Vector2 at)
    {
        if (Pushing) Release();
    }

    internal static Vector3 Middle(Node basket) => basket.Position + new Vector3(0, 0.1f, 0);

    void Count() => Progress = ++done / (float)thingsToTidy;

    void Lift(Vector2 at)
    {
        next = Time.Real + StackEvery;
        // Takes the basket nearest to the finger on the screen, however far away, so a tap
        // anywhere helps. With none in reach MinBy gives null and nothing happens.
        if (Won || Shop.Baskets.InReach.MinBy(one => Vector2.Distance(at, OnScreen(Middle(one)))) is not { } basket) return;
        Company?.Notice(Middle(basket), 2, quietly: true);
        Shop.Baskets.Tidy(basket);
        Count();
        Buzz();
        // Reached only when no trolley is askew, since Pushing keeps touches away from here; no
        // used basket left therefore means all is done.
        if (Shop.Baskets.Used > 0) return;
        EndIn(Company != null ? 4 : 2.4f);
        Company?.LeapTo(Shop.Baskets.Crate with { Y = 0.11f }, box: true);      // at last it is empty
        Sounds.Sparkle();
        Stars(rack + new Vector3(0.2f, 0.5f, -0.2f), 5);
    }

    // The tower sways, and large numbers count.
    void Lands(int stacked)
    {
        // Even and odd baskets push to opposite sides, harder as the stack grows: the first gives
        // -92 degrees a second, the second +114, the third -136.
        leanSpeed += (stacked % 2 == 0 ? 1 : -1) * (TowerPush + TowerPushMore * stacked);
        var above = Shop.Baskets.Top.Position + new Vector3(0.3f, 0.02f, -0.1f);
        var color = Won ? new Color(0.9f, 0.45f, 0.35f) : new Color(0.98f, 0.74f, 0.3f);
        number.IfAlive?.DestroyNow();                                     // the next one would make way for it, down to the edge
        number = WorldFx.Float(CardKit.Number(stacked), above, color, Catalog.Font, 1.1f + 0.05f * stacked);
        // Started from the landing and not from the tap, so the stack is complete before the trace
        // is left on it.
        if (Won) Tween.After(0.75f, LeaveTrace, Props).Real();
    }

    public override void Step()
    {
        // Pulls the lean back towards 0 while the drag wears the swing down. It runs on real time,
        // like the tweens here.
        Maths.Swing(ref lean, ref leanSpeed, 0, TowerStiffness, TowerDrag, Time.RealDelta);
        Shop.Baskets.Lean(lean);
    }

    public override void End()
    {
        Shop.Baskets.Landed -= Lands;
        Shop.Baskets.Lean(0);
        base.End();
        Shop.Baskets.Strew(false);
    }

    // Flowers for tomorrow's first shopper -------------------------------------------------------------------------------------

    protected override void Trace()
    {
        // The child is found by the name that Posy gives its flowers, so the two must match.
        if (Shop.Traces.Leave(Kind, extraDays: 1)?.Child("Posy") is not { } posy) return;
        // Starts from nothing and grows to 1.1, the scale Posy sets for flowers that are simply
        // there.
        posy.Scale = default;
        posy.ScaleTo(1.1f, 0.45f).Ease(Ease.OutBack).Real();
        Sounds.Friend();
        Stars(posy.Position + new Vector3(0, 0.15f, 0), 4);
    }

    internal static bool Posy(ShopDirector shop, Node place, string about)
    {
        if (!shop.Baskets.There) return false;
        var flowers = Geo.Shared("BasketPosy", place, default, new(shop.Catalog.Toon), g =>
        {
            g.Smoothed = true;
            for (var i = 0; i < 9; i++)
            {
                // Each flower is turned 2.4 radians, about 137.5 degrees, from the one before, so
                // the nine spread round without lining up.
                var (sin, cos) = MathF.SinCos(i * 2.4f);
                // Heights go 0.13, 0.16, 0.19 and start over; the first flower is kept in the
                // middle.
                var bloom = new Vector3(i == 0 ? 0 : 0.075f * cos, 0.13f + 0.03f * (i % 3), 0.045f * sin - 0.02f);
                var root = new Vector3(0.01f * cos, 0, 0.01f * sin);
                g.Color("6DB35E").Tube(root, bloom, 0.004f, 5);
                g.Color((i % 3) switch { 0 => "FFFDF7", 1 => "F7A3B5", _ => "FFD65C" });
                g.Petals(bloom, 0.042f, Vector3.Normalize(new(0.5f * cos, 0.8f, -0.9f)), i % 3 == 2 ? "F58A3C" : "FFC83D");
                var leaf = Vector3.Normalize(new(cos, 0.5f, sin));
                g.Color("5FA35B").Leaf(root with { Y = 0.03f }, leaf, Vector3.UnitY, 0.1f, 0.04f, g.Skin!, 0.02f);
            }
            g.Color("F0637A").Lathe(new(0, 0.02f, 0), [0.018f, 0, 0.021f, 0.012f, 0.018f, 0.024f], 12);
        });
        flowers.Name = "Posy";
        place.Attach(shop.Baskets.Top);                                   // it goes with the basket
        (flowers.LocalPosition, flowers.LocalRotation, flowers.Scale) = (new(0.01f, 0.085f, -0.085f), Maths.Euler(-52, 8, 0), new(1.1f));
        return true;
    }
}
