namespace Pennyway.Content;

/// What the shop sells: every product gets its model and its picture here, made by the first who asks.
static partial class Catalogue
{
    static void AddGoods(MarketCatalog catalog)
    {
        var sheet = new LabelSheet();
        string? lettered = null;                                          // the language that stands on the packs
        foreach (var product in catalog.Products)
        {
            var good = Good.Of(product);
            Labels.Print(sheet, product.Look.Family, good);
            Mesh? mesh = null;
            product.ModelSource = () =>
            {
                if (!mesh.Alive) mesh = Goods.Make(product.Look.Family, good, sheet.Paint);
                var model = new Node(product.Id) { Active = false };
                model.Keep();
                model.Add(new MeshRenderer { Mesh = mesh, Materials = [sheet.Paint.Material!] });
                return model;
            };
            product.IconSource = () => GoodsPhotos.Of(product);
        }
        catalog.PrintLabels = () =>
        {
            if (lettered == Tr.Language) return;
            lettered = Tr.Language;
            PackWords.Choose(catalog);
            sheet.Paint.Material!.Map!.Repaint();
            foreach (var product in catalog.Products) product.ForgetPicture();
        };
    }
}
