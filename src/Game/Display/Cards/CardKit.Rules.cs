namespace Pennyway;

/// What cards of rules are set with: a switch, and a value with the two buttons of its ladder.
partial class CardKit
{
    public static readonly Vector2 MainSwitchSize = new(1360, 670);

    static readonly Color switchedOff = Color.Hex("F0E6DB");

    /// All that a card of rules shows first: who does it, one large switch with what it means, and the way to the details.
    public static void MainSwitch(RectNode card, Sprite?[] who, string title, string meaning, bool on, Action? turn, Action details)
    {
        const float wide = 1276;
        var hero = Patch(card, "Main", on ? PaleMint : switchedOff, 36, 154, wide, 330, 44);
        for (var i = 0; i < who.Length; i++) Picture(hero, who[i], 156 + 124 * (i - (who.Length - 1) / 2f), 165, who.Length > 1 ? 160 : 220, on ? 1 : 0.5f);
        Say(hero, title, 50, 310, 84, 690, 76).Bold = true;
        Say(hero, meaning, PlainText, 310, 160, turn == null ? 930 : 690, 130, SoftInk, Align.TopLeft);
        if (turn != null) Switch(hero, 1020, 110, on, turn, 1.6f);
        Act(card, "Details", Tr.Get("Tek tek ayarla"), Palette.Cream, 36 + wide / 2 - 190, 518, 380, 100, details);
    }

    public static void Switch(Node parent, float x, float y, bool on, Action turn, float scale = 1)
    {
        var track = UIKit.Piece("Auto", parent, on ? "toggle_on" : "toggle_off", Color.White, raycast: true);
        Lay(track.Rect, x, y, 128 * scale, 70 * scale);
        Lay(UIKit.Piece("Knob", track.Node, "toggle_knob", Color.White).Rect, (on ? 60 : 4) * scale, 3 * scale, 64 * scale, 64 * scale);
        track.Node.Add(new Button { Target = track, Clicked = turn });
    }

    /// A value between its two buttons.
    public static void Ladder(Node parent, float x, float y, float wide, string value, Func<int, bool> may, Action<int> step)
    {
        const float button = 96, high = 86;
        Rung(parent, -1, may(-1), x, y, button, high, () => step(-1));
        Say(parent, value, PlainText, x + button + 22, y + 6, wide - 2 * button - 44, high - 12, null, Align.Center).Bold = true;
        Rung(parent, 1, may(1), x + wide - button, y, button, high, () => step(1));
    }

    /// Down for a negative `way`, up for a positive one; grey at the ladder's end.
    public static void Rung(Node parent, int way, bool may, float x, float y, float wide, float high, Action step) =>
        Act(parent, way < 0 ? "Less" : "More", way < 0 ? "–" : "+", !may ? Palette.Disabled : way < 0 ? Palette.Sky : Palette.Mint, x, y, wide, high, step, BigText).Interactable = may;
}
