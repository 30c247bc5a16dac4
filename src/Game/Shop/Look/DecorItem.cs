namespace Pennyway;

/// One small touch for the shop front, and what shoppers say about it. Price in cents.
public sealed record DecorItem(string Id, string NameKey, string BlurbKey, string ComplimentKey, int Price, int Level)
{
    public string Name => Tr.Get(NameKey);
    public string Blurb => Tr.Get(BlurbKey);
}
