namespace Pennyway;

/// Which handling sounds a product makes. Products without a row go by their put-down sound.
public static class ProductFeel
{
    public static Feel Of(ProductDefinition? product)
    {
        if (product == null) return Feel.Cardboard;
        if (ById.TryGetValue(product.Id, out var feel)) return feel;
        return product.Sound switch
        {
            PlaceSound.Can => Feel.Tin,
            PlaceSound.Glass => Feel.Glass,
            PlaceSound.Bag => Feel.Crinkle,
            PlaceSound.Soft => product.Storage is StorageKind.Deli or StorageKind.Fresh ? Feel.Produce : Feel.Bread,
            _ => Feel.Cardboard,
        };
    }

    static readonly Dictionary<string, Feel> ById = Build(
        (Feel.Tin, "beans soda tuna soup whipped_cream luncheon_meat six_pack pan cook_pot alarm_clock dolma watering_can chickpeas corn olive_oil " +
            "turkish_coffee cezve wall_clock cutlery_set kettle cat_food_can vend_cola vend_orange vend_lemon"),
        (Feel.Glass, "jam peanut_butter soda_bottle coffee mug candle plates teapot vase tea_glass succulent honey olives pepper_paste pickles lemonade " +
            "mineral_water tahini pekmez hazelnut_spread chili_flakes pomegranate akide iznik_bowl sutlac marbles glass_set storage_jar " +
            "flower_pot vend_ramune pet_bowl"),
        (Feel.Crinkle, "pasta chips bubblegum lollipop candy_bar fries kite popcorn nuts gummies leblebi wafer wet_wipes cotton_pads breadsticks cat_food " +
            "cat_treats stickers vend_chips vend_cookies vend_pretzels vend_gummies vend_rice_crackers vend_choc_bar vend_granola vend_onigiri"),
        (Feel.Cardboard, "salt cookies crackers cereal juice milk butter noodles mac_cheese ice_cream nuggets fish_sticks crayons puzzle blocks toy_train " +
            "cake macarons latte cappuccino cocoa lokum manti frozen_pizza popsicle toy_drum cutting_board picnic_basket apple_pie baklava " +
            "cherry_juice cocoa_milk black_tea xylophone board_game toy_guitar photo_frame espresso soap_bar toothpaste toothbrush tissues " +
            "razor dog_treats notebook pencils pens sticky_notes markers highlighters sketchbook vend_choco_sticks vend_mochi"),
        (Feel.Produce, "apple banana tomato carrot cucumber lemon orange pear pepper eggplant grapes onion avocado watermelon cheese salami minced_meat " +
            "cutlets chicken salmon strawberries broccoli sucuk kasar kofte sea_bass"),
        (Feel.Bread, "bread bread_wrapped creamy_buns croissant cinnamon_roll muffin butter_cookies cupcake donut teddy towel cushion simit brownie " +
            "rag_doll dinosaur pogaca eclair sponges paper_towels jump_rope plush_bunny oven_mitt blanket tiramisu cheesecake pretzel scone " +
            "waffle fruit_tart choc_cookie sandwich toilet_paper baguette whole_wheat burger_buns tortillas rye_bread garlic_bread pancakes " +
            "raisin_bun catnip_mouse pencil_case"),
        (Feel.Plastic, "creme_fraiche pudding ketchup mayonnaise mustard chocolate_syrup sushi_nigiri sushi_ebi sushi_tamagoyaki sushi_chutoro sushi_maki " +
            "sushi_platter bento sushi_set sushi_feast duck ball toy_car yoyo spin_top robot lamp water_bottle sunflower_oil yogurt ayran " +
            "iced_tea salgam white_cheese kefir sausages dish_soap bleach laundry glass_cleaner stacking_rings toy_plane building_bricks " +
            "bubble_blower toy_boat play_dough laundry_basket iced_coffee shampoo hand_soap shower_gel deodorant hand_cream sunscreen lip_balm " +
            "hair_brush fish_food vend_water vend_peach_tea vend_apple_juice vend_green_tea glue_stick eraser washi_tape dog_ball chew_bone"),
        (Feel.Eggs, "eggs"),
        (Feel.Sack, "rice flour sugar potatoes lentils bulgur dog_food cat_litter bird_seed")
    );

    static Dictionary<string, Feel> Build(params (Feel Feel, string Ids)[] rows)
    {
        var map = new Dictionary<string, Feel>();
        foreach (var (feel, ids) in rows)
            foreach (var id in ids.Split(' ')) map[id] = feel;
        return map;
    }
}
