namespace Pennyway;

/// <summary>What the shop remembers of phone and bird beside the order itself, and how many calls a day may bring.</summary>
public sealed class PhoneBook(ShopDirector shop)
{
    /// <summary>How many orders a day are paid in full.</summary>
    public const int FullRewardsADay = 3;

    readonly KeptSection<PhoneMoreSave> kept = Read(shop);

    static KeptSection<PhoneMoreSave> Read(ShopDirector shop)
    {
        var kept = new KeptSection<PhoneMoreSave>(shop.Saves, PhoneMoreSave.Key, "[Phone] The phone's section could not be read (no bird this session, nothing is written over it)");
        kept.Data.Heal();
        return kept;
    }

    public PhoneMoreSave Data => kept.Data;

    /// <summary>Whether the record can't be kept: then nothing is sold that would be lost.</summary>
    public bool Broken => kept.Broken;

    public void Mark() => kept.Mark();

    public int Answered => Data.onlineDay == shop.State.Day ? Data.answeredToday : 0;

    /// <summary>Brings the day's counts to today. What an older version counted today still counts.</summary>
    public void Roll()
    {
        var (data, save) = (Data, shop.State.Data);
        if (data.onlineDay == shop.State.Day) return;
        (data.onlineDay, data.deliveredToday) = (shop.State.Day, 0);
        data.answeredToday = save.phoneDay == shop.State.Day ? Math.Max(0, save.phoneToday) : 0;
        Mark();
    }

    /// <summary>Orders that may be taken in a day.</summary>
    public static int Cap(int level) => level switch { < 7 => 0, < 12 => 2, < 18 => 3, < 25 => 4, _ => 5 };
}
