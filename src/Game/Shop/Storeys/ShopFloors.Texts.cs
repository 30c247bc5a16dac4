namespace Pennyway;

// What a new storey promises, and what the diary says about it. The ground floor needs neither.
partial class ShopFloors
{
    static readonly string[] aboutKeys =
    [
        "",
        "Peluş ayılar, toplar, trenler, robotlar: çocuklar ve aileler yukarı koşacak. Oyuncak rafları ve kendi koli asansörü.",
        "Tencere, fincan, havlu, mum: evin her köşesi için. Kendi rafları ve koli asansörü.",
        "Taze kahve ve fırından sıcak çörek: dükkânın en tatlı katı.",
    ];

    static readonly string[] notesKeys =
    [
        "",
        "Asansörden inen çocukların sesi geliyor.",
        "Demlik, fincan, perde: dükkân artık bir ev gibi kokuyor.",
        "Yukarıdan taze kahve kokusu iniyor.",
    ];

    public static string[] About => Tr.All(aboutKeys)!;
    public static string[] Notes => Tr.All(notesKeys)!;
}
