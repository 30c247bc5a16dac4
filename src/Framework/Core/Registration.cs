/*
 * Declares the extension methods on Autofac's ContainerBuilder with which a scope's Configure
 * names its services, as GameLifetimeScope does for its session, flow and widgets.
 */
using Autofac;

namespace Tarn;

public static class Registration
{
    public static void Single<T>(this ContainerBuilder builder) where T : class => throw new NotImplementedException();
    public static void Entry<T>(this ContainerBuilder builder) where T : class => throw new NotImplementedException();
    public static void OnNode<T>(this ContainerBuilder builder, string node) where T : Component, new() => throw new NotImplementedException();
    public static void Existing<T>(this ContainerBuilder builder, T thing) where T : class => throw new NotImplementedException();
}
