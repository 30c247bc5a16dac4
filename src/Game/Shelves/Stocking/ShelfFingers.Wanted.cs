namespace Pennyway;

// Decides where goods should go next. Light and hand point there, and to no box whose goods have no such place.
partial class ShelfFingers
{
    const float MiddleHeight = 0.55f;                                     // of the screen: the boxes take its foot

    /// <summary>The place where the goods in hand go on this unit: where they stand already, else an empty one.</summary>
    public Section? PlaceHere() => Selected is { } product ? OwnPlace(Unit, product) ?? EmptyPlace(Unit, product) : null;

    public Section? WantedSection() => Selected is { } product ? WantedFor(product) : null;

    /// <summary>Where the compartment to fill next is on the screen, for the hand that helps.</summary>
    public Vector2? WantedAt => ScreenOf(WantedSection());
    public Vector2? FirstBoxAt => Row.IfAlive?.ScreenOfFirst(product => WantedFor(product) != null);

    /// <summary>The place where a product goes, from the free view: on any of the storey's units,
    /// the nearest to the picture's middle; among strangers only if nothing better shows.</summary>
    public Section? WantedInRoom(ProductDefinition product)
    {
        var places = shop.Grid.Shelves.Where(unit => unit.Floor == shop.ViewFloor).SelectMany(static unit => unit.Sections).ToArray();
        return Nearest(places, section => HoldsWithRoom(section, product))
            ?? Nearest(places, section => IsFreeFor(section, product) && ShelfSigns.Suits(section.Unit, product))
            ?? Nearest(places, section => IsFreeFor(section, product));
    }

    // Finds the goods' place: where they stand already, also on a unit beside this one; else an empty one among their kind.
    // Among strangers only if the whole storey has nothing better.
    Section? WantedFor(ProductDefinition product)
    {
        if (!Unit.Alive) return null;
        return OwnPlace(Unit, product) ?? OnNeighbour(product, OwnPlace)
            ?? EmptyAmongItsKind(Unit, product) ?? OnNeighbour(product, EmptyAmongItsKind)
            ?? (BetterElsewhere(product) ? null : EmptyPlace(Unit, product));
    }

    Section? OwnPlace(Unit? unit, ProductDefinition product) => Nearest(unit, section => HoldsWithRoom(section, product));
    Section? EmptyPlace(Unit? unit, ProductDefinition product) => Nearest(unit, section => IsFreeFor(section, product));
    Section? EmptyAmongItsKind(Unit? unit, ProductDefinition product) =>
        ShelfSigns.Suits(unit!, product) ? EmptyPlace(unit, product) : null;

    static bool HoldsWithRoom(Section section, ProductDefinition product) => section.Product == product && section.HasRoom;

    // Goods that stand somewhere already leave the last places to those that wait for their first.
    bool IsFreeFor(Section section, ProductDefinition product) =>
        section.Product == null && section.Accepts(product)
        && (shop.Stock.Of(product).ShelfRoom < 1 || shop.Stock.PlacesLeft.Contains(section));

    Section? OnNeighbour(ProductDefinition product, Func<Unit?, ProductDefinition, Section?> placeOn)
    {
        foreach (var unit in Neighbours())
            if (placeOn(unit, product) is { } place && ScreenOf(place) is { } at && Reachable(unit, at)) return place;
        return null;
    }

    bool BetterElsewhere(ProductDefinition product)
    {
        foreach (var unit in shop.Grid.Shelves)
        {
            if (unit == Unit || unit.Floor != Unit!.Floor) continue;
            var suits = ShelfSigns.Suits(unit, product);
            foreach (var section in unit.Sections) if (HoldsWithRoom(section, product) || suits && IsFreeFor(section, product)) return true;
        }
        return false;
    }

    IEnumerable<Unit> Neighbours() =>
        shop.Grid.Shelves.Where(unit => unit != Unit && unit.Floor == Unit!.Floor && unit.InMiddle == Unit.InMiddle);

    // Whether a unit can be tapped there: neither under the buttons nor behind the box in hand or another unit.
    bool Reachable(Unit unit, Vector2 at) =>
        Math.Abs(2 * at.X / Screen.Width - 1) < FreeAcross && Hands.IfAlive?.Covers(at) != true && UnitBeside(at) == unit;

    // The view of a tall machine goes to the highest row that takes the goods, and so does the light.
    Section? Nearest(Unit? unit, Func<Section, bool> wants) =>
        unit.Alive ? Nearest(unit.Sections, wants, unit == Unit && Banded ? 1 : MiddleHeight) : null;

    // The nearest to the picture's middle, or to a point above or below it.
    Section? Nearest(IEnumerable<Section> sections, Func<Section, bool> wants, float height = MiddleHeight)
    {
        Section? best = null;
        var (least, aim) = (float.MaxValue, new Vector2(0.5f * Screen.Width, height * Screen.Height));
        foreach (var section in sections)
        {
            if (!wants(section) || ScreenOf(section) is not { } at) continue;
            var far = Vector2.DistanceSquared(at, aim);
            if (far < least) (best, least) = (section, far);
        }
        return best;
    }

    /// <summary>Where a compartment is on the screen; null: out of sight, or under the row of boxes.</summary>
    public Vector2? ScreenOf(Section? section) =>
        section.Alive && shop.View.Alive && shop.ScreenPoint(section.Middle) is { } at && at.Y >= 0.2f * Screen.Height ? at : null;
}
