namespace Pennyway.Content;

/// <summary>The one word on a pack: the sign painter's choice in Turkish,
/// elsewhere the word of the product's name that says what it is.</summary>
static class PackWords
{
    const string Bleach = "bleach";
    const int Longest = 9;                                                // letters that a pack has room for

    // They name the thing first, then its kind: oil of olives.
    static readonly HashSet<string> thingFirst = ["es", "fr", "id", "it", "pt"];
    // Written with other letters than the painter's: their packs are English.
    static readonly HashSet<string> foreign = ["ja", "ko", "ru", "vi", "zh"];

    // Say how it is packed, not what it is; and the small words beside them.
    static readonly HashSet<string> passedOver =
    [
        "DE", "D", "DI", "DU", "DA", "DEL", "DES", "MINI", "SEI", "CAN", "BOTTLE", "JAR", "PACK", "BOX", "SET",
        "CANETTE", "BOUTEILLE", "LATA", "BOTELLA", "GARRAFA", "LATTINA", "BOTTIGLIA", "KALENG", "BOTOL", "DOSE", "FLASCHE",
    ];

    static readonly Dictionary<string, string> words = """
        pasta MAKARNA, rice PİRİNÇ, flour UN, sugar ŞEKER, salt TUZ, beans FASULYE, chips CİPS, cookies BİSKÜVİ, crackers KRAKER, cereal GEVREK, soda GAZOZ, juice PORTAKAL,
        water_bottle SU, lemonade LİMONATA, lentils MERCİMEK, bulgur BULGUR, sunflower_oil YAĞ, olive_oil YAĞ, bubblegum SAKIZ, jam REÇEL, peanut_butter FISTIK,
        honey BAL, hazelnut_spread FINDIK, black_tea ÇAY, coffee KAHVE, popcorn MISIR, nuts KURUYEMİŞ, leblebi LEBLEBİ, milk SÜT, butter TEREYAĞI, eggs YUMURTA, yogurt YOĞURT,
        creme_fraiche KREMA, pudding PUDİNG, tuna TON, soup ÇORBA, luncheon_meat JAMBON, corn MISIR, chickpeas NOHUT, olives ZEYTİN, noodles ERİŞTE, mac_cheese MAKARNA, manti MANTI,
        ketchup KETÇAP, mayonnaise MAYONEZ, mustard HARDAL, chocolate_syrup SOS, gummies AYICIK,
        whipped_cream KREMA, ayran AYRAN, cocoa_milk KAKAO, white_cheese PEYNİR, kasar KAŞAR, kefir KEFİR, tahini TAHİN, pekmez PEKMEZ, turkish_coffee KAHVE,
        pepper_paste SALÇA, chili_flakes BİBER, pickles TURŞU, pomegranate NAR, cinnamon TARÇIN, ice_cream DONDURMA, fries PATATES, nuggets TAVUK, fish_sticks BALIK, frozen_pizza PİZZA,
        popsicle BUZLU, mineral_water SODA, cherry_juice VİŞNE, soda_bottle KOLA, six_pack GAZOZ, iced_tea ÇAY, salgam ŞALGAM, dish_soap BULAŞIK, sponges SÜNGER, paper_towels HAVLU,
        bleach ÇAMAŞIR, laundry DETERJAN, glass_cleaner CAM, rubber_gloves ELDİVEN, trash_bags POŞET, soap_bar SABUN, shampoo ŞAMPUAN, toothpaste MACUN, toothbrush FIRÇA,
        tissues MENDİL, hand_soap SABUN, shower_gel DUŞ, deodorant FERAH, hand_cream KREM, cotton_pads PAMUK, wet_wipes MENDİL, razor TIRAŞ, sunscreen GÜNEŞ, lip_balm DUDAK,
        comb TARAK, bath_sponge LİF, jump_rope İP, marbles MİSKET, fairy_lights IŞIK, tortillas LAVAŞ, breadsticks ÇUBUK, cat_food MAMA, cat_food_can MAMA, dog_food MAMA, dog_treats ÖDÜL, cat_treats ÖDÜL, cat_litter KUM, fish_food YEM, bird_seed YEM,
        blocks BLOK, crayons BOYA, puzzle YAPBOZ, dominoes DOMİNO, bubble_blower BALON, board_game OYUN, play_dough HAMUR, chess_set SATRANÇ, magic_set SİHİR, notebook DEFTER,
        pencils KALEM, pens KALEM, stickers ETİKET, glue_stick TUTKAL, markers KEÇELİ, sketchbook RESİM, highlighters FOSFOR, cutlery_set ÇATAL, garden_tools BAHÇE,
        vend_cola KOLA, vend_orange PORTAKAL, vend_lemon LİMON, vend_water SU, vend_peach_tea ŞEFTALİ, vend_apple_juice ELMA, vend_chips CİPS, vend_choc_bar SÜTLÜ,
        vend_cookies KURABİYE, vend_pretzels KRAKER, vend_gummies MEYVELİ, vend_granola YULAF, vend_ramune GAZOZ, vend_green_tea ÇAY, vend_choco_sticks ÇUBUK, vend_rice_crackers PİRİNÇ
        """.Split([',', '\n'], StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
        .Select(line => line.Split(' ')).ToDictionary(cells => cells[0], cells => cells[1]);

    static readonly Lazy<Dictionary<string, string>> english = new(static () =>
        CatalogBuilder.Texts.DistinctBy(static text => text.Turkish).ToDictionary(static text => text.Turkish,
            static text => text.English));

    static Dictionary<string, string?> printed = [];                      // read by who paints, beside the game

    /// <summary>The word on a product's pack in the player's language; none: its picture says enough.</summary>
    public static string? On(string product) => printed.GetValueOrDefault(product);

    public static void Choose(MarketCatalog catalog) =>
        printed = catalog.Products.Where(static product => words.ContainsKey(product.Id)).ToDictionary(static product => product.Id, Of);

    static string? Of(ProductDefinition product)
    {
        if (Tr.Turkish) return words[product.Id];
        // some call it a water, which nobody should read there
        if (product.Id == Bleach && thingFirst.Contains(Tr.Language)) return null;
        var name = foreign.Contains(Tr.Language) ? english.Value.GetValueOrDefault(product.NameKey, "") : product.DisplayName;
        string[] said = [.. name.ToUpperInvariant().Split([' ', '’', '\'', '('], StringSplitOptions.RemoveEmptyEntries)];
        if (!thingFirst.Contains(Tr.Language)) Array.Reverse(said);
        var thing = Array.Find(said, static word => !passedOver.Contains(word));
        return thing?.Length <= Longest && Lettering.Knows(thing) ? thing : null;
    }
}
