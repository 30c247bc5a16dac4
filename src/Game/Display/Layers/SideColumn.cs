using static Pennyway.CardKit;

namespace Pennyway;

/// The places of the column at the left, from the top; the first kinds of news are theirs.
public enum Round { Tasks, Mail, Season }

/// The round-the-shop buttons at the left, each with its name: pale, for they can wait.
public sealed class SideColumn(MarketDirector shop) : HudPart(shop)
{
    const float Left = 40, Top = 154, Pitch = 156, Size = 130;            // canvas units
    const float Pop = 0.35f;                                              // seconds

    readonly Button?[] buttons = new Button?[3];

    /// A feature's button; it stays hidden until it has something to open.
    public Button Add(Round place, string icon, string text, Action tap)
    {
        var button = UIBuild.IconButton(place.ToString(), Hud.Roam, Catalog.Icon(icon), text, Palette.Cream, tap, 16);
        UIBuild.Anchor(button.Rect, TopLeft, new(Left, -Top), new(Size));
        Hud.Mark(button, (NewsAt)place);
        buttons[(int)place] = button;
        button.Node.Active = false;
        return button;
    }

    public void Set(Round place, bool open, int waiting)
    {
        if (buttons[(int)place] is not { Alive: true } button) return;
        Hud.PopUp(button.Node, open, Pop);
        Hud.Tell((NewsAt)place, waiting);
        Step();
    }

    /// They stand without gaps, also while they slide in.
    public void Step()
    {
        var at = new Vector2(Left, -Top);
        foreach (var button in buttons)
        {
            if (button is not { Alive: true, Node.Active: true }) continue;
            if ((button.Rect.Anchored - at).LengthSquared() > 0.01f) button.Rect.Anchored = at;
            at.Y -= Pitch;
        }
    }
}
