namespace Pennyway;

/// What a new storey promises, and what the diary says about it. The ground floor needs neither.
partial class ShopFloors
{
    static readonly string[] aboutKeys =
    [
        "",
        "Pelüş ayılar, toplar, trenler, robotlar: çocuklar ve aileler yukarı koşacak. Oyuncak rafları ve kendi kutu asansörü.",
        "Tencere, fincan, havlu, mum: evin her köşesi için. Kendi rafları ve kutu asansörü.",
        "Taze kahve ve fırından sıcak çörek: dükkanın en tatlı katı.",
    ];

    static readonly string[] notesKeys =
    [
        "",
        "Asansörden inen çocukların sesi geliyor.",
        "Demlik, fincan, perde: dükkan artık bir ev gibi kokuyor.",
        "Yukarıdan taze kahve kokusu iniyor.",
    ];

    public static string[] About => Tr.All(aboutKeys)!;
    public static string[] Notes => Tr.All(notesKeys)!;
}
