/*
 * Decides what a product feels like in the hand. Of looks for the product's id in a table first
 * and falls back on its put-down sound, so the table holds only the exceptions. Build turns the
 * table's rows of space-separated ids into one dictionary, once, when the class is initialised.
 */
namespace Pennyway;

/// <summary>Which handling sounds a product makes: those of its put-down sound, unless it has a row here.</summary>
public static class ProductFeel
{
    /// <summary>
    /// Plastic, Eggs and Sack have no case in the switch, so a product gets them only through a row
    /// in ById. No product at all counts as Cardboard.
    /// </summary>
    public static Feel Of(ProductDefinition? product)
    {
        if (product == null) return Feel.Cardboard;
        if (ById.TryGetValue(product.Id, out var feel)) return feel;
        // Box and Carton land in the default, Cardboard. Soft splits by storage: Deli or Fresh
        // gives Produce, anything else Bread.
        return product.Sound switch
        {
            PlaceSound.Can => Feel.Tin,
            PlaceSound.Glass => Feel.Glass,
            PlaceSound.Bag => Feel.Crinkle,
            PlaceSound.Soft => product.Storage is StorageKind.Deli or StorageKind.Fresh ? Feel.Produce : Feel.Bread,
            _ => Feel.Cardboard,
        };
    }

    /// <summary>
    /// Ids must match product.Id exactly, including case. Where a row spans several strings, each
    /// piece but the last needs its closing space, or two ids fuse into one that matches nothing.
    /// </summary>
    static readonly Dictionary<string, Feel> ById = Build(
        (Feel.Tin, "whipped_cream pan cook_pot alarm_clock watering_can cezve wall_clock cutlery_set kettle"),
        (Feel.Glass, "soda_bottle lemonade mineral_water pomegranate sutlac marbles vend_ramune"),
        (Feel.Crinkle, "lollipop kite stickers vend_onigiri"),
        (Feel.Cardboard, "cake macarons latte cappuccino cocoa apple_pie baklava espresso"),
        (Feel.Produce, "cheese kasar"),
        (Feel.Bread, "sponges paper_towels jump_rope toilet_paper tortillas"),
        (Feel.Plastic, "creme_fraiche pudding ketchup mayonnaise mustard chocolate_syrup sushi_nigiri sushi_ebi " +
            "sushi_tamagoyaki sushi_chutoro sushi_maki sushi_platter bento sushi_set sushi_feast duck ball toy_car " +
            "yoyo spin_top robot lamp water_bottle sunflower_oil yogurt ayran iced_tea salgam white_cheese kefir " +
            "sausages dish_soap bleach laundry glass_cleaner stacking_rings toy_plane building_bricks " +
            "bubble_blower toy_boat play_dough laundry_basket iced_coffee shampoo hand_soap shower_gel deodorant " +
            "hand_cream sunscreen lip_balm hair_brush fish_food vend_water vend_peach_tea vend_apple_juice " +
            "vend_green_tea glue_stick eraser washi_tape dog_ball chew_bone"),
        (Feel.Eggs, "eggs"),
        (Feel.Sack, "rice flour sugar potatoes lentils bulgur dog_food cat_litter bird_seed")
    );

    /// <summary>
    /// An id that stands in two rows takes the feel of the later one, because the indexer
    /// overwrites where Add would throw.
    /// </summary>
    static Dictionary<string, Feel> Build(params (Feel Feel, string Ids)[] rows)
    {
        var map = new Dictionary<string, Feel>();
        foreach (var (feel, ids) in rows)
            foreach (var id in ids.Split(' ')) map[id] = feel;
        return map;
    }
}

/// <summary>The family of sounds a product makes when it is put down.</summary>
public enum PlaceSound { Box, Can, Glass, Bag, Soft, Carton }

/// <summary>What hands meet when they touch a product.</summary>
public enum Feel { Tin, Glass, Crinkle, Cardboard, Produce, Bread, Plastic, Eggs, Sack }
