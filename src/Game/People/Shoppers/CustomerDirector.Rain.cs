namespace Pennyway;

/// Rainy days: umbrellas, coats, boots and hats that differ from one another.
partial class CustomerDirector
{
    const float UmbrellaShare = 0.3f;

    readonly RainCensus census = new();
    readonly int[] canopiesOut = new int[Umbrellas.Count];
    bool rainy;

    /// By the door, while it rains.
    public UmbrellaStand? Stand { get; private set; }

    public bool Rainy
    {
        get => rainy;
        set
        {
            rainy = value;
            if (rainy) MakeStand();
            if (Stand.Alive && Stand.Shown != rainy) Stand.Show(rainy);
        }
    }

    void MakeStand()
    {
        if (!Stand.Alive && Catalog is { Toon.Alive: true }) Stand = UmbrellaStand.Create(Node, Catalog);
    }

    /// What is worn already; null on a dry day.
    public RainCensus? RainCount()
    {
        if (!rainy) return null;
        census.Clear();
        foreach (var shopper in present) if (shopper.Alive && shopper.Node.Get<PoolBody>() is { } body) census.Count(body.Wearing);
        foreach (var arrival in Arrivals.Coming) census.Count(arrival.Look);
        return census;
    }

    /// The colour seen least on the street; -1 for whoever comes without one.
    public int UmbrellaFor()
    {
        if (!rainy || Dice.Free.Value() >= UmbrellaShare) return -1;
        Array.Clear(canopiesOut);
        foreach (var shopper in present) if (shopper.Alive && shopper.Umbrella != null) canopiesOut[shopper.Umbrella.Colour]++;
        foreach (var arrival in Arrivals.Coming) if (arrival.Umbrella >= 0) canopiesOut[Umbrellas.Wrap(arrival.Umbrella)]++;
        var start = Dice.Free.Range(0, Umbrellas.Count);
        var best = start;
        for (var i = 1; i < Umbrellas.Count; i++)
            if (canopiesOut[(start + i) % Umbrellas.Count] < canopiesOut[best]) best = (start + i) % Umbrellas.Count;
        return best;
    }
}
