using Autofac;

namespace Tarn;

/// <summary>Adds a game's own services to a scope that is being built.</summary>
public abstract class Installer
{
    public abstract void Install(ContainerBuilder builder);
}
