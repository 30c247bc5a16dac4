namespace Tarn;

/// <summary>Marks the object under which levels are made.</summary>
public sealed class LevelRoot : Component;
