namespace Pennyway;

/// <summary>Whoever goes from shelf to shelf with a clipboard.</summary>
public abstract class Overseer(Worker worker) : Job(worker)
{
    /// <summary>Goes to a compartment, looks, and turns to the room to write down how it is.</summary>
    protected IEnumerator CheckShelf(Func<bool> called, float seconds)
    {
        if (Crew.WorthALook(Self) is not { } shelf)
        {
            yield return Wait.Seconds(0.5f);
            yield break;
        }
        (Self.Doing, Self.Target) = (Worker.Activity.AtShelf, shelf);
        yield return Self.WalkUnless(called, Self.SpotBefore(shelf));
        if (!Self.TurnedBack && shelf.Alive && shelf.Unit.Alive && Self.At(shelf))
        {
            yield return Self.Face(shelf.Unit.Facing);
            yield return Wait.Seconds(Dice.Free.Range(0.8f, 1.6f));
            yield return Self.Face(Overlooking(shelf.Node.Position));
            Tools.Note(up: true, writing: true);
            OnNoted(shelf);
            yield return Wait.Seconds(seconds);
            Tools.Note(up: false);
        }
        Self.Target = null;
    }

    /// <summary>Called when a shelf has just been written down.</summary>
    protected virtual void OnNoted(Section shelf) { }

    /// <summary>How far from a place to stand: beside it, not before it, so that the room sees the face of whoever looks on.</summary>
    protected Vector3 Overlooking(Vector3 place) => new(place.X < Node.Position.X ? -0.8f : 0.8f, 0, -0.6f);
}
