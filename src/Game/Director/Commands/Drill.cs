namespace Pennyway;

/// <summary>What a developer provokes in a running shop to see whether it holds.
/// F1 and `Bench drill` start the same ones; each line says what should be true, what was seen, and whether that is well.</summary>
public abstract class Drill(ShopDirector shop)
{
    readonly List<string> lines = [];

    protected ShopDirector Shop => shop;

    public abstract string Name { get; }
    public IReadOnlyList<string> Lines => lines;
    public int Wrong { get; private set; }
    public bool Ended { get; private set; }

    public bool Ready => Refuses is null;

    /// <summary>Why the drill can't be run now; null: it can.</summary>
    protected abstract string? Refuses { get; }
    protected abstract IEnumerator Play();

    public IEnumerator Run()
    {
        if (Refuses is { } why) Tell($"not run: {why}");
        else
        {
            yield return Play();
            foreach (var finding in shop.Features.Check()) Expect("nothing that can't be true", holds: false, finding.ToString());
        }
        Ended = true;
    }

    protected void Tell(string line)
    {
        lines.Add(line);
        Device.Log($"[Drill] {Name}: {line}");
    }

    protected void Expect(string what, bool holds, string seen)
    {
        if (!holds) Wrong++;
        Tell($"{what}: {seen} {(holds ? "OK" : "WRONG")}");
    }

    /// <summary>Waits until something has come true, or until it is too late.</summary>
    protected static IEnumerator Until(Func<bool> done, float seconds)
    {
        for (var end = Time.Now + seconds; Time.Now < end && !done();) yield return null;
    }
}
