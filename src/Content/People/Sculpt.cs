using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Pennyway.Content.People;

/// <summary>Models one piece of a person: lofts (rings along bones), sheets (bent grids), balls, and flat marks and strokes on a surface.
/// What the piece tells others of its outfit is noted beside the shape.</summary>
sealed class Sculpt(float trim = 0)
{
    struct Vertex
    {
        public Vector3 Point, Normal;
        public Ink Ink;
        public float Shade;
        public Hold Hold;
        public float RootHeight;
    }

    // What a piece is modelled in. For a close look it is large, so the next piece uses it again.
    sealed class Bench
    {
        public readonly List<Vertex> Vertices = [];
        public readonly List<int> Corners = [];
        public readonly Dictionary<(int, int, Ink), int> Seen = [];
        public readonly Dictionary<(int, int, int), Vector3> Sums = [];
    }

    static Bench? free;

    readonly Bench bench = trim is > 0 and <= FinestSlack && Interlocked.Exchange(ref free, null) is { } large ? large : new();

    List<Vertex> vertices => bench.Vertices;
    List<int> corners => bench.Corners;
    Dictionary<(int, int, Ink), int> seen => bench.Seen;
    Dictionary<(int, int, int), Vector3> sums => bench.Sums;

    /// <summary>What nobody sees when a face fills the picture, up close, and from across the room.</summary>
    public const float FinestSlack = 0.0005f, FineSlack = 0.0055f, MiddleSlack = 0.0075f;
    const float CounterHeight = 0.55f;                                    // metres: as high as it hides people
    const float SoleShade = 0.8f;
    const float KeptFar = 0.7f;                                           // of the corners of what is round are enough across the room

    /// <summary>Metres by which an outline may be cut short: 0 = as modelled, more than `FineSlack` = eased, to be seen across the room,
    /// more than `MiddleSlack` = a coarse twin.</summary>
    public readonly float Slack = trim;
    public bool Closest => Slack is > 0 and <= FinestSlack;
    public bool Eased => Slack is > FineSlack and <= MiddleSlack;
    public bool Coarse => Slack > MiddleSlack;

    /// <summary>The next shapes keep all their rings in a coarse twin too: what is cut along them later must not reach further.</summary>
    public bool Exact;

    /// <summary>Whether the next shapes keep every corner, as what is seen from near by does.</summary>
    public bool Whole;

    /// <summary>What the next shape gets: its paint, and the bones of each point.</summary>
    public Ink Ink;
    public Func<Vector3, Hold> Bones = Figure.Head;
    public void In(Ink ink, Func<Vector3, Hold> bones) => (Ink, Bones) = (ink, bones);

    // Notes for the outfit; see `Garment`.
    public float Sleeve, Trouser = Garment.NoLimit, Cover = Garment.NoLimit, Hem = Garment.NoLimit, Press, Thick, Boot;
    public Vector4? Rim;
    public float Brim;
    public bool Legs;
    public Color? Skin;
    public Color[]? Hair;
    public float[]? Hairline;
    public Vector2 Build = Vector2.One;
    /// <summary>How far a point stands off the skin, for what others may press flat.</summary>
    public Func<Vector3, Vector3>? Off;
    /// <summary>The height at which the next shapes grow out of the head:
    /// a hat pushes tails down as they are, instead of pressing them flat.
    /// For ears: hair that reaches lower covers them. 0: neither.</summary>
    public float Root;

    public int Triangles => corners.Count / 3;
    public int Vertices => vertices.Count;

    // Shapes -----------------------------------------------------------------------------------------------------

    /// <summary>Joins rings to a skin. `axis` keeps them parallel (trunk, limbs, shoes); without it they follow their path (tails, locks).
    /// `paint(ring, angle)` may colour single fields; angle 0 is the front.</summary>
    public void Loft(int sides, End start, End end, Vector3? axis, Ring[] rings, Func<int, float, Ink?>? paint = null)
    {
        int last = rings.Length - 1;
        float grow = 1;
        if (Eased && sides > 5 && !Striped(sides, last, paint))
        {
            int fewer = (int)Round(sides * KeptFar);
            // it looks as wide as it was
            grow = Sin(PI / sides) * sides / (Sin(PI / fewer) * fewer);
            sides = fewer;
        }
        Vector3 Along(int i) => axis ?? Vector3.Normalize(rings[Math.Min(i + 1, last)].Middle - rings[Math.Max(i - 1, 0)].Middle);
        var head = Close(rings[0], -Along(0), start);
        var tail = Close(rings[last], Along(last), end);
        Array.Reverse(head);
        Ring[] all = [.. head, .. rings, .. tail];
        var at = new Vector3[all.Length, sides];
        var front = Abs(Along(0).Z) > 0.8f ? Up : Vector3.UnitZ;
        for (int i = 0; i < all.Length; i++)
        {
            var along = Along(Math.Clamp(i - head.Length, 0, last));
            front = Vector3.Normalize(front - along * Vector3.Dot(front, along));
            var side = Vector3.Cross(front, along);
            for (int j = 0; j < sides; j++)
            {
                var (sin, cos) = SinCos(Tau * (j + 0.5f) / sides);
                float power = 2 / all[i].Power;
                var aside = side * all[i].Wide * grow * Figure.Power(sin, power);
                var ahead = front * all[i].Deep * grow * Figure.Power(cos, power);
                at[i, j] = all[i].Middle + aside + ahead;
            }
        }
        Net(all.Length - 1, sides, ring: true, (i, j) => (at[i, j], all[i].Shade),
            (i, j) => paint?.Invoke(i - head.Length, Angle(j, sides)) ?? all[i].Ink, start == End.Sole);
    }

    static float Angle(int field, int sides) => IEEERemainder(Tau * (field + 1) / sides, Tau);

    // Whether the paint changes on the way round.
    static bool Striped(int sides, int rows, Func<int, float, Ink?>? paint)
    {
        if (paint == null) return false;
        for (int i = 0; i < rows; i++)
            for (int j = 1; j < sides; j++) if (paint(i, Angle(j, sides)) != paint(i, Angle(0, sides))) return true;
        return false;
    }

    /// <summary>A grid bent by `shape(row, column)`: rows run down, columns to the figure's right when seen from outside.</summary>
    public void Sheet(int rows, int columns, Func<int, int, (Vector3 Point, float Shade)> shape, Func<int, int, Ink?>? paint = null) =>
        Net(rows, columns, ring: false, shape, paint);

    /// <summary>An ellipsoid.</summary>
    public void Ball(Vector3 middle, Vector3 radii, Quaternion? turn = null, int columns = 7, int rows = 4, float shade = 0.75f)
    {
        if (Eased && columns < 9) (columns, rows) = (Math.Max(5, (int)Round(columns * KeptFar)), Math.Max(3, (int)Round(rows * KeptFar)));
        Sheet(rows, columns, (i, j) =>
        {
            var way = Figure.Way(Tau * j / columns, PI * i / rows);
            return (middle + Vector3.Transform(radii * way, turn ?? Quaternion.Identity), shade);
        });
    }

    /// <summary>A disc on a surface. `ink(distance from its middle, height -1 to 1)` colours it, `outline(angle)` reshapes it.</summary>
    public void Mark(Ground on, Vector2 at, Vector2 radii, int points, float lift, Func<float, float, Ink> ink,
        float dome = 0, int rings = 1, Func<float, float>? outline = null)
    {
        float size = Max(radii.X, radii.Y);
        if (Coarse)
        {
            if (size < 0.007f) return;
            (points, rings) = (Math.Clamp(points * 5 / 8, 5, 10), 1);
        }
        else if (Closest) (points, rings) = (points * 2, size > 0.03f ? rings * 3 : rings);
        // a star or a square keeps its points
        else if (Eased && outline == null) points = size < 0.015f ? 5 : Math.Max(6, points * 5 / 9);
        var id = new int[rings + 1, points];
        for (int ring = 0; ring <= rings; ring++)
            for (int j = 0; j < points; j++)
            {
                if (ring == 0 && j > 0)
                {
                    id[0, j] = id[0, 0];
                    continue;
                }
                float angle = Tau * j / points, far = ring / (float)rings, width = far * (outline?.Invoke(angle) ?? 1);
                var (sin, cos) = SinCos(angle);
                var (point, normal) = on(at.X + sin * width * radii.X, at.Y + cos * width * radii.Y, lift + dome * (1 - far * far));
                id[ring, j] = Add(point, 0.75f, ink(far, cos * width), normal);
            }
        for (int ring = 0; ring < rings; ring++)
            for (int j = 0; j < points; j++)
            {
                int next = (j + 1) % points;
                Quad(id[ring, j], id[ring, next], id[ring + 1, next], id[ring + 1, j]);
            }
    }

    /// <summary>A mark in a single colour.</summary>
    public void Mark(Ground on, Vector2 at, Vector2 radii, int points, float lift, Ink ink,
        float dome = 0, int rings = 1, Func<float, float>? outline = null) =>
        Mark(on, at, radii, points, lift, (_, _) => ink, dome, rings, outline);

    /// <summary>A piece of cloth laid on a surface, its corners in order round it.</summary>
    public void Flap(Ground on, float lift, float dome, params Vector2[] around)
    {
        var middle = around.Aggregate(Vector2.Zero, (sum, at) => sum + at) / around.Length;
        float turning = 0;
        for (int i = 0; i < around.Length; i++)
        {
            Vector2 a = around[i] - middle, b = around[(i + 1) % around.Length] - middle;
            turning += a.X * b.Y - a.Y * b.X;
        }
        if (turning < 0) Array.Reverse(around);                           // the visible side is outside
        if (Closest) around = Curves.Closed(around, 4);
        var (top, up) = on(middle.X, middle.Y, lift + dome);
        int center = Add(top, 0.8f, Ink, up), first = vertices.Count, count = around.Length, rings = Closest ? 4 : 1;
        for (int ring = 1; ring <= rings + 1; ring++)
            foreach (var at in around)
            {
                // the last one turns in under the edge
                float far = Min(ring / (float)rings, 1);
                var place = Vector2.Lerp(middle, at, far);
                var (point, normal) = on(place.X, place.Y, ring > rings ? lift - 0.01f : lift + dome * (1 - far * far));
                Add(point, ring > rings ? 0.45f : 0.8f - 0.05f * far, Ink, normal);
            }
        for (int i = 0; i < count; i++)
        {
            int next = (i + 1) % count;
            Triangle(center, first + i, first + next);
            for (int ring = 0; ring < rings; ring++)
            {
                int inner = first + ring * count, outer = inner + count;
                if (ring < rings - 1 || !Coarse && !Eased) Quad(inner + i, outer + i, outer + next, inner + next);
            }
        }
    }

    /// <summary>A width for strokes that are fullest in their middle.</summary>
    public static Func<float, float> Swelling(float ends, float more) => t => ends + more * Sin(t * PI);

    public void Stroke(Ground on, float lift, Func<float, float> width, int points, Func<int, Vector2> path) =>
        Stroke(on, lift, width, [.. Enumerable.Range(0, points).Select(path)]);

    /// <summary>A brush stroke on a surface through the points; `width` = half width at 0 to 1 of its length.</summary>
    public void Stroke(Ground on, float lift, Func<float, float> width, params Vector2[] path)
    {
        const int capSteps = 4;                                           // steps in which an end closes in half a circle, seen closely
        if (Coarse || Eased) path = EveryOther(path);
        if (Closest) path = Curves.Open(path, 4);
        int last = path.Length - 1, ends = Closest ? capSteps : 0, left = -1, right = -1;
        for (int i = -ends; i <= last + ends; i++)
        {
            int at = Math.Clamp(i, 0, last);
            float past = Math.Abs(i - at) / (float)capSteps, half = width(at / (float)last);
            var along = Along(path, at);
            var middle = path[at] + along * (past * half * Sign(i));
            var side = new Vector2(-along.Y, along.X) * (half * Sqrt(1 - past * past));
            var (p, n) = on(middle.X + side.X, middle.Y + side.Y, lift);
            var (q, m) = on(middle.X - side.X, middle.Y - side.Y, lift);
            int a = Add(p, 0.75f, Ink, n), b = Add(q, 0.75f, Ink, m);
            if (left >= 0) Quad(left, right, b, a);
            (left, right) = (a, b);
        }
    }

    static Vector2 Along(Vector2[] path, int i) => Vector2.Normalize(path[Math.Min(i + 1, path.Length - 1)] - path[Math.Max(i - 1, 0)]);

    static Vector2[] EveryOther(Vector2[] path) =>
        path.Length > 4 ? [.. path.Where((_, i) => i % 2 == 0 || i == path.Length - 1)] : path;

    // Across a strap: shares of its half width, and metres below its middle. Seen closely it has sides that reach into any cloth.
    static readonly (float Side, float Deep)[] strap = [(1, 0.016f), (0, 0), (-1, 0.016f)];
    static readonly (float Side, float Deep)[] closeStrap = [(1, 0.028f), (1, 0.006f), (0, 0), (-1, 0.006f), (-1, 0.028f)];

    /// <summary>A strap over cloth: its edges lie deeper than its middle, so that it is seen from the side too.</summary>
    public void Strap(Ground on, float lift, float half, params Vector2[] path)
    {
        if (Coarse) path = EveryOther(path);
        if (Closest) path = Curves.Open(path, 3);
        var across = Closest ? closeStrap : strap;
        Span<int> before = stackalloc int[across.Length], now = stackalloc int[across.Length];
        for (int i = 0; i < path.Length; i++)
        {
            var along = Along(path, i);
            for (int j = 0; j < across.Length; j++)
            {
                var (side, deep) = across[j];
                var at = path[i] + new Vector2(-along.Y, along.X) * (side * half);
                var (point, normal) = on(at.X, at.Y, lift - deep);
                now[j] = Add(point, deep == 0 ? 0.8f : 0.65f, Ink, normal);
                if (i > 0 && j > 0) Quad(before[j - 1], before[j], now[j], now[j - 1]);
            }
            now.CopyTo(before);
        }
    }

    /// <summary>Replaces the normals made since vertex `from`.</summary>
    public void Relight(int from, Func<Vector3, Vector3> change)
    {
        for (int i = from; i < vertices.Count; i++) vertices[i] = vertices[i] with { Normal = change(vertices[i].Normal) };
    }

    // Ready ------------------------------------------------------------------------------------------------------

    // Corners that lie on each other with the same paint become one;
    // those that are missed by less than `slack` metres go, until `most` triangles are left.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Whittle(float slack, int most = 0)
    {
        if (Whole && !Coarse) return;
        var shape = All;
        var known = new Dictionary<(int, int, int), int>(vertices.Count);
        // the corner that stands for it, and the next one at its place
        int[] one = new int[vertices.Count], other = new int[vertices.Count];
        for (int i = 0; i < one.Length; i++)
        {
            ref var vertex = ref shape[i];
            var place = Place(vertex.Point);
            int first = known.GetValueOrDefault(place, -1), same = first;
            while (same >= 0 && !Alike(shape[same], vertex)) same = other[same];
            one[i] = same < 0 ? i : same;
            if (same >= 0) continue;
            other[i] = first;
            known[place] = i;
        }
        var whittler = new Whittler(one.Length);
        // green tells red cheeks from the skin round them
        for (int i = 0; i < one.Length; i++)
        {
            (whittler.Points[i], whittler.Normals[i]) = (shape[i].Point, shape[i].Normal);
            (whittler.Shades[i], whittler.Holds[i]) = (shape[i].Shade + 2 * shape[i].Ink.Own.G, shape[i].Hold);
        }
        var joined = new int[corners.Count];
        for (int i = 0; i < joined.Length; i++) joined[i] = one[corners[i]];

        int[] left = whittler.Cut(joined, slack, most);
        var all = vertices.ToArray();
        Array.Clear(one);
        vertices.Clear();
        corners.Clear();
        foreach (int corner in left)
        {
            if (one[corner] == 0)
            {
                vertices.Add(all[corner]);
                one[corner] = vertices.Count;
            }
            corners.Add(one[corner] - 1);
        }
    }

    static bool Alike(in Vertex a, in Vertex b) => a.Shade == b.Shade && a.Ink == b.Ink && Vector3.Dot(a.Normal, b.Normal) >= 0.99f;

    public Mesh Cast(string name, Matrix4x4[] bindPoses)
    {
        var mesh = new Mesh(name);
        int count = vertices.Count;
        var (points, normals, offs) = (new Vector3[count], new Vector3[count], new Vector4[count]);
        var (colors, uvs) = (new Color[count], new Vector2[count]);
        var held = new byte[count];
        var weights = new List<(int, float)>(count * 2);
        for (int i = 0; i < count; i++)
        {
            var vertex = vertices[i];
            (points[i], normals[i]) = (vertex.Point, vertex.Normal);
            if (vertex.RootHeight > 0) offs[i] = new(0, 0, 0, vertex.RootHeight);
            else if (Off != null) offs[i] = new(Off(vertex.Point), 0);
            (colors[i], uvs[i]) = vertex.Ink.At(vertex.Shade);
            var hold = vertex.Hold;
            float first = 1 - hold.ShareB - hold.ShareC;
            int from = weights.Count;
            if (first > 0.001f) weights.Add(((int)hold.A, first));
            if (hold.ShareB > 0.001f) weights.Add(((int)hold.B, hold.ShareB));
            if (hold.ShareC > 0.001f) weights.Add(((int)hold.C, hold.ShareC));
            held[i] = (byte)(weights.Count - from);
        }
        (mesh.Positions, mesh.Normals, mesh.Tangents, mesh.Colors, mesh.Uvs) = (points, normals, offs, colors, uvs);
        mesh.Triangles = [[.. corners]];
        (mesh.BindPoses, mesh.BoneCounts, mesh.Weights) = (bindPoses, held, [.. weights]);
        return mesh;
    }

    /// <summary>Clears the piece off the bench; a large bench serves the next.</summary>
    public void Leave()
    {
        vertices.Clear();
        corners.Clear();
        free = bench;
    }

    Span<Vertex> All => CollectionsMarshal.AsSpan(vertices);

    /// <summary>What holds the cloth over a place of the trunk, and how far off it lies.
    /// All of a print hangs on that: it keeps its shape, however the cloth twists round it.</summary>
    public (Hold Hold, float Off) ClothAt((Vector3 Point, Vector3 Normal) place)
    {
        const float farthest = 0.05f;                                     // metres: it lies no farther from there
        var way = place.Normal;
        for (int i = 0; i < corners.Count; i += 3)
        {
            var (one, two, three) = (vertices[corners[i]], vertices[corners[i + 1]], vertices[corners[i + 2]]);
            Vector3 a = one.Point - place.Point, b = two.Point - place.Point, c = three.Point - place.Point;
            float ofA = Vector3.Dot(Vector3.Cross(b, c), way), ofB = Vector3.Dot(Vector3.Cross(c, a), way);
            float ofC = Vector3.Dot(Vector3.Cross(a, b), way), whole = ofA + ofB + ofC;
            if (whole < 1e-9f || Min(ofA, Min(ofB, ofC)) < 0) continue;   // beside it, or seen from behind
            var offSkin = Vector3.Dot(a * ofA + b * ofB + c * ofC, way) / whole;
            if (Abs(offSkin) < farthest) return (new(Bone.Hips, Bone.Spine, Share(Bone.Spine), Bone.Chest, Share(Bone.Chest)), offSkin);

            float Share(Bone bone) => (ofA * one.Hold.Share(bone) + ofB * two.Hold.Share(bone) + ofC * three.Hold.Share(bone)) / whole;
        }
        return (Bones(place.Point), 0);
    }

    // Details ----------------------------------------------------------------------------------------------------

    int Add(Vector3 point, float shade, Ink ink, Vector3 normal = default)
    {
        vertices.Add(new() { Point = point, Normal = normal, Ink = ink, Shade = shade, Hold = Bones(point), RootHeight = Root });
        return vertices.Count - 1;
    }

    void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    void Triangle(int a, int b, int c)
    {
        var all = All;
        var from = all[a].Point;
        if (Vector3.Cross(all[b].Point - from, all[c].Point - from).LengthSquared() <= 1e-13f) return;
        corners.Add(a);
        corners.Add(b);
        corners.Add(c);
    }

    Ring[] Close(Ring edge, Vector3 outward, End how)
    {
        if (Coarse && how >= End.Hem) return [];                          // nobody looks into a far sleeve
        float dome = Min(edge.Wide, edge.Deep);
        var onWrist = dome < 0.052f;                                      // of few corners: in a dark sleeve's end they would look torn
        Ring At(float along, float size) => edge.Away(outward * along, size);
        var hem = At(-0.006f, 1).Wider(-0.014f, -0.014f) with { Shade = 0.3f };
        return how switch
        {
            End.Cap when Eased && dome > 0.055f => [At(dome * 0.68f, 0.68f), At(dome * 0.98f, 0)],      // shoulders stay round
            End.Cap when Eased => [At(dome * 0.9f, 0)],
            End.Cap => [At(dome * 0.7f, 0.72f), At(dome, 0)],
            End.Round when Eased => [At(dome * 0.65f, 0.72f), At(dome, 0)],
            End.Round => [At(dome * 0.5f, 0.87f), At(dome * 0.87f, 0.5f), At(dome, 0)],
            End.Hem when Eased && edge.Wide > 0.095f => [],               // a shirt's hem, which isn't seen from above
            End.Hem => [hem],
            End.Cuff when Eased => [At(-0.012f, 0.55f) with { Shade = onWrist ? 0.9f : 0.25f }],
            End.Cuff when onWrist => [hem with { Shade = 0.9f }, At(-0.014f, 0.5f) with { Shade = 0.7f }],
            End.Cuff => [hem, At(-0.014f, 0.5f) with { Shade = 0.2f }],
            _ => [],
        };
    }

    // `sole`: the first row is closed by a flat face.
    void Net(int rows, int columns, bool ring,
        Func<int, int, (Vector3 Point, float Shade)> shape, Func<int, int, Ink?>? paint, bool sole = false)
    {
        int firstVertex = vertices.Count, firstCorner = corners.Count, wide = ring ? columns : columns + 1;
        var at = new (Vector3 Point, float Shade)[rows + 1, wide];
        for (int i = 0; i <= rows; i++) for (int j = 0; j < wide; j++) at[i, j] = shape(i, j);
        var inks = new Ink[rows, columns];
        for (int i = 0; i < rows; i++) for (int j = 0; j < columns; j++) inks[i, j] = paint?.Invoke(i, j) ?? Ink;

        if (Closest && Above(at)) (at, inks, rows, columns, wide) = Curves.Bend(at, inks, ring);
        int[] y = [.. Enumerable.Range(0, rows + 1)], x = [.. Enumerable.Range(0, columns + 1)];
        if (Slack > 0 && !Exact && (Coarse || !Whole)) Thin(ref y, ref x, at, inks, ring);
        // The corner made for each place, from 1; further ones where paints meet are in `seen`.
        var first = new int[(rows + 1) * wide];
        seen.Clear();
        for (int i = 0; i + 1 < y.Length; i++)
            for (int j = 0; j + 1 < x.Length; j++)
            {
                var ink = inks[y[i], x[j]];
                int next = ring ? x[j + 1] % columns : x[j + 1];
                Quad(Get(y[i], x[j]), Get(y[i + 1], x[j]), Get(y[i + 1], next), Get(y[i], next));

                int Get(int row, int column)
                {
                    ref int corner = ref first[row * wide + column];
                    if (corner == 0)
                    {
                        corner = Add(at[row, column].Point, at[row, column].Shade, ink) + 1;
                        return corner - 1;
                    }
                    if (All[corner - 1].Ink == ink) return corner - 1;
                    if (seen.TryGetValue((row, column, ink), out int known)) return known;
                    return seen[(row, column, ink)] = Add(at[row, column].Point, at[row, column].Shade, ink);
                }
            }
        Smooth(firstVertex, firstCorner);
        if (!sole) return;
        int edge = vertices.Count;
        for (int j = 0; j + 1 < x.Length; j++)
        {
            Add(at[0, x[j]].Point, SoleShade, inks[0, 0], -Up);
            if (j > 1) Triangle(edge, edge + j - 1, edge + j);
        }
    }

    // What a counter hides stays as it is.
    static bool Above((Vector3 Point, float Shade)[,] at)
    {
        foreach (var (point, _) in at) if (point.Y > CounterHeight) return true;
        return false;
    }

    // One soft normal a place, so the light never sees a colour seam.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Smooth(int firstVertex, int firstCorner)
    {
        sums.Clear();
        var all = All;
        for (int i = firstCorner; i < corners.Count; i += 3)
        {
            Vector3 a = all[corners[i]].Point, b = all[corners[i + 1]].Point, c = all[corners[i + 2]].Point;
            var normal = Vector3.Cross(b - a, c - a);
            Lean(a, normal);
            Lean(b, normal);
            Lean(c, normal);
        }
        for (int i = firstVertex; i < all.Length; i++)
        {
            var sum = sums.GetValueOrDefault(Place(all[i].Point));
            all[i].Normal = sum == default ? Up : Vector3.Normalize(sum);
        }
    }

    void Lean(Vector3 point, Vector3 normal) => CollectionsMarshal.GetValueRefOrAddDefault(sums, Place(point), out _) += normal;
    static (int, int, int) Place(Vector3 p) => ((int)Round(p.X * 5000), (int)Round(p.Y * 5000), (int)Round(p.Z * 5000));

    // Drops rows and columns while the outline moves less than the slack. Heads and small parts keep their form.
    void Thin(ref int[] y, ref int[] x, (Vector3 Point, float Shade)[,] at, Ink[,] inks, bool ring)
    {
        int rows = inks.GetLength(0), columns = inks.GetLength(1), wide = at.GetLength(1);
        float slack = Min(Slack * (Bones == Figure.Head || Root > 0 ? 0.6f : 1), 0.16f * Curves.Size(at));

        int[] keptY = y, keptX = x;
        keptY = Drop(slack, keptY, 2, (i, before, after) =>
        {
            for (int j = 0; j < columns; j++) if (inks[i - 1, j] != inks[i, j]) return 9;
            // knees and elbows bend where two bones hold
            var hold = Bones(at[i, 0].Point);
            bool bends = hold.ShareB + hold.ShareC is > 0.05f and < 0.95f;
            if (bends && (!Coarse || hold.B is Bone.LowerLegL or Bone.LowerLegR or Bone.LowerArmL or Bone.LowerArmR)) return 9;
            float most = 0;
            foreach (int j in keptX) most = Max(most, Miss(at[i, j % wide].Point, at[before, j % wide].Point, at[after, j % wide].Point));
            return most;
        });
        keptX = Drop(slack, keptX, ring ? 3 : 2, (j, before, after) =>
        {
            for (int i = 0; i < rows; i++) if (inks[i, j - 1] != inks[i, j]) return 9;
            float most = 0;
            foreach (int i in keptY) most = Max(most, Miss(at[i, j % wide].Point, at[i, before % wide].Point, at[i, after % wide].Point));
            return most;
        });
        (y, x) = (keptY, keptX);
    }

    static float Miss(Vector3 p, Vector3 a, Vector3 b)
    {
        var d = b - a;
        float t = d.LengthSquared() < 1e-9f ? 0 : Math.Clamp(Vector3.Dot(p - a, d) / d.LengthSquared(), 0, 1);
        return Vector3.Distance(p, a + d * t);
    }

    // Drops the line that is missed least, again and again.
    static int[] Drop(float slack, int[] all, int least, Func<int, int, int, float> miss)
    {
        var keep = all.ToList();
        while (keep.Count - 1 > least)
        {
            int best = -1;
            float smallest = slack;
            for (int i = 1; i + 1 < keep.Count; i++)
            {
                float off = miss(keep[i], keep[i - 1], keep[i + 1]);
                if (off < smallest) (best, smallest) = (i, off);
            }
            if (best < 0) break;
            keep.RemoveAt(best);
        }
        return [.. keep];
    }
}
