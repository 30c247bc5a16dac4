namespace Engine;

public readonly record struct Bounds(Vector3 Center, Vector3 Size);
