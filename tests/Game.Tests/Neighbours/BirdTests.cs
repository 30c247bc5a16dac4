using Pennyway.Robot;

namespace Pennyway.Tests;

public class BirdTests
{
    const float Heads = 1.45f, Alone = 0.75f;                             // metres over the floor; beside its goal, where it waits until nobody stands
    const int GrownCells = 18;

    /// Everything that stands or hangs in the shop, by half a metre.
    sealed class Solids
    {
        const float Cell = 0.5f;
        readonly Dictionary<(int, int, int), List<(Vector3 A, Vector3 B, Vector3 C, string Name)>> cells = [];

        public Solids()
        {
            List<MeshRenderer> all = [];
            World.Gather(all, inactive: false);
            foreach (var part in all)
            {
                if (part.Mesh is not { Alive: true } mesh || part.Node.Above<BirdBody>() != null || part.Node.Above<Walker>() != null || part.Node.Above<MarketCat>() != null) continue;
                for (int i = 0; i < mesh.Triangles.Length; i++)
                {
                    if (part.Materials[i] is not { Alive: true, Look: Look.Toon or Look.Glass }) continue;
                    var list = mesh.Triangles[i];
                    for (int j = 0; j < list.Length; j += 3) Add(At(list[j]), At(list[j + 1]), At(list[j + 2]), part.Node.Name);
                }

                Vector3 At(int corner) => Vector3.Transform(mesh.Positions[corner], part.Node.ToWorld);
            }
        }

        void Add(Vector3 a, Vector3 b, Vector3 c, string name)
        {
            Vector3 low = Vector3.Min(a, Vector3.Min(b, c)), high = Vector3.Max(a, Vector3.Max(b, c));
            if (low.Z > 0.5f || low.X > 25 || high.X < -8) return;
            foreach (var cell in Cells(low, high))
            {
                if (!cells.TryGetValue(cell, out var there)) cells[cell] = there = [];
                there.Add((a, b, c, name));
            }
        }

        static IEnumerable<(int, int, int)> Cells(Vector3 low, Vector3 high)
        {
            static int Of(float at) => (int)MathF.Floor(at / Cell);
            for (int x = Of(low.X); x <= Of(high.X); x++)
                for (int y = Of(low.Y); y <= Of(high.Y); y++)
                    for (int z = Of(low.Z); z <= Of(high.Z); z++) yield return (x, y, z);
        }

        /// What lies between two points.
        public string? Between(Vector3 from, Vector3 to)
        {
            foreach (var cell in Cells(Vector3.Min(from, to), Vector3.Max(from, to)))
                if (cells.TryGetValue(cell, out var there))
                    foreach (var (a, b, c, name) in there) if (Cuts(from, to - from, a, b - a, c - a)) return name;
            return null;
        }

        static bool Cuts(Vector3 from, Vector3 way, Vector3 corner, Vector3 u, Vector3 v)
        {
            var across = Vector3.Cross(way, v);
            float flat = Vector3.Dot(u, across);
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
        GrownShop.Save(GrownCells);
        live.Play();
        var shop = live.Director;
        var solids = new Solids();
        Assert.NotNull(solids.Between(new(-6, 1, -3.5f), new(-6.6f, 1, -3.5f)));              // the left wall
        Assert.NotNull(solids.Between(new(0.7f, 2.5f, -1.2f), new(0.7f, 2.5f, -1.8f)));       // a lamp
        SortedSet<string> wrong = new(StringComparer.Ordinal);
        var flight = new BirdFlight();
        var crate = DeliveryBird.OverCrate;
        Assert.True(shop.Phone.Shelves().Count > 60);
        Check("home", BirdPerch.OnRod, crate);
        Check("home again", crate, BirdPerch.BeforeRod);
        foreach (var section in shop.Phone.Shelves().ToArray())
        {
            var before = BirdWays.Before(section);
            int floor = section.Fixture.Floor;
            var start = floor == 0 ? crate : ShopLift.Nearest(floor, 0)!.DoorStep(floor) + new Vector3(0, 1.35f, 0);
            Check($"to {section.Fixture.Definition.Id} {section.Row}.{section.Column} on {floor}", start, before);
            Check($"from {section.Fixture.Definition.Id} {section.Row}.{section.Column} on {floor}", before, start);
            if (floor == 0) Check($"first to {section.Fixture.Definition.Id} {section.Row}.{section.Column}", BirdPerch.OnRod, before);
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong.Take(60)) + $"\n{wrong.Count}");

        void Check(string way, Vector3 from, Vector3 to)
        {
            flight.Put(from);
            BirdWays.Plan(from, to, flight.Way);
            flight.Begin();
            for (int i = 0; !flight.Arrived; i++)
            {
                Assert.True(i < 900, way + " never ends");
                var was = flight.Position;
                flight.Step(1 / 30f);
                var now = flight.Position;
                float over = now.Y - ShopFloors.Base(ShopFloors.At(from.Y));
                if (over < Heads && Crowd.Flat(now - from).Length() > Alone && Crowd.Flat(now - to).Length() > Alone) wrong.Add($"{way}: {over:0.00} m over the floor at {now}");
                var wing = Vector3.Normalize(Vector3.Cross(flight.Velocity with { Y = 0.001f }, Vector3.UnitY) + new Vector3(1e-5f, 0, 0)) * 0.3f;
                foreach (var part in (Vector3[])[new(0, 0.1f, 0), new(0, 0.36f, 0), wing + new Vector3(0, 0.28f, 0), -wing + new Vector3(0, 0.28f, 0)])
                    if (solids.Between(was + part, now + part) is { } thing) wrong.Add($"{way}: {thing} at {now}");
            }
            Assert.True(Vector3.Distance(flight.Position, to) < 0.02f, way);
        }
    }
}
