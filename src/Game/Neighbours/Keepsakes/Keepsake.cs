namespace Pennyway;

/// What a regular's letter leaves in the shop. `Picture` is a product, an icon, a photograph of them or a written note; `Sticker` tells what a note is about, or what else the photograph shows.
public sealed record Keepsake(string NameKey, string Picture, string? Sticker)
{
    public const string Photo = "photo", Note = "keepsake_note";

    public string Name => Tr.Get(NameKey);
}
