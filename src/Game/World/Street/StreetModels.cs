/*
 * Builds the node trees that StreetLife animates, and hands them back as Car, Cyclist and Winged
 * objects holding just the nodes that have to move. Meshes go through Geo.Shared under a key, so
 * whatever a builder varies by, such as index, colour or side, has to be part of that key. Parts
 * that turn get a node of their own placed at the pivot, with the mesh built around or beside it.
 * Vehicles are built along x, birds and butterflies along z, and the code that turns them relies
 * on this.
 */
namespace Pennyway;

/// The bodies of what drives, rides and flies past the shop. Vehicles face +x.
static class StreetModels
{
    static readonly Color[] Paints = [new(0.95f, 0.55f, 0.47f), new(0.55f, 0.82f, 0.72f), new(0.97f, 0.8f, 0.42f), new(0.56f, 0.74f, 0.93f), new(0.76f, 0.66f, 0.9f)];
    static readonly Color[] Shirts = [new(0.95f, 0.55f, 0.47f), new(0.45f, 0.68f, 0.86f), new(0.98f, 0.82f, 0.4f), new(0.62f, 0.8f, 0.55f)];
    static readonly Color[] Wings = [new(1, 0.98f, 0.92f), new(1, 0.86f, 0.4f), new(0.98f, 0.66f, 0.76f), new(0.66f, 0.8f, 1)];
    static readonly Color Pane = new(0.82f, 0.92f, 0.98f), Dark = new(0.25f, 0.24f, 0.27f), Chrome = new(0.88f, 0.88f, 0.9f);

    public static Car Car(Node street, Surface toon, int index)
    {
        var root = new Node($"StreetCar{index}", street) { Active = false };
        var body = new Node("Body", root);
        Geo.Shared($"StreetCarBody{index}", body, g => Body(g, toon, Paints[index % Paints.Length]));
        var wheels = new Node[4];
        for (var i = 0; i < 4; i++)
        {
            // Wheels 0 and 1 are at the front and 2 and 3 at the rear, with even ones on the +z
            // side. They hang on the body, so they bob along with it.
            wheels[i] = new Node($"Wheel{i}", body) { LocalPosition = new(i < 2 ? 0.66f : -0.66f, 0.22f, i % 2 == 0 ? 0.5f : -0.5f) };
            // The cylinder is built upright, and this tilt lays it along the axle. It belongs to
            // the mesh's node and not to the wheel, whose own LocalRotation Move overwrites on
            // each step.
            Geo.Shared("StreetCarWheel", wheels[i], g => Wheel(g, toon)).LocalRotation = Maths.Euler(90, 0, 0);
        }
        return new() { Root = root, Body = body, Wheels = wheels };
    }

    /// <summary>
    /// Colour stays set until the next Color call, so the order of the boxes matters. The widths
    /// grow in steps, 0.98 for the cabin, 1 for the glass and 1.02 for the pillar, so that each
    /// layer shows through the one before it.
    /// </summary>
    static void Body(Geo g, Surface toon, Color paint)
    {
        g.Skin = toon;
        g.Color(paint).Box(new(0, 0.48f, 0), new(2.1f, 0.52f, 1.08f), 0.16f);
        g.Box(new(-0.18f, 0.93f, 0), new(1.25f, 0.5f, 0.98f), 0.18f);
        g.Color(Pane).Box(new(-0.18f, 0.95f, 0), new(1.05f, 0.34f, 1), 0.08f);
        g.Box(new(0.43f, 0.95f, 0), new(0.05f, 0.32f, 0.84f), 0.02f);
        g.Color(paint).Box(new(-0.18f, 0.95f, 0), new(0.08f, 0.36f, 1.02f), 0.02f);
        // The same sign serves two axes: it mirrors the lamps across z, and puts one bumper at the
        // front and one at the back along x.
        foreach (var side in (int[])[1, -1])
        {
            g.Color(new Color(1, 0.97f, 0.86f)).Ball(1.04f, 0.56f, 0.34f * side, 0.1f, 2);
            g.Color(new Color(0.93f, 0.4f, 0.36f)).Ball(-1.05f, 0.56f, 0.36f * side, 0.07f);
            g.Color(Chrome).Box(new(1.08f * side, 0.32f, 0), new(0.1f, 0.12f, 1), 0.04f);
        }
    }

    static void Wheel(Geo g, Surface toon)
    {
        g.Color(new Color(0.27f, 0.25f, 0.3f)).Cylinder(new(0, -0.07f, 0), 0.22f, 0.14f, toon, 14);
        // The hub is 0.16 long against the tyre's 0.14, so it stands out by 0.01 on both faces.
        g.Color(new Color(0.86f, 0.86f, 0.88f)).Cylinder(new(0, -0.08f, 0), 0.09f, 0.16f, toon, 10);
    }

    /// <summary>
    /// Builds the still parts as one mesh, and wheels, crank and legs as separate nodes that Ride
    /// turns. The whole stays hidden until SetOff shows it.
    /// </summary>
    public static Cyclist Cyclist(Node street, Surface toon, MarketCatalog catalog, int index)
    {
        var root = new Node($"Cyclist{index}", street) { Active = false };
        Geo.Shared($"CyclistBody{index}", root, g => Rider(g, toon, index));
        Node back = Turning(root, "BackWheel", new(-0.42f, 0.3f, 0), g => Rim(g, toon)), front = Turning(root, "FrontWheel", new(0.42f, 0.3f, 0), g => Rim(g, toon));
        var crank = Turning(root, "Crank", new(-0.04f, 0.3f, 0), g => g.Color(new Color(0.3f, 0.3f, 0.33f)).Tube(new(0, 0.12f, 0.06f), new(0, -0.12f, -0.06f), 0.012f, toon, 4));
        Node[] pedals = new Node[2], hips = new Node[2], legs = new Node[2];
        for (var side = 0; side < 2; side++)
        {
            var sign = side == 0 ? 1 : -1;
            // The pedals sit at opposite ends of the crank and are its children, so turning the
            // crank carries them round and Ride only has to read where they are.
            pedals[side] = new Node($"Pedal{side}", crank) { LocalPosition = new(0, 0.12f * sign, 0.08f * sign) };
            hips[side] = new Node($"Hip{side}", root) { LocalPosition = new(-0.18f, 0.82f, 0.08f * sign) };
            // A tube of length 1 along +z, which Ride aims from hip to pedal and stretches. The
            // key has index % 2 because the trouser colour depends on it.
            legs[side] = Geo.Shared($"CyclistLeg{index % 2}", root, g => g.Color(index % 2 == 0 ? new Color(0.36f, 0.4f, 0.55f) : new Color(0.55f, 0.45f, 0.4f)).Tube(default, Vector3.UnitZ, 0.045f, toon, 6));
        }
        catalog.Shadow(root, new(0, 0.01f, 0), new(1.1f, 0.35f), round: true, 0.5f);
        return new() { Root = root, Crank = crank, FrontWheel = front, BackWheel = back, Legs = legs, Pedals = pedals, Hips = hips };
    }

    /// <summary>
    /// Places a node at the pivot and hangs the mesh on it. The key is made from the name alone, so
    /// the mesh is common to all cyclists, and a build that depended on the index would not fit
    /// here.
    /// </summary>
    static Node Turning(Node root, string name, Vector3 at, Action<Geo> build)
    {
        var node = new Node(name, root) { LocalPosition = at };
        Geo.Shared(name + "Rim", node, build);
        return node;
    }

    static void Rider(Geo g, Surface toon, int index)
    {
        Color frame = index % 2 == 0 ? new(0.36f, 0.66f, 0.66f) : new(0.93f, 0.5f, 0.43f), skin = index % 2 == 0 ? new(0.98f, 0.82f, 0.7f) : new(0.78f, 0.58f, 0.44f);
        var shirt = Shirts[index % Shirts.Length];
        g.Skin = toon;
        // rear and bottom repeat the places of the back wheel and the crank in Cyclist, and the
        // fork below ends at the front wheel's. Move a wheel there and the frame has to follow
        // here.
        Vector3 rear = new(-0.42f, 0.3f, 0), bottom = new(-0.04f, 0.3f, 0), seat = new(-0.2f, 0.74f, 0), head = new(0.3f, 0.76f, 0);
        g.Color(frame).Tube(rear, bottom, 0.022f);
        g.Tube(rear, seat, 0.02f);
        g.Tube(bottom, seat, 0.024f);
        g.Tube(bottom, head, 0.024f);
        g.Tube(new(-0.2f, 0.69f, 0), head, 0.022f);
        g.Tube(head, new(0.42f, 0.3f, 0), 0.022f);
        g.Color(Dark).Box(new(-0.2f, 0.77f, 0), new(0.18f, 0.04f, 0.09f), 0.015f);
        g.Tube(new(0.3f, 0.88f, -0.17f), new(0.3f, 0.88f, 0.17f), 0.014f, 5);
        g.Tube(head, new(0.3f, 0.88f, 0), 0.016f, 5);
        g.Color(new Color(0.82f, 0.65f, 0.42f)).Box(new(0.47f, 0.78f, 0), new(0.2f, 0.14f, 0.24f), 0.02f);
        g.Color(shirt).Ball(new(-0.11f, 0.99f, 0), new(0.15f, 0.2f, 0.14f), 2);
        // The arms end 0.15 from the middle, just inside the ends of the handlebar at 0.17.
        g.Tube(new(-0.04f, 1.12f, 0.1f), new(0.3f, 0.88f, 0.15f), 0.035f);
        g.Tube(new(-0.04f, 1.12f, -0.1f), new(0.3f, 0.88f, -0.15f), 0.035f);
        g.Color(skin).Ball(0.01f, 1.3f, 0, 0.12f, 2);
        // The cap takes the shirt's colour, mixed 40% towards dark grey, and the peak below keeps
        // that colour.
        g.Color(Color.Lerp(shirt, new(0.3f, 0.3f, 0.35f), 0.4f)).Ball(new(0.01f, 1.38f, 0), new(0.12f, 0.06f, 0.12f), 2);
        g.Box(new(0.11f, 1.36f, 0), new(0.1f, 0.02f, 0.14f), 0.01f);
    }

    static void Rim(Geo g, Surface toon)
    {
        const int Parts = 14;
        g.Color(Dark);
        // Fourteen straight tubes make the ring. The last one ends at OnRim(14), a full turn,
        // which is where the first began, so the ring closes.
        for (var i = 0; i < Parts; i++) g.Tube(OnRim(i), OnRim(i + 1), 0.022f, toon, 5);
        g.Color(new Color(0.8f, 0.8f, 0.82f)).Tube(new(-0.26f, 0, 0), new(0.26f, 0, 0), 0.006f, toon, 4);
        g.Tube(new(0, -0.26f, 0), new(0, 0.26f, 0), 0.006f, toon, 4);

        // The 0.28 ring and its tube come to about 0.3, the height of the hubs and the TyreRadius
        // that Ride rolls by.
        static Vector3 OnRim(int part) => 0.28f * new Vector3(MathF.Cos(MathF.Tau * part / Parts), MathF.Sin(MathF.Tau * part / Parts), 0);
    }

    public static Winged Bird(Node street, Surface toon)
    {
        var root = new Node("StreetBird", street) { Active = false };
        Geo.Shared("StreetBirdBody", root, g => g.Color(new Color(0.36f, 0.34f, 0.42f)).Sphere(default, new(0.09f, 0.08f, 0.2f), toon));
        Node Wing(int side, string name)
        {
            var wing = new Node("Wing", root);
            // The box spans 0.01 to 0.33 from the wing node's origin, so turning that node swings
            // the wing from the body instead of about its own middle. Left and right differ in
            // this offset and need separate keys.
            Geo.Shared(name, wing, g => g.Color(new Color(0.42f, 0.4f, 0.48f)).Box(new(0.17f * side, 0, 0), new(0.32f, 0.015f, 0.13f), toon, 0.005f));
            return wing;
        }
        return new() { Root = root, Left = Wing(-1, "StreetBirdWingL"), Right = Wing(1, "StreetBirdWingR") };
    }

    public static Winged Butterfly(Node street, Surface toon, int index)
    {
        // There are four colours for six flower spots, so butterflies 4 and 5 have the wings of 0
        // and 1.
        var colour = index % Wings.Length;
        var root = new Node("Butterfly", street);
        Geo.Shared("StreetButterflyBody", root, g => g.Color(new Color(0.3f, 0.26f, 0.3f)).Sphere(default, new(0.012f, 0.012f, 0.045f), toon, 1));
        Node Wing(int side, string letter)
        {
            var wing = new Node("Wing", root);
            // Front and hind wing are both offset to one side of the node, so they swing together
            // from the body as the bird's do.
            Geo.Shared($"StreetButterflyWing{letter}{colour}", wing, g =>
            {
                g.Color(Wings[colour]).Sphere(new(0.045f * side, 0, 0.015f), new(0.045f, 0.004f, 0.035f), toon, 1);
                g.Sphere(new(0.035f * side, 0, -0.03f), new(0.032f, 0.004f, 0.026f), toon, 1);
            });
            return wing;
        }
        return new() { Root = root, Left = Wing(-1, "L"), Right = Wing(1, "R") };
    }
}

/// A bird or a butterfly.
sealed class Winged
{
    public required Node Root, Left, Right;
    /// <summary>
    /// Home is the point a butterfly hovers about, and Rate its own pace; the flock uses neither.
    /// Phase keeps the animals from moving in step.
    /// </summary>
    public Vector3 Home;
    public float Phase, Rate = 1;

    /// <summary>
    /// The wings mirror each other, so opposite angles raise or lower both tips together.
    /// </summary>
    public void Flap(float degrees)
    {
        Left.LocalRotation = Maths.Euler(0, 0, degrees);
        Right.LocalRotation = Maths.Euler(0, 0, -degrees);
    }
}
