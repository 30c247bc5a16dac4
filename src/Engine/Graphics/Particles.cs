namespace Engine;

/// <summary>A burst of small sprites that fly apart, fall and fade.
/// Under a canvas it lives on real time and is drawn by the canvas.</summary>
public class Particles : Renderer
{
    struct Speck
    {
        public Vector3 At, Speed;
        public float Age, Life, Turn, Spin, Size;
        public int Color;
    }

    static Dice dice = new(24);                 // its own, so that a speck more or less changes nothing else

    Speck[] specks = [];
    int living;

    public int Count { get; set; } = 24;
    /// <summary>The seconds a speck lives.</summary>
    public float Life { get; set; } = 1;
    public float Speed { get; set; } = 1;
    /// <summary>How widely the specks fly apart, in degrees around up.</summary>
    public float Spread { get; set; } = 60;
    /// <summary>Degrees by which the whole burst leans to the right.</summary>
    public float Lean { get; set; }
    public float Gravity { get; set; } = 1;
    /// <summary>How fast the air stops the specks, a second.</summary>
    public float Drag { get; set; }
    public float Size { get; set; } = 0.05f;
    /// <summary>What each speck looks like; none: plain colour on a canvas, nothing in the world.</summary>
    public Sprite? Sprite { get; set; }
    public Color[] Colors { get; set; } = [];

    public bool Playing => living > 0;

    public void Play()
    {
        if (specks.Length < Count) specks = new Speck[Count];
        living = Count;
        var lean = Matrix4x4.CreateRotationZ(-Lean * MathF.PI / 180);
        for (int i = 0; i < Count; i++)
        {
            float tilt = dice.Range(0f, Spread) * MathF.PI / 180, round = dice.Range(0f, MathF.Tau);
            var along = new Vector3(MathF.Sin(tilt) * MathF.Cos(round), MathF.Cos(tilt), MathF.Sin(tilt) * MathF.Sin(round));
            specks[i] = new()
            {
                Speed = Vector3.TransformNormal(along, lean) * Speed * dice.Range(0.6f, 1f),
                Life = Life * dice.Range(0.7f, 1f),
                Turn = round,
                Spin = dice.Range(-4f, 4f),
                Size = Size * dice.Range(0.7f, 1f),
                Color = Colors.Length > 0 ? dice.Range(0, Colors.Length) : 0,
            };
        }
    }

    public void Stop()
    {
        living = 0;
        Redraw();
    }

    /// <summary>How many specks there are now.
    /// By its number each tells its place in the node's space, its turn in radians, its size and colour.</summary>
    internal int Living => living;
    internal (Vector3 At, float Turn, float Size, Color Color) this[int index]
    {
        get
        {
            ref var speck = ref specks[index];
            var color = Colors.Length > 0 ? Colors[speck.Color % Colors.Length] : Color.White;
            float left = 1 - speck.Age / speck.Life;
            return (speck.At, speck.Turn, speck.Size * MathF.Min(1, left * 3), color with { A = color.A * MathF.Min(1, left * 2) });
        }
    }

    protected override void LateStep()
    {
        if (living == 0) return;
        float delta = MathF.Min(Node is RectNode ? Time.RealDelta : Time.Delta, 0.1f), keeps = MathF.Exp(-Drag * delta);
        for (int i = 0; i < living; i++)
        {
            ref var speck = ref specks[i];
            speck.Age += delta;
            if (speck.Age >= speck.Life)
            {
                speck = specks[--living];
                i--;
                continue;
            }
            speck.Speed *= keeps;
            speck.Speed.Y -= 9.81f * Gravity * delta;
            speck.At += speck.Speed * delta;
            speck.Turn += speck.Spin * delta;
        }
        Redraw();
    }

    internal static void Reset() => dice = new(24);

    void Redraw() => (Node as RectNode)?.Board?.MarkForPainting();

    internal override void OnAdded()
    {
        base.OnAdded();
        if (Node is RectNode rect) rect.Sparks = this;
    }

    internal override void OnRemoved()
    {
        base.OnRemoved();
        if (Node is not RectNode rect) return;
        rect.Sparks = null;
        Redraw();
    }

    internal override bool Restless => living > 0;

    internal override Bounds Extent
    {
        get
        {
            if (living == 0 || Node is RectNode) return default;
            return new(default, new(Speed * Life * 2 + 10 * Gravity * Life * Life));
        }
    }

    internal override void Write(Quads quads, Camera camera)
    {
        if (living == 0 || Node is RectNode || !Sprite.Alive) return;
        quads.Use(Sprite.Texture, Materials);
        var place = Node.ToWorld;
        Vector3 right = camera.Node.Right, up = camera.Node.Up;
        var uv = Sprite.Uv;
        float half = MathF.Cbrt(MathF.Abs(place.GetDeterminant())) / 2;
        for (int i = 0; i < living; i++)
        {
            var (at, turn, size, color) = this[i];
            var (sin, cos) = MathF.SinCos(turn);
            Vector3 aside = (right * cos + up * sin) * (size * half), above = (up * cos - right * sin) * (size * half);
            quads.Add(Vector3.Transform(at, place), aside, above, uv, (Color32)color);
        }
    }
}
