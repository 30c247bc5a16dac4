namespace Engine;

/// What went wrong in code that the frame called: logged once per type and message, then only counted. The frame goes on.
static class Faults
{
    static readonly Dictionary<(Type, string), int> seen = [];

    /// Every fault of this host, for tests.
    internal static readonly List<Exception> All = [];

    internal static void Report(Exception error, string where)
    {
        if (All.Count < 1000) All.Add(error);
        var key = (error.GetType(), error.Message);
        seen[key] = seen.GetValueOrDefault(key) + 1;
        if (seen[key] == 1) Device.Log(where + ": " + error.Message, error);
    }

    internal static void Reset()
    {
        seen.Clear();
        All.Clear();
    }
}
