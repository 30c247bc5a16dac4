using static Pennyway.CardKit;

namespace Pennyway;

/// After the first days, what can wait lies in here while shoppers are in. A button beside the purse brings it out, until nobody has touched anything for a while.
public sealed class Pocket(MarketDirector shop) : HudPart(shop)
{
    const int FirstDays = 5;
    const float FromEdge = 412, Size = 84, Out = 8, Pop = 0.3f;           // canvas units left of the purse; seconds

    Button? button;
    RectNode? dot;
    float until;

    /// Nothing in here shows.
    public RectNode Inside { get; private set; } = null!;

    /// There is one: what wants the player now hangs before what can wait.
    public bool Worn { get; private set; }
    public bool Shut { get; private set; }

    public void Build()
    {
        Inside = UIBuild.Stretch(UIBuild.Rect("Pocket", Hud.Roam));
        button = UIKit.RoundButton("More", Hud.Roam, Palette.Cream, Catalog.Icon("more"), Reach, Size);
        UIBuild.Anchor(button.Rect, Vector2.One, new(-FromEdge, -DayBar.BarTop), new(Size));
        UIBuild.OwnCanvas(button.Node, clicks: true);
        dot = (RectNode)UIBuild.Dot(button.Node).Node.Parent!;
        dot.SizeDelta = new(32);
        Inside.Active = button.Node.Active = dot.Active = false;
    }

    public void Step()
    {
        if (!Shut && Pointer.Pressed) until = Time.Real + Out;
        var (worn, shut) = (Shop.Day.CustomersIn && Shop.State.Day > FirstDays, Time.Real >= until);
        if (worn != Worn || worn && shut != Shut)
        {
            (Worn, Shut) = (worn, worn && shut);
            if (Hud.PopUp(button!.Node, Worn, Pop)) Hud.Bar.LayDay();
            Hud.Pegs.Sort();
            Hud.Pegs.Lay();
            Shop.Book.Chips.MakeWay();
        }
        if (Worn) Hud.PopUp(dot, Shut && (Hud.DotOf(NewsAt.Tasks) is { Owes: true } || Hud.DotOf(NewsAt.Mail) is { Owes: true }), Pop);
    }

    /// Where the player finds a control that lies in here.
    public RectNode? Holds(string name) => Shut && MarketHud.Named(Inside, name) != null ? button!.Rect : null;

    void Reach() => until = Shut ? Time.Real + Out : 0;
}
