namespace Pennyway;

/// One shopper on a visit.
public partial class Customer : Walker
{
    /// A card that opened by itself covers the shop: nobody loses patience.
    public static bool PatienceHeld { get; set; }

    public RegularDefinition? Regular { get; set; }
    public bool Paid { get; set; }
    public bool Vip { get; set; }
    public bool GotFavourite { get; set; }
    public int Stars { get; set; }                                        // 0 while not judged
}
