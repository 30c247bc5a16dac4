namespace Pennyway.Content;

static partial class Catalogue
{
    static void AddCellar(MarketCatalog catalog)
    {
        catalog.CellarRoom = (parent, lift, end) => Under(parent, CellarRoom.Build(catalog, lift, end));
        catalog.CellarRack = (parent, bays) => Under(parent, CellarRack.Build(catalog, bays));
    }

    /// Models are built where they stand in the world, around its middle.
    static Node Under(Node parent, Node built)
    {
        built.Attach(parent, keepWorld: false);
        return built;
    }
}
