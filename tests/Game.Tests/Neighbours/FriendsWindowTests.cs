/*
 * Loads a shop with four regulars who sent a letter, and checks that their postcards hang where
 * the shop front has solid mesh behind them.
 */
namespace Pennyway.Tests.InNeighbours;

/// <summary>What regulars sent hangs beside the door.</summary>
public class FriendsWindowTests
{
    [Fact]
    public void Postcards_hang_on_wood_and_not_on_the_glass()
    {
        var regulars = string.Join(",", CatalogBuilder.Build().Regulars.Take(4).Select(static one => $$"""{"id":"{{one.Id}}","visits":5,"letters":1}"""));
        using var shop = new LiveShop(LiveShop.SaveOf(4, $$""","regulars":[{{regulars}}]"""));
        var face = new Sprite(new(100, 100), new(0, 0, 100, 100), new(0.5f));
        foreach (var one in Assets.Get<ShopCatalog>("MarketCatalog")!.Regulars) one.PortraitSource = () => face;
        shop.Play();
        var front = World.Find("Front")!.Find<MeshRenderer>()!;
        for (var i = 0; i < 4; i++)
        {
            var card = World.Find($"Postcard{i}")!;
            var points = card.Find<MeshRenderer>()!.Mesh!.Positions.Select(point => Vector3.Transform(point, card.ToWorld)).ToArray();
            // Only the two extreme corners of a card's world bounds are tried. Each is pierced
            // along Z from -0.04 to 0.04, and a corner over an opening in the front's mesh meets
            // nothing and fails.
            foreach (var corner in (Vector3[])[points.Aggregate(Vector3.Min), points.Aggregate(Vector3.Max)])
                Assert.True(Skewer.Pierces(corner with { Z = -0.04f }, corner with { Z = 0.04f }, front), $"card {i} hangs in the air");
        }
    }
}
