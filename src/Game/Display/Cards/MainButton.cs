namespace Pennyway;

/// Marks the button of a card that the Enter key takes.
public sealed class MainButton : Component;
