/*
 * Dresses pooled bodies and measures where straps and bags lie, from the corners of the merged
 * mesh. The first four tests use Drawn, which returns corners in the mesh's own unposed space: y
 * is the height, and z grows from back to front. Comparing a body with and without a bag, or
 * standing and seated, shows what the bag adds. The last test needs the real pose, so Shown works
 * out the corners from the bones and InRail tests the bag's cloth against a chair's rail.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>What hangs from people's shoulders.</summary>
public class BagTests : InEmptyScene
{
    [Theory]
    [InlineData("Top_7")]
    [InlineData("Top_34")]                                                // full of down
    public void A_strap_lies_on_the_chest_whatever_its_owner_wears(string top)
    {
        BodyPool pool = new(new Node("Street"), Catalog, 0.8f);
        // The difference is how far the strap stands out before the clothes: under a millimetre
        // the cloth would show through or cover it, over 2 centimetres it would float.
        Assert.InRange(Chest("Bag_7") - Chest(), 0.001f, 0.02f);

        float Chest(params string[] bag) => Drawn(pool, top, bag)
            .Where(static at => at.Y is > 0.76f and < 0.85f && at.X is > -0.05f and < 0.05f).Max(static at => at.Z);
    }

    [Fact]
    public void A_backpacks_straps_go_round_a_quilted_coat_not_through_it()
    {
        BodyPool pool = new(new Node("Street"), Catalog, 0.8f);
        Assert.InRange(Flank("Bag_5") - Flank(), 0.001f, 0.025f);

        float Flank(params string[] bag) => Drawn(pool, "Top_34", bag)
            .Where(static at => at.Y is > 0.66f and < 0.76f && at.Z is > -0.06f and < 0.06f).Max(static at => at.X);
    }

    [Theory]
    [InlineData("Bag_2")]
    [InlineData("Bag_5")]
    [InlineData("Bag_7")]
    public void The_bag_of_who_sits_hangs_behind_the_chairs_back_as_thick_as_ever(string bag)
    {
        const float ownBack = -0.17f;                                     // metres from the middle: nothing but a bag is farther behind
        const float rails = -0.2f;                                        // metres from the middle: the rails of the chair's back
        BodyPool pool = new(new Node("Street"), Catalog, 0.8f);
        var worn = Behind(null);
        var hung = Behind(new(CafeLayout.SeatHeight, SeatBack.Rails));
        Assert.True(hung.Max() < rails, $"{hung.Max()} is in the chair");
        // Hung on the chair, the bag may not be thinner from front to back than when worn, or it
        // has been squashed.
        Assert.InRange(hung.Max() - hung.Min(), worn.Max() - worn.Min(), 0.2f);

        float[] Behind(Lap? lap) =>
            [.. Drawn(pool, "Top_7", [bag], lap).Where(static at => at.Y is > 0.5f and < 0.8f && at.Z < ownBack).Select(static at => at.Z)];
    }

    // Between back and chair nothing hangs in the air, and nothing crosses the rails.
    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.6f)]
    [InlineData(0.9f)]
    public void A_backpacks_straps_go_to_the_chair_with_it(float share)
    {
        BodyPool pool = new(new Node("Street"), Catalog, 0.8f);
        var bare = Drawn(pool, "Top_7", []).ToHashSet();
        // Corners that the body has without a bag too are taken out by exact position, which
        // leaves those of the bag.
        var bag = Drawn(pool, "Top_7", ["Bag_5"], new(CafeLayout.SeatHeight, SeatBack.Rails) { Share = share }).Where(at => !bare.Contains(at)).ToArray();
        Assert.NotEmpty(bag);
        Assert.True(bag.Max(static at => at.Z) < -0.08f, $"{bag.Max(static at => at.Z)} is before the back");
    }

    [Fact]
    public void Who_gets_up_from_a_chair_and_turns_away_takes_the_backpack_past_its_rail()
    {
        const int rises = 55;                                             // frames
        const float turns = 4;                                            // degrees a frame
        const float touches = 0.002f;                                     // metres
        var grid = new Node("ShopGrid").Add(new ShopGrid());
        grid.Init(Catalog, null);
        var pool = new BodyPool(new Node("Street"), Catalog, 0.8f);
        var places = UnitKind.Seating.SelectMany(kind => grid.Place(kind, grid.RoomFor(kind, 0))!.Table!.Places).ToArray();
        var through = new List<string>();
        foreach (var chair in places.Where(static place => place.Backrest == SeatBack.Rails))
        {
            var body = Dressed(pool, "Top_7", ["Bag_5"]);
            pool.Activate(body);
            body.Animator!.Play(Walker.IdleState);
            (body.Node.Position, body.Node.Rotation) = (chair.Seat, Maths.Look(chair.Facing, Vector3.UnitY));
            var pose = body.Node.Add(new SeatPose { Seat = chair.Seat, Height = chair.Height, Backrest = chair.Backrest });
            Wait(1.5f);

            pose.Rise(chair.Enter);
            var (away, deepest) = (Maths.Look(Vector3.Normalize(chair.Approach - chair.Enter), Vector3.UnitY), 0f);
            // The first 55 frames or so belong to getting up; after that the body turns by 4
            // degrees a frame. The remaining 54 frames are enough for half a turn, which takes 45.
            for (var i = 0; i < 2 * rises; i++)
            {
                host.Step(1 / 60.0);
                // left is the angle still to go: at 20 degrees the share is 0.2, below 4 it is
                // capped at 1 so the turn doesn't overshoot.
                if (i > rises && Maths.Degrees(body.Node.Rotation, away) is > 1 and var left)
                    body.Node.Rotation = Quaternion.Slerp(body.Node.Rotation, away, MathF.Min(1, turns / left));
                deepest = MathF.Max(deepest, InRail(body, chair));
            }
            if (deepest > touches) through.Add($"{chair.Seat}: {deepest:0.000}");
        }
        Assert.True(through.Count == 0, string.Join("\n", through));
    }

    // Metres that the bag's cloth reaches into the upper rail of a chair's back.
    static float InRail(PoolBody body, SeatPlace chair)
    {
        // The rail as a box in the chair's own space, with its middle and half its size.
        Vector3 middle = new(0, 0.555f, -0.142f), half = new(0.125f, 0.043f, 0.016f);
        var turn = Matrix4x4.CreateFromQuaternion(Maths.Look(chair.Facing, Vector3.UnitY));
        Matrix4x4.Invert(turn * Matrix4x4.CreateTranslation(chair.Seat), out var toChair);
        List<SkinRenderer> drawn = [];
        Outfit.Drawn(body.Node, drawn);
        var (mesh, deepest) = (drawn[0].Mesh!, 0f);
        var at = Shown(drawn[0], toChair);
        for (var slot = 0; slot < mesh.Submeshes; slot++)
        {
            var corners = mesh.Read().Corners(slot);
            for (var i = 0; i < corners.Length; i += 3)
            {
                if (!OfBag(corners[i]) || !OfBag(corners[i + 1]) || !OfBag(corners[i + 2])) continue;
                var (from, along, across) = (at[corners[i]], at[corners[i + 1]] - at[corners[i]], at[corners[i + 2]] - at[corners[i]]);
                // A triangle is sampled at 45 points in steps of an eighth, since a rail can pass
                // through its middle while the corners stay outside.
                for (var u = 0f; u <= 1; u += 0.125f)
                    for (var v = 0f; u + v <= 1; v += 0.125f)
                    {
                        // Positive on the three axes means inside the box, and the smallest is the
                        // way to the nearest face: in the very middle 0.016. Outside, one is
                        // negative and deepest stays as it is.
                        var inside = half - Vector3.Abs(from + u * along + v * across - middle);
                        deepest = MathF.Max(deepest, MathF.Min(inside.X, MathF.Min(inside.Y, inside.Z)));
                    }
            }
        }
        return deepest;

        // Judged by the unposed mesh, so the same corners count as bag while the body gets up and
        // turns.
        bool OfBag(int corner) => mesh.Read().Positions[corner] is { Y: > 0.5f and < 0.84f, Z: < -0.17f };
    }

    // Where the corners of what somebody wears are in this pose.
    static Vector3[] Shown(SkinRenderer drawn, Matrix4x4 from)
    {
        var mesh = drawn.Mesh!.Read();
        Matrix4x4[] moves = [.. drawn.Bones.Select((bone, i) => drawn.Mesh.BindPoses[i] * bone!.ToWorld * from)];
        var at = new Vector3[mesh.Positions.Length];
        // weight runs on from corner to corner: with bone counts 2 and 1, the first corner takes
        // entries 0 and 1, the second entry 2.
        for (int i = 0, weight = 0; i < at.Length; i++)
            for (var end = weight + mesh.BoneCounts[i]; weight < end; weight++)
            {
                var (bone, share) = mesh.Weights[weight];
                at[i] += share * Vector3.Transform(mesh.Positions[i], moves[bone]);
            }
        return at;
    }

    /// <summary>
    /// The body is dressed before it is merged, because callers read one mesh, drawn[0], that must
    /// hold clothes and bag together.
    /// </summary>
    static PoolBody Dressed(BodyPool pool, string top, string[] bag)
    {
        var body = pool.Take()!;
        pool.Dress(body, ["Body_2", "Face_A1", "Hair_1", top, "Bottom_31", "Shoes_2", .. bag]);
        pool.Merge(body);
        return body;
    }

    static Vector3[] Drawn(BodyPool pool, string top, string[] bag, Lap? lap = null)
    {
        var body = Dressed(pool, top, bag);
        Outfit.Seat(body.Node, lap);
        List<SkinRenderer> drawn = [];
        Outfit.Drawn(body.Node, drawn);
        return drawn[0].Mesh!.Read().Positions.ToArray();
    }
}
