using static Pennyway.CardKit;

namespace Pennyway;

/// What neighbours ask for over some days, and how they say thanks.
partial class TasksCard
{
    const int MostQuestRows = 3, MostFaces = 3;
    const float RowGap = 12, QuestHigh = 216;

    static readonly Color lastDayTint = Color.Hex("FFD9CF");

    void QuestRows(QuestsSave book, bool animate)
    {
        questsShown = book.quests.Count;
        float top = -12;
        int shown = Math.Min(MostQuestRows, book.quests.Count);
        for (int i = 0; i < shown; i++, top -= QuestHigh + RowGap)
        {
            var row = MailPanel(body!, top, QuestHigh);
            QuestRow(row, book.quests[i], i, loud: i == book.quests.FindIndex(quest => quest.Done));
            if (animate) PopRow(row, i);
        }
        if (shown >= MostQuestRows || tasks.QuestsOpen && book.quests.Count >= tasks.QuestSlotsNow) return;

        // What will come, below those that are there
        var askers = Shop.Regulars.All.Where(someone => !book.quests.Exists(quest => tasks.QuestGiver(quest) == someone)).ToArray();
        float room = (QuestHigh + RowGap) * (MostQuestRows - shown), size = Math.Min(190, room - 80);
        var next = UIBuild.Anchor(UIBuild.Rect("Next", body!), TopMiddle, new(0, top - (room - size - 60) / 2), new(1400, size + 60));
        for (int i = 0; i < Math.Min(askers.Length, MostFaces); i++)
        {
            var face = UIBuild.Anchor(UIBuild.Rect("Face", next), TopMiddle, new((i - (Math.Min(askers.Length, MostFaces) - 1) / 2f) * (size + 10), 0), new(size));
            face.Add(new CanvasGroup { Alpha = 0.6f });
            var asker = askers[(Shop.State.Day + i) % askers.Length];
            Portrait(face, asker, Shop.Regulars.Met(asker));
        }
        Fitted(Words(next, "Line", tasks.QuestsOpen ? Tr.Get("Yeni bir rica yarın sabah gelir") : Tr.F("Mahalle görevleri {0}. günde başlar", MarketQuests.QuestsFromDay), 32, Faded, Align.Center, BottomMiddle, default, new(1300, 50)));
        if (animate) PopRow(next, shown);
    }

    void QuestRow(RectNode row, QuestSave quest, int index, bool loud)
    {
        if (quest.Done) row.Get<Image>()!.Color = DoneMint;
        var plate = UIBuild.Panel("Plate", row, Plate, raycast: false).Rect;
        UIBuild.Anchor(plate, LeftMiddle, new(14, 0), new(140, QuestHigh - 20));
        if (tasks.QuestGiver(quest) is { } giver) Portrait(plate, giver, known: true);
        else Picture("Icon", plate, tasks.TaskPicture(quest.kind, quest.picture), Middle, default, 100);

        var name = tasks.GiverName(quest);
        Caption(row, "<b>" + Quests.TitleOf(quest) + "</b>" + (name.Length > 0 ? "  <size=80%><color=#8A5E3E>" + name + "</color></size>" : ""), 36, new(174, -8), new(940, 48));
        var line = Caption(row, "", 28, new(174, -60), new(940, 72), Faded);
        line.LineSpacing = -20;
        TextFit.Set(line, tasks.QuestLine(quest), 28, 22, 28);
        Way(Lay(Row(row, 14), 174, QuestHigh - 78, Wide - 2 * 30 - 174 - 24, 68), quest);
        if (quest.Done)
        {
            var claim = UIBuild.Button("ClaimQuest", row, Tr.Get("Al"), loud ? Palette.Coral : Palette.Mint, 40, () => tasks.ClaimQuest(index));
            UIBuild.Anchor(claim.Rect, Vector2.One, new(-24, -14), new(240, 96));
            if (loud) Main(claim);
            return;
        }

        bool last = tasks.QuestDaysLeft(quest) < 2;
        var days = UIBuild.Panel("Days", row, last ? lastDayTint : Palette.Cream, raycast: false);
        UIBuild.Anchor(days.Rect, Vector2.One, new(-24, -18), new(240, 62));
        Icon(days.Node, "hourglass", LeftMiddle, new(11, 0), 46);
        var left = UIBuild.Text("Text", days.Node, last ? Tr.Get("Son gün!") : Tr.F("{0} gün kaldı", tasks.QuestDaysLeft(quest)), 28, last ? StampRed : Palette.Ink);
        UIBuild.Stretch(left.Rect, 62, 10);
    }

    /// How far it is, and what the neighbour gives for it: money, and a thing for the flat.
    void Way(RectNode line, QuestSave quest)
    {
        var row = new Progressing { Quest = quest };
        Sized(UIKit.Bar(line, quest.Done ? Palette.Mint : Palette.Sky, out row.Fill), 0, 34);
        row.Count = Line(line, Quests.Way(quest.kind, quest.target, quest.target), 28);
        Follow(row);
        Line(line, Tr.F("<b>+{0}</b> · +{1} itibar · +{2} dostluk", Money.Format(quest.reward), quest.reputation, quest.friendship), 28, GoldInk, Align.Right);
        if (tasks.Gift(quest) is { } gift) Picture(line, gift.Icon, 68);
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
        var row = Lay(Row(face, 20, Align.Center), 46, 380, 1148, 170);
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
        Sized(chip.Rect, 0, 160);
        Picture("Icon", chip.Node, icon, TopMiddle, new(0, -52), 82);
        Fitted(Words(chip.Node, "Text", text, 34, Palette.Ink, Align.Center, BottomMiddle, new(0, 12), new(256, 50)), 18);
        chip.Rect.Scale = Vector3.Zero;
        float after = 0.35f + 0.15f * index;
        chip.Rect.ScaleTo(1, 0.35f).Ease(Ease.OutBack).Delay(after).Real().With(chip.Rect);
        Tween.After(after, () => Voice?.Coin(index + 2), chip).Real();
    }
}
