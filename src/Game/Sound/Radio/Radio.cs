/*
 * Connects the radio model, the saved station and the music. Start builds the set, tells the music
 * which floor is in view and restores the station; the other methods need the set it makes. Tap
 * accepts a touch and calls Turn, which changes the music, the saved state and the dial together,
 * so that the three agree. Check reports when the music and the saved state have drifted apart.
 */
namespace Pennyway;

/// <summary>The radio on the shelf behind the till: a tap turns it to the next station, and the music follows at once.</summary>
public sealed class Radio(ShopDirector shop) : Feature(shop)
{
    const float TapReach = 40;                                            // metres
    const float HintHeight = 0.45f;                                       // metres over its foot
    const float SecondClickAfter = 0.08f;                                 // seconds
    const float Yaw = -8;                                                 // degrees
    const string KnownMark = "radio";                                     // a seen mark: its hint was told

    RadioSet set = null!;

    public override void Start()
    {
        set = RadioSet.Create(Shop.Node, Catalog, Sounds.Music, GroundFloor.Radio, Yaw);
        Sounds.Music.Viewing = () => Shop.ViewFloor;
        Sounds.Music.Station = Stations.Saved(State.Data.station, State.Data.stationExtra);
        // Without animation, so the dial already stands at the saved station when the shop
        // appears.
        set.Tune(Sounds.Music.Station, animate: false);
    }

    public override bool Hint()
    {
        if (State.Day <= 1 || Shop.ViewFloor != 0 || State.Seen(KnownMark)) return false;
        return Shop.Hints.Once("radiohint", "Radyoya dokun: istasyon değişir", UntilTapped);

        // Returns null once the radio is known, which leaves the hint no place to point at.
        Vector2? UntilTapped() => State.Seen(KnownMark) ? null : Shop.ScreenPoint(OverIt);
    }

    Vector3 OverIt => set.Node.Position + new Vector3(0, HintHeight, 0);

    public override bool Tap(Vector2 at)
    {
        // View.Alive must be tested before RayAt uses the view. False leaves the tap unused by the
        // radio.
        if (Shop.ViewFloor != 0 || Hud.ModalOpen || !View.Alive || !set.Hit.Hit(View.RayAt(at), TapReach, out _)) return false;
        Turn();
        return true;
    }

    public override IEnumerable<Finding> Check()
    {
        // A valid extra wins over the plain station, so Turn writes 0 to the field it does not
        // use: station 7 is kept as (0, 7), station 3 as (3, 0).
        var saved = Stations.Saved(State.Data.station, State.Data.stationExtra);
        if (saved == Sounds.Music.Station) yield break;
        yield return new($"the radio plays {Stations.Name(Sounds.Music.Station)}, and {Stations.Name(saved)} is remembered", set.Node.Position);
    }

    void Turn()
    {
        var station = Stations.Next(Sounds.Music.Station);
        // The setter also clears DevPick, so a tap ends a developer's choice.
        Sounds.Music.Station = station;
        (State.Data.station, State.Data.stationExtra) = Stations.IsExtra(station) ? (0, station) : (station, 0);
        State.MarkDirty();
        Sounds.Click();
        Shop.Later(SecondClickAfter, Sounds.Click);
        set.Tune(station, animate: true);
        Hud.ToastNow(Tr.F("Radyo: {0}", Stations.Name(station)));
        // Score would otherwise wait for a tune's rest; quiet: true makes the new station heard at
        // once. While prepping, fraction 0 counts as morning.
        Sounds.Music.Score(Shop.Day.Prepping ? 0 : Shop.Day.Fraction, People.Wet.On, quiet: true);
        if (State.Once(KnownMark)) Hud.Toast(Tr.Get("Radyo: \"Günün havası\" saate, yağmura göre çalar; istersen kendin seç"));
    }
}
