namespace Pennyway;

/// Tea for whoever stands near.
sealed class Teapot(Activities all) : Activity(all, "home_tea", "hand", 2, 3)
{
    const float Near = 7, Reach = 9;                                      // metres

    static readonly Vector3 stand = new(-0.83f, 0.72f, -0.2f);

    Node pot = null!;

    public override Vector3? Spot => At(stand + new Vector3(0, 0.1f, 0));
    public override bool Ready => Shop.Trading && All.Nearest(Spot!.Value, Floor, Near) != null;

    public override void Build(Node storey)
    {
        pot = new Node("Teapot", storey) { LocalPosition = stand };
        var g = new Geo { Skin = new(Shop.Catalog.Toon), BevelFloor = 0.003f };
        g.Color("E0AE4A").Lathe(default, [0.15f, 0, 0.155f, 0.01f, 0.14f, 0.012f], 18);
        g.Color("F0806C").Lathe(new(0.02f, 0.012f, 0), [0.05f, 0, 0.078f, 0.035f, 0.07f, 0.085f, 0.035f, 0.11f, 0, 0.112f], 14);
        g.Color("FFF7EC").Ball(new(0.02f, 0.13f, 0), new(0.016f), 1);
        g.Color("F0806C").Path(0.011f, 6, new(0.085f, 0.05f, 0), new(0.125f, 0.075f, 0), new(0.135f, 0.115f, 0));
        g.Color("E0AE4A").Path(0.008f, 6, new(-0.05f, 0.09f, 0), new(-0.085f, 0.085f, 0), new(-0.085f, 0.05f, 0), new(-0.05f, 0.035f, 0));
        foreach (var (x, z) in ((float, float)[])[(-0.1f, -0.06f), (0.06f, -0.1f)])
            g.Color("C4573F").Lathe(new(x, 0.012f, z), [0.016f, 0, 0.014f, 0.02f, 0.02f, 0.045f, 0, 0.04f], 10);
        g.Stand("Pot", pot);
    }

    public override void Tap()
    {
        var at = Spot!.Value;
        Shop.Sounds.Work.WaterPot();
        Shop.Sounds.Work.Steam();
        pot.StopTweens(finish: true);
        pot.PunchTurn(new(0, 0, -16), 0.7f, 2, 0.4f);
        WorldFx.Steam(at + new Vector3(0, 0.1f, 0), 1.3f);
        if (All.Nearest(at, Floor, Reach) is { } guest)
        {
            Shop.Customers.Say(guest, Tr.Get(Dice.Free.Value() < 0.5f ? "Çay mı? Ne incelik!" : "Tam da canım çekmişti!"), 1.8f);
            WorldFx.Hearts(guest.Node.Position + new Vector3(0, 1.45f, 0), Shop.Catalog.Heart, 3);
        }
        All.Done(this, 0.5f, at);
    }
}
