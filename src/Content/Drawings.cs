/*
 * Serves the models, parts and photographs of products, portraits of people, and the cellar with
 * its racks. The constructor prints all labels on one shared sheet and makes itself the Studio of
 * each product; the rest waits for a call. Meshes and parts are kept in dictionaries, and models
 * share the sheet's material, so PrintLabels can change the language by repainting one map.
 */
using Pennyway.Content.People;

namespace Pennyway.Content;

/// <summary>The studio behind the catalogue: models, photographs and painted pictures, each made for the first who asks.</summary>
sealed class Drawings : Studio
{
    readonly ShopCatalog catalog;
    readonly LabelSheet sheet = new();
    readonly Dictionary<ProductDefinition, Good> goods = [];
    readonly Dictionary<ProductDefinition, Mesh> meshes = [];
    readonly Dictionary<(ProductDefinition, int Taken, bool Morsel), Mesh?> parts = [];
    string? lettered;                                                     // the language that stands on the packs

    public Drawings(ShopCatalog catalog)
    {
        this.catalog = catalog;
        foreach (var product in catalog.Products)
        {
            var good = goods[product] = Good.Of(product);
            Labels.Print(sheet, product.Look.Family, good);
            product.Studio = this;
        }
    }

    public override Sprite? Icon(string name) => Pictures.Named(name);

    /// <summary>
    /// Dresses a body for this one picture and destroys it afterwards; nothing is kept here, so
    /// each call does the work again.
    /// </summary>
    public override Sprite? Portrait(IReadOnlyList<string> worn)
    {
        var model = Cast.Make("Somebody", worn);
        var picture = Portraits.Of(model);
        model.DestroyNow();
        return picture;
    }

    public override Node? Model(ProductDefinition product)
    {
        // A kept mesh may have been destroyed since, so it is made anew unless it is alive. A
        // product that the constructor didn't see has no entry in goods, and that lookup throws.
        if (!meshes.TryGetValue(product, out var mesh) || !mesh.Alive)
            meshes[product] = mesh = Goods.Make(product.Look.Family, goods[product], sheet.Paint);
        var model = new Node(product.Id) { Active = false };
        model.Keep();
        model.Add(new MeshRenderer { Mesh = mesh, Materials = [sheet.Paint.Material!] });
        return model;
    }

    public override Mesh? Part(ProductDefinition product, int taken, bool morsel)
    {
        // A null answer is kept too, and not asked for again.
        if (!parts.TryGetValue((product, taken, morsel), out var part))
            parts[(product, taken, morsel)] = part = Goods.Part(product.Look.Family, goods[product], taken, morsel, sheet.Paint);
        return part;
    }

    public override Sprite? Photograph(ProductDefinition product) => GoodsPhotos.Of(product, sheet.Paint.Material!.Map!);

    public override void PrintLabels()
    {
        if (lettered == Tr.Language) return;
        lettered = Tr.Language;
        // The words must be chosen before the map is repainted; the pictures are forgotten last,
        // because they still show the old letters.
        PackWords.Choose(catalog);
        sheet.Paint.Material!.Map!.Repaint();
        foreach (var product in catalog.Products) product.ForgetPicture();
    }

    public override Node? Cellar(Node parent, float lift, float end) => Under(parent, CellarRoom.Build(catalog, lift, end));
    public override Node? Rack(Node parent, int bays) => Under(parent, CellarRack.Build(catalog, bays));

    // Models are built where they stand in the world, around its middle.
    static Node Under(Node parent, Node built)
    {
        built.Attach(parent, keepWorld: false);
        return built;
    }
}
