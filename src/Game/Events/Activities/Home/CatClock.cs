namespace Pennyway;

/// A clock with a cat's face on the wall. Touched, it mews and says what time it is.
sealed class CatClock(Activities all) : Activity(all, "home_clock", "clock", 2, 1)
{
    const int Opens = 8, HoursOpen = 12;

    static readonly Vector3 hangs = new(-0.45f, 1.72f, -0.03f);

    Node clock = null!;

    public override Vector3? Spot => At(hangs);
    public override float Lift => 0.3f;

    public override void Build(Node storey)
    {
        clock = new Node("CatClock", storey) { LocalPosition = hangs };
        var g = new Geo { Skin = new(Shop.Catalog.Toon), BevelFloor = 0.003f };
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            g.Color("F2B276").Poly(-Vector3.UnitZ, [new(0.16f * side, 0.06f, -0.01f), new(0.135f * side, 0.2f, -0.01f), new(0.03f * side, 0.13f, -0.01f)]);
            g.Color("F7A3B5").Poly(-Vector3.UnitZ, [new(0.135f * side, 0.09f, -0.012f), new(0.122f * side, 0.165f, -0.012f), new(0.065f * side, 0.125f, -0.012f)]);
        }
        g.Color("F2B276").Ball(default, new(0.165f, 0.15f, 0.03f), 3);
        g.Color("FFFDF7").Ball(new(0, -0.005f, -0.014f), new(0.122f, 0.112f, 0.022f), 3);
        g.Color("5A4650");
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            g.Ball(new(0.1f * sin, 0.09f * cos, -0.034f), new Vector3(i % 3 == 0 ? 0.009f : 0.005f) with { Z = 0.003f }, 0);
        }
        g.Box(new(0, 0.03f, -0.04f), new(0.011f, 0.06f, 0.004f), 0);
        g.Box(new(0.035f, 0.01f, -0.04f), new(0.075f, 0.009f, 0.004f), 0, Maths.Euler(0, 0, 16));
        g.Color("F0806C").Ball(new(0, 0, -0.042f), new(0.011f, 0.011f, 0.005f), 1);
        g.Stand("Face", clock);

        var tail = new Node("Tail", clock) { LocalPosition = new(0, -0.13f, 0) };
        g = new Geo { Skin = new(Shop.Catalog.Toon) };
        g.Color("F2B276").Path(0.014f, 6, default, new(0.01f, -0.09f, 0), new(0.035f, -0.15f, 0), new(0.07f, -0.155f, 0));
        g.Stand("Swing", tail);
        tail.LocalRotation = Maths.Euler(0, 0, -16);
        tail.TurnTo(Maths.Euler(0, 0, 16), 1).Ease(Ease.InOutSine).Loop(yoyo: true);
    }

    public override void Tap()
    {
        var at = Spot!.Value;
        var hours = Opens + HoursOpen * (Shop.Prepping ? 0 : Math.Clamp(Shop.DayFraction, 0, 1));
        Shop.Sounds.Animals.Meow();
        Juice.Squash(clock, 0.12f, 0.3f);
        Float(FormattableString.Invariant($"{(int)hours:00}:{(int)(hours % 1 * 60):00}"), at + new Vector3(0, 0.2f, -0.1f), 0.85f);
        WorldFx.Paws(at - new Vector3(0, 0, 0.1f), 3, scale: 1.4f);
        All.Done(this, 0.5f, at);
    }
}
