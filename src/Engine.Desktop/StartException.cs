namespace Engine.Desktop;

/// <summary>The game can't start here; the message says in one plain sentence what is missing,
/// and the text with that key says it to the player where a window can open.</summary>
public sealed class StartException(string message, string? detail = null, string? key = null) : Exception(message)
{
    public string? Key { get; } = key;
    public string? Detail { get; } = detail;
}
