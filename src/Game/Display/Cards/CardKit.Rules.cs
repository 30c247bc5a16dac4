using static Pennyway.PaperKit;

namespace Pennyway;

// What cards of rules are set with: a switch, and a value with the two buttons of its ladder.
partial class CardKit
{
    const int MostWares = 4;                                              // beside who sees to them
    const float SceneHeight = 330;                                        // canvas units

    public static readonly Vector2 MainSwitchSize = new(1360, 860);

    static readonly Color switchedOff = Color.Hex("F0E6DB");

    /// <summary>Builds all that a card of rules shows first:
    /// who does it with which `goods`, one large switch with what it means, and the way to the details.</summary>
    public static void MainSwitch(RectNode card, Sprite?[] who, IEnumerable<ProductDefinition> goods,
        string title, string meaning, bool on, Action turn, Action details)
    {
        const float switchScale = 1.6f;
        var (body, row) = Scene(card, who, goods, title, meaning, on);
        Switch(Space(row, 128 * switchScale, 70 * switchScale), on, turn, switchScale);
        Act(body, "Details", Tr.Get("Tek tek ayarla"), Palette.Cream, 420, 104, details, 40);
    }

    /// <summary>Builds what a card of rules shows while nobody does that job: what it is, and the way to those who would.</summary>
    public static void NobodyYet(RectNode card, StaffRole role, Sprite? icon, IEnumerable<ProductDefinition> goods,
        string title, Action find)
    {
        var (body, _) = Scene(card, [icon], goods, title, $"{StaffRoles.Name(role)}: {StaffRoles.Job(role)}", on: true);
        Main(Act(body, "JobBoard", Tr.F("{0} bul", role), Palette.Coral, 520, 116, find, 44));
    }

    static (RectNode Body, RectNode Row) Scene(RectNode card, Sprite?[] who, IEnumerable<ProductDefinition> goods,
        string title, string meaning, bool on)
    {
        var body = Body(Column(card, 26, Align.Center));
        var hero = Filling(Patch(body, "Main", on ? PaleMint : switchedOff, 0, 0, 44));
        var rows = UIBuild.Stretch(Column(hero, 0));
        AtWork(Filling(UIBuild.Rect("Scene", rows), SceneHeight), who, goods, on ? 1 : 0.5f);
        var row = Filling(Padded(Row(rows, 30), 44, 18));
        var told = Filling(Column(row, 6, Align.Left));
        Line(told, title, 54).Bold = true;
        Line(told, meaning, PlainText, SoftInk);
        return (body, row);
    }

    // They stand behind a counter, beside what they see to.
    static void AtWork(RectNode scene, Sprite?[] who, IEnumerable<ProductDefinition> goods, float alpha)
    {
        const float face = 300, apart = 220, ware = 170, top = SceneHeight - 28;
        var width = MainSwitchSize.X - 2 * BodySide - 12;
        float x = 170;
        foreach (var one in who)
        {
            PictureAt(scene, one, x, top - face / 2 + 4, face, alpha);
            x += apart;
        }
        var step = (width - x) / MostWares;
        foreach (var product in goods.Take(MostWares))
        {
            PictureAt(scene, product.Icon, x + step / 4, top - ware / 2 + 6, ware, alpha);
            x += step;
        }
        Board(scene, 0, top, width);
    }

    /// <summary>A switch in the upper left corner of a piece.</summary>
    public static void Switch(Node parent, bool on, Action turn, float scale = 1)
    {
        var track = UIKit.Piece("Auto", parent, on ? "toggle_on" : "toggle_off", Color.White, raycast: true);
        Lay(track.Rect, 0, 0, 128 * scale, 70 * scale);
        Lay(UIKit.Piece("Knob", track.Node, "toggle_knob", Color.White).Rect, (on ? 60 : 4) * scale, 3 * scale, 64 * scale, 64 * scale);
        track.Node.Add(new Button { Target = track, Clicked = turn });
    }
}
