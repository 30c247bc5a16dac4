using System.Buffers;

namespace Pennyway.Content;

/// <summary>Draws a far view by looking at the good itself: every patch of colour seen from the shop becomes a polygon,
/// and the corners go to those patches that show them most.</summary>
sealed class CutOut
{
    const int CellsAlong = 66;                                            // cells along the longer side
    const int LeastPatch = 4;                                             // cells of the smallest patch
    const int LeastHole = 5;                                              // cells of the smallest hole
    const int LeastWithHole = 16;                                         // cells of the smallest patch that may have one
    const int OverlapCells = 2;                                           // cells that a patch reaches under smaller ones
    const int LargestMark = 60;                                           // cells of the largest mark on a thing, like an eye
    const float StrikingContrast = 0.6f;                                  // so far a mark's tone is from what is around it
    const float MarkWeight = 3;                                           // times its size that a mark counts where they matter
    const float ToneSlack = 0.07f;                                        // tones so close are one colour
    const float WovenToneSlack = 0.35f;                                   // the same in a pattern so fine that from afar it would get holes
    const float FlatCosine = 0.995f;                                      // so far the corners of a flat face look its way
    const float Lift = 0.0009f;                                           // metres that a small patch lies before a large one
    const float TuckedDepth = 0.006f;                                     // metres that an edge under another lies behind it
    const float LeanToMiddle = 1.2f;                                      // rims look aside: their light leans towards the middle one
    const float StairCells = 0.9f;                                        // cells that a step of an outline adds

    static readonly Vector3 ahead = Vector3.Normalize(new(0, -0.2f, 0.98f)), up = new(0, ahead.Z, -ahead.Y);

    // Tone is the colour as people see it.
    readonly record struct Cell(float Depth, Vector3 Normal, Color Color, Vector3 Tone, int Side);
    // A corner of the outline, in half cells, with the cell it belongs to.
    readonly record struct Corner(int X, int Y, int Seen);
    // Weight is how much it stands out from what surrounds it.
    sealed record Patch(List<Corner> Corners, int Rank, Color Color, float Weight);

    readonly bool marked;
    readonly int width, high;
    readonly float left, low, size;
    readonly Cell[] cells;                                                           // lent, and perhaps longer
    readonly int[] patchOf, marks;
    readonly List<int> beside = [];
    readonly List<(Vector2 A, Vector2 B, Vector2 C, Vector3 Depths)> laid = [];

    /// <summary>A far view cut out of a good as it looks from the shop; null when it can't be.
    /// `marked`: it is known by the marks on it, like a face by its eyes.</summary>
    public static Mesh? Of(Mesh near, int most, bool marked)
    {
        if (near.Uvs.Any(at => at != Mesh.Plain)) return null;            // a printed label can't be cut out

        var view = new CutOut(near, marked);
        var far = view.Draw(near.Name + " far", most);
        ArrayPool<Cell>.Shared.Return(view.cells);
        return far;
    }

    CutOut(Mesh near, bool marked)
    {
        this.marked = marked;
        var seen = near.Positions.Select(at => V(at.X, Vector3.Dot(at, up), Vector3.Dot(at, ahead))).ToArray();
        var (from, to) = (seen[0], seen[0]);
        foreach (var at in seen) (from, to) = (Vector3.Min(from, at), Vector3.Max(to, at));
        size = Max(to.X - from.X, to.Y - from.Y) / CellsAlong;
        (left, low) = (from.X - size, from.Y - size);
        (width, high) = ((int)((to.X - from.X) / size) + 4, (int)((to.Y - from.Y) / size) + 4);
        cells = ArrayPool<Cell>.Shared.Rent(width * high);
        patchOf = new int[width * high];
        marks = new int[width * high];
        Array.Fill(cells, new(float.MaxValue, default, default, default, 0));
        var corners = near.Triangles[0];
        for (int i = 0; i < corners.Length; i += 3) Look(near, seen, corners[i], corners[i + 1], corners[i + 2]);
    }

    bool Seen(int cell) => cells[cell].Depth < float.MaxValue;

    void Look(Mesh near, Vector3[] seen, int a, int b, int c)
    {
        var (p, q, r) = (near.Positions[a], near.Positions[b], near.Positions[c]);
        var (na, nb, nc) = (near.Normals[a], near.Normals[b], near.Normals[c]);
        var facing = Vector3.Normalize(Vector3.Cross(q - p, r - p));
        if (Vector3.Dot(facing, na + nb + nc) < 0) facing = -facing;
        if (!(Vector3.Dot(facing, ahead) < -0.01f)) return;

        bool flat = Vector3.Dot(facing, na) > FlatCosine && Vector3.Dot(facing, nb) > FlatCosine && Vector3.Dot(facing, nc) > FlatCosine;
        int side = flat ? SideOf(facing) : 0;
        Vector3 u = Place(seen[a]), v = Place(seen[b]), w = Place(seen[c]);
        float area = (v.X - u.X) * (w.Y - u.Y) - (v.Y - u.Y) * (w.X - u.X);
        if (Abs(area) < 1e-6f) return;

        var color = near.Colors[a];
        var tone = Tone(color);
        int bottom = Math.Max(0, (int)Min(u.Y, Min(v.Y, w.Y))), top = Math.Min(high - 1, (int)Max(u.Y, Max(v.Y, w.Y)) + 1);
        int first = Math.Max(0, (int)Min(u.X, Min(v.X, w.X))), last = Math.Min(width - 1, (int)Max(u.X, Max(v.X, w.X)) + 1);
        for (int y = bottom; y <= top; y++)
            for (int x = first; x <= last; x++)
            {
                float s = ((x + 0.5f - u.X) * (w.Y - u.Y) - (y + 0.5f - u.Y) * (w.X - u.X)) / area;
                float t = ((v.X - u.X) * (y + 0.5f - u.Y) - (v.Y - u.Y) * (x + 0.5f - u.X)) / area;
                if (s < 0 || t < 0 || s + t > 1) continue;

                ref var cell = ref cells[y * width + x];
                float depth = u.Z + (v.Z - u.Z) * s + (w.Z - u.Z) * t;
                if (depth < cell.Depth) cell = new(depth, na + (nb - na) * s + (nc - na) * t, color, tone, side);
            }

        Vector3 Place(Vector3 at) => new((at.X - left) / size, (at.Y - low) / size, at.Z);
    }

    // Tops and flanks are patches of their own, even in the same colour.
    static int SideOf(Vector3 facing)
    {
        if (facing.Y > 0.7f) return 1;
        return Abs(facing.X) > 0.7f ? 2 : 0;
    }

    Mesh Draw(string name, int most)
    {
        var patches = Patches(ToneSlack);
        if (patches.Count > most) patches = Patches(WovenToneSlack);
        Thin(patches, most);
        List<(Vector3 At, Vector3 Normal, Color Color)> corners = [];
        foreach (var patch in patches) Lay(patch, corners);
        return new(name)
        {
            Positions = [.. corners.Select(corner => corner.At)],
            Normals = [.. corners.Select(corner => corner.Normal)],
            Colors = [.. corners.Select(corner => corner.Color)],
            Uvs = [.. corners.Select(_ => Mesh.Plain)],
            Triangles = [[.. Enumerable.Range(0, corners.Count)]],
        };
    }

    // Cells of one colour that hang together, the largest patch first: the smaller ones lie on it.
    List<Patch> Patches(float alike)
    {
        List<List<int>> found = [];
        Array.Fill(patchOf, -1);
        for (int i = 0; i < patchOf.Length; i++)
            if (Seen(i) && patchOf[i] == -1) found.Add(Spread(i, HangTogether, patchOf, 0));
        found.RemoveAll(patch => patch.Count < LeastPatch);
        found.Sort((a, b) => b.Count != a.Count ? b.Count - a.Count : a[0] - b[0]);
        Array.Fill(patchOf, int.MaxValue);
        for (int i = 0; i < found.Count; i++) foreach (int cell in found[i]) patchOf[cell] = i;

        List<Patch> patches = [];
        for (int i = 0; i < found.Count; i++)
        {
            var inside = new bool[patchOf.Length];
            var light = new Vector3();
            foreach (int cell in found[i])
            {
                inside[cell] = true;
                light += V(cells[cell].Color.R, cells[cell].Color.G, cells[cell].Color.B) / found[i].Count;
            }
            var color = new Color(light.X, light.Y, light.Z, cells[found[i][0]].Color.A);
            float weight = Contrast(found[i], i, color);
            Widen(inside, found[i], i);
            Split(inside, i, color, weight, patches);
        }
        return patches;

        bool HangTogether(int from, int to) =>
            Seen(to) && patchOf[to] == -1 && cells[to].Side == cells[from].Side && Apart(cells[to].Tone, cells[from].Tone) < alike;
    }

    static Vector3 Tone(Color color) => Vector3.SquareRoot(new(color.R, color.G, color.B));

    static float Apart(Vector3 a, Vector3 b) => Vector3.Dot(Vector3.Abs(a - b), Vector3.One);

    float Contrast(List<int> patch, int rank, Color color)
    {
        var (sum, count, tone, enclosed) = (0f, 0, Tone(color), marked && patch.Count < LargestMark);
        foreach (int cell in patch)
            foreach (int step in (int[])[1, -1, width, -width])
            {
                if (patchOf[cell + step] == rank) continue;
                sum += Seen(cell + step) ? Apart(tone, cells[cell + step].Tone) : 1;
                enclosed &= Seen(cell + step);
                count++;
            }
        float contrast = sum / Math.Max(1, count);
        return (0.2f + contrast) * (enclosed && contrast > StrikingContrast ? MarkWeight : 1);
    }

    // All cells that can be reached from one; they are marked.
    List<int> Spread(int start, Func<int, int, bool> joins, int[] marks, int mark)
    {
        List<int> reached = [start];
        marks[start] = mark;
        for (int i = 0; i < reached.Count; i++)
            foreach (int step in (int[])[1, -1, width, -width])
            {
                int next = reached[i] + step;
                if (next < 0 || next >= patchOf.Length || marks[next] == mark || !joins(start, next)) continue;
                marks[next] = mark;
                reached.Add(next);
            }
        return reached;
    }

    // Under its smaller neighbours, so that no crack shows where both lose corners.
    void Widen(bool[] inside, List<int> patch, int rank)
    {
        List<int> edge = [.. patch];
        for (int i = 0; i < OverlapCells; i++)
        {
            List<int> more = [];
            foreach (int cell in edge)
                foreach (int step in (int[])[1, -1, width, -width])
                    if (!inside[cell + step] && Seen(cell + step) && patchOf[cell + step] > rank)
                    {
                        inside[cell + step] = true;
                        more.Add(cell + step);
                    }
            edge = more;
        }
    }

    // What lies on a patch is drawn over it. Where one sees through, like in a handle or a ring,
    // the patch falls into a left and a right half.
    void Split(bool[] inside, int rank, Color color, float weight, List<Patch> patches)
    {
        Array.Clear(marks);
        bool small = inside.Count(there => there) < LeastWithHole;
        if (!small) Around(inside, 0);
        for (int i = 0; i < patchOf.Length && !small; i++)
        {
            if (inside[i] || marks[i] != 0) continue;

            var gap = Around(inside, i);
            if (gap.Count(cell => !Seen(cell) || patchOf[cell] < rank) < LeastHole)
            {
                foreach (int cell in gap) inside[cell] = true;
                continue;
            }
            int middle = (int)Round((float)gap.Average(cell => cell % width));
            Split(Columns(inside, 0, middle), rank, color, weight, patches);
            Split(Columns(inside, middle, width), rank, color, weight, patches);
            return;
        }

        Array.Clear(marks);
        for (int i = 0; i < patchOf.Length; i++)
        {
            if (!inside[i] || marks[i] != 0) continue;
            bool large = Spread(i, (_, to) => inside[to], marks, 1).Count >= LeastPatch;
            if (large) patches.Add(new(Outline(inside, i), rank, color, weight));
        }
    }

    // What lies between two of them.
    bool[] Columns(bool[] inside, int first, int last) =>
        [.. inside.Select((there, cell) => there && cell % width >= first && cell % width <= last)];

    // The cells beside a patch that hang together with this one, until somebody asks again.
    List<int> Around(bool[] inside, int start)
    {
        beside.Clear();
        beside.Add(start);
        marks[start] = 1;
        for (int i = 0; i < beside.Count; i++)
        {
            int cell = beside[i];
            Reach(cell + 1);
            Reach(cell - 1);
            Reach(cell + width);
            Reach(cell - width);
        }
        return beside;

        void Reach(int cell)
        {
            if ((uint)cell >= (uint)marks.Length || marks[cell] != 0 || inside[cell]) return;
            marks[cell] = 1;
            beside.Add(cell);
        }
    }

    // Around a patch from its lowest left cell, which is always on the right hand.
    // Corners lie in the middle of the cells' sides: that makes slopes of stairs.
    List<Corner> Outline(bool[] inside, int start)
    {
        List<Corner> corners = [];
        int x = start % width, y = start / width, wayX = -1, wayY = 0, fromX = x, fromY = y;
        do
        {
            if (!inside[Ahead(1)]) (wayX, wayY) = (wayY, -wayX);
            else if (inside[Ahead(-1)]) (wayX, wayY) = (-wayY, wayX);
            corners.Add(new(2 * x + wayX, 2 * y + wayY, Ahead(1)));
            (x, y) = (x + wayX, y + wayY);
        }
        while (x != fromX || y != fromY);
        return corners;

        // The next cell to the right hand or to the left.
        int Ahead(int hand) => (y + (wayY - wayX * hand - 1) / 2) * width + x + (wayX + wayY * hand - 1) / 2;
    }

    // Corners that change the picture least go first, those of a patch's last triangle together with it.
    static void Thin(List<Patch> patches, int most)
    {
        int count = patches.Sum(patch => patch.Corners.Count - 2);
        for (float small = 0.13f; count > most * 2 && small < 60; small *= 1.3f)        // in handfuls at first
            foreach (var patch in patches)
                for (int i = 0; i < patch.Corners.Count && patch.Corners.Count > 3; i++)
                    if (Area(patch.Corners, i) * patch.Weight <= small)
                    {
                        patch.Corners.RemoveAt(i);
                        count--;
                    }

        for (; ; count--)
        {
            var (least, from, at) = (float.MaxValue, 0, 0);
            for (int k = 0; k < patches.Count; k++)
                for (int i = 0; i < patches[k].Corners.Count; i++)
                    if (Area(patches[k].Corners, i) * patches[k].Weight is var loss && loss < least) (least, from, at) = (loss, k, i);
            if (patches.Count == 0 || count <= most && (least > StairCells || patches[from].Corners.Count == 3)) return;
            if (patches[from].Corners.Count > 3) patches[from].Corners.RemoveAt(at);
            else patches.RemoveAt(from);
        }
    }

    static float Area(List<Corner> corners, int i)
    {
        var (a, b, c) = (corners[(i + corners.Count - 1) % corners.Count], corners[i], corners[(i + 1) % corners.Count]);
        return Abs(Turn(a, b, c)) / 8f;
    }

    // Cuts the patch in triangles, ear by ear, and lays them over what is there already.
    void Lay(Patch patch, List<(Vector3 At, Vector3 Normal, Color Color)> into)
    {
        var rest = patch.Corners.ToList();
        var depths = rest.ToDictionary(corner => corner, Depth);
        int before = laid.Count;
        List<(Vector2, Vector2, Vector2, Vector3)> mine = [];
        while (rest.Count >= 3)
        {
            int ear = Enumerable.Range(0, rest.Count).FirstOrDefault(i => Ear(rest, i), 0);
            var (a, b, c) = (rest[(ear + rest.Count - 1) % rest.Count], rest[ear], rest[(ear + 1) % rest.Count]);
            if (Turn(a, b, c) < 0)
            {
                mine.Add((PointOf(a), PointOf(b), PointOf(c), new(depths[a], depths[b], depths[c])));
                foreach (var corner in (ReadOnlySpan<Corner>)[a, b, c])
                    into.Add((Point(corner, depths[corner]), Light(corner), patch.Color));
            }
            rest.RemoveAt(ear);
        }
        laid.AddRange(mine);

        float Depth(Corner corner)
        {
            float depth = Nearest(corner).Depth + (patchOf[corner.Seen] == patch.Rank ? 0 : TuckedDepth);
            foreach (var (a, b, c, at) in laid)
            {
                var (ab, ac, ap) = (b - a, c - a, PointOf(corner) - a);
                float area = ab.X * ac.Y - ab.Y * ac.X;
                if (area == 0) continue;
                float s = (ap.X * ac.Y - ap.Y * ac.X) / area, t = (ab.X * ap.Y - ab.Y * ap.X) / area;
                if (s >= -0.01f && t >= -0.01f && s + t <= 1.01f) depth = Min(depth, at.X + (at.Y - at.X) * s + (at.Z - at.X) * t - Lift);
            }
            return depth;
        }
    }

    static Vector2 PointOf(Corner corner) => new(corner.X, corner.Y);

    static int Turn(Corner a, Corner b, Corner c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    static bool Ear(List<Corner> corners, int i)
    {
        var (a, b, c) = (corners[(i + corners.Count - 1) % corners.Count], corners[i], corners[(i + 1) % corners.Count]);
        if (Turn(a, b, c) >= 0) return false;

        foreach (var other in corners)
        {
            if (other == a || other == b || other == c) continue;
            if (Turn(a, b, other) < 0 && Turn(b, c, other) < 0 && Turn(c, a, other) < 0) return false;
        }
        return true;
    }

    Cell Nearest(Corner corner) => cells[corner.Seen];

    Vector3 Point(Corner corner, float depth) =>
        V(left + corner.X * size / 2, 0, 0) + up * (low + corner.Y * size / 2) + ahead * depth;

    Vector3 Light(Corner corner) => Vector3.Normalize(Vector3.Normalize(Nearest(corner).Normal) - ahead * LeanToMiddle);
}
