/*
 * Holds the table from which a product takes its sound, feel, stacking and lean, looked up by the
 * family name in its data line. CatalogReader copies these values into the product and then lets
 * marks change feel, stacking or lean. No mark changes the sound, so that comes from the family
 * alone.
 */
namespace Pennyway;

/// <summary>What goods of one family of shapes have in common. Marks on a good's own line say where it differs.</summary>
readonly record struct GoodsFamily(string[] Names, PlaceSound Sound, Feel Feel, bool Stacks = true, int Leans = 0)
{
    /// <summary>
    /// A row that says nothing more stacks and stands upright; Leans is in degrees. Each name
    /// stands in one row only, and must, since Find stops at the first match.
    /// </summary>
    static readonly GoodsFamily[] all =
    [
        new(["box", "block", "card", "book", "stick"], PlaceSound.Box, Feel.Cardboard),
        new(["bottle", "jug", "tub", "tube", "squeeze", "spray"], PlaceSound.Box, Feel.Plastic),
        new(["can", "tin", "six"], PlaceSound.Can, Feel.Tin),
        new(["jar"], PlaceSound.Glass, Feel.Glass),
        new(["cup"], PlaceSound.Glass, Feel.Cardboard),
        new(["bag", "pouch", "net", "bar"], PlaceSound.Bag, Feel.Crinkle),
        new(["sack"], PlaceSound.Bag, Feel.Sack),
        new(["gable"], PlaceSound.Carton, Feel.Cardboard),
        new(["roll"], PlaceSound.Carton, Feel.Bread),
        new(["eggs"], PlaceSound.Carton, Feel.Eggs),
        new(["fruit", "sausage"], PlaceSound.Soft, Feel.Produce),
        new(["tray"], PlaceSound.Soft, Feel.Produce, Leans: 30),
        new(["loaf"], PlaceSound.Soft, Feel.Bread),
        new(["bun", "slice", "plush", "cloth"], PlaceSound.Soft, Feel.Bread, Stacks: false),
        new(["ring"], PlaceSound.Soft, Feel.Bread, Stacks: false, Leans: 68),
        new(["ware", "plant", "lamp"], PlaceSound.Glass, Feel.Glass, Stacks: false),
        new(["pot"], PlaceSound.Box, Feel.Tin, Stacks: false),
        new(["ball"], PlaceSound.Box, Feel.Plastic, Stacks: false),
        new(["toy", "vehicle", "music", "disc", "basket", "tool", "gadget"], PlaceSound.Box, Feel.Cardboard, Stacks: false),
    ];

    /// <summary>The family of that name; null: there is none.</summary>
    public static GoodsFamily? Find(string name)
    {
        // The name must match exactly, capitals included.
        foreach (var family in all) if (family.Names.Contains(name)) return family;
        // The caller has to handle null; CatalogReader turns it into an error that names the line.
        return null;
    }
}
