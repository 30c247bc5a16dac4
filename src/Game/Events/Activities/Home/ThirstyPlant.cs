/*
 * Droops a plant on every third day and raises it again when it is watered. The drooping is only
 * the scale of the leaves' node: Morning sets it by the day, and Tap brings it back to 1. The pot
 * is a separate model and keeps its shape.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>A large plant in the corner. Every third day it lets its leaves hang until it gets water.</summary>
sealed class ThirstyPlant(Activities all) : Activity(all, "home_plant", "flower", 2, 1)
{
    const int ThirstyEvery = 3;                                           // days
    const float DroopingHeight = 0.82f;                                   // of its height

    static readonly Vector3 stand = new(-3.28f, 0, -0.34f);

    Node leaves = null!;

    public override Vector3? Spot => At(stand + new Vector3(0, 0.95f, 0));
    /// <summary>
    /// True on days 3, 6, 9 and so on, and still true after the watering.
    /// </summary>
    public override bool Ready => Shop.State.Day % ThirstyEvery == 0;

    public override void Morning()
    {
        // The leaves are null until Build has run.
        if (leaves.Alive) leaves.Scale = Ready ? new(1.06f, DroopingHeight, 1.06f) : Vector3.One;
    }

    public override void Build(Node storey)
    {
        var g = new Geo { Skin = new(Shop.Catalog.Toon), BevelFloor = 0.003f };
        g.Color("5F86C4").Lathe(stand, [0.13f, 0, 0.175f, 0.26f, 0.19f, 0.26f, 0.19f, 0.31f, 0.155f, 0.31f, 0, 0.29f], 14);
        g.Color("FFF7EC").Lathe(stand + new Vector3(0, 0.1f, 0), [0.152f, 0, 0.16f, 0.05f], 14);
        g.Stand("Pot", storey);
        Shop.Catalog.Shadow(storey, stand + new Vector3(0, 0.01f, -0.03f), new(0.62f, 0.5f), round: true, 0.6f);

        leaves = new Node("Leaves", storey) { LocalPosition = stand + new Vector3(0, 0.28f, 0) };
        g = new Geo { Skin = new(Shop.Catalog.Toon) };
        for (var i = 0; i < 13; i++)
        {
            // 2.4 radians are about 137.5 degrees, the golden angle, so the 13 leaves spread
            // around without standing in line.
            var (sin, cos) = SinCos(i * 2.4f);
            var rise = 0.4f + 0.055f * i;
            // Z grows towards the wall behind, so it is capped there at 0.016 m, while leaves may
            // reach 0.16 m into the room. The tips climb from 0.4 to 1.06 m.
            var tip = new Vector3(cos * 0.2f, rise, Min(sin, 0.1f) * 0.16f);
            g.Color("7DA35C").Path(0.009f, 4, default, tip * new Vector3(0.35f, 0.6f, 0.35f), tip);
            var green = (i % 3) switch { 0 => "5FA35B", 1 => "4C8F57", _ => "7DBB6C" };
            g.Color(green).Leaf(tip, new(cos, 0.35f, Min(sin, 0.2f)), new(0, 0.6f, -1), 0.3f - 0.006f * i, 0.2f, g.Skin!, 0.1f, 0.3f);
        }
        g.Stand("Green", leaves);
        // A storey built after today's watering must not show drooping leaves again.
        if (All.LeftToday(this)) Morning();
    }

    public override void Tap()
    {
        var at = Spot!.Value;
        Shop.Sounds.Work.Water();
        WorldFx.Droplets(at + new Vector3(0, 0.25f, 0), WorldFx.Water, 6, below: 0.5f);
        leaves.StopTweens();
        // Waits for the drops to fall first; the sparkle at 0.6 seconds comes while the leaves are
        // rising.
        leaves.ScaleTo(1, 0.7f).Ease(Ease.OutBack).Delay(0.45f);
        Tween.After(0.6f, () =>
        {
            Shop.Sounds.Sparkle();
            WorldFx.Leaves(at + new Vector3(0, 0.1f, 0), WorldFx.Leaf, 5);
        }, leaves);
        WorldFx.Float(Tr.Get("Yaprakları canlandı!"), at + new Vector3(0, 0.4f, 0), new(0.3f, 0.6f, 0.4f), Shop.Catalog.Font, 0.75f);
        All.Complete(this, 0.5f, at);
    }
}
