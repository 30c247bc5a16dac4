namespace Pennyway;

/// What cards of rules are set with: a switch, and the two buttons of a ladder.
partial class CardKit
{
    public static void Switch(Node parent, float x, float y, bool on, Action turn)
    {
        var track = UIKit.Piece("Auto", parent, on ? "toggle_on" : "toggle_off", White, raycast: true);
        Lay(track.Rect, x, y, 128, 70);
        Lay(UIKit.Piece("Knob", track.Node, "toggle_knob", White).Rect, on ? 60 : 4, 3, 64, 64);
        track.Node.Add(new Button { Target = track, Clicked = turn });
    }

    /// Down for a negative `way`, up for a positive one; grey at the ladder's end.
    public static void Rung(Node parent, int way, bool may, float x, float y, float wide, float high, Action step) =>
        Act(parent, way < 0 ? "Less" : "More", way < 0 ? "–" : "+", !may ? Palette.Disabled : way < 0 ? Palette.Sky : Palette.Mint, x, y, wide, high, step, BigText).Interactable = may;
}
