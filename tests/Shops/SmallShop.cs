/*
 * Builds a small shop straight from its parts, with a real grid, till and crowd but no director
 * around them. The constructor lays out counter and queue, stops the crowd from coming by itself
 * and stocks the shelves; a test then calls Send and lets time run with Until or Wait. Events of
 * the till and the crowd feed Sold, Returned and Left, so that a test can weigh them against
 * Stocked and OnShelves. Dispose fails the test if the host has caught a fault.
 */
namespace Pennyway.Tests;

/// <summary>A shop of a few shelves and one till, for people to walk about in. The till serves by itself unless its clerk is off.</summary>
sealed class SmallShop : IDisposable
{
    const float Frame = 1 / 30f;

    public readonly HeadlessHost Host;
    public readonly List<string> Log = [];
    public readonly ShopCatalog Catalog;
    public readonly ShopGrid Grid;
    public readonly Checkout Till;
    public readonly People People;
    public readonly Dictionary<ProductDefinition, int> Returned = [];
    public readonly List<(int Stars, bool Paid)> Left = [];
    public int Stocked { get; private set; }                              // items put on the shelves
    public int Sold { get; private set; }

    public bool CashierWorks { get => Till.AutoServe; set => Till.AutoServe = value; }

    /// <summary>
    /// Places are relative to the counter, and the parts are turned half way round.
    /// </summary>
    static readonly (string Name, float X, float Y, float Z)[] parts =
    [
        ("ShopperSpot", 0.3f, 0, 0.75f), (Names.BeltFront, -0.12f, 0.9f, 0), (Names.BeltBack, 0.74f, 0.9f, 0), (Names.Scanner, -0.3f, 0.9f, 0), (Names.BagPlace, -0.62f, 0.88f, 0.1f),
    ];

    public SmallShop(int seed = 1, string[]? goods = null, bool apart = false)
    {
        Host = new(seed);
        Device.Logged = Log.Add;
        Contents.Register();
        Catalog = Assets.Get<ShopCatalog>("MarketCatalog")!;

        var floor = new Node("Shop");
        Grid = floor.Add(new ShopGrid());
        Grid.Init(Catalog, null);
        Grid.SetFloors(2);
        var counter = new Node("Till", floor) { Position = new(-4.5f, 0, -1.6f) };
        foreach (var (part, x, y, z) in parts)
            _ = new Node(part, counter) { LocalPosition = new(x, y, z), LocalRotation = Maths.Euler(0, 180, 0) };
        Till = counter.Add(new Checkout { AutoServe = true });
        Till.Sale.Sold += (_, goods) => Sold += goods;
        Vector3[] line =
        [
            new(-4.2f, 0, -0.85f), new(-3.45f, 0, -0.9f), new(-3.1f, 0, -1.42f), new(-3.1f, 0, -2.04f), new(-3.1f, 0, -2.66f),
        ];
        Till.Line.Lay(line, new(-2.3f, 0, -1.7f));
        FloorBlocks.Add(Till, new(new(-4.5f, 0.45f, -1.6f), new(1.84f, 0.9f, 0.78f)), wallBehind: false);

        People = new Node("People", floor).Add(new People());
        People.Init(Catalog, Grid, Till, new Node("Sounds", floor).Add(new ShopSounds()), null);
        People.Paused = true;                                             // the test says who comes
        People.Left += shopper => Left.Add((shopper.Stars, shopper.Paid));
        People.BroughtBack += (product, goods) => Returned[product] = Returned.GetValueOrDefault(product) + goods;

        foreach (var id in goods ?? ["pasta", "soda", "chips", "candy_bar"])
        {
            // The new shelf gets the goods, because Stock looks at the newest unit first.
            if (apart) AddUnit(Catalog.Product(id)!);
            Stock(id, 12);
        }
    }

    /// <summary>Puts a product on the next free compartment that takes it, on a new shelf if need be.</summary>
    public Section Stock(string id, int count)
    {
        var product = Catalog.Product(id) ?? throw new ArgumentException("no product " + id);
        // From the newest unit back, so that a shelf just added is tried before older ones with
        // room.
        foreach (var unit in Grid.Shelves.AsEnumerable().Reverse())
            foreach (var section in unit.Sections)
            {
                if (section.Product != null || !section.Accepts(product)) continue;
                section.Restore(product, count);
                // Counts what the section holds after Restore, not what was asked for.
                Stocked += section.Count;
                return section;
            }
        AddUnit(product);
        // The second round finds its place on the shelf just added. This relies on a kind that
        // Keeps a product having a section that Accepts it.
        return Stock(id, count);
    }

    void AddUnit(ProductDefinition product)
    {
        // FirstFree and Place work with the floor the product belongs to; afterwards the grid is
        // back on floor 0, whatever it showed before.
        Grid.Floor = ShopFloors.Of(product);
        var kind = Catalog.Units.First(kind => kind.Keeps(product) && !kind.IsTill && Grid.FirstFree(kind, Grid.Floor) >= 0);
        Grid.Place(kind, Grid.FirstFree(kind, Grid.Floor));
        Grid.Floor = 0;
    }

    /// <summary>
    /// Goods in a basket or on the belt are not in this sum.
    /// </summary>
    public int OnShelves => Grid.Shelves.Sum(unit => unit.Sections.Sum(section => section.Count));

    /// <summary>Sends in a shopper with this list.</summary>
    public Shopper Send(params string[] list)
    {
        // The same body and archetype each time, so that shoppers differ by their list and not by
        // who they are.
        var body = People.Body(Catalog.Shoppers[0], "Shopper_Test", dress: false, null, null);
        var shopper = body.Add(new Shopper());
        People.Arrivals.Admit(shopper, [.. list.Select(id => Catalog.Product(id)!)], Archetype.Of(ArchetypeKind.Student));
        return shopper;
    }

    public bool Until(Func<bool> done, float seconds) => Host.Until(done, seconds, Frame);
    public void Wait(float seconds) => Host.Wait(seconds, Frame);

    /// <summary>What each of them is at, for a test that fails.</summary>
    public static string Describe(IEnumerable<Shopper> people) => string.Join("\n", people.Select(shopper => shopper.Rescue.Describe()));

    public void Dispose()
    {
        // Copied before the host is disposed and checked after the log hook is cleared, so that a
        // failing check leaves no hook behind.
        var faults = Host.Faults.ToList();
        Host.Dispose();
        Device.Logged = null;
        Assert.Empty(faults);
    }
}
