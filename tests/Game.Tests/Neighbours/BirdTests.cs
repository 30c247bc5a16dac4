/*
 * Checks the delivery bird in two ways: its planned paths against the shop's geometry and the
 * till's view, and its errands in a running shop. For the paths, BirdWays.Plan fills the way of a
 * BirdFlight that the test steps itself at 30 frames a second, without the bird's body. Solids
 * holds the triangles of the shop as they stood when it was built, so the shop has to be furnished
 * and settled before. The errands are started by writing a phone order into the state and waiting
 * for what the bird carries.
 */
namespace Pennyway.Tests.InNeighbours;

public class BirdTests
{
    const float Heads = 1.45f;                                            // metres over the floor
    const float Alone = 0.75f;                                            // metres beside its goal, where it waits until nobody stands

    // Everything that stands or hangs in the shop, by half a metre.
    sealed class Solids
    {
        const float Cell = 0.5f;
        readonly Dictionary<(int, int, int), List<(Vector3 A, Vector3 B, Vector3 C, string Name)>> cells = [];

        /// <summary>
        /// Takes a snapshot in world coordinates; what moves afterwards isn't followed. Bird,
        /// walkers and cat are left out because they don't keep their place.
        /// </summary>
        public Solids()
        {
            List<MeshRenderer> all = [];
            World.Gather(all, inactive: false);
            foreach (var part in all)
            {
                if (part.Mesh is not { Alive: true } mesh || Moves(part.Node)) continue;
                for (int i = 0; i < mesh.Triangles.Length; i++)
                {
                    // Triangles and materials run in parallel, one list of corners for one
                    // material. Parts with another look than toon or glass don't count as solid.
                    if (part.Materials[i] is not { Alive: true, Look: Look.Toon or Look.Glass }) continue;
                    var list = mesh.Triangles[i];
                    // Three indices in a row make one triangle.
                    for (int j = 0; j < list.Length; j += 3) Add(At(list[j]), At(list[j + 1]), At(list[j + 2]), part.Node.Name);
                }

                Vector3 At(int corner) => Vector3.Transform(mesh.Positions[corner], part.Node.ToWorld);
            }
        }

        static bool Moves(Node part) =>
            part.Above<BirdBody>() != null || part.Above<Walker>() != null || part.Above<ShopCat>() != null;

        void Add(Vector3 a, Vector3 b, Vector3 c, string name)
        {
            Vector3 low = Vector3.Min(a, Vector3.Min(b, c)), high = Vector3.Max(a, Vector3.Max(b, c));
            // Drops triangles that lie wholly outside the region the flights are tested in; one
            // that reaches into it is kept whole.
            if (low.Z > 0.5f || low.X > 25 || high.X < -8) return;
            foreach (var cell in Cells(low, high))
            {
                // A triangle is entered in all the cells its bounding box touches, so a large one
                // is found from wherever a path meets it.
                if (!cells.TryGetValue(cell, out var there)) cells[cell] = there = [];
                there.Add((a, b, c, name));
            }
        }

        static IEnumerable<(int, int, int)> Cells(Vector3 low, Vector3 high)
        {
            // Floor and not a plain cast, which would put -0.2 and 0.2 both into cell 0; here -0.2
            // / 0.5 = -0.4 falls into cell -1.
            static int Of(float at) => (int)MathF.Floor(at / Cell);
            for (int x = Of(low.X); x <= Of(high.X); x++)
                for (int y = Of(low.Y); y <= Of(high.Y); y++)
                    for (int z = Of(low.Z); z <= Of(high.Z); z++) yield return (x, y, z);
        }

        /// <summary>What lies between two points.</summary>
        public string? Between(Vector3 from, Vector3 to)
        {
            // Where path and triangle meet, the point lies in a cell of both boxes, so looking
            // through the path's own cells misses no hit. A triangle may be tested several times,
            // which changes nothing, as the first hit ends the search.
            foreach (var cell in Cells(Vector3.Min(from, to), Vector3.Max(from, to)))
                if (cells.TryGetValue(cell, out var there))
                    foreach (var (a, b, c, name) in there) if (Cuts(from, to - from, a, b - a, c - a)) return name;
            return null;
        }

        /// <summary>
        /// Möller–Trumbore test of a segment against a triangle given by a corner and two edges; it
        /// hits from either side. With corner 0, edges (1,0,0) and (0,1,0), from (0.2,0.2,1) and
        /// way (0,0,-2), flat is 2, s and t are 0.2 and along is 0.5: a hit halfway.
        /// </summary>
        static bool Cuts(Vector3 from, Vector3 way, Vector3 corner, Vector3 u, Vector3 v)
        {
            var across = Vector3.Cross(way, v);
            float flat = Vector3.Dot(u, across);
            // A path parallel to the triangle, or one of no length, would divide by about zero.
            if (MathF.Abs(flat) < 1e-9f) return false;
            var off = from - corner;
            float s = Vector3.Dot(off, across) / flat;
            var turned = Vector3.Cross(off, u);
            float t = Vector3.Dot(way, turned) / flat, along = Vector3.Dot(v, turned) / flat;
            return s >= 0 && t >= 0 && s + t <= 1 && along is >= 0 and <= 1;
        }
    }

    [Fact]
    public void It_flies_through_no_wall_no_lamp_and_no_head()
    {
        using var live = new LiveShop(seed: 3);
        live.Play(new GrownShop { Floors = ShopFloors.Count });
        var shop = live.Director;
        for (int floor = 1; floor < ShopFloors.Count; floor++) Furnish(shop, floor);
        live.Wait(1);                                                     // until the lifts have made room for the new units
        var solids = new Solids();
        // Two known obstacles have to be found first; with an empty set of triangles the flights
        // below would pass without being tested.
        Assert.NotNull(solids.Between(new(-6, 1, -3.5f), new(-6.6f, 1, -3.5f)));              // the left wall
        Assert.NotNull(solids.Between(new(0.7f, 2.5f, -1.2f), new(0.7f, 2.5f, -1.8f)));       // a lamp
        SortedSet<string> wrong = new(StringComparer.Ordinal);
        var flight = new BirdFlight();
        var crate = DeliveryBird.OverCrate;
        // Makes sure that there are shelves on all floors, so that none is passed over in silence.
        Assert.Equal(ShopFloors.Count, shop.Phone.Shelves().Select(section => section.Unit.Floor).Distinct().Count());
        Check("home", BirdPerch.OnRod, crate);
        Check("home again", crate, BirdPerch.BeforeRod);
        foreach (var section in shop.Phone.Shelves().ToArray())
        {
            var before = BirdWays.HoverPlace(section);
            int floor = section.Unit.Floor;
            // On the ground floor the way starts over the crate; on the others it starts 1.35 m
            // above the doorstep of the nearest lift, where the bird comes out.
            var start = floor == 0 ? crate : ShopLift.Nearest(floor, 0)!.DoorStep(floor) + new Vector3(0, 1.35f, 0);
            Check($"to {section.Unit.Kind.Id} {section.Row}.{section.Column} on {floor}", start, before);
            Check($"from {section.Unit.Kind.Id} {section.Row}.{section.Column} on {floor}", before, start);
            if (floor == 0) Check($"first to {section.Unit.Kind.Id} {section.Row}.{section.Column}", BirdPerch.OnRod, before);
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong.Take(60)) + $"\n{wrong.Count}");

        void Check(string way, Vector3 from, Vector3 to)
        {
            flight.Put(from);
            BirdWays.Plan(from, to, flight.Way);
            flight.Begin();
            var wing = Vector3.Zero;
            for (int i = 0; !flight.Arrived; i++)
            {
                // 900 steps of 1/30 second are 30 seconds of flight; a path that circles for ever
                // fails here and doesn't hang the test.
                Assert.True(i < 900, way + " never ends");
                var was = flight.Position;
                flight.Step(1 / 30f);
                var now = flight.Position;
                // Height is measured from the floor on which the way begins.
                float over = now.Y - ShopFloors.Base(ShopFloors.At(from.Y));
                bool nearItsEnds = Crowd.Flat(now - from).Length() <= Alone || Crowd.Flat(now - to).Length() <= Alone;
                if (over < Heads && !nearItsEnds) wrong.Add($"{way}: {over:0.00} m over the floor at {now}");
                var level = Crowd.Flat(flight.Velocity);
                // The wing stands at right angles to the level flight, 0.3 m out. When the bird
                // hovers or climbs straight up there is no clear direction to normalise, so the
                // last one is kept.
                if (level.Length() > 0.3f) wing = 0.3f * Vector3.Normalize(Vector3.Cross(level, Vector3.UnitY));
                var shoulder = new Vector3(0, 0.28f, 0);
                // Belly, head and both wing tips are tested from the last position to this one, so
                // a thin wall between two steps is noticed.
                foreach (var part in (Vector3[])[new(0, 0.1f, 0), new(0, 0.36f, 0), wing + shoulder, -wing + shoulder])
                    if (solids.Between(was + part, now + part) is { } thing) wrong.Add($"{way}: {thing} at {now}");
            }
            Assert.True(Vector3.Distance(flight.Position, to) < 0.02f, way);
        }
    }

    [Fact]
    public void It_never_flies_between_the_player_at_the_till_and_what_they_look_at()
    {
        using var live = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves));
        live.Play();
        var shop = live.Director;
        shop.TillView.Enter();
        live.Wait(2);
        var shelf = BirdWays.HoverPlace(shop.Phone.Shelves().First());
        foreach (var (from, to) in new[] { (BirdPerch.OnRod, shelf), (shelf, DeliveryBird.OverCrate), (DeliveryBird.OverCrate, BirdPerch.BeforeRod) })
        {
            var flight = new BirdFlight();
            flight.Put(from);
            BirdWays.Plan(from, to, flight.Way);
            // ToView gives the place on the screen from 0 to 1 and the depth in Z. No tested
            // position may be closer than 2 m in front of the camera while it is within the
            // picture.
            for (flight.Begin(); !flight.Arrived; flight.Step(1 / 30f))
                Assert.False(shop.View.ToView(flight.Position) is { Z: > 0 and < 2, X: > 0.05f and < 0.95f, Y: > 0 and < 1 }, $"at {flight.Position}");
        }
    }

    /// <summary>
    /// Puts up one unit of each kind that belongs on the floor and has a free place there, and
    /// fills its sections with 5 of a product they accept. The grid's floor is changed for this and
    /// set back to 0 at the end.
    /// </summary>
    static void Furnish(ShopDirector shop, int floor)
    {
        shop.Grid.Floor = floor;
        var kinds = shop.Catalog.Units.Where(kind => !kind.IsSeating && ShopFloors.Of(kind.Storage) == floor);
        foreach (var kind in kinds)
        {
            int free = shop.Grid.FirstFree(kind, floor);
            if (free < 0) continue;
            foreach (var section in shop.Grid.Place(kind, free)!.Sections) section.Restore(shop.Catalog.Products.Find(section.Accepts), 5);
        }
        shop.Grid.Floor = 0;
    }

    [Fact]
    public void It_fetches_from_upstairs_by_lift_and_brings_what_it_has_before_it_rests()
    {
        using var live = new LiveShop(seed: 3);
        live.Play(new GrownShop { Floors = 2 });
        var shop = live.Director;
        Furnish(shop, 1);
        var toy = shop.Phone.Shelves().First(section => section.Unit.Floor == 1);
        shop.Phone.Book.Data.bird = true;
        shop.Day.Open();
        shop.People.HoldSpawns(3600);
        PhoneOrderLine toys = new() { product = toy.Product!.Id, want = 2 };
        shop.State.Data.phoneOrder = new() { name = "Selin", day = shop.State.Day, lines = [toys] };
        live.Until(() => shop.Bird.Carries != null, 60, "a toy at its feet");
        // A toy counts as packed as soon as the bird has taken it, while the trip counts after it
        // has been delivered.
        Assert.Equal((1, 0), (shop.Phone.Order!.Packed, shop.Bird.Trips));
        // Called back with a toy at its feet, the bird still delivers it, so one trip is counted,
        // but it doesn't fetch the second.
        shop.Bird.Toggle();
        live.Until(() => World.First<BirdBody>() is { Perched: true }, 60, "its way into the cage");
        Assert.Equal((1, 1, null), (shop.Phone.Order!.Packed, shop.Bird.Trips, shop.Bird.Carries));
        Assert.True(Vector3.Distance(World.First<BirdBody>()!.Node.Position, BirdPerch.InCage) < 0.02f);

        shop.Bird.Toggle();
        // The pattern also holds when the order has been completed and cleared away, so either end
        // is accepted.
        live.Until(() => shop.Phone.Order is not { Complete: false }, 90, "the second toy");
    }

    [Fact]
    public void What_it_carries_for_an_order_that_is_called_off_is_back_in_the_storeroom_at_once()
    {
        using var live = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves));
        live.Play();
        var shop = live.Director;
        shop.Phone.Book.Data.bird = true;
        shop.Day.Open();
        shop.People.HoldSpawns(3600);
        var salt = shop.Catalog.Product("salt")!;
        int before = shop.Grid.InShop(salt);
        shop.State.Data.phoneOrder = new() { name = "Selin", day = 9, lines = [new() { product = "salt", want = 2 }] };
        live.Until(() => shop.Bird.Carries == salt, 60, "salt at its feet");
        shop.Phone.Cancel();
        // The salt is counted again at once, while the bird may still be in the air with it. The
        // same count after it has landed shows that it isn't put back twice.
        Assert.Equal(before, shop.Grid.InShop(salt));
        live.Until(() => shop.Bird.Carries == null, 30, "empty feet");
        live.Until(() => World.First<BirdBody>() is { Perched: true }, 30, "its way home");
        Assert.Equal(before, shop.Grid.InShop(salt));
    }
}
