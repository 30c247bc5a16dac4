namespace Pennyway;

/// <summary>A line of the morning's note.</summary>
public sealed class ToldSave
{
    public string? icon;
    public string line = "";
    /// <summary>The language in which the line was written.</summary>
    public string? lang;
}
