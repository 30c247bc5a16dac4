using static Pennyway.CardKit;

namespace Pennyway;

/// The ways out of the view, under the purse: the flat, the town, from storey to storey and down to the cellar.
public sealed class FloorSwitch(Storeys storeys) : HudPart(storeys.Shop)
{
    const float WordWide = 250, ButtonWide = 88, ButtonHigh = 78, Gap = 8, Apart = 22, Side = 16, Rim = 4;      // canvas units
    public const string DownButton = "FloorDown";

    readonly FloorNeeds needs = new(storeys.Shop);
    RectNode? box;
    Button? down;
    RectNode? house;
    Ways shown = new() { Floor = -1 };

    /// What leads out of the view, and what is news there. `Visited`: the flat; `Gift`: the town could get one.
    readonly record struct Ways(int Floor, bool Open, bool Up, bool Locked, bool Down, FloorNeed Above, FloorNeed Below, bool Home, bool Visited, bool Town, bool Gift);

    /// Drawn again only when something about it changed.
    public void Show()
    {
        var floor = Shop.ViewFloor;
        var up = Shop.Storeys.Allowed(floor + 1);
        var locked = up && floor + 1 >= Shop.OpenFloors;
        var below = floor > 0 || Shop.Cellar.Open && Shop.FirstLooks.Came(FirstLooks.Cellar);
        var gift = Shop.Projects.Next is { } next && Shop.Purse.CanAfford(next.Cost);
        needs.Step();
        var now = new Ways(floor, floor < Shop.OpenFloors, up, locked, below, needs.Above(floor), needs.Below(floor),
            Shop.Home.Open, Shop.Home.Flat.Visited, Shop.Projects.Open, gift);
        if (now == shown) return;
        var first = !box.Alive;
        shown = now;
        box.IfAlive?.DestroyNow();
        if (!up && !below && !shown.Home) return;
        Build(floor, up, locked, below);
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
        box.Add(new StackLayout { Padding = new(Side, Rim, Side, Rim), Spacing = new(Apart), Align = Align.Top, ControlWidth = true, ControlHeight = true });
        box.Add(new SizeFitter { Width = true });
        box.SizeDelta = new(0, Pegs.RowHigh);
        if (shown.Home)
        {
            var home = Put(Place("HomeWord", Tr.Get("Evim")), "Home", Palette.Cream, () => Shop.Home.Enter());
            house = Picture("House", UIBuild.Face(home), Catalog.Icon("home"), Middle, new(0, 2), 64).Rect;
            Hud.Mark(home, NewsAt.Home);
            Hud.Tell(NewsAt.Home, shown.Visited ? 0 : 1);
            if (!shown.Visited) Beckon(house);
        }
        if (shown.Town)
        {
            var town = Put(Place("TownWord", Tr.Get("Mahalle|tuş")), "Town", Palette.Cream, Shop.Projects.OpenCard);
            Picture("Fountain", UIBuild.Face(town), Catalog.Icon("town_fountain"), Middle, new(0, 2), 64);
            if (shown.Gift) Dot(town.Node, pressing: false);               // the town could get something new
        }
        if (up || below)
        {
            var more = up || floor > 0;
            var ways = Place(more ? "FloorName" : "CellarWord", !more ? Tr.Get("Kiler") : shown.Open ? ShopFloors.Name(floor) : Tr.Get("Kapalı"));
            if (more)
            {
                var above = Arrow(ways, "FloorUp", up ? Palette.Cream : Palette.Disabled, 0, storeys.Up);
                if (locked) Picture("Lock", above.Node, Catalog.Icon("lock"), Vector2.One, new(-14, -4), 38);
                else Mark(above.Node, shown.Above);
                var plan = Put(ways, "Plan", Palette.Cream, Shop.Plan.Open);
                UIBuild.SetLabel(plan, ShopFloors.Sign(floor));
                UIKit.Round(plan);
            }
            down = Arrow(ways, DownButton, below ? Palette.Cream : Palette.Disabled, 180, storeys.Down);
            Mark(down.Node, shown.Below);
        }
        UIBuild.OwnCanvas(box, clicks: true);
        Hud.Pegs.Hang(box, Peg.Ways, waits: shown is { Above: not FloorNeed.Now, Below: not FloorNeed.Now });
    }

    static void Mark(Node arrow, FloorNeed need)
    {
        if (need != FloorNeed.None) Dot(arrow, pressing: need == FloorNeed.Now);
    }

    /// Large with an exclamation mark: somebody waits there. Small: cartons for an empty shelf, or something to give the town.
    static void Dot(Node button, bool pressing)
    {
        float size = pressing ? 46 : 32;
        var dot = Seal(button, Color.White, pressing ? Palette.Coral : Palette.Mustard, ButtonWide - size / 2, size / 2 - 6, size);
        if (pressing) UIBuild.Stretch(UIBuild.Text("Mark", dot, "!", 30, Color.White).Rect);
    }

    /// A row of buttons over their word; a tap on that counts for the last one. Answers the row.
    RectNode Place(string name, string text)
    {
        var place = Column(box!, 0);
        var buttons = Sized(Row(place, Gap, Align.Center), 0, ButtonHigh);
        var word = OneLine(place, text, 33, align: Align.Center);
        (word.Node.Name, word.Bold, word.TakesTouches) = (name, true, true);
        Sized(word.Rect, Math.Clamp(word.Preferred(text).X + 4, ButtonWide, WordWide), 0);
        word.Node.Add(new Button { Tinted = false, Clicked = () => buttons.Children[^1].Get<Button>()!.Click() });
        return buttons;
    }

    static Button Put(RectNode buttons, string name, Color colour, Action press) => Act(buttons, name, "", colour, ButtonWide, ButtonHigh, press, 44);

    Button Arrow(RectNode ways, string name, Color colour, float turn, Action press)
    {
        var button = Put(ways, name, colour, press);
        Picture("Arrow", UIBuild.Face(button), Catalog.Icon("arrow"), Middle, default, 58).Node.LocalRotation = Maths.Euler(0, 0, turn);
        return button;
    }
}
