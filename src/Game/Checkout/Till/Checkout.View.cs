namespace Pennyway;

/// How the camera looks at the till, and where a posted cashier steps to while the player works there.
partial class Checkout
{
    public const float LensFov = 36, DrawerFov = 54;                      // degrees
    const float LookRise = 0.3f;                                          // metres over the belt, from the highest view: whole heads
    const float ViewRise = 0.55f, LookFar = 2.16f, LeastFar = 0.5f, MostFar = 6;
    const float PastDisplay = 31.2f * MathF.PI / 180;                     // from its edge to the middle of the picture: it stays outside
    const float AsideFor = 2;                                             // seconds that a spot is kept

    static readonly float[] AsideAspects = [21 / 9f, 4 / 3f];
    public static readonly Vector3 HeadAt = new(0, 1.05f, 0);             // of whoever stands there
    static readonly Vector3 HeadHalf = new(0.25f), BodyAt = new(0, 0.65f, 0), BodyHalf = new(0.25f, 0.65f, 0.25f);

    /// Beyond which end of the counter, how far beyond it, and how far behind its edge.
    static readonly (bool BagEnd, float Along, float Back)[] AsideSpots =
        [(true, 0.4f, 0.5f), (true, 1.1f, 0.6f), (true, 0.6f, 1.2f), (false, 1, 0.6f), (false, 1, 1), (false, 0.6f, 1.2f), (true, 1.1f, 1)];

    readonly List<(Vector3 Position, Quaternion Rotation, float Fov)> poses = [];
    Vector3 asideSpot;
    Matrix4x4 asideFrame;
    float asideUntil = -1;

    /// Metres that the view steps back at its full height.
    public float ViewBack { get; set; } = 0.05f;

    /// `height`: 0 to 1, as the player likes it.
    public (Vector3 Position, Quaternion Rotation) ViewPose(float height)
    {
        var pose = Counter.CameraPose.IfAlive ?? Node;
        var along = pose.Forward;
        var far = along.Y < -0.1f ? (Node.Position.Y + Node.WorldScale.Y - pose.Position.Y) / along.Y : LookFar;
        if (far is <= LeastFar or >= MostFar) far = LookFar;
        var eye = pose.Position + (new Vector3(0, ViewRise, 0) - Counter.Flat(along) * ViewBack) * Math.Clamp(height, 0, 1);
        return LookAt(eye, pose.Position + along * far + new Vector3(0, LookRise * Math.Clamp(height, 0, 1), 0));
    }

    static (Vector3, Quaternion) LookAt(Vector3 eye, Vector3 point) => (eye, Maths.Look(point - eye, Vector3.UnitY));

    /// Over the open drawer to who waits for the change: the face above the counter's edge, the money before it.
    (Vector3 Position, Quaternion Rotation) DrawerDip
    {
        get
        {
            if (!Counter.Scanner.Alive) return ViewPose(0);
            var point = Counter.ToWorld(Cash.OpenAt);
            var aside = Node.Right * Counter.Side;                        // towards the display
            return LookAt(point + new Vector3(0, 0.83f, 0) - Node.Forward + aside * 0.09f, point + Node.Forward * 0.8f + aside * 0.07f);
        }
    }

    /// From the height of the eyes to who gives thanks, the shop around them.
    (Vector3 Position, Quaternion Rotation) ThanksDip
    {
        get
        {
            var (eye, rotation) = ViewPose(0);
            var along = Counter.Flat(Vector3.Transform(Vector3.UnitZ, rotation));
            eye -= along * 0.1f + new Vector3(0, 0.05f, 0);
            return LookAt(eye, eye + along - new Vector3(0, 0.135f, 0));
        }
    }

    /// Across the counter to who pays, with the shop and the street behind.
    (Vector3 Position, Quaternion Rotation)? CardDip
    {
        get
        {
            if (!Counter.SwipeStart.Alive || !Counter.SwipeEnd.Alive) return null;
            var aside = Node.Right * Counter.Side;                        // towards the display
            var eye = Counter.FirstPlace + new Vector3(0, 1.40f, 0) - Node.Forward * 1.51f;
            var display = (Screens.DisplayEdge ?? eye + aside) - eye;
            eye += aside * Math.Clamp(Vector3.Dot(display, aside) - Vector3.Dot(display, Node.Forward) * MathF.Tan(PastDisplay), -0.12f, 0.09f);
            return LookAt(eye, eye + Node.Forward - new Vector3(0, 0.19f, 0));
        }
    }

    // The cashier steps aside --------------------------------------------------------------------------------------------

    /// Kept for a moment, and until the till moves.
    public Vector3 ClerkAside
    {
        get
        {
            if (asideUntil >= 0 && Time.Now < asideUntil && Node.ToWorld == asideFrame) return asideSpot;
            (asideSpot, asideFrame, asideUntil) = (PickAside(), Node.ToWorld, Time.Now + AsideFor);
            return asideSpot;
        }
    }

    /// Out of everybody's way first, then with the head out of every view, then with the body.
    Vector3 PickAside()
    {
        ListPoses();
        var (center, half) = Counter.Box;
        var (best, least) = (default(Vector3), int.MaxValue);
        foreach (var (bagEnd, along, back) in AsideSpots)
        {
            var spot = Counter.OnFloor(new(center.X + (half.X + along) * (bagEnd ? Counter.Side : -Counter.Side), 0, center.Z - (half.Z + back) * Counter.ShopperSide));
            var score = (Shop?.TillView.AsideCost(this, spot) ?? 0) * 10000 + Seen(spot + HeadAt, HeadHalf) * 100 + Seen(spot + BodyAt, BodyHalf);
            if (score < least) (best, least) = (spot, score);
        }
        return best;
    }

    void ListPoses()
    {
        poses.Clear();
        if (!Counter.CameraPose.Alive) return;
        Add(ViewPose(0));
        Add(ViewPose(0.5f));
        Add(ViewPose(1));
        Add(DrawerDip, DrawerFov);
        if (CardDip is { } dip) Add(dip);

        void Add((Vector3 Position, Quaternion Rotation) pose, float fov = LensFov) => poses.Add((pose.Position, pose.Rotation, fov));
    }

    /// In how many views a box can be seen, over all poses and screens.
    int Seen(Vector3 center, Vector3 half)
    {
        var count = 0;
        foreach (var (position, rotation, fov) in poses)
            foreach (var aspect in AsideAspects) if (InLens(position, rotation, fov, aspect, center, half)) count++;
        return count;
    }

    /// Whether a box reaches into what a camera there sees.
    static bool InLens(Vector3 eye, Quaternion rotation, float fov, float aspect, Vector3 center, Vector3 half)
    {
        const float near = 0.05f, far = 60;
        Vector3 right = Vector3.Transform(Vector3.UnitX, rotation), up = Vector3.Transform(Vector3.UnitY, rotation), ahead = Vector3.Transform(Vector3.UnitZ, rotation);
        var high = MathF.Tan(StoreCamera.FieldOfView(aspect, fov) * MathF.PI / 360);
        var wide = high * aspect;
        var from = center - eye;
        return Inside(ahead, -near) && Inside(-ahead, far) && Inside(ahead * wide + right, 0) && Inside(ahead * wide - right, 0) && Inside(ahead * high + up, 0) && Inside(ahead * high - up, 0);

        bool Inside(Vector3 normal, float offset) => Vector3.Dot(from, normal) + Vector3.Dot(Vector3.Abs(normal), half) + offset >= 0;
    }
}
