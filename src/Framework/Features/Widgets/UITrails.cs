/*
 * Simulates ribbons and short-lived glints and draws them into one mesh. A caller takes an id from
 * Begin, feeds it positions through Push and finishes with End; once the ribbon has faded, its id
 * goes back to the free stack for a later Begin. LateStep ages everything and requests the redraw,
 * and Draw builds triangles from what is left. Trail and Spark are structs held in lists, so a
 * changed copy has to be written back.
 */
namespace Tarn;

/// <summary>All fading ribbons and glints of a layer, in one mesh. The texture is a glint's shape, white in its middle.</summary>
public sealed class UITrails : RawImage
{
    const int MostSamples = 16;                                   // a ribbon has at most
    const float MinStep = 0.75f;                                  // canvas units between two of them
    const float ShortestLife = 0.01f;                             // seconds

    struct Trail
    {
        public Color Head, Tail;
        public float Width, Life;
        public bool Live, Ended;
        /// <summary>
        /// Start is the ring place of the oldest sample and Count the number in use, so samples run
        /// from old to new.
        /// </summary>
        public int Start, Count;
    }

    struct Spark
    {
        public Vector2 Position, Velocity;
        public Color Color;
        public float Size, Life, Age, Spin, Angle;
    }

    readonly List<Trail> trails = [];
    readonly List<Vector2> points = [];                           // 16 places a trail, one ring after the other
    /// <summary>
    /// Runs parallel to points: the same index holds the time at which that point was pushed or
    /// last refreshed.
    /// </summary>
    readonly List<float> times = [];
    readonly Stack<int> free = new();
    readonly List<Spark> sparks = [];
    bool drawn;

    /// <summary>Starts a new ribbon and answers its id.</summary>
    public int Begin(Color head, Color tail, float width, float life)
    {
        // A reused id keeps its block of 16 places, and only a new id lengthens the lists, so
        // block and id stay in step. Old samples need no clearing, as Count starts at 0.
        if (!free.TryPop(out var id))
        {
            id = trails.Count;
            trails.Add(default);
            for (var i = 0; i < MostSamples; i++)
            {
                points.Add(default);
                times.Add(0);
            }
        }
        trails[id] = new() { Head = head, Tail = tail, Width = width, Life = Math.Max(ShortestLife, life), Live = true };
        return id;
    }

    public void Push(int id, Vector2 local)
    {
        if (id < 0 || id >= trails.Count || trails[id] is not { Live: true, Ended: false } trail) return;

        if (trail.Count > 0)
        {
            var newest = Slot(id, trail, trail.Count - 1);
            // A step shorter than MinStep adds no sample but renews the newest one's time, so the
            // head of a resting ribbon stays fresh while pushes keep coming.
            if (Vector2.DistanceSquared(points[newest], local) < MinStep * MinStep)
            {
                times[newest] = Time.Real;
                return;
            }
        }
        // A full ring gives up its oldest sample: Start moves on, from 15 back to 0, and the place
        // it leaves is the one written next.
        if (trail.Count == MostSamples)
        {
            trail.Start = (trail.Start + 1) % MostSamples;
            trail.Count--;
        }
        var next = Slot(id, trail, trail.Count++);
        points[next] = local;
        times[next] = Time.Real;
        trails[id] = trail;
    }

    /// <summary>
    /// Only marks the ribbon; Age frees it when its last sample has expired. Callers should forget
    /// the id here, since Begin may hand it out again.
    /// </summary>
    public void End(int id)
    {
        if (id >= 0 && id < trails.Count && trails[id].Live) trails[id] = trails[id] with { Ended = true };
    }

    public void Glint(Vector2 local, float size, Color color, float life = 0.32f, Vector2 velocity = default, float spin = 180)
    {
        sparks.Add(new()
        {
            Position = local, Velocity = velocity, Color = color, Size = size, Life = Math.Max(ShortestLife, life),
            Spin = spin, Angle = Dice.Free.Range(0f, 90f),
        });
        Redraw();
    }

    protected override void LateStep()
    {
        // Idle when every id is free, no glint is left and the last pass had nothing to show.
        if (!drawn && sparks.Count == 0 && free.Count == trails.Count) return;

        var something = false;
        // The |= evaluates Age each time; a short-circuiting || would stop ageing the rest after
        // the first hit.
        for (var id = 0; id < trails.Count; id++) something |= Age(id);
        // Runs backwards because Age may remove the glint at i.
        for (var i = sparks.Count - 1; i >= 0; i--) something |= Age(i, Time.RealDelta);
        if (something || drawn) Redraw();                         // one empty mesh after the last
        drawn = something;
    }

    protected override void Draw(UiMesh mesh)
    {
        for (var id = 0; id < trails.Count; id++)
            if (trails[id] is { Live: true, Count: > 1 } trail) DrawRibbon(mesh, id, trail);
        foreach (var spark in sparks) DrawSpark(mesh, spark);
    }

    bool Age(int id)
    {
        var trail = trails[id];
        if (!trail.Live) return false;
        // Samples lie in order of time, so the loop can stop at the first one young enough.
        while (trail.Count > 0 && Time.Real - times[Slot(id, trail, 0)] > trail.Life)
        {
            trail.Start = (trail.Start + 1) % MostSamples;
            trail.Count--;
        }
        trails[id] = trail;
        // A ribbon not yet ended counts as alive even without samples, which keeps its id
        // reserved.
        if (!trail.Ended || trail.Count > 0) return true;
        Free(id);
        return false;
    }

    bool Age(int index, float frame)
    {
        var spark = sparks[index];
        // Tested before the time is added, so a glint that stays has an Age below Life and
        // DrawSpark's ratio stays below 1.
        if (spark.Age + frame >= spark.Life)
        {
            sparks.RemoveAt(index);
            return false;
        }
        spark.Age += frame;
        spark.Position += spark.Velocity * frame;
        spark.Angle += spark.Spin * frame;
        sparks[index] = spark;
        return true;
    }

    void Free(int id)
    {
        // The default value has Live false, so Push, End, Age and Draw pass over the slot and it
        // cannot be freed twice.
        trails[id] = default;
        free.Push(id);
    }

    // Soft at both edges, thinner and paler towards its old end.
    void DrawRibbon(UiMesh mesh, int id, Trail trail)
    {
        var normal = Vector2.UnitY;
        var first = mesh.Vertices.Count;
        for (var i = 0; i < trail.Count; i++)
        {
            var at = points[Slot(id, trail, i)];
            // The direction comes from the neighbours on both sides, and at either end from the
            // one neighbour there is. If they nearly coincide, the previous normal is kept, so the
            // ribbon does not twist.
            var along = points[Slot(id, trail, Math.Min(i + 1, trail.Count - 1))] - points[Slot(id, trail, Math.Max(i - 1, 0))];
            if (along.LengthSquared() > 0.0001f) normal = Vector2.Normalize(new(-along.Y, along.X));

            var age = Math.Clamp((Time.Real - times[Slot(id, trail, i)]) / trail.Life, 0, 1);
            var color = Color.Lerp(trail.Head, trail.Tail, age);
            var side = normal * (trail.Width * (1 - age) * 0.5f);
            // Three vertices a sample, with clear edges and a coloured middle, all reading the
            // centre of the texture.
            Add(mesh, at + side, color.With(0), new(0.5f));
            Add(mesh, at, color.With(color.A * (1 - age)), new(0.5f));
            Add(mesh, at - side, color.With(0), new(0.5f));
            if (i == 0) continue;

            // First vertex of the previous sample. With first at 0 and i at 2, b is 3, and four
            // triangles join vertices 3 to 5 with 6 to 8.
            var b = first + (i - 1) * 3;
            mesh.Triangle(b, b + 3, b + 4);
            mesh.Triangle(b, b + 4, b + 1);
            mesh.Triangle(b + 1, b + 4, b + 5);
            mesh.Triangle(b + 1, b + 5, b + 2);
        }
    }

    // Grows in over a fifth of its life; white at first, then in its colour.
    static void DrawSpark(UiMesh mesh, Spark spark)
    {
        var life = spark.Age / spark.Life;
        // At 0.1 of its life the size is half, at 0.2 full, at 0.6 half again, and it nears zero
        // at the end.
        var size = life < 0.2f ? life / 0.2f : 1 - (life - 0.2f) / 0.8f;
        var tint = Color.Lerp(Color.White, spark.Color, life);
        var color = tint.With((1 - life * life) * tint.A);
        var half = spark.Size * 0.5f * size;
        var (sin, cos) = MathF.SinCos(spark.Angle * MathF.PI / 180);
        mesh.Quad(spark.Position, new(cos * half, sin * half), new(-sin * half, cos * half), (Color32)color, new(0, 0, 1, 1));
    }

    /// <summary>
    /// Maps the i-th oldest sample to its index in points and times: id 2 with Start 14 and i 3
    /// gives 32 + 17 % 16 = 33.
    /// </summary>
    static int Slot(int id, in Trail trail, int i) => id * MostSamples + (trail.Start + i) % MostSamples;

    static void Add(UiMesh mesh, Vector2 at, Color color, Vector2 uv) => mesh.Vertices.Add(new(at, (Color32)color, uv));
}
