using static Pennyway.AisleTones;

namespace Pennyway;

partial class ShelfSigns
{
    /// <summary>One kind of sign: an aisle, or a closer word for some of its goods.
    /// The key is its Turkish name, which is also the aisle's; units store it.</summary>
    public sealed class Category(string key, Color color, int floor, string pictures, Color? tone = null,
        string fallback = "shelf", string? within = null, string families = "")
    {
        public readonly string Key = key, Fallback = fallback;
        public readonly Color Color = color;
        /// <summary>The colour of open shelves under this sign; none: they keep their own.</summary>
        public readonly Color? Tone = tone;
        /// <summary>The storey on whose sign card it is offered.</summary>
        public readonly int Floor = floor;
        public readonly string[] Pictures = pictures.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        /// <summary>The aisle whose sign suits its goods as well. Null: they stand under this sign alone.</summary>
        public readonly string? Within = within;
        /// <summary>The families of shapes that it holds of that aisle; single goods name it on their own line.</summary>
        public readonly string[] Families = families.Split(' ', StringSplitOptions.RemoveEmptyEntries);

        public string Name => Tr.Get(Key);
        public Color Board { get; } = Strong(color);

        // The colour made deep enough for white letters; yellows turn to amber, not to olive.
        static Color Strong(Color from)
        {
            const float clearer = 1.15f, brightest = 0.6f;
            var green = from.R > from.G && from.G > from.B ? MathF.Pow(from.G, 1 + 0.9f * (from.R - from.B)) : from.G;
            float grey = Light(from.R, green, from.B), red = Clear(from.R), blue = Clear(from.B);
            green = Clear(green);
            var deeper = Math.Min(1, brightest / Light(red, green, blue));
            return new(red * deeper, green * deeper, blue * deeper);

            float Clear(float part) => Math.Clamp(grey + clearer * (part - grey), 0, 1);
            static float Light(float red, float green, float blue) => 0.3f * red + 0.59f * green + 0.11f * blue;
        }
    }

    static readonly Category[] all =
    [
        new(Aisles.Basics, new(0.90f, 0.74f, 0.33f), 0, "pasta rice flour", Honey),
        new(Aisles.Drinks, new(0.33f, 0.58f, 0.88f), 0, "soda juice water_bottle soda_bottle", Blue),
        new(Aisles.Dairy, new(0.42f, 0.78f, 0.78f), 0, "milk cheese yogurt"),
        new(Aisles.Snacks, new(0.97f, 0.60f, 0.29f), 0, "chips cookies popcorn", Salmon),
        new("Konserve", new(0.62f, 0.68f, 0.34f), 0, "beans corn tuna chickpeas soup", Mint, fallback: "box"),
        new("Baharatlar", new(0.86f, 0.42f, 0.24f), 0, "chili_flakes pepper_mill salt", Salmon, fallback: "flower"),
        new(Aisles.Produce, new(0.47f, 0.74f, 0.42f), 0, "apple tomato banana", fallback: "crate"),
        new(Aisles.Cleaning, new(0.33f, 0.72f, 0.86f), 0, "dish_soap laundry bleach glass_cleaner sponges", Blue, fallback: "rays"),
        new(Aisles.Breakfast, new(0.95f, 0.58f, 0.48f), 0, "jam honey coffee", Pink),
        new(Aisles.Sauces, new(0.87f, 0.36f, 0.33f), 0, "ketchup mayonnaise", Mint),
        new(Aisles.ReadyMeals, new(0.66f, 0.55f, 0.86f), 0, "noodles manti", Lilac),
        new(Aisles.Deli, new(0.90f, 0.47f, 0.52f), 0, "salami sucuk chicken"),
        new(Aisles.Frozen, new(0.56f, 0.78f, 0.98f), 0, "ice_cream frozen_pizza"),
        new(Aisles.Bread, new(0.78f, 0.56f, 0.35f), 0, "bread simit"),
        new(Aisles.Candy, new(0.96f, 0.55f, 0.76f), 0, "lollipop candy_bar", Pink),
        new(Aisles.Sushi, new(0.36f, 0.42f, 0.64f), 0, "sushi_nigiri salmon"),
        new(Aisles.Care, new(0.80f, 0.52f, 0.86f), 0, "shampoo soap_bar toothpaste hand_soap", Lilac, fallback: "rays"),
        new(Aisles.Toys, new(0.97f, 0.56f, 0.64f), 1, "toy_car robot ball", Lilac, fallback: "gift"),
        new("Peluşlar", new(0.78f, 0.60f, 0.92f), 1, "teddy rag_doll dinosaur", Pink, fallback: "gift", within: Aisles.Toys, families: "plush"),
        new("Oyun ve Yapboz", new(0.45f, 0.72f, 0.95f), 1, "puzzle blocks crayons", Blue, fallback: "gift", within: Aisles.Toys, families: "box"),
        new(Aisles.Home, new(0.55f, 0.72f, 0.95f), 2, "mug teapot", Blue),
        new("Mutfak", new(0.95f, 0.58f, 0.42f), 2, "pan cook_pot plates", Salmon, within: Aisles.Home, families: "ware pot tool jar"),
        new("Dekorasyon", new(0.84f, 0.60f, 0.86f), 2, "vase candle cushion", Lilac, fallback: "flower", within: Aisles.Home, families: "cloth lamp disc"),
        new("Bahçe", new(0.50f, 0.78f, 0.45f), 2, "succulent watering_can", Mint, fallback: "flower", within: Aisles.Home, families: "plant"),
        new(Aisles.Pastries, new(0.50f, 0.80f, 0.70f), 3, "croissant muffin", Mint),
        new("Pastane", new(0.95f, 0.70f, 0.38f), 3, "cinnamon_roll donut croissant", Honey, within: Aisles.Pastries, families: "bun ring"),
        new("Tatlılar", new(0.96f, 0.56f, 0.72f), 3, "cake cupcake macarons", Pink, within: Aisles.Pastries, families: "slice"),
        new(Aisles.Pets, new(0.38f, 0.80f, 0.60f), 0, "cat_food dog_food cat_treats", Mint, fallback: "cat"),
        new(Aisles.Stationery, new(0.98f, 0.78f, 0.30f), 1, "notebook pencils washi_tape", Honey, fallback: "book"),
    ];
}
