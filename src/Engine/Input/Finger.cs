namespace Engine;

public readonly record struct Finger(int Id, bool Down, Vector2 At);
