using static System.MathF;

namespace Pennyway;

/// <summary>The play of drawing on a pane that somebody has breathed on. The picture stays there until the evening.</summary>
sealed class PaneDrawing
{
    const int SidePixels = 144;
    const int MostBytes = 6000;                                           // bytes of lines, which would wipe the whole breath
    const float BreathWidth = 0.42f;                                      // metres
    const float BreathSeconds = 0.55f;
    const float FingerRadius = 0.034f;                                    // of the breath's half
    const float SoftEdge = 0.042f;                                        // of the breath's half

    static readonly Vector3 onPane = new(-3, 1.35f, 0.02f);                // under the door's sign, also while the door stands open
    static readonly Vector3 gleamAt = new(-3.1f, 1.5f, -0.035f);
    static Sprite? gleam;

    static readonly Color breath = new(0.95f, 0.985f, 1);
    static readonly Color glass = new(0.3f, 0.47f, 0.58f, 0.3f);

    readonly float[] breathed = new float[SidePixels * SidePixels];       // how thick it was breathed
    readonly float[] wiped = new float[SidePixels * SidePixels];          // how much of it a finger took
    readonly Color32[] pixels = new Color32[SidePixels * SidePixels];
    readonly Texture texture;
    readonly Node node;
    readonly List<byte> lines = [];                                       // each point's place; none between two lines
    Vector2? last;

    public static Vector3 Middle => onPane;

    /// <summary>Whether there are as many lines as are kept: no finger finds anything more to wipe.</summary>
    public bool Full => lines.Count >= MostBytes;

    PaneDrawing(Node pane)
    {
        for (var i = 0; i < breathed.Length; i++)
        {
            var place = new Vector2(i % SidePixels + 0.5f, i / SidePixels + 0.5f) * (2f / SidePixels) - Vector2.One;
            breathed[i] = 0.9f * Pow(Math.Clamp(1 - place.LengthSquared(), 0, 1), 0.7f);
            pixels[i] = (Color32)breath.With(breathed[i]);
        }
        texture = new(SidePixels, SidePixels, pixels) { Name = "Breath" };
        node = new("Breath", pane) { Position = onPane, Scale = new(BreathWidth) };
        var whole = new Area(0, 0, SidePixels, SidePixels);
        node.Add(new SpriteRenderer { Sprite = new(texture, whole, new(0.5f), SidePixels), Color = Color.White, Order = 3 });
        node.Add(new WhenGone { Gone = texture.Destroy });
    }

    /// <summary>Breathes on a pane; the breath spreads on the glass.</summary>
    public static PaneDrawing Breathe(Node pane)
    {
        var drawing = new PaneDrawing(pane);
        drawing.node.Scale = new(0.05f);
        drawing.node.ScaleTo(BreathWidth, BreathSeconds).Ease(Ease.OutCubic).Real();
        return drawing;
    }

    /// <summary>Puts a kept drawing back on its pane. `drawn`: as `Drawn` told it.</summary>
    public static bool Make(ShopDirector shop, Node pane, string drawn)
    {
        var drawing = new PaneDrawing(pane);
        var places = new byte[drawn.Length];
        if (drawn.Length > 0 && Convert.TryFromBase64String(drawn, places, out var count)) drawing.Redraw(places.AsSpan(0, count));
        else foreach (var line in FingerFigures.Of(0, rains: false, snows: false)) drawing.Draw(line);
        drawing.Show();

        gleam = gleam.IfAlive ?? FxSprites.Paint("Gleam", static (x, y) =>
        {
            var broad = Maths.Smooth(Math.Clamp(1 - Abs(x + 0.2f) / 0.42f, 0, 1));
            var narrow = 0.8f * Maths.Smooth(Math.Clamp(1 - Abs(x - 0.62f) / 0.16f, 0, 1));
            return new(1, 1, 1, Max(broad, narrow) * Maths.Smooth(Math.Clamp((1 - Abs(y)) * 2.2f, 0, 1)));
        });
        new Node("Gleam", pane) { Position = gleamAt, LocalRotation = Maths.Euler(0, 0, -24), Scale = new(0.3f, 0.8f, 1) }
            .Add(new SpriteRenderer { Sprite = gleam, Color = Color.White.With(0.2f), Order = 2 });
        return true;
    }

    public string Drawn => Convert.ToBase64String(lines.ToArray());

    /// <summary>Where a place in the shop lies on the breath, whose middle is 0 and whose edge is 1.</summary>
    public static Vector2 OnPane(Vector3 place) => new Vector2(place.X - onPane.X, place.Y - onPane.Y) * (2 / BreathWidth);
    public static Vector3 InShop(Vector2 place) => onPane + new Vector3(place * (BreathWidth / 2), 0);

    /// <summary>Ends a line, because the finger leaves the glass: the next point begins another one.</summary>
    public void Lift()
    {
        if (last == null) return;
        last = null;
        lines.AddRange([0, 0]);
    }

    void Redraw(ReadOnlySpan<byte> places)
    {
        for (var i = 0; i + 1 < places.Length; i += 2)
        {
            if (places[i] == 0) Lift();
            else Draw(new Vector2(places[i], places[i + 1]) / 127 - Vector2.One);
        }
    }

    void Draw(Vector2[] line)
    {
        Lift();
        foreach (var point in line) Draw(point);
    }

    public void Draw(Vector2 to)
    {
        var from = last ?? to;
        last = to;
        lines.AddRange([Place(to.X), Place(to.Y)]);
        var reach = new Vector2(FingerRadius + SoftEdge);
        var (low, high, way) = (Vector2.Min(from, to) - reach, Vector2.Max(from, to) + reach, to - from);
        var long2 = Max(way.LengthSquared(), 0.00001f);
        for (var y = Pixel(low.Y); y <= Pixel(high.Y); y++)
            for (var x = Pixel(low.X); x <= Pixel(high.X); x++)
            {
                var place = new Vector2(x + 0.5f, y + 0.5f) * (2f / SidePixels) - Vector2.One;
                var away = Vector2.Distance(place, from + way * Math.Clamp(Vector2.Dot(place - from, way) / long2, 0, 1));
                var clean = 1 - Maths.Smooth(Math.Clamp((away - FingerRadius) / SoftEdge, 0, 1));
                var i = y * SidePixels + x;
                if (clean <= wiped[i]) continue;
                wiped[i] = clean;
                pixels[i] = (Color32)Color.Lerp(breath.With(breathed[i]), glass, clean);
            }

        static byte Place(float one) => (byte)Math.Clamp(Round((one + 1) * 127), 1, 254);
        static int Pixel(float one) => Math.Clamp((int)((one + 1) * SidePixels / 2), 0, SidePixels - 1);
    }

    /// <summary>Brings what was drawn since the last time onto the pane.</summary>
    public void Show() => texture.Set(pixels);

    public void Remove() => node.Destroy();
}
