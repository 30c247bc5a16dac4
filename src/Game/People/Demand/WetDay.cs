namespace Pennyway;

/// <summary>What a rainy day does to those who come: umbrellas, coats, boots and hats that differ from one another.</summary>
public sealed class WetDay(People people)
{
    const float UmbrellaShare = 0.3f;

    readonly RainCensus census = new();
    readonly int[] canopiesOut = new int[Umbrellas.Count];
    bool on;

    /// <summary>The umbrella stand by the door, while it rains.</summary>
    public UmbrellaStand? Stand { get; private set; }

    public bool On
    {
        get => on;
        set
        {
            on = value;
            if (on) MakeStand();
            if (Stand.Alive && Stand.Visible != on) Stand.Show(on);
        }
    }

    void MakeStand()
    {
        if (!Stand.Alive && people.Catalog is { Toon.Alive: true } catalog) Stand = UmbrellaStand.Create(people.Node, catalog);
    }

    /// <summary>Counts what is worn against the rain already; null on a dry day.</summary>
    public RainCensus? Count()
    {
        if (!on) return null;
        census.Clear();
        foreach (var shopper in people.Shoppers) if (shopper.Alive && shopper.Node.Get<PoolBody>() is { } body) census.Count(body.Wearing);
        foreach (var arrival in people.Arrivals.Coming) census.Count(arrival.Look);
        return census;
    }

    /// <summary>Chooses an umbrella in the colour seen least on the street; -1 for whoever comes without one.</summary>
    public int Umbrella()
    {
        if (!on || Dice.Free.Value() >= UmbrellaShare) return -1;
        Array.Clear(canopiesOut);
        foreach (var shopper in people.Shoppers) if (shopper.Alive && shopper.Umbrella != null) canopiesOut[shopper.Umbrella.Color]++;
        foreach (var arrival in people.Arrivals.Coming) if (arrival.Umbrella >= 0) canopiesOut[Umbrellas.Wrap(arrival.Umbrella)]++;
        var start = Dice.Free.Range(0, Umbrellas.Count);
        var best = start;
        for (var i = 1; i < Umbrellas.Count; i++)
            if (canopiesOut[(start + i) % Umbrellas.Count] < canopiesOut[best]) best = (start + i) % Umbrellas.Count;
        return best;
    }
}
