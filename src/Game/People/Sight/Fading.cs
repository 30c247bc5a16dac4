namespace Pennyway;

/// <summary>Shoppers who stand before what the player must see fade or vanish for a while.</summary>
public sealed class Fading(People people)
{
    readonly Dictionary<Material, Material> ghosts = [];

    /// <summary>The see-through twin of a material; people who wear the same share it.</summary>
    public Func<Material, Material?> Twins => field ??= GhostOf;

    /// <summary>Fades whoever's feet stand lower in the picture than that; negative: nobody.</summary>
    public void Below(float foot)
    {
        if (people.View is not { Alive: true } view) return;
        for (var i = 0; i < people.Shoppers.Count; i++)                   // each frame: `foreach` would allocate here and below
        {
            var shopper = people.Shoppers[i];
            if (!shopper.Alive) continue;
            var target = foot < 0 ? 0 : Math.Clamp((foot - 0.01f - view.ToView(shopper.Node.Position).Y) / 0.08f, 0, 1);
            shopper.Ghost(target, Twins);
        }
    }

    public void Only(HashSet<Shopper> faded)
    {
        if (!people.View.Alive) return;
        foreach (var shopper in people.Shoppers)
            if (shopper.Alive) shopper.Ghost(faded.Contains(shopper) ? 1 : 0, Twins);
    }

    Material? GhostOf(Material? source)
    {
        if (!source.Alive) return null;
        if (ghosts.TryGetValue(source, out var known) && known.Alive) return known;

        var twin = source.Copy(source.Name + "_Ghost");
        twin.Transparent = twin.DepthWrite = true;
        return ghosts[source] = twin;
    }

    /// <summary>Whether somebody never fades: the player looks there for them anyhow, or they hide nothing.</summary>
    public bool Spares(Shopper? shopper)
    {
        if (shopper is not { Running: true } || AtTheTill(shopper)) return true;
        return PlayersSight.Outside(shopper.Node.Position) || PlayersSight.InLiftCar(shopper.Node.Position);
    }

    bool AtTheTill(Shopper shopper)
    {
        if (people.Till.Alive && people.Till.Line.Has(shopper)) return true;
        if (people.Tills.All is { } tills)
            foreach (var till in tills) if (till.Alive && till.Line.Has(shopper)) return true;
        return false;
    }

    /// <summary>Shows everybody, or hides whoever stands before a unit in the close-up.</summary>
    public void Veil(Unit? focus)
    {
        for (var i = 0; i < people.Shoppers.Count; i++)
        {
            var shopper = people.Shoppers[i];
            if (!shopper.Alive) continue;
            var at = shopper.Node.Position;
            shopper.SetVisible(!focus.Alive || at.Z >= -0.6f || MathF.Abs(at.X - focus.CenterX) >= 3.2f || AtTheTill(shopper));
        }
    }

    public void End()
    {
        foreach (var twin in ghosts.Values) twin.IfAlive?.Destroy();
        ghosts.Clear();
    }
}
