namespace Pennyway;

/// <summary>A little chest on the bear's blocks that wants to be shaken three times. What jumps out differs every day.</summary>
sealed class PrizeBox(Activities all) : Activity(all, "toy_prize", "star", 1, 1)
{
    const float HingeInset = 0.012f;                                      // metres into the box: an open lid stands in it, not behind it

    static readonly Vector3 stand = new(-0.59f, 0.435f, -0.45f);

    Node box = null!, lid = null!;

    public override Vector3? Spot => At(stand + new Vector3(0, 0.16f, 0));

    public override void Build(Node storey)
    {
        box = new Node("PrizeBox", storey) { LocalPosition = stand, LocalRotation = Maths.Euler(0, 8, 0), Scale = new(1.1f) };
        var g = new Geo { Skin = new(Shop.Catalog.Toon), BevelFloor = 0.003f };
        g.Color("B39AE6").Box(0, 0.07f, 0, 0.27f, 0.14f, 0.19f, 0.012f);
        g.Color("4A3A5A").Box(0, 0.139f, 0, 0.235f, 0.006f, 0.155f);
        g.Color("FFD65C");
        foreach (var side in Geo.Sides) g.Box(0.085f * side, 0.0695f, 0, 0.03f, 0.142f, 0.196f, 0.004f);
        g.Stand("Chest", box);

        lid = new Node("Lid", box) { LocalPosition = new(0, 0.14f - HingeInset, 0.095f - HingeInset) };
        g = new Geo { Skin = new(Shop.Catalog.Toon), BevelFloor = 0.003f, At = Matrix4x4.CreateTranslation(0, HingeInset, HingeInset) };
        g.Color("C6B2F0").Box(0, 0.03f, -0.095f, 0.285f, 0.06f, 0.2f, 0.02f);
        g.Color("FFD65C");
        foreach (var side in Geo.Sides) g.Box(0.085f * side, 0.031f, -0.095f, 0.032f, 0.064f, 0.206f, 0.006f);
        g.Color("9A80CE").Tube(new(-0.128f, 0, 0), new(0.128f, 0, 0), 0.019f, 10);      // its hinge: open, it still rests on the box
        g.Color("F0806C").Box(0, 0.012f, -0.197f, 0.05f, 0.05f, 0.012f, 0.006f);
        g.Color("FFF7EC").Ball(new(0, 0.01f, -0.204f), new(0.011f, 0.013f, 0.005f), 1);
        g.Stand("Top", lid);
    }

    public override void Tap()
    {
        var at = Spot!.Value;
        Shop.Handwork.Begin(() => new PrizePlay(Shop, box, lid, () => All.Complete(this, Dice.Free.Range(2, 7) * 0.5f, at)));
    }
}
