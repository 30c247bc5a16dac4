namespace Pennyway;

/// Shoppers who stand before what the player must see fade or vanish for a while.
partial class CustomerDirector
{
    readonly Dictionary<Material, Material> ghosts = [];
    Func<Material, Material?>? ghostOf;

    public Func<Material, Material?> Twins => ghostOf ??= GhostOf;

    /// Nobody fades.
    public static bool Solid { get; set; }

    /// Fades whoever's feet stand lower in the picture; negative: nobody.
    public void Ghost(float foot)
    {
        if (!View.Alive) return;
        foreach (var shopper in present)
        {
            if (!shopper.Alive) continue;
            var target = foot < 0 || Solid ? 0 : Math.Clamp((foot - 0.01f - View.ToView(shopper.Node.Position).Y) / 0.08f, 0, 1);
            shopper.Ghost(target, Twins);
        }
    }

    public void GhostBy(HashSet<Customer> faded)
    {
        if (!View.Alive) return;
        foreach (var shopper in present)
            if (shopper.Alive) shopper.Ghost(!Solid && faded.Contains(shopper) ? 1 : 0, Twins);
    }

    /// The see-through twin of a material; people who wear the same share it.
    Material? GhostOf(Material? source)
    {
        if (!source.Alive) return null;
        if (ghosts.TryGetValue(source, out var known) && known.Alive) return known;

        var twin = source.Copy(source.Name + "_Ghost");
        twin.Transparent = twin.DepthWrite = true;
        return ghosts[source] = twin;
    }

    /// Being served, or waiting at an extra till.
    bool KeptSolid(Customer shopper)
    {
        if (Till.Alive && shopper.AtTill && Till.Line.IsFirst(shopper)) return true;
        if (Tills != null)
            foreach (var till in Tills) if (till.Alive && till != Till && till.Line.Has(shopper)) return true;
        return false;
    }

    public bool OrderClearKeeps(Customer? shopper) =>
        shopper is not { Running: true } || AtTheTill(shopper) || KeptSolid(shopper) || shopper.Node.Position.Z > AtFront || InLiftCar(shopper.Node.Position);

    /// Shows everybody, or hides who stands before a unit in the close-up.
    public void Veil(Fixture? focus)
    {
        foreach (var shopper in present)
        {
            if (!shopper.Alive) continue;
            var at = shopper.Node.Position;
            shopper.SetVisible(!focus.Alive || at.Z >= -0.6f || MathF.Abs(at.X - focus.CenterX) >= 3.2f || AtTheTill(shopper));
        }
    }

    protected override void OnDestroyed()
    {
        foreach (var twin in ghosts.Values) Discard.Drop(twin);
        ghosts.Clear();
    }
}
