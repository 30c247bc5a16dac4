namespace Pennyway;

/// <summary>A wide laugh over somebody's own mouth, for as long as the joy lasts; a small one is a friendly word.</summary>
static class Grin
{
    const float HalfWidth = 0.064f;                                       // metres: half of a laugh
    const float GrinHeight = 0.066f;                                      // metres
    const float OverNeck = 0.145f;                                        // where it hangs, over the neck's joint
    const float SmallDrop = 0.004f;                                       // so much lower it hangs if it is small, over the own lips

    // Metres off the skin: everybody's own lips lie below it
    const float Rim = 0.004f;                                             // of a laugh, wider than they are
    const float Inside = 0.008f;

    public static void Show(Node head, float seconds, float size = 1)
    {
        if (head.Child("Grin") != null || ShopCatalog.Shared is not { } catalog) return;
        var laughs = size >= 1;
        var grin = Geo.Shared(laughs ? "Grin" : "Smile", head, g =>
        {
            g.Skin = new(catalog.Paint(Color.White));
            Draw(g, size, laughs);
        });
        grin.Name = "Grin";
        grin.LocalPosition = new(0, OverNeck, 0);
        grin.Scale = new(0.5f, 0.2f, 1);
        new Sequence()
            .Append(grin.ScaleTo(1, 0.16f).Ease(Ease.OutBack))
            .Wait(Math.Max(seconds - 0.3f, 0))
            .Append(grin.ScaleTo(new Vector3(0.6f, 0.1f, 1), 0.12f))
            .With(grin).OnKill(grin.Destroy);
    }

    public static void End(Node head)
    {
        if (head.Child("Grin") is not { } grin) return;
        grin.Name = "Gone";                                               // another may follow at once
        grin.StopTweens();
        grin.ScaleTo(new Vector3(0.6f, 0.1f, 1), 0.1f).OnDone(grin.Destroy);
    }

    // A half moon, all of it in one surface: no lip shows between teeth and face.
    static void Draw(Geo g, float size, bool laughs)
    {
        const int steps = 24;                                             // from one corner to the other
        const int corner = 3;                                             // of them without teeth
        const float teeth = 0.2f;                                         // of the height
        const float tongue = 0.6f;                                        // the same, from here down
        Color dark = new(0.56f, 0.2f, 0.25f), red = new(0.96f, 0.48f, 0.46f);
        for (var i = 0; i < steps; i++)
        {
            Piece(i, 0, teeth, laughs && i is >= corner and < steps - corner ? Color.White : dark);
            Piece(i, teeth, tongue, dark);
            Piece(i, tongue, 1, red);
        }

        void Piece(int i, float from, float to, Color color) =>
            g.Color(color).Poly(Vector3.UnitZ, [At(i, from), At(i + 1, from), At(i + 1, to), At(i, to)]);

        Vector3 At(int i, float low)
        {
            var x = -MathF.Cos(i * MathF.PI / steps);
            low = MathF.Min(low, MathF.Sqrt(Math.Max(1 - x * x, 0.0004f)));
            var y = 0.008f * x * x - low * size * GrinHeight;
            if (!laughs) return OnFace(x * size * HalfWidth, y - SmallDrop, Inside);
            var edge = MathF.Max(x * x, (2 * low - 1) * (2 * low - 1));
            return OnFace(x * HalfWidth, y, float.Lerp(Inside, Rim, edge));
        }
    }

    // The skin round the mouth, seen from where it hangs; all heads have the same.
    static Vector3 OnFace(float x, float y, float off) => new(x, y, 0.2712f + 0.473f * y - 3.5f * y * y - 1.89f * x * x + off);
}
