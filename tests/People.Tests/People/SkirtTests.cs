/*
 * Measures whether feet, hands or a skirt's waist come through the cloth while a body moves.
 * Dressed makes a merged and active body, the animator is stepped frame by frame, and Shown works
 * out where the corners of a piece are in that pose. Outside and Inside then send a level line
 * from the body's middle through or past a point and let Left find where it crosses the cloth's
 * triangles. All of them need corners in world space, taken after the same step, and give metres.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>Whoever walks in a long skirt keeps the feet under it.</summary>
public class SkirtTests : InEmptyScene
{
    [Theory]
    [InlineData("Bottom_43", "Hair_5")]
    [InlineData("Bottom_44", "Hair_5")]
    [InlineData("Bottom_45", "Hair_5")]
    [InlineData("Top_51", "Hair_5")]
    [InlineData("Bottom_45", "Hair_4")]                                   // an old one
    [InlineData("Bottom_45", "Hair_5", 200)]                              // degrees a second, round a corner
    public void No_foot_comes_through_a_skirt(string skirt, string hair, float turns = 0)
    {
        // Each frame moves the body 1.05 / 60 m, which is 1.75 cm, and at 200 degrees a second
        // turns it by about 3.3 degrees.
        const float pace = 1.05f, frame = 1 / 60f;
        var body = InSkirt(skirt, hair);
        var (cloth, shoes, animator) = (Garment.Of(skirt)!.Mesh, Garment.Of("Shoes_5")!.Mesh, body.Node.Get<Animator>()!);
        animator.Play("Walk");
        float most = 0;
        for (int i = 0; i < 90; i++)
        {
            body.Node.Rotation *= Maths.Euler(0, turns * frame, 0);
            body.Node.Position += body.Node.Forward * pace * frame;
            // The step comes after moving the body and before measuring, so that cloth, shoes and
            // the body's position belong to the same frame.
            host.Step(frame);
            most = MathF.Max(most, Outside(cloth, Shown(cloth, animator), Shown(shoes, animator), body.Node.Position));
        }
        // Up to one centimetre is let through.
        Assert.InRange(most, 0, 0.01f);
    }

    [Theory]
    [InlineData("Bottom_45")]
    [InlineData("Bottom_46")]                                             // the widest
    [InlineData("Top_50")]                                                // a dress
    [InlineData("Top_40")]                                                // long coats
    [InlineData("Top_64")]
    public void No_hand_comes_through_a_skirt(string skirt)
    {
        const float beside = 0.43f;                                       // metres from the middle: of arms held out only the hands
        var body = InSkirt(skirt, "Hair_5");
        var (cloth, skin, animator) = (Garment.Of(skirt)!.Mesh, Garment.Of("Body_2")!.Mesh, body.Node.Get<Animator>()!);
        // Picks the corners by the unposed mesh, where the arms are held out. The numbers stay
        // good for every pose, because Shown keeps the order of the corners.
        int[] hands = [.. Enumerable.Range(0, skin.Positions.Length).Where(i => MathF.Abs(skin.Positions[i].X) > beside)];
        foreach (var clips in (Clip[][])[Catalog.GrownClips!, Catalog.ElderClips!, Catalog.ChildClips!])
            foreach (var state in (string[])["Walk", "Idle", "Sway", "Sigh", "Idle4"])
            {
                // The same state names exist in each set of clips, so Play has to follow the
                // change to start the right one.
                animator.States = clips;
                animator.Play(state);
                // 50 steps of 1/30 s watch each state for about 1.7 seconds.
                for (int i = 0; i < 50; i++)
                {
                    host.Step(1 / 30f);
                    var (hangs, shown) = (Shown(cloth, animator), Shown(skin, animator));
                    var deep = hands.Max(hand => Inside(cloth, hangs, shown[hand], body.Node.Position));
                    Assert.True(deep < 0.01f, $"{100 * deep:0.0} cm at {animator.Progress:0.00} of {state}");
                }
            }
    }

    // Its waist doesn't come through wool when the back bends.
    [Theory]
    [InlineData(0, 30, 0)]                                                // degrees: turned
    [InlineData(20, 0, 0)]                                                // bowed
    [InlineData(-15, 0, 0)]
    [InlineData(0, 0, 15)]                                                // leaning aside
    public void A_skirt_stays_under_a_jumper(float bowed, float turned, float leaning)
    {
        const float hem = 0.47f;                                          // metres over the floor, and below the sleeves
        var body = Dressed("Bottom_44", "Top_75");                        // yellow under blue
        var animator = body.Node.Get<Animator>()!;
        host.Step(1 / 60f);
        // One step first gives the body a pose. Then the animator is switched off, or it could
        // write over the spine that is bent by hand below.
        animator.Enabled = false;
        animator.Find(Bone.Spine)!.LocalRotation *= Maths.Euler(bowed, turned, leaning);
        List<SkinRenderer> drawn = [];
        Outfit.Drawn(body.Node, drawn);
        // Skirt and jumper are merged into one mesh here, so exactly one renderer is expected, and
        // the two can be told apart only by their colours.
        var (mesh, bones) = (Assert.Single(drawn).Mesh!, drawn[0].Bones);
        // The merged mesh numbers its bones by the renderer's own list, so they are looked up
        // there and not through the animator.
        var shown = Shown(mesh, bone => bones[bone]!);
        // Three corner numbers in a row make a triangle. Only those between 0.4 and 0.8 m in the
        // unposed mesh matter, where jumper and skirt overlap.
        var trunk = mesh.Triangles[0].Chunk(3).Where(corners => corners.All(corner => mesh.Positions[corner].Y is > 0.4f and < 0.8f)).ToArray();
        var jumper = trunk.Where(corners => IsBlue(corners[0])).ToArray();
        // Without this, a jumper that isn't found would let the test pass with nothing compared.
        Assert.NotEmpty(jumper);
        // Neighbouring triangles share corners, and Distinct has each skirt corner measured once.
        foreach (var corner in trunk.Where(corners => !IsBlue(corners[0])).SelectMany(static corners => corners).Distinct())
        {
            // Lower than this the jumper doesn't cover the skirt, so there is nothing to come
            // through.
            if (mesh.Positions[corner].Y < hem) continue;
            // The middle is lifted to the corner's height, which makes the way level.
            var way = shown[corner] - body.Node.Position with { Y = shown[corner].Y };
            // A way that crosses the wool before it reaches the skirt's corner means that the
            // corner is outside. The share left times the length is how far, and 2 mm are allowed.
            foreach (var wool in jumper)
                if (Left(shown[corner], way, shown[wool[0]], shown[wool[1]], shown[wool[2]]) is { } left)
                    Assert.True(left * way.Length() < 0.002f, $"{100 * left * way.Length():0.0} cm out of it at {mesh.Positions[corner]}");
        }

        // The jumper is blue and the skirt yellow, so more blue than red means wool.
        bool IsBlue(int corner) => mesh.Colors[corner].B > mesh.Colors[corner].R;
    }

    /// <summary>The player dresses staff anew wherever they are.</summary>
    [Fact]
    public void Who_puts_on_a_long_skirt_while_walking_takes_short_steps_at_once()
    {
        var pool = new BodyPool(new Node("Street"), Catalog, 0.8f);
        var body = pool.Take()!;
        var animator = body.Node.Get<Animator>()!;
        Wear("Bottom_14");
        pool.Activate(body);
        animator.Play("Walk");
        float free = Stride();
        // The body keeps walking through the change: Play isn't called again, so the short steps
        // must come from the dressing itself.
        Wear("Bottom_45");
        // The lower limit matters too: a body that stopped walking would have almost no stride and
        // must not pass.
        Assert.InRange(Stride(), 0.3f * free, 0.8f * free);

        void Wear(string bottom)
        {
            // Dress only chooses the pieces; Merge has to follow each time for them to become one
            // body.
            pool.Dress(body, ["Body_2", "Face_B1", "Hair_5", "Shoes_5", "Top_7", bottom]);
            pool.Merge(body);
        }

        // metres between both feet, at most
        float Stride()
        {
            float most = 0;
            for (int i = 0; i < 60; i++)
            {
                host.Step(1 / 60f);
                // The first 16 of the 60 frames don't count, so that a wide step from before the
                // change isn't measured.
                if (i > 15)
                    most = MathF.Max(most, Vector3.Distance(animator.Find(Bone.FootL)!.Position, animator.Find(Bone.FootR)!.Position));
            }
            return most;
        }
    }

    /// <summary>
    /// A dress or coat is a top and goes over Bottom_14; a real skirt is worn with Top_7.
    /// </summary>
    PoolBody InSkirt(string skirt, string hair) =>
        skirt.StartsWith("Top", StringComparison.Ordinal) ? Dressed("Bottom_14", skirt, hair) : Dressed(skirt, "Top_7", hair);

    /// <summary>
    /// The body is dressed and merged before it is activated, so the first frame already shows it
    /// complete.
    /// </summary>
    PoolBody Dressed(string bottom, string top, string hair = "Hair_5")
    {
        var pool = new BodyPool(new Node("Street"), Catalog, 0.8f);
        var body = pool.Take()!;
        pool.Dress(body, ["Body_2", "Face_B1", hair, "Shoes_5", top, bottom]);
        pool.Merge(body);
        pool.Activate(body);
        return body;
    }

    // How far the cloth hangs outside of a point at its height, in metres.
    static float Inside(Mesh pattern, Vector3[] cloth, Vector3 point, Vector3 middle)
    {
        const float waist = 0.5f;                                         // metres over the floor: higher up are sleeves
        float most = 0;
        int[] corners = pattern.Triangles[0];
        // The level way from the middle to the point. Passing point + way to Left starts the line
        // at the point and lets it run on outwards for the same length. With a hand 0.30 m out and
        // cloth at 0.35 m, the crossing comes after 0.05 / 0.30 of it, so 1 - left gives back 0.05
        // m. Cloth more than twice as far out isn't met and counts as 0.
        var way = point - middle with { Y = point.Y };
        for (int i = 0; i < corners.Length; i += 3)
            if (pattern.Positions[corners[i]].Y < waist
                && Left(point + way, way, cloth[corners[i]], cloth[corners[i + 1]], cloth[corners[i + 2]]) is { } left)
                most = MathF.Max(most, (1 - left) * way.Length());
        return most;
    }

    // The farthest that a corner of a shoe lies outside of the cloth at its height, in metres.
    static float Outside(Mesh pattern, Vector3[] cloth, Vector3[] shoes, Vector3 middle)
    {
        float most = 0;
        int[] corners = pattern.Triangles[0];
        foreach (var shoe in shoes)
        {
            // The line runs from the middle to the shoe. With a shoe 0.30 m out and cloth at 0.20
            // m, a third of the way is left behind the cloth, which makes 0.10 m outside.
            // Triangles of the lining are left out, because a crossing so near the middle would
            // count almost the whole way.
            var way = shoe - middle with { Y = shoe.Y };
            for (int i = 0; i < corners.Length; i += 3)
                if (!Lining(corners[i]) && !Lining(corners[i + 1]) && !Lining(corners[i + 2])
                    && Left(shoe, way, cloth[corners[i]], cloth[corners[i + 1]], cloth[corners[i + 2]]) is { } left)
                    most = MathF.Max(most, left * way.Length());
        }
        return most;

        // closes the skirt from below, at its middle
        bool Lining(int corner) => pattern.Positions[corner] is { X: > -0.01f and < 0.01f, Z: > -0.01f and < 0.01f };
    }

    // The share of the way to a point that is left behind a triangle; null when the way misses it.
    static float? Left(Vector3 point, Vector3 way, Vector3 a, Vector3 b, Vector3 c)
    {
        // Finds where a line meets a triangle, starting from point - way. u and v place the
        // crossing within the triangle, and `at` is the share of the way gone until there.
        Vector3 ab = b - a, ac = c - a, across = Vector3.Cross(way, ac), from = point - way - a, up = Vector3.Cross(from, ab);
        float size = Vector3.Dot(ab, across);
        // The way runs along the triangle's plane, or the triangle has no area. Dividing by such a
        // size would give useless numbers.
        if (MathF.Abs(size) < 1e-9f) return null;
        float u = Vector3.Dot(from, across) / size, v = Vector3.Dot(way, up) / size, at = Vector3.Dot(ac, up) / size;
        // u and v from 0 and together at most 1 mean inside the triangle, its edges included. A
        // crossing exactly at the start or end of the way doesn't count. Met at 0.75, the result
        // is 0.25.
        return u >= 0 && v >= 0 && u + v <= 1 && at is > 0 and < 1 ? 1 - at : null;
    }

    /// <summary>Where a piece's corners are in this pose.</summary>
    internal static Vector3[] Shown(Mesh mesh, Animator animator) => Shown(mesh, bone => animator.Find((Bone)bone)!);

    /// <summary>
    /// Takes the bones from the caller, because a single piece and a merged mesh number them
    /// differently.
    /// </summary>
    internal static Vector3[] Shown(Mesh mesh, Func<int, Node> boneAt)
    {
        var at = new Vector3[mesh.Positions.Length];
        // The weights of all corners lie in one row, so `weight` runs on from corner to corner and
        // is never set back. With bone counts 2 and 1, the first corner uses weights 0 and 1, the
        // second weight 2.
        for (int i = 0, weight = 0; i < at.Length; i++)
            for (int end = weight + mesh.BoneCounts[i]; weight < end; weight++)
            {
                var (bone, share) = mesh.Weights[weight];
                // The bind pose brings the corner into the bone's space, and ToWorld from there to
                // where the bone is now; the order can't be swapped. The shares of a corner must
                // add up to 1, or it would be pulled towards the origin.
                at[i] += share * Vector3.Transform(mesh.Positions[i], mesh.BindPoses[bone] * boneAt(bone).ToWorld);
            }
        return at;
    }
}
