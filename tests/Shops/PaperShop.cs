namespace Pennyway.Tests;

/// <summary>A shop without a scene: the real catalogue over a save that the test writes, or none.</summary>
sealed class PaperShop : IDisposable
{
    public static readonly ShopCatalog Catalog = CatalogBuilder.Build();

    public readonly HeadlessHost Host = new();
    public readonly List<string> Log = [];
    public JsonSaveService Save { get; private set; } = null!;
    public ShopState State { get; private set; } = null!;
    public ShopProgress Progress { get; private set; } = null!;
    public ProductAlbum Album { get; private set; } = null!;
    public PriceBook Prices { get; private set; } = null!;
    public OrderBook Orders { get; private set; } = null!;
    public Regulars Regulars { get; private set; } = null!;

    /// <summary>Sections as they stand in the file: ("market", "{…}").</summary>
    public PaperShop(params (string Key, string Text)[] sections)
    {
        Device.Logged = Log.Add;
        if (sections.Length > 0)
            Files.WriteText("save.json", $$"""{"version":1,"savedAt":"2026-12-18T09:01:45Z","sections":{{Sections(sections)}} }""");
        Open();
    }

    static string Sections((string Key, string Text)[] sections) =>
        "{" + string.Join(",", sections.Select(section => $"\"{section.Key}\":{section.Text}")) + "}";

    public ShopSave Data => State.Data;

    public static ProductDefinition Good(string id) => Catalog.Product(id)!;

    /// <summary>Writes everything, then starts the game again;
    /// with `hurt`, from what that leaves of the file, and without a backup.</summary>
    public void Restart(Func<string, string>? hurt = null)
    {
        Save.Dispose();
        if (hurt != null)
        {
            Files.WriteText("save.json", hurt(Files.ReadText("save.json")!));
            Files.Delete("save.json.bak");
        }
        Open();
    }

    void Open()
    {
        Save = new();
        State = new(Save, Catalog);
        Progress = new(State, Catalog);
        Album = new(State, Catalog);
        Prices = new(State, Catalog, Album, Progress);
        Orders = new(State, Catalog);
        Regulars = new(State, Catalog);
    }

    public void Dispose()
    {
        Save.Dispose();
        Device.Logged = null;
        Host.Faults.Clear();                                              // told in the log, which the tests read
        Host.Dispose();
    }
}
