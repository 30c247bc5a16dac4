/*
 * Flies a flock of birds over the street now and then, and keeps butterflies fluttering above the
 * flowers. The constructor builds all the models once; afterwards they are only placed, turned and
 * switched on or off. StreetLife calls Flock and Butterflies from its own step, and both work from
 * the clock. Flock waits for its next moment, lets TakeOff draw a route, then counts the share
 * flown from 0 to 1. A butterfly's place follows from the time alone, so nothing has to be caught
 * up after it was hidden.
 */
using static Pennyway.StreetLife;

namespace Pennyway;

/// <summary>A flock that crosses the sky from time to time, and butterflies about the flowers by day.</summary>
sealed class StreetWings
{
    const int FlockSize = 5;
    const float NoFlock = -1;                                             // in place of how far it has flown
    const float UprightDegrees = 62;                                      // degrees: so that a butterfly's wings are seen from before it
    const float LeanDegrees = 28;                                         // degrees, into its way

    /// <summary>
    /// One creature with two wings that hinge on its root. Home and Rate matter to butterflies
    /// only; a bird takes its place from the flock.
    /// </summary>
    sealed class Winged
    {
        public required Node Root, Left, Right;
        public Vector3 Home;
        public float Phase, Rate = 1;

        /// <summary>
        /// The wings reach out to opposite sides, so opposite angles move both tips the same way.
        /// </summary>
        public void Flap(float degrees)
        {
            Left.LocalRotation = Maths.Euler(0, 0, degrees);
            Right.LocalRotation = Maths.Euler(0, 0, -degrees);
        }
    }

    static readonly Color[] wings = [new(1, 0.86f, 0.4f), new(1, 0.98f, 0.92f), new(0.98f, 0.66f, 0.76f), new(0.66f, 0.8f, 1)];
    /// <summary>
    /// Each place gets one butterfly. With six places and four colours, the last two butterflies
    /// take the first two colours again.
    /// </summary>
    static readonly Vector3[] flowers =
    [
        new(-3.6f, 0.62f, 0.42f), new(3.1f, 0.62f, 0.42f), new(0.35f, 0.7f, 0.55f),
        new(5.2f, 1.25f, 0.4f), new(8.4f, 1.25f, 0.4f), new(1.4f, 3.4f, 7.3f),
    ];

    readonly List<Winged> birds = [], butterflies = [];
    Vector3 flockFrom, flockTo;
    /// <summary>
    /// The first is a moment on Time.Now, the second the share of the way flown in a second.
    /// </summary>
    float nextFlock, flockSpeed;
    float flown = NoFlock;                                                // 0 to 1
    /// <summary>
    /// Starts true because the butterflies are built switched on: a first call in foul weather then
    /// sees a change and hides them.
    /// </summary>
    bool fluttering = true;

    readonly Node street;

    public StreetWings(Node street, ShopCatalog catalog)
    {
        this.street = street;
        var white = new Surface(catalog.Paint(Color.White));
        for (int i = 0; i < FlockSize; i++) birds.Add(MakeBird(white));
        nextFlock = Time.Now + Between(6, 12);
        var batch = RigidPartsBatch.Create("Butterflies", street);
        for (int i = 0; i < flowers.Length; i++)
        {
            var butterfly = MakeButterfly(white, i % wings.Length);
            (butterfly.Home, butterfly.Phase, butterfly.Rate) = (flowers[i], Between(0, 10), Between(0.7f, 1.1f));
            butterflies.Add(butterfly);
            batch.Adopt(butterfly.Root);
        }
    }

    /// <summary>Flies the flock over the sky. `near`: somebody looks out of an upper window, right before which it would fly.</summary>
    public void Flock(bool near)
    {
        if (flown < 0)
        {
            // Waiting at an upper window does not move the moment, so an overdue flock takes off
            // at the first call after that.
            if (near || Time.Now < nextFlock) return;
            TakeOff();
        }
        // Runs in the same call as the take-off too, so birds just switched on are placed at once
        // and don't show where the last flight ended.
        flown += Time.Delta * flockSpeed;
        // Somebody at an upper window ends the flight halfway; the birds vanish and the full pause
        // starts over.
        if (near || flown >= 1)
        {
            (flown, nextFlock) = (NoFlock, Time.Now + Between(14, 26));
            foreach (var bird in birds) bird.Root.Active = false;
            return;
        }
        var along = Vector3.Normalize(flockTo - flockFrom);
        var side = Vector3.Cross(Vector3.UnitY, along);
        var centre = Vector3.Lerp(flockFrom, flockTo, flown);
        for (int i = 0; i < birds.Count; i++)                             // in a V
        {
            // Rows run 0, 1, 1, 2, 2: bird 0 leads, and bird 3 flies 1.6 m behind it and 1.4 m to
            // one side.
            int row = (i + 1) / 2;
            var bird = birds[i];
            float beside = i % 2 == 0 ? 0.7f : -0.7f;
            float bobs = 0.12f * MathF.Sin(2 * Time.Now + bird.Phase);
            bird.Root.Position = centre - 0.8f * row * along + beside * row * side + new Vector3(0, bobs, 0);
            bird.Flap(40 * MathF.Sin(11 * Time.Now + bird.Phase));
        }
    }

    void TakeOff()
    {
        bool east = Dice.Free.Value() < 0.5f;
        float height = Between(4.6f, 6.2f);
        float z = Between(3.4f, 5);                                       // the nearest still fly before the upper storeys
        // Starts and ends 2 m beyond the ends of the traffic: eastward from -26 to 30, which is 56
        // m in 9 to 13 seconds.
        flockFrom = new(east ? FromX - 2 : ToX + 2, height, z);
        flockTo = new(east ? ToX + 2 : FromX - 2, height + Between(-0.6f, 1.2f), z + Between(-1, 1));
        (flockSpeed, flown) = (1 / Between(9, 13), 0);
        foreach (var bird in birds)
        {
            // The way is straight, so one turn at the start holds for the whole flight.
            bird.Root.Rotation = Maths.Look(flockTo - flockFrom, Vector3.UnitY);
            bird.Phase = Between(0, 6);
            bird.Root.Active = true;
        }
    }

    /// <summary>Lets butterflies out. `fair`: neither winter nor rain.</summary>
    public void Butterflies(bool fair)
    {
        bool show = fair && !FrameBudget.Lite && Lighting.Night < 0.5f;
        // Nodes are switched only when the answer changes, not at each call.
        if (show != fluttering) foreach (var butterfly in butterflies) butterfly.Root.Active = show;
        fluttering = show;
        if (!show) return;
        foreach (var butterfly in butterflies)
        {
            // The butterfly's own clock; differing phases and rates keep them from moving in step.
            float c = (Time.Now + butterfly.Phase) * butterfly.Rate;
            // Stays within 0.35 m to either side of the flower and 0.06 to 0.3 m above its point.
            Vector3 flutter = new(0.35f * MathF.Sin(1.3f * c), 0.18f + 0.12f * MathF.Sin(2.1f * c), 0.14f * MathF.Cos(0.9f * c));
            butterfly.Root.Position = butterfly.Home + flutter;
            // The cosine belongs to the sideways sine above: it leans most in mid-swing, where it
            // is fastest, and not at all where it turns back.
            butterfly.Root.Rotation = Maths.Euler(0, 0, -LeanDegrees * MathF.Cos(1.3f * c)) * Maths.Euler(-UprightDegrees, 0, 0);
            // Swings between -60 and 16 degrees.
            butterfly.Flap(-22 - 38 * MathF.Sin(17 * c));
        }
    }

    /// <summary>
    /// Built switched off; TakeOff shows it.
    /// </summary>
    Winged MakeBird(Surface white)
    {
        var root = new Node("StreetBird", street) { Active = false };
        Geo.Shared("StreetBirdBody", root, g => g.Color(new Color(0.36f, 0.34f, 0.42f)).Sphere(default, new(0.09f, 0.08f, 0.2f), white));
        return new() { Root = root, Left = Wing("L", -1), Right = Wing("R", 1) };

        Node Wing(string letter, int side)
        {
            var wing = new Node("Wing", root);
            // The box sits off the wing's node, so turning the node swings it about the body.
            Geo.Shared("StreetBirdWing" + letter, wing, g =>
                g.Color(new Color(0.42f, 0.4f, 0.48f)).Box(new(0.17f * side, 0, 0), new(0.32f, 0.015f, 0.13f), white, 0.005f));
            return wing;
        }
    }

    // Tall wings with a dark tip and a dot, round ones below them.
    Winged MakeButterfly(Surface white, int color)
    {
        var root = new Node("Butterfly", street) { Scale = new(1.7f) };
        Color ink = new(0.36f, 0.27f, 0.32f);
        Color paint = wings[color];
        Color deep = Color.Lerp(paint, ink, 0.55f);
        Color pale = Color.Lerp(paint, Color.White, 0.55f);
        Geo.Shared("StreetButterflyBody", root, g =>
        {
            g.Color(ink).Sphere(default, new(0.008f, 0.008f, 0.036f), white, 0);
            foreach (float side in Geo.Sides) g.Tube(new(0, 0, 0.03f), new(side * 0.018f, 0, 0.062f), 0.0025f, white, 3);
        });
        return new() { Root = root, Left = Wing("L", -1), Right = Wing("R", 1) };

        Node Wing(string letter, int side)
        {
            var wing = new Node("Wing", root);
            // The name holds side and colour because the shape differs by both.
            Geo.Shared($"StreetButterflyWing{letter}{color}", wing, g =>
            {
                g.Skin = white;
                // Each leaf lies a millimetre above the one before, so that they don't share a
                // plane; the later ones cover the earlier.
                Leaf(paint, 0, lowerRim);
                Leaf(deep, 0.001f, tipRim);
                Leaf(paint, 0.002f, upperRim);
                Leaf(pale, 0.003f, dotRim);

                void Leaf(Color tone, float over, (float X, float Z)[] rim)
                {
                    g.Color(tone);
                    // Drawn once facing up and once facing down, with the height mirrored, so the
                    // pattern shows from below as well.
                    foreach (float up in Geo.Sides)
                        g.Poly(Vector3.UnitY * up, [.. rim.Select(at => new Vector3(side * at.X, up * over, at.Z))]);
                }
            });
            return wing;
        }
    }

    // A butterfly's right wings, seen from above: metres from its middle.
    static readonly (float X, float Z)[] tipRim =
        [(0, 0.012f), (0.035f, 0.058f), (0.072f, 0.072f), (0.088f, 0.058f), (0.08f, 0.022f), (0.05f, -0.004f), (0, -0.004f)];
    /// <summary>
    /// Smaller than tipRim, reaching 0.07 against 0.088, so a dark edge stays visible around it.
    /// </summary>
    static readonly (float X, float Z)[] upperRim =
        [(0, 0.01f), (0.035f, 0.05f), (0.062f, 0.058f), (0.07f, 0.044f), (0.066f, 0.018f), (0.045f, 0), (0, -0.002f)];
    static readonly (float X, float Z)[] dotRim =
        [(0.036f, 0.026f), (0.044f, 0.036f), (0.054f, 0.034f), (0.052f, 0.022f), (0.042f, 0.018f)];
    static readonly (float X, float Z)[] lowerRim =
        [(0, 0), (0.048f, -0.004f), (0.064f, -0.022f), (0.056f, -0.046f), (0.034f, -0.056f), (0.014f, -0.038f)];

    /// <summary>
    /// StreetLife's own Between is private, so the static using does not bring it here.
    /// </summary>
    static float Between(float low, float high) => Dice.Free.Range(low, high);
}
