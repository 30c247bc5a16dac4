/*
 * Swaps the level object in the scene and keeps the session in step with it. Load first unloads
 * the last level, then builds, injects and binds the new one and leaves the session Ready;
 * starting play is a separate step.
 */
namespace Tarn;

/// <summary>Makes the object of a level and takes the last one away.</summary>
public sealed class LevelLoader(Scope scope, ILevelProgress progress, LevelSession session, LevelRoot? root)
{
    public Level? Current { get; private set; }

    public Level? Load(int levelNumber)
    {
        Unload();

        var data = progress.Resolve(levelNumber);
        if (data?.Template == null)
        {
            TarnLog.Error("Levels", $"Level {levelNumber} has no template. Check the level catalog.");
            return null;
        }

        // Built inactive, so that its components have their dependencies before the node becomes
        // active.
        var node = new Node($"Level {levelNumber} ({data.Name})", root.IfAlive?.Node) { Active = false };
        data.Template(node);
        scope.Inject(node);
        node.Active = true;

        var level = node.Find<Level>() ?? throw new InvalidOperationException($"The template of level {levelNumber} ({data.Name}) has no Level component.");
        level.Bind(session, data, levelNumber);
        session.Prepare(level, data, levelNumber);
        Current = level;
        // Comes after Bind and Prepare, so the level can already use its data and session here.
        level.OnLoaded();
        EventBus.Raise(new LevelLoadedEvent(levelNumber, data));
        return level;
    }

    public void Unload()
    {
        if (Current.Alive)
        {
            // The level hears of its end while its node is still active and the session still
            // holds its data.
            Current.OnUnloading();
            Current.Node.Active = false;
            Current.Node.Destroy();
        }
        Current = null;
        session.Clear();
    }
}
