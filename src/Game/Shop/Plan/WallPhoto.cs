namespace Pennyway;

/// Photographs a storey's wall without perspective, as on a clear morning. People, and whatever stands in the room, stay out of it.
sealed class WallPhoto(MarketDirector shop)
{
    public const float High = 2.78f;                                      // metres
    const float Low = -0.01f, Back = 6, Deepest = 0.62f, DeepestUpstairs = 1, Beyond = 24, PixelsAMetre = 108;

    const float Pavement = 3;                                             // z of its far edge

    static readonly List<Walker> people = [];

    public RenderTexture Take(int floor, float from, float to)
    {
        var film = new RenderTexture((int)((to - from) * PixelsAMetre), (int)((High - Low) * PixelsAMetre), 4) { Name = "WallPhoto" };
        var eye = new Node("WallCamera") { Position = new((from + to) / 2, ShopFloors.Base(floor) + (High + Low) / 2, -Back) }
            .Add(new Camera { Enabled = false, Near = Back - (floor > 0 ? DeepestUpstairs : Deepest), Far = Back + Beyond, HalfHeight = (High - Low) / 2, Aspect = (to - from) / (High - Low), Target = film });
        var hidden = new Veiling();
        World.Gather(people, inactive: false);
        foreach (var one in people) if (one.Node.Position.Z < Pavement) hidden.Hide(one.Node);
        foreach (var shopper in shop.Customers.Shoppers) if (shopper.Alive) hidden.Hide(shopper.Companion);
        if (shop.Cat.Alive) hidden.Hide(shop.Cat.Node);
        if (StockPile.On(floor) is { Alive: true } pile) hidden.Hide(pile.Node);
        shop.Storeys.Reveal(floor);
        UnitPortraits.ByDaylight(eye.Render);
        hidden.Show();
        people.Clear();
        eye.Node.DestroyNow();
        return film;
    }
}
