namespace Tarn;

/// <summary>Lights a scene by its default preset, or by that of the level just loaded.</summary>
public sealed class SceneLighting : Component
{
    public LightingPreset? DefaultPreset { get; init; }
    public Light? Sun { get; init; }
    /// <summary>The camera that gets the light's colours; none: the main one.</summary>
    public Camera? TargetCamera { get; set; }
    public LightingPreset? Current { get; private set; }

    public void Apply(LightingPreset? preset)
    {
        if ((preset ?? DefaultPreset) is not { } chosen) return;
        Current = chosen;
        chosen.Apply(Sun, TargetCamera.Alive ? TargetCamera : Camera.Main);
    }

    protected override void OnEnabled()
    {
        EventBus.Subscribe<LevelLoadedEvent>(OnLevelLoaded);
        Apply(DefaultPreset);
    }

    protected override void OnDisabled() => EventBus.Unsubscribe<LevelLoadedEvent>(OnLevelLoaded);

    void OnLevelLoaded(LevelLoadedEvent loaded) => Apply(loaded.Data?.Lighting);
}
