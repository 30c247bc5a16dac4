namespace Pennyway;

/// A cut of clothes, in all its colours.
public sealed class ClothShape(string id, string key, ClothSlot slot)
{
    public string Id => id;
    public ClothSlot Slot => slot;
    public string Name => Tr.Get(key);
    public List<ClothItem> Items { get; } = [];

    public bool Fits(bool woman) => Items.Exists(item => item.Fits(woman));
}
