namespace Engine;

static class Grow
{
    /// <summary>Makes room for so many, and for as many again, so that it is soon large enough.</summary>
    internal static void To<T>(ref T[] array, int count)
    {
        if (count > array.Length) Array.Resize(ref array, Math.Max(count, array.Length * 2));
    }
}
