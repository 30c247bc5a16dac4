using static Pennyway.CardKit;

namespace Pennyway;

/// "Görevler": today's tasks and the neighbours' quests, and what can be taken for them.
sealed class TasksCard(Quests tasks) : HudPart(tasks.Shop)
{
    const float Every = 0.4f;                                             // seconds
    const int MostQuestRows = 3, MostFaces = 3;
    const float RowGap = 12, QuestHigh = 204;

    static readonly Color bonusGlow = Color.Hex("FFEEC2"), takenTint = new(0.95f, 0.95f, 0.93f), lastDayTint = Color.Hex("FFD9CF");

    sealed class TaskRow
    {
        public TaskSave? Task;
        public QuestSave? Quest;
        public Image? Fill;
        public Label? Count;
        public int Shown = -1;
        public bool WasDone;

        public int Progress => Task?.progress ?? Quest!.progress;
        public int Target => Task?.target ?? Quest!.target;
        public bool Done => Task?.Done ?? Quest!.Done;
        public string Kind => Task?.kind ?? Quest!.kind;
    }

    readonly List<TaskRow> rows = [];
    RectNode? card, body;
    Button? todayTab, neighboursTab;
    Label? todayCount, neighboursCount;
    bool onQuests;
    bool loud;                                                       // one button is
    int dayShown, questsShown;
    float nextLook;

    bool Up => card.Alive && ReferenceEquals(card, Hud.OpenCard);

    public void Show(bool quests)
    {
        var face = Hud.OpenModal(new(1500, 960));
        card = Hud.OpenCard;
        Header(face, "clipboard", Tr.Get("Görevler"), Palette.Sky);
        Hud.Close(face);
        todayTab = TaskTab("TabToday", "Bugün", 40, false, out todayCount);
        neighboursTab = TaskTab("TabQuests", "Mahalle", 380, true, out neighboursCount);
        body = UIBuild.Stretch(UIBuild.Rect("Body", face), 0, 0, 24, 226);
        ShowTab(quests, animate: true);

        Button TaskTab(string name, string text, float x, bool opens, out Label count)
        {
            var tab = UIKit.Tab(face, Tr.Get(text), false, () =>
            {
                if (onQuests == opens) return;
                Voice?.Click();
                ShowTab(opens, animate: true);
            });
            tab.Node.Name = name;
            UIBuild.Anchor(tab.Rect, TopLeft, new(x, -142), new(320, 76));
            count = UIBuild.Badge(tab.Node, Palette.Coral, Palette.Cream);
            UIBuild.Anchor((RectNode)count.Node.Parent!, Vector2.One, new(14, 18), new(52));
            return tab;
        }
    }

    public void Refresh()
    {
        if (Up) ShowTab(onQuests, animate: false);
    }

    void ShowTab(bool quests, bool animate)
    {
        onQuests = tasks.OnQuestsTab = quests;
        UIKit.SetTab(todayTab, !quests);
        UIKit.SetTab(neighboursTab, quests);
        foreach (var row in body!.Children.ToArray()) row.Destroy();
        rows.Clear();
        loud = false;
        if (tasks.Book is not { } book) return;
        if (quests) QuestRows(book, animate);
        else TaskRows(book, animate);
        bool today = book.taskDay == Shop.State.Day;
        Hud.SetBadge(todayCount, (today ? book.tasks.Count(task => task is { Done: true, claimed: false }) : 0) + (tasks.TaskBonusReady ? 1 : 0), 0);
        Hud.SetBadge(neighboursCount, book.quests.Count(quest => quest is { Done: true, claimed: false }), 0);
    }

    /// An open card follows what is counted meanwhile.
    public void Step()
    {
        if (!Up || Time.Real < nextLook || tasks.Book is not { } book) return;
        nextLook = Time.Real + Every;
        bool changed = onQuests ? book.quests.Count != questsShown : book.taskDay != dayShown;
        foreach (var row in rows) changed |= row.Done != row.WasDone;
        if (changed)
        {
            ShowTab(onQuests, animate: false);
            return;
        }
        foreach (var row in rows) if (row.Progress != row.Shown) Draw(row);
    }

    static void Draw(TaskRow row)
    {
        row.Shown = row.Progress;
        row.Count!.Text = Quests.Way(row.Kind, row.Progress, row.Target);
        UIKit.SetBar(row.Fill, row.Target < 1 ? 0 : row.Progress / (float)row.Target);
    }

    void TaskRows(QuestsSave book, bool animate)
    {
        dayShown = book.taskDay;
        Caption(body!, Tr.Get("Bugünün görevleri · yenileri yarın sabah"), 28, new(46, -2), new(1000, 40), Faded);
        int count = book.taskDay == Shop.State.Day ? book.tasks.Count : 0;
        if (count == 0)
        {
            var empty = MailPanel(body!, -56, 150);
            Icon(empty, "clipboard", LeftMiddle, new(38, 0), 96);
            Caption(empty, Tr.Get("Yarın sabah yeni görevler gelir"), 34, new(160, -48), new(1100, 56));
            return;
        }

        float high = count < 4 ? 160 : 122, top = -50;
        for (int i = 0; i < count; i++, top -= high + RowGap)
        {
            int index = i;
            var task = book.tasks[i];
            var row = MailPanel(body!, top, high);
            if (task.Done) row.Get<Image>()!.Color = DoneMint;
            var frame = UIKit.IconFrame(row, tasks.TaskPicture(task.kind, task.picture), high - 18);
            UIBuild.Anchor(frame.Rect, LeftMiddle, new(14, 0), new(high - 18));
            Caption(row, Quests.TaskLine(task), 36, new(high + 16, -12), new(700, 50));
            Measure(row, new() { Task = task }, new(high + 16, 44 - high), 500);
            if (task.claimed) Taken(row);
            else if (!task.Done) RewardTag(row, "cash_medium", Money.Whole(task.reward), 40);
            else Take(row, "Claim", $"{Tr.Get("Al")} +{Money.Whole(task.reward)}", high - 30, () =>
            {
                tasks.ClaimTask(index, ScreenRect(row).Center);
                ShowTab(false, animate: false);
            });
            if (animate) PopRow(row, i);
        }

        var bonus = MailPanel(body!, top - 4, 112);
        bonus.Get<Image>()!.Color = bonusGlow;
        Icon(bonus, "gift", LeftMiddle, new(20, 0), 92);
        Caption(bonus, Tr.F("Hepsini bitir: <b>+{0}</b> · +1 itibar", Money.Whole(book.bonus)), 36, new(138, -30), new(850, 50));
        if (book.bonusClaimed) Taken(bonus);
        else if (!tasks.TaskBonusReady) RewardTag(bonus, "clipboard", $"{Number(book.tasks.Count(task => task.claimed))}/{Number(count)}", 40);
        else Take(bonus, "Bonus", Tr.Get("Al"), 82, () =>
        {
            tasks.ClaimTaskBonus(ScreenRect(bonus).Center);
            ShowTab(false, animate: false);
        });
        if (animate) PopRow(bonus, count);
    }

    void QuestRows(QuestsSave book, bool animate)
    {
        questsShown = book.quests.Count;
        Caption(body!, Tr.Get("Mahalle görevleri · komşuların ricaları birkaç gün sürer"), 28, new(46, -2), new(1100, 40), Faded);
        float top = -50;
        int rows = Math.Min(MostQuestRows, book.quests.Count);
        for (int i = 0; i < rows; i++, top -= QuestHigh + RowGap)
        {
            var row = MailPanel(body!, top, QuestHigh);
            QuestRow(row, book.quests[i], i);
            if (animate) PopRow(row, i);
        }
        if (rows >= MostQuestRows || tasks.QuestsOpen && book.quests.Count >= tasks.QuestSlotsNow) return;

        // What will come, below those that are there
        var askers = Shop.Regulars.All.Where(someone => someone.Portrait.Alive && !book.quests.Exists(quest => tasks.QuestGiver(quest) == someone)).ToArray();
        float room = (QuestHigh + RowGap) * (MostQuestRows - rows), size = Math.Min(190, room - 80);
        var next = UIBuild.Anchor(UIBuild.Rect("Next", body!), TopMiddle, new(0, top - (room - size - 60) / 2), new(1400, size + 60));
        for (int i = 0; i < Math.Min(askers.Length, MostFaces); i++)
        {
            var face = UIBuild.Anchor(UIBuild.Rect("Face", next), TopMiddle, new((i - (Math.Min(askers.Length, MostFaces) - 1) / 2f) * (size + 10), 0), new(size));
            face.Add(new CanvasGroup { Alpha = 0.6f });
            var asker = askers[(Shop.State.Day + i) % askers.Length];
            Portrait(face, asker, Shop.Regulars.Met(asker));
        }
        Fitted(Words(next, "Line", tasks.QuestsOpen ? Tr.Get("Yeni bir rica yarın sabah gelir") : Tr.F("Mahalle görevleri {0}. günde başlar", MarketQuests.QuestsFromDay), 32, Faded, Align.Center, BottomMiddle, default, new(1300, 50)));
        if (animate) PopRow(next, rows);
    }

    void QuestRow(RectNode row, QuestSave quest, int index)
    {
        if (quest.Done) row.Get<Image>()!.Color = DoneMint;
        var plate = UIBuild.Panel("Plate", row, Plate, raycast: false).Rect;
        UIBuild.Anchor(plate, LeftMiddle, new(14, 0), new(132, QuestHigh - 20));
        if (tasks.QuestGiver(quest) is { Portrait: not null } giver) Portrait(plate, giver, known: true);
        else Picture("Icon", plate, tasks.TaskPicture(quest.kind, quest.picture), Middle, default, 100);

        var name = Shop.Quests.GiverName(quest);
        Caption(row, "<b>" + Quests.TitleOf(quest) + "</b>" + (name.Length > 0 ? "  <size=80%><color=#8A5E3E>" + name + "</color></size>" : ""), 36, new(166, -8), new(820, 48));
        var line = Caption(row, "", 28, new(166, -62), new(860, 72), Faded);
        line.LineSpacing = -20;
        TextFit.Set(line, tasks.QuestLine(quest), 28, 22, 28);
        Measure(row, new() { Quest = quest }, new(166, 44 - QuestHigh), 560);
        Words(row, "Thanks", Tr.F("<b>+{0}</b> · +{1} itibar · +{2} dostluk", Money.Format(quest.reward), quest.reputation, quest.friendship), 28, GoldInk, Align.Right, Vector2.One, new(-24, 66 - QuestHigh), new(460, 44));
        if (quest.Done)
        {
            var claim = UIBuild.Button("ClaimQuest", row, Tr.Get("Al"), loud ? Palette.Mint : Palette.Coral, 40, () => tasks.ClaimQuest(index));
            UIBuild.Anchor(claim.Rect, Vector2.One, new(-24, -14), new(240, 96));
            if (!loud) Beckon(claim);
            loud = true;
            return;
        }

        bool last = tasks.QuestDaysLeft(quest) < 2;
        var days = UIBuild.Panel("Days", row, last ? lastDayTint : Palette.Cream, raycast: false);
        UIBuild.Anchor(days.Rect, Vector2.One, new(-24, -18), new(240, 62));
        Icon(days.Node, "hourglass", LeftMiddle, new(11, 0), 46);
        var left = UIBuild.Text("Text", days.Node, last ? Tr.Get("Son gün!") : Tr.F("{0} gün kaldı", tasks.QuestDaysLeft(quest)), 28, last ? StampRed : Palette.Ink);
        UIBuild.Stretch(left.Rect, 62, 10);
    }

    /// A bar with its count beside it, which the open card keeps up to date.
    void Measure(RectNode row, TaskRow view, Vector2 at, float width)
    {
        view.WasDone = view.Done;
        var bar = UIKit.Bar(row, view.Done ? Palette.Mint : Palette.Sky, out view.Fill);
        UIBuild.Anchor(bar, TopLeft, at, new(width, 30));
        view.Count = Words(row, "Count", "", 28, Palette.Ink, Align.Left, TopLeft, new(at.X + width + 16, at.Y + 6), new(230, 40));
        Draw(view);
        rows.Add(view);
    }

    static void RewardTag(RectNode row, string icon, string amount, float size)
    {
        var tag = UIBuild.Anchor(UIBuild.Rect("Reward", row), RightMiddle, new(-20, 0), new(216, 84));
        Icon(tag, icon, LeftMiddle, new(1, 0), 76);
        var text = UIBuild.Text("Amount", tag, amount, size, GoldInk, Align.Left);
        text.Bold = true;
        UIBuild.Stretch(Fitted(text, 24).Rect, 88);
    }

    void Take(RectNode row, string name, string text, float high, Action press)
    {
        var take = UIBuild.Button(name, row, text, loud ? Palette.Mint : Palette.Coral, 36, press);
        UIBuild.Anchor(take.Rect, RightMiddle, new(-20, 0), new(280, high));
        FitLabel(take, 24, 36);
        if (!loud) Beckon(take);
        loud = true;
    }

    static void Taken(RectNode row)
    {
        row.Get<Image>()!.Color = takenTint;
        var stamp = UIBuild.Panel("Taken", row, Palette.Mint, raycast: false);
        UIBuild.Anchor(stamp.Rect, new(1, 0.5f), new(-20, 0), new(200, 64));
        var text = UIBuild.Text("Text", stamp.Node, "✓ " + Tr.Get("Alındı"), 30, Color.White);
        UIBuild.Stretch(text.Rect, 8, 8);
        UIKit.OnColour(text, Palette.Mint, 0.22f);
    }

    static void PopRow(RectNode row, int index)
    {
        row.Scale = Vector3.Zero;
        row.ScaleTo(1, 0.3f).Ease(Ease.OutBack).Delay(0.08f + 0.05f * index).Real().With(row);
    }

    /// A neighbour says thanks for a quest.
    public void ShowThanks(QuestSave quest, Action closed)
    {
        var face = Hud.OpenModal(new(1240, 800));
        if (face.Parent!.Get<Image>() is { } paper) paper.Color = LetterPaper;
        Rays(face, new(0, 300), 1300, new Color(1, 0.93f, 0.7f).With(0.45f));
        var plate = UIBuild.Panel("Plate", face, Plate, raycast: false).Rect;
        UIBuild.Anchor(plate, TopLeft, new(50, -40), new(200, 230));
        if (tasks.QuestGiver(quest) is { Portrait: not null } giver) Portrait(plate, giver, known: true);
        else Picture("Icon", plate, Catalog.Icon("home", "flower"), Middle, default, 150);
        string name = Shop.Quests.GiverName(quest), title = Quests.TitleOf(quest);
        Words(face, "Title", Tr.Get("Teşekkürler!"), 64, Palette.Coral, Align.Left, TopLeft, new(290, -50), new(880, 84)).Bold = true;
        Words(face, "From", name.Length > 0 ? name + "  ·  " + title : title, 36, Palette.Ink, Align.Left, TopLeft, new(290, -142), new(880, 50));
        var words = Words(face, "Words", "", 36, Palette.Ink, Align.TopLeft, TopLeft, new(290, -206), new(880, 120));
        words.Wrap = Wrap.Normal;
        TextFit.Set(words, "<i>" + Tr.F("\"{0}\" senin sayende harika geçti. Bütün mahalle sana minnettar!", title) + "</i>", 36, 26, 36);
        var row = UIBuild.Anchor(UIBuild.Rect("Thanks", face), TopMiddle, new(0, -380), new(1100, 170));
        ThanksChip(row, 0, Catalog.Icon("cash_medium", "piggy"), "+" + Money.Format(quest.reward));
        ThanksChip(row, 1, Catalog.Icon("star"), Tr.F("+{0} itibar", quest.reputation));
        ThanksChip(row, 2, Catalog.Heart, Tr.F("+{0} dostluk", quest.friendship));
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
        UIBuild.Anchor(chip.Rect, Middle, new(360 * (index - 1), 0), new(330, 150));
        Picture("Icon", chip.Node, icon, TopMiddle, new(0, -50), 76);
        Words(chip.Node, "Text", text, 34, Palette.Ink, Align.Center, BottomMiddle, new(0, 12), new(310, 50));
        chip.Rect.Scale = Vector3.Zero;
        float after = 0.35f + 0.15f * index;
        chip.Rect.ScaleTo(1, 0.35f).Ease(Ease.OutBack).Delay(after).Real().With(chip.Rect);
        Tween.After(after, () => Voice?.Coin(index + 2), chip).Real();
    }
}
