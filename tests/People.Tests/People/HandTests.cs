using Pennyway.Content.People;

namespace Pennyway.Tests.InPeople;

/// <summary>Heads are large and arms are short: a hand that comes up to the face stays before it.</summary>
public class HandTests : InEmptyScene
{
    const float Palm = 0.03f;                                             // metres: half as thick as a hand

    readonly Node body;
    readonly Animator animator;
    readonly Node head;

    public HandTests()
    {
        body = Catalog.Shoppers[0].Copy(new Node("Street"));
        body.Active = true;
        animator = body.Get<Animator>()!;
        head = animator.Find(Bone.Head)!;
    }

    // Metres between the head's skin and the middle of the nearer hand.
    float OffHead() => new[] { 1, -1 }.Min(side =>
    {
        var arm = new Arm(side);
        arm.Bind(animator);
        var at = Vector3.Transform(arm.Fist!.Value, head.ToLocal) + Figure.Joints[(int)Bone.Head];
        return Vector3.Dot(Figure.OffHead(at), Vector3.Normalize(at - Figure.Skull));
    });

    [Theory]
    [InlineData(1)]
    [InlineData(Tagalong.HeadSize)]
    public void No_gesture_puts_a_hand_into_the_head_nor_does_its_end(float size)
    {
        head.Scale = new(size);
        animator.States = size > 1 ? Catalog.ChildClips : Catalog.GrownClips;
        foreach (var clip in animator.States!)
            for (var at = 0f; at < 1; at += 0.05f)
            {
                animator.Play(clip.Name, at);
                animator.Advance(0);
                for (var frame = 0; frame < 8; frame++)
                {
                    Assert.True(OffHead() > Palm, $"{clip.Name} at {at}, {frame} frames after it ended");
                    if (frame == 0) animator.Fade("Idle");
                    animator.Advance(0.025f);
                }
            }
    }

    // The right hand comes to what hangs from the left one before the belly, not through it.
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void An_arm_goes_round_its_own_trunk(int side)
    {
        const float skin = 0.005f;                                        // metres: more than half of a forearm stays outside
        animator.Play("Idle", 0);
        var (elbow, wrist) = side > 0 ? (Bone.LowerArmR, Bone.HandR) : (Bone.LowerArmL, Bone.HandL);
        for (var x = -0.45f; x <= 0.45f; x += 0.05f)
            for (var y = 0.45f; y < 0.9f; y += 0.1f)
                for (var z = 0.05f; z < 0.5f; z += 0.1f)
                {
                    if (x * side > 0 && Figure.OffTrunk(new(x, y, z)).Length() < 0.06f) continue;        // a hand on the own hip
                    animator.Advance(0);
                    var arm = new Arm(side);
                    arm.Bind(animator);
                    arm.Put(body, Vector3.Transform(new(x, y, z), body.ToWorld));
                    for (var along = 0.2f; along < 1.3f; along += 0.1f)
                    {
                        var bone = Vector3.Lerp(animator.Find(elbow)!.Position, animator.Find(wrist)!.Position, along);
                        var at = Vector3.Transform(bone, body.ToLocal);
                        Assert.True(Figure.OffTrunk(at).Length() > skin, $"To {x:0.00} {y:0.00} {z:0.00}: {at} is inside");
                    }
                }
    }

    // Whoever turns away from a shelf has the hand still at it: it comes back round the body, not through it.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_hand_on_its_way_back_turns_with_the_body(bool held)
    {
        const float frame = 1 / 60f;
        var arm = new Arm(1);
        arm.Bind(animator);
        Vector3 shelf = new(0.1f, 1.1f, 0.5f), chest = new(0.13f, 0.7f, 0.4f);
        arm.Reach(shelf);
        for (var i = 0; i < 30; i++) arm.Step(frame, body, held: false);
        if (!held) arm.Rest();
        for (var i = 1; i <= 15; i++)
        {
            body.Rotation = Maths.Euler(0, 12 * i, 0);
            if (held) arm.Reach(Vector3.Transform(chest, body.ToWorld));
            arm.Step(frame, body, held);
            Assert.InRange(Vector3.Transform(arm.At, body.ToLocal).Z, 0.38f, 0.52f);
        }
    }

    /// <summary>Whichever way a hand comes to a flat card, it stays on one side of it.</summary>
    [Fact]
    public void No_fist_is_stuck_through_a_card()
    {
        const float beside = 0.008f;                                      // metres from the card to the middle of the fist, at least
        var card = Catalog.Product("jump_rope")!;
        for (var degrees = 0; degrees < 360; degrees += 5)
        {
            var hand = Handhold.Of(card, Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, degrees, 0)));
            var off = Vector3.Abs(hand - card.Center) - card.Size / 2;
            Assert.True(Vector3.Max(off, default).Length() > beside, $"{off} from the card at {degrees} degrees");
        }
    }

    // From the shelf into the basket, out of it for another look, and back; also while the body walks and turns.
    [Theory]
    [InlineData("pasta")]
    [InlineData("candy_bar")]
    [InlineData("chips")]
    public void What_a_hand_brings_goes_round_the_body_and_not_through_it(string id)
    {
        const float wide = 0.13f, deep = 0.09f;                           // metres, half of a trunk under its shirt
        using var shop = new SmallShop();
        var shopper = shop.Send(id, "soda", id, "pasta", id);
        var (moved, looks, through) = (0, 0, new List<string>());
        while (!shopper.AtTill && looks < 40)
        {
            if (shopper.Admired.TakeOut(AdmiredItem.BeforeFace)) looks++;
            Pass(() => shopper.AtTill, 0.7f);
            shopper.Admired.IntoBasket();
            Pass(() => shopper.AtTill, 0.5f);
        }
        Assert.True(looks > 3 && moved > 100);
        Assert.Empty(through);

        void Pass(Func<bool> done, float seconds) => shop.Until(() =>
        {
            if (shopper.Goods.Basket.Alive) foreach (var (product, item) in shopper.Carried) Look(product!, item!);
            return done();
        }, seconds);

        void Look(ProductDefinition product, Node item)
        {
            if (item.Parent != shopper.Node && !item.Tweening()) return;
            moved++;
            var off = Vector3.Transform(product.Center / product.Scale, item.ToWorld) - shopper.Node.Position;
            var (aside, ahead) = (Vector3.Dot(off, shopper.Node.Right) / wide, Vector3.Dot(off, shopper.Node.Forward) / deep);
            if (aside * aside + ahead * ahead < 1) through.Add($"{product.Id} at {off}, {aside:0.00} aside, {ahead:0.00} ahead");
        }
    }

    // Before the body nobody sees it; where it comes out beside it, it is as small as in the basket.
    [Theory]
    [InlineData("pasta")]
    [InlineData("chips")]
    public void An_item_shrinks_behind_the_body_of_who_takes_it(string id)
    {
        const float beside = -0.17f;                                      // metres from the body's middle: the basket's side of it
        const float shelf = 0.2f;                                         // metres from the body's middle: the shelf's side of it
        using var shop = new SmallShop();
        shop.People.TwoOf = 1;                                            // the first one goes straight into the basket
        var shopper = shop.Send(id);
        var (sizes, whole) = (new List<float>(), shop.Catalog.Product(id)!.Scale);
        Assert.True(shop.Until(() =>
        {
            if (shopper.Carried.Count == 0) return false;
            var item = shopper.Carried[0].Item!;
            var off = item.Position - shopper.Node.Position;
            var (aside, ahead) = (Vector3.Dot(off, shopper.Node.Right), Vector3.Dot(off, shopper.Node.Forward));
            if (aside < beside && ahead < shelf) sizes.Add(item.WorldScale.X);
            return sizes.Count > 0 && !item.Tweening();
        }, 60), shopper.Rescue.Describe());
        Assert.InRange(sizes[^1], 0.2f * whole, 0.8f * whole);
        Assert.InRange(sizes.Max(), sizes[^1], 1.15f * sizes[^1]);        // pressed flat as it lands
    }
}
