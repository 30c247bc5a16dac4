/*
 * Lists the projects as fixed data: what each is called, from which level it can be had and what
 * it costs. TownProjects saves only the ids and finds everything else here.
 */
namespace Pennyway;

/// <summary>Something the shop gives its town. Cost in cents.</summary>
public sealed record TownProject(string Id, string NameKey, string BlurbKey, string Icon, int Level, int Cost)
{
    public string Name => Tr.Get(NameKey);
    public string Blurb => Tr.Get(BlurbKey);

    /// <summary>Whether houses hide it from the shop's window.</summary>
    public bool BehindHouses { get; init; }

    /// <summary>
    /// Runs from the lowest level to the highest, which callers rely on: the first entry's level
    /// opens the whole card, and Next takes the first match. Ids are stored in the save, so they
    /// must stay as they are.
    /// </summary>
    public static readonly TownProject[] All =
    [
        new("promenade_lights", "Sahil fenerleri", "Sahil boyunca renkli fenerler; geceleri deniz parıldar", "town_lamps", 13, 150000),
        new("playground", "Çocuk bahçesi", "Parka salıncak, kaydırak ve kum havuzu; aileler daha sık uğrar", "town_slide", 15, 250000)
            { BehindHouses = true },
        new("fountain_jets", "Meydan fıskiyesi", "Saat kulesinin önüne fıskiyeli bir havuz", "town_fountain", 17, 400000),
        new("pier_garden", "Çiçekli iskele", "Vapur iskelesine çiçekli bir kemer ve saksılar", "town_arch", 19, 600000),
        new("lighthouse", "Kulenin feneri", "Kayalıktaki kule geceleri dönen bir ışıkla parlar", "town_lighthouse", 21, 800000),
        new("street_festival", "Yokuş şenliği", "Tramvay yokuşuna bayraklar ve balonlar", "town_festival", 24, 1200000),
    ];
}
