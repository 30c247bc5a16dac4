/*
 * Moves a dressed body by sixtieths of a second in an empty scene and measures where its hips,
 * feet and hands come to lie while a SeatPose is on it. Both tests get their body from Somebody,
 * which draws it from a fresh pool and starts the idle state. One sits it down and has it rise
 * again; the other lets it hold a glass and compares wrist and knuckles with the glass's own
 * measures.
 */
namespace Pennyway.Tests.InCafe;

/// <summary>How somebody gets onto a seat and off it again.</summary>
public class SeatPoseTests : InEmptyScene
{
    [Theory]
    [InlineData(0.3f, 0)]                                                 // from beside a chair
    [InlineData(0, 0.3f)]                                                 // from before an armchair
    public void Who_sits_down_and_gets_up_keeps_the_feet_near_the_floor(float aside, float ahead)
    {
        var (body, animator) = Somebody();
        host.Step(1 / 60.0);
        var (stands, hips, highest) = (body.Node.Position, Hips(), 0f);
        var seat = stands - new Vector3(aside, 0, ahead);

        var pose = body.Node.Add(new SeatPose { Seat = seat });
        // A tenth of a second beyond the movement's own length, so that the exact seat can be
        // asked for.
        Pass(SeatPose.SitDownSeconds + 0.1f);
        Assert.Equal(seat, body.Node.Position);
        Assert.InRange(Hips(), CafeLayout.SeatHeight, hips - 0.05f);

        pose.Rise(stands);
        Pass(SeatPose.SitDownSeconds + 0.1f);
        Assert.Equal(stands, body.Node.Position);
        Assert.Null(body.Node.Get<SeatPose>());
        // The maximum over both feet on the way down and up, since both calls of Pass go on
        // raising the same variable.
        Assert.InRange(highest, 0.02f, 0.12f);

        float Hips() => animator.Find(Bone.Hips)!.Position.Y;

        void Pass(float seconds)
        {
            for (var time = 0f; time < seconds; time += 1 / 60f)
            {
                host.Step(1 / 60.0);
                foreach (var foot in new[] { Bone.FootL, Bone.FootR }) highest = MathF.Max(highest, animator.Find(foot)!.Position.Y);
            }
        }
    }

    // In one hand or the other, before the face or to the side.
    [Theory]
    [InlineData(1, 0.1f, 0.45f)]
    [InlineData(-1, -0.1f, 0.45f)]
    [InlineData(1, 0, 0.55f)]
    public void A_hand_goes_round_a_glass_and_not_through_it(int side, float aside, float up)
    {
        var (body, animator) = Somebody();
        var glass = Bundle.Tea(new("Hand") { Scale = body.Node.Scale }, Catalog);
        glass.Position = body.Node.Position + new Vector3(aside, up, 0.3f);
        var (half, high) = Bundle.Waist;
        body.Node.Add(new SeatPose { Height = 0.1f, Holds = glass, Hand = side, Cup = (half, high) });
        for (var i = 0; i < 90; i++) host.Step(1 / 60.0);

        var hand = animator.Find(side > 0 ? Bone.HandR : Bone.HandL)!;
        // A side of -1 mirrors the knuckles' X for the left hand before its matrix takes the point
        // into the world.
        var knuckles = Vector3.Transform(Fingers.KnucklesAt * new Vector3(side, 1, 1), hand.ToWorld);
        Assert.InRange(Off(hand.Position), half + 0.02f, half + 0.06f);
        Assert.InRange(Off(knuckles), half, half + 0.04f);
        var (ahead, right) = (body.Node.Forward, body.Node.Right);
        var off = knuckles - glass.Position;
        Assert.True(Vector3.Dot(off, ahead) > MathF.Abs(Vector3.Dot(off, right)), "a mitten lies before the glass, not beside it");
        Assert.InRange(hand.Position.Y, glass.Position.Y, knuckles.Y);    // the wrist is lower
        // The glass's position counts as its lower end and high as half a height, hence twice high
        // above it.
        Assert.InRange(knuckles.Y, glass.Position.Y, glass.Position.Y + 2 * high);

        float Off(Vector3 at) => Crowd.Flat(at - glass.Position).Length();
    }

    (PoolBody Body, Animator Moves) Somebody()
    {
        var pool = new BodyPool(new Node("Street"), Catalog, 0.8f);
        var body = pool.Take()!;
        pool.Dress(body, ["Body_2", "Face_A1", "Hair_1", "Top_7", "Bottom_31", "Shoes_2"]);
        pool.Merge(body);
        pool.Activate(body);
        var animator = body.Node.Get<Animator>()!;
        animator.Play(Walker.IdleState);
        return (body, animator);
    }
}
