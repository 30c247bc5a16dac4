/*
 * Builds and moves the floor hatch through which the stage of boxes comes up, and tells whether a
 * tap lands on it. The tap box over the pit exists from Init on, while the meshes are built the
 * first time Present shows a stage and are only switched on and off after that. Frame and leaves
 * hang on the pile's own node and stay in place; the platform hangs on `stage`, so it travels with
 * the boxes. Pit, leaves and deck take their measures from HalfX and HalfZ, which depend on Narrow
 * alone.
 */
namespace Pennyway;

// The hatch in the floor: its frame, two leaves and the platform with its steps.
partial class StockPile
{
    static readonly Color pit = new(0.27f, 0.21f, 0.24f);
    static readonly Color rim = new(0.5f, 0.56f, 0.68f);
    static readonly Color leafGreen = new(0.47f, 0.76f, 0.68f);
    static readonly Color groove = new(0.38f, 0.66f, 0.6f);
    static readonly Color batten = new(0.33f, 0.58f, 0.54f);
    static readonly Color handle = new(0.96f, 0.8f, 0.4f);
    static readonly Color frame = new(0.66f, 0.5f, 0.36f);
    static readonly Color deck = new(0.9f, 0.76f, 0.56f);
    static readonly Color stepPaint = new(0.99f, 0.93f, 0.82f);
    static readonly Color stepEdge = new(0.94f, 0.5f, 0.42f);

    const float SillDepth = 0.75f;                                        // of its depth: on the ground floor a window seat is behind it

    Node? hatch, platform, leafBack, leafFront;
    readonly List<BoxCollider> hatchTaps = [];                            // its pit with all that stands in it, and each leaf

    float HalfX => Narrow ? 0.45f : 0.63f;
    float HalfZ => Narrow ? 0.54f : 0.4f;
    float LeafWidth => 2 * HalfX + 0.06f;
    /// <summary>
    /// Slightly over half the pit's depth, so two leaves would cover it: 2 × 0.44 m against 0.8 m
    /// when wide.
    /// </summary>
    float LeafDepth => HalfZ + 0.04f;
    /// <summary>
    /// StagePlace lifts each row of boxes by this same rise, so the boxes rest on the steps that
    /// are drawn here.
    /// </summary>
    float StepRise => Narrow ? 0.24f : 0.26f;

    /// <summary>Whether a tap is on the hatch, which leads to the cellar, when there is one.</summary>
    public bool HatchHit(Ray ray, out float distance)
    {
        // The nearest hit of all the tap boxes wins. Without a hit the distance stays at MaxValue,
        // which makes the last line return false.
        distance = float.MaxValue;
        if (!store.Shop.Cellar.InUse) return false;
        foreach (var tap in hatchTaps) if (tap.Hit(ray, TapReach, out var hit)) distance = MathF.Min(distance, hit.Distance);
        return distance < TapReach;
    }

    void BuildHatchTap()
    {
        // The outer size of the rim, written out: when wide, 2 × 0.63 + 0.1 = 1.36 and 2 × 0.4 +
        // 0.1 = 0.9. It has to change together with HalfX and HalfZ.
        Vector3 size = Narrow ? new(1, 0.4f, 1.18f) : new(1.36f, 0.4f, 0.9f);
        hatchTaps.Add(new Node("HatchHit", Node).Add(new BoxCollider { Center = new(0, 0.2f, 0), Size = size, Trigger = true }));
    }

    void BuildHatch()
    {
        // Present calls this at every show. A second pass would add the leaves' colliders to
        // hatchTaps again.
        if (hatch.Alive) return;
        var (x, z) = (HalfX, HalfZ);
        hatch = Part("Hatch", Node, geo =>
        {
            geo.Color(pit).Box(new(0, 0.004f, 0), new(2 * x, 0.006f, 2 * z));
            geo.Color(rim);
            foreach (var side in Geo.Sides)
            {
                geo.Box(new(0, 0.018f, side * (z + 0.025f)), new(2 * x + 0.1f, 0.036f, 0.05f), 0.008f);
                geo.Box(new(side * (x + 0.025f), 0.018f, 0), new(0.05f, 0.036f, 2 * z), 0.008f);
            }
        });
        // Both leaves share one mesh and differ only in their transforms. This one stands nearly
        // upright behind the pit; when narrow it is cut from 0.58 to 0.435 m.
        leafBack = Part("HatchLeaf", hatch, Leaf);
        (leafBack.LocalPosition, leafBack.LocalRotation, leafBack.Scale) =
            (new(0, 0.036f, z + 0.05f), Maths.Euler(82, 180, 0), new(1, 1, Narrow ? SillDepth : 1));
        leafFront = Part("HatchLeaf", hatch, Leaf);
        (leafFront.LocalPosition, leafFront.Scale) = (new(0, 0.002f, -0.05f - z), new(1, 0.55f, 1));       // flat enough to walk over
        var (middle, whole) = (new Vector3(0, 0.02f, -LeafDepth / 2), new Vector3(LeafWidth, 0.04f, LeafDepth));
        foreach (var leaf in (ReadOnlySpan<Node>)[leafBack, leafFront])
            hatchTaps.Add(leaf.Add(new BoxCollider { Center = middle, Size = whole, Trigger = true }));
        // The deck is 0.03 m smaller than the pit on each side, so it passes through the opening.
        // Its top lies at 0.11 + 0.02 = 0.13 m, which is PalletTop, where the lowest row of boxes
        // stands.
        platform = Part("HatchPlatform", stage, geo =>
        {
            geo.Color(frame).Box(new(0, 0.045f, 0), new(2 * x - 0.16f, 0.09f, 2 * z - 0.16f));
            geo.Color(deck).Box(new(0, 0.11f, 0), new(2 * x - 0.06f, 0.04f, 2 * z - 0.06f), 0.012f);
            var depth = size.Z + 0.02f;
            // The front row stands on the deck itself. Wide has one more row and needs one step;
            // narrow has two more, on steps of 0.24 and 0.48 m. The z values are those that
            // StagePlace gives these rows.
            if (!Narrow) Stair(geo, StepRise, depth / 2, depth);
            else for (var i = 0; i < 2; i++) Stair(geo, StepRise * (i + 1), depth * i, depth);
        });
    }

    void Stair(Geo geo, float rise, float z, float depth)
    {
        var width = 2 * HalfX - 0.1f;
        geo.Color(stepPaint).Box(new(0, rise / 2 + PalletTop, z), new(width, rise, depth), 0.01f);
        // The strip sticks out 5 mm from the step's front, so the two faces do not coincide.
        geo.Color(stepEdge).Box(new(0, rise + PalletTop - 0.012f, z - depth / 2 - 0.002f), new(width, 0.024f, 0.006f));
    }

    /// <summary>
    /// The leaf reaches from z = 0 to −LeafDepth, so its node lies on the hinge edge and turning
    /// the node swings the leaf.
    /// </summary>
    void Leaf(Geo geo)
    {
        var (deep, wide) = (LeafDepth, LeafWidth);
        geo.Color(leafGreen).Box(new(0, 0.014f, -deep / 2), new(wide, 0.028f, deep), 0.008f);
        geo.Color(groove);
        for (var i = 1; i <= 3; i++) geo.Box(new(wide * i / 4 - wide / 2, 0.029f, -deep / 2), new(0.008f, 0.002f, deep - 0.02f));
        geo.Color(batten);
        foreach (var at in (ReadOnlySpan<float>)[0.25f, 0.8f]) geo.Box(new(0, 0.034f, -at * deep), new(2 * HalfX, 0.012f, 0.05f), 0.004f);
        geo.Color(handle).Box(new(0, 0.036f, -0.53f * deep), new(0.09f, 0.014f, 0.03f), 0.005f);
    }

    // One mesh for the piles of each shape.
    Node Part(string name, Node parent, Action<Geo> build) => Geo.Shared(name + (Narrow ? "_narrow" : "_wide"), parent, geo =>
    {
        // The mesh is shared by name and shape, so `build` may depend on Narrow but on nothing
        // else in which two piles differ.
        geo.Skin = new(catalog.Paint(Color.White));
        build(geo);
    });

    // Moves the hatch's leaves: the front one lies on the floor, so it only lifts and falls back.
    void FlapLeaves()
    {
        if (!leafFront.Alive || !leafBack.Alive) return;
        // When one stage replaces another, this runs again after 0.36 s, while the first flap
        // still has 0.14 s to go. Finishing that one first lets the new turns start from the
        // leaves' resting pose.
        leafFront.StopTweens(finish: true);
        leafBack.StopTweens(finish: true);
        var lift = new Sequence();
        lift.With(leafFront);
        lift.Append(leafFront.TurnTo(Maths.Euler(26, 0, 0), 0.12f).Ease(Ease.OutQuad));
        lift.Append(leafFront.TurnTo(Quaternion.Identity, 0.38f).Ease(Ease.OutBounce));
        leafBack.PunchTurn(new(10, 0, 0), 0.5f, 3, 0.5f);
    }
}
