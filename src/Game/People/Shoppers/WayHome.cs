/*
 * Looks after the shoppers once a second and keeps one failing shopper check from stopping the
 * others. `Step` measures how long the shop has been closed, takes destroyed shoppers out of the
 * count and passes the living to `Help`. `Help` leaves the decision to the shopper's `Rescue`, and
 * steps in itself only when that throws.
 */
namespace Pennyway;

/// <summary>Helps shoppers home: once a second those who can't leave are helped out, and after closing everybody gets home.</summary>
public sealed partial class WayHome(ShopDirector shop) : Feature(shop)
{
    const float CheckEvery = 1;                                           // seconds
    const float SentHomeAfter = 45;                                       // seconds of closing

    float next, closedAt = -1;                                            // −1 while the shop isn't closing
    bool told;

    public override void Step()
    {
        if (Time.Now < next) return;
        next = Time.Now + CheckEvery;
        if (!Shop.Day.Closed) closedAt = -1;
        else if (closedAt < 0) closedAt = Time.Now;
        var closedFor = Shop.Day.Closed ? Time.Now - closedAt : -1;
        for (var i = People.Shoppers.Count - 1; i >= 0; i--)
        {
            // Helping one may remove several: if six become four at index 5, index 4 is skipped
            // and 3 comes next.
            if (i >= People.Shoppers.Count) continue;                     // others went meanwhile
            var shopper = People.Shoppers[i];
            if (shopper.Alive)
            {
                if (Shop.Day.Closed) shopper.Leisure.StepOut();
                Help(shopper, closedFor);
            }
            else
            {
                People.RemoveTurnedAway(shopper);
                Device.Log("[People] closing net: a shopper destroyed without leaving the shop's count was taken out of it");
            }
        }
    }

    void Help(Shopper shopper, float closedFor)
    {
        try
        {
            shopper.Rescue.HelpIfStuck(closedFor, SentHomeAfter);
            return;
        }
        catch (Exception fault)
        {
            // Logged once for all shoppers, or a lasting fault would fill the log each second.
            if (!told) Device.Log($"[People] closing net: the check of {shopper.Name} failed: {fault.Message}", fault);
            told = true;
        }
        // Before 45 seconds of closing, the next check simply tries again; while the shop is open
        // the value is −1.
        if (closedFor < SentHomeAfter) return;
        try { shopper.Rescue.Abandon("the closing net could not check it"); }
        catch (Exception) { People.RemoveTurnedAway(shopper); }           // told above
    }
}
