/*
 * Builds the cat's bones, skinned mesh and palette, and hands them to CatRig. Make lays out the
 * skeleton and passes Sew to the Workroom for the mesh; Sew casts the body once for near and once
 * for far, and gives CatCoats a way to cast it with no slack. A cast runs the part methods on one
 * Sculpt, whose ink and bones stay set from one shape to the next, so the order of calls matters.
 * `parents`, `joints` and `CatBone` share one numbering and must change together.
 */
using static Pennyway.Content.People.Figure;
using Slice = (float Z, float Y, float Wide, float High);

namespace Pennyway.Content.People;

/// <summary>The shop cat: one soft body on her own skeleton, painted by sixteen columns so that she can change her coat.</summary>
static class CatModel
{
    /// <summary>
    /// Entry i is the parent of bone i and is smaller than i, as Skeleton needs; -1 hangs on the
    /// root. Each paw hangs on the trunk beside its leg, not on the leg: 14 and 15 both have parent
    /// 3.
    /// </summary>
    static readonly int[] parents = [-1, 0, 1, 2, 3, 4, 5, 5, 5, 5, 5, 5, 5, 4, 3, 3, 3, 3, 1, 1, 1, 1, 1, 22, 23, 24, 25];

    // Where the joints are, in the order of `CatBone`.
    static readonly Vector3[] joints =
    [
        new(0, 0, 0), new(0, 0.17f, -0.06f), new(0, 0.18f, 0), new(0, 0.175f, 0.05f), new(0, 0.22f, 0.09f), new(0, 0.28f, 0.12f),
        new(-0.062f, 0.365f, 0.14f), new(0.062f, 0.365f, 0.14f), new(-0.058f, 0.306f, 0.224f), new(0.058f, 0.306f, 0.224f), new(-0.058f, 0.306f, 0.224f), new(0.058f, 0.306f, 0.224f),
        new(0, 0.27f, 0.236f), new(0, 0.205f, 0.15f),
        new(-0.045f, 0.135f, 0.075f), new(-0.045f, 0.03f, 0.075f), new(0.045f, 0.135f, 0.075f), new(0.045f, 0.03f, 0.075f),
        new(-0.048f, 0.13f, -0.125f), new(-0.048f, 0.03f, -0.125f), new(0.048f, 0.13f, -0.125f), new(0.048f, 0.03f, -0.125f),
        new(0, 0.185f, -0.175f), new(0, 0.185f, -0.23f), new(0, 0.185f, -0.285f), new(0, 0.185f, -0.34f), new(0, 0.185f, -0.395f),
    ];

    /// <summary>
    /// Middle and half axes of the head's ellipsoid. Face, Facing and Skull follow these numbers;
    /// ears, nose and joints have their own and must be moved by hand.
    /// </summary>
    static readonly Vector3 skull = new(0, 0.312f, 0.15f), skullSize = new(0.112f, 0.088f, 0.09f);

    // z, height, half width, half height of the trunk from tail to neck
    static readonly Slice[] trunk =
    [
        (-0.165f, 0.165f, 0.058f, 0.057f), (-0.135f, 0.165f, 0.082f, 0.072f), (-0.1f, 0.164f, 0.09f, 0.078f), (-0.06f, 0.164f, 0.09f, 0.077f), (-0.018f, 0.165f, 0.087f, 0.074f),
        (0.02f, 0.168f, 0.081f, 0.071f), (0.052f, 0.174f, 0.074f, 0.069f), (0.082f, 0.188f, 0.067f, 0.068f), (0.108f, 0.215f, 0.059f, 0.061f), (0.13f, 0.262f, 0.05f, 0.05f),
    ];

    // Columns of the palette.
    static readonly Ink fur = Column(0), stripe = Column(1), paw = Column(2), eye = Column(3), nose = Column(4), glint = Column(5);
    static readonly Ink collar = Column(6), bell = Column(7), line = Column(8), light = Column(9), tip = Column(10), mouth = Column(11);

    /// <summary>
    /// Half a column is added to hit the middle of a pixel, so neighbours don't bleed in: column 0
    /// is read at 0.5 / 16 = 0.03125.
    /// </summary>
    static Ink Column(int column) => new(new(1, 1, 1, 0), new((column + 0.5f) / 16, 0.5f));

    public const string Coat = "CatBody";

    public static Node Make()
    {
        var root = new Node("Cat");
        var bones = People.Cast.Skeleton(root, joints, parents, bone => "Cat" + (CatBone)bone);
        // Turning the bones after they are placed is right only while the turned ones, the two
        // lids, have no children; a child's offset was worked out without any turn. Facing divides
        // by skullSize twice because that gives the normal of an ellipsoid.
        for (int i = 0; i < bones.Length; i++) bones[i].LocalRotation = Facing(i);
        var skin = new Node("CatBody", root).Add(new SkinRenderer
        {
            Mesh = Workroom.Take(Coat, Sew), Bones = bones, Root = bones[0], LocalBounds = new(new(0, 0.2f, -0.05f), new(0.6f, 0.6f, 0.9f)),
            Materials = [new Material("Cat", Look.Toon) { Map = Palette() }],
        });
        var offsets = new Vector3[joints.Length];
        // Paws are no children of their legs, so the rig is told how each lies from its leg: 0.03
        // - 0.135 = -0.105 in height for a front one. Entries of other bones stay zero.
        for (int leg = (int)CatBone.LegFL; leg <= (int)CatBone.LegBR; leg += 2) offsets[leg + 1] = joints[leg + 1] - joints[leg];
        CatRig.Create(root, bones, skin, offsets);
        return root;
    }

    // Eyelids turn over for joy, so they look along the cheek's own normal.
    static Quaternion Facing(int bone) =>
        (CatBone)bone is CatBone.ShutL or CatBone.ShutR
            ? Maths.Look(Vector3.Normalize((joints[bone] - skull) / skullSize / skullSize), Up)
            : Quaternion.Identity;

    /// <summary>
    /// One pixel for each column; its width has to match the 16 in Column.
    /// </summary>
    static Texture Palette()
    {
        var pixels = new Color32[16];
        for (int i = 0; i < 16; i++) pixels[i] = CatCoats.Swatch(i);
        return new(16, 1, pixels) { Name = "CatPalette" };
    }

    /// <summary>
    /// Every point goes to the one bone, wherever it lies. The cast to Bone only carries the cat's
    /// number through, so the names in Bone mean nothing here.
    /// </summary>
    static Func<Vector3, Hold> HeldBy(CatBone bone) => _ => new((Bone)(int)bone);
    static Func<Vector3, Hold> Along(float soft, params CatBone[] bones) => Chain(joints, soft, [.. bones.Select(bone => (Bone)(int)bone)]);

    public static Mesh Sew()
    {
        var mesh = Cast(0.003f);
        mesh.FarMesh = Cast(0.0105f);
        // Nothing is cast here until Canvas is called. With slack 0 `near` is false, so this body
        // is never whittled.
        CatCoats.Canvas = () => Cast(0);
        return mesh;

        static Mesh Cast(float slack)
        {
            var piece = new Sculpt(slack);
            bool near = slack > 0 && !piece.Coarse;
            Trunk(piece);
            // Steps by two because each leg is followed by its paw in CatBone.
            for (int i = 0; i < 4; i++) Leg(piece, CatBone.LegFL + i * 2);
            Tail(piece);
            if (near) piece.Whittle(0.003f);
            piece.Exact = near;                                           // up close everybody looks at her face
            Skull(piece);
            Collar(piece);
            Head(piece);
            // The features come after the last whittling, so their thin strokes and marks are not
            // yet there to be thinned out.
            if (near) piece.Whittle(0.002f);
            Features(piece);
            return piece.Cast("CatBody", [.. joints.Select(AtRest)]);
        }

        // Undoes a bone's place and turn at rest, so that the unposed skin stays where it was
        // sewn. It must use the same joints and Facing as Make, or the lids would be twisted.
        static Matrix4x4 AtRest(Vector3 joint, int bone) =>
            Matrix4x4.CreateTranslation(-joint) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Facing(bone)));
    }

    /// <summary>
    /// Ten slices give 19 rings: Skip(1) shifts the index, so trunk[i] is the slice before `ring`,
    /// and each step adds the middle of the two and then `ring`.
    /// </summary>
    static void Trunk(Sculpt piece)
    {
        piece.In(fur, Along(0.035f, CatBone.Hips, CatBone.Spine, CatBone.Chest, CatBone.Neck));
        // one more between two
        var rings = trunk.Skip(1).SelectMany((ring, i) => new[] { Of(Halfway(trunk[i], ring)), Of(ring) });
        // belly and throat are light
        piece.Loft(20, End.Round, End.Round, Vector3.UnitZ, [Of(trunk[0]), .. rings], (_, angle) => Abs(angle) > 2.2f ? light : null);
        piece.Ink = stripe;
        // Each stripe runs over x from -1 to 1 in 13 points, and its ends bend 0.012 towards the
        // head. The sine starts at 0.06 of a half turn, so the tips keep about 0.002 against
        // 0.0105 in the middle.
        foreach (float z in new[] { -0.108f, -0.062f, -0.016f })
            piece.Stroke(Back, 0.0018f, t => 0.0105f * Sin((0.06f + 0.88f * t) * PI), 13, i =>
            {
                float x = i / 6f - 1;
                return new(x * 0.135f, z + 0.012f * x * x);
            });
    }

    static void Collar(Sculpt piece)
    {
        piece.In(light, Along(0.03f, CatBone.Chest, CatBone.Neck));
        piece.Ball(new(0, 0.17f, 0.1f), new(0.058f, 0.064f, 0.048f), null, 14, 9);

        piece.In(collar, HeldBy(CatBone.Neck));
        piece.Loft(18, End.Hem, End.Hem, Vector3.Normalize(new(0, 0.8f, 0.6f)),
            [new(new(0, 0.222f, 0.106f), 0.065f, 0.058f), new(new(0, 0.23f, 0.11f), 0.067f, 0.06f),
                new(new(0, 0.238f, 0.114f), 0.063f, 0.056f)]);
        piece.In(bell, HeldBy(CatBone.Bell));
        piece.Ball(new(0, 0.194f, 0.163f), new(0.017f, 0.016f, 0.015f), null, 12, 8);
        // Changing Ink alone keeps the bones of the last In, so the slit swings with the bell.
        piece.Ink = line;
        piece.Ball(new(0, 0.187f, 0.176f), new(0.01f, 0.0022f, 0.004f), null, 8, 4);
    }

    /// <summary>
    /// The exponent 2.1 comes back in Back as 2 / 2.1. Change both, or the stripes leave the fur.
    /// </summary>
    static Ring Of(Slice slice) => new(new(0, slice.Y, slice.Z), slice.Wide, slice.High, 2.1f);

    static Slice Halfway(Slice a, Slice b) => ((a.Z + b.Z) / 2, (a.Y + b.Y) / 2, (a.Wide + b.Wide) / 2, (a.High + b.High) / 2);

    // The back to draw on: x round the body, y towards the head.
    static (Vector3, Vector3) Back(float x, float z, float off)
    {
        // The clamp keeps i + 1 inside the array and turns the -1 for a z behind the tail into 0.
        // For z = -0.062 the slice found is number 2 at -0.1, and t is 0.038 / 0.04 = 0.95.
        int i = Math.Clamp(Array.FindLastIndex(trunk, ring => ring.Z <= z), 0, trunk.Length - 2);
        var (a, b) = (trunk[i], trunk[i + 1]);
        float t = Math.Clamp((z - a.Z) / (b.Z - a.Z), 0, 1);
        float width = float.Lerp(a.Wide, b.Wide, t) + off, height = float.Lerp(a.High, b.High, t) + off;
        // x is a length over the back, so dividing it by the half width gives the angle from the
        // top.
        var (sin, cos) = SinCos(-x / width);
        var point = new Vector3(Power(sin, 2 / 2.1f) * width, float.Lerp(a.Y, b.Y, t) + Power(cos, 2 / 2.1f) * height, z);
        return (point, Vector3.Normalize(new(sin / width, cos / height, 0)));
    }

    static void Leg(Sculpt piece, CatBone leg)
    {
        var joint = joints[(int)leg];
        // Relies on both front legs standing before LegBL in CatBone.
        bool front = leg < CatBone.LegBL;
        Ring At(float y, float radius) => new(joint with { Y = y }, radius);
        piece.In(fur, HeldBy(leg));
        Ring[] rings = front
            ? [At(0.158f, 0.035f), At(0.135f, 0.037f), At(0.105f, 0.0345f), At(0.075f, 0.03f), At(0.04f, 0.0255f)]
            : [At(0.125f, 0.026f), At(0.085f, 0.025f), At(0.04f, 0.0235f)];
        piece.Loft(front ? 12 : 10, End.Cap, End.Cap, -Up, rings);
        // A hind leg starts lower than a front one, at 0.125; this thigh covers the join with the
        // trunk.
        if (!front) piece.Ball(new(joint.X * 1.1f, 0.13f, -0.118f), new(0.042f, 0.056f, 0.056f), null, 12, 8);
        piece.In(paw, HeldBy(leg + 1));
        // The middle is as high as the half height, 0.0235, so the sole rests at y = 0.
        piece.Ball(new(joint.X, 0.0235f, joint.Z + 0.01f), new(0.0325f, 0.0235f, 0.039f), null, 12, 7);
        if (!front) return;
        // between her toes
        piece.Ink = line;
        foreach (int side in Figure.Sides)
            piece.Ball(new(joint.X + side * 0.0095f, 0.0265f, joint.Z + 0.0442f), new(0.0013f, 0.0085f, 0.0052f), null, 6, 4);
    }

    /// <summary>
    /// Thirteen rings, 0.0235 apart, from z = -0.15 to -0.432. The first lies inside the trunk,
    /// which hides the open end. Bushy grows from 0.019 to 0.0343 at ring 9, where both its
    /// formulas agree, then falls to 0.0217 at ring 12.
    /// </summary>
    static void Tail(Sculpt piece)
    {
        piece.In(fur, Along(0.03f, CatBone.Hips, CatBone.Tail0, CatBone.Tail1, CatBone.Tail2, CatBone.Tail3, CatBone.Tail4));
        piece.Loft(9, End.Open, End.Round, -Vector3.UnitZ, [.. Enumerable.Range(0, 13).Select(i =>
        {
            Ink? ring = i switch { 2 or 5 or 8 => stripe, >= 11 => tip, _ => null };
            return new Ring(new(0, 0.185f, -0.15f - i * 0.0235f), Bushy(i)) { Ink = ring };
        })]);

        // slim at its root, fullest before its tip
        static float Bushy(int ring) => ring < 9 ? 0.019f + 0.0017f * ring : 0.0343f - 0.0028f * (ring - 9) * (ring - 9) / 2;
    }

    // Head: wide and flat, the eyes far apart and low --------------------------------------------------------------

    // The face to draw on, measured from the head's middle.
    static (Vector3, Vector3) Face(float x, float y, float off)
    {
        // y is a true height from the head's middle, but x is bent round the head as an angle:
        // 0.058 / 0.112 is 0.52 rad, which lands about 0.055 to the side. The clamp keeps Asin
        // from giving NaN when y passes the crown or the chin.
        float a = x / skullSize.X, b = Asin(Math.Clamp(y / skullSize.Y, -1, 1));
        var d = new Vector3(Cos(b) * Sin(a), Sin(b), Cos(b) * Cos(a));
        var normal = Vector3.Normalize(d / skullSize);
        return (skull + d * skullSize + normal * off, Figure.Flat(normal));
    }

    static void Skull(Sculpt piece)
    {
        // Read before the sheet is added, so that Relight changes the skull alone and not the body
        // sewn earlier.
        int from = piece.Vertices;
        piece.In(fur, HeldBy(CatBone.Head));
        piece.Sheet(20, 32, (i, j) =>
        {   // finer in front, where coats draw blazes and masks
            // The power crowds columns towards a = 0: halfway, x = 0.5 gives 0.39 of a half turn,
            // about 71 degrees instead of 90.
            float x = j / 16f - 1, a = PI * CopySign(Pow(Abs(x), 1.35f), x), b = PI * i / 20;
            return (skull + skullSize * Way(a, b), 0.75f);
        });
        piece.Relight(from, Figure.Flat);
    }

    static void Head(Sculpt piece)
    {
        foreach (int side in Figure.Sides)
        {
            Ear(piece, side);
            // Ear leaves its own ink and bone behind, so both are set again on each side.
            piece.In(light, HeldBy(CatBone.Head));
            piece.Ball(new(side * 0.02f, 0.28f, 0.23f), new(0.028f, 0.021f, 0.019f), null, 12, 8);
        }
        piece.Ink = nose;
        piece.Ball(new(0, 0.293f, 0.243f), new(0.0115f, 0.0085f, 0.01f), null, 10, 6);
        piece.In(mouth, HeldBy(CatBone.Mouth));
        piece.Ball(new(0, 0.27f, 0.24f), new(0.011f, 0.012f, 0.01f), null, 8, 6);
    }

    // What is painted on the face.
    static void Features(Sculpt piece)
    {
        piece.In(stripe, HeldBy(CatBone.Head));
        // X is a factor on the stripe's own x, not a place: the outer stripes lean from 0.022 at
        // the top to 0.019 below, and the middle one stays straight.
        Vector2[] brow = [new(1.05f, 0.076f), new(1.02f, 0.068f), new(1, 0.06f), new(0.95f, 0.05f), new(0.9f, 0.042f)];
        foreach (float x in new[] { -0.021f, 0, 0.021f })
            piece.Stroke(Face, 0.002f, t => 0.0068f * (1.05f - t * 0.85f), 5, i => brow[i] with { X = x * brow[i].X });
        foreach (int side in Figure.Sides)
        {
            EyeAndLid(piece, side);
            piece.In(stripe, HeldBy(CatBone.Head));
            foreach (float y in new[] { 0.002f, -0.016f })
            {
                var path = Figure.OnSide(side, new(0.15f, y), new(0.14f, y - 0.001f), new(0.128f, y - 0.002f), new(0.116f, y - 0.003f));
                piece.Stroke(Face, 0.002f, t => 0.0055f * (1.1f - t * 0.9f), path);
            }
            // Keeps the palette column of the fur, so the blush changes with the coat; from 0.6 of
            // the way out it is plain fur.
            var rosy = fur with { Own = new(1, 0.7f, 0.68f, 0) };
            piece.Mark(Face, new(side * 0.088f, -0.036f), new(0.018f, 0.011f), 12, 0.002f, (far, _) => far < 0.6f ? rosy : fur, 0, 2);
        }
        piece.Ink = line;
        // Muzzle bends with height but not with x, which suits a line that stays at x = 0.
        piece.Stroke(Muzzle, 0.001f, _ => 0.0014f, new(0, 0.287f), new(0, 0.28f), new(0, 0.274f));
    }

    // Between nose and chin.
    static (Vector3, Vector3) Muzzle(float x, float y, float off) =>
        (new(x, y, 0.2495f - (y - 0.283f) * (y - 0.283f) * 20 + off), Vector3.UnitZ);

    static void Ear(Sculpt piece, int side)
    {
        Vector3 foot = new(side * 0.062f, 0.36f, 0.14f), top = new(side * 0.09f, 0.438f, 0.138f);
        Ring At(float t, float wide, float deep, float fore = 0) => new(Vector3.Lerp(foot, top, t) + new Vector3(0, 0, fore), wide, deep);
        piece.In(fur, HeldBy(side > 0 ? CatBone.EarR : CatBone.EarL));
        piece.Loft(12, End.Open, End.Round, null,
            [At(0, 0.05f, 0.03f), At(0.25f, 0.044f, 0.026f), At(0.5f, 0.034f, 0.02f), At(0.75f, 0.021f, 0.014f), At(0.9f, 0.012f, 0.01f)]);
        // its inside
        piece.Ink = nose;
        // Narrower than the ear but pushed forward by `fore`, so it shows in front and stays
        // hidden behind: halfway up it reaches 0.0217 forward against the ear's 0.02.
        piece.Loft(10, End.Open, End.Round, null,
            [At(0.1f, 0.04f, 0.0285f, 0.0025f), At(0.3f, 0.035f, 0.025f, 0.0023f), At(0.5f, 0.027f, 0.02f, 0.0017f),
                At(0.68f, 0.018f, 0.0155f, 0.0007f)]);
    }

    static void EyeAndLid(Sculpt piece, int side)
    {
        piece.Bones = HeldBy(side > 0 ? CatBone.EyeR : CatBone.EyeL);
        piece.Mark(Face, new(side * 0.058f, -0.006f), new(0.0205f, 0.027f), 20, 0.0018f, eye, 0.001f);
        // The glints' shifts are not multiplied by `side`, so both eyes catch the light on the
        // same side. They float at 0.0042, above the eye's 0.0018.
        piece.Mark(Face, new(side * 0.058f - 0.005f, 0.006f), new(0.0082f, 0.01f), 12, 0.0042f, glint);
        piece.Mark(Face, new(side * 0.058f + 0.006f, -0.018f), new(0.0036f, 0.0042f), 8, 0.0042f, glint);
        piece.In(line, HeldBy(side > 0 ? CatBone.ShutR : CatBone.ShutL));
        piece.Stroke(Face, 0.0055f, Sculpt.Swelling(0.0016f, 0.0022f), 11, i =>
        {
            // Eleven points from -1.3 to 1.3 rad. The middle is lowest, at -0.009, and the ends
            // rise to about 0.0005, so the shut eye hangs like a bowl.
            float angle = (i - 5) * 0.26f;
            return new(side * 0.058f + 0.019f * Sin(angle), 0.004f - 0.013f * Cos(angle));
        });
    }
}
