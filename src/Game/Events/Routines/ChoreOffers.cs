/*
 * Shows a column of cards in the free view, one for each offered job, under a heading for morning
 * or evening. Chores.Step calls Show several times a second; the strip is rebuilt only when the
 * key made from its contents changes, and a tap on a card goes to Chores.Begin.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// The free view's cards for the jobs of the morning or the evening.
sealed class ChoreOffers(Chores chores) : HudPart(chores.Shop)
{
    const float Wide = 340, High = 112, Gap = 12, HeadHigh = 52, Above = 236;
    static readonly Color dusk = Color.Lerp(Palette.Lilac, Color.White, 0.5f);

    RectNode? strip;
    string shows = "";

    public void Show(bool evening, IReadOnlyList<int> offers)
    {
        // The level is part of the key because tips grow with it: ids 4 and 2 on an evening at
        // level 7 give "True 7 4 2".
        string now = offers.Count == 0 ? "" : $"{evening} {Shop.Progress.Level} {string.Join(' ', offers)}";
        if (now == shows) return;
        shows = now;
        strip.IfAlive?.Destroy();
        if (offers.Count == 0) return;
        strip = UIBuild.Anchor(UIBuild.Rect("Routines", Hud.Roam), new(1, 0), new(-36, Above), new(Wide, offers.Count * (High + Gap) + HeadHigh));
        var head = UIBuild.Panel("Head", strip, Palette.Cream, raycast: false);
        UIBuild.Anchor(head.Rect, new(1, 1), default, new(300, HeadHigh));
        Chip(head, 3, 5);
        Icon(head.Node, evening ? "moon" : "sun", LeftMiddle, new(8, 0), 42);
        UIBuild.Stretch(Fitted(UIBuild.Text("Text", head.Node, Tr.Get(evening ? "Kapanış işleri" : "Bugünün işleri"), 28, Palette.Ink), 18).Rect, 52, 12, 2, 2);
        // Cards stack from the bottom, 124 apart, so the first offer lies lowest; two take 248 of
        // the strip's 300, and the head has the top 52.
        for (int i = 0; i < offers.Count; i++) Card(offers[i], i * (High + Gap), evening);
    }

    void Card(int id, float up, bool evening)
    {
        var (icon, title) = chores.Name(id);
        var card = UIBuild.Button("Routine" + id, strip!, "", evening ? dusk : Palette.Mustard, 20, () => chores.Begin(id));
        UIBuild.Anchor(card.Rect, default, new(0, up), new(Wide, High));
        var face = UIBuild.Face(card);
        Icon(face, icon, LeftMiddle, new(12, 2), 78);
        var name = Words(face, "Title", Tr.Get(title), 30, Palette.Ink, Align.Left, TopLeft, new(96, -10), new(226, 42));
        name.Bold = true;
        Fitted(name, 18);
        Wrapped(Words(face, "Reward", chores.Reward(id), 25, Palette.Ink, Align.Left, TopLeft, new(96, -48), new(226, 52)), 19, 25, -20);
        Juice.PopIn(card.Rect, 0.3f);
    }
}
