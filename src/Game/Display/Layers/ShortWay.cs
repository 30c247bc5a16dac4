namespace Pennyway;

/// <summary>The short way between shelf and till: a button in each close-up that leads to the other while people wait.</summary>
public sealed class ShortWay(ShopDirector shop) : HudPart(shop)
{
    const float ToShelfMinWidth = 240;                                    // canvas units, of the button that leads back to the shelf
    const float WordMargin = 28;                                          // canvas units, at either end of its words

    Button? shelfToTill, tillToShelf;
    Label? shelfToTillText;
    Unhurried buttonDelay;
    int shownQueue = -1;

    public void Build(RectNode shelf, RectNode till)
    {
        shelfToTill = UIBuild.Button("ToTill", shelf, Tr.Get("Kasa"), Palette.Coral, 40, () => Shop.ShelfView.TillFromShelf());
        ShelfLayer.Put(shelfToTill.Rect, ShelfLayer.ToTill);
        CardKit.FitLabel(shelfToTill, 24, 40);
        shelfToTillText = shelfToTill.Node.Find<Label>();
        UIBuild.OwnCanvas(shelfToTill.Node, clicks: true);
        shelfToTill.Node.Active = false;
        tillToShelf = UIBuild.Button("ToShelf", till, Tr.Get("Rafa dön"), Palette.Sky, 38, () => Shop.ShelfView.ShelfFromTill());
        var back = tillToShelf.Node.Find<Label>()!;
        var width = MathF.Max(ToShelfMinWidth, back.Preferred(back.Text).X + 2 * WordMargin);
        UIBuild.Anchor(tillToShelf.Rect, new(0, 1), new(150, -24), new(width, 104));   // clear of the price board
        tillToShelf.Node.Active = false;
    }

    public void Step()
    {
        if (!shelfToTill.Alive) return;
        if (Shop.Mode == ShopMode.Shelf) TickToTill();
        if (Shop.Mode == ShopMode.Till) tillToShelf!.Node.Active = Shop.TillView.ShelfToReturnTo.Alive && !Hud.ModalOpen;
    }

    /// <summary>How large a button is at this moment of its short beats, which are faster the more people wait.</summary>
    public static float PulseScale(int waiting, float size)
    {
        var hurry = Math.Clamp((waiting - 1) * 0.25f, 0, 1);
        var beat = MathF.Max(0, MathF.Sin((3.2f + 2.8f * hurry) * Time.Real));
        return 1 + size * beat * beat * beat * beat * beat * beat;
    }

    void TickToTill()
    {
        var button = shelfToTill!.Rect;
        int waiting = Shop.Day.Working ? Waiting() : 0;
        bool show = buttonDelay.Shows(waiting > 0 && !Hud.ModalOpen, button.Active) && !Hud.ModalOpen;
        if (show != button.Active)
        {
            button.Active = show;
            if (show) Hud.Pop(button, ShopHud.PopSeconds);
        }
        if (!show || waiting < 1) return;
        if (waiting != shownQueue)
        {
            shownQueue = waiting;
            shelfToTillText!.Text = Tr.F("Kasa · {0}", waiting);
        }
        ShopHud.Breathe(shelfToTill, PulseScale(waiting, 0.07f));
    }

    // How many people wait at all tills that the player must serve.
    int Waiting()
    {
        int sum = 0;
        var tills = Shop.Tills.All;
        for (int i = 0; i < tills.Count; i++)
            if (tills[i] is { Alive: true, AutoServe: false } open && Shop.Tills.Takes(open)) sum += open.Line.Waiting;
        return sum;
    }
}
