/*
 * Builds one unit of each kind except seating and machines, tries the products it keeps on one
 * compartment of each inner size, and yields a text for each fault found. For each pairing it
 * first judges the slot plan alone, then fills the section through Restore, measures the drawn
 * goods and, in the first compartment only, takes them out one by one. Both iterators are lazy:
 * nothing is built until the caller enumerates, and a unit is destroyed only once its last product
 * has been read. Sections are reused from product to product, so each pass has to leave its
 * section empty.
 */
namespace Pennyway;

/// <summary>Checks every kind of unit for developers: filled with everything it keeps and emptied again, far below the shop.</summary>
public static class ShelfAudit
{
    const float MostAbove = 0.006f;                                       // metres that goods may stand out upwards
    const float MostAside = 0.012f;                                       // metres that they may stand out to a side
    const float HoversFrom = 0.015f;                                      // metres over the one below
    const int RoomiestTier = 3;                                           // with the most room behind
    const float ShelfSlack = 0.03f;                                       // metres
    const float BasketHides = 0.055f;                                     // metres
    const float TrayHides = 0.035f;                                       // metres

    static readonly Vector3 cellar = new(0, -60, 0);

    /// <summary>What is wrong with the shelves.
    /// Goods stay inside, a shelf looks empty only when it is, and a compartment shows a whole box or half of one.</summary>
    public static IEnumerable<string> Wrong(ShopCatalog catalog)
    {
        foreach (var kind in catalog.Units)
        {
            if (kind.IsSeating || kind.IsMachine) continue;
            var unit = new Node(kind.Id) { Position = cellar }.Add(new Unit());
            unit.Build(kind, ShopGrid.CellWidthOf(kind), catalog, 0, RoomiestTier);
            // The slot plan depends on product and inner size, so compartments of equal size would
            // repeat the same findings.
            var shapes = unit.Sections.DistinctBy(static section => section.InnerSize).ToArray();
            foreach (var product in catalog.Products)
            {
                if (!kind.Keeps(product) || product.Brewed) continue;
                foreach (var section in shapes)
                    foreach (var wrong in Wrong(section, product, drained: section == shapes[0]))
                        yield return $"{product.Id} on {kind.Id}: {wrong}";
            }
            unit.Node.DestroyNow();
        }
    }

    static IEnumerable<string> Wrong(Section section, ProductDefinition product, bool drained)
    {
        var (kind, inner, box) = (section.Unit.Kind, section.InnerSize, product.BoxSize);
        var plan = SlotPlan.For(product, inner);
        // With a box of 12, 12 or 6 slots pass; a box of 9 needs all 9, because an odd box has no
        // half.
        var halfBox = box % 2 == 0 && plan.Slots == box / 2;
        if (plan.Slots != box && !halfBox) yield return $"shows {plan.Slots}, a box holds {box}";
        if (plan.FitTo(product, inner) < SlotPlan.MinFit) yield return "drawn too small";
        if (kind.Lane == Lane.Wall && product.Size.Y > inner.Y + ShelfSlack) yield return "taller than the shelf";
        if (product.Size.Y * plan.Stack < RimOf(kind)) yield return "hidden behind the rim";
        // Restore assigns without asking Fits, so goods that don't fit must stop here.
        if (!section.Fits(product)) yield break;

        // Restore cuts the count down to the slots and the reserve, so the largest number simply
        // means full.
        section.Restore(product, int.MaxValue);
        if (section.Count > SaveHealer.MostOnShelf) yield return $"{section.Count} are taken for damage in a save";
        if (Standing(section, product) is { } fault) yield return fault;
        if (plan.Stack > 1 && Hangs(product)) yield return "its upper layer hangs in the air";
        if (drained && Drained(section) is { } left) yield return left;
        // This empties the section but leaves the product assigned; the next Restore can replace
        // it only because no goods are left.
        section.Restore(null, 0);
    }

    static float RimOf(UnitKind kind) => kind.Storage switch
    {
        StorageKind.Bakery => BasketHides,
        StorageKind.Cafe => TrayHides,
        _ => 0,
    };

    /// <summary>
    /// Takes the declared height beyond the scaled mesh as the gap under an upper layer: 0.10
    /// declared and 0.08 drawn leave 0.02, which is too much.
    /// </summary>
    static bool Hangs(ProductDefinition product) =>
        product.Model?.Find<MeshRenderer>()?.Mesh is { } mesh && product.Size.Y - product.Scale * mesh.Bounds.Size.Y > HoversFrom;

    static string? Standing(Section section, ProductDefinition product)
    {
        if (product.Model?.Find<MeshRenderer>()?.Mesh is not { } mesh) return "has no model";
        List<MeshRenderer> drawn = [];
        section.Node.Gather(drawn);
        // Starts inside out, so low stays above high when no renderer matches.
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var item in drawn)
        {
            if (item.Mesh != mesh) continue;
            for (var i = 0; i < 8; i++)
            {
                // The three bits of i pick the signs of x, y and z: 5 gives (1, -1, 1).
                var corner = mesh.Bounds.Center + mesh.Bounds.Size / 2 * new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1);
                var at = Vector3.Transform(Vector3.Transform(corner, item.Node.ToWorld), section.Node.ToLocal);
                (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
            }
        }
        if (low.X > high.X) return "nothing is drawn";
        var room = section.InnerSize;
        // The room's floor is at zero, so -low.Y also catches goods that sink into it.
        var over = MathF.Max(high.Y - room.Y, -low.Y);
        var aside = MathF.Max(MathF.Max(high.X, -low.X) - room.X / 2, MathF.Max(high.Z, -low.Z) - room.Z / 2);
        if (over <= MostAbove && aside <= MostAside) return null;
        return $"stands out {1000 * over:0} mm upwards, {1000 * aside:0} mm aside";
    }

    /// <summary>
    /// Relies on Take to bring the next row forward when the front empties, so goods must be
    /// visible, and no ghost shown, before each Take.
    /// </summary>
    static string? Drained(Section section)
    {
        for (var left = section.Count; left > 0; left--)
        {
            if (section.Visible == 0) return $"looks empty with {left} left";
            if (section.ShowsGhost) return $"shows what is missing with {left} left";
            if (section.Take() is not { } item) return $"gives nothing with {left} left";
            // Take hands the item over detached, so destroying the unit would not remove it.
            item.DestroyNow();
        }
        return section.Count == 0 ? null : $"{section.Count} left that were never counted";
    }
}
