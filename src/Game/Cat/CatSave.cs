namespace Pennyway;

/// <summary>The shop cat: how close you are, and what happened today.</summary>
public sealed class CatSave
{
    public int points;
    public int fedDay;
    public int countedDay;
    public int strokes;
    public int pets;
    public int giftDay;
    public int askedDay;
    public int coat;
    public string? name;
    public bool met;
}
