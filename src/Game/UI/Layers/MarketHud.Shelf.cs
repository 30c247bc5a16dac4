namespace Pennyway;

/// The close-up of a shelf.
partial class MarketHud
{
    void BuildShelf()
    {
        shelf = UIBuild.Stretch(UIBuild.Rect("Shelf", root));
        Back(shelf);
        shelfHint = Hint(shelf, ShelfHintText);
    }

    /// A layer's way back to the free view.
    Button Back(RectNode view)
    {
        var button = UIBuild.Button("Back", view, Tr.Get("Geri"), Palette.Ink, 44, () => director.LeaveMode());
        UIBuild.Anchor(button.Rect, default, new(40, 40), new(220, 110));
        return button;
    }
}
