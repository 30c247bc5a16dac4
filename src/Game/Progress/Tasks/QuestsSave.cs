namespace Pennyway;

/// The day's tasks, the open quests, and what the shop has learnt about its own days.
public sealed class QuestsSave
{
    public const string Key = "market_quests";

    public int version = 1;
    public bool templateSettled;                                          // the framework's daily missions no longer count
    public int taskDay;
    public List<TaskSave> tasks = [];
    public bool bonusClaimed;
    public int bonus;                                                     // cents
    public List<string> lastKinds = [];
    public int tasksTaken;
    public int bonusesTaken;
    public List<QuestSave> quests = [];
    public int nextQuestDay;
    public List<string> recent = [];                                      // the last quests, oldest first
    public int questsDone;
    public int questsExpired;
    public int rateDay;
    public int rateDays;
    public List<RateSave> rates = [];
    public int giftLevel;

    public void Heal()
    {
        lastKinds ??= [];
        recent ??= [];
        (tasks ??= []).RemoveAll(task => string.IsNullOrEmpty(task?.kind));
        (quests ??= []).RemoveAll(quest => string.IsNullOrEmpty(quest?.id) || string.IsNullOrEmpty(quest.kind) || quest.claimed);      // the game may have died between the thanks and its end
        foreach (var quest in quests) quest.gift ??= "";
        (rates ??= []).RemoveAll(rate => string.IsNullOrEmpty(rate?.key));
    }
}
