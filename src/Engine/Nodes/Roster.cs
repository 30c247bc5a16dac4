namespace Engine;

/// <summary>Where a component remembers its place in a roster, so that leaving costs nothing.</summary>
interface IPlace { static abstract ref int Of(Component component); }

readonly struct KindPlace : IPlace { public static ref int Of(Component component) => ref component.KindPlace; }
readonly struct StepPlace : IPlace { public static ref int Of(Component component) => ref component.StepPlace; }
readonly struct LatePlace : IPlace { public static ref int Of(Component component) => ref component.LatePlace; }

/// <summary>Components in order of joining. Leaving makes a gap that `Close` removes later, so that a walk is never disturbed.</summary>
sealed class Roster<TPlace> where TPlace : struct, IPlace
{
    internal Component?[] Items = new Component?[8];
    internal int Count;
    int gaps;

    internal void Add(Component component)
    {
        ref var place = ref TPlace.Of(component);
        if (place >= 0) return;
        if (Count == Items.Length) Array.Resize(ref Items, Count * 2);
        place = Count;
        Items[Count++] = component;
    }

    internal void Remove(Component component)
    {
        ref var place = ref TPlace.Of(component);
        if (place < 0) return;
        Items[place] = null;
        place = -1;
        gaps++;
    }

    /// <summary>Closes the gaps of those who left; never while somebody walks the items.</summary>
    internal void Close()
    {
        if (gaps == 0) return;
        var to = 0;
        for (var i = 0; i < Count; i++)
        {
            if (Items[i] is not { } component) continue;
            TPlace.Of(component) = to;
            Items[to++] = component;
        }
        Array.Clear(Items, to, Count - to);
        Count = to;
        gaps = 0;
    }

    internal void Clear()
    {
        for (var i = 0; i < Count; i++)
            if (Items[i] is { } component) TPlace.Of(component) = -1;
        Array.Clear(Items, 0, Count);
        Count = gaps = 0;
    }
}
