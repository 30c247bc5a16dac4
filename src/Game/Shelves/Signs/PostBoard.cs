namespace Pennyway;

/// The board on a counter's post; no name over somebody's head hangs before its letters.
public sealed class PostBoard : Component
{
    static readonly List<PostBoard> all = [];

    public static IReadOnlyList<PostBoard> All => all;

    /// In metres.
    public required Vector2 Half { get; init; }

    protected override void OnEnabled() => all.Add(this);
    protected override void OnDisabled() => all.Remove(this);
}
