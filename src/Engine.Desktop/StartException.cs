namespace Engine.Desktop;

/// The game can't start here; the message says in one plain sentence what is missing.
public sealed class StartException(string message, string? detail = null) : Exception(message)
{
    public string? Detail { get; } = detail;
}
