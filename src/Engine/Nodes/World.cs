namespace Engine;

/// <summary>All scenes and everyone in them.</summary>
public static class World
{
    internal static readonly List<Scene> Scenes = [];
    static readonly Dictionary<string, Func<Scene, IEnumerator>> plans = [];
    const double LoadingMs = 40;                                          // milliseconds of a frame: a loading bar needn't run smoothly

    static readonly List<SceneLoad> loads = [];
    static Scene? scene, kept, shelf;

    /// <summary>Raised when one scene is about to take the place of all others, which still stand as they were:
    /// what happened in them until now can be kept.</summary>
    public static event Action? Leaving;

    internal static bool Loading => loads.Count > 0;

    /// <summary>Where new roots go.</summary>
    public static Scene Scene
    {
        get => scene ??= new("World");
        set { if (value.Alive) scene = value; }
    }

    /// <summary>The scene that survives all changes of scene.</summary>
    internal static Scene Kept => kept ??= new("Kept");

    /// <summary>The scene that holds templates: inactive, never found or gathered.</summary>
    internal static Scene Shelf => shelf ??= new("Shelf", active: false, offstage: true);

    public static void Define(string name, Func<Scene, IEnumerator> build) => plans[name] = build;

    /// <summary>Builds a scene in slices, one a frame; null when there is none of that name.
    /// Alone: all others but the kept one go.</summary>
    public static SceneLoad? Load(string name, bool alone = false)
    {
        if (!plans.TryGetValue(name, out var build)) return null;
        var load = new SceneLoad(new(name, active: false), build, alone);
        loads.Add(load);
        return load;
    }

    /// <summary>The first node of that name, inactive ones too; "Street/NearSide" names a child below it.
    /// A scene under construction finds its own before those of the scene whose place it takes.</summary>
    public static Node? Find(string name)
    {
        var own = scene;
        if (own is not null && Find(name, own) is { } near) return near;
        foreach (var other in Scenes)
            if (other != own && Find(name, other) is { } found) return found;
        return null;
    }

    static Node? Find(string name, Scene scene)
    {
        var cut = name.IndexOf('/');
        var first = cut < 0 ? name.AsSpan() : name.AsSpan(0, cut);
        var found = first.SequenceEqual(scene.Name) ? scene : scene.Named(first);
        return found is null || cut < 0 ? found : found.At(name.AsSpan(cut + 1)) ?? scene.At(name.AsSpan());
    }

    public static T? First<T>(bool inactive = true) where T : class
    {
        foreach (var kind in KindsOf<T>.Get())
        {
            var everyone = kind.Everyone;
            for (var i = 0; i < everyone.Count; i++)
                if (everyone.Items[i] is { } component && (inactive || component.Node.ActiveInTree)) return (T)(object)component;
        }
        return null;
    }

    /// <summary>Gathers every component of a type, in place of what the list held. Walks no tree.</summary>
    public static void Gather<T>(List<T> into, bool inactive = true) where T : class
    {
        into.Clear();
        foreach (var kind in KindsOf<T>.Get())
        {
            var everyone = kind.Everyone;
            for (var i = 0; i < everyone.Count; i++)
                if (everyone.Items[i] is { } component && (inactive || component.Node.ActiveInTree)) into.Add((T)(object)component);
        }
    }

    internal static void Build()
    {
        bool hurry = loads.Count > 0 && !Host.Now.Repeats;
        var until = hurry ? Time.Ms + LoadingMs : 0;
        for (var i = 0; i < loads.Count; i++)
        {
            var load = loads[i];
            while (!load.Advance())
                if (!hurry || load.Waits || Time.Ms > until) break;
            if (load.Done || load.Scene.Dead) loads.RemoveAt(i--);
        }
    }

    internal static void LeaveOnly(Scene scene)
    {
        Leaving?.Invoke();
        foreach (var other in Scenes.ToArray())
            if (other != scene && other != kept && !loads.Exists(load => load.Scene == other)) other.DestroyNow();
        Scene = scene;
    }

    /// <summary>Forgets a scene that is gone.</summary>
    internal static void Forget(Scene gone)
    {
        if (scene == gone) scene = Scenes.Find(other => other != kept);
        if (kept == gone) kept = null;
        if (shelf == gone) shelf = null;
    }

    internal static void Pause(bool paused)
    {
        foreach (var kind in Kind.All.ToArray())
            if (kind.HearsPause) Each(kind, paused, static (component, paused) => component.CallPause(paused));
    }

    internal static void Focus(bool focused)
    {
        foreach (var kind in Kind.All.ToArray())
            if (kind.HearsFocus) Each(kind, focused, static (component, focused) => component.CallFocus(focused));
    }

    internal static void Quit()
    {
        foreach (var kind in Kind.All.ToArray())
            if (kind.HearsQuit) Each(kind, state: true, static (component, _) => component.CallQuit());
    }

    static void Each(Kind kind, bool state, Action<Component, bool> call)
    {
        for (int i = 0, end = kind.Everyone.Count; i < end; i++)
            if (kind.Everyone.Items[i] is { Awake: true } component) call(component, state);
    }

    /// <summary>Empties the world: everybody leaves, with farewells. The plans of the scenes stay.</summary>
    internal static void Reset()
    {
        loads.Clear();
        while (Scenes.Count > 0) Scenes[^1].DestroyNow();
        shelf?.DestroyNow();
        scene = kept = shelf = null;
    }
}
