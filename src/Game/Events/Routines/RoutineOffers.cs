/*
 * Hangs a column of cards, one for each routine on offer, under a heading for morning or evening.
 * `Show` may be called again and again: it compares the offers with those last shown and rebuilds
 * the whole strip only when they differ. `Card` fills one entry from the name and reward that
 * `routines` gives, and a press on it begins that routine.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The free view's cards for the routines of the morning or the evening.</summary>
sealed class RoutineOffers(Routines routines) : HudPart(routines.Shop)
{
    const float CardWidth = 450;                                          // canvas units
    const float CardHeight = 150;                                         // canvas units
    const float LetterSize = 33;                                          // canvas units
    static readonly Color dusk = Color.Lerp(Palette.Lilac, Color.White, 0.5f);

    RectNode? strip;
    /// <summary>
    /// Empty stands for no offers, so a first call without any changes nothing.
    /// </summary>
    string shows = "";

    public void Show(bool evening, IReadOnlyList<int> offers)
    {
        // Evening with offers 6 and 7 gives "True 6 7". Order counts too, but a reward that
        // changes alone doesn't rebuild the cards.
        string now = offers.Count == 0 ? "" : $"{evening} {string.Join(' ', offers)}";
        if (now == shows) return;
        shows = now;
        // With nothing to follow, the old strip is left to the pegs to take away; `strip` may
        // still refer to it on the next call, hence the checks for `Alive`.
        if (offers.Count == 0 && strip.Alive) Hud.Pegs.Lapse(strip);
        else strip.IfAlive?.DestroyNow();                                 // in this frame: the next one hangs in its place
        if (offers.Count == 0) return;
        strip = Column(Hud.Roam!, 12, Align.TopRight);
        // Only the width is set here; the height comes from the `SizeFitter` added below.
        strip.SizeDelta = new(CardWidth, 0);
        Hud.Pegs.Hang(strip, Peg.Jobs);
        strip.Name = "Routines";
        strip.Add(new SizeFitter { Height = true });
        var head = UIBuild.Panel("Head", strip, Palette.Cream);
        Sized(head.Rect, CardWidth, 58);
        Chip(head, 3, 5);
        var words = UIBuild.Stretch(Row(head.Node, 10), 10, 16, 4, 4);
        Picture(words, Catalog.Icon(evening ? "moon" : "sun"), 44);
        Line(words, Tr.Get(evening ? "Kapanış işleri" : "Bugünün işleri"), LetterSize);
        foreach (var id in offers) Card(id, evening);                     // what opens the shop or locks it stands below the others
    }

    void Card(int id, bool evening)
    {
        var (icon, title) = routines.Name(id);
        // Needs the strip that `Show` has just built. The id is in the card's name as well, so
        // each card's name differs.
        var card = Act(strip!, "Routine" + id, "", evening ? dusk : Palette.Mustard, CardWidth, CardHeight, () => routines.Begin(id));
        var inside = UIBuild.Stretch(Row(UIBuild.Face(card), 12), 14, 16, 6, 6);
        Picture(inside, Catalog.Icon(icon), 84);
        var told = Filling(Column(inside, 0, Align.Left));
        var name = Line(told, Tr.Get(title), LetterSize);
        name.Bold = true;
        Filling(name.Rect, 42);
        Line(told, routines.Reward(id), LetterSize);
        Juice.PopIn(card.Rect, 0.3f);
    }
}
