/*
 * Compares the mesh of a whole product with what Part returns after a number of bites, by bounds
 * and vertices and without a scene of tables or guests.
 */
namespace Pennyway.Tests.InCafe;

/// <summary>What stands on a table shows how much has been eaten and drunk.</summary>
public class LeftoversTests : InEmptyScene
{
    [Fact]
    public void An_empty_cup_looks_empty()
    {
        foreach (var drink in Catalog.Products.Where(static product => product.Brewed))
        {
            var (full, empty) = (Shown(drink), drink.Part(ProductDefinition.Bites));
            // Checked first so that a missing mesh is reported with the drink's id.
            Assert.True(empty != null, drink.Id);
            // The same cup, without its cream.
            Assert.InRange(empty.Bounds.Size.Y, 0.7f * full.Bounds.Size.Y, full.Bounds.Size.Y + 0.001f);
        }
    }

    [Theory]
    [InlineData("macarons")]
    [InlineData("baklava")]
    [InlineData("butter_cookies")]
    [InlineData("brownie")]
    public void Of_several_pieces_one_is_eaten_and_the_others_stay_as_they_are(string id)
    {
        var product = Catalog.Product(id)!;
        Mesh whole = Shown(product), rest = product.Part(1)!, piece = product.Part(1, morsel: true)!;
        Assert.InRange(piece.Bounds.Size.X, 0.1f * whole.Bounds.Size.X, 0.6f * whole.Bounds.Size.X);
        // A vertex within a millimetre of one in the whole mesh proves that the pieces left were
        // neither moved nor reshaped.
        Assert.All(rest.Positions, corner => Assert.Contains(whole.Positions, other => Vector3.Distance(corner, other) < 0.001f));
    }

    /// <summary>
    /// Null is the agreed answer for a product without separate pieces, so callers asking for a
    /// morsel must expect it.
    /// </summary>
    [Fact]
    public void What_comes_in_one_piece_has_no_others() => Assert.Null(Catalog.Product("donut")!.Part(1, morsel: true));

    static Mesh Shown(ProductDefinition product) => product.Model!.Find<MeshRenderer>()!.Mesh!;
}
