namespace Pennyway;

/// A wide laugh over somebody's own mouth, for as long as the joy lasts; a small one is a friendly word.
static class Grin
{
    const float Wide = 0.064f;                                            // metres: half of a laugh
    const float High = 0.066f;                                            // metres
    const float Corners = 0.142f;                                         // where it hangs, over the neck's joint

    public static void Show(Node head, float seconds, float size = 1)
    {
        if (head.Child("Grin") != null || MarketDirector.Shared is not { } catalog) return;
        var laughs = size >= 1;
        var grin = Geo.Shared(laughs ? "Grin" : "Smile", head, g =>
        {
            g.Skin = new(catalog.Paint(Color.White));
            Moon(g.Color(new(0.56f, 0.2f, 0.25f)), 0, 1, 0.0095f, size);
            if (laughs) Moon(g.Color(Color.White), 0.02f, 0.2f, 0.0115f, size, 0.9f);
            Moon(g.Color(new(0.96f, 0.48f, 0.46f)), laughs ? 0.62f : 0.55f, 1, 0.0115f, size, laughs ? 0.96f : 0.9f);
        });
        grin.Name = "Grin";
        grin.LocalPosition = new(0, Corners, 0);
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

    /// A half moon between two heights (0 its straight edge, 1 its foot), bent like the face below it.
    static void Moon(Geo g, float from, float to, float off, float size, float share = 1)
    {
        const int Steps = 24;
        for (var i = 0; i < Steps; i++) g.Poly(Vector3.UnitZ, [At(i, from), At(i + 1, from), At(i + 1, to), At(i, to)]);

        Vector3 At(int i, float low)
        {
            var x = -MathF.Cos(i * MathF.PI / Steps) * share;
            var (deep, edge) = (size * High * MathF.Sqrt(Math.Max(1 - x * x, 0.0004f)), 0.008f * x * x);
            var y = edge - Math.Min(low * size * High, deep);
            return new(x * size * Wide, y, 0.2695f + 0.43f * y - 3.4f * y * y - 0.0045f * size * size * x * x + off);
        }
    }
}
