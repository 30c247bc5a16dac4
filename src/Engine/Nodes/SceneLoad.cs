namespace Engine;

/// <summary>A scene under construction. Held, it waits finished and inactive at 0.9; let go, it wakes up.</summary>
public class SceneLoad
{
    const float FinishedAt = 0.9f;

    readonly Stack<IEnumerator> building = [];
    readonly Func<Scene, IEnumerator> build;
    readonly bool alone;
    bool begun;

    internal readonly Scene Scene;

    internal SceneLoad(Scene scene, Func<Scene, IEnumerator> build, bool alone) => (Scene, this.build, this.alone) = (scene, build, alone);

    public float Progress { get; private set; }
    public bool Done { get; private set; }
    public bool Hold { get; set; }

    /// <summary>Whether it is built, and held back.</summary>
    internal bool Waits => Hold && begun && building.Count == 0;

    /// <summary>Builds one more slice; true when the scene is awake.</summary>
    internal bool Advance()
    {
        if (Scene.Dead) return true;
        if (!begun || building.Count > 0)
        {
            Slice();
            if (building.Count > 0) return false;
            Progress = FinishedAt;
        }
        if (Hold) return false;

        if (alone) World.LeaveOnly(Scene);
        Scene.Active = true;
        Progress = 1;
        return Done = true;
    }

    // What the slice makes without a parent belongs to the new scene.
    void Slice()
    {
        var before = World.Scene;
        World.Scene = Scene;
        try
        {
            if (!begun)
            {
                begun = true;
                building.Push(build(Scene));
            }
            while (building.TryPeek(out var top))
            {
                if (!top.MoveNext()) building.Pop();
                else if (top.Current is IEnumerator inner) building.Push(inner);
                else
                {
                    if (top.Current is float share) Progress = Math.Clamp(share, 0, 1) * FinishedAt;
                    return;
                }
            }
        }
        catch (Exception error)
        {
            building.Clear();
            Faults.Report(error, $"Scene {Scene.Name}");
        }
        finally { World.Scene = before; }
    }
}
