namespace Pennyway;

/// <summary>The round-the-shop buttons at the upper left, each with its name: pale, for they can wait.</summary>
public sealed class Rounds(ShopDirector shop) : HudPart(shop)
{
    const float LeastWidth = 134;                                         // canvas units, of a button
    const float MostWidth = 184;                                          // canvas units
    const float WordMargin = 8;                                           // canvas units beside its word
    const float PictureRise = 22;                                         // canvas units, of the picture over the edge
    const float PopSeconds = 0.35f;

    readonly SortedList<NewsAt, Button> buttons = [];                     // from the left

    /// <summary>A feature's button, named after its news; it stays hidden until it has something to open.</summary>
    public Button Add(NewsAt place, string icon, string text, Action tap)
    {
        var button = UIBuild.IconButton(place.ToString(), Hud.Roam, Catalog.Icon(icon), text, Palette.Cream, tap, PictureRise);
        var word = button.Node.Find<Label>()!;
        word.Rect.OffsetMin = word.Rect.OffsetMin with { X = WordMargin };
        word.Rect.OffsetMax = word.Rect.OffsetMax with { X = -WordMargin };
        button.Rect.SizeDelta = new(Math.Clamp(word.Preferred(text).X + 4 * WordMargin, LeastWidth, MostWidth), Pegs.RowHeight);
        Hud.Pegs.Hang(button.Rect, Peg.Row, (int)place, waits: true);
        Hud.Mark(button, place);
        buttons[place] = button;
        button.Node.Active = false;
        return button;
    }

    public void Set(NewsAt place, bool has, int waiting)
    {
        if (!buttons.TryGetValue(place, out var button) || !button.Alive) return;
        Hud.PopUp(button.Node, has, PopSeconds);
        Hud.Tell(place, waiting);
    }
}
