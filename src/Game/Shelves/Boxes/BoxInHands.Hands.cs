namespace Pennyway;

// The player's hands in the yellow gloves that the guide's hand wears too; they hold the box from both sides.
partial class BoxInHands
{
    const float HandsDrop = 1.3f;                                         // metres under their place, where they come from
    const float ArmLength = 1.1f;                                         // metres; out of the picture, where the box hangs high too
    const float ReachSeconds = 0.17f;
    const float LeaveSeconds = 0.24f;

    static readonly Color glove = Color.Hex("FFCB5C"), cuff = Color.Hex("F2806B"), sleeve = Color.Hex("3E9C8F");

    Node? hands;
    float reach;                                                          // 0 out of sight, 1 at the box

    /// <summary>Empties the hands of whatever was put away while nobody saw it; they only come back with a box.</summary>
    protected override void OnEnabled()
    {
        reach = box.Alive ? 1 : 0;
        if (hands.Alive) hands.Active = box.Alive;
    }

    // They come up under a box, bring it to its place, and go down when there is none.
    void Reach()
    {
        var wanted = box.Alive;
        if (!wanted && reach == 0) return;
        if (!hands.Alive)
        {
            hands = new Node("Hands", Node);
            foreach (var side in Geo.Sides) Shape($"BoxInHandsHand{side}", hands, geo => Hand(geo, side));
        }
        reach = Maths.Towards(reach, wanted ? 1 : 0, Time.RealDelta / (wanted ? ReachSeconds : LeaveSeconds));
        hands.Active = reach > 0;
        var down = new Vector3(0, HandsDrop * (1 - Maths.Smooth(reach)), 0);
        var at = wanted ? box!.LocalPosition : default;
        var turn = wanted ? box!.LocalRotation * Quaternion.Conjugate(shelfTilt) : Quaternion.Identity;
        (hands.LocalPosition, hands.LocalRotation) = (at - down, turn);
    }

    // Under the box's lower corner: fingers round its side, the thumb on its front; the arm comes from the player.
    static void Hand(Geo geo, float side)
    {
        geo.Smoothed = true;
        Vector3 palm = Place(-0.01f, -0.024f, 0.055f), fingers = Place(0.013f, 0.024f, 0.08f);
        geo.Color(glove).Ball(palm, new Vector3(0.05f, 0.036f, 0.068f), 3, 0, shelfTilt);
        geo.Ball(fingers, new Vector3(0.022f, 0.054f, 0.058f), 3, 0, shelfTilt);      // as in a mitten
        Vector3 root = Place(-0.03f, -0.012f, 0.012f), tip = Place(-0.04f, 0.052f, -0.016f);
        geo.Tube(root, tip, 0.019f, 14);
        geo.Ball(root, new Vector3(0.021f), 3);
        geo.Ball(tip, new Vector3(0.019f), 3);

        Vector3 arm = Vector3.Normalize(new(side * -0.02f + 0.05f, -0.8f, -0.45f)), wrist = palm + arm * 0.062f;
        geo.Tube(palm, wrist, 0.03f, 12, 0.034f);
        geo.Color(cuff).Tube(wrist - arm * 0.014f, wrist + arm * 0.024f, 0.043f, 14);
        geo.Color(sleeve).Tube(wrist + arm * 0.02f, wrist + arm * ArmLength, 0.045f, 14, 0.1f);

        Vector3 Place(float x, float y, float z)
        {
            var fromBox = new Vector3(side * (size.X / 2 + x), y - size.Y / 2, z - size.Z / 2);
            return ModelScale * Vector3.Transform(fromBox, shelfTilt);
        }
    }
}
