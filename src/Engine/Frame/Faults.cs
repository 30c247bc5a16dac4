namespace Engine;

/// <summary>Everything that went wrong since the host began, whoever caught it: what is logged with an exception stands here too.
/// Robots, tests and measurements end by it.</summary>
public static class Faults
{
    const int MostKept = 1000;

    static readonly Dictionary<(Type, string), int> seen = [];

    internal static readonly List<Exception> All = [];

    /// <summary>Remembers an error that somebody has told of already.</summary>
    public static void Keep(Exception error)
    {
        lock (All) if (All.Count < MostKept) All.Add(error);              // files are written beside the frame
    }

    /// <summary>Notes an error in code that the frame called: told once per type and message, then only counted.</summary>
    internal static void Report(Exception error, string where)
    {
        var key = (error.GetType(), error.Message);
        seen[key] = seen.GetValueOrDefault(key) + 1;
        if (seen[key] == 1) Device.Log(where + ": " + error.Message, error);
        else Keep(error);
    }

    internal static void Reset()
    {
        seen.Clear();
        All.Clear();
    }
}
