/*
 * Seats a body at each place of each kind of café table, lets it drink, and looks for hair that
 * comes too near the table top. The body wears one cut, but the meshes of all cuts are posed on
 * its bones, so a single run per seat covers them all. Hits are gathered over all tables and
 * reported together at the end.
 */
using Pennyway.Content.People;

namespace Pennyway.Tests.InPeople;

/// <summary>Where long hair and plaits hang.</summary>
public class HairTests : InEmptyScene
{
    /// <summary>Whoever sits down, bends over the table for a mug and drinks.</summary>
    [Fact]
    public void Nobodys_hair_hangs_onto_a_cafe_table()
    {
        const float plate = 0.05f;                                        // metres over the table
        const float edge = 0.01f;                                         // metres of air beside it
        const int every = 6;                                              // frames
        const int sits = 90;                                              // frames until a hand goes to the mug
        const int grasps = 17;                                            // frames from there until it is at the mug
        const float lifts = 39;                                           // frames from there until the mug is at the mouth
        var grid = new Node("ShopGrid").Add(new ShopGrid());
        grid.Init(Catalog, null);
        var pool = new BodyPool(new Node("Street"), Catalog, 0.8f);
        var latte = Catalog.Product("latte")!;
        var cuts = Rack.Names.Where(static name => name.StartsWith("Hair_", StringComparison.Ordinal)).ToArray();
        // A set, because the same cut at the same seat may be caught in many frames.
        var over = new SortedSet<string>();
        for (var kind = 0; kind < UnitKind.Seating.Count; kind++)
        {
            var (seating, layout) = (UnitKind.Seating[kind], CafeLayout.Of(kind)!);
            var table = grid.Place(seating, grid.RoomFor(seating, 0))!.Table!;
            for (var seat = 0; seat < table.Places.Count; seat++)
            {
                var place = table.Places[seat];
                var body = pool.Take()!;
                pool.Dress(body, ["Body_2", "Face_B1", "Hair_5", "Top_7", "Bottom_31", "Shoes_2"]);
                pool.Activate(body);
                (body.Node.Position, body.Node.Rotation) = (place.Enter, Maths.Look(place.Facing, Vector3.UnitY));
                var bones = body.Node.Named("Hair_5")!.Get<SkinRenderer>()!.Bones;        // every cut hangs on the same ones
                var pose = body.Node.Add(new SeatPose { Seat = place.Seat, Height = place.Height, Backrest = place.Backrest });
                var mug = latte.Spawn(place.Table.Node)!;
                place.Serve(mug, latte);
                // Read after Serve, which puts the mug in its place; the lift starts from here.
                var home = mug.LocalPosition;
                // 180 frames are 3 seconds: half sitting still, half drinking. With a check every
                // 6 frames that makes 30 looks per seat.
                for (var i = 0; i < 2 * sits; i++)
                {
                    if (i == sits) pose.TakeInHand(mug, (latte.Size.X / 2, latte.Size.Y / 2));
                    // Stays 0 until frame 90 + 17 = 107 and reaches 1 at 107 + 39 = 146, so the
                    // mug is at the mouth for the remaining frames. lifts is a float, which keeps
                    // the division from cutting to whole numbers.
                    var lifted = Math.Clamp((i - sits - grasps) / lifts, 0, 1);
                    if (lifted > 0) CafeMeal.Carry(mug, home, pose.Mouth - new Vector3(0, SeatPose.GlassBelowMouth, 0), lifted);
                    host.Step(1 / 60.0);
                    if (i % every > 0) continue;
                    foreach (var cut in cuts)
                        if (SkirtTests.Shown(Garment.Of(cut)!.Mesh, bone => bones[bone]!).Any(OnTable)) over.Add($"{cut}: {seating.Id}, seat {seat}");
                }
                body.Node.Active = false;
            }

            // Height has no lower limit, so hair hanging below the top within its outline counts
            // as well. A round table is measured by radius, any other by its half width and half
            // depth.
            bool OnTable(Vector3 hair)
            {
                var off = Vector3.Abs(hair - table.TopMiddle);
                return hair.Y < table.TopMiddle.Y + plate && (layout.Round
                    ? new Vector2(off.X, off.Z).Length() < layout.HalfSize.X + edge
                    : off.X < layout.HalfSize.X + edge && off.Z < layout.HalfSize.Y + edge);
            }
        }
        Assert.True(over.Count == 0, string.Join("\n", over));
    }
}
