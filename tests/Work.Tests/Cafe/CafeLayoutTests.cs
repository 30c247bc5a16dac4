/*
 * Checks the room round the café's tables: furniture and baskets within their bounds, and a
 * guest's hands and arms clear of what stands on the table. The first test compares layout numbers
 * alone, while the others place units on a Floor and measure meshes in world space. The tests with
 * a guest serve products, seat a body from a BodyPool, let the host run so that the pose can
 * settle, and then step it a sixtieth at a time, measuring after each step. These tests keep the
 * worst distance and gather misses in a list, so that one failure names each bad seat with its
 * number.
 */
namespace Pennyway.Tests.InCafe;

/// <summary>Room round a café table.</summary>
public class CafeLayoutTests
{
    const float Wide = 0.105f;                                            // metres, half of a basket from side to side
    const float Deep = 0.152f;                                            // metres, half of a basket from front to back
    const float Palm = 0.07f;                                             // metres from the wrist to a mitten's middle
    const float Legs = 0.1f;                                              // metres to each side of a way

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void A_basket_stands_within_its_table_and_in_nobody_elses_way(int kind)
    {
        // Basket positions count from the table's middle, hence the comparison of their absolute X
        // with half of the unit's width.
        var (spots, half) = (CafeLayout.Of(kind)!.Spots, UnitKind.Seating[kind].Width / 2f);
        foreach (var spot in spots)
        {
            var basket = spot.Basket;
            Assert.InRange(MathF.Abs(basket.X) + Wide, 0, half);
            // Bounds the far edge on both sides: it may not lie before Y 0, nor go deeper than the
            // free strip behind the unit.
            Assert.InRange(basket.Y + Deep, 0, Unit.FreeBehind);
            foreach (var other in spots.Where(other => other != spot))
            {
                // Two baskets overlap only if their middles are closer than a full basket on both
                // axes, 0.21 across and 0.304 deep. Being apart on one axis is enough.
                Assert.False(MathF.Abs(basket.X - other.Basket.X) < 2 * Wide && MathF.Abs(basket.Y - other.Basket.Y) < 2 * Deep, "two baskets");
                // The other guest's way counts as a strip 0.2 wide that starts 0.1 before its
                // Enter and has no end towards greater Y. A basket whose middle is 0.205 or more
                // to the side is clear of it at any depth.
                Assert.False(MathF.Abs(basket.X - other.Enter.X) < Wide + Legs && basket.Y + Deep > other.Enter.Y - Legs, "a way");
            }
        }
    }

    [Fact]
    public void Tables_side_by_side_touch_each_other_with_no_chair_and_no_rug()
    {
        using var floor = new Floor();
        var wide = new List<string>();
        foreach (var seating in UnitKind.Seating)
        {
            var unit = floor.Grid.Place(seating, floor.Grid.RoomFor(seating, 0))!;
            // The upper bound is inclusive because tier 0 comes on top of the listed levels: with
            // two entries in TierLevels, tiers 0, 1 and 2 are built.
            for (var tier = 0; tier <= seating.TierLevels.Length; tier++)
            {
                // Go on with the unit that Rebuild returns, and look up the mesh anew for each
                // tier, so that the measurement belongs to the tier just built.
                unit = floor.Grid.Rebuild(unit, 0, tier);
                var drawn = unit.Body.Child("Seats")!.Find<MeshRenderer>()!;
                // Vertices are local to their node, so they go through ToWorld before being
                // compared with CenterX. The absolute value catches the farther side, left or
                // right.
                var reach = drawn.Mesh!.Positions.Max(at => MathF.Abs(Vector3.Transform(at, drawn.Node.ToWorld).X - unit.CenterX));
                if (reach > unit.Width / 2) wide.Add($"{seating.Id}, {tier}: {reach:0.000} of {unit.Width / 2:0.000}");
            }
        }
        Assert.True(wide.Count == 0, string.Join("\n", wide));
    }

    [Fact]
    public void A_guest_takes_the_drink_past_the_cake_and_not_through_it()
    {
        const float arm = 0.025f;                                         // metres, half of a wrist
        const int grasps = 18;                                            // frames until the hand is at the cup
        const int frames = 60;                                            // frames until the cup is at the mouth
        using var floor = new Floor();
        var pool = new BodyPool(new Node("Street"), CatalogBuilder.Build(), 0.8f);
        var through = new List<string>();
        foreach (var seating in UnitKind.Seating)
        {
            var table = floor.Grid.Place(seating, floor.Grid.RoomFor(seating, 0))!.Table!;
            foreach (var place in table.Places)
            {
                var (cake, cup) = (Serve(place, "muffin"), Serve(place, "latte"));
                var (pose, body) = Seat(pool, place);
                // The body has only just been seated; the host runs before the grasp so that the
                // hand doesn't set out from an unsettled pose.
                floor.Shop.Host.Wait(1);

                var size = PaperShop.Good("latte").Size;
                pose.TakeInHand(cup, (size.X / 2, size.Y / 2));
                var (stood, drawn) = (cup.Position, cake.Find<MeshRenderer>()!);
                // Worked out once, before the loop, since only the cup and the body move in it.
                var corners = drawn.Mesh!.Positions.Select(at => Vector3.Transform(at, drawn.Node.ToWorld)).ToList();
                var nearest = 1f;
                for (var i = 0; i < frames; i++)
                {
                    floor.Shop.Host.Step(1 / 60.0);
                    // Stays 0 up to frame 18 while the hand reaches out, then grows evenly: frame
                    // 39 gives 21/42, or 0.5, and the last frame, 59, gives 41/42.
                    var share = MathF.Max(0, (i - grasps) / (float)(frames - grasps));
                    // Set after the step, so the next step is the first to see this position. The
                    // mouth is read again each frame because the body may move as it drinks.
                    cup.Position = Vector3.Lerp(stood, pose.Mouth - new Vector3(0, SeatPose.GlassBelowMouth, 0), share);
                    nearest = MathF.Min(nearest, corners.Min(corner => ToArm(body, pose.Hand, corner)));
                }
                if (nearest < arm) through.Add($"{seating.Id}, {place.Seat}: {nearest:0.000}");
            }
        }
        Assert.True(through.Count == 0, string.Join("\n", through));

    }

    [Fact]
    public void A_hand_goes_to_what_it_lifts_and_away_again_without_passing_through_it()
    {
        const float near = 0.06f;                                         // metres, from there to the side of what it holds
        const float soft = 0.01f;                                         // metres, of a palm
        const int grasps = 18;                                            // frames
        const int lifts = 60;                                             // frames
        using var floor = new Floor();
        var pool = new BodyPool(new Node("Street"), CatalogBuilder.Build(), 0.8f);
        var faults = new List<string>();
        foreach (var seating in UnitKind.Seating)
        {
            var table = floor.Grid.Place(seating, floor.Grid.RoomFor(seating, 0))!.Table!;
            // Each seat is tried twice, with a newly seated body for each thing, so the second
            // grasp doesn't start from where the first one ended.
            foreach (var (place, id) in table.Places.SelectMany(place => new[] { (place, "latte"), (place, "muffin") }))
            {
                var thing = Serve(place, id);
                var (pose, body) = Seat(pool, place);
                floor.Shop.Host.Wait(1.5f);

                var (size, home) = (PaperShop.Good(id).Size, thing.LocalPosition);
                pose.TakeInHand(thing, id == "latte" ? (size.X / 2, size.Y / 2) : null);
                var (nearest, farthest) = (1f, 0f);
                // 156 frames in all: 0 to 17 reach out, 18 to 137 carry the thing up and back, 138
                // to 155 draw the empty hand away.
                for (var i = 0; i < 2 * (grasps + lifts); i++)
                {
                    // The share rises from 0 at frame 18 to 1 at frame 78 and falls again: frames
                    // 48 and 108 both give 0.5. Home is a local position, while the target at the
                    // mouth comes from the pose.
                    if (i is >= grasps and < grasps + 2 * lifts)
                        CafeMeal.Carry(thing, home, pose.Mouth - new Vector3(0, SeatPose.GlassBelowMouth, 0), 1 - MathF.Abs(i - grasps - lifts) / (float)lifts);
                    // Let go before the step, so that this same frame already belongs to the
                    // hand's way back.
                    if (i == grasps + 2 * lifts) pose.Holds = null;
                    floor.Shop.Host.Step(1 / 60.0);
                    var apart = FromSide(body, pose.Hand, thing);
                    nearest = MathF.Min(nearest, apart);
                    // The farthest distance counts only while the thing is carried, as a hand
                    // reaching out or leaving is rightly far off. The nearest counts in all
                    // frames.
                    if (i is >= grasps and < grasps + 2 * lifts) farthest = MathF.Max(farthest, apart);
                }
                if (nearest < -soft || farthest > near) faults.Add($"{seating.Id}, {place.Seat}, {id}: from {nearest:0.000} to {farthest:0.000}");
            }
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Fact]
    public void Who_gets_up_and_turns_away_keeps_both_hands_off_what_stands_on_the_table()
    {
        const int rises = 55;                                             // frames
        const float clear = 0.02f;                                        // metres, half of a palm
        const float turns = 4;                                            // degrees a frame
        using var floor = new Floor();
        var pool = new BodyPool(new Node("Street"), CatalogBuilder.Build(), 0.8f);
        var touched = new List<string>();
        foreach (var seating in UnitKind.Seating)
        {
            foreach (var place in floor.Grid.Place(seating, floor.Grid.RoomFor(seating, 0))!.Table!.Places)
            {
                Node[] things = [Serve(place, "muffin"), Serve(place, "latte")];
                var (pose, body) = Seat(pool, place);
                body.Play(Walker.IdleState);
                floor.Shop.Host.Wait(1.5f);

                // Rising ends at Enter, and the turn below is towards Approach as seen from there.
                pose.Rise(place.Enter);
                var nearest = 1f;
                var away = Maths.Look(Vector3.Normalize(place.Approach - place.Enter), Vector3.UnitY);
                for (var i = 0; i < 2 * rises; i++)
                {
                    floor.Shop.Host.Step(1 / 60.0);
                    var left = Maths.Degrees(body.Node.Rotation, away);
                    // Turns only once the rise is over. Dividing by the angle left makes the speed
                    // even: with 80 degrees left the fraction is 0.05, which is 4 degrees. The
                    // last bit is capped at 1, and below 1 degree nothing is divided.
                    if (i > rises && left > 1) body.Node.Rotation = Quaternion.Slerp(body.Node.Rotation, away, MathF.Min(1, turns / left));
                    foreach (var thing in things)
                        nearest = MathF.Min(nearest, MathF.Min(FromSide(body, 1, thing), FromSide(body, -1, thing)));
                }
                if (nearest < clear) touched.Add($"{seating.Id}, {place.Seat}: {nearest:0.000}");
            }
        }
        Assert.True(touched.Count == 0, string.Join("\n", touched));
    }

    // Less than 0: inside.
    static float FromSide(Animator who, int side, Node thing)
    {
        // The palm lies along the hand bone's own X axis, in opposite directions for right (1) and
        // left (-1).
        var palm = Vector3.Transform(new(side * Palm, 0, 0), who.Find(side > 0 ? Bone.HandR : Bone.HandL)!.ToWorld);
        var drawn = thing.Find<MeshRenderer>()!;
        var bounds = drawn.Mesh!.Bounds;
        var scale = drawn.Node.WorldScale;
        var off = palm - Vector3.Transform(bounds.Center, drawn.Node.ToWorld);
        // Takes the thing for an upright cylinder as wide as its bounds in X, so the direction
        // from which the hand comes makes no difference.
        var aside = new Vector2(off.X, off.Z).Length() - bounds.Size.X / 2 * scale.X;
        var above = MathF.Abs(off.Y) - bounds.Size.Y / 2 * scale.Y;
        // The larger of the two decides, because a point is inside only when both are negative:
        // 0.03 aside and -0.02 above gives 0.03, outside.
        return MathF.Max(aside, above);
    }

    static Node Serve(SeatPlace place, string id)
    {
        var product = PaperShop.Good(id);
        var thing = product.Spawn(place.Table.Node)!;
        place.Serve(thing, product);
        return thing;
    }

    /// <summary>
    /// Dresses, merges and activates the body before putting it on the seat. The pose gets the same
    /// seat, height and backrest that the place gives, so body and pose agree.
    /// </summary>
    static (SeatPose Pose, Animator Body) Seat(BodyPool pool, SeatPlace place)
    {
        var body = pool.Take()!;
        pool.Dress(body, ["Body_2", "Face_A1", "Hair_1", "Top_7", "Bottom_31", "Shoes_2"]);
        pool.Merge(body);
        pool.Activate(body);
        (body.Node.Position, body.Node.Rotation) = (place.Seat, Maths.Look(place.Facing, Vector3.UnitY));
        return (body.Node.Add(new SeatPose { Seat = place.Seat, Height = place.Height, Backrest = place.Backrest }), body.Animator!);
    }

    // From the elbow to the wrist.
    static float ToArm(Animator who, int side, Vector3 at)
    {
        var from = who.Find(side > 0 ? Bone.LowerArmR : Bone.LowerArmL)!.Position;
        var along = who.Find(side > 0 ? Bone.HandR : Bone.HandL)!.Position - from;
        // Drops the point onto the line from elbow to wrist and clamps the share to 0 to 1, so a
        // point beyond either end is measured to that end.
        return Vector3.Distance(at, from + along * Math.Clamp(Vector3.Dot(at - from, along) / along.LengthSquared(), 0, 1));
    }
}
