/*
 * Lets dressed bodies wave at a camera and checks that the hand can be seen and looks right.
 * Stand, or the loop in the first test, takes a body from a pool, dresses, merges and activates
 * it, and adds a Neighbour so that it can play the wave. Apart then measures in the picture, not
 * in space: it projects the hand and a head as the eye sees them and returns the gap between the
 * two. The tests sample this while the wave plays, because a hand may be hidden for just a moment.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>How people wave, as the player sees it.</summary>
public class WaveTests : InEmptyScene
{
    const float Half = 0.025f;                                            // metres of a hand

    static readonly Vector3 eye = new(0, 1.7f, -4);

    /// <summary>
    /// A walker with nothing of its own but the animator of a body from the pool, enough for Play
    /// and the arms to work.
    /// </summary>
    sealed class Neighbour : Walker
    {
        public Neighbour(PoolBody body) => animator = body.Animator;
    }

    [Theory]
    [InlineData("Hair_1")]
    [InlineData("Hair_31", "Headgear_1")]
    [InlineData("Hair_43")]
    [InlineData("Hair_2", "Headgear_27")]
    public void A_waving_hand_is_beside_the_own_head_whichever_way_the_body_is_turned(params string[] onHead)
    {
        new Node("Eye") { Position = eye }.Add(new Camera { IsMain = true });
        BodyPool pool = new(new Node("Street"), Catalog, 0.8f);
        var hidden = new List<string>();
        for (var yaw = 0; yaw < 360; yaw += 30)
        {
            var body = pool.Take()!;
            pool.Dress(body, ["Body_2", "Face_A1", "Top_7", "Bottom_31", "Shoes_2", .. onHead]);
            // Apart reads the first mesh that is drawn, so hair and headgear must be merged into
            // it beforehand.
            pool.Merge(body);
            pool.Activate(body);
            body.Node.Rotation = Maths.Euler(0, yaw, 0);
            var who = new Neighbour(body);
            body.Node.Add(who);
            host.Wait(0.1f);
            who.Play(Walker.WaveState);
            host.Wait(0.6f);
            for (var i = 0; i < 8; i++)
            {
                host.Wait(0.1f);
                // Notes the failure and goes on, so that one run lists every angle and moment at
                // which the hand is hidden.
                if (Apart(body, who.Arms.RightFist) is < Half and var metres) hidden.Add($"{yaw} degrees, {i}: {metres:0.00}");
            }
            pool.Return(body.Node);
            host.Wait(0.1f);
        }
        Assert.True(hidden.Count == 0, string.Join("\n", hidden));
    }

    // Grown-up or small, nearer to the player or farther away, on either side.
    [Theory]
    [InlineData(0.8f, -0.5f)]
    [InlineData(0.8f, 0.5f)]
    [InlineData(0.5f, 0.4f)]
    public void A_waving_hand_is_before_nobody_elses_face_and_behind_nobodys_hair(float size, float away)
    {
        const int settles = 5;                                            // tenths of a second
        const float raised = 0.55f;                                       // metres
        new Node("Eye") { Position = eye }.Add(new Camera { IsMain = true });
        BodyPool grown = new(new Node("Street"), Catalog, 0.8f), others = new(new Node("Others"), Catalog, size);
        var (waver, left, right) = (Stand(grown, default), Stand(others, new(-0.36f, 0, away)), Stand(others, new(0.36f, 0, away)));
        host.Wait(0.2f);
        var who = waver.Node.Get<Walker>()!;
        who.Play(Walker.WaveState);
        var (highest, bows) = (0f, 0f);
        for (var i = 0; i < 14; i++)
        {
            host.Wait(0.1f);
            var hand = who.Arms.RightFist;
            (highest, bows) = (MathF.Max(highest, hand.Y), MathF.Max(bows, -who.BoneOf(Bone.Head)!.Forward.Y));
            // Asked from the first tenth of a second on, so raising the hand must not cross a
            // neighbour's head either.
            Assert.True(Apart(left, hand) > 0 && Apart(right, hand) > 0, $"after {i + 1} tenths of a second");
            // The pose is judged only from the sixth sample on, and only while the hand is up.
            if (i < settles || hand.Y < raised) continue;
            var forearm = hand - who.BoneOf(Bone.LowerArmR)!.Position;
            // Allows the forearm to lean across the body by up to 30 degrees from upright: the
            // cosine of 120 degrees is -0.5.
            Assert.True(Vector3.Dot(forearm, who.Node.Right) > -0.5f * forearm.Length(), $"{forearm}: laid on the other shoulder");
            Assert.True(who.BoneOf(Bone.HandR)!.Right.Y > 0.5f, $"{who.BoneOf(Bone.HandR)!.Right}: the fingers don't point up");
        }
        // Where there is no room for a raised hand, a bow of the head will do; 0.2 is a face
        // turned down by about 12 degrees.
        Assert.True(highest > raised || bows > 0.2f, $"neither a wave, {highest} metres high, nor a nod");
    }

    [Fact]
    public void Who_waves_beside_somebody_shows_an_open_palm_that_moves_to_and_fro()
    {
        new Node("Eye") { Position = eye }.Add(new Camera { IsMain = true });
        BodyPool pool = new(new Node("Street"), Catalog, 0.8f);
        var (waver, _) = (Stand(pool, default), Stand(pool, new(-0.5f, 0, 0)));
        host.Wait(0.2f);
        var who = waver.Node.Get<Walker>()!;
        who.Play(Walker.WaveState);
        host.Wait(0.7f);
        var (hand, tips) = (who.BoneOf(Bone.HandR)!, new List<float>());
        for (var i = 0; i < 16; i++)
        {
            host.Wait(0.05f);
            // On this bone the fingers run along Right, and the palm faces away from Up.
            var (points, palm) = (hand.Right, -hand.Up);
            Assert.True(points.Y > 0.5f, $"the fingers point {points}");
            Assert.True(Vector3.Dot(palm, who.Node.Forward) > 0.8f, $"the palm looks {palm}");
            // A point 0.08 m out along the fingers, so that turning the wrist counts as movement
            // too, not only shifting the hand.
            tips.Add((hand.Position + 0.08f * points).X);
        }
        Assert.True(tips.Max() - tips.Min() > 0.08f, $"{tips.Max() - tips.Min()} metres to and fro");
    }

    /// <summary>
    /// Turned by 180 degrees, the body looks along -z, to where the eye is.
    /// </summary>
    static PoolBody Stand(BodyPool pool, Vector3 at)
    {
        var body = pool.Take()!;
        pool.Dress(body, ["Body_2", "Face_A1", "Hair_1", "Top_7", "Bottom_31", "Shoes_2"]);
        pool.Merge(body);
        pool.Activate(body);
        (body.Node.Position, body.Node.Rotation) = (at, Maths.Euler(0, 180, 0));
        body.Node.Add(new Neighbour(body));
        return body;
    }

    // Metres between a hand and somebody's head with all that is on it, in the picture.
    static float Apart(PoolBody body, Vector3 hand)
    {
        List<SkinRenderer> drawn = [];
        Outfit.Drawn(body.Node, drawn);
        var (mesh, head) = (drawn[0].Mesh!, body.Animator!.Find(Bone.Head)!);
        // Takes mesh points to where the head is now. The one matrix fits only what moves with the
        // head, hence the choice by height below.
        var place = mesh.BindPoses[Array.IndexOf(drawn[0].Bones, head)] * head.ToWorld;
        var points = mesh.Read().Positions.ToArray()
            .Where(static point => point.Y > 1.03f).Select(point => Seen(Vector3.Transform(point, place))).ToArray();
        // Looks in 36 directions, ten degrees apart, at how far the hand lies beyond the outermost
        // point of the head, and keeps the best. A head reaching 0.12 to the right and a hand at
        // 0.20 give 0.08; a negative result means that no direction tried separates them.
        return Enumerable.Range(0, 36).Max(i =>
        {
            var (up, right) = MathF.SinCos(i * MathF.Tau / 36);
            return Vector2.Dot(Seen(hand), new(right, up)) - points.Max(point => Vector2.Dot(point, new(right, up)));
        });

        // Perspective, scaled so that sizes at z = 0 stay as they are: at z = -0.5, nearer to the
        // eye, the factor is 4 / 3.5, or about 1.14.
        static Vector2 Seen(Vector3 point) => new Vector2(point.X - eye.X, point.Y - eye.Y) * (eye.Z / (eye.Z - point.Z));
    }
}
