namespace Pennyway;

/// One mark of the shop: a value and the day it was set.
public sealed class RecordSave
{
    public string id = "";
    public int value;
    public int day;
}
