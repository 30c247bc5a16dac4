namespace Pennyway;

/// <summary>A brass bell that waits on the counter after a tray has come out of the oven. Rung, it fills the café for a while.</summary>
sealed class ServiceBell(Activities all) : Activity(all, "cafe_bell", "star", 3, 3)
{
    const float CallSeconds = 20;
    const float RushSeconds = 45;
    const float FirstGuestAfter = 1.5f;                                   // seconds
    const float SecondGuestAfter = 5;                                     // seconds
    const float RushCraving = 2;                                          // times as much
    const float BellScale = 1.25f;
    const int TippedCups = 3;
    const int CupTip = 50;                                                // cents

    static readonly Vector3 stand = new(-0.3f, CafeBarModel.CounterTop, -0.47f);

    Node bell = null!;
    float until, rushUntil;
    int cups;

    bool StandsOut => Time.Now < until;
    public override Vector3? Spot => At(stand + new Vector3(0, 0.06f, 0));
    public override bool Ready => StandsOut;

    /// <summary>How much more people want pastries while it smells of fresh bread.</summary>
    public float Craving => Time.Now < rushUntil ? RushCraving : 1;

    /// <summary>Begins to follow the oven's trays.</summary>
    public void Listen() =>
        Shop.Bakery.TrayOut += () => { if (Shop.Day.Trading && All.AnyOn(Floor) && All.LeftToday(this)) until = Time.Now + CallSeconds; };

    /// <summary>What the first guests whom the bell called give on top for a drink, in cents.</summary>
    public int TipForCup()
    {
        if (Time.Now >= rushUntil || cups == 0) return 0;
        cups--;
        return CupTip;
    }

    public override void Morning() => until = rushUntil = 0;

    public override void Build(Node storey)
    {
        bell = new Node("Bell", storey) { LocalPosition = stand, Scale = default, Active = false };
        var g = new Geo { Skin = new(Shop.Catalog.Toon) };
        g.Color("4A4650").Lathe(default, [0.062f, 0, 0.056f, 0.012f], 16);
        g.Color("F2C35C").Lathe(new(0, 0.012f, 0), [0.056f, 0, 0.054f, 0.018f, 0.04f, 0.04f, 0.018f, 0.052f, 0, 0.054f], 16);
        g.Color("FFEDB8").Ball(new(-0.022f, 0.045f, -0.03f), new(0.012f, 0.008f, 0.006f), 1);
        g.Color("4A4650").Tube(new(0, 0.064f, 0), new(0, 0.08f, 0), 0.005f, 6);
        g.Color("F0806C").Ball(new(0, 0.084f, 0), new(0.011f), 1);
        g.Stand("Brass", bell);
    }

    public override void Step()
    {
        if (bell.Active == StandsOut) return;
        bell.StopTweens();
        if (StandsOut)
        {
            bell.Active = true;
            bell.ScaleTo(BellScale, 0.3f).Ease(Ease.OutBack);
        }
        else bell.ScaleTo(0, 0.2f).Ease(Ease.InBack).OnDone(() => bell.Active = false);
    }

    public override void Tap()
    {
        var at = Spot!.Value;
        bell.StopTweens(finish: true);
        bell.PunchScale(new(0.3f, -0.3f, 0.3f), 0.35f, 8, 0.7f);
        Shop.Sounds.Ding();
        Tween.After(0.22f, Shop.Sounds.Ding, bell);
        Shop.Haptics?.Play(HapticType.Medium);
        WorldFx.Scent(at + new Vector3(0, 0.2f, 0), new(1, 0.86f, 0.6f));
        (until, rushUntil, cups) = (Time.Now + 0.6f, Time.Now + RushSeconds, TippedCups);
        Shop.Later(FirstGuestAfter, Invite);
        Shop.Later(SecondGuestAfter, Invite);
        Shop.Hud.Toast(Tr.Get("Fırından yeni çıktı! Kokuyu alan geliyor: kafe 45 saniye kalabalık"));
        All.Complete(this, 0, at);
    }

    void Invite()
    {
        if (Shop.Day.Trading && Shop.People.Crowd < Shop.People.MostShoppers) Shop.People.Arrivals.Spawn();
    }
}
