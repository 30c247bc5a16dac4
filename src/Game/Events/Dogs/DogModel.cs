/*
 * Builds a dog from shared meshes and bends it into poses. Head, tail and legs hang from the
 * trunk, whose origin lies at the hips, and the trunk hangs from Root. The constructor builds this
 * tree once; from then on Hold sets its rotations from a DogPose, taking the trunk's pitch back
 * out of the parts that hang from it. Face, CollarTowards and OverBack read the nodes as they
 * stand, so they answer for the pose held last. The shape methods further down draw in the measure
 * of their own part, and Cushion makes a separate node that belongs to no dog.
 */
namespace Pennyway;

/// <summary>A dog's body: a trunk that turns at the hips, a head, a tail and four legs. Dogs of a kind share their meshes.</summary>
sealed class DogModel
{
    /// <summary>
    /// Both the collar's mesh and the lead's ring use this, times the head's size, so the lead
    /// stays tied to what is seen.
    /// </summary>
    const float CollarRadius = 0.072f;                                    // metres from its middle
    const float TrunkMiddle = 0.045f;                                     // metres from its legs up to the middle of its trunk
    const float FromMuzzle = 0.2f;                                        // metres that a hand must be ahead for the ring to lie there
    const float SittingPitch = 58;                                        // degrees
    const float HipsBehind = 0.1f;                                        // metres from its middle, when it sits up

    readonly Node trunk, head, tail;
    /// <summary>
    /// Hold and Fold go by these places in the array: 0 and 1 in front, 2 and 3 behind.
    /// </summary>
    readonly Node[] legs;                                                 // fore left and right, hind left and right

    public Node Root { get; }
    public DogKind Kind { get; }

    /// <summary>The middle of its face, between ears and muzzle, and metres from there to each side.</summary>
    public (Vector3 Middle, float Half) Face =>
        (Vector3.Transform(new Vector3(0, 0.05f, 0.06f) * Kind.Head, head.ToWorld), 0.12f * Kind.Head);

    /// <summary>Where the lead is tied: the ring turns towards the hand, and away from the muzzle.</summary>
    public Vector3 CollarTowards(Vector3 hand)
    {
        var middle = Vector3.Transform(Neck(Kind), trunk.ToWorld);
        // A hand 0.5 metres ahead leaves 0.3 and the ring lies in front; one just 0.1 ahead leaves
        // -0.1 and the ring goes to the nape, clear of the muzzle.
        var round = Crowd.Flat(hand - middle - head.Forward * FromMuzzle);
        return middle + Vector3.Normalize(round) * CollarRadius * Kind.Head;
    }

    /// <summary>A point of the lead, led over the dog's back instead of through it.</summary>
    public Vector3 OverBack(Vector3 at)
    {
        // In the trunk's own space its back runs along Z from the hips at 0 to the chest at Long,
        // however the dog sits or leans.
        var off = Vector3.Transform(at, trunk.ToLocal);
        var girth = Kind.Girth;
        // Beside the trunk, behind it or ahead of the chest nothing is in the way. The first test
        // also keeps the root below from going negative.
        if (MathF.Abs(off.X) >= girth || off.Z < -girth || off.Z > Kind.Long) return at;

        // Half the height of a round trunk at this distance from its middle line: with a girth of
        // 0.105 and the point 0.063 to the side, that is 0.084.
        var height = MathF.Sqrt(girth * girth - off.X * off.X);
        // In that example a point between -0.039 and 0.129 is lifted to 0.129; one above the back
        // or under the belly stays where it is.
        return MathF.Abs(off.Y - TrunkMiddle) < height ? Vector3.Transform(off with { Y = TrunkMiddle + height }, trunk.ToWorld) : at;
    }

    public DogModel(Node parent, ShopCatalog catalog, DogKind kind)
    {
        Kind = kind;
        Root = new("Dog", parent);
        // Half its length back, so that Root lies under the middle of the dog and not under its
        // hips.
        trunk = Part("Trunk", Root, new(0, kind.Leg, -kind.Long / 2), Trunk);
        head = Part("Head", trunk, new(0, 0.115f * kind.Head + kind.Girth * 0.45f, kind.Long + 0.035f), Head);
        tail = Part("Tail", trunk, new(0, kind.Girth * 0.45f, kind.Girth * -0.6f), Tail);
        legs = [LegAt("Fore", -1), LegAt("Fore", 1), LegAt("Hind", -1), LegAt("Hind", 1)];
        // Tied to Root and not to the trunk, so it stays flat on the floor when the trunk tips.
        catalog.Shadow(Root, new(0, 0.008f, 0.02f), new(kind.Girth * 3.2f, kind.Long + 0.32f), round: true, 0.85f);

        Node Part(string name, Node to, Vector3 at, Action<Geo, DogKind> shape)
        {
            var node = new Node(name, to) { LocalPosition = at };
            // The mesh is shared under this name, so a shape may depend on nothing but the kind
            // and the part; whatever differs from dog to dog belongs in the node.
            Geo.Shared($"Dog{kind.Name}{name}", node, g =>
            {
                g.Skin = new(catalog.Toon);
                shape(g, kind);
            });
            return node;
        }

        Node LegAt(string name, int side)
        {
            var hind = name == "Hind";
            // Left and right share one mesh, so the side goes into the position alone. Hind legs
            // are an eighth thicker at the top.
            return Part(name, trunk, new(side * kind.Girth * 0.62f, 0, hind ? 0 : kind.Long), (g, kind) => Leg(g, kind, hind ? 1.12f : 1));
        }
    }

    /// <summary>Takes a pose. Whatever the trunk does, the feet find the floor and the eyes stay level.</summary>
    public void Hold(in DogPose pose)
    {
        // Sitting lowers the hips, bowing lowers the chest.
        var drop = pose.Sit * Kind.Leg * 0.62f;
        var bow = pose.Bow * Kind.Leg * 0.3f;
        // The angle at which the chest stays on its legs while the hips sink. A Golden that sits
        // drops 0.2 * 0.62 = 0.124 over a length of 0.23, so the trunk rises by about 33 degrees;
        // negative is chest up. The clamp keeps the arcsine within its range and the pitch within
        // about 53 degrees.
        var pitch = MathF.Asin(Math.Clamp((bow - drop) / Kind.Long, -0.8f, 0.8f)) * 180 / MathF.PI;
        var hips = new Vector3(0, Kind.Leg - drop - pose.Lie * Kind.Leg * 0.74f + pose.HeightOffFloor, -Kind.Long / 2 - 0.02f * pose.Sit);
        // On short legs the drop hardly shows: a Dachshund would tip by about 11 degrees. Such
        // kinds sit up on their haunches instead.
        var upright = Kind.ShortLegged ? pose.Upright : 0;
        // Must come before the rotations below, which take this final pitch back out.
        pitch = float.Lerp(pitch, -SittingPitch, upright);
        trunk.LocalPosition = Vector3.Lerp(hips, new(0, Kind.Girth * 0.72f, -HipsBehind), upright);
        trunk.LocalRotation = Maths.Euler(pitch, 0, pose.Roll);
        for (var i = 0; i < 4; i++)
        {
            // Legs 0 and 3 swing together against 1 and 2: the diagonal pairs of a trot.
            var swing = i is 0 or 3 ? pose.Step : -pose.Step;
            // Negative degrees bring the foot forward; lying down stretches the legs almost flat.
            // Taking the pitch off makes the rest count from the upright. The kick also spreads
            // the right hind leg outwards.
            legs[i].LocalRotation = Maths.Euler(swing + Fold(pose, i, upright) - 82 * pose.Lie - pitch, 0, i == 3 ? 26 * pose.Kick : 0);
        }
        head.LocalRotation = Maths.Euler(pose.Nod - pitch, pose.Turn, pose.Tilt);
        head.Scale = new(1, 1 + 0.08f * pose.Gape, 1 + 0.03f * pose.Gape);
        // Half the pitch is taken back, so the tail follows the trunk halfway.
        tail.LocalRotation = Maths.Euler(pose.TailUp - pitch / 2, pose.TailSide, 0);
    }

    // Degrees that a leg is drawn up.
    static float Fold(in DogPose pose, int leg, float upright) => leg switch
    {
        0 => pose.Bow * 26 - 48 * upright,
        1 => pose.Bow * 18 - 62 * pose.Paw - 58 * upright,
        2 => -78 * pose.Sit + 20 * upright,
        _ => -78 * pose.Sit + 20 * upright - 60 * pose.Kick,
    };

    /// <summary>A cushion to wait on: round, in its collar's colour, with a paw on it.</summary>
    public static Node Cushion(Node parent, ShopCatalog catalog, DogKind kind, Vector3 at)
    {
        var cushion = new Node("DogCushion", parent) { Position = at };
        Geo.Shared($"Dog{kind.Name}Cushion", cushion, g =>
        {
            g.Skin = new(catalog.Toon);
            g.Coarse = false;                                             // round from where the player stands, too
            var cloth = Color.Hex(kind.Collar);
            var pale = Color.Lerp(cloth, Color.White, 0.66f);
            // Pairs of radius and height: up the outside, over a rim 0.06 high and down into the
            // hollow.
            g.Color(cloth).Lathe(default, [0.37f, 0, 0.385f, 0.035f, 0.345f, 0.06f, 0.295f, 0.014f], 20);
            // Reaches to 0.3, a little beyond the wall's foot at 0.295, so no gap shows between
            // them.
            g.Color(pale).Lathe(default, [0.3f, 0.014f, 0, 0.014f], 20);
            // The paw's pad is a flat disc 3 millimetres above the pale cloth, or the two would
            // flicker through each other.
            g.Color(cloth).Lathe(new(0.02f, 0.017f, -0.2f), [0.05f, 0, 0, 0], 8);
            // The outer toes lie 0.014 nearer to the pad than the middle one, which makes the arc
            // of a paw.
            for (var toe = -1; toe <= 1; toe++)
                g.Lathe(new(0.02f + 0.058f * toe, 0.017f, -0.128f - 0.014f * Math.Abs(toe)), [0.022f, 0, 0, 0], 6);
        });
        catalog.Shadow(cushion, new(0, 0.004f, -0.04f), new(1.02f, 0.94f), round: true, 0.9f);
        return cushion;
    }

    /// <summary>
    /// In the trunk's space. The collar's mesh and CollarTowards both start here, so moving it
    /// keeps the lead on the collar.
    /// </summary>
    static Vector3 Neck(DogKind kind) => new(0, kind.Girth * 0.62f + 0.035f, kind.Long + 0.02f);

    static void Trunk(Geo g, DogKind kind)
    {
        float girth = kind.Girth;
        // With a dark muzzle, Dark is the mask's colour and would soil the flanks, so these keep
        // the plain coat.
        var flank = kind.DarkMuzzle ? Color.Hex(kind.Coat) : Color.Lerp(Color.Hex(kind.Coat), Color.Hex(kind.Dark), 0.35f);
        // The ball reaches 0.72 girths beyond hips and chest, so the joints of the legs lie inside
        // it.
        g.Color(kind.Coat).Ball(new(0, 0.035f, kind.Long / 2), new(girth, girth * 0.95f, kind.Long / 2 + girth * 0.72f), 2);
        g.Ball(new(0, 0.05f, kind.Long), new(girth * 0.92f, girth * 1.05f, girth * 0.9f), 1);
        g.Color(kind.Light).Ball(new(0, 0.035f, kind.Long + girth * 0.36f), new(girth * 0.72f, girth * 0.92f, girth * 0.68f), 1);
        foreach (int side in sides)
            g.Color(flank).Ball(new(side * girth * 0.55f, -0.005f, 0.005f), new(girth * 0.52f, girth * 0.85f, girth * 0.8f), 1);
        if (kind.Ears == DogEars.Curly) g.Color(kind.Light).Ball(new(0, 0.06f, kind.Long * 0.82f), new Vector3(girth * 1.22f), 2, 0.16f);
        var neck = Neck(kind);
        g.Color(kind.Collar).Lathe(neck, [CollarRadius * kind.Head, 0, 0.076f * kind.Head, 0.028f], 12);
        g.Color("FFD65C").Ball(neck + new Vector3(0, 0, 0.082f * kind.Head), new(0.02f, 0.022f, 0.012f), 0);
    }

    // Eyes low and wide apart with a glint, and white brows: that is the charm.
    static void Head(Geo g, DogKind kind)
    {
        // The measures below are for a head of size 1. Face counts in the same way, so moving the
        // eyes or muzzle may call for a change there.
        float size = kind.Head;
        g.Color(kind.Coat).Ball(new(0, 0.055f * size, 0.03f * size), new Vector3(0.118f, 0.104f, 0.105f) * size, 2);
        if (kind.Blaze) g.Color(kind.Light).Ball(new(0, 0.085f * size, 0.062f * size), new Vector3(0.024f, 0.068f, 0.082f) * size, 1);
        g.Color(kind.DarkMuzzle ? kind.Dark : kind.Light)
            .Ball(new(0, 0.012f * size, 0.125f * size), new Vector3(0.062f, 0.046f, 0.062f) * size, 2);
        g.Color("3A2A33").Ball(new(0, 0.034f * size, 0.184f * size), new Vector3(0.024f, 0.018f, 0.016f) * size, 1);
        g.Color("F2857F").Ball(new(0, -0.028f * size, 0.15f * size), new Vector3(0.02f, 0.024f, 0.022f) * size, 0);
        foreach (int side in sides)
        {
            g.Color("3A2A33").Ball(new Vector3(side * 0.062f, 0.055f, 0.122f) * size, new Vector3(0.0165f, 0.022f, 0.011f) * size, 1);
            g.Color("FFFDF7");
            // The shift of -0.005 isn't mirrored: both glints sit on the same side of their eyes,
            // as from one light.
            g.Ball(new Vector3(side * 0.062f - 0.005f, 0.063f, 0.131f) * size, new Vector3(0.006f, 0.007f, 0.005f) * size, 0);
            g.Color(kind.Light).Ball(new Vector3(side * 0.056f, 0.092f, 0.112f) * size, new Vector3(0.017f, 0.009f, 0.012f) * size, 0);
            Ear(g, kind, side, size);
        }
        if (kind.Ears != DogEars.Curly) return;
        g.Color(kind.Light).Ball(new Vector3(0, 0.158f, 0.015f) * size, new Vector3(0.088f, 0.066f, 0.082f) * size, 2, 0.16f);
        Bow(g, kind, size);
    }

    static void Bow(Geo g, DogKind kind, float size)
    {
        g.Color(kind.Collar).Ball(new Vector3(0, 0.17f, 0.104f) * size, new Vector3(0.012f) * size, 0);
        foreach (int side in sides)
        {
            var at = new Vector3(side * 0.036f, 0.17f, 0.098f) * size;
            // The tilt changes sign with the side, so both loops rise outwards.
            g.Ball(at, new Vector3(0.034f, 0.023f, 0.013f) * size, 1, 0, Maths.Euler(0, 0, side * 18));
        }
    }

    static void Ear(Geo g, DogKind kind, int side, float size)
    {
        switch (kind.Ears)
        {
            case DogEars.Pointed:
                g.Color(kind.Coat);
                g.Lathe(new Vector3(side * 0.078f, 0.118f, 0.01f) * size,
                    [0.046f * size, 0, 0.040f * size, 0.05f * size, 0, 0.125f * size], 8, 1, 0.5f);
                g.Color("F7B9A5");
                // The pink lies 0.008 further forward and is smaller, so the coat frames it.
                g.Lathe(new Vector3(side * 0.078f, 0.122f, 0.018f) * size,
                    [0.028f * size, 0, 0.024f * size, 0.045f * size, 0, 0.096f * size], 6, 1, 0.6f);
                break;
            case DogEars.Curly:
                g.Color(kind.Dark).Ball(new Vector3(side * 0.126f, 0.02f, 0) * size, new Vector3(0.042f, 0.078f, 0.052f) * size, 1, 0.18f);
                break;
            default:
                var at = new Vector3(side * 0.122f, 0.034f, 0.012f) * size;
                // Tilted so that the lower tips stand away from the cheeks on both sides.
                g.Color(kind.Dark).Ball(at, new Vector3(0.027f, 0.082f, 0.052f) * size, 1, 0, Maths.Euler(0, 0, side * 12));
                break;
        }
    }

    static void Leg(Geo g, DogKind kind, float thick)
    {
        // Hides the trunk's girth: from here on it is the leg's, 0.32 of that.
        float girth = kind.Girth * 0.32f;
        bool curly = kind.Ears == DogEars.Curly;
        // The origin is the joint at the top, about which Hold swings the leg; the paw ends about
        // Leg below it, at the floor when the dog stands.
        g.Color(curly ? kind.Light : kind.Coat).Tube(default, new(0, 0.02f - kind.Leg, 0), girth * thick, 8, girth * 0.86f);
        g.Color(kind.Light).Ball(new(0, 0.021f - kind.Leg, 0.014f), new(girth * 1.15f, 0.023f, girth * 1.5f), 1);
        // Keeps the light colour set for the paw.
        if (curly) g.Ball(new(0, 0.065f - kind.Leg, 0), new(girth * 1.6f, girth * 1.35f, girth * 1.6f), 1, 0.16f);
    }

    static void Tail(Geo g, DogKind kind)
    {
        bool curly = kind.Ears == DogEars.Curly;
        g.Color(kind.Coat);
        switch (kind.Tail)
        {
            case DogTail.Stub:
                g.Ball(new(0, 0.03f, -0.02f), new Vector3(curly ? 0.052f : 0.034f), 1, curly ? 0.16f : 0);
                break;
            case DogTail.Whip:
                g.Bent(0.016f, 6, 0.008f, default, new(0, 0.03f, -0.07f), new(0, 0.09f, -0.12f), new(0, 0.15f, -0.13f));
                break;
            case DogTail.Plume:
                g.Ball(new(0, 0.05f, -0.065f), new(0.032f, 0.036f, 0.092f), 2, 0, Maths.Euler(40, 0, 0));
                g.Color(kind.Light).Ball(new(0, 0.105f, -0.135f), new(0.026f, 0.026f, 0.052f), 1, 0, Maths.Euler(56, 0, 0));
                break;
            default:
                Span<Vector3> curl = stackalloc Vector3[6];
                for (int i = 0; i < curl.Length; i++)
                {
                    // Six points, 0.85 radians apart, on a circle of radius 0.06: from the root
                    // backwards and up, then over to a tip ahead of the root, above the back.
                    var (sin, cos) = MathF.SinCos(i * 0.85f);
                    curl[i] = new(0, 0.055f - 0.06f * cos, -0.06f * sin - 0.01f);
                }
                g.Bent(0.036f, 7, 0.03f, curl);
                g.Color(kind.Light).Ball(curl[^1], new(0.033f), 1);
                break;
        }
    }

    static readonly int[] sides = [-1, 1];
}
