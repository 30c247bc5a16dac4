namespace Pennyway;

/// <summary>The day's tasks, the open quests, and what the shop has learnt about its own days.</summary>
public sealed class QuestsSave
{
    public const string Key = "market_quests";

    public int version = 1;
    /// <summary>Tells older versions that their daily missions are over.</summary>
    public bool templateSettled = true;
    public int taskDay;
    public List<TaskSave> tasks = [];
    public bool bonusClaimed;
    public int bonus;                                                     // cents
    public List<string> lastKinds = [];
    public int tasksTaken;
    public int bonusesTaken;
    public List<QuestSave> quests = [];
    public int nextQuestDay;
    /// <summary>The last quests, oldest first.</summary>
    public List<string> recent = [];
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
        (quests ??= []).RemoveAll(quest => string.IsNullOrEmpty(quest?.id) || string.IsNullOrEmpty(quest.kind));
        quests.RemoveAll(quest => quest.claimed);                         // the game may have died between the thanks and its end
        foreach (var quest in quests) quest.gift ??= "";
        (rates ??= []).RemoveAll(rate => string.IsNullOrEmpty(rate?.key));
    }
}

/// <summary>One of today's tasks.</summary>
public sealed class TaskSave
{
    public string kind = "";
    public int target;
    public int progress;
    public int reward;                                                    // cents
    public bool claimed;
    /// <summary>A product whose icon shows the task.</summary>
    public string picture = "";

    public bool Done => target > 0 && progress >= target;
}

/// <summary>A neighbour's quest under way.</summary>
public sealed class QuestSave
{
    public string id = "";
    public string kind = "";
    public int target;
    public int progress;
    public int startDay;
    /// <summary>The last day that counts.</summary>
    public int endDay;
    public int doneDay;
    public int reward;                                                    // cents
    public int reputation;
    public int friendship;
    /// <summary>A piece for the flat, in older saves.</summary>
    public string gift = "";
    /// <summary>Whether the quest is paid and still listed, in older saves.</summary>
    public bool claimed;
    public string picture = "";

    public bool Done => doneDay > 0 || target > 0 && progress >= target;
}

/// <summary>What the shop usually reaches of one key in a day.</summary>
public sealed class RateSave
{
    public string key = "";
    public int today;
    public float avg;
    public int days;
}
