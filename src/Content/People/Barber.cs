using static Pennyway.Content.People.Figure;

namespace Pennyway.Content.People;

/// <summary>Cuts hair. Under a hat the merging of the outfit presses it flat, so every cut may be as full as it likes.</summary>
static class Barber
{
    /// <summary>The paint of all hair: authored in one brown, and toned when the outfit is merged.</summary>
    public static Ink Hair => Ink.Hair(BodyColors.Hair);

    /// <summary>Height of a hairline at an angle: forehead, temple, before the ear, over it, behind it, neck. Ears stay free.</summary>
    public static Func<float, float> Line(float front, float temple, float before, float over, float behind, float neck) => degrees =>
    {
        float[] at = [0, 46, 77, 95, 107, 128], heights = [front, temple, before, over, behind, neck];
        float d = Abs(degrees);
        int i = Math.Max(0, Array.FindLastIndex(at, angle => angle <= d));
        return i == at.Length - 1 ? neck : heights[i] + (heights[i + 1] - heights[i]) * Soft(at[i], at[i + 1], d);
    };

    /// <summary>How much further hair stands off the head, `down` 0 at the crown to 1 at the line.</summary>
    public delegate float Fuller(float degrees, float down);

    /// <summary>Thick locks from the crown down to `line(degrees from the front)`, a height.
    /// All round it is a short cut; a bob is a fringe and a longer part behind it.
    /// `sweep` combs the locks sideways, `tip` lets them hang over the line, `hang` 1 = falls straight instead of hugging the jaw,
    /// `begin` leaves out what other hair covers.</summary>
    public static void Locks(Sculpt piece, Func<float, float> line, float fat = 0.034f, float sweep = 0, float tip = 0.018f,
        float from = -180, float to = 180, int locks = 8, float hang = 0, float groove = 0.45f, Fuller? more = null, float begin = 0)
    {
        bool all = to - from == 360, cap = all && begin == 0;
        float[] over = piece.Closest ? round6 : overData;
        int columns = locks * over.Length, rows = cap ? 11 : 8;
        if (hang > 0) rows = 12;
        piece.Whole = !piece.Eased;                                       // a lock that loses corners looks dented
        piece.In(Hair, Figure.Head);
        piece.Sheet(rows, columns, At);
        // what hangs past the cheeks is seen from inside too
        if (hang > 0 && !piece.Coarse)
            foreach (int first in new[] { 0, columns - 2 * over.Length })
                piece.Sheet(3, 2 * over.Length, (i, j) =>
                {
                    int column = first + 2 * over.Length - j;
                    var (q, _) = At(5 + 2 * i, column);
                    return (Inside(q, column == 0 || column == columns) + Up * (i == 3 ? 0.014f : 0), 0.42f);
                });
        Covers(piece, line, from, to, sweep);

        (Vector3, float) At(int i, int j)
        {
            // every lock lies a little over the next
            float degrees = from + (to - from) * j / columns, full = over[j % over.Length];
            // rows crowd at the rim
            float down = i == rows ? 0.985f : begin + (1 - begin) * (1 - Pow(1 - i / (rows - 1f), 1.25f));
            float rim = Max(Polar(line(Combed(degrees, sweep)) - tip * full), 0.05f), polar = rim * down;
            float angle = (degrees + sweep * down * down) * PI / 180, off = Off();
            var q = Scalp(angle, polar, off);
            if (polar > 1.6f && hang > 0) q = Vector3.Lerp(q, Scalp(angle, 1.65f, off) with { Y = q.Y }, hang);
            return (q, Shade(full, down, polar) + Strand(piece, j));

            float Off()
            {
                // open sides end under the neighbour, the rim is turned in
                if (!all && (j == 0 || j == columns)) return polar < 0.5f ? fat * 0.7f : -0.004f;
                if (i == rows) return (piece.Coarse ? -0.8f : -0.3f) * fat;
                float thinner = 1 - Min((rim - polar) * 0.27f / fat + 0.12f, 1);
                return fat * Sqrt(1 - thinner * thinner) * (1 - groove * (1 - full) * down) + (more?.Invoke(degrees, down) ?? 0);
            }
        }
    }

    // Both sides of hanging hair meet at its edge.
    static Vector3 Inside(Vector3 q, bool edge) => edge ? q : q with { X = q.X * 0.96f, Z = q.Z * 0.95f };

    // how full a lock is on the way across it; seen closely it is round
    static readonly float[] overData = [0, 1, 0.72f], round6 = [0, 0.62f, 0.92f, 1, 0.93f, 0.66f];

    // Locks combed aside take the hairline of the forehead along; round the ears and at the neck it stays where it is.
    static float Combed(float degrees, float sweep) => degrees + sweep * Soft(35, 80, Abs(degrees));

    // Lighter on the locks than between them, and a soft ring of shine.
    static float Shade(float full, float down, float polar)
    {
        float lit = full + (1 - full) * (1 - down) * 0.8f, shine = Exp(-(polar - 0.8f) * (polar - 0.8f) * 16);
        return 0.5f + 0.25f * lit + 0.2f * (0.4f + 0.6f * full) * shine - 0.1f * Soft(1.5f, 2.6f, polar);
    }

    // Close by, a lock is made of lighter and darker strands.
    static float Strand(Sculpt piece, int column) => piece.Closest ? 0.045f * Sin(column * 2.4f) : 0;

    /// <summary>Long hair behind the ears that falls over the back to `low`, and to `before` in front of the shoulders.
    /// `flick` turns its ends out.</summary>
    public static void Mane(Sculpt piece, float low, float before, float fat = 0.042f, float from = 50, int locks = 7, float flick = 0)
    {
        const int round = 6, rows = 11;
        float[] over = piece.Closest ? round6 : overData;
        int columns = locks * over.Length;
        if (piece.Coarse) fat += 0.012f;                                  // wide fields cut into what is round
        piece.In(Hair, Long);
        piece.Sheet(rows, columns, At);
        // its inner side, seen past the neck
        if (!piece.Coarse) piece.Sheet(rows - round - 1, columns, (i, j) =>
        {
            var (q, _) = At(i + round, columns - j);
            return (Inside(q, j == 0 || j == columns), 0.58f);
        });
        Covers(piece, degrees =>
        {
            // close behind its front edge it stands off the cheek, whose skin stays
            float ahead = Abs(IEEERemainder(degrees, 360));
            return Max(piece.Coarse ? 0 : 1.07f + 0.11f * Soft(from + 24, from + 8, ahead), before + 0.03f + Rise(180 - ahead));
        }, from, 360 - from);

        // rounds its front corners
        float Rise(float aside) => (flick > 0 ? 0.03f : 0.115f) * Soft(98, 132, aside);

        (Vector3, float) At(int i, int j)
        {
            bool edge = j == 0 || j == columns;
            float degrees = from + (360 - 2 * from) * j / columns, angle = degrees * PI / 180, full = over[j % over.Length];
            float off = fat * (1 - 0.35f * (1 - full) * Min(1, i / 6f));
            if (edge) off = i < 3 ? fat * 0.7f : -0.004f;
            if (i <= round)
            {
                float polar = 1.62f * i / round;
                return (Scalp(angle, polar, off), Shade(full, i / 12f, polar) + Strand(piece, j));
            }
            // from the widest place of the head it hangs, behind the arms and closer to the back; the last row closes it from below
            float t = Min((i - round) / (rows - 1f - round), 1), outwards = flick * t * t;
            float aside = Abs(degrees - 180), end = float.Lerp(low, before, Soft(45, 118, aside)) + Rise(aside) - 0.04f * full;
            float soft = Soft(0, 1, t), depth = Soft(1.05f, 0.85f, end), thin = i == rows && !edge ? 0.86f : 1 - 0.05f * t * t * t;
            var top = Scalp(angle, 1.62f, off);
            float width = 1 - 0.24f * soft * depth + outwards;
            float back = float.Lerp(top.Z * (1 + outwards), Min(top.Z * 0.74f, -0.075f), soft * depth);
            var q = new Vector3(top.X * width * thin, float.Lerp(top.Y, end, t) + flick * 0.12f * t * t, back * thin);
            // its front edges keep to the cheeks as these draw in
            if (edge)
            {
                var cheek = Scalp(angle, Polar(q.Y + 0.015f), piece.Closest ? -0.004f : 0);
                float leaves = Soft(0.1f, 1.1f, t);
                (q.X, q.Z) = (float.Lerp(cheek.X, q.X, leaves), piece.Closest ? float.Lerp(cheek.Z, q.Z, leaves) : q.Z);
            }
            return (q, i == rows ? 0.5f : Shade(full, 0.5f + t / 2, 1.6f + 0.7f * t) + Strand(piece, j));
        }
    }

    // Hangs on the head, its ends on the back; what hangs free follows a moment late.
    static Hold Long(Vector3 point)
    {
        var back = 0.8f * Soft(1, 0.76f, point.Y);
        return new(Bone.Head, Bone.Chest, back, HairBone, (1 - back) * Soft(1.14f, 0.96f, point.Y));
    }

    // Grows out of the head there.
    static Func<Vector3, Hold> Tail(Vector3 root) =>
        point => new(Bone.Head, 0, 0, HairBone, Soft(0.05f, 0.2f, Vector3.Distance(point, root)));

    /// <summary>A cloud of curls round the head, down to the line: the outermost of many balls.</summary>
    public static void Curls(Sculpt piece, float fat, Func<float, float> line, Fuller? more = null)
    {
        const int rows = 15, columns = 36;
        piece.Whole = !piece.Eased;
        piece.In(Hair, Figure.Head);
        piece.Sheet(rows, columns, (i, j) =>
        {
            // every ring of curls is shifted by half a curl
            float degrees = j * 360f / columns - 180, down = Min(i / (rows - 1f), 1);
            float bump = i < 2 ? 0.9f : round[(j + (i + 1) / 3 * 2) % 4] * downData[(i + 1) % 3];
            float full = Max(Soft(25, 75, Abs(degrees)), 1 - Soft(0.2f, 0.8f, down)), off = piece.Coarse ? -0.03f : -0.01f;
            if (i < rows)
            {
                float height = fat * (0.45f + 0.55f * full) + (more?.Invoke(degrees, down) ?? 0);
                off = height * (0.5f + 0.5f * bump) * Sqrt(1 - 0.93f * Pow(down, 6));
            }
            // the lowest curls hang over the line, one by one
            float end = Polar(line(degrees) - (i < rows - 2 ? 0 : 0.02f * round[(j + 2) % 4] - 0.01f));
            return (Scalp(degrees * PI / 180, end * (i == rows ? 0.98f : down), off), 0.42f + 0.44f * bump - 0.06f * Soft(0.5f, 1, down));
        });
        Covers(piece, line);
        piece.Off = OffHead;                                       // a hat keeps the whole cloud down
    }

    // of one curl: round its middle, and from its top
    static readonly float[] round = [0.1f, 0.85f, 1, 0.85f], downData = [0.3f, 1, 0.85f];

    /// <summary>A ball of curls: a puff, a bun. `root`: it is worn so low that it stays outside of hats.</summary>
    public static void Puff(Sculpt piece, Vector3 middle, float radius, float bumps = 0.14f, float root = 0)
    {
        piece.In(Hair, Figure.Head);
        piece.Root = root;
        piece.Sheet(7, 12, (i, j) =>
        {
            float bump = 0.5f;
            if (i is > 0 and < 7) bump += (piece.Closest && i is 1 or 6 ? 0.15f : 0.5f) * Cos(j * Tau / 3 + i / 2 * PI);
            return (middle + Way(Tau * j / 12, PI * i / 7) * radius * (1 - bumps + 2 * bumps * bump), 0.55f + 0.28f * bump);
        });
        piece.Root = 0;
    }

    /// <summary>A single fat lock through the points: thick in the middle, pointed at the end.</summary>
    public static void Lock(Sculpt piece, float fat, float flat, End start, params Vector3[] path)
    {
        piece.In(Hair, Tail(path[0]));
        piece.Root = path[0].Y;
        // wide fields of hair lie deeper
        if (piece.Coarse) path = [Vector3.Lerp(path[0], Skull, 0.35f), .. path.Where((_, i) => i % 2 == 0)];
        int last = path.Length - 1;
        piece.Loft(piece.Coarse ? 5 : 8, piece.Coarse ? End.Open : start, End.Round, null, [.. path.Select((at, i) =>
        {
            float t = i / (float)last;
            float width = fat * (0.52f + 0.48f * Sin(Min(0.12f + 1.1f * t, 0.5f) * PI)) * (1 - 0.72f * t * t);
            return new Ring(at, width, width * flat, 2, 0.82f - 0.14f * t);
        })]);
        piece.Root = 0;
    }

    /// <summary>A plait through the points, with a band at its end.</summary>
    public static void Plait(Sculpt piece, float fat, Ink band, params Vector3[] path)
    {
        const int links = 5;
        var end = path[^1];
        piece.In(Hair, Long);
        if (piece.Coarse)
        {
            bool exact = piece.Exact;
            piece.Exact = true;
            var tip = Link(end, 0, 1.4f) with { Shade = 0.6f };
            piece.Loft(4, End.Open, End.Open, null,
                [Link(path[0], 0.8f), Link(path[path.Length / 2], 1), Link(end, 0.7f) with { Ink = band }, Link(end, 0.6f, 0.6f), tip]);
            piece.Exact = exact;
            return;

            Ring Link(Vector3 at, float size, float below = 0) => new(at - Up * fat * below, fat * size) { Shade = 0.7f };
        }
        Vector3 At(float t)
        {
            float x = t * (path.Length - 1);
            int i = Math.Min((int)x, path.Length - 2);
            return Vector3.Lerp(path[i], path[i + 1], x - i);
        }
        if (piece.Closest)
            for (int i = 0; i <= links * 2; i++)
            {
                // rounded links that lie over each other by turns
                float t = i / (links * 2f), width = fat * (1 - 0.03f * i);
                var way = Vector3.Normalize(At(Min(t + 0.05f, 1)) - At(Max(t - 0.05f, 0)));
                var across = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitZ)) * (i % 2 == 0 ? 1 : -1);
                var turn = Maths.Between(Up, Vector3.Normalize(way + across * 0.55f));
                piece.Ball(At(t) + across * width * 0.34f, new Vector3(0.62f, 0.92f, 0.78f) * width, turn, 9, 6, 0.78f);
            }
        else piece.Loft(5, End.Cap, End.Open, null, [.. Enumerable.Range(0, links * 2 + 1).Select(i =>
        {
            float width = fat * (1 - 0.03f * i) * (i % 2 == 0 ? 0.7f : 1.06f);
            return new Ring(At(i / (links * 2f)), width, width * 0.9f, 2, i % 2 == 0 ? 0.5f : 0.82f);
        })]);
        piece.Ink = band;
        piece.Ball(end, new Vector3(0.62f, 0.34f, 0.62f) * fat, null, 6, 3);
        piece.Ink = Hair;
        piece.Ball(end - Up * fat * 0.75f, new Vector3(0.58f, 0.7f, 0.55f) * fat, null, 6, 3, 0.7f);
    }

    // Notes where the head needs no skin.
    static void Covers(Sculpt piece, Func<float, float> line, float from = -180, float to = 180, float sweep = 0)
    {
        piece.Off = Standing;
        piece.Hairline ??= [.. Enumerable.Repeat(9f, Garment.HairlineSteps)];
        for (int i = 0; i < piece.Hairline.Length; i++)
        {
            float degrees = i * 180f / (piece.Hairline.Length - 1);
            if (degrees < from || degrees > to) continue;
            float highest = 0;
            foreach (float aside in new[] { -8, 0, 8 })
                foreach (int side in Figure.Sides) highest = Max(highest, line(Combed(side * degrees - sweep + aside, sweep)));
            piece.Hairline[i] = Min(piece.Hairline[i], highest);
        }
    }

    // What hangs below the ears is out of a hat's way.
    static Vector3 Standing(Vector3 point) => OffHead(point) * Soft(1.15f, 1.3f, point.Y);
}
