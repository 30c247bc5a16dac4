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

        float Chest(params string[] bag)
        {
            var body = pool.Take()!;
            pool.Dress(body, ["Body_2", "Face_A1", "Hair_1", top, "Bottom_31", "Shoes_2", .. bag]);
            pool.Merge(body);
            List<SkinRenderer> drawn = [];
            Outfit.Drawn(body.Node, drawn);
            return drawn[0].Mesh!.Read().Positions.ToArray().Where(static at => at.Y is > 0.76f and < 0.85f && at.X is > -0.05f and < 0.05f)
                .Max(static at => at.Z);
        }
    }
}
