/*
 * Reads the furniture table into the catalogue and gives each piece delegates for its model and
 * icon, which do no work until called.
 */
namespace Pennyway.Content;

// Adds the flat's furniture to the catalogue.
static partial class CatalogBuilder
{
    static void AddFurniture(ShopCatalog catalog)
    {
        foreach (var piece in FurnitureTable.Read(Data("furniture")))
        {
            piece.ModelSource = (parent, tint, covered) => Furniture.Make(piece, tint, covered, parent, catalog);
            piece.IconSource = () => GoodsPhotos.Of(piece);
            catalog.Furniture.Add(piece);
        }
    }
}
