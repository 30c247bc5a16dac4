/*
 * Keeps the shop's marks as a list of id, value and day. Records loads it, calls Heal first and
 * then reads through Value and Day or writes through Mark.
 */
namespace Pennyway;

/// <summary>The shop's records and the special days already celebrated.</summary>
public sealed class RecordsSave
{
    public const string Key = "market_records";
    public const string Served = "served";
    /// <summary>
    /// Holds the best count from before today, but its day is the day it was beaten.
    /// </summary>
    public const string ServedBefore = "served_before";
    public const string Anniversary = "anniversary";
    public const string CatBirthday = "cat_birthday";

    public int version = 1;
    public List<RecordSave> marks = [];

    /// <summary>
    /// Copes with a null list or entry, as Heal may not have run yet.
    /// </summary>
    public RecordSave? Find(string? id) => id == null ? null : marks?.Find(mark => mark != null && mark.id == id);
    public int Value(string? id) => Find(id)?.value ?? 0;
    public int Day(string? id) => Find(id)?.day ?? 0;

    /// <summary>
    /// Returns the entry itself, so changes to it land in the list.
    /// </summary>
    public RecordSave Mark(string id)
    {
        if (Find(id) is { } known) return known;
        var mark = new RecordSave { id = id };
        (marks ??= []).Add(mark);
        return mark;
    }

    public void Heal()
    {
        version = Math.Max(1, version);
        (marks ??= []).RemoveAll(mark => mark == null);
        foreach (var mark in marks)
        {
            mark.id ??= "";
            mark.value = Math.Max(0, mark.value);
            mark.day = Math.Max(0, mark.day);
        }
    }
}

/// <summary>One mark of the shop: a value and the day it was set.</summary>
public sealed class RecordSave
{
    public string id = "";
    public int value;
    public int day;
}
