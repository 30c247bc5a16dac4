namespace Pennyway;

/// The keyboard on an open card: Enter takes its main button, arrows scroll it or turn its pages. Escape is the back key, which every place answers.
sealed class CardKeys(MarketDirector shop) : HudPart(shop)
{
    /// Buttons that turn a card's pages.
    public const string Earlier = "Earlier", Later = "Later";

    readonly List<Button> buttons = [];
    readonly List<ScrollView> lists = [];

    bool wrote;                                                           // a field had the keys until now: the Enter that ends it is no answer to the card

    public void Step()
    {
        bool writes = Ui.Selected is TextField;
        (wrote, writes) = (writes, wrote || writes);
        if (writes || Hud.OpenCard is not { ActiveInTree: true } card) return;
        if (Keys.Pressed(Key.Enter)) MainOf(card)?.Click();
        if (Keys.Struck(Key.Up)) Scroll(card, true, 1);
        if (Keys.Struck(Key.Down)) Scroll(card, true, -1);
        if (Keys.Struck(Key.Left)) Turn(card, Earlier, 1);
        if (Keys.Struck(Key.Right)) Turn(card, Later, -1);
    }

    /// The marked one; else the only coral one, for coral is what most people look for; else the only one there is beside the cross.
    public static Button? MainOf(RectNode card)
    {
        List<Button> buttons = [];
        card.Gather(buttons, inactive: false);
        var main = buttons.Find(static button => button.Interactable && button.Node.Get<MainButton>() != null);
        if (main != null) return main;
        buttons.RemoveAll(static button => !button.Interactable || button.Node.Name == "Close");
        var loud = buttons.FindAll(static button => button.Target is { } face && face.Color == Palette.Coral);
        return loud.Count == 1 ? loud[0] : buttons.Count == 1 ? buttons[0] : null;
    }

    void Turn(RectNode card, string page, int way)
    {
        Find(card);
        if (buttons.Find(button => button.Node.Name == page) is { } button) button.Click();
        else Scroll(card, false, way);
    }

    void Scroll(RectNode card, bool vertical, int way)
    {
        lists.Clear();
        card.Gather(lists, inactive: false);
        lists.Find(list => (vertical ? list.Vertical : list.Horizontal) && list.Content is { Alive: true } sheet && list.Viewport is { Alive: true } window && (vertical ? sheet.Area.Height > window.Area.Height + 1 : sheet.Area.Width > window.Area.Width + 1))?.Turn(way);
    }

    void Find(RectNode card)
    {
        buttons.Clear();
        card.Gather(buttons, inactive: false);
    }
}
