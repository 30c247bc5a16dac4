/*
 * Fills the market catalogue from the furniture table; models and icons wait in delegates until
 * something calls them.
 */
namespace Pennyway.Content;

/// The flat's furniture.
static partial class Catalogue
{
    static partial void AddFurniture(MarketCatalog catalog)
    {
        foreach (var piece in FurnitureTable.Read(Data("furniture")))
        {
            piece.ModelSource = (parent, tint) => Furniture.Make(piece, tint, parent, catalog);
            piece.IconSource = () => GoodsPhotos.Of(piece);
            catalog.Furniture.Add(piece);
        }
    }
}
