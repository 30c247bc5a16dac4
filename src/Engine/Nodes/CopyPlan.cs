using System.Reflection;

namespace Engine;

/// <summary>`Node.Copy` takes this member over although it isn't a public field.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class CopiedAttribute : Attribute;

/// <summary>`Node.Copy` leaves this member as the constructor made it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class FreshAttribute : Attribute;

/// <summary>How a component of one type is made anew: its empty constructor, then every member that a copy takes over.</summary>
sealed class CopyPlan
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
    const BindingFlags Declared = Own | BindingFlags.DeclaredOnly;

    readonly ConstructorInvoker? make;
    readonly FieldInfo[] fields;
    readonly (MethodInvoker Get, MethodInvoker Set)[] properties;

    internal CopyPlan(Type type)
    {
        if (type.GetConstructor(Own, []) is { } constructor) make = ConstructorInvoker.Create(constructor);
        var line = new List<Type>();
        for (var level = type; level != typeof(Component); level = level.BaseType!) line.Insert(0, level);
        fields = line.SelectMany(level => level.GetFields(Declared)).Where(Taken).ToArray();
        properties = line.SelectMany(level => level.GetProperties(Declared)).Where(Taken)
            .Select(property => (MethodInvoker.Create(property.GetMethod!), MethodInvoker.Create(property.SetMethod!))).ToArray();
    }

    internal Component Make(Component source) =>
        (Component)(make ?? throw new InvalidOperationException($"{source.GetType().Name} needs an empty constructor to be copied."))
            .Invoke();

    internal void Copy(Component from, Component to)
    {
        foreach (var field in fields) field.SetValue(to, InCopy(field.GetValue(from)));
        foreach (var (get, set) in properties) set.Invoke(to, InCopy(get.Invoke(from)));
        to.CopyFrom(from);
    }

    static bool Taken(FieldInfo field) =>
        !field.IsInitOnly && (Told(field, field.FieldType) ?? field.IsPublic);

    static bool Taken(PropertyInfo property)
    {
        if (property is not { GetMethod: { } get, SetMethod: { } set } || property.GetIndexParameters().Length > 0) return false;
        bool ours = property.DeclaringType!.Assembly == typeof(Component).Assembly;
        return Told(property, property.PropertyType) ?? (ours && get.IsPublic && set.IsPublic);
    }

    // These rules don't ask whether the member is public. Listeners are never copied; maps and queues
    // are what happened to somebody, not how he is made.
    static bool? Told(MemberInfo member, Type type)
    {
        if (member.IsDefined(typeof(FreshAttribute)) || typeof(Delegate).IsAssignableFrom(type)) return false;
        if (member.IsDefined(typeof(CopiedAttribute))) return true;
        if (type == typeof(string) || type.IsArray || !typeof(IEnumerable).IsAssignableFrom(type)) return null;
        return type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? null : false;
    }

    // What lies in the copied tree is replaced by its twin, inside arrays and lists too.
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
