namespace Pennyway;

/// The cat's face wherever the display shows it.
partial class MarketHud
{
    public Sprite? CatFace(int coat) => CatCoats.Face(coat) ?? Catalog.IconSource("cat");

    /// Every picture of her on the screen wears the coat she wears, and what she says bears her name.
    public void RefreshCat()
    {
        if (Catalog.Icon("cat") is not { } now) return;
        HashSet<Sprite> faces = [];
        for (int coat = 0; coat < CatCoats.Count; coat++) if (CatFace(coat) is { } face) faces.Add(face);
        List<Image> images = [];
        root.Gather(images);
        foreach (var image in images) if (image.Sprite is { } sprite && faces.Contains(sprite)) image.Sprite = now;
        NameCoach();
    }
}
