namespace Pennyway.Content;

/// <summary>Builds the shop's catalogue from the data files;
/// whatever makes bodies, models and pictures adds them in a part of its own.</summary>
public static partial class CatalogBuilder
{
    static readonly Lazy<List<(string Turkish, string English)>> texts = new(() =>
    {
        var pairs = new List<(string, string)>();
        CatalogReader.Read(Data("products"), Data("units"), Data("regulars"), pairs);
        return pairs;
    });

    /// <summary>The Turkish texts of the data files, which are keys of the translation table, with their English wording.</summary>
    public static IReadOnlyList<(string Turkish, string English)> Texts => texts.Value;

    public static ShopCatalog Build()
    {
        var catalog = CatalogReader.Read(Data("products"), Data("units"), Data("regulars"));
        AddMaterials(catalog);
        catalog.Studio = new Drawings(catalog);
        AddPictures(catalog);
        AddPeople(catalog);
        AddFurniture(catalog);
        return catalog;
    }

    static string Data(string name)
    {
        using var stream = typeof(CatalogBuilder).Assembly.GetManifestResourceStream($"Data/{name}.txt")
            ?? throw new FileNotFoundException($"Data/{name}.txt is not embedded");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }
}
