using static Pennyway.CardKit;

namespace Pennyway;

/// The house at the free view's right edge: the flat on top, the town around it, the way between the storeys, down to the cellar.
public sealed class FloorSwitch(Storeys storeys) : HudPart(storeys.Shop)
{
    const float Wide = 172, WordWide = 164, ButtonHigh = 88, WordHigh = 40, NumberSize = 74, Gap = 10, Edge = 14;      // canvas units
    public const string DownButton = "FloorDown";

    readonly FloorNeeds needs = new(storeys.Shop);
    RectNode? box;
    Button? down, last;                                                   // the last one put on the strip: a word below it belongs to it
    RectNode? house;
    float foot;                                                           // of what the strip holds so far
    (int Floor, bool Open, bool Up, bool Locked, bool Down, FloorNeed Above, FloorNeed Below, bool Home, bool Town, bool Gift) shown = (-1, false, false, false, false, default, default, false, false, false);

    /// Drawn again only when something about it changed.
    public void Show()
    {
        var floor = Shop.ViewFloor;
        bool up = Shop.Storeys.Allowed(floor + 1), locked = up && floor + 1 >= Shop.OpenFloors, below = floor > 0 || Shop.Cellar.Open && Shop.FirstLooks.Came(FirstLooks.Cellar);
        needs.Step();
        var now = (floor, floor < Shop.OpenFloors, up, locked, below, needs.Above(floor), needs.Below(floor), Shop.Home.Open, Shop.Projects.Open, Shop.Projects.Next is { } next && Shop.Purse.CanAfford(next.Cost));
        if (now == shown) return;
        var first = !box.Alive;
        shown = now;
        box.IfAlive?.DestroyNow();
        if (!up && !below && !shown.Home) return;
        Build(floor, up, locked, below);
        UIBuild.OwnCanvas(box!, clicks: true);
        if (first) Juice.PopIn(box!, 0.35f);
    }

    /// The flat is new: now and then its house hops.
    static void Beckon(RectNode house) => new Sequence().Wait(2.4f).Append(house.PunchScale(new(0.14f), 0.5f, 6, 0.6f)).Join(house.PunchTurn(new(0, 0, 10), 0.5f, 8, 0.6f)).Loop().Real().With(house);

    /// One hop, while somebody speaks of it.
    public void HopHome()
    {
        if (house is { Alive: true, ActiveInTree: true }) Juice.Squash(house.Parent, 0.18f, 0.5f);
    }

    /// So many times, with a breath between.
    public void Nudge(int times)
    {
        if (!down.Alive) return;
        down.Node.StopTweens(finish: true);
        for (var i = 0; i < times; i++) down.Node.PunchScale(new(0.18f), 0.45f, 6, 0.6f).Delay(0.8f * i).Real();
    }

    void Build(int floor, bool up, bool locked, bool below)
    {
        box = SideStrip("Floors", Hud.Roam);
        foot = Edge;
        if (shown.Home)
        {
            var home = Put(UIBuild.Button("Home", box, "", Palette.Cream, 10, () => Shop.Home.Enter()));
            house = Picture("House", UIBuild.Face(home), Catalog.Icon("home"), Middle, new(0, 2), 70).Rect;
            Hud.Mark(home, NewsAt.Home);
            Hud.Tell(NewsAt.Home, Shop.Home.Flat.Visited ? 0 : 1);
            if (!Shop.Home.Flat.Visited) Beckon(house);
            Word("HomeWord", Tr.Get("Evim"));
        }
        if (shown.Town)
        {
            var town = Put(UIBuild.Button("Town", box, "", Palette.Cream, 10, Shop.Projects.OpenCard));
            Picture("Fountain", UIBuild.Face(town), Catalog.Icon("town_fountain"), Middle, new(0, 2), 70);
            if (shown.Gift) Dot(town.Node, pressing: false);               // the town could get something new
            Word("TownWord", Tr.Get("Mahalle|tuş"));
        }
        if (up || floor > 0)
        {
            var above = Arrow("FloorUp", up ? Palette.Cream : Palette.Disabled, 0, storeys.Up);
            if (locked) Picture("Lock", above.Node, Catalog.Icon("lock"), Vector2.One, new(-16, -2), 42);
            else Mark(above.Node, shown.Above);
            var plan = Put(UIBuild.Button("Plan", box, ShopFloors.Sign(floor), Palette.Cream, 44, Shop.Plan.Open), NumberSize);
            UIKit.Round(plan);
            Name(shown.Open ? ShopFloors.Name(floor) : Tr.Get("Kapalı"));
        }
        if (up || below)
        {
            down = Arrow(DownButton, below ? Palette.Cream : Palette.Disabled, 180, storeys.Down);
            Mark(down.Node, shown.Below);
            if (floor == 0 && !up) Word("CellarWord", Tr.Get("Kiler"));           // later the number above it tells where it leads
        }
        UIBuild.Anchor(box, Vector2.One, FloorsAt, new(Wide, foot + Edge - Gap));
    }

    static void Mark(Node arrow, FloorNeed need)
    {
        if (need != FloorNeed.None) Dot(arrow, pressing: need == FloorNeed.Now);
    }

    /// Large with an exclamation mark: somebody waits there. Small: cartons for an empty shelf, or something to give the town.
    static void Dot(Node button, bool pressing)
    {
        float size = pressing ? 46 : 32;
        var dot = Seal(button, Color.White, pressing ? Palette.Coral : Palette.Mustard, 100 - size / 2, size / 2 - 12, size);
        if (pressing) UIBuild.Stretch(UIBuild.Text("Mark", dot, "!", 30, Color.White).Rect);
    }

    /// Below what the strip holds so far.
    Button Put(Button button, float high = ButtonHigh)
    {
        UIBuild.Anchor(button.Rect, TopMiddle, new(0, -foot), new(high < ButtonHigh ? high : 96, high));
        foot += high + Gap;
        return last = button;
    }

    void Word(string name, string text)
    {
        Fitted(Under(name, text, 2), 20);
        foot += WordHigh + 2;
    }

    /// Belongs to the button above it: a tap on either counts.
    Label Under(string name, string text, float below)
    {
        var above = last!;
        var word = Words(box!, name, text, 33, Palette.Ink, Align.Center, TopMiddle, new(0, Gap - below - foot), new(WordWide, WordHigh));
        (word.Bold, word.TakesTouches) = (true, true);
        word.Node.Add(new Button { Tinted = false, Clicked = () => above.Click() });
        return word;
    }

    /// Of the storey in view, on two lines if it must.
    void Name(string text)
    {
        var name = Under("FloorName", text, Gap - 4);
        if (name.Preferred(text).X > WordWide && text.Any(Breaks))
        {
            name.Rect.SizeDelta = new(WordWide, 2 * WordHigh - 12);
            Wrapped(name, 20, 33, -24);
        }
        else Fitted(name, 20);
        foot += name.Rect.SizeDelta.Y + Gap - 6;
    }

    /// A single word has nowhere to break, but in writing that needs no spaces.
    static bool Breaks(char letter) => letter is ' ' or > '\u2e7f';

    Button Arrow(string name, Color colour, float turn, Action press)
    {
        var button = Put(UIBuild.Button(name, box!, "", colour, 10, press));
        Picture("Arrow", UIBuild.Face(button), Catalog.Icon("arrow"), Middle, default, 62).Node.LocalRotation = Maths.Euler(0, 0, turn);
        return button;
    }
}
