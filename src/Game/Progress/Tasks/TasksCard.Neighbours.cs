using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// What neighbours ask for over some days, and how they say thanks.
partial class TasksCard
{
    const int MostNotes = 3, MostFaces = 3;
    const float BoardHigh = 686, NoteHigh = 606, NoteGap = 28, NoteSide = 26, FaceSize = 150;

    float noteWide;                                                       // two fill the board as three do

    static readonly Color lastDayTint = Color.Hex("FFD9CF"), nextPaper = Color.Hex("F6E7CF");

    /// Each wish is a note on the neighbourhood's cork board; the last one tells what will come.
    void Notes(QuestsSave book, bool animate)
    {
        questsShown = book.quests.Count;
        int shown = Math.Min(MostNotes, book.quests.Count);
        bool more = shown < MostNotes && (!tasks.QuestsOpen || book.quests.Count < tasks.QuestSlotsNow);
        int notes = shown + (more ? 1 : 0);
        noteWide = notes < MostNotes ? 580 : 440;
        var board = Cork(body!, 24, 18, Wide - 48, BoardHigh);
        float x = (Wide - 48 - notes * noteWide - (notes - 1) * NoteGap) / 2;
        for (int i = 0; i < notes; i++, x += noteWide + NoteGap)
        {
            var paper = Pinned(board, x, 46, noteWide, NoteHigh, i, i == shown ? nextPaper : i < shown && book.quests[i].Done ? DoneMint : null);
            if (i < shown) Wish(paper, book.quests[i], i, loud: i == book.quests.FindIndex(quest => quest.Done));
            else Coming(paper, book);
            if (animate) PopRow((RectNode)paper.Parent!, i);
        }
    }

    /// Who may ask next.
    void Coming(RectNode paper, QuestsSave book)
    {
        var askers = Shop.Regulars.All.Where(someone => !book.quests.Exists(quest => tasks.QuestGiver(quest) == someone)).ToArray();
        for (int i = 0; i < Math.Min(askers.Length, MostFaces); i++)
        {
            var face = Lay(UIBuild.Rect("Face", paper), (noteWide - 400) / 2 + 125 * i, 130 + i % 2 * 60, FaceSize, FaceSize);
            face.Add(new CanvasGroup { Alpha = 0.6f });
            var asker = askers[(Shop.State.Day + i) % askers.Length];
            Portrait(face, asker, Shop.Regulars.Met(asker));
        }
        Say(paper, tasks.QuestsOpen ? Tr.Get("Yeni bir rica yarın sabah gelir") : Tr.F("Mahalle görevleri {0}. günde başlar", MarketQuests.QuestsFromDay), 34, NoteSide, 400, noteWide - 2 * NoteSide, 140, SoftInk, Align.Center);
    }

    void Wish(RectNode paper, QuestSave quest, int index, bool loud)
    {
        float inside = noteWide - 2 * NoteSide;
        var plate = Patch(paper, "Plate", Plate, NoteSide, 30, FaceSize, FaceSize, 30);
        if (tasks.QuestGiver(quest) is { } giver) Portrait(plate, giver, known: true);
        else Picture("Icon", plate, tasks.TaskPicture(quest.kind, quest.picture), Middle, default, 100);
        Say(paper, Quests.TitleOf(quest), PlainText, NoteSide + FaceSize + 18, 34, inside - FaceSize - 18, 96).Bold = true;
        Say(paper, tasks.GiverName(quest), SmallText, NoteSide + FaceSize + 18, 134, inside - FaceSize - 18, 42, SoftInk);
        Say(paper, tasks.QuestLine(quest), 30, NoteSide, 196, inside, 116);

        var row = new Progressing { Quest = quest };
        var bar = Lay(UIKit.Bar(paper, quest.Done ? Palette.Mint : Palette.Sky, out row.Fill), NoteSide, 324, inside, 46);
        row.Count = UIBuild.Text("Count", bar, "", SmallText, Palette.Ink);
        row.Count.Bold = true;
        UIBuild.Stretch(Fitted(row.Count, 18).Rect, 8, 8);
        Follow(row);
        Thanks(paper, quest);

        if (quest.Done)
        {
            var claim = UIBuild.Button("ClaimQuest", paper, Tr.Get("Al"), loud ? Palette.Coral : Palette.Cream, 42, () => tasks.ClaimQuest(index));
            Lay(claim.Rect, NoteSide, 508, inside, 80);
            if (loud) Main(claim);
            return;
        }
        bool last = tasks.QuestDaysLeft(quest) < 2;
        var days = Patch(paper, "Days", last ? lastDayTint : TileCream, NoteSide, 508, inside, 64, 32);
        Picture(days, Catalog.Icon("hourglass"), 42, 32, 46);
        Say(days, last ? Tr.Get("Son gün!") : Tr.F("{0} gün kaldı", tasks.QuestDaysLeft(quest)), SmallText, 76, 8, inside - 90, 48, last ? StampRed : null).Bold = true;
    }

    /// What the neighbour gives for it: money, a good name, friendship, and a thing for the flat.
    void Thanks(RectNode paper, QuestSave quest)
    {
        const float top = 384;
        Picture(paper, Catalog.Icon("cash_medium"), NoteSide + 34, top + 32, 66);
        Say(paper, "+" + Money.Whole(quest.reward), 40, NoteSide + 74, top + 6, 180, 54, GoldInk).Bold = true;
        Picture(paper, Catalog.Icon("star"), NoteSide + 34, top + 86, 42);
        Say(paper, "+" + Number(quest.reputation), 30, NoteSide + 74, top + 66, 60, 42, GoldInk).Bold = true;
        Picture(paper, Catalog.Heart, NoteSide + 154, top + 86, 40);
        Say(paper, "+" + Number(quest.friendship), 30, NoteSide + 182, top + 66, 60, 42, GoldInk).Bold = true;
        if (tasks.Gift(quest) is not { } gift) return;
        Patch(paper, "Halo", Halo, noteWide - NoteSide - 116, top - 2, 112, 112, 56);
        Picture(paper, gift.Icon, noteWide - NoteSide - 60, top + 54, 104);
    }

    /// A neighbour says thanks for a quest.
    public void ShowThanks(QuestSave quest, Action closed)
    {
        var face = Hud.OpenModal(new(1240, 800));
        if (face.Parent!.Get<Image>() is { } paper) paper.Color = LetterPaper;
        Rays(face, new(0, 300), 1300, new Color(1, 0.93f, 0.7f).With(0.45f));
        var plate = UIBuild.Panel("Plate", face, Plate, raycast: false).Rect;
        UIBuild.Anchor(plate, TopLeft, new(50, -40), new(200, 230));
        if (tasks.QuestGiver(quest) is { } giver) Portrait(plate, giver, known: true);
        else Picture("Icon", plate, Catalog.Icon("home", "flower"), Middle, default, 150);
        string name = Shop.Quests.GiverName(quest), title = Quests.TitleOf(quest);
        Words(face, "Title", Tr.Get("Teşekkürler!"), 64, Palette.Coral, Align.Left, TopLeft, new(290, -50), new(880, 84)).Bold = true;
        Words(face, "From", name.Length > 0 ? name + "  ·  " + title : title, 36, Palette.Ink, Align.Left, TopLeft, new(290, -142), new(880, 50));
        var words = Words(face, "Words", "", 36, Palette.Ink, Align.TopLeft, TopLeft, new(290, -206), new(880, 120));
        words.Wrap = Wrap.Normal;
        TextFit.Set(words, "<i>" + Tr.F("\"{0}\" senin sayende tamam! Bütün mahalle sana minnettar!", title) + "</i>", 36, 26, 36);
        var row = Lay(Row(face, 20, Align.Center), 46, 352, 1148, 256);
        ThanksChip(row, 0, Catalog.Icon("cash_medium", "piggy"), "+" + Money.Format(quest.reward));
        ThanksChip(row, 1, Catalog.Icon("star"), Tr.F("+{0} itibar", quest.reputation));
        ThanksChip(row, 2, Catalog.Heart, Tr.F("+{0} dostluk", quest.friendship));
        if (tasks.Gift(quest) is { } gift) ThanksChip(row, 3, gift.Icon, gift.Name);
        var end = UIBuild.Button("Ok", face, Tr.Get("Harika!"), Palette.Coral, 48, () =>
        {
            Hud.CloseModal();
            closed();
        });
        UIBuild.Anchor(end.Rect, BottomMiddle, new(0, 36), new(380, 116));
        Voice?.Letter();
    }

    void ThanksChip(RectNode row, int index, Sprite? icon, string text)
    {
        var chip = Cell(row, "Chip", touch: false);
        Sized(chip.Rect, 0, 246);
        Picture("Icon", chip.Node, icon, TopMiddle, new(0, -98), 150);
        Fitted(Words(chip.Node, "Text", text, 34, Palette.Ink, Align.Center, BottomMiddle, new(0, 16), new(256, 50)), 18);
        chip.Rect.Scale = Vector3.Zero;
        float after = 0.35f + 0.15f * index;
        chip.Rect.ScaleTo(1, 0.35f).Ease(Ease.OutBack).Delay(after).Real().With(chip.Rect);
        Tween.After(after, () => Voice?.Coin(index + 2), chip).Real();
    }
}
