using Autofac;
using Autofac.Builder;
using Autofac.Core;

namespace Tarn;

/// The few ways in which a scope takes its services. Each binds one instance to itself and to its interfaces.
public static class Registration
{
    /// A nullable parameter of its constructor may be missing.
    public static void Single<T>(this ContainerBuilder builder) where T : class => builder.RegisterType<T>().Whole();

    /// Also gets the scope's calls: Initialize, Start, StartAsync, then Tick and LateTick every frame.
    public static void Entry<T>(this ContainerBuilder builder) where T : class
    {
        builder.Single<T>();
        Scope.Building?.AddEntry(typeof(T));
    }

    /// A component on a node of its own that outlives scenes and ends with the scope.
    public static void OnNode<T>(this ContainerBuilder builder, string node) where T : Component, new() =>
        builder.Register(services =>
        {
            var home = new Node(node) { Active = false };
            home.Keep();
            var component = home.Add(new T());
            Injection.Inject(component, services);
            home.Active = true;
            return component;
        }).OnRelease(component => { if (component.Alive) component.Node.Destroy(); }).Whole();

    /// Something that exists already; the scope never disposes it.
    public static void Existing<T>(this ContainerBuilder builder, T thing) where T : class =>
        builder.RegisterInstance(thing).AsSelf().AsImplementedInterfaces().ExternallyOwned();

    /// Once the scope is built, every component of the tree gets its services.
    public static void Tree(this ContainerBuilder builder, Node tree) => Scope.Building?.AddTree(tree);

    static void Whole<T, TActivator>(this IRegistrationBuilder<T, TActivator, SingleRegistrationStyle> registration)
        where T : class where TActivator : IConcreteActivatorData
    {
        registration.AsSelf().AsImplementedInterfaces().SingleInstance();
        if (registration is IRegistrationBuilder<T, ReflectionActivatorData, SingleRegistrationStyle> made)
            made.WithParameter(new ResolvedParameter(
                (parameter, services) => Injection.MayBeMissing(parameter) && !services.IsRegistered(parameter.ParameterType),
                (parameter, services) => null));
    }
}
