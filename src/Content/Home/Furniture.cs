namespace Pennyway.Content;

/// How each piece of the flat's furniture is made, by its id. One without a recipe is a plain block of its size.
static partial class Furniture
{
    /// The piece as a child of the parent, with its front towards −z. Equal pieces share one mesh.
    public static Node Make(HomeItem piece, int tint, Node parent, MarketCatalog catalog)
    {
        tint = Math.Clamp(tint, 0, piece.Tints.Length - 1);
        return Geo.Shared($"Home_{piece.Id}_{tint}", parent, geo =>
        {
            geo.Skin = new(catalog.Toon);
            geo.Paint = piece.Tints[tint].Color;
            float wide = piece.Wide * HomeRoom.Cell - 0.06f, deep = piece.OnWall ? 0.06f : piece.Deep * HomeRoom.Cell - 0.06f;
            geo.Box(new(0, piece.OnWall ? 0 : piece.Height / 2, piece.OnWall ? -deep / 2 : 0), new(wide, piece.Height, deep), 0.02f);
        });
    }
}
