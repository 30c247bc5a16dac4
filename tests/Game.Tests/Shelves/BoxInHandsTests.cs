/*
 * Steps an empty scene frame by frame to watch the box that the player carries. Hold brings it
 * from the pile to the hands, PutAway sends it back, and the crowd decides whether it may be seen
 * flying the whole way.
 */
namespace Pennyway.Tests.InShelves;

/// <summary>The box in the player's hands on its way to the pile and back.</summary>
public class BoxInHandsTests : InEmptyScene
{
    static readonly Vector3 pile = new(0, 0.3f, 4);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_box_flies_to_the_pile_and_back_but_not_through_anybody(bool inTheWay)
    {
        var eye = new Node("Eye") { Position = new(0, 1.2f, -2) }.Add(new Camera { IsMain = true });
        var hands = BoxInHands.Create(eye, Catalog, new Node("Sounds").Add(new ShopSounds()));
        hands.DockRoam();
        // The eye is at z -2 and the pile at z 4. At x -0.3 somebody stands close to the line
        // between them, at x 3 well aside.
        var somebody = new Node("Somebody") { Position = new(inTheWay ? -0.3f : 3, 0, 2) };
        Crowd.Add(somebody, 0.2f, walker: null);

        hands.Hold(Catalog.Product("pasta"), 6, pile);
        Assert.Equal(inTheWay, Farthest() < 1);
        hands.PutAway(pile);
        Assert.Equal(inTheWay, Farthest() < 1);

        // Runs 1.5 seconds and keeps the largest z the box reached; below 1 it never came as far
        // as the person at z 2.
        float Farthest()
        {
            var farthest = -9f;
            for (var i = 0; i < 90; i++)
            {
                host.Step(1 / 60.0);
                if (hands.Node.Child("Box") is { Alive: true } box) farthest = MathF.Max(farthest, box.Position.Z);
            }
            return farthest;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Hands_that_were_out_of_sight_come_back_only_with_a_box(bool kept)
    {
        var eye = new Node("Eye").Add(new Camera { IsMain = true });
        var hands = BoxInHands.Create(eye, Catalog, new Node("Sounds").Add(new ShopSounds()));
        hands.Hold(Catalog.Product("pasta"), 6);
        Pass();
        Assert.True(hands.Node.Child("Hands")!.Active);

        hands.Node.Active = false;
        // Put away while hidden: the hands must not reappear with nothing to hold.
        if (!kept) hands.PutAway(pile);
        Pass();
        hands.Node.Active = true;
        host.Step(1 / 60.0);
        Assert.Equal(kept, hands.Node.Child("Hands")!.Active);

        void Pass()
        {
            for (var i = 0; i < 60; i++) host.Step(1 / 60.0);
        }
    }
}
