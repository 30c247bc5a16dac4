namespace Pennyway.Content;

/// <summary>Small printed pictures in a box of 100 × 100, each in two flat tones with one highlight.
/// A group enters its pictures by name.</summary>
static class Motif
{
    static readonly Dictionary<string, Action<Pen>> pictures = new(StringComparer.Ordinal);
    static readonly Action[] groups =
    [
        PantryMotifs.Enter, TableMotifs.Enter, FruitMotifs.Enter, SweetMotifs.Enter, AnimalMotifs.Enter,
        PlainMotifs.Enter, HouseholdMotifs.Enter, DeskMotifs.Enter, LaterMotifs.Enter,
    ];

    static Motif()
    {
        foreach (var enter in groups) enter();
    }

    public static void Add(string name, Action<Pen> picture) => pictures.Add(name, picture);

    public static Action<Pen> Get(string name) =>
        pictures.GetValueOrDefault(name) ?? throw new KeyNotFoundException($"There is no printed picture \"{name}\": draw it in Goods/Motifs, or name another in products.txt");
}
