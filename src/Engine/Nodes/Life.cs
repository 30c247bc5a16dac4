using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Tells whether a thing is still there: missing and destroyed are the same answer, also for null.</summary>
public static class Life
{
    extension([NotNullWhen(true)] Thing? thing)
    {
        public bool Alive => thing is { Dead: false };
    }

    extension<T>(T? thing) where T : Thing
    {
        public T? IfAlive => thing is { Dead: false } ? thing : null;
    }
}
