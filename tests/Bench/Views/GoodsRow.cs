/// <summary>`goods out/ sushi_case toy_shelf…`:
/// everything that such units keep, on one after the other, as the player sees it from the free view.
/// Some compartments hold a last piece, some nothing; with `bare` one unit of each kind stands there as it was bought.</summary>
static class GoodsRow
{
    const int Full = 30;                                                  // goods in a section
    const int FirstCell = 4;
    const float Stride = 4.4f;                                            // metres from picture to picture
    const float Inwards = 2;                                              // metres from the row's ends
    const double Settles = 3;                                             // seconds

    public static int Photograph(string folder, int seed, string[] kinds)
    {
        using var host = new PictureHost(1280, 720, seed);
        var shop = FullShop.Open(host, catalog => [.. Rows(catalog, kinds)], ShopFloors.Count);
        var hands = new Hands(host);
        foreach (var floor in shop.Grid.Units.GroupBy(unit => unit.Floor).ToArray())
        {
            shop.Camera.GoToFloor(floor.Key, instant: true);
            hands.Wait(Settles);
            var (from, end) = (floor.Min(unit => unit.CenterX) + Inwards, floor.Max(unit => unit.CenterX));
            for (var x = from; x == from || x < end; x += Stride)
            {
                shop.Camera.Roam(x, instant: true);
                hands.Wait(Settles);
                host.TakeWorld(shop.Camera.View, folder, $"floor{floor.Key + 1}-{x - from:00.0}");
            }
        }
        return 0;
    }

    static IEnumerable<UnitSave> Rows(ShopCatalog catalog, string[] kinds)
    {
        Dictionary<(int Floor, Lane Lane), int> cells = [];
        var bare = kinds.Contains("bare");
        foreach (var kind in catalog.Units.Where(kind => kinds.Contains(kind.Id)))
        {
            ProductDefinition[] goods = bare ? [] : [.. catalog.Products.Where(kind.IsHomeOf)];
            var (each, floor) = (kind.Rows * kind.Width, ShopFloors.Of(kind.Storage));
            for (var i = 0; i == 0 || i < goods.Length; i += each)
            {
                var cell = cells.GetValueOrDefault((floor, kind.Lane), FirstCell);
                cells[(floor, kind.Lane)] = cell + kind.Width;
                yield return new()
                {
                    fixture = kind.Id, cell = cell, floor = floor, atWall = kind.Lane == Lane.Wall,
                    sections = bare ? [] : [.. Enumerable.Range(i, each).Select(k => Section(goods[k % goods.Length], k % 9))],
                };
            }
        }
    }

    // Of nine compartments one is bare and another nearly so.
    static SectionSave Section(ProductDefinition product, int ofNine) =>
        new() { product = product.Id, count = ofNine switch { 4 => 0, 7 => 1, _ => Full } };
}
