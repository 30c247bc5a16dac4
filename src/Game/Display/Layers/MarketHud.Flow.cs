/*
 * Points the player to waiting customers and other pressing things. Nudges works on the free view,
 * scaling the day and till buttons and checking for sold-out goods; TickFlow runs the two
 * shortcuts between the shelf and till views. Both draw their pulse from Beat and apply it through
 * Breathe. Timing uses Time.Real throughout, and state such as chipWant and shownQueue carries
 * over between ticks.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// Draws the player to where they are needed: buttons that breathe or beat, and the short way between shelf and till.
partial class MarketHud
{
    const float ChipDelay = 0.25f, ChipHold = 0.5f;                       // seconds a queue must last before its button shows, and the button after the queue
    const float OutCheckEvery = 1;

    Button? shelfToTill, tillToShelf;
    Label? shelfToTillText;
    /// <summary>
    /// The wish as last seen and the moment it last flipped; TickToTill measures both of its delays
    /// from there.
    /// </summary>
    bool chipWant;
    float chipSince, nextOutCheck;
    int shownQueue = -1;

    void BuildFlow()
    {
        shelfToTill = UIBuild.Button("ToTill", shelf, Tr.Get("Kasa"), Palette.Coral, 40, () => director.ShelfView.TillFromShelf());
        UIBuild.Anchor(shelfToTill.Rect, Vector2.One, new(-40, -250), new(260, 110));
        shelfToTillText = shelfToTill.Node.Find<Label>();
        UIBuild.OwnCanvas(shelfToTill.Node, clicks: true);
        shelfToTill.Node.Active = false;
        tillToShelf = UIBuild.Button("ToShelf", till, Tr.Get("Rafa dön"), Palette.Sky, 38, () => director.ShelfView.ShelfFromTill());
        UIBuild.Anchor(tillToShelf.Rect, new(0, 1), new(40, -146), new(240, 104));
        tillToShelf.Node.Active = false;
    }

    void Nudges()
    {
        if (!roam.Active || !director.Alive) return;
        if (dayPrep || dayEnding) Breathe(closeButton, 1 + 0.05f * MathF.Max(0, MathF.Sin(3 * Time.Real)));
        // Looks only at the director's current till, while the shelf's shortcut counts all tills
        // the player must serve. The plain 1 brings the button back to size once nobody waits.
        if (tillButton.Alive) Breathe(tillButton, director.Till is { Alive: true, AutoServe: false, Line.Waiting: >= 1 and var waiting } ? Beat(waiting, 0.08f) : 1);
        if (Time.Real < nextOutCheck) return;
        // The stock is asked once a second, not at each call.
        nextOutCheck = Time.Real + OutCheckEvery;
        PopUp(outBadge?.Node, director.Stock.AnyGone(), PopSeconds);
    }

    /// Short beats, faster the more people wait.
    static float Beat(int waiting, float size)
    {
        // One person gives a rate of 3.2, three give 4.6, five or more the full 6, so beats come
        // about 2 seconds apart at first and about 1 at the fastest. The sixth power narrows each
        // swell to a short thump with rest between.
        float hurry = Math.Clamp((waiting - 1) * 0.25f, 0, 1), beat = MathF.Max(0, MathF.Sin((3.2f + 2.8f * hurry) * Time.Real));
        return 1 + size * beat * beat * beat * beat * beat * beat;
    }

    /// Leaves a squash or a pop to play out.
    public static void Breathe(Button? button, float scale)
    {
        if (button.Alive && button.Node.Scale.X != scale && !button.Node.Tweening()) button.Node.Scale = new(scale);
    }

    void TickFlow()
    {
        if (!director.Alive || !shelfToTill.Alive) return;
        Column.Step();
        if (shelf.Active) TickToTill();
        if (till.Active) tillToShelf!.Node.Active = director.TillView.ShelfToReturnTo.Alive && !ModalOpen;
    }

    void TickToTill()
    {
        var button = shelfToTill!.Rect;
        int waiting = director.DayRuns ? Waiting() : 0;
        bool want = waiting >= 1 && !ModalOpen;
        if (want != chipWant) (chipWant, chipSince) = (want, Time.Real);
        float since = Time.Real - chipSince;
        // A hidden button waits until the wish has lasted 0.25 s; a shown one stays until it has
        // been gone for 0.5 s. If the queue empties at 10.0 and someone joins at 10.3, it never
        // flickers. An open modal hides it at once.
        bool show = !ModalOpen && (button.Active ? want || since < ChipHold : want && since >= ChipDelay);
        if (show != button.Active)
        {
            button.Active = show;
            if (show) Pop(button, PopSeconds);
        }
        // During the hold nobody waits, so the last count stays on the button instead of a 0.
        if (!show || waiting < 1) return;
        if (waiting != shownQueue)
        {
            shownQueue = waiting;
            shelfToTillText!.Text = Tr.F("Kasa · {0}", waiting);
        }
        Breathe(shelfToTill, Beat(waiting, 0.07f));
    }

    /// At all tills that the player must serve.
    int Waiting()
    {
        int sum = 0;
        var tills = director.Tills.All;
        for (int i = 0; i < tills.Count; i++)
            if (tills[i] is { Alive: true, AutoServe: false } open && director.Tills.Takes(open)) sum += open.Line.Waiting;
        return sum;
    }
}
