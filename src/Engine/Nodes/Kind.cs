using System.Reflection;

namespace Engine;

/// <summary>What is known once about a component type: which calls it answers, when it steps, and everyone of it in the world.</summary>
sealed class Kind
{
    static readonly Dictionary<Type, Kind> byType = [];
    internal static readonly List<Kind> All = [];

    internal readonly Type Type;
    internal readonly bool BuiltIn, Steps, LateSteps, Starts, HearsChildren, HearsSize, HearsPause, HearsFocus, HearsQuit;
    internal readonly Rank Rank, LateRank;
    internal readonly Roster<KindPlace> Everyone = new();

    internal CopyPlan Copying => field ??= new(Type);

    internal static Kind Of(Type type)
    {
        if (byType.TryGetValue(type, out var kind)) return kind;
        kind = new(type);
        byType.Add(type, kind);
        All.Add(kind);
        return kind;
    }

    /// <summary>Closes the gaps in all lists between frames, when nobody walks them.</summary>
    internal static void CloseAll()
    {
        foreach (var kind in All) kind.Everyone.Close();
    }

    Kind(Type type)
    {
        Type = type;
        BuiltIn = type.Assembly == typeof(Component).Assembly;
        Steps = Answers("Step");
        LateSteps = Answers("LateStep");
        Starts = Answers("OnStart");
        HearsChildren = Answers("OnChildren");
        HearsSize = Answers("OnResized");
        HearsPause = Answers("OnPause", typeof(bool));
        HearsFocus = Answers("OnFocus", typeof(bool));
        HearsQuit = Answers("OnQuit");
        var order = type.GetCustomAttribute<OrderAttribute>(true);
        Rank = Rank.Step(order?.Step ?? 0);
        LateRank = Rank.Late(order?.Late ?? 0);
    }

    // Whether anybody on the way up to `Component` overrides the call.
    bool Answers(string call, params Type[] arguments)
    {
        for (var type = Type; type != typeof(Component); type = type.BaseType!)
            if (type.GetMethod(call, Declared, arguments)?.GetBaseDefinition().DeclaringType == typeof(Component)) return true;
        return false;
    }

    const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
}

/// <summary>The kinds that answer to a type, interfaces too; looked up anew only when a new kind appears.</summary>
static class KindsOf<T>
{
    static Kind[] kinds = [];
    static int known;

    internal static Kind[] Get()
    {
        if (known == Kind.All.Count) return kinds;
        known = Kind.All.Count;
        return kinds = Kind.All.Where(kind => typeof(T).IsAssignableFrom(kind.Type)).ToArray();
    }
}
