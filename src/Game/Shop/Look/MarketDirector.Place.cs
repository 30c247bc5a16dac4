namespace Pennyway;

/// The shop's own walls, light, sign and decorations, as the day and the save want them.
partial class MarketDirector
{
    // Set by the scene; it may lack any of them
    public ShopLight? Light { get; set; }
    public ShopSign? Sign { get; set; }
    public ShopStyle? Style { get; set; }
    public ShopDecor? Decor { get; set; }

    public Sprite? DecorPicture(string id) => Decor.IfAlive?.Picture(id);
}
