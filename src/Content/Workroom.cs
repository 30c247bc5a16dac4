using Pennyway.Content.People;

namespace Pennyway.Content;

/// What the first street surely needs is sewn on another core while the shop is being built. Who asks for a piece sooner sews it at once.
static class Workroom
{
    static readonly Dictionary<string, Lazy<object>> begun = [];
    static bool opened;

    /// Once a process; a world that is made anew sews for itself.
    public static void Open()
    {
        if (opened) return;
        opened = true;
        foreach (string piece in Rack.Names) if (Common(piece)) begun[piece] = new(() => Rack.Make(piece));
        begun[CatModel.Coat] = new(CatModel.Sew);
        Lazy<object>[] pieces = [.. begun.Values];
        Task.Run(() =>
        {
            foreach (var piece in pieces) _ = piece.Value;
        });
    }

    /// Each piece is handed out once.
    public static T Take<T>(string name, Func<T> sew) where T : class => begun.Remove(name, out var piece) ? (T)piece.Value : sew();

    /// What the first passers-by wear in any case.
    public static bool Common(string piece) => piece.StartsWith("Body_", StringComparison.Ordinal) || piece.StartsWith("Face_", StringComparison.Ordinal) || piece.StartsWith("Hair_", StringComparison.Ordinal);
}
