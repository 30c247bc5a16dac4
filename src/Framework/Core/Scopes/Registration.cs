using Autofac;
using Autofac.Builder;
using Autofac.Core;

namespace Tarn;

/// <summary>The few ways in which a scope takes its services. Each binds one instance to itself and to its interfaces.</summary>
public static class Registration
{
    /// <summary>Registers a service that is made once. A nullable parameter of its constructor may be missing.</summary>
    public static void Single<T>(this ContainerBuilder builder) where T : class => builder.RegisterType<T>().Whole();

    /// <summary>Registers a service that also gets the scope's calls:
    /// Initialize, Start, StartAsync, then Tick and LateTick every frame.</summary>
    public static void Entry<T>(this ContainerBuilder builder) where T : class
    {
        builder.Single<T>();
        Scope.Building?.AddEntry(typeof(T));
    }

    /// <summary>Registers a component on a node of its own, which outlives scenes and ends with the scope.</summary>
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

    /// <summary>Registers something that exists already; the scope never disposes it.</summary>
    public static void Existing<T>(this ContainerBuilder builder, T thing) where T : class =>
        builder.RegisterInstance(thing).AsSelf().AsImplementedInterfaces().ExternallyOwned();

    /// <summary>Gives every component of a tree its services once the scope is built.</summary>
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
