using Autofac;

namespace Tarn;

/// Adds a game's own services to a scope that is being built.
public abstract class ScriptableInstaller
{
    public abstract void Install(ContainerBuilder builder);
}
