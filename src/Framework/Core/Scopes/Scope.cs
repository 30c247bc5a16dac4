using Autofac;

namespace Tarn;

/// <summary>Builds a container for the services of the whole app or of a scene, and calls its entry points.
/// Its node is the last root of its scene: all else is created by then, and nothing has started.</summary>
[Order(Step = -400, Late = 400)]
public abstract class Scope : Component
{
    readonly List<Type> entryTypes = [];
    readonly List<Node> trees = [];
    readonly CancellationTokenSource ended = new();
    object[] entries = [];
    ITick[] ticks = [];
    ILateTick[] lateTicks = [];
    ILifetimeScope? container;

    /// <summary>The scope whose registrations are being collected.</summary>
    internal static Scope? Building { get; private set; }

    /// <summary>The scope in which services are looked for that this one lacks.</summary>
    protected virtual Scope? Above => null;

    protected abstract void Configure(ContainerBuilder builder);

    /// <summary>The service of a type; null when there is none.</summary>
    public T? Resolve<T>() where T : class => container?.ResolveOptional<T>();

    /// <summary>Hands every component of the tree what its Construct methods ask for.</summary>
    public void Inject(Node tree)
    {
        if (container != null) Injection.Inject(tree, container);
    }

    internal void AddEntry(Type type) => entryTypes.Add(type);

    internal void AddTree(Node tree) => trees.Add(tree);

    protected override void OnCreated()
    {
        var above = Above;
        if (above.Alive && above.container == null)
            throw new InvalidOperationException($"{above.Node.Name} was not built, so {Node.Name} can't be.");
        container = above.IfAlive?.container is { } parent ? parent.BeginLifetimeScope(Collect) : Build();

        foreach (var tree in trees) Inject(tree);
        entries = [.. entryTypes.Select(type => container.Resolve(type))];
        ticks = [.. entries.OfType<ITick>()];
        lateTicks = [.. entries.OfType<ILateTick>()];
        foreach (var entry in entries.OfType<IInitialize>()) Guarded(entry, static entry => entry.Initialize());
    }

    protected override void OnStart()
    {
        foreach (var entry in entries.OfType<IStart>()) Guarded(entry, static entry => entry.Start());
        foreach (var entry in entries.OfType<IStartAsync>()) Guarded(entry, entry => entry.StartAsync(ended.Token).Forget());
    }

    protected override void Step()
    {
        foreach (var tick in ticks)
        {
            try { tick.Tick(); }
            catch (Exception error) { Report(tick, error); }
        }
    }

    protected override void LateStep()
    {
        foreach (var tick in lateTicks)
        {
            try { tick.LateTick(); }
            catch (Exception error) { Report(tick, error); }
        }
    }

    protected override void OnDestroyed() => End();

    /// <summary>Ends the scope and disposes its services, the last one made first.</summary>
    internal void End()
    {
        if (container == null) return;
        ended.Cancel();
        entries = [];
        ticks = [];
        lateTicks = [];
        var last = container;
        container = null;
        last.Dispose();
    }

    IContainer Build()
    {
        var builder = new ContainerBuilder();
        Collect(builder);
        return builder.Build();
    }

    void Collect(ContainerBuilder builder)
    {
        var outer = Building;
        Building = this;
        try
        {
            builder.RegisterInstance(this).As<Scope>().ExternallyOwned();
            Configure(builder);
        }
        finally { Building = outer; }
    }

    readonly HashSet<(object, Type)> reported = [];

    // Once for each kind of fault: a broken tick must not fill the log.
    void Report(object entry, Exception error)
    {
        if (reported.Add((entry, error.GetType()))) Device.Log($"{entry.GetType().Name} failed", error);
    }

    static void Guarded<T>(T entry, Action<T> call) where T : class
    {
        try { call(entry); }
        catch (Exception error) { Device.Log($"{entry.GetType().Name} could not start", error); }
    }
}
