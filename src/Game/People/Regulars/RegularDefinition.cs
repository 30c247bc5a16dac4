namespace Pennyway;

/// One neighbour who comes back: looks, favourites, what they say and write.
public sealed class RegularDefinition
{
    public string Id { get; init; } = "";
    public string NameKey { get; set; } = "";
    public string AboutKey { get; set; } = "";
    public RegularLook Look { get; init; }
    public List<ProductDefinition> Favourites { get; init; } = [];        // the first is always bought
    public int UnlockLevel { get; init; } = 1;
    public List<string> ChatKeys { get; init; } = [];
    public List<string> LetterKeys { get; init; } = [];
    public Func<Node?>? ModelSource { get; set; }
    public Func<Sprite?>? PortraitSource { get; set; }

    Node? model;
    Sprite? portrait;

    public string Name => Tr.Get(NameKey);
    public string About => Tr.Get(AboutKey);
    public IReadOnlyList<string> Chats => Tr.All(ChatKeys)!;
    public IReadOnlyList<string> Letters => Tr.All(LetterKeys)!;
    public Node? Model => model = model.IfAlive ?? ModelSource?.Invoke();
    /// Without making it.
    public bool HasModel => model.Alive || ModelSource != null;
    public Sprite? Portrait => portrait = portrait.IfAlive ?? PortraitSource?.Invoke();

    public bool Likes(ProductDefinition? product) => product != null && Favourites.Contains(product);
}
