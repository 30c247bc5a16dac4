namespace Pennyway;

/// <summary>The keyboard on an open card: Enter takes its main button, arrows scroll it or turn its pages.
/// Escape is the back key, which every place answers.</summary>
sealed class CardKeys(ShopDirector shop) : HudPart(shop)
{
    /// <summary>The name of a button that turns a card's pages back; the next one turns them on.</summary>
    public const string Earlier = "Earlier";
    public const string Later = "Later";

    readonly List<Button> buttons = [];
    readonly List<ScrollView> lists = [];

    // A field had the keys until now: the Enter that ends it is no answer to the card.
    bool wrote;

    public void Step()
    {
        bool writes = Ui.Selected is TextField, endedWriting = wrote && !writes;
        wrote = writes;
        if (writes || endedWriting || Hud.OpenCard is not { ActiveInTree: true } card) return;
        if (Keys.Pressed(Key.Enter) && !Shop.Purse.JustSpent) MainOf(card)?.Click();
        if (Keys.Struck(Key.Up)) Scroll(card, vertical: true, 1);
        if (Keys.Struck(Key.Down)) Scroll(card, vertical: true, -1);
        if (Keys.Struck(Key.Left)) Turn(card, Earlier, 1);
        if (Keys.Struck(Key.Right)) Turn(card, Later, -1);
    }

    /// <summary>The button that Enter takes: the marked one;
    /// else the only coral one, for coral is what most people look for; else the only one beside the cross.</summary>
    public static Button? MainOf(RectNode card)
    {
        List<Button> buttons = [];
        card.Gather(buttons, inactive: false);
        var main = buttons.Find(static button => button.Interactable && button.Node.Get<MainButton>() != null);
        if (main != null) return main;
        buttons.RemoveAll(static button => !button.Interactable || button.Node.Name == "Close");
        var loud = buttons.FindAll(static button => button.Target is { } face && face.Color == Palette.Coral);
        if (loud.Count == 1) return loud[0];
        return buttons.Count == 1 ? buttons[0] : null;
    }

    void Turn(RectNode card, string page, int way)
    {
        Find(card);
        if (buttons.Find(button => button.Node.Name == page) is { } button) button.Click();
        else Scroll(card, vertical: false, way);
    }

    void Scroll(RectNode card, bool vertical, int way)
    {
        lists.Clear();
        card.Gather(lists, inactive: false);
        lists.Find(list => CanScroll(list, vertical))?.Turn(way);
    }

    static bool CanScroll(ScrollView list, bool vertical)
    {
        if (!(vertical ? list.Vertical : list.Horizontal)) return false;
        if (list.Content is not { Alive: true } sheet || list.Viewport is not { Alive: true } window) return false;
        return vertical ? sheet.Area.Height > window.Area.Height + 1 : sheet.Area.Width > window.Area.Width + 1;
    }

    void Find(RectNode card)
    {
        buttons.Clear();
        card.Gather(buttons, inactive: false);
    }
}

/// <summary>Marks the button of a card that the Enter key takes.</summary>
public sealed class MainButton : Component;
