/*
 * Starts a shop from hand-written save records of earlier versions and checks the flat that comes
 * out of them. The first test reads the flat, restarts the shop and reads it again, so it covers
 * the conversion as well as the save that the conversion leaves behind. The second has a given
 * piece standing in such a save without being listed among the owned ones.
 */
namespace Pennyway.Tests.InHome;

public class OldHomeTests
{
    /// <summary>Written by the first version whose rooms grew, in two large steps: a sofa at the wall that moves, a table, and beside them
    /// what an even older one didn't know.</summary>
    [Fact]
    public void A_flat_of_an_earlier_version_stands_as_it_was_left()
    {
        using var shop = new PaperShop(
            ("market", """{"version":1,"seeded":true,"licensed":true,"dollars":true,"day":40,"level":20}"""),
            ("market_home", """
                {"version":1,"started":true,"rooms":["living"],"expand":1,"comfortSeen":[{"room":"living","tier":3}],"visits":9,
                "placed":[{"id":"sofa_cozy","room":"living","x":9,"z":7,"turn":0},{"id":"table_side","room":"living","x":5,"z":5,"turn":0}],
                "owned":[{"id":"sofa_cozy","count":1},{"id":"table_side","count":1},{"id":"decor_vase","count":2},{"id":"chair_dining","count":1}]}
                """),
            ("market_home_more", """
                {"version":1,"step":1,"kept":[{"piece":{"id":"decor_vase","room":"living","x":5,"z":7},"under":{"id":"table_side","room":"living","x":5,"z":7}},
                {"piece":{"id":"chair_dining","room":"living","x":8,"z":0}},{"piece":{"id":"chair_dining","room":"living","x":3,"z":4}}]}
                """));
        for (var start = 0; start < 2; start++)                           // it is read once and goes on in its new form
        {
            var flat = shop.State.Flat;
            // The records hold expand 1, step 1 and tier 3, which come out as step 2 and tier 6,
            // while the visits stay 9.
            Assert.Equal((2, 6, 9), (flat.Step, flat.Save.TierSeen("living"), flat.Save.visits));
            // The sofa goes from 9 7 to 11 9 and the table from 5 5 to 5 7, but the chair at 8 0
            // keeps its cell. One dining chair is owned and two are kept, so the one at 3 4 gets
            // no place. The vase was kept first and yet comes last, after the table that carries
            // it.
            Assert.Equal(["sofa_cozy 11 9", "table_side 5 7", "chair_dining 8 0", "decor_vase 5 7"],
                flat.Placed.Select(piece => $"{piece.id} {piece.x} {piece.z}"));
            Assert.Equal("table_side", flat.Placed[3].on?.id);
            // Two vases are owned and one stands on the table, which leaves one.
            Assert.Equal(1, flat.Spare(PaperShop.Catalog.Piece("decor_vase")!));
            // 42000 × 0.7 = 29400.
            Assert.Equal(29400, flat.SellPrice(PaperShop.Catalog.Piece("sofa_cozy")!));      // at 42000 it was bought
            shop.Restart();
        }
        Assert.False(shop.Save.Has("market_home_more"));
    }

    [Theory]
    [InlineData("market_home_more", """{"version":1,"step":1}""")]
    [InlineData("market_reviews", "{}")]                                  // from before its rooms grew
    public void A_piece_that_everybody_has_stays_where_an_earlier_version_put_it(string more, string record)
    {
        using var shop = new PaperShop(
            ("market", """{"version":1,"seeded":true,"licensed":true,"dollars":true,"day":40,"level":20}"""),
            ("market_home", """
                {"version":1,"started":true,"rooms":["living"],"placed":[{"id":"pack_armchair","room":"living","x":5,"z":5,"turn":0}],"owned":[]}
                """),
            (more, record));
        Assert.Equal("pack_armchair", Assert.Single(shop.State.Flat.Placed).id);
        // Nothing is listed as owned, so the armchair that stands is the one copy there is and
        // none may be left over.
        Assert.Equal(0, shop.State.Flat.Spare(PaperShop.Catalog.Piece("pack_armchair")!));
    }
}
