/*
 * Reports shoppers whose state contradicts itself or the shop's count, and changes nothing.
 * `Check` takes a list of the living, runs `Wrong` on each, compares them in pairs and finally
 * compares their number with `People.Present`. `Stands` limits the tests of place to those who
 * really stand on the floor.
 */
namespace Pennyway;

// What must be true of everybody who shops.
partial class WayHome
{
    const float InShelf = 0.02f;                                          // metres into something
    /// <summary>
    /// Well below `Shopper.TakenAside`: two who share a unit 0.44 m apart are no finding.
    /// </summary>
    const float SamePlaceWithin = 0.1f;                                   // metres from one who stands to another who stands there too

    public override IEnumerable<Finding> Check()
    {
        var there = People.Shoppers.Where(static shopper => shopper.Alive).ToList();
        foreach (var shopper in there)
            foreach (var wrong in Wrong(shopper))
                yield return new($"{shopper.Name}, {shopper.Rescue.Describe()}: {wrong}", shopper.Node.Position);
        // Each shopper is compared only with later ones, so no pair is reported twice.
        foreach (var (i, one) in there.Index())
            if (there.Skip(i + 1).FirstOrDefault(other => StandInEachOther(one, other)) is { } twin)
                yield return new($"{one.Name} and {twin.Name} stand in each other", one.Node.Position);
        // Only a count that is too low is reported.
        if (People.Present < there.Count) yield return $"{there.Count} shoppers are there, {People.Present} are counted";
    }

    static bool StandInEachOther(Shopper one, Shopper other) =>
        Stands(one) && Stands(other) && Vector3.Distance(one.Node.Position, other.Node.Position) < SamePlaceWithin;

    static bool Stands(Shopper who) =>
        who is { GaitSpeed: 0, Doors: { Riding: false, AtLift: false }, Meal.Seat: null, Corner.Stays: false };

    IEnumerable<string> Wrong(Shopper shopper)
    {
        // One coordinate that is infinite or not a number spoils the whole sum, so a single test
        // covers all three.
        if (!float.IsFinite(shopper.Node.Position.LengthSquared())) yield return "is nowhere";
        if (Stands(shopper) && !shopper.AtTill && FloorBlocks.Blocked(shopper.Node.Position, InShelf)) yield return "stands in something";
        if (People.Tills.Every().Count(till => till.Line.Has(shopper)) > 1) yield return "queues at two tills";
        if (shopper is { Paid: true, Carried.Count: > 0 }) yield return "has paid, and carries unpaid goods";
        if (shopper is { ExitedShop: true, Paid: false, Carried.Count: > 0 }) yield return "left with unpaid goods";
    }
}
