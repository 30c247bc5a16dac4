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
        Assert.InRange(Chest("Bag_7") - Chest(), 0.001f, 0.02f);

        float Chest(params string[] bag) => Drawn(pool, top, bag)
            .Where(static at => at.Y is > 0.76f and < 0.85f && at.X is > -0.05f and < 0.05f).Max(static at => at.Z);
    }

    [Fact]
    public void A_backpacks_straps_go_round_a_quilted_coat_not_through_it()
    {
        BodyPool pool = new(new Node("Street"), Catalog, 0.8f);
        Assert.InRange(Flank("Bag_5") - Flank(), 0.001f, 0.025f);

        float Flank(params string[] bag) => Drawn(pool, "Top_34", bag)
            .Where(static at => at.Y is > 0.66f and < 0.76f && at.Z is > -0.06f and < 0.06f).Max(static at => at.X);
    }

    static Vector3[] Drawn(BodyPool pool, string top, string[] bag)
    {
        var body = pool.Take()!;
        pool.Dress(body, ["Body_2", "Face_A1", "Hair_1", top, "Bottom_31", "Shoes_2", .. bag]);
        pool.Merge(body);
        List<SkinRenderer> drawn = [];
        Outfit.Drawn(body.Node, drawn);
        return drawn[0].Mesh!.Read().Positions.ToArray();
    }
}
