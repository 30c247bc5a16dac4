/*
 * Turns tables of outfit codes into people. AddPeopleAssets registers makers for clothes, colours
 * and the cat by name; Contents.Register calls it before it registers the catalogue. AddPeople
 * then makes the passers-by at once, while staff and regulars get makers under "People/" names and
 * are fetched through Assets when a model is wanted. An outfit is a list of piece names that
 * starts with skin and face, and InMood relies on that order.
 */
using Pennyway.Content.People;

namespace Pennyway.Content;

// Adds who lives in the street: the pack all bodies are dressed from, the regulars, and looks for staff.
static partial class CatalogBuilder
{
    // face, hair, top, bottom, shoes, extra; the fourth is also the postman
    static readonly string[] passersBy =
    [
        "B1 Hair_5 Top_39 Bottom_43 Shoes_5", "A1 Hair_3 Top_27 Bottom_41 Shoes_1",
        "A3 Hair_4 Top_38 Bottom_27 Shoes_36 Headgear_13", "A4 Hair_1 Top_47 Bottom_27 Shoes_15 Headgear_11",
        "B5 Hair_2 Top_50 Bottom_14 Shoes_34", "B2 Hair_6 Top_16 Bottom_40 Shoes_7", "A5 Hair_3 Top_4 Bottom_10 Shoes_4",
        "B4 Hair_7 Top_33 Bottom_44 Shoes_18 Eyewear_1",
    ];

    // the two whom the studio shows clothes on, then the rest
    static readonly (string Face, int Hair)[] staff =
    [
        ("A1", 3), ("B1", 5), ("A2", 1), ("B2", 6), ("A3", 1), ("B3", 5), ("A4", 3), ("B4", 2), ("A5", 1), ("B5", 2), ("A1", 2), ("B1", 6),
        ("A2", 2), ("B2", 5), ("A3", 3), ("B3", 2), ("A4", 1), ("B4", 6), ("A5", 3), ("B5", 6), ("A1", 1), ("B3", 6), ("A2", 3), ("B5", 5),
    ];

    /// <summary>Registers every piece to wear, their colours and the cat's model, by name.</summary>
    public static void AddPeopleAssets()
    {
        foreach (string piece in Rack.Names.Concat(Rack.Moods))
            Assets.Add("People/" + piece, () => Workroom.Take(piece, () => Rack.Make(piece)));
        Assets.Add("People/Colors", Rack.Colors);
        Assets.Add("People/Clothes", Rack.Clothes);
        Assets.Add("Cat", CatModel.Make);
    }

    static void AddPeople(ShopCatalog catalog)
    {
        (catalog.GrownClips, catalog.ElderClips, catalog.ChildClips) = (Clips.All(), Clips.OfElders(), Clips.OfChildren());
        for (int i = 0; i < passersBy.Length; i++)
        {
            // The prefix goes to the first word alone: a row that starts with "B1 Hair_5" gives
            // Face_B1, then Hair_5 and the rest as they stand, all behind the skin.
            string[] worn = [Clothes.Skin, .. ("Face_" + passersBy[i]).Split(' ')];
            catalog.Shoppers.Add(Cast.Make($"Shopper_{i + 1}", worn, i == 0 ? Rack.Names : null, patterns: true));
        }
        for (int i = 0; i < staff.Length; i++) catalog.StaffLooks.Add(StaffLookOf(i));
        foreach (var regular in catalog.Regulars)
        {
            string name = "People/" + regular.Id;
            Assets.Add(name, () => Cast.Make(regular.Id, Worn(regular.Look)));
            regular.ModelSource = () => Assets.Get<Node>(name);
            regular.PortraitSource = () => Portraits.Of(regular.Model);
            regular.MoodSource = mood => InMood(regular, mood);
        }
    }

    /// <summary>
    /// The row number settles more than face and hair: shoes, waving and asset name follow from it
    /// too, so a row put in the middle changes everyone after it.
    /// </summary>
    static StaffLook StaffLookOf(int number)
    {
        var (face, hair) = staff[number];
        bool woman = face[0] == 'B';
        // Rows alternate between A and B faces, so 0 and 1 wave, 2 and 3 don't, and both halves
        // hold men and women.
        bool waving = number % 4 < 2;                                      // half of the men, half of the women
        string asset = "People/" + StaffName(number), shoes = $"Shoes_{staffShoes[number % staffShoes.Length]}";
        string[] worn = [Clothes.Skin, "Face_" + face, $"Hair_{hair}", Clothes.Tee, woman ? Clothes.BlackSkirt : Clothes.BlackTrousers, shoes];
        Assets.Add(asset, () => Cast.Make(StaffName(number), worn));
        return new(Model, (worn, fine) => Portraits.AtWork(Model()!, worn, waving, fine))
        {
            Face = face, Woman = PeopleNames.FemaleLook(hair, woman),
        };

        Node? Model() => Assets.Get<Node>(asset);
    }

    /// <summary>
    /// Also the end of the asset's name, so it must differ for each row: 2 gives Character_22, 23
    /// gives Character_43.
    /// </summary>
    static string StaffName(int number) => number switch
    {
        0 => "Character_10",
        1 => "Character_7",
        _ => $"Character_{20 + number}",
    };

    // Their picture is null while their clothes are being sewn, and while they sit down.
    static Sprite? InMood(RegularDefinition regular, Mood mood)
    {
        // Worn makes a new list at each call, so the face at index 1 can be swapped without
        // touching the usual outfit.
        var worn = Worn(regular.Look);
        if (mood != Mood.Content) worn[1] = "Face_" + MoodFaces.Name(regular.Look.Face, mood);
        return Workroom.Ready(worn) ? Portraits.InMood(regular.Id, () => Cast.Make(regular.Id, worn), mood) : null;
    }

    static readonly int[] staffShoes = [2, 4, 1, 7, 12, 5];

    static List<string> Worn(RegularLook look)
    {
        // Top and bottom choose the shoes, so a look gets the same pair each time: 39 and 43 make
        // 82, which leaves 2 and gives Shoes_4.
        int shoes = regularShoes[(look.Top + look.Bottom) % regularShoes.Length];
        var worn = new List<string>
        {
            Clothes.Skin, "Face_" + look.Face, Piece("Hair", look.Hair),
            Piece("Top", look.Top), Piece("Bottom", look.Bottom), Piece("Shoes", shoes),
        };
        // A letter for the kind, then the number: H13 becomes Headgear_13. An empty text or a lone
        // letter adds nothing.
        if (look.Extra.Length > 1) worn.Add(Extra(look.Extra[0]) + look.Extra[1..]);
        return worn;
    }

    static string Extra(char kind) => kind switch
    {
        'H' => "Headgear_",
        'G' => "Bag_",
        _ => "Eyewear_",
    };

    static string Piece(string slot, int number) => $"{slot}_{number}";

    static readonly int[] regularShoes = [1, 36, 4, 15, 10, 31, 18, 7];
}
