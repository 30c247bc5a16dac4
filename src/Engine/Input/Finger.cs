namespace Engine;

/// `Lost`: nobody lifted it, the window or the system took it away.
public readonly record struct Finger(int Id, bool Down, Vector2 At, bool Lost = false);
