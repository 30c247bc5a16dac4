/*
 * Shows one sponge model that follows the finger across the floor and goes away when the rubbing
 * stops. Create builds it hidden, Rub brings it up and moves it, and Step shrinks it away after a
 * pause. Rub stamps lastRub for Step, and hiding tells both that a shrinking is under way.
 */
namespace Pennyway;

/// <summary>The sponge under the player's finger while a spill is rubbed.</summary>
public sealed class SpillSponge : Component
{
    const float RestsAfter = 0.15f;                                       // seconds
    const float PixelsPerSuds = 26;                                       // pixels of rubbing
    const float MostRock = 18;                                            // degrees

    Node tool = null!;
    Camera? view;
    Vector3 lastAt;
    float lastRub = -1, rock, sudsDue;
    bool hiding;

    public static SpillSponge Create(Node parent, ShopCatalog catalog, Camera? view)
    {
        var sponge = new Node("SpillSponge", parent).Add(new SpillSponge { view = view });
        sponge.tool = Geo.Shared("Sponge", sponge.Node, g => Build(g, new(catalog.Toon)));
        sponge.tool.Active = false;
        return sponge;
    }

    static void Build(Geo g, Surface paint)
    {
        g.Skin = paint;
        g.Color(new Color(1, 0.84f, 0.32f)).Box(new(0, 0.055f, 0), new(0.3f, 0.075f, 0.19f), 0.032f);
        g.Color(new Color(0.93f, 0.72f, 0.24f));
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-0.08f, 0.04f), (0.05f, -0.05f), (0.1f, 0.05f), (-0.02f, -0.02f)])
            g.Sphere(new(x, 0.093f, z), new(0.014f, 0.003f, 0.012f), paint, 1);
        g.Color(new Color(0.36f, 0.72f, 0.44f)).Box(new(0, 0.011f, 0), new(0.3f, 0.024f, 0.19f), 0.009f);
    }

    public void Rub(Spill spill, Vector2 screen, float pixels)
    {
        if (!view.Alive) return;
        var ray = view.RayAt(screen);
        // How far along the finger's ray the spill's height lies: 1.6 m down at a slope of -0.5
        // gives 3.2. A level ray gives no finite number, one that points away a negative one.
        float along = (spill.Node.Position.Y - ray.From.Y) / ray.Along.Y;
        if (!float.IsFinite(along) || along <= 0) return;
        var at = ray.From + ray.Along * along + new Vector3(0, 0.004f, 0);

        if (!tool.Active || hiding)
        {
            // A shrinking still under way would work against the growing below.
            tool.StopTweens();
            if (!tool.Active) (tool.Scale, lastAt) = (default, at);
            (tool.Active, hiding) = (true, false);
            tool.ScaleTo(1, RestsAfter).Ease(Ease.OutBack);
        }
        // Goes 35% of the way to 600 degrees a metre, capped: 1 cm sideways from rest aims at 6
        // and gives 2.1.
        rock += (Math.Clamp((at.X - lastAt.X) * 600, -MostRock, MostRock) - rock) * 0.35f;
        tool.Position = at;
        tool.Rotation = Maths.Euler(0, rock + 8, 0);
        (lastAt, lastRub) = (at, Time.Now);
        // One burst for 78 pixels, the rest carried over: 200 due give two bursts and leave 44.
        for (sudsDue += pixels; sudsDue >= PixelsPerSuds * 3; sudsDue -= PixelsPerSuds * 3)
            WorldFx.Bubbles(at + new Vector3(0, 0.03f, 0), 3, tint: spill.Tint);
    }

    protected override void Step()
    {
        if (!tool.Active || hiding || Time.Now - lastRub < RestsAfter) return;
        hiding = true;
        tool.ScaleTo(0, RestsAfter).Ease(Ease.InBack).OnDone(() => (tool.Active, hiding) = (false, false));
    }
}
