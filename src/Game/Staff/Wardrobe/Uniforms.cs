/*
 * Lists the uniforms, tells which one a shop owns and wears, and puts a body into one. Dress is
 * the way for living staff: PutOn shows, dyes and covers the separate pieces, then Outfit.Merge
 * joins them. Hang also goes through PutOn but leaves the pieces apart, because it hides them one
 * by one. What a body had on before is remembered by its Uniformed component, which PutOn adds the
 * first time, so a body can change sets again and again.
 */
namespace Pennyway;

/// <summary>The ten uniforms, and how a body gets into one: its own pieces are shown, dyed, and covered by an apron cut to fit.</summary>
public static partial class Uniforms
{
    /// <summary>
    /// The first entry is the Default, and IndexOf answers with places in this list, so the order
    /// matters. Men and women differ only in their bottoms; a hat given as default leaves the head
    /// bare, and a piece without a swatch keeps its own colours.
    /// </summary>
    public static readonly IReadOnlyList<UniformSet> All =
    [
        Set("grocer", "Manav yeşili", (76, 184, 92), Clothes.BlackTrousers, Clothes.BlackSkirt,
            P(Clothes.Tee, Swatch.Ivory), Both(Clothes.Cap, Swatch.Green), ApronCut.Full, Swatch.Green),
        Set("cherry", "Kiraz polo", (216, 58, 54), Clothes.NavyTrousers, Clothes.NavySkirt,
            P(Clothes.Polo, Swatch.Red), default, ApronCut.Waist, Swatch.Ivory),
        Set("stripes", "Mavi çizgili", (111, 168, 216), Clothes.KhakiTrousers, Clothes.CreamSkirt,
            P(Clothes.StripedShirt, Swatch.SkyBlue), P(Clothes.PlainCap, Swatch.Navy), ApronCut.Full, Swatch.Navy),
        Set("denim", "Kot önlük", (70, 139, 186), Clothes.BlackTrousers, Clothes.BlackSkirt,
            P(Clothes.Shirt, Swatch.Ivory), default, ApronCut.Full, Swatch.Denim),
        Set("sunny", "Güneş yeleği", (242, 182, 19), Clothes.NavyTrousers, Clothes.NavySkirt,
            P(Clothes.Shirt, Swatch.Ivory), Both(Clothes.Cap, Swatch.Gold), ApronCut.Vest, Swatch.Gold),
        Set("baker", "Fırıncı beyazı", (232, 217, 191), Clothes.GreyTrousers, Clothes.GreyTrousers,
            P(Clothes.Shirt, Swatch.Ivory), P(Clothes.BakerHat), ApronCut.Full, Swatch.Cream),
        Set("mint", "Nane ferahlığı", (55, 193, 175), Clothes.BlackTrousers, Clothes.BlackSkirt,
            P(Clothes.Polo, Swatch.Teal), Both(Clothes.Cap, Swatch.Teal), ApronCut.Waist, Swatch.Cream),
        Set("lilac", "Lila hırka", (201, 118, 255), Clothes.NavyTrousers, Clothes.NavySkirt,
            P(Clothes.Cardigan, Swatch.Lilac), default, ApronCut.Waist, Swatch.Pearl),
        Set("barista", "Kahve ustası", (142, 75, 34), Clothes.BlackTrousers, Clothes.BlackSkirt,
            P(Clothes.Tee, Swatch.Ivory), P(Clothes.Beret), ApronCut.Full, Swatch.Brown),
        Set("festive", "Bayram kırmızısı", (224, 60, 60), Clothes.BlackTrousers, Clothes.BlackSkirt,
            P(Clothes.Shirt, Swatch.Ivory), P(Clothes.FestiveHat), ApronCut.Full, Swatch.Red),
    ];

    public static UniformSet Default => All[0];

    public static UniformSet? Find(string? id)
    {
        foreach (var set in All) if (set.Id == id) return set;
        return null;
    }

    /// <summary>
    /// Sets are records and compare by value, but their looks compare by reference, so a set built
    /// anew from the same data is not found. Null gives -1.
    /// </summary>
    public static int IndexOf(UniformSet? set)
    {
        for (int i = 0; i < All.Count; i++) if (All[i] == set) return i;
        return -1;
    }

    /// <summary>
    /// The default set is owned even without a save; the others have to be listed in it by id.
    /// </summary>
    public static bool Owns(ShopSave? save, UniformSet? set) =>
        set != null && (set == Default || save?.uniforms?.Contains(set.Id) == true);
    /// <summary>
    /// An unknown id, or a set that is not owned, falls back to the default, so callers never get
    /// null.
    /// </summary>
    public static UniformSet Worn(ShopSave? save) => Find(save?.uniform) is { } set && Owns(save, set) ? set : Default;

    public static UniformPart P(string? piece, Swatch main = default, Swatch second = default) => new(piece, main, second);

    /// <summary>
    /// Shoes stay unset here, which makes PutOn choose the body's own.
    /// </summary>
    public static UniformLook Look(UniformPart top, UniformPart bottom, UniformPart hat, ApronCut apron, Swatch color) =>
        new() { Top = top, Bottom = bottom, Hat = hat, Apron = apron, ApronColor = color };

    // Bodies -----------------------------------------------------------------------------------------------------

    public static void Dress(Node? body, UniformSet? set)
    {
        if (!body.Alive || set == null) return;
        PutOn(body, set);
        Outfit.Merge(body);
    }

    /// <summary>Dresses a body in a uniform, whose pieces stay apart.</summary>
    public static void PutOn(Node body, UniformSet set)
    {
        // The steps below switch and dye single pieces, so a body that Dress has merged must be
        // taken apart first.
        Outfit.Split(body);
        var worn = body.Get<Uniformed>();
        if (worn == null)
        {
            worn = body.Add(new Uniformed());
            worn.Gather();
        }
        // Has to come before the Recolor calls, which note the current mesh as the undyed one.
        // Going from "grocer" to "sunny", the same cap would otherwise have its green mesh noted
        // as its own and be dyed gold from that.
        worn.Restore();
        var look = worn.Female ? set.Women : set.Men;
        worn.Wear("Top", look.Top.Piece);
        worn.Wear("Bottom", look.Bottom.Piece);
        worn.Wear("Headgear", look.Hat.Piece);
        // Wear changes nothing for a piece the body lacks, which would leave the shoes of the last
        // set on; hence the check, and the way back to the body's own pair.
        if (!string.IsNullOrEmpty(look.Shoes.Piece) && worn.Piece(look.Shoes.Piece) != null) worn.Wear("Shoes", look.Shoes.Piece);
        else if (worn.OwnShoes != null) worn.Wear("Shoes", worn.OwnShoes);
        worn.Wear("Bag", null);
        worn.Wear("Glove", null);
        worn.Wear("Body", Clothes.Skin);
        worn.Recolor(look.Top);
        worn.Recolor(look.Bottom);
        worn.Recolor(look.Hat);
        worn.Recolor(look.Shoes);
        // Comes after the pieces are chosen and dyed, yet is cut from their undyed meshes, which
        // Uniformed still knows.
        worn.PutOnApron(look);
        worn.SetId = set.Id;
    }

    /// <summary>
    /// Beginnings of the names that stay visible on a dummy: tops and the apron. Skin, bottoms,
    /// hats and shoes are hidden.
    /// </summary>
    static readonly string[] hangs = ["Top_", "Apron"];

    /// <summary>Hangs a uniform up as on a dummy: nobody is in it.</summary>
    public static void Hang(Node body, UniformSet set)
    {
        PutOn(body, set);
        List<SkinRenderer> pieces = [];
        body.Gather(pieces);
        foreach (var piece in pieces)
        {
            // Set both ways, so a piece hidden earlier can show again. Tops that are not worn pass
            // this test too, but PutOn has already made them inactive.
            piece.Hidden = !Array.Exists(hangs, name => piece.Node.Name.StartsWith(name, StringComparison.Ordinal));
            if (!piece.Hidden && piece.Node.Active) Garment.Ready(piece);
        }
    }

    /// <summary>
    /// Once a body has been dressed, the answer found in Gather counts; before that it is asked of
    /// PeopleNames.
    /// </summary>
    public static bool IsWoman(Node? body) => body.IfAlive?.Get<Uniformed>() is { } worn ? worn.Female : PeopleNames.Female(body);

    /// <summary>
    /// One dye for both of the largest colours, so a two-coloured cap turns wholly green; P with a
    /// single swatch dyes only the largest and leaves the second.
    /// </summary>
    static UniformPart Both(string piece, Swatch dye) => new(piece, dye, dye);

    static UniformSet Set(string id, string key, (int R, int G, int B) accent, string men, string women,
        UniformPart top, UniformPart hat, ApronCut apron, Swatch color)
    {
        // Accents are written from 0 to 255 and stored from 0 to 1: the 255 in "lilac" becomes 1,
        // the 76 in "grocer" about 0.3.
        return new(id, key, new(accent.R / 255f, accent.G / 255f, accent.B / 255f), With(men), With(women));

        UniformLook With(string bottom) => Look(top, P(bottom), hat, apron, color);
    }
}
