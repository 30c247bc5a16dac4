using System.Reflection;

namespace Engine;

/// How a component of one type is made anew: its empty constructor, then every member that a copy takes over.
sealed class CopyPlan
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    readonly ConstructorInvoker? make;
    readonly FieldInfo[] fields;
    readonly (MethodInvoker Get, MethodInvoker Set)[] properties;

    internal CopyPlan(Type type)
    {
        if (type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) is { } constructor) make = ConstructorInvoker.Create(constructor);
        var line = new List<Type>();
        for (var level = type; level != typeof(Component); level = level.BaseType!) line.Insert(0, level);
        fields = line.SelectMany(level => level.GetFields(Own)).Where(Taken).ToArray();
        properties = line.SelectMany(level => level.GetProperties(Own)).Where(Taken)
            .Select(property => (MethodInvoker.Create(property.GetMethod!), MethodInvoker.Create(property.SetMethod!))).ToArray();
    }

    internal Component Make(Component source) =>
        (Component)(make ?? throw new InvalidOperationException($"{source.GetType().Name} needs an empty constructor to be copied.")).Invoke();

    internal void Copy(Component from, Component to)
    {
        foreach (var field in fields) field.SetValue(to, InCopy(field.GetValue(from)));
        foreach (var (get, set) in properties) set.Invoke(to, InCopy(get.Invoke(from)));
        to.CopyFrom(from);
    }

    static bool Taken(FieldInfo field)
    {
        if (field.IsInitOnly || field.IsDefined(typeof(FreshAttribute)) || typeof(Delegate).IsAssignableFrom(field.FieldType)) return false;
        return field.IsPublic || field.IsDefined(typeof(CopiedAttribute));
    }

    static bool Taken(PropertyInfo property)
    {
        if (property.GetMethod is null || property.SetMethod is null || property.GetIndexParameters().Length > 0) return false;
        if (property.IsDefined(typeof(FreshAttribute)) || typeof(Delegate).IsAssignableFrom(property.PropertyType)) return false;
        if (property.IsDefined(typeof(CopiedAttribute))) return true;
        return property.DeclaringType!.Assembly == typeof(Component).Assembly && property.GetMethod.IsPublic && property.SetMethod.IsPublic;
    }

    /// What lies in the copied tree is replaced by its twin, inside arrays and lists too.
    static object? InCopy(object? value)
    {
        switch (value)
        {
            case Thing thing: return thing.Twin ?? thing;
            case Array array:
                var twin = (Array)array.Clone();
                if (!array.GetType().GetElementType()!.IsValueType && array.Rank == 1)
                    for (var i = 0; i < twin.Length; i++) twin.SetValue(InCopy(array.GetValue(i)), i);
                return twin;
            case IList list when list.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(List<>):
                var copy = (IList)Activator.CreateInstance(type, list)!;
                if (!type.GenericTypeArguments[0].IsValueType)
                    for (var i = 0; i < copy.Count; i++) copy[i] = InCopy(copy[i]);
                return copy;
            default: return value;
        }
    }
}
