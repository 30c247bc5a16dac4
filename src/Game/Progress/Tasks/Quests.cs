/*
 * Keeps the book of tasks and quests in step with the day and with what the shop reports. Counted
 * passes a deed to Count, which adds it to today's rate and to matching tasks and quests, then
 * announces what was met. QuestDay comes before any counting: on a new day it folds the last rates
 * into averages and, if asked, draws tasks sized by them. Start opens the book, and until then
 * Safely does nothing; after an error it does nothing for the rest of the session.
 */
namespace Pennyway;

/// <summary>The quest book: today's tasks and the neighbours' quests, counted from everything the shop does.</summary>
public sealed partial class Quests(ShopDirector shop) : Feature(shop)
{
    const float OldShare = 0.65f;                                         // of a usual day's count
    const float NewShare = 0.35f;                                         // of it, for the last day

    KeptSection<QuestsSave>? questStore;
    bool questsBroken;
    /// <summary>
    /// No real count is -1, so the first RefreshTasks with a book gets through to the button.
    /// </summary>
    int tasksShownReady = -1;
    bool tasksShownOpen;
    TasksCard? card;

    TasksCard Card => card ??= new(this);

    /// <summary>The ways to where tasks are done.</summary>
    public TaskWays Ways { get; } = new(shop);

    /// <summary>The record of tasks and quests; none until the shop has started.</summary>
    public QuestsSave? Book => questStore?.Data;

    bool TasksOpen => !questsBroken && Book != null && State.Day >= TaskTable.TasksFromDay && !Shop.Guided;
    public bool QuestsOpen => TasksOpen && State.Day >= TaskTable.QuestsFromDay;

    void MarkQuests() => questStore?.Mark();

    public override void Start()
    {
        Hud.Rounds.Add(NewsAt.Tasks, "clipboard", Tr.Get("Görevler"), OpenWhereDone);
        questStore = new(Shop.Saves, QuestsSave.Key, "[Quests] The quests' section could not be read (it starts empty this session)");
        Book!.Heal();
        TurnGiftsIntoMoney(Book);
        Progress.LeveledUp += QuestLevelUp;
        RefreshTasks();
    }

    public override void Step() => card?.Step();

    // An error ends tasks and quests for this run; the stored book stays as it was.
    void Safely(Action step)
    {
        if (questsBroken || Book == null) return;
        try { step(); }
        catch (Exception fault)
        {
            // Set before anything else, so later steps are refused and TasksOpen turns false.
            questsBroken = true;
            Device.Log("[Quests] stopped for this session", fault);
            Hud.Rounds.Set(NewsAt.Tasks, has: false, 0);
        }
    }

    // Brings the book to today.
    void QuestDay(QuestsSave book, bool draw)
    {
        if (book.rateDay != State.Day) FoldRates(book, State.Day);
        if (draw && book.taskDay != State.Day && TasksOpen) DrawTasks(book, State.Day);
    }

    // What was counted on the last day enters the averages, once however many days have passed.
    void FoldRates(QuestsSave book, int day)
    {
        // A new book has rateDay 0 and nothing to fold. Then, or if the noted day lies ahead,
        // today's counts are only cleared and the day is set.
        bool fold = book.rateDay > 0 && book.rateDay < day;
        foreach (var rate in book.rates)
        {
            if (fold)
            {
                // The first day is taken as it is. After that an average of 20 and a day of 40
                // give 13 + 14 = 27; a day without the deed counts as 0 and pulls the average
                // down.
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

    public override void Counted(string what, int amount)
    {
        if (amount < 1 || string.IsNullOrEmpty(what)) return;
        Safely(() => Count(Book!, what, amount));
    }

    void Count(QuestsSave book, string key, int amount)
    {
        // Must come first: otherwise this amount would be added to the last day's rate and card.
        QuestDay(book, draw: true);
        var rate = RateOf(book, key);
        if (rate == null) book.rates.Add(rate = new() { key = key });
        // Added as long and cut to the largest int, so a huge count can't wrap round to a negative
        // one.
        rate.today = (int)Math.Min(int.MaxValue, (long)rate.today + amount);

        TaskSave? done = null;
        foreach (var task in book.tasks)
        {
            if (task.kind != key || task.Done) continue;
            task.progress = (int)Math.Min(task.target, (long)task.progress + amount);
            if (task.Done) done = task;
        }
        QuestSave? met = null;
        foreach (var quest in book.quests)
        {
            if (quest.kind != key || quest.Done || quest.startDay > State.Day || quest.endDay < State.Day) continue;
            quest.progress = (int)Math.Min(quest.target, (long)quest.progress + amount);
            if (quest.progress < quest.target) continue;
            // Keeps the quest done from here on and starts the wait after which QuestsMorning pays
            // it by itself.
            quest.doneDay = State.Day;
            met = quest;
        }
        MarkQuests();
        if (done != null && book.tasksTaken < 1) WriteOfFirstTask();
        // One deed can finish several things, but only one is announced: a quest goes before a
        // task, and the last one found before the others. The rest still show up as ready.
        if (met != null) OnQuestMet(met);
        else if (done != null) OnTaskMet(done);
    }

    void WriteOfFirstTask() => Shop.Diary.Write("first_task",
        Tr.Get("İlk görevimizi bitirdik. Ben de yattığım yerden destek oldum."), "clipboard", told: true);

    void OnTaskMet(TaskSave task)
    {
        RefreshTasks();
        if (!Shop.Day.Underway) return;
        // The text is made when the toast's turn comes, and is null if the reward was taken
        // meanwhile.
        Hud.ToastLater(() => task.claimed ? null : Tr.F("\"{0}\", bu da tamam", TaskTable.Task(task.kind)?.Line(task.target)));
        Sounds.TaskDone();
        Haptics?.Play(HapticType.Light);
    }

    public void OnSold(ProductDefinition product)
    {
        if (TaskTable.GoodsKey(product) is { } key) Shop.Report(key);
    }

    // The button and its card -----------------------------------------------------------------------------------------

    public void RefreshTasks()
    {
        if (Book == null) return;
        int ready = 0;
        bool open = TasksOpen;
        if (open) Safely(() =>
        {
            // Draws nothing, since DrawTasks itself ends by calling this method; it only makes
            // sure the rates belong to today.
            QuestDay(Book, draw: false);
            ready = TasksReady();
        });
        // Safely swallows an error from the step above and has hidden the button by then, so the
        // numbers here must not bring it back.
        if (questsBroken) return;
        if (open == tasksShownOpen && ready == tasksShownReady) return;
        (tasksShownOpen, tasksShownReady) = (open, ready);
        Hud.Rounds.Set(NewsAt.Tasks, open, ready);
        Card.Refresh();
    }

    public bool OnQuestsTab { get; set; }

    void OpenWhereDone()
    {
        bool quests = Book?.quests.Exists(static quest => quest.Done) == true;
        bool tasks = TaskBonusReady || Book?.tasks.Exists(task => task is { Done: true, claimed: false }) == true;
        // If just one side has something to collect, that side opens; with both or neither, the
        // tab in OnQuestsTab does.
        OpenTasks(quests != tasks ? quests : OnQuestsTab);
    }

    public void OpenQuests() => OpenTasks(quests: true, quiet: true);

    void OpenTasks(bool quests, bool quiet = false)
    {
        if (Hud.ModalOpen || !TasksOpen) return;
        if (!quiet) Sounds.Click();
        State.Once(FirstLooks.Tasks);
        // The day may have changed with no deed counted yet, so today's card is drawn before it is
        // shown.
        Safely(() => QuestDay(Book!, draw: true));
        if (!questsBroken) Card.Show(quests);
    }

    public override IEnumerable<Finding> Check()
    {
        if (questsBroken || Book is not { } book) yield break;
        foreach (var task in book.tasks)
        {
            if (task.target < 1 || task.reward < 1) yield return $"The task {task.kind} asks for {task.target} and pays {task.reward}";
            if (task.claimed && !task.Done) yield return $"The task {task.kind} was paid at {task.progress} of {task.target}";
        }
        // DrawTasks takes a drawn kind out of the running, so a kind found twice means that the
        // book breaks this rule.
        if (book.tasks.DistinctBy(static task => task.kind).Count() < book.tasks.Count) yield return "Two of today's tasks are the same";
    }
}
