/*
 * Takes the day's weather from RainCalendar and hands it to the effect, the customers, the light
 * and the demand, all through SetRain. The other methods only tell the player about it.
 */
namespace Pennyway;

/// Rainy days: fewer people come, with umbrellas, and they like it warm.
partial class MarketDirector
{
    RainFx? rain;                                                         // kept from one rainy day to the next

    public bool Rainy => Customers.Alive && Customers.Rainy;

    partial void StartRain()
    {
        // Must come first: Rainy reads back what this sets on the customers.
        SetRain(RainCalendar.Rainy(State.Day));
        if (Rainy) TodayLine("clock", Tr.Get("Yağmurlu: daha az müşteri, ama sıcak şeyler çok satar"));
    }

    partial void DiaryMorning()
    {
        if (RainCalendar.Rainy(State.Day)) Note("first_rain", Tr.Get("Bugün ilk kez yağmur yağdı. Camda damlalar, raflarda çorba."), "clock");
    }

    partial void TellTomorrowsWeather(DayReport slip)
    {
        // Adds its line only while the slip has room.
        if (slip.Tomorrow.Count < TomorrowLines && RainCalendar.Rainy(State.Day + 1))
            slip.Tomorrow.Add((Catalog.Icon("clock"), Tr.Get("Yağmur: sıcak şeyler çok satar")));
    }

    public void SetRain(bool falls)
    {
        // The effect is made on the first rainfall, then stopped and started again.
        if (falls && !rain.Alive) rain = RainFx.Create(Node, View, Catalog, Sounds.RainClip);
        else if (falls) rain!.Again();
        else if (rain.Alive) rain.Stop();
        Customers.Rainy = falls;
        if (Light.Alive) Light.Overcast = falls ? 1 : 0;
        ApplyDemand();
    }
}
