namespace Pennyway;

/// A neighbour's quest under way.
public sealed class QuestSave
{
    public string id = "";
    public string kind = "";
    public int target;
    public int progress;
    public int startDay;
    public int endDay;                                                    // the last day that counts
    public int doneDay;
    public int reward;                                                    // cents
    public int reputation;
    public int friendship;
    public string gift = "";                                              // a piece for the flat, in older saves
    public bool claimed;                                                  // paid and still listed, in older saves
    public string picture = "";

    public bool Done => doneDay > 0 || target > 0 && progress >= target;
}
