/*
 * Base component for scopes: a subclass lists its services in Configure, as GameLifetimeScope
 * does.
 */
using Autofac;

namespace Tarn;

public abstract class Scope : Component
{
    protected abstract void Configure(ContainerBuilder builder);
    public T? Resolve<T>() where T : class => throw new NotImplementedException();
    public void Inject(Node tree) => throw new NotImplementedException();
}
