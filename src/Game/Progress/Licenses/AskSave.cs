namespace Pennyway;

/// How often shoppers wished for goods of a licence the shop lacks.
public sealed class AskSave
{
    public string? license;
    public int count;
}
