/*
 * Measures the merged mesh of a dressed body to check that bags lie on the clothes, neither sunk
 * into them nor floating. Drawn dresses a pooled body, seats it if a Lap is given, and returns the
 * vertex positions. Each test then cuts out a small window of them and compares the outermost
 * point with and without the bag, or standing and seated. Front is towards positive Z, and the
 * back of a chair lies at negative Z.
 */
namespace Pennyway.Tests;

/// What hangs from people's shoulders.
public class BagTests : InEmptyScene
{
    [Theory]
    [InlineData("Top_7")]
    [InlineData("Top_34")]                                                // full of down
    public void A_strap_lies_on_the_chest_whatever_its_owner_wears(string top)
    {
        BodyPool pool = new(new Node("Street"), Catalog, 0.8f);
        // With the strap on, the foremost point of the chest may stand out by 1 mm to 2 cm. Less
        // would mean the strap is hidden in the cloth, more that it hangs in the air.
        Assert.InRange(Chest("Bag_7") - Chest(), 0.001f, 0.02f);

        float Chest(params string[] bag) => Drawn(pool, top, bag)
            .Where(static at => at.Y is > 0.76f and < 0.85f && at.X is > -0.05f and < 0.05f).Max(static at => at.Z);
    }

    [Fact]
    public void A_backpacks_straps_go_round_a_quilted_coat_not_through_it()
    {
        BodyPool pool = new(new Node("Street"), Catalog, 0.8f);
        Assert.InRange(Flank("Bag_5") - Flank(), 0.001f, 0.025f);

        // The same measure taken sideways: the farthest X in a band below the arm, with Z kept
        // near the middle so that chest and back stay out.
        float Flank(params string[] bag) => Drawn(pool, "Top_34", bag)
            .Where(static at => at.Y is > 0.66f and < 0.76f && at.Z is > -0.06f and < 0.06f).Max(static at => at.X);
    }

    [Theory]
    [InlineData("Bag_2")]
    [InlineData("Bag_5")]
    [InlineData("Bag_7")]
    public void The_bag_of_who_sits_hangs_behind_the_chairs_back_as_thick_as_ever(string bag)
    {
        const float ownBack = -0.17f;                                     // metres from the middle: nothing but a bag is farther behind…
        const float rails = -0.2f;                                        // … and so far behind are the chair's
        BodyPool pool = new(new Node("Street"), Catalog, 0.8f);
        var worn = Behind(null);
        var hung = Behind(new(CafeLayout.SeatHeight, SeatBack.Rails));
        Assert.True(hung.Max() < rails, $"{hung.Max()} is in the chair");
        // The hung bag must be at least as deep as the worn one, so it cannot pass by being
        // squashed flat behind the rails.
        Assert.InRange(hung.Max() - hung.Min(), worn.Max() - worn.Min(), 0.2f);

        float[] Behind(Lap? lap) =>
            [.. Drawn(pool, "Top_7", [bag], lap).Where(static at => at.Y is > 0.5f and < 0.8f && at.Z < ownBack).Select(static at => at.Z)];
    }

    /// Between back and chair nothing hangs in the air, and nothing crosses the rails.
    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.6f)]
    [InlineData(0.9f)]
    public void A_backpacks_straps_go_to_the_chair_with_it(float share)
    {
        BodyPool pool = new(new Node("Street"), Catalog, 0.8f);
        // Taking away the positions found without a bag leaves the bag's own. They are compared
        // exactly, so this relies on seating leaving the clothes' vertices where they were.
        var bare = Drawn(pool, "Top_7", []).ToHashSet();
        var bag = Drawn(pool, "Top_7", ["Bag_5"], new(CafeLayout.SeatHeight, SeatBack.Rails) { Share = share }).Where(at => !bare.Contains(at)).ToArray();
        Assert.NotEmpty(bag);
        Assert.True(bag.Max(static at => at.Z) < -0.08f, $"{bag.Max(static at => at.Z)} is before the back");
    }

    /// <summary>
    /// Takes a fresh body for each call. Merging comes before seating, and the positions are read
    /// from the first renderer, which holds the merged mesh.
    /// </summary>
    static Vector3[] Drawn(BodyPool pool, string top, string[] bag, Lap? lap = null)
    {
        var body = pool.Take()!;
        pool.Dress(body, ["Body_2", "Face_A1", "Hair_1", top, "Bottom_31", "Shoes_2", .. bag]);
        pool.Merge(body);
        Outfit.Seat(body.Node, lap);
        List<SkinRenderer> drawn = [];
        Outfit.Drawn(body.Node, drawn);
        return drawn[0].Mesh!.Read().Positions.ToArray();
    }
}
