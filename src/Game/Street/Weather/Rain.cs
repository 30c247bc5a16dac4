namespace Pennyway;

/// Rainy days: fewer people come, with umbrellas, and they like it warm.
public sealed class Rain(MarketDirector shop) : Feature(shop)
{
    const float StaysHome = 0.15f;                                        // of those who would come

    RainFx? fall;                                                         // kept from one rainy day to the next

    public bool Falls => Customers.Alive && Customers.Rainy;
    public override float Appeal => Falls ? 1 - StaysHome : 1;

    public override void Morning()
    {
        Let(RainCalendar.Rainy(State.Day));
        if (!Falls) return;
        Shop.TodayLine("rain", Tr.Get("Yağmurlu: daha az müşteri, ama sıcak şeyler çok satar"));
        Shop.Note("first_rain", Tr.Get("Bugün ilk kez yağmur yağdı. Camda damlalar, raflarda çorba."), "rain");
    }

    public void TellTomorrow(DayReport slip)
    {
        if (slip.Tomorrow.Count < DayBook.TomorrowLines && RainCalendar.Rainy(State.Day + 1))
            slip.Tomorrow.Add((Catalog.Icon("rain"), Tr.Get("Yağmur: sıcak şeyler çok satar")));
    }

    public void Let(bool falls)
    {
        if (falls && !fall.Alive) fall = RainFx.Create(Shop.Node, View, Catalog, Sounds.Street.RainClip);
        else if (falls) fall!.Again();
        else if (fall.Alive) fall.Stop();
        Customers.Rainy = falls;
        if (Shop.Light.Alive) Shop.Light.Overcast = falls ? 1 : 0;
        Shop.ApplyDemand();
    }
}
