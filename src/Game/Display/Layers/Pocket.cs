using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The place for what can wait: after the first days it lies in here from the opened door until the last shopper has left.
/// A button beside the purse brings it out, until nobody has pointed at it for a while;
/// in place of its dots it bears the picture of a goal that is ready. Always it lies in here while pennants hang in its place.</summary>
public sealed class Pocket(ShopDirector shop) : HudPart(shop)
{
    const float RightMargin = 412;                                        // canvas units, left of the purse
    const float ButtonSize = 84;                                          // canvas units
    const float PictureSize = 62;                                         // canvas units, of the three dots or the goal
    const float OutSeconds = 8;                                           // for which its things show
    const float PopSeconds = 0.3f;

    Button? button;
    Image picture = null!;
    RectNode? dot;
    Sprite? ready;
    bool broughtOut;                                                      // by the player; else a mouse that only lies there holds nothing
    bool pressedInside;                                                   // the last press was among its things
    Vector2 mouseBefore;                                                  // a frame ago
    float until;

    /// <summary>The inside of the pocket: nothing in here shows.</summary>
    public RectNode Lining { get; private set; } = null!;

    /// <summary>Whether the pocket is in use: what wants the player now has its place before what can wait.</summary>
    public bool Worn { get; private set; }
    public bool Shut { get; private set; }
    /// <summary>Whether the pocket's things make room for pennants that hang in their place.</summary>
    public bool Cleared { get; private set; }
    /// <summary>Whether the player chooses among what hangs under the upper edge: the mouse is there, or the last finger was.</summary>
    public bool Chosen => Aimed || Worn && !Shut && pressedInside;

    public void Build()
    {
        Lining = UIBuild.Stretch(UIBuild.Rect("Pocket", Hud.Roam));
        button = UIKit.RoundButton("More", Hud.Roam, Palette.Cream, null, Reach, ButtonSize);
        picture = Picture("Picture", UIBuild.Face(button), Catalog.Icon("more"), Middle, default, PictureSize);
        UIBuild.Anchor(button.Rect, Vector2.One, new(-RightMargin, -DayBar.BarTop), new(ButtonSize));
        UIBuild.OwnCanvas(button.Node, clicks: true);
        dot = (RectNode)UIBuild.Dot(button.Node).Node.Parent!;
        dot.SizeDelta = new(32);
        Lining.Active = button.Node.Active = dot.Active = false;
    }

    public void Step()
    {
        if (!Shut && (Pointer.Pressed || Aimed && (broughtOut || Pointer.At != mouseBefore))) until = Time.Real + OutSeconds;
        if (Pointer.Pressed) pressedInside = IsOver(Pointer.At);
        mouseBefore = Pointer.At;
        Lay();
        if (!Worn) return;
        var owed = Hud.DotOf(NewsAt.Tasks) is { Owes: true } || Hud.DotOf(NewsAt.Mail) is { Owes: true };
        Hud.PopUp(dot, Shut && owed, PopSeconds);
        Show(Shut ? Shop.NextGoal.Ready : null);
    }

    void Lay(bool asked = false)
    {
        var (worn, shut) = (Shop.Day.ShoppersIn && Shop.FirstLooks.Came(FirstLooks.Pocket), Time.Real >= until);
        var cleared = Shop.Joy.Pennants;
        if (worn == Worn && (!worn || shut == Shut) && cleared == Cleared) return;
        (Worn, Shut, Cleared) = (worn, worn && shut, cleared);
        if (Shut) broughtOut = false;
        if (Hud.PopUp(button!.Node, Worn, PopSeconds)) Hud.Bar.LayDay();
        if (asked) Hud.Pegs.Sort();
        else Hud.ChangeUnasked(Hud.Pegs.Sort);
        Hud.Pegs.Lay();
        Shop.Book.Chips.MakeWay();
    }

    // Whether a mouse is among what hangs under the upper edge.
    bool Aimed => Pointer.IsMouse && IsOver(Pointer.At);

    bool IsOver(Vector2 point) => Hud.Roam.FromScreen(point, out var at) && at.Y > Hud.Roam.Area.Max.Y - Pegs.RowTop - Pegs.RowHeight;

    void Show(Sprite? goal)
    {
        if (goal == ready) return;
        ready = goal;
        picture.Sprite = goal.IfAlive ?? Catalog.Icon("more");
        UIBuild.SetColor(button, goal.Alive ? Palette.Mint : Palette.Cream);
        if (goal.Alive) Juice.Squash(button!.Node, 0.2f, 0.5f);
    }

    /// <summary>The pocket's button, if a control of this name lies in here: there the player finds it.</summary>
    public RectNode? Holds(string name) => Shut && ShopHud.Named(Lining, name) != null ? button!.Rect : null;

    public void BringOut() => (broughtOut, pressedInside, until) = (true, true, Time.Real + OutSeconds);

    void Reach()
    {
        if (Shut || Cleared)
        {
            Shop.Joy.TakeDown();                                          // pennants would keep it all hidden
            BringOut();
            return;
        }
        until = 0;
        Lay(asked: true);                                                 // at once: the mouse on the button would hold it all out
    }
}
