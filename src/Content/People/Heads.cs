using static Pennyway.Content.People.Figure;

namespace Pennyway.Content.People;

/// <summary>Models heads and draws faces on them.</summary>
static class Heads
{
    static readonly Color eye = Color.Hex("3A2A33"), white = Color.Hex("FFFDF7"), blush = Color.Hex("F2958C"), lips = Color.Hex("B5524E");
    public const float EyeX = 0.115f;
    public const float EyeY = 1.206f;
    const float MouthY = 1.098f;
    const float AboveSkin = 0.0035f;                                      // metres over the skin

    // Degrees of the head's rows from the crown down: close together where the face needs it.
    static readonly float[] rows = [0, 22, 44, 60, 72, 82, 92, 101, 110, 119, 129, 140, 156, 180];
    // From the nose round to the back of the head, in radians: as fine to the ears.
    static readonly float[] columns =
        [0, 0.2025f, 0.405f, 0.6075f, 0.81f, 1.0125f, 1.215f, 1.4175f, EarAngle, EarAngle + Behind / 3, EarAngle + 2 * Behind / 3, PI];
    const float EarAngle = 1.62f;
    const float EarTopHeight = 1.215f;                                    // metres over the floor: hair that reaches lower covers the ear
    const float Behind = PI - EarAngle;
    // Far away there are corners where the eyes lie, or these would float before a flat cheek.
    static readonly float[] farRows = [0, 38, 68, 97, 121, 146, 180], farColumns = [0, 0.42f, 0.95f, EarAngle, 2.4f, PI];

    const float UnderHair = -0.012f;                                      // metres: so far in lies skin that wide fields of hair may cut

    public static void Make(Sculpt piece, FaceLook look)
    {
        var skin = Color.Hex(look.Skin);
        (piece.Skin, piece.Hair, piece.Build) = (skin, [.. look.Hair.Select(Color.Hex)], new(look.BodyWidth, look.BodyHeight));
        Head(piece, skin);
        Draw(piece, skin, look);
    }

    static void Head(Sculpt piece, Color skin)
    {
        int from = piece.Vertices;
        piece.In(Ink.Skin(skin), Figure.Head);
        float[] down = piece.Coarse ? farRows : rows, round = piece.Coarse ? farColumns : columns;
        int middle = round.Length - 1;
        bool exact = piece.Exact;
        piece.Exact = piece.Coarse;
        piece.Sheet(down.Length - 1, 2 * middle, (i, j) =>
        {
            float aside = round[Math.Abs(j - middle)], off = piece.Coarse && down[i] < (aside is > 0.5f and < 1 ? 100 : 90) ? UnderHair : 0;
            return (Scalp(CopySign(aside, j - middle), down[i] * PI / 180, off), 0.75f - 0.16f * Soft(135, 175, down[i]));
        });
        piece.Exact = exact;
        piece.Relight(from, Figure.Flat);
        piece.Ink = Ink.Skin(Color.Lerp(skin, blush, 0.18f));
        var ear = new Vector3(0.029f, 0.06f, 0.046f);
        piece.Root = EarTopHeight;
        foreach (int side in Figure.Sides) piece.Ball(Scalp(side * EarAngle, 1.76f, 0.012f), ear, Maths.Euler(0, side * 24, 0));
        piece.Root = 0;
    }

    static void Draw(Sculpt piece, Color skin, FaceLook look)
    {
        var rosy = Color.Lerp(skin, blush, 0.62f * look.Blush);
        var iris = Color.Lerp(eye, Color.Hex(look.Iris), 0.8f);
        var freckle = Ink.Skin(Color.Lerp(skin, Color.Hex("A8603E"), 0.55f));
        foreach (int side in Figure.Sides)
        {
            Cheek(piece, side, skin, rosy);
            if (look.Eyes != "happy") OpenEye(piece, side, iris, look);
            ShutEye(piece, side, look);
            Brow(piece, side, look);
            if (!look.Freckles) continue;
            foreach (var at in OnSide(side, new(0.145f, 1.142f), new(0.165f, 1.128f), new(0.185f, 1.144f)))
                piece.Mark(Face, at, new(0.0055f), 6, AboveSkin, freckle);
        }
        if (look.Mole) piece.Mark(Face, new(0.092f, 1.108f), new(0.0065f), 8, AboveSkin, Ink.Paint(eye));

        Nose(piece, skin, look.Nose);
        Mouth(piece, skin, look);
    }

    // Red in the middle, and running out into the skin.
    static void Cheek(Sculpt piece, int side, Color skin, Color rosy)
    {
        if (piece.Closest) Mark(0.056f, 0.042f, 12, 3, far => Color.Lerp(rosy, skin, Soft(0.1f, 1, far)));
        else if (piece.Eased) Mark(0.054f, 0.04f, 9, 1, far => far < 0.1f ? Color.Lerp(skin, rosy, 1.3f) : skin);
        else Mark(0.05f, 0.036f, 9, 2, far => far switch { < 0.1f => rosy, < 0.7f => Color.Lerp(skin, rosy, 0.75f), _ => skin });

        void Mark(float width, float height, int points, int rings, Func<float, Color> color) =>
            piece.Mark(Face, new(side * 0.178f, 1.125f), new(width, height), points, 0.002f, (far, _) => Ink.Skin(color(far)), 0, rings);
    }

    // Closed by a smile: for good, or while they rest.
    static void ShutEye(Sculpt piece, int side, FaceLook look)
    {
        piece.In(Ink.Paint(eye), look.Eyes == "happy" ? Figure.Head : Lids);
        piece.Stroke(Face, 0.003f, Sculpt.Swelling(0.0035f, 0.0075f), 10, i =>
        {
            float angle = (i / 4.5f - 1) * 1.25f;
            return new(side * EyeX + 0.044f * Sin(angle), EyeY - 0.022f + 0.036f * Cos(angle));
        });
        piece.Bones = Figure.Head;
    }

    static void Brow(Sculpt piece, int side, FaceLook look)
    {
        piece.Ink = Barber.Hair;
        piece.Stroke(Face, 0.003f, t => look.BrowFat * (0.35f + 0.65f * Sin((0.15f + t * 0.8f) * PI)), 6, i =>
        {
            float t = i / 5f, arch = 4 * t * (1 - t);
            return new(side * (0.076f + 0.072f * t), 1.297f + 0.0145f * arch + look.BrowTilt * (t - 0.5f));
        });
    }

    // A soft bump that grows out of the face; only its tip is a little rosy.
    static void Nose(Sculpt piece, Color skin, float size)
    {
        int rows = piece.Eased ? 2 : 3, columns = piece.Eased ? 7 : 9, from = piece.Vertices;
        piece.Ink = Ink.Skin(skin);
        piece.Sheet(rows, columns, (i, j) =>
        {
            float far = i / (float)rows, bump = 0.022f * size * (0.5f + 0.5f * Cos(far * PI));
            var (sin, cos) = SinCos(Tau * j / columns);
            float x = cos * far * 0.036f * size, y = 1.156f + sin * far * 0.031f * size;
            return (Face(x, y, bump + (i == rows ? -0.002f : 0.0015f)).Point, 0.75f);
        }, (i, _) => i == 0 && !piece.Closest ? Ink.Skin(Color.Lerp(skin, blush, 0.16f)) : null);
        piece.Relight(from, Figure.Flat);
    }

    // A tall dark oval, coloured light from below, a big glint on the lit side and a small one opposite.
    static void OpenEye(Sculpt piece, int side, Color iris, FaceLook look)
    {
        float size = look.EyeSize, width = 0.038f * size, height = 0.058f * size;
        piece.Bones = Eyes;
        Ink Lit(float far, float y) => Ink.Paint(Color.Lerp(eye, iris, Soft(0.25f, -1, y)));
        piece.Mark(Face, new(side * EyeX, EyeY), new(width, height), 24, AboveSkin, Lit, 0.0015f);
        piece.Mark(Face, new(side * EyeX - 0.01f, EyeY + 0.023f * size), new(0.0145f, 0.0185f), 16, 0.0065f, Ink.Paint(white));
        piece.Mark(Face, new(side * EyeX + 0.012f, EyeY - 0.027f * size), new(0.007f, 0.008f), 10, 0.0065f, Ink.Paint(white));
        if (!look.Lashes) return;
        piece.Ink = Ink.Paint(eye);
        for (int i = 0; i < 2; i++)
        {
            var from = new Vector2(side * (EyeX + width * (0.62f + i * 0.25f)), EyeY + height * (0.72f - i * 0.42f));
            var lash = OnSide(side, Vector2.Zero, new(0.011f, 0.007f), new(0.018f, 0.016f));
            piece.Stroke(Face, 0.003f, t => 0.0055f * (1.05f - t), 3, point => from + lash[point]);
        }
    }

    static void Mouth(Sculpt piece, Color skin, FaceLook look)
    {
        // dark skin takes lighter lips
        piece.Ink = Ink.Paint(skin.R < 0.7f ? Color.Hex("E0706A") : Color.Lerp(lips, skin, look.Lashes ? 0.1f : 0.25f));
        if (!look.OpenMouth)
        {
            piece.Stroke(Face, 0.003f, Sculpt.Swelling(0.0022f, 0.0062f), 9, i =>
            {
                float x = i / 4f - 1;
                return new(x * 0.042f, MouthY - look.LowMouth + look.Smile * (x * x - 0.5f) - look.Smirk * x / 2);
            });
            return;
        }

        // a half moon with a tongue; points crowd at the corners
        float Half(float i) => 0.002f + 0.0215f * Sin(i * PI / 10);
        piece.Ink = Ink.Paint("8E3B42");
        piece.Stroke(Face, 0.003f, t => Half(t * 10), 11, i =>
        {
            float x = -Cos(i * PI / 10);
            return new(x * 0.04f, MouthY + 0.014f + 0.006f * x * x - Half(i));
        });
        piece.Mark(Face, new(0, MouthY - 0.018f), new(0.02f, 0.01f), 10, 0.0045f, Ink.Paint("F0807A"));
    }

    /// <summary>What years of smiling leave round eyes and mouth. It comes with silver hair, on any face.</summary>
    public static void Lines(Sculpt piece)
    {
        if (piece.Coarse) return;
        piece.In(Ink.Skin(Color.Lerp(BodyColors.Skin, Color.Hex("9A5238"), 0.3f)), Figure.Head);
        foreach (int side in Figure.Sides)
        {
            Line(new(0.19f, 1.222f), new(0.2f, 1.227f), new(0.21f, 1.235f));
            Line(new(0.19f, 1.2f), new(0.201f, 1.198f), new(0.212f, 1.192f));
            Line(new(0.062f, 1.14f), new(0.073f, 1.126f), new(0.076f, 1.108f));

            void Line(params Vector2[] path) => piece.Stroke(Face, 0.003f, Sculpt.Swelling(0.0012f, 0.0026f), OnSide(side, path));
        }
    }

    /// <summary>Two fat drops that grow out of the lip.</summary>
    public static void Moustache(Sculpt piece, float fat = 1)
    {
        (float X, float Y, float Off, float Radius)[] drops =
        [
            (0.004f, 1.122f, 0.004f, 0.016f), (0.028f, 1.12f, 0.004f, 0.027f), (0.058f, 1.111f, 0.003f, 0.025f), (0.086f, 1.107f, 0.002f, 0.016f), (0.104f, 1.118f, 0.001f, 0.006f),
        ];
        piece.In(Barber.Hair, Figure.Head);
        if (piece.Coarse) drops = [drops[0], drops[2], drops[^1]];
        var end = piece.Eased ? End.Cap : End.Round;
        if (piece.Coarse) end = End.Open;
        foreach (int side in Figure.Sides)
            piece.Loft(piece.Coarse ? 4 : 8, end, end, null, [.. drops.Select((drop, i) =>
            {
                var middle = Face(side * drop.X, drop.Y, drop.Off).Point;
                return new Ring(middle, drop.Radius * fat, drop.Radius * 0.72f * fat, 2, 0.8f - 0.035f * i);
            })]);
    }

    /// <summary>Models a beard from ear to ear: thin at the temples, full on the chin.</summary>
    public static void Beard(Sculpt piece)
    {
        Moustache(piece, 0.86f);
        piece.Ink = Barber.Hair;
        Cover(piece, (side, k) =>
        {
            float full = -0.004f + float.Lerp(0.04f, 0.017f, Soft(0.15f, 0.9f, side)) * Power(Sin(k * PI), 0.7f);
            // over the red of the cheeks, into which wide fields cut
            if (piece.Coarse) return full + 0.016f;
            if (!piece.Closest) full += 0.008f * Soft(0.6f, 0.9f, side) * Soft(1, 0.7f, k);
            return k < 0.5f ? Max(full, piece.Closest ? 0.003f : 0.007f) : full;
        });
    }

    // The skin that a beard grows on; `off(how far aside, how far down)`.
    static void Cover(Sculpt piece, Func<float, float, float> off)
    {
        const float insideShare = 0.4f;                                   // share of the way down
        const float root = -0.03f;                                        // metres off the skin
        int rows = piece.Coarse ? 3 : 7, columns = piece.Coarse ? 8 : 24;
        bool exact = piece.Exact;
        piece.Exact = piece.Coarse;
        piece.Bones = Figure.Head;
        piece.Sheet(rows, columns, (i, j) => At(i / (float)rows, j));
        // cheeks with few corners lie so deep that one looks in behind its upper edge
        piece.Sheet(1, columns, (i, j) => i == 0 ? At(insideShare, j, root) : At(0, j));
        piece.Exact = exact;

        (Vector3, float) At(float k, int j, float? deep = null)
        {
            float x = j * 2f / columns - 1, side = Abs(x);
            float top = 1.06f + 0.056f * Soft(0.05f, 0.23f, side) + 0.024f * Soft(0.3f, 0.65f, side) + 0.085f * Soft(0.66f, 1, side);
            float high = Polar(top), low = Polar(1.06f) + 0.78f - 0.36f * Soft(0.8f, 1, side);
            float chin = 0.02f * (1 - Soft(0.1f, 0.6f, side)) * Sin(k * PI);
            return (Scalp(x * 1.5f, float.Lerp(high, low, k), deep ?? off(side, k)) - Up * chin, 0.82f - 0.2f * k);
        }
    }
}
