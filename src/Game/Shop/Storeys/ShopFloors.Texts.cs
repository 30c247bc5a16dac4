namespace Pennyway;

// What a new storey promises, and what the diary says about it. The ground floor needs neither.
partial class ShopFloors
{
    static readonly string[] aboutKeys =
    [
        "",
        "Peluş ayı, top, tren, robot: çocuklar yukarı koşacak! Oyuncak rafları da hazır, koli asansörü de.",
        "Tencere, fincan, havlu, mum: çeyiz düzen buraya koşar. Rafları da hazır, koli asansörü de.",
        "Taze kahve, fırından sıcak çörek: bu kata çıkan kolay kolay inmez.",
    ];

    static readonly string[] notesKeys =
    [
        "",
        "Peluş kedi benden küçük. Konuştuk, anlaştık.",
        "Battaniyeler bu katta. Beni arayan orada bulur.",
        "Herkes kahve kokusu alıyor. Ben krema kokusu alıyorum.",
    ];

    public static string[] About => Tr.All(aboutKeys)!;
    public static string[] Notes => Tr.All(notesKeys)!;
}
