namespace Pennyway;

/// Cards that want an answer: one at a time, over a dimmed shop.
partial class MarketHud
{
    static readonly Color Dim = new(0.24f, 0.18f, 0.22f, 0.45f);
    const float CloseSeconds = 0.18f;

    RectNode? modal;

    public bool ModalOpen => modal.Alive;

    /// Opens an empty card and answers the face that takes its content.
    public Node OpenModal(float width, float height)
    {
        var card = UIBuild.Panel("Card", OpenDim(), Palette.Cream);
        UIBuild.Anchor(card.Rect, new(0.5f), default, new(width, height));
        Juice.PopIn(card.Rect, 0.35f);
        return card.Node;
    }

    public RectNode OpenDim()
    {
        CloseModal(quiet: true);
        Coach(null);
        Point(null);
        modal = UIBuild.Stretch(UIBuild.Rect("Modal", root));
        modal.Add(new Image { Color = Dim, TakesTouches = true });
        modal.Add(new CanvasGroup());
        return modal;
    }

    public void CloseModal(bool quiet = false)
    {
        if (modal.IfAlive is not { } closing) return;
        modal = null;
        if (!quiet) director.Sounds.Click();
        closing.Name = "Closing";
        var group = closing.Get<CanvasGroup>()!;
        group.BlocksTouches = group.Interactable = false;
        group.FadeTo(0, CloseSeconds).Real().OnDone(closing.Destroy);
    }

    /// The back key: an open card closes if it has a button for it.
    public bool Back()
    {
        if (!modal.Alive) return false;
        List<Button> buttons = [];
        modal.Gather(buttons, inactive: false);
        buttons.Find(button => button.Node.Name == "Close" && button.Interactable)?.Click();
        return true;
    }
}
