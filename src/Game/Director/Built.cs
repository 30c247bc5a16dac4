namespace Pennyway;

/// Which of a grown shop's large features are in the game. While one isn't, nothing of it is sold, announced or asked for, and what a save holds of it stays.
/// Whoever builds the feature switches it on here.
public static class Built
{
    public static int Storeys { get; set; }                               // the ground floor is one
    public static bool Machines { get; set; }                             // that sell by themselves
    public static bool Seats { get; set; }                                // of the café
    public static bool QuickTill { get; set; }
    public static bool Garden { get; set; }                               // in the window
    public static bool TownProjects { get; set; }
    public static bool Routines { get; set; }                             // of opening and closing
    public static bool Trolleys { get; set; }                             // an alternative to baskets that the shop comes without
    public static bool Home { get; set; }                                 // the flat above the shop

    static Built() => AsShipped();

    /// What the game comes with now.
    public static void AsShipped()
    {
        Storeys = ShopFloors.Count;
        Machines = QuickTill = Garden = Routines = Home = Seats = TownProjects = true;
        Trolleys = false;
    }

    /// For tests of the rules of a shop that has everything.
    public static void All(bool on)
    {
        Storeys = on ? ShopFloors.Count : 1;
        Machines = Seats = QuickTill = Garden = TownProjects = Routines = on;
    }

    public static bool Sells(FixtureDefinition unit) => (!unit.IsSeating || Seats) && (!Vending.IsVend(unit) || Machines) && ShopFloors.Of(unit.Storage) < Storeys;
    public static bool Sells(License license) => license.Vend ? Machines : license.Floor < Storeys;
    public static bool Sells(ProductDefinition product) => (!Vending.IsVend(product) || Machines) && ShopFloors.Of(product) < Storeys;
}
