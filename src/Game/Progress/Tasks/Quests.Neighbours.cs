/*
 * Runs favours that last several days, from the offer to the thanks. QuestsMorning pays met quests
 * that nobody collected, drops those out of time and may call OfferQuest, which draws a quest by
 * weight and lets MakeQuest fix its days, target and reward. Count adds the progress and calls
 * OnQuestMet at the target. PayQuest hands out the reward, for the morning or for ClaimQuest. The
 * shelf counts from ReadShelves must be fresh before a quest is judged or sized.
 */
namespace Pennyway;

// Favours that regulars ask for over several days, and how they say thanks.
partial class Quests
{
    const int RecentQuests = 8;                                           // that are seldom asked for again
    const float RecentWeight = 0.1f;                                      // of another quest's
    const int FewestDays = 4;                                             // to do what is asked
    const int MostDays = 14;
    const int LongQuestDays = 9;                                          // days: one more point for the shop's good name
    const int LongFromLevel = 15;
    const float LongFactor = 1.4f;                                        // of its days, from that level on
    const float AskedShare = 0.55f;                                       // of what a usual day brings
    const float ThanksShare = 0.14f;                                      // of a day's money, for each day
    const int LeastThanks = 10000;                                        // cents
    const int QuestFriendship = 4;                                        // points
    const int QuestPoints = 40;                                           // points on the season card
    const int ThanksTries = 20;                                           // to find a free screen

    public int QuestSlotsNow => TaskTable.QuestSlots(Progress.Level);
    /// <summary>
    /// The last day still counts, hence the 1: with endDay 12 this gives 3 on day 10, 1 on day 12
    /// and 0 afterwards.
    /// </summary>
    public int QuestDaysLeft(QuestSave quest) => Math.Max(0, quest.endDay - State.Day + 1);
    public string QuestLine(QuestSave quest)
    {
        var line = TaskTable.Quest(quest.id)?.Line(quest.target) ?? TaskTable.Task(quest.kind)?.Line(quest.target) ?? "";
        var rests = quest is { Done: false, kind: Deeds.WaterPots } && RainCalendar.Rainy(State.Day);
        return rests ? $"{line}\n{Garden.NoThirst}" : line;
    }

    public RegularDefinition? QuestGiver(QuestSave quest) => Shop.Regulars.Find(TaskTable.Quest(quest.id)?.Giver);
    public string GiverName(QuestSave quest) => QuestGiver(quest)?.Name ?? "";
    public static string TitleOf(QuestSave quest) => TaskTable.Quest(quest.id)?.Title ?? quest.id;

    /// <summary>The open quest that is closest to done, of those that go on today.</summary>
    public QuestSave? Closest => Book?.quests
        .Where(quest => quest.Done || !WaitsForTomorrow(quest.kind))
        .MaxBy(quest => quest.progress / (float)Math.Max(1, quest.target));

    public void QuestsMorning() => Safely(() =>
    {
        var book = Book!;
        QuestDay(book, draw: true);
        if (!QuestsOpen) return;
        // Goes backwards, because RemoveAt shifts the quests behind the one removed.
        for (int i = book.quests.Count - 1; i >= 0; i--)
        {
            var quest = book.quests[i];
            // A met quest can be collected by hand on the day it is done and on the next: one done
            // on day 5 is paid by itself on the morning of day 7.
            if (quest is { Done: true, doneDay: > 0 } && quest.doneDay + 1 < State.Day)
            {
                book.quests.RemoveAt(i);
                PayQuest(book, quest);
                Shop.TodayNote.Tell(TodayNote.PaidIcon,
                    Tr.F("\"{1}\" için {0} teşekkür etti: +{2}", GiverName(quest), TitleOf(quest), Money.Whole(quest.reward)));
            }
            else if (!quest.Done && quest.endDay < State.Day)
            {
                book.quests.RemoveAt(i);
                book.questsExpired++;
                Recent(book, quest.id);
                Shop.TodayNote.Tell("hourglass", Tr.F("\"{0}\" yetişmedi, canın sağ olsun", TitleOf(quest)));
            }
        }
        // One quest at most is offered in a morning, and only into a free slot. The next day is
        // set below even if nothing fitted.
        if (State.Day >= book.nextQuestDay && book.quests.Count < QuestSlotsNow) OfferQuest(book);
        book.nextQuestDay = Math.Max(book.nextQuestDay, State.Day + 1);   // a restart later today is no new morning
        MarkQuests();
        RefreshTasks();
    });

    void OfferQuest(QuestsSave book)
    {
        ReadShelves();
        List<(TaskTable.QuestKind Quest, float Weight)> fitting = [];
        foreach (var quest in TaskTable.Quests)
        {
            if (!quest.Suits(State.Day) || quest.Level > Progress.Level) continue;
            if (Shop.Regulars.Find(quest.Giver) is not { } giver || giver.UnlockLevel > Progress.Level) continue;
            // One deed adds to each running quest of its kind, so a second quest of the same kind
            // is kept out, not just the same id.
            if (book.quests.Exists(running => running.id == quest.Id || running.kind == quest.Key)) continue;
            if (QuestKindPossible(quest.Key, forQuest: true))
                fitting.Add((quest, (Shop.Regulars.Met(giver) ? 2 : 1) * (book.recent.Contains(quest.Id) ? RecentWeight : 1)));
        }
        if (fitting.Count == 0) return;

        // A giver already met doubles the weight and a recent quest has a tenth of it, so a recent
        // quest of a met regular weighs 0.2, against 2 for a fresh one.
        var made = MakeQuest(book, fitting[Dice.Free.Draw(fitting, static row => row.Weight)].Quest);
        book.quests.Add(made);
        Shop.TodayNote.Tell("home", Tr.F("{0} senden yardım istedi: {1}", GiverName(made), TitleOf(made)));
        Sounds.Letter();
    }

    QuestSave MakeQuest(QuestsSave book, TaskTable.QuestKind quest)
    {
        // Target, thanks and reputation are all made from these stretched days. From level 15 on,
        // 9 days become 12.6, so 13, and 12 become 16.8, cut to 14.
        int days = Math.Clamp(Maths.Round(quest.Days * (Progress.Level < LongFromLevel ? 1 : LongFactor)), FewestDays, MostDays);
        return new()
        {
            id = quest.Id, kind = quest.Key, target = QuestTarget(book, quest.Key, days), picture = PictureFor(quest.Key),
            startDay = State.Day, endDay = State.Day + days - 1,
            reward = ThanksFor(days), reputation = days > LongQuestDays ? 3 : 2, friendship = QuestFriendship,
        };
    }

    int QuestTarget(QuestsSave book, string key, int days)
    {
        // One dry day is left spare, and about 70% of the days is the most that is asked: 10 days
        // with 7 dry ask for 6, with 10 dry for 7 and not 9. At least 1 is asked, even if it rains
        // throughout.
        if (key == Deeds.WaterPots) return Math.Clamp(DryDays(days) - 1, 1, Maths.Round(days * 0.7f));
        var amount = DayRate(book, key) * days * AskedShare;
        return Math.Max(TaskTable.QuestMin(key), InCents(key) ? TaskTable.NiceCents(amount) : TaskTable.Nice(amount));
    }

    // How many of the next days are dry: on the others the rain waters the garden.
    int DryDays(int days) => Enumerable.Range(State.Day, days).Count(static day => !RainCalendar.Rainy(day));

    /// <summary>
    /// With 50000 cents of day money, 5 days give 35000 before rounding; with 10000, 4 days give
    /// 5600, which is lifted to LeastThanks.
    /// </summary>
    int ThanksFor(int days) => Math.Max(LeastThanks, TaskTable.NiceCents(days * DayMoney * ThanksShare));

    // Neighbours once promised a piece for the flat, and less money.
    void TurnGiftsIntoMoney(QuestsSave book)
    {
        foreach (var quest in book.quests)
        {
            if (quest.gift.Length == 0) continue;
            quest.gift = "";
            // Uses the quest's own days, both ends counted, and can only raise what was promised.
            // The gift emptied above keeps this from happening twice.
            quest.reward = Math.Max(quest.reward, ThanksFor(quest.endDay - quest.startDay + 1));
            MarkQuests();
        }
    }

    void OnQuestMet(QuestSave quest)
    {
        Sounds.TaskDone();
        Haptics?.Play(HapticType.Success);
        Hud.Toast(Tr.F("{0}: \"{1}\" tamam! Teşekkürünü Görevler'den al", GiverName(quest), TitleOf(quest)));
        RefreshTasks();
    }

    /// <summary>
    /// The caller must take the quest off the list first, since nothing here marks it as paid.
    /// </summary>
    void PayQuest(QuestsSave book, QuestSave quest)
    {
        book.questsDone++;
        Recent(book, quest.id);
        MarkQuests();
        Shop.Purse.Earn(quest.reward, MoneyReason.Quest);
        Shop.SeasonStamps.Add(QuestPoints);
        Shop.Reputation.Add(quest.reputation);
        if (QuestGiver(quest) is { } giver && quest.friendship > 0) Shop.Regulars.AddPoints(giver, quest.friendship);
        if (book.questsDone != 1) return;
        Shop.Diary.Write("first_quest", Tr.F("İlk ricayı yerine getirdik: {0} çok sevindi!", GiverName(quest)), "home");
    }

    /// <summary>
    /// Taking the id out before adding it keeps it in the list once and moves it to the end, so
    /// what is cut from the front was used longest ago.
    /// </summary>
    static void Recent(QuestsSave book, string id)
    {
        book.recent.Remove(id);
        book.recent.Add(id);
        if (book.recent.Count > RecentQuests) book.recent.RemoveRange(0, book.recent.Count - RecentQuests);
    }

    public void ClaimQuest(int index)
    {
        if (Book is not { } book || book.quests.ElementAtOrDefault(index) is not { Done: true } quest) return;
        book.quests.Remove(quest);
        PayQuest(book, quest);
        RefreshTasks();
        Hud.CloseModal();
        Sounds.Goal();
        Shop.Joy.Confetti();
        Haptics?.Play(HapticType.Success);
        ThankSoon(quest, 0);
    }

    // The thanks wait for a free screen, but not for ever: they are paid already.
    void ThankSoon(QuestSave quest, int tries) => Tween.After(tries == 0 ? 0.25f : 0.6f, () =>
    {
        // Looks first after 0.25 seconds, then up to 20 times more, 0.6 apart, so the thanks are
        // given up after about 12 seconds.
        if (!Hud.ModalOpen && Shop.Levels.Waiting == 0) Card.ShowThanks(quest, () => OpenTasks(quests: true));
        else if (tries < ThanksTries) ThankSoon(quest, tries + 1);
    }, Shop.Node).Real();

    // Levels beyond the shop's content bring a gift, once each.
    void QuestLevelUp(int level, List<UnitKind> units)
    {
        // giftLevel is the highest level rewarded so far. It is raised before the money is given,
        // so the same level announced again pays nothing.
        if (level <= TaskTable.ContentLevel || Book is not { } book || book.giftLevel >= level) return;
        book.giftLevel = level;
        MarkQuests();
        Shop.Purse.Earn(TaskTable.LevelGift(level, State.UsualTakings), MoneyReason.LevelGift);
        // The diary gets a page only for levels with master stars that lie 5, 10, 15 and so on
        // above ContentLevel.
        if (TaskTable.MasterStars(level) == 0 || (level - TaskTable.ContentLevel) % 5 != 0) return;
        var page = Tr.F("Artık bize \"{0}\" diyorlar!", LevelUnlocks.Rank(level));
        Shop.Diary.Write($"rank_{level}", page, "star");
    }
}
