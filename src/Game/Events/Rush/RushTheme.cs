namespace Pennyway;

/// Who comes all at once, and what they are after.
public sealed record RushTheme(string Title, string Icon, string[] Aisles, string Eve, string Morning, string Starts, Occasion Occasion, Action<MarketSounds> Arrival)
{
    public static readonly RushTheme[] All =
    [
        new("Okul çıkışı!", "book", ["Şekerleme", "Atıştırmalık"],
            "Okul çıkışı çocuklar şeker almaya koşacak",
            "Bugün okul çıkışı kalabalık olacak: şekerleme ve atıştırmalık hazır olsun",
            "Okul çıkışı: çocuklar şekerleme ve atıştırmalık peşinde", Occasion.School, static sounds => sounds.Ding()),
        new("Otobüs geldi!", "clock", ["İçecekler", "Kahvaltılık", "Fırın"],
            "Bir otobüs dolusu yolcu mola verecek",
            "Bugün otobüs yolcuları uğrayacak: içecek ve kahvaltılık hazır olsun",
            "Otobüs geldi: yolcular içecek ve kahvaltılık alacak", Occasion.Journey, static sounds => sounds.Street.Horn()),
        new("Devre arası!", "star", ["İçecekler", "Atıştırmalık"],
            "Devre arasında taraftarlar uğrayacak",
            "Bugün maç var: devre arasında herkes içecek ve atıştırmalık soracak",
            "Devre arası: taraftarlar içecek ve atıştırmalık istiyor", Occasion.Match, static sounds => sounds.Street.Toot()),
    ];

    /// Those that its lines tell the shop to have ready.
    public string[] Named => Aisles[..2];

    public bool Wants(ProductDefinition? product) => product != null && Array.IndexOf(Aisles, product.Aisle) >= 0;
}
