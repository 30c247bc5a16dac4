namespace Pennyway;

/// A unit in the shop of a new game: its cell at the wall, and a product id a section (empty leaves it empty).
public sealed record StartFixture(FixtureDefinition? Fixture, int Cell, string[] Products);
