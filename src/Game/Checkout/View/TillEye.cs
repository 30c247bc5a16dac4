namespace Pennyway;

/// <summary>How the player looks at the till: over the belt, into the drawer, at the card reader, at a shopper who gives thanks.</summary>
public sealed class TillEye(Checkout till)
{
    public const float LensFov = 36;                                      // degrees
    public const float DrawerFov = 54;                                    // degrees
    const float LookUpBy = 0.3f;                                          // metres over the belt, from the highest view: whole heads
    const float EyeUpBy = 0.55f;                                          // metres, from the lowest view to the highest
    const float UsualLookDistance = 2.16f;                                // metres to what is looked at, when the pose doesn't tell
    const float NearestLook = 0.5f;                                       // metres: what is nearer is too near
    const float FarthestLook = 6;                                         // metres: what is farther is too far
    const float PastDisplay = 31.2f * MathF.PI / 180;                     // from its edge to the middle of the picture: it stays outside

    /// <summary>Metres that the view steps back at its full height.</summary>
    public float BackStep { get; set; } = 0.05f;

    /// <summary>Whether the drawer is open, and the camera looks over it.</summary>
    public bool OverDrawer => till.Payment.Step == PayStep.Change && till.Cash.IsOpen;

    /// <summary>How the camera looks at this step; null: like at the rest of the sale.</summary>
    public (Vector3 Position, Quaternion Rotation)? StepPose
    {
        get
        {
            if (OverDrawer) return Drawer;
            if (till.Payment.Step is PayStep.Swipe or PayStep.Keypad) return Card;
            return till.Thanks.Lasts ? Thanks : null;
        }
    }

    /// <summary>How the camera looks at the whole till. `height`: 0 to 1, as the player likes it.</summary>
    public (Vector3 Position, Quaternion Rotation) Pose(float height)
    {
        var pose = till.Counter.CameraPose.IfAlive ?? till.Node;
        var along = pose.Forward;
        var far = along.Y < -0.1f ? (till.Node.Position.Y + till.Node.WorldScale.Y - pose.Position.Y) / along.Y : UsualLookDistance;
        if (far is <= NearestLook or >= FarthestLook) far = UsualLookDistance;
        var eye = pose.Position + (new Vector3(0, EyeUpBy, 0) - Counter.FlatDirection(along) * BackStep) * Math.Clamp(height, 0, 1);
        return LookAt(eye, pose.Position + along * far + new Vector3(0, LookUpBy * Math.Clamp(height, 0, 1), 0));
    }

    static (Vector3, Quaternion) LookAt(Vector3 eye, Vector3 point) => (eye, Maths.Look(point - eye, Vector3.UnitY));

    // Over the open drawer to the shopper who waits for the change: the face above the counter's edge, the money before it.
    (Vector3 Position, Quaternion Rotation) Drawer
    {
        get
        {
            if (!till.Counter.Scanner.Alive) return Pose(0);
            var point = till.Counter.ToWorld(till.Cash.OpenAt);
            var aside = till.Node.Right * till.Counter.Side;              // towards the display
            var eye = point + new Vector3(0, 0.83f, 0) - till.Node.Forward + aside * 0.09f;
            return LookAt(eye, point + till.Node.Forward * 0.8f + aside * 0.07f);
        }
    }

    // From the height of the eyes to the shopper who gives thanks, the shop around them.
    (Vector3 Position, Quaternion Rotation) Thanks
    {
        get
        {
            var (eye, rotation) = Pose(0);
            var along = Counter.FlatDirection(Vector3.Transform(Vector3.UnitZ, rotation));
            eye -= along * 0.1f + new Vector3(0, 0.05f, 0);
            return LookAt(eye, eye + along - new Vector3(0, 0.135f, 0));
        }
    }

    // Across the counter to the paying shopper and the reader beside them, with the shop and the street behind.
    (Vector3 Position, Quaternion Rotation)? Card
    {
        get
        {
            if (!till.Counter.SwipeStart.Alive || !till.Counter.SwipeEnd.Alive) return null;
            var (ahead, aside) = (till.Node.Forward, till.Node.Right * till.Counter.Side);       // `aside`: towards the display
            var eye = till.Counter.FirstPlace + new Vector3(0, 1.40f, 0) - ahead * 1.51f;
            var display = (till.Screens.DisplayEdge ?? eye + aside) - eye;
            eye += aside * Math.Clamp(Vector3.Dot(display, aside) - Vector3.Dot(display, ahead) * MathF.Tan(PastDisplay), -0.12f, 0.14f);
            return LookAt(eye, eye + ahead - new Vector3(0, 0.155f, 0));
        }
    }

    /// <summary>Gathers every way in which the camera looks at the till.</summary>
    public void List(List<(Vector3 Position, Quaternion Rotation, float Fov)> into)
    {
        into.Clear();
        if (!till.Counter.CameraPose.Alive) return;
        Add(Pose(0));
        Add(Pose(0.5f));
        Add(Pose(1));
        Add(Drawer, DrawerFov);
        if (Card is { } card) Add(card);

        void Add((Vector3 Position, Quaternion Rotation) pose, float fov = LensFov) => into.Add((pose.Position, pose.Rotation, fov));
    }
}
