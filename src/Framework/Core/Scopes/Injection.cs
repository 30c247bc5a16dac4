/*
 * Finds Construct methods by name through reflection and fills their parameters from an Autofac
 * context. Scope.Inject hands in a whole tree, Registration.OnNode a single component. CallsOf
 * keeps the calls it found per exact type, so reflection runs once for each. Registration.Whole
 * applies the same MayBeMissing test to constructors.
 */
using System.Reflection;
using Autofac;

namespace Tarn;

/// <summary>Calls the Construct methods of components, the base class first. A nullable parameter may be missing.</summary>
static class Injection
{
    sealed record Call(MethodInfo Method, (Type Type, bool Optional)[] Parameters);

    const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<Type, Call[]> calls = [];
    static readonly NullabilityInfoContext nullability = new();

    public static void Inject(Node tree, IComponentContext services)
    {
        var components = new List<Component>();
        tree.Gather(components);
        foreach (var component in components)
            if (!component.BuiltIn) Inject(component, services);
    }

    public static void Inject(Component component, IComponentContext services)
    {
        foreach (var call in CallsOf(component.GetType()))
        {
            var arguments = new object?[call.Parameters.Length];
            for (var i = 0; i < arguments.Length; i++)
            {
                var (type, optional) = call.Parameters[i];
                // Resolve throws when a required service is missing, which ends the injection; an
                // optional one becomes null.
                arguments[i] = optional ? services.ResolveOptional(type) : services.Resolve(type);
            }
            // DoNotWrapExceptions lets a fault in Construct arrive as itself, not inside a
            // TargetInvocationException.
            call.Method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        }
    }

    public static bool MayBeMissing(ParameterInfo parameter) => nullability.Create(parameter).WriteState == NullabilityState.Nullable;

    static Call[] CallsOf(Type type)
    {
        if (calls.TryGetValue(type, out var known)) return known;

        var found = new List<Call>();
        // Walking upwards and inserting at the front puts a base class's Construct before the
        // derived one; DeclaredOnly keeps inherited methods from being found twice.
        for (var at = type; at != null && at != typeof(Component); at = at.BaseType)
            foreach (var method in at.GetMethods(Declared))
                if (method.Name == "Construct") found.Insert(0, CallOf(method));
        return calls[type] = [.. found];
    }

    static Call CallOf(MethodInfo method) =>
        new(method, [.. method.GetParameters().Select(parameter => (parameter.ParameterType, MayBeMissing(parameter)))]);
}
