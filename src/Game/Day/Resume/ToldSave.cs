namespace Pennyway;

/// A line of the morning's note.
public sealed class ToldSave
{
    public string? icon;
    public string line = "";
    public string? lang;                                                  // it was written in
}
