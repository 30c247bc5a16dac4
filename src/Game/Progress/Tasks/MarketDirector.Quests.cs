/*
 * Counts the shop's deeds toward tasks and quests and learns how much of each a usual day brings.
 * Scans and money changes become keys for Report; CountForQuests takes a key and runs Count, which
 * brings the book to today, then adds to the day's rate and to every open task and quest of that
 * key. InitQuests has to come first, because Safely does nothing without a book. RefreshTasks
 * passes the number of waiting rewards to the Hud when it changes.
 */
namespace Pennyway;

/// The quest book: today's tasks and the neighbours' quests, counted from everything the shop does.
partial class MarketDirector
{
    const float OldShare = 0.65f, NewShare = 0.35f;                       // of a usual day's count

    KeptSection<QuestsSave>? questStore;
    bool questsBroken, questToastQuiet;
    /// <summary>
    /// No count is -1, so the first RefreshTasks gets through to the Hud even when nothing is
    /// ready.
    /// </summary>
    int missionsReady, tasksShownReady = -1;
    bool tasksShownOpen;

    public bool TasksOpen => !questsBroken && QuestBook != null && State.Day >= MarketQuests.TasksFromDay && !Guided;
    public bool QuestsOpen => TasksOpen && State.Day >= MarketQuests.QuestsFromDay;

    void MarkQuests() => questStore?.Mark();

    partial void InitQuests()
    {
        questStore = new(saves, QuestsSave.Key, "[Quests] The quests' section could not be read (it starts empty this session)");
        QuestBook = questStore.Data;
        // Runs before anything below reads the book.
        QuestBook.Heal();
        EventBus.Subscribe<CurrencyChangedEvent>(OnQuestMoney);
        Progress.LeveledUp += QuestLevelUp;
        Safely(() => SettleFrameworkMissions(QuestBook));
        RefreshTasks();
    }

    partial void EndQuests() => EventBus.Unsubscribe<CurrencyChangedEvent>(OnQuestMoney);

    /// An error ends tasks and quests for this run; the stored book stays as it was.
    void Safely(Action step)
    {
        // After one error this stays shut for the run, so a half-done step isn't followed by
        // others.
        if (questsBroken || QuestBook == null) return;
        try { step(); }
        catch (Exception fault)
        {
            questsBroken = true;
            Device.Log("[Quests] stopped for this session", fault);
            Hud.SetMissions(false, 0);
        }
    }

    /// Brings the book to today.
    void QuestDay(QuestsSave book, bool draw)
    {
        // Rates fold even before tasks are open. Tasks are drawn when something is counted or the
        // card is opened; RefreshTasks passes draw: false and leaves that to them.
        if (book.rateDay != State.Day) FoldRates(book, State.Day);
        if (draw && book.taskDay != State.Day && TasksOpen) DrawTasks(book, State.Day);
    }

    /// What was counted on the last day enters the averages, once however many days have passed.
    void FoldRates(QuestsSave book, int day)
    {
        // A rateDay of 0 is a new book with nothing to average. If the day went back, today's
        // counts are cleared but don't enter the averages.
        bool fold = book.rateDay > 0 && book.rateDay < day;
        foreach (var rate in book.rates)
        {
            if (fold)
            {
                // The first day is taken whole; after that an average of 10 and a day of 20 give
                // 6.5 + 7 = 13.5. The two shares have to add up to 1, or averages would drift.
                rate.avg = rate.days < 1 ? rate.today : rate.avg * OldShare + rate.today * NewShare;
                rate.days++;
            }
            rate.today = 0;
        }
        if (fold) book.rateDays++;
        book.rateDay = day;
        MarkQuests();
    }

    static RateSave? RateOf(QuestsSave book, string key) => book.rates.FindLast(rate => rate.key == key);

    partial void CountForQuests(string key, int amount)
    {
        if (amount < 1 || string.IsNullOrEmpty(key)) return;
        Safely(() => Count(QuestBook!, key, amount));
    }

    void Count(QuestsSave book, string key, int amount)
    {
        // Comes first, or this amount would be added to the previous day's count and averaged with
        // it.
        QuestDay(book, draw: true);
        var rate = RateOf(book, key);
        if (rate == null) book.rates.Add(rate = new() { key = key });
        // Added as long, so a huge count stops at the greatest int instead of turning negative.
        rate.today = (int)Math.Min(int.MaxValue, (long)rate.today + amount);

        bool taskDone = false;
        foreach (var task in book.tasks)
        {
            if (task.kind != key || task.Done) continue;
            // Progress stops at the target: 8 of 10 plus 5 gives 10.
            task.progress = (int)Math.Min(task.target, (long)task.progress + amount);
            taskDone |= task.Done;
        }
        QuestSave? met = null;
        foreach (var quest in book.quests)
        {
            // The first and the last day of a quest both count.
            if (quest.kind != key || quest.Done || quest.startDay > State.Day || quest.endDay < State.Day) continue;
            quest.progress = (int)Math.Min(quest.target, (long)quest.progress + amount);
            if (quest.progress < quest.target) continue;
            quest.doneDay = State.Day;
            met = quest;
        }
        MarkQuests();
        if (met != null) QuestMet(met);
        else if (taskDone) RefreshTasks();
    }

    partial void QuestScanned(ProductDefinition product)
    {
        if (MarketQuests.GoodsKey(product) is { } key) Report(key);
    }

    /// Money that says what was done for it.
    void OnQuestMoney(CurrencyChangedEvent change)
    {
        if (change.Delta < 1 || questsBroken || economy == null || change.Currency != economy.Soft) return;
        // Takings count the cents themselves, so a sale of 1250 adds 1250. The sources below count
        // once each, whatever they paid.
        if (change.Source is "sale" or "vending") Report(MissionKeys.Takings, (int)Math.Min(int.MaxValue, change.Delta));
        else if (change.Source is "request" or "phone" or "tip" or "spill" or "combo") Report(change.Source);
    }

    /// These tasks take over from the framework's daily missions: what waits there is paid once.
    void SettleFrameworkMissions(QuestsSave book)
    {
        if (book.templateSettled) return;
        // Set before anything is claimed, so an error halfway can't lead to a second payment on
        // the next start.
        book.templateSettled = true;
        MarkQuests();
        if (missions is not { IsUnlocked: true }) return;
        long paid = 0;
        for (int i = 0; i < missions.Missions.Count; i++)
            if (missions.Missions[i] is { IsComplete: true, Claimed: false }) paid += missions.Claim(i)?.Amount ?? 0;
        if (missions.BonusReady) paid += missions.ClaimBonus()?.Amount ?? 0;
        if (paid > 0) Tween.After(2.5f, () => Hud.Toast(Tr.F("Eski görevlerin ödülü kasada: +{0}", Money.Format(paid))), Node).Real();
    }

    // The button and its card -----------------------------------------------------------------------------------------

    partial void RefreshTasks()
    {
        if (QuestBook == null) return;
        int ready = 0;
        bool open = TasksOpen;
        if (open) Safely(() =>
        {
            QuestDay(QuestBook, draw: false);
            ready = TasksReady();
        });
        // Safely has hidden the button by then; going on would show it again.
        if (questsBroken) return;
        // this.open is the class's field; the local open says whether tasks are available. Falling
        // numbers, as after a claim, bring no message.
        if (ready > missionsReady && this.open && !questToastQuiet)
        {
            Hud.Toast(Tr.Get("Görev tamamlandı! Ödülünü Görevler'den al"));
            Sounds.Mission();
            Haptics?.Play(HapticType.Light);
        }
        missionsReady = ready;
        if (open == tasksShownOpen && ready == tasksShownReady) return;
        (tasksShownOpen, tasksShownReady) = (open, ready);
        Hud.SetMissions(open, ready);
        Hud.RefreshTasksCard();
    }

    public bool OnQuestsTab { get; set; }

    public void OpenMissions()
    {
        bool quests = QuestBook?.quests.Exists(quest => quest is { Done: true, claimed: false }) == true;
        bool tasks = TaskBonusReady || QuestBook?.tasks.Exists(task => task is { Done: true, claimed: false }) == true;
        // If just one side has a reward waiting, that tab opens; with both or neither, the tab
        // from OnQuestsTab does.
        OpenTasks(quests != tasks ? quests : OnQuestsTab);
    }

    partial void OpenQuests() => OpenTasks(quests: true, quiet: true);

    public void OpenTasks(bool quests, bool quiet = false)
    {
        if (Hud.ModalOpen || !TasksOpen) return;
        if (!quiet) Sounds.Click();
        Safely(() => QuestDay(QuestBook!, draw: true));
        // Asked again because the step above may itself have failed.
        if (!questsBroken) Hud.ShowTasks(quests);
    }
}
