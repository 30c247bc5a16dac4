using static Pennyway.PaperKit;


namespace Pennyway;

/// What cards of rules are set with: a switch, and a value with the two buttons of its ladder.
partial class CardKit
{
    public static readonly Vector2 MainSwitchSize = new(1360, 670);

    static readonly Color switchedOff = Color.Hex("F0E6DB");

    /// All that a card of rules shows first: who does it, one large switch with what it means, and the way to the details.
    public static void MainSwitch(RectNode card, Sprite?[] who, string title, string meaning, bool on, Action? turn, Action details)
    {
        const float large = 1.4f;
        var body = Body(Column(card, 30, Align.Center));
        var hero = Sized(Patch(body, "Main", on ? PaleMint : switchedOff, 0, 0, 0, 0, 44), 0, 0);
        var row = UIBuild.Stretch(Row(hero, 18), 12, 40, 24, 24);
        var faces = Row(row, -46);                                        // their pictures' sides are empty
        foreach (var face in who) Picture(faces, face, who.Length > 1 ? 200 : 230).Alpha = on ? 1 : 0.5f;
        var told = Sized(Column(row, 10, Align.Left), 0, 0);
        Line(told, title, 50).Bold = true;
        Line(told, meaning, 33, SoftInk);
        if (turn != null) Switch(Room(row, 128 * large, 70 * large), 0, 0, on, turn, large);
        Act(body, "Details", Tr.Get("Tek tek ayarla"), Palette.Cream, 380, 100, details);
    }

    public static void Switch(Node parent, float x, float y, bool on, Action turn, float scale = 1)
    {
        var track = UIKit.Piece("Auto", parent, on ? "toggle_on" : "toggle_off", Color.White, raycast: true);
        Lay(track.Rect, x, y, 128 * scale, 70 * scale);
        Lay(UIKit.Piece("Knob", track.Node, "toggle_knob", Color.White).Rect, (on ? 60 : 4) * scale, 3 * scale, 64 * scale, 64 * scale);
        track.Node.Add(new Button { Target = track, Clicked = turn });
    }
}
