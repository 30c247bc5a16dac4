/*
 * Draws the day's small tasks, sizes them and pays for them. DrawTasks first settles the old card,
 * then reads the shelves, picks possible kinds by weight and gives each a target from DayRate. The
 * player takes rewards through ClaimTask and, once all are taken, ClaimTaskBonus; SettleTasks pays
 * what was met but left lying when the next card is drawn. The shelf counts, QuestKindPossible and
 * DayRate also serve the neighbours' quests.
 */
namespace Pennyway;

// Three or four small tasks a day, of kinds that the shop can do and sized by its usual days.
partial class Quests
{
    const float TiredKindWeight = 0.35f;                                  // weight of a kind that was asked yesterday
    const float TaskShare = 0.08f;                                        // of a day's money
    const float BonusTaskShare = 0.15f;                                   // the same, for a full card
    const int LeastTaskReward = 2000;                                     // cents
    const int LeastTaskBonus = 4000;                                      // cents
    const int TaskPoints = 10;                                            // points on the season card
    const int BonusPoints = 20;                                           // the same, for a full card
    const int DayMoneyBase = 2000;                                        // cents that a small shop takes
    const int DayMoneyLevel = 2500;                                       // cents more for each level
    const int DayMoneyLevels = 60;                                        // that count so

    /// <summary>
    /// A snapshot from the last ReadShelves, not a live count, so that method has to run before
    /// anything here is relied on.
    /// </summary>
    readonly Dictionary<string, int> shelfGoods = new(StringComparer.Ordinal);            // compartments of each kind of goods
    readonly Dictionary<string, string> shelfSample = new(StringComparer.Ordinal);        // a product of each
    int shelfTotal;

    int Goods(string key) => shelfGoods.GetValueOrDefault(key);
    /// <summary>
    /// The floor grows with the level, so rewards hold up after poor days: level 10 gives at least
    /// 27000 cents, and from level 60 on it stays at 152000.
    /// </summary>
    int DayMoney => Math.Max(State.UsualTakings, DayMoneyBase + DayMoneyLevel * Math.Min(Progress.Level, DayMoneyLevels));

    void ReadShelves()
    {
        shelfGoods.Clear();
        shelfSample.Clear();
        shelfTotal = 0;
        foreach (var unit in Grid.Units)
            foreach (var section in unit.Sections)
            {
                // Compartments that are empty or hold goods without a key stay out of the total
                // too, so the shares in DayRate are parts of the keyed goods alone.
                if (section.Product is not { } product || TaskTable.GoodsKey(product) is not { } key) continue;
                shelfGoods[key] = Goods(key) + 1;
                shelfSample.TryAdd(key, product.Id);
                shelfTotal++;
            }
    }

    /// <summary>
    /// A quest has days to be done in and a task only today, so the two are judged differently.
    /// Goods need two compartments for a quest and one for a task; regulars need three already met
    /// for a quest, but one still to come today for a task. Keys without an arm of their own depend
    /// on what the shop's features offer.
    /// </summary>
    bool QuestKindPossible(string key, bool forQuest) => key switch
    {
        Deeds.PetCat => Shop.Cat.Alive,
        Deeds.Serve or Deeds.Takings or Deeds.Sell or Deeds.GetTip => true,
        Deeds.OrderBoxes or Deeds.GiveChange or Deeds.FillShelf => true,
        Deeds.ServeRegular => forQuest ? Shop.Regulars.MetCount > 2 : Shop.Visits.ToCome > 0,
        Deeds.ScanRun => RunsCome,
        _ when key.StartsWith("sell_", StringComparison.Ordinal) => Goods(key) >= (forQuest ? 2 : 1),
        _ => (forQuest || !WaitsForTomorrow(key)) && Shop.Features.Offers(key),
    };

    // What grows needs the night, and has drunk for today, by hand or in the rain.
    bool WaitsForTomorrow(string key) => key switch
    {
        Deeds.WaterPots => !Shop.Garden.Thirsty.Any(),
        Deeds.Harvest => Shop.Garden.Ripe == 0,
        _ => false,
    };

    // Whether runs of scans come on most days; until that is known, whether the player scans at all.
    bool RunsCome => Book!.rateDays > 1 ? RateOf(Book, Deeds.ScanRun)?.avg >= 0.6f : !Shop.Staff.Employs(StaffRole.Cashier);

    // Work that the staff do today is rarely asked of the player.
    float TaskWeight(string key) => key switch
    {
        Deeds.FillShelf when Shop.Staff.Works(StaffRole.Stocker) => 0.35f,
        Deeds.GiveChange when Shop.Tills.Auto || Shop.Staff.Works(StaffRole.Cashier) => 0.3f,
        Deeds.OrderBoxes when Shop.Staff.Works(StaffRole.Clerk) => 0.4f,
        _ => 1,
    };

    // How much of this a usual day brings.
    float DayRate(QuestsSave book, string key)
    {
        int level = Progress.Level;
        var takings = key == Deeds.Takings ? State.UsualTakings : 0;
        float usual = takings >= 1 ? takings : TaskTable.Fallback(key, level);
        if (key.StartsWith("sell_", StringComparison.Ordinal))
        {
            // Goods on 3 of 12 counted compartments get a quarter of the fallback for all sales.
            // With nothing counted, a tenth is taken, which also avoids dividing by zero.
            var share = shelfTotal > 0 ? Goods(key) / (float)shelfTotal : 0.1f;
            usual = TaskTable.Fallback(Deeds.Sell, level) * share;
        }
        // The shop's own average is used after two folded days, but not below 40% of the usual
        // amount: an average of 5 against a usual 20 gives 8.
        return RateOf(book, key) is { days: >= 2 } rate ? MathF.Max(rate.avg, 0.4f * usual) : usual;
    }

    int TaskTarget(QuestsSave book, TaskTable.TaskKind kind)
    {
        float raw = DayRate(book, kind.Key) * kind.Share;
        int target = Math.Clamp(kind.Cents ? TaskTable.NiceCents(raw) : TaskTable.Nice(raw), kind.Min, kind.Max);
        // These kinds are bound by what today holds. Two regulars are asked for only if the target
        // and the visits to come both allow it, and a harvest can't exceed what is ripe, which is
        // above zero because QuestKindPossible has checked it.
        return kind.Key switch
        {
            Deeds.ServeRegular => Math.Min(target, Shop.Visits.ToCome) < 2 ? 1 : 2,
            Deeds.WaterPots => 1,
            Deeds.Harvest => Math.Min(target, Shop.Garden.Ripe),
            _ => target,
        };
    }

    /// <summary>
    /// An empty answer is allowed: TaskPicture then shows the icon of the kind.
    /// </summary>
    string PictureFor(string key) => key switch
    {
        Deeds.MakeDrink => Catalog.Products.Find(static product => product.Brewed)?.Id ?? "",
        Deeds.Bake => Catalog.Products.Find(static product => product.Baked)?.Id ?? "",
        _ => shelfSample.GetValueOrDefault(key, ""),
    };

    void DrawTasks(QuestsSave book, int day)
    {
        // Has to come before the list is cleared, or rewards met but not taken would be lost. The
        // kinds are noted before that as well, to make them rarer in this draw.
        SettleTasks(book);
        book.lastKinds = [.. book.tasks.Select(task => task.kind)];
        book.tasks.Clear();
        (book.taskDay, book.bonusClaimed) = (day, false);
        ReadShelves();

        List<(TaskTable.TaskKind Kind, float Weight)> open = [];
        foreach (var kind in TaskTable.Tasks)
        {
            if (!QuestKindPossible(kind.Key, forQuest: false)) continue;
            open.Add((kind, kind.Weight * TaskWeight(kind.Key) * (book.lastKinds.Contains(kind.Key) ? TiredKindWeight : 1)));
        }

        int count = TaskTable.TasksPerDay(Progress.Level);
        // Each task of the day pays the same. With 27000 cents of day money that is 2160 before
        // rounding, and the bonus below is 4050.
        int reward = Math.Max(LeastTaskReward, TaskTable.NiceCents(DayMoney * TaskShare));
        while (book.tasks.Count < count && open.Count > 0)
        {
            var kind = open[Dice.Free.Draw(open, static row => row.Weight)].Kind;
            // The drawn kind leaves, and with it the others of its group, so one card has no two
            // tasks of a group. Kinds in Group.None don't shut each other out. If the list runs
            // dry, the card is shorter.
            open.RemoveAll(row => row.Kind == kind || kind.Group != TaskTable.Group.None && row.Kind.Group == kind.Group);
            book.tasks.Add(new() { kind = kind.Key, target = TaskTarget(book, kind), reward = reward, picture = PictureFor(kind.Key) });
        }
        book.bonus = Math.Max(LeastTaskBonus, TaskTable.NiceCents(DayMoney * BonusTaskShare));
        MarkQuests();
        RefreshTasks();
    }

    // Today's tasks that aren't done yet.
    IEnumerable<TaskSave> Left =>
        Book is { } book && book.taskDay == State.Day ? book.tasks.Where(static task => !task.Done) : [];

    /// <summary>The task of today that still asks for this deed.</summary>
    public TaskSave? Asking(string key) => Left.FirstOrDefault(task => task.kind == key);

    // What was met yesterday and not taken is paid by itself.
    void SettleTasks(QuestsSave book)
    {
        int sum = 0;
        foreach (var task in book.tasks)
        {
            if (!task.Done || task.claimed) continue;
            TakeReward(book, task);
            sum += task.reward;
        }
        // It is enough here that all tasks are done, as the loop above has just claimed them.
        // Unlike a bonus taken by hand, this one adds no season points.
        if (book.tasks.Count > 0 && !book.bonusClaimed && book.bonus > 0 && book.tasks.TrueForAll(task => task.Done))
        {
            book.bonusClaimed = true;
            book.bonusesTaken++;
            Shop.Reputation.Add(1);
            sum += book.bonus;
        }
        if (sum < 1) return;
        MarkQuests();
        Shop.Purse.Give(sum, MoneyReason.Task);
        Shop.TodayNote.Tell(TodayNote.PaidIcon, Tr.F("Dünkü görevlerin ödülü kasaya eklendi: +{0}", Money.Whole(sum)));
    }

    /// <summary>
    /// Asks for claimed tasks, not just done ones, so the bonus appears after the last reward is
    /// taken. An empty card has none.
    /// </summary>
    public bool TaskBonusReady =>
        Book is { tasks.Count: > 0, bonusClaimed: false } book
        && book.taskDay == State.Day
        && book.tasks.TrueForAll(task => task.claimed);

    int TasksReady()
    {
        int ready = TaskBonusReady ? 1 : 0;
        // An old card that hasn't been replaced yet is left out, while done quests count on
        // whatever day they were met.
        if (Book!.taskDay == State.Day) ready += Book.tasks.Count(task => task is { Done: true, claimed: false });
        return ready + Book.quests.Count(static quest => quest.Done);
    }

    public void ClaimTask(int index, Vector2 from)
    {
        if (Book is not { } book || book.tasks.ElementAtOrDefault(index) is not { Done: true, claimed: false } task) return;
        TakeReward(book, task);
        MarkQuests();
        Shop.Purse.Earn(task.reward, MoneyReason.Task, from);
        Shop.SeasonStamps.Add(TaskPoints);
        Sounds.Coin(index + 2);
        Haptics?.Play(HapticType.Success);
        RefreshTasks();
    }

    /// <summary>
    /// Only marks and counts; the caller pays the money. Count reads tasksTaken to tell whether a
    /// first task is still to be celebrated.
    /// </summary>
    static void TakeReward(QuestsSave book, TaskSave task)
    {
        task.claimed = true;
        book.tasksTaken++;
    }

    public void ClaimTaskBonus(Vector2 from)
    {
        if (!TaskBonusReady) return;
        Book!.bonusClaimed = true;
        Book.bonusesTaken++;
        MarkQuests();
        Shop.Purse.Earn(Book.bonus, MoneyReason.TaskBonus, from);
        Shop.SeasonStamps.Add(BonusPoints);
        Shop.Reputation.Add(1);
        Sounds.Medal();
        Haptics?.Play(HapticType.Success);
        Shop.Joy.Confetti();
        RefreshTasks();
    }

    public static string TaskLine(TaskSave task)
    {
        const string once = " ×1";
        var line = TaskTable.Task(task.kind)?.Line(task.target) ?? task.kind;
        // A single deed reads better without its number. The blank in the ending leaves " ×11"
        // whole.
        return line.EndsWith(once, StringComparison.Ordinal) ? line[..^once.Length] : line;
    }

    public static bool InCents(string kind) => TaskTable.Task(kind)?.Cents == true;

    /// <summary>How far something has got, "12 / 30".</summary>
    public static string ProgressText(string kind, int progress, int target)
    {
        progress = Math.Min(progress, target);
        // Whole-number division drops the odd cents, so 1299 shows as 1200 and the text doesn't
        // run ahead of the real progress.
        if (InCents(kind)) return $"{Money.Whole(progress / 100 * 100)} / {Money.Whole(target)}";
        return $"{CardKit.Number(progress)} / {CardKit.Number(target)}";
    }

    public Sprite? TaskPicture(string kind, string picture) =>
        Catalog.Product(picture)?.Icon ?? Catalog.Icon(TaskTable.Task(kind)?.Icon ?? "clipboard", "clipboard");
}
