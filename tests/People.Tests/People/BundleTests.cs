namespace Pennyway.Tests.InPeople;

/// <summary>What neighbours have with them who don't come to shop.</summary>
public class BundleTests : InEmptyScene
{
    sealed class Neighbour : Walker
    {
        public BothHands Hands { get; }

        public Neighbour(PoolBody body) => (animator, Hands) = (body.Animator, new(this));

        protected override void Carry()
        {
            Hands.Mind();
            Borne.Pose();
        }
    }

    [Theory]
    [InlineData(-1)]                                                      // the face turns to the hand with the balloon
    [InlineData(0)]
    [InlineData(1)]
    public void A_balloons_string_goes_up_behind_its_owners_ear(int looks)
    {
        var (who, hands) = Holding(2);
        who.Bearing.LookTo(who.Node.Position + who.Node.Forward + looks * who.Node.Right + new Vector3(0, 1, 0), 5);
        host.Wait(2);

        var (face, thread) = (who.BoneOf(Bone.Head)!, hands.Left.Thing!.Find<MeshRenderer>()!.Node);
        var middle = face.Position + 0.2f * Vector3.UnitY;
        var passes = thread.Position + thread.Up * ((middle.Y - thread.Position.Y) / thread.Up.Y) - middle;
        const float atEar = 0.04f;                                      // metres before the head's middle
        Assert.True(Vector3.Dot(passes, face.Forward) < atEar, $"{passes} before {face.Forward}");
        Assert.True(Crowd.Flat(passes).Length() > 0.2f, "through the head");
    }

    /// <summary>It comes out at the thumb, not out of the sleeve.</summary>
    [Fact]
    public void A_balloons_string_passes_the_sleeve_outside()
    {
        var (who, hands) = Holding(2);
        host.Wait(2);
        var thread = hands.Left.Thing!.Find<MeshRenderer>()!.Node;
        var (wrist, elbow) = (who.BoneOf(Bone.HandL)!.Position, who.BoneOf(Bone.LowerArmL)!.Position);
        const float sleeve = 0.03f;                                       // metres, half of it
        foreach (var up in (float[])[0, 0.25f, 0.5f])
        {
            var arm = Vector3.Lerp(wrist, elbow, up);
            var passes = thread.Position + thread.Up * ((arm.Y - thread.Position.Y) / thread.Up.Y);
            Assert.True(Vector3.Distance(arm, passes) > sleeve, $"{arm - passes} at {up}");
        }
    }

    [Theory]
    [InlineData(0, true)]                                                 // a loaf
    [InlineData(2, false)]                                                // a balloon
    public void Both_hands_hold_a_loaf_but_no_string_before_the_own_face(int which, bool folds)
    {
        var (who, hands) = Holding(which);
        host.Wait(0.1f);
        hands.Fold();
        Assert.Equal(folds, who.Arms.Folded);
    }

    /// <summary>People make way for a head whose size they know; otherwise the box's bearer would be in theirs.</summary>
    [Fact]
    public void Others_know_where_the_head_of_who_leans_back_under_a_box_is()
    {
        var who = Somebody();
        who.Borne.Take(Catalog.Product("pasta"), Catalog);
        host.Wait(1);
        var head = HeadOutline.MiddleOf(who.BoneOf(Bone.Head)!.ToWorld);
        Assert.InRange(Crowd.Apart(who.Bearing.Skull.Middle!.Value, head), 0, 0.01f);
    }

    static (Walker Who, BothHands Hands) Holding(int which)
    {
        var who = Somebody();
        Bundle.Give(who, who.Hands, Catalog, which);
        return (who, who.Hands);
    }

    static Neighbour Somebody()
    {
        BodyPool pool = new(new Node("Street"), Catalog, 0.8f);
        var body = pool.Take()!;
        pool.Dress(body, ["Body_2", "Face_A1", "Hair_31", "Top_7", "Bottom_31", "Shoes_2"]);
        pool.Merge(body);                                                 // from then on it is known how wide the hair is
        pool.Activate(body);
        return body.Node.Add(new Neighbour(body));
    }
}
