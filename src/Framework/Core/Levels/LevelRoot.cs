namespace Tarn;

/// Marks the object under which levels are made.
public sealed class LevelRoot : Component;
