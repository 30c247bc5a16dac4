/*
 * Draws the neighbours' quests as paper notes on a cork board, and the letter of thanks for a
 * quest. Notes counts what fits, sets the width the notes share, and fills each paper through
 * Wish, or through Coming when a place is free or quests haven't begun. A finished quest's button
 * passes its position in the book to tasks.ClaimQuest, so the notes have to be drawn from the same
 * list, in the same order. ShowThanks stands apart from the board: it opens a modal of its own and
 * calls back when its button is pressed.
 */
using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

// The card's part about neighbours: what they ask for over some days, and how they say thanks.
partial class TasksCard
{
    /// <summary>
    /// As many as TaskTable.QuestSlots gives at most. A quest beyond this stays in the book but
    /// gets no note.
    /// </summary>
    const int MostNotes = 3;
    const int MostFaces = 3;                                              // of neighbours who may ask next

    // Canvas units
    const float BoardHeight = 686;
    /// <summary>
    /// Notes hang 46 below the board's top, so they end at 652 of its 686.
    /// </summary>
    const float NoteHeight = 606;
    const float NoteGap = 28;
    const float NoteMargin = 26;
    const float FaceSize = 150;

    float noteWidth;                                                      // two fill the board as three do

    static readonly Color lastDayTint = Color.Hex("FFD9CF");
    static readonly Color nextPaper = Color.Hex("F6E7CF");

    // Each wish is a note on the neighbourhood's cork board; the last one tells what will come.
    void Notes(QuestsSave book, bool animate)
    {
        // Counts the quests in the book, not the notes drawn, which stop at MostNotes.
        questsShown = book.quests.Count;
        int shown = Math.Min(MostNotes, book.quests.Count);
        // The extra note needs room on the board and a reason: quests haven't begun, or a slot is
        // free. With two slots and two quests there is none; with three slots and two quests it is
        // the third note.
        bool more = shown < MostNotes && (!tasks.QuestsOpen || book.quests.Count < tasks.QuestSlotsNow);
        int notes = shown + (more ? 1 : 0);
        // Both widths fill the same row: 2 * 674 + 28 = 1376 and 3 * 440 + 2 * 28 = 1376. A single
        // note takes the wide size too.
        noteWidth = notes < MostNotes ? 674 : 440;
        var board = Cork(body!, 24, 18, CardWidth - 48, BoardHeight);
        // Centres the row on the board, whatever the number of notes.
        float x = (CardWidth - 48 - notes * noteWidth - (notes - 1) * NoteGap) / 2;
        for (int i = 0; i < notes; i++, x += noteWidth + NoteGap)
        {
            // The note at index shown has no quest behind it, so its paper must be chosen without
            // reading book.quests[i], which would be out of range.
            var paper = Pinned(board, x, 46, noteWidth, NoteHeight, i, i == shown ? nextPaper : PaperOf(book.quests[i]));
            // Just the first finished quest is loud, so the card has one main button among the
            // notes even when several wait. FindIndex gives -1 when none is done, which matches no
            // note.
            if (i < shown) Wish(paper, book.quests[i], i, loud: i == book.quests.FindIndex(quest => quest.Done));
            else Coming(paper, book);
            if (animate) PopRow((RectNode)paper.Parent!, i);
        }
    }

    /// <summary>
    /// Null leaves the choice of paper to Pinned.
    /// </summary>
    static Color? PaperOf(QuestSave quest) => quest.Done ? DoneMint : null;

    // Shows the neighbours who may ask next.
    void Coming(RectNode paper, QuestsSave book)
    {
        var column = UIBuild.Stretch(Column(paper, 50, Align.Center), NoteMargin, NoteMargin, 20, 20);
        var group = Space(column, 460, 200);
        // Neighbours with a quest in the book are left out, as they can't be the next to ask.
        var askers = Shop.Regulars.All.Where(someone => !book.quests.Exists(quest => tasks.QuestGiver(quest) == someone)).ToArray();
        // Bounded by the number of askers, so no face shows twice and the remainder below is never
        // taken by zero.
        for (int i = 0; i < Math.Min(askers.Length, MostFaces); i++)
        {
            var face = Lay(UIBuild.Rect("Face", group), 145 * i + 10, 22, FaceSize, FaceSize);
            face.Add(new CanvasGroup { Alpha = 0.75f });
            // The day shifts the starting point, so other faces turn up each morning: with five
            // askers, day 7 shows 2, 3 and 4, and day 8 shows 3, 4 and 0.
            var asker = askers[(Shop.State.Day + i) % askers.Length];
            Portrait(face, asker, Shop.Regulars.Met(asker));
        }
        Board(group, 0, 22 + FaceSize, 460);                              // they look over the counter
        var from = TaskTable.QuestsFromDay;
        var when = tasks.QuestsOpen ? Tr.Get("Yeni bir rica yarın sabah gelir") : Tr.F("Komşuların ricaları {0}. gün başlar", from);
        Line(column, when, 40, SoftInk, Align.Center);
    }

    void Wish(RectNode paper, QuestSave quest, int index, bool loud)
    {
        var column = UIBuild.Stretch(Column(paper, 12), NoteMargin, NoteMargin, 22, 32);
        var head = Row(column, 20);
        var plate = Patch(head, "Plate", Plate, FaceSize, FaceSize, 30);
        // A quest whose giver isn't found still gets a picture, that of its task.
        if (tasks.QuestGiver(quest) is { } giver) Portrait(plate, giver, known: true);
        else Picture("Icon", plate, tasks.TaskPicture(quest.kind, quest.picture), Middle, default, 100);
        var told = Filling(Column(head, 4, Align.Left));
        Line(told, Quests.TitleOf(quest), 42).Bold = true;
        Line(told, tasks.GiverName(quest), 32, SoftInk);
        Filling(Line(column, tasks.QuestLine(quest), 35).Rect);
        Follow(column, new() { Quest = quest }, 0, 50);
        Thanks(Row(column), quest);

        // A finished quest shows its button in place of the days left, hence the early return.
        if (quest.Done)
        {
            var color = loud ? Palette.Coral : Palette.Cream;
            // The index is caught when the note is drawn. Once the list changes, the notes have to
            // be drawn anew or the button would point at another quest.
            var claim = Act(column, "ClaimQuest", Tr.Get("Al"), color, 0, 88, () => tasks.ClaimQuest(index), 44);
            if (loud) Main(claim);
            Answers(paper, claim);
            return;
        }
        // One day or less counts as the last; from two days on the number is shown.
        bool last = tasks.QuestDaysLeft(quest) < 2;
        var days = UIBuild.Stretch(Row(Patch(column, "Days", last ? lastDayTint : TileCream, 0, 68, 34), 12), 20, 20);
        Picture(days, Catalog.Icon("hourglass"), 50);
        Line(days, last ? Tr.Get("Son gün!") : Tr.F("{0} gün kaldı", tasks.QuestDaysLeft(quest)), 34, last ? StampRed : null).Bold = true;
    }

    // What the neighbour gives for it: money, a good name and friendship.
    void Thanks(RectNode row, QuestSave quest)
    {
        var gains = Filling(Column(row, 4, Align.TopLeft));
        var money = Row(gains, 10);
        Picture(money, Catalog.Icon("cash_medium"), 66);
        Line(money, "+" + Money.Whole(quest.reward), 46, GoldInk).Bold = true;
        var name = Row(gains, 8);
        Picture(name, Catalog.Icon("star"), 46);
        Line(name, "+" + Number(quest.reputation), 36, GoldInk).Bold = true;
        Space(name, 14, 46);
        Picture(name, Catalog.Heart, 44);
        Line(name, "+" + Number(quest.friendship), 36, GoldInk).Bold = true;
    }

    /// <summary>Shows how a neighbour says thanks for a quest.</summary>
    public void ShowThanks(QuestSave quest, Action closed)
    {
        var face = Hud.OpenModal(new(1300, 860));
        if (face.Parent!.Get<Image>() is { } paper) paper.Color = LetterPaper;
        Rays(face, new(0, 300), 1300, new Color(1, 0.93f, 0.7f).With(0.45f));
        // This body belongs to the modal and hides the card's field of the same name within the
        // method.
        var body = UIBuild.Stretch(Column(face, 24), 50, 50, 38, 44);
        var head = Filling(Row(body, 36), 240);
        var plate = Patch(head, "Plate", Plate, 210, 236, 26);
        var giver = tasks.QuestGiver(quest);
        if (giver != null) Portrait(plate, giver, known: true);
        else Picture("Icon", plate, Catalog.Icon("home", "flower"), Middle, default, 150);
        string name = Shop.Quests.GiverName(quest), title = Quests.TitleOf(quest);
        var told = Filling(Column(head, 8, Align.Left));
        Line(told, Tr.Get("Teşekkürler!"), 68, Palette.Coral).Bold = true;
        // Without a giver's name the title stands alone, so no loose dot is left before it.
        Line(told, name.Length > 0 ? name + "  ·  " + title : title, 38).Bold = true;
        var thanks = giver != null ? Tr.Get(giver.ThanksKey) : Tr.F("\"{0}\" senin sayende tamam! Bütün mahalle sana duacı!", title);
        Line(told, "<i>" + thanks + "</i>", 40);
        var row = Filling(Row(body, 20));
        ThanksChip(row, 0, Catalog.Icon("cash_medium", "piggy"), "+" + Money.Whole(quest.reward));
        ThanksChip(row, 1, Catalog.Icon("star"), Tr.F("+{0} itibar", quest.reputation));
        ThanksChip(row, 2, Catalog.Heart, Tr.F("+{0} dostluk", quest.friendship));
        Main(Act(body, "Ok", Tr.Get("Harika!"), Palette.Coral, 420, 120, () =>
        {
            // The letter is closed before the callback runs, so a modal opened by the callback
            // isn't the one that gets closed.
            Hud.CloseModal();
            closed();
        }, 50));
        Voice?.Letter();
    }

    void ThanksChip(RectNode row, int index, Sprite? icon, string text)
    {
        var chip = Cell(row, "Chip", touch: false);
        var column = UIBuild.Stretch(Column(Filling(chip.Rect), 6, Align.Center), 12, 12, 16, 16);
        Picture(column, icon, 200);
        Line(column, text, 40, align: Align.Center).Bold = true;
        chip.Rect.Scale = Vector3.Zero;
        // The chips start at scale zero and pop up one after another, at 0.35, 0.5 and 0.65
        // seconds, each with its coin sound at the same moment.
        float after = 0.35f + 0.15f * index;
        chip.Rect.ScaleTo(1, 0.35f).Ease(Ease.OutBack).Delay(after).Real().With(chip.Rect);
        Tween.After(after, () => Voice?.Coin(index + 2), chip).Real();
    }
}
