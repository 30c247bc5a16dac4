namespace Pennyway;

/// <summary>A line of the morning's note.</summary>
public sealed class ToldSave
{
    public string? icon;
    public string line = "";
    /// <summary>It was written in.</summary>
    public string? lang;
}
