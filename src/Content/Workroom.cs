using Pennyway.Content.People;

namespace Pennyway.Content;

/// <summary>Sews on another core what the first street needs while the shop is being built, and other cuts of hair once the title shows.
/// Whoever asks for a piece sooner sews it at once.</summary>
static class Workroom
{
    static readonly Dictionary<string, Lazy<object>> begun = [];
    static readonly HashSet<string> handed = [];
    static bool opened, all;

    /// <summary>Begins to sew ahead, once a process; a world that is made anew sews for itself.</summary>
    public static void Open()
    {
        if (opened) return;
        opened = true;
        begun[CatModel.Coat] = new(CatModel.Sew);
        Sew(Rack.Names.Where(Common));
    }

    public static void SewTheRest()
    {
        if (all) return;
        all = true;
        Sew(Rack.Names.Where(piece => piece.StartsWith("Hair_", StringComparison.Ordinal) && !Common(piece)));
    }

    /// <summary>A piece that was sewn ahead, or is sewn now. Each is handed out once.</summary>
    public static T Take<T>(string name, Func<T> sew) where T : class
    {
        handed.Add(name);
        return begun.Remove(name, out var piece) ? (T)piece.Value : sew();
    }

    /// <summary>Whether all pieces can be worn without waiting; the missing ones are sewn now.</summary>
    public static bool Ready(IReadOnlyList<string> pieces)
    {
        List<string> missing = [.. pieces.Where(piece => !handed.Contains(piece) && !begun.ContainsKey(piece))];
        if (missing.Count > 0) Sew(missing);
        return pieces.All(piece => handed.Contains(piece) || begun[piece].IsValueCreated);
    }

    /// <summary>Whether the first passers-by wear a piece in any case: bodies, faces and the plain cuts, which have one digit.</summary>
    public static bool Common(string piece) =>
        piece.StartsWith("Body_", StringComparison.Ordinal)
        || piece.StartsWith("Face_", StringComparison.Ordinal)
        || piece is ['H', 'a', 'i', 'r', '_', _];

    static void Sew(IEnumerable<string> names)
    {
        foreach (string piece in names) begun[piece] = new(() => Rack.Make(piece));
        Lazy<object>[] pieces = [.. begun.Values];
        Task.Run(() =>
        {
            foreach (var piece in pieces) _ = piece.Value;
        });
    }
}
