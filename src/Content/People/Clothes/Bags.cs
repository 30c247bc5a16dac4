using static Pennyway.Content.People.Figure;

namespace Pennyway.Content.People;

/// <summary>What hangs from the shoulders. A row: number, bag, its strap or picture.</summary>
static class Bags
{
    const float StrapHalfWidth = 0.014f;                                  // metres from its middle to its edge
    const float SqueezeDepth = 0.014f;                                    // metres that it gives way between arm and trunk

    public static void Enter(string slot, int farTriangles)
    {
        Rack.Add(slot, farTriangles, Totes, "2 linen tomato", "3 sage milk");
        Rack.Add(slot, farTriangles, Backpacks, "4 petrol sun +travel", "5 tomato milk", "6 night azure +travel");
        Rack.Add(slot, farTriangles, Satchels, "7 tan choco +travel", "8 brick choco");
    }

    // Metres off the skin: a strap of few corners cuts into thick coats.
    static float OverCoats(Sculpt piece) => piece.Coarse || piece.Eased ? 0.044f : 0.038f;

    // At the neck a strap goes under the collar: a thick one would tear it.
    static float Under(float y) => 0.028f * Soft(0.9f, 0.935f, y);

    static (Vector3 Point, Vector3 Normal) OnChest(float x, float y, float off) => Front(x, y, off - Under(y));

    static (Vector3 Point, Vector3 Normal) OnBack(float x, float y, float off) => Back(x, y, off - Under(y));

    // From a pack under the arm to the shoulder: it goes out of sight where the arm begins.
    static readonly Vector2[] underArm =
    [
        new(0.54f, 0.665f), new(0.47f, 0.672f), new(0.4f, 0.684f), new(0.34f, 0.698f), new(0.27f, 0.718f), new(0.2f, 0.744f),
        new(0.155f, 0.772f), new(0.122f, 0.806f), new(0.1f, 0.848f), new(0.087f, 0.89f), new(0.074f, 0.93f),
    ];

    // Between arm and trunk it is pressed to the shirt, or it would come out before the arm.
    static (Vector3 Point, Vector3 Normal) Pressed(float x, float y, float off) =>
        Front(x, y, off - SqueezeDepth * Soft(0.125f, 0.19f, Abs(x)) * Soft(0.42f, 0.32f, Abs(x)));

    // How far a point was pressed: a quilted coat doesn't give way.
    static Vector3 Squeezed(Vector3 point) =>
        Vector3.Normalize(point with { Y = 0 }) * (SqueezeDepth * Soft(0.105f, 0.06f, point.Z) * Soft(-0.127f, -0.066f, point.Z));

    // Of cloth, from one shoulder, on the back.
    static void Totes(Sculpt piece, Row row)
    {
        const float offSkin = 0.04f;                                      // metres off the skin: an arm may carry a basket there
        const float halfWidth = 0.011f;                                   // metres from the strap's middle to its edge
        piece.Off = Squeezed;
        piece.In(row.Cloth, _ => new(Bone.Spine));                        // it doesn't bend with the back
        piece.Loft(10, End.Cap, End.Hem, Up,
        [
            new(new(-0.075f, 0.5f, -0.172f), 0.088f, 0.03f, 3),
            new(new(-0.075f, 0.53f, -0.172f), 0.098f, 0.036f, 3),
            new(new(-0.072f, 0.68f, -0.16f), 0.1f, 0.034f, 3),
        ]);
        piece.Mark(Outside, new(0, 0.595f), new(0.036f, 0.036f), 20, lift: 0.003f, row.Trim, dome: 0.003f);
        piece.Bones = Trunk;
        piece.Strap(Back, offSkin, halfWidth, new(0.115f, 0.66f), new(0.098f, 0.78f), new(0.082f, 0.87f), new(0.076f, 0.93f));
        piece.Strap(Pressed, offSkin, halfWidth, OnSide(-1,
            [new(0.47f, 0.66f), new(0.4f, 0.675f), new(0.34f, 0.692f), new(0.27f, 0.715f), .. underArm[5..]]));

        // it leans forward
        static (Vector3, Vector3) Outside(float x, float y, float lift) =>
            (new(-0.075f - x, y, -0.202f - lift + 0.09f * (y - 0.595f)), Vector3.Normalize(new(0, 0.09f, -1)));
    }

    // For school, with two straps round the shoulders.
    static void Backpacks(Sculpt piece, Row row)
    {
        piece.Off = Squeezed;
        piece.In(row.Cloth, Trunk);
        if (piece.Coarse)
        {
            FarBackpack(piece, row);
            return;
        }
        piece.Loft(14, End.Round, End.Round, Up,
        [
            new(new(0, 0.585f, -0.172f), 0.098f, 0.052f, 2.8f),
            new(new(0, 0.62f, -0.182f), 0.116f, 0.066f, 2.8f),
            new(new(0, 0.74f, -0.182f), 0.116f, 0.066f, 2.8f),
            new(new(0, 0.81f, -0.174f), 0.1f, 0.056f, 2.8f),
        ]);
        piece.Ink = row.Trim;
        piece.Ball(new(0, 0.645f, -0.244f), new(0.072f, 0.046f, 0.02f), columns: 12, rows: 6);
        foreach (int side in Figure.Sides)
        {
            piece.Strap(Pressed, OverCoats(piece), StrapHalfWidth, OnSide(side, underArm));
            piece.Strap(Back, OverCoats(piece), StrapHalfWidth, OnSide(side,
                new(0.066f, 0.8f), new(0.072f, 0.85f), new(0.078f, 0.89f), new(0.076f, 0.93f)));
        }
    }

    // Without a pocket, and with simple straps: they would take the corners that its shape needs.
    static void FarBackpack(Sculpt piece, Row row)
    {
        piece.Exact = true;
        piece.Loft(6, End.Open, End.Open, Up, [At(0.555f, 0), At(0.575f, 0.8f), At(0.63f, 0.95f), At(0.8f, 0.85f), At(0.83f, 0)]);
        piece.Exact = false;
        piece.Ink = row.Trim;
        foreach (int side in Figure.Sides)
            piece.Strap(Pressed, OverCoats(piece), StrapHalfWidth, OnSide(side, underArm[2], underArm[5], underArm[7], underArm[^1]));

        static Ring At(float y, float full) => new(new(0, y, -0.18f), 0.128f * full, 0.07f * full, 2.8f);
    }

    // Of leather, with a strap across the chest.
    static void Satchels(Sculpt piece, Row row)
    {
        // behind the hip: the arms swing beside it
        piece.In(row.Cloth, _ => new(Bone.Hips));
        piece.Loft(12, End.Cap, End.Cap, Up,
        [
            new(new(0.085f, 0.49f, -0.175f), 0.076f, 0.034f, 3),
            new(new(0.085f, 0.515f, -0.177f), 0.08f, 0.038f, 3),
            new(new(0.085f, 0.6f, -0.175f), 0.08f, 0.036f, 3),
        ]);
        piece.Ink = row.Trim;
        piece.Ball(new(0.085f, 0.57f, -0.211f), new(0.064f, 0.03f, 0.01f), columns: 10, rows: 5);
        piece.Bones = Trunk;
        piece.Strap(OnChest, OverCoats(piece), StrapHalfWidth,
            new(0.53f, 0.595f), new(0.43f, 0.597f), new(0.36f, 0.605f), new(0.28f, 0.622f), new(0.205f, 0.65f), new(0.14f, 0.688f),
            new(0.075f, 0.735f), new(0.01f, 0.786f), new(-0.045f, 0.829f), new(-0.08f, 0.866f), new(-0.1f, 0.903f), new(-0.108f, 0.94f));
        piece.Strap(OnBack, OverCoats(piece), StrapHalfWidth,
            new(-0.09f, 0.59f), new(-0.065f, 0.64f), new(-0.025f, 0.72f), new(0.02f, 0.8f),
            new(0.055f, 0.865f), new(0.083f, 0.915f), new(0.095f, 0.94f));
    }
}
