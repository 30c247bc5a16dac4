/*
 * Compares the café on each call of Look with what it noted before, and collects what went wrong
 * in Faults. One table remembers who holds a place and since when, the other where each shopper
 * was last seen to move. From the same pass come the number of guests who sat, the most at once
 * and the average. Close belongs after closing time.
 */
namespace Pennyway.Robot;

/// <summary>Watches the café's guests: everybody who comes for a table gets there, eats and leaves again.</summary>
public sealed class CafeWatch(ShopDirector shop)
{
    const float LongestWaySeconds = 30;                                   // seconds that are too long
    const float LongestSeconds = 100;                                     // seconds that are too long wherever it is

    /// <summary>
    /// Since is when the guest or Sits last changed, not when the place was taken.
    /// </summary>
    readonly Dictionary<SeatPlace, (Shopper Guest, float Since, bool Sits)> taken = [];
    readonly Dictionary<Shopper, (Vector3 At, float Since)> standing = [];
    /// <summary>
    /// Starts at the present count, so that earlier faults are not reported.
    /// </summary>
    int sentHome = shop.People.FaultsCaught;
    float seated, trading;                                                // seconds: of all who sat, and of the day

    public int Sat { get; private set; }
    public int AtOnce { get; private set; }
    /// <summary>
    /// Guest seconds per second of trading: two guests for half the day make 1.
    /// </summary>
    public float OnAverage => trading > 0 ? seated / trading : 0;
    public List<string> Faults { get; } = [];

    /// <summary>To be called after each frame.</summary>
    public void Look()
    {
        var now = 0;
        foreach (var table in CafeTable.All)
            foreach (var place in table.Places)
            {
                if (place.State != SeatState.Taken || place.Guest is not { } shopper)
                {
                    // Remove comes first so that the place is forgotten whatever the other
                    // conditions say.
                    if (taken.Remove(place, out var gone) && gone.Sits && place.State == SeatState.Free && shop.Day.Trading
                        && Time.Now - gone.Since > 2)
                        Faults.Add("a guest vanished from the table");
                    continue;
                }
                var sits = shopper.Alive && shopper.Node.Get<SeatPose>() != null;
                if (sits) now++;
                if (!taken.TryGetValue(place, out var before) || before.Guest != shopper || before.Sits != sits)
                {
                    if (sits) Sat++;
                    taken[place] = (shopper, Time.Now, sits);
                }
                else if (!sits && Time.Now - before.Since > LongestWaySeconds) Tell(place, shopper);
            }
        AtOnce = Math.Max(AtOnce, now);
        if (shop.Day.Trading) (seated, trading) = (seated + now * Time.Delta, trading + Time.Delta);
        foreach (var shopper in shop.People.Shoppers)
        {
            var at = shopper.Node.Position;
            // The position is renewed only here, so slow steps add up and count as moving once
            // they pass 0.3.
            if (ShopFloors.At(at.Y) != Cafe.Floor || shopper.Meal.Seat != null || !standing.TryGetValue(shopper, out var before)
                || Vector3.Distance(before.At, at) > 0.3f)
                standing[shopper] = (at, Time.Now);
            else if (Time.Now - before.Since > LongestSeconds)
            {
                Faults.Add("stands about: " + shopper.Rescue.Describe());
                // No time is later than this, so the same fault is not noted again until the
                // shopper moves.
                standing[shopper] = (at, float.MaxValue);
            }
        }
        if (shop.People.FaultsCaught > sentHome) Faults.Add("somebody's visit broke off");
        sentHome = shop.People.FaultsCaught;
    }

    void Tell(SeatPlace place, Shopper shopper)
    {
        Faults.Add($"stuck at {place.Seat.X:0.0} {place.Seat.Z:0.0}: {(shopper.Alive ? shopper.Rescue.Describe() : "gone")}");
        // Keeps Sits as it is now, or the next Look would see a change and start the clock anew.
        taken[place] = (shopper, float.MaxValue, shopper.Alive && shopper.Node.Get<SeatPose>() != null);
    }

    /// <summary>Notes a fault for each table at which somebody is left after the shop has closed.</summary>
    public void Close()
    {
        foreach (var table in CafeTable.All) if (table.Count(SeatState.Taken) > 0) Faults.Add("a guest stayed overnight");
        standing.Clear();
    }
}
