/*
 * Lets a served drink leave a mess on a high table and rewards the player for wiping it off. Build
 * makes the table and subscribes Spill to the café's Served event; Spill sets dirty, which makes
 * the activity ready. Tap counts the wipes and, after the last one, sends for a TableGuest, who
 * calls back in the order OnServed, OnEnjoyed, Leave. The reward is given in OnEnjoyed, and Step
 * removes a guest who is still there when the day is no longer underway.
 */
namespace Pennyway;

/// <summary>A high table for a quick cup. Sometimes one is left there;
/// whoever wipes it makes room for a neighbour, who tips well.</summary>
sealed class StandingTable(Activities all) : Activity(all, "cafe_table", "star", 3, 2)
{
    const int WipesToClean = 3;
    const int TopEdges = 40;                                              // of its round top
    const float MessChance = 0.4f;                                        // chance, for each drink served
    const float TopHeight = 0.76f;                                        // metres

    static readonly Vector3 stand = new(-2.77f, 0, -2.72f);

    Node mess = null!, cup = null!;
    TableGuest? guest;
    /// <summary>
    /// Wipes done on the present mess; back to 0 when it is clean, in the morning and with a new
    /// spill.
    /// </summary>
    int wiped;
    bool dirty;

    public override Vector3? Spot => At(stand + new Vector3(0, TopHeight + 0.05f, 0));
    public override bool Ready => dirty && !guest.Alive;
    public override bool Wiped => true;
    public override (int, int)? Steps => (wiped, WipesToClean);

    public override void Build(Node storey)
    {
        var g = new Geo { Skin = new(Shop.Catalog.Toon), BevelFloor = 0.003f };
        g.Color("4A4650")
            .Lathe(stand, [0.2f, 0, 0.2f, 0.016f, 0.034f, 0.04f, 0.03f, TopHeight - 0.04f, 0.09f, TopHeight - 0.02f], TopEdges);
        // The lists are pairs of radius and height: this slab starts 0.03 below TopHeight and is
        // 0.03 thick, so its top lies at 0.76 m, the height from which OnStand measures.
        g.Color("FFF7EC").Lathe(OnStand(0, -0.03f, 0), [0.28f, 0, 0.3f, 0.01f, 0.3f, 0.03f, 0, 0.03f], TopEdges);
        g.Color("8ED8B4").Lathe(OnStand(0, 0.0005f, 0), [0.26f, 0, 0.25f, 0.002f, 0, 0.002f], TopEdges);
        g.Color("7CC4EE").Lathe(OnStand(-0.15f, 0, 0.13f), [0.026f, 0, 0.036f, 0.03f, 0.018f, 0.07f, 0.024f, 0.085f], 10);
        g.Color("5FA35B").Tube(OnStand(-0.15f, 0.07f, 0.13f), OnStand(-0.14f, 0.16f, 0.13f), 0.005f, 5);
        g.Color("F0806C").Ball(OnStand(-0.14f, 0.17f, 0.12f), new(0.03f, 0.028f, 0.02f), 1);
        g.Stand("StandingTable", storey);
        Shop.Catalog.Shadow(storey, stand + new Vector3(0, 0.01f, 0), new(0.75f, 0.6f), round: true, 0.55f);
        FloorBlocks.Add(storey, new(At(stand) + new Vector3(0, 0.5f, 0), new(0.5f, 1, 0.5f)), wallBehind: false);

        var spilt = OnStand(0.03f, 0.003f, -0.05f);
        mess = new Node("Mess", storey) { LocalPosition = spilt, Scale = default, Active = false };
        Tableware.Mess(mess, Shop.Catalog).Scale = new(2.1f, 1.5f, 2.1f);       // one looks from afar
        cup = new Node("GuestCup", storey) { LocalPosition = OnStand(0.13f, 0, -0.04f), Scale = default, Active = false };
        // The cup borrows the model of the first brewed product; if there is none, the node stays
        // empty.
        Shop.Catalog.Products.Find(static product => product.Brewed)?.Spawn(cup);
        Shop.Cafe.Served += (_, _) => Spill();
    }

    // A place over the table's top.
    static Vector3 OnStand(float x, float y, float z) => stand + new Vector3(x, TopHeight + y, z);

    void Spill()
    {
        // No new spill while one waits to be wiped or a guest is there; otherwise about 4 drinks
        // in 10 leave one.
        if (dirty || guest.Alive || !All.LeftToday(this) || !All.AnyOn(Floor) || Dice.Free.Value() >= MessChance) return;
        (dirty, wiped) = (true, 0);
        Show(mess, 1);
    }

    public override void Morning()
    {
        (dirty, wiped) = (false, 0);
        // The mess is null until Build has run.
        if (mess.Alive) Show(mess, 0);
    }

    public override void Step()
    {
        if (guest.Alive && !Shop.Day.Underway) Leave();
    }

    static void Show(Node thing, float size)
    {
        thing.StopTweens();
        if (size > 0) thing.Active = true;
        var change = thing.ScaleTo(size, size > 0 ? 0.25f : 0.2f).Ease(size > 0 ? Ease.OutBack : Ease.InBack);
        // Switched off only when the shrinking is done, or it would vanish at once.
        if (size <= 0) change.OnDone(() => thing.Active = false);
    }

    public override void Tap()
    {
        // The three wipes leave 2/3, 1/3 and 0 of the mess, and the 0 makes Show switch it off.
        // The count is raised here, before the test below.
        Show(mess, 1 - ++wiped / (float)WipesToClean);
        Shop.Sounds.Work.Squeak();
        Shop.Haptics?.Play(HapticType.Selection);
        WorldFx.Bubbles(Spot!.Value, 6, 0.9f);
        if (wiped < WipesToClean)
        {
            Shop.Hud.ToastNow(Tr.F("Masayı sil: {0}/{1}", wiped, WipesToClean));
            return;
        }
        (dirty, wiped) = (false, 0);
        Shop.Sounds.Sparkle();
        // Nobody comes up any more, so the reward is given without a visit.
        if (Shop.Day.Closed) OnEnjoyed();                                 // the doors are closed
        else guest = TableGuest.Create(Shop.People, At(stand + new Vector3(0, 0, 0.46f)), At(stand), OnServed, OnEnjoyed, Leave);
    }

    void OnServed()
    {
        Show(cup, 1);
        Shop.Sounds.Ding();
    }

    void OnEnjoyed()
    {
        Shop.Sounds.Register();
        Show(cup, 0);
        Shop.Reputation.Add(1);
        All.Complete(this, 2, Spot!.Value);
    }

    void Leave()
    {
        // After a full visit OnEnjoyed has already put the cup away; it still stands here only if
        // the visit was cut short.
        if (cup.Active) Show(cup, 0);
        if (guest.Alive) guest.Node.Destroy();
        guest = null;
    }
}
