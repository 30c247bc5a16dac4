/*
 * Picks who is behind a phone call, and supplies a definition for callers who are not regulars.
 * ChooseCaller settles on the words first and then looks up whose they are, so words shared by two
 * callers would go to the first of them. An order keeps only the name of a neighbour from the
 * table, and Neighbour turns that name back into a definition.
 */
namespace Pennyway;

/// <summary>Who may ring, each with words of their own: regulars who stay at home today, and neighbours who never come by.</summary>
sealed class PhoneCallers(ShopDirector shop)
{
    const float RegularCallChance = 0.7f;

    /// <summary>
    /// A regular sets Regular and leaves Worn empty; a neighbour has Worn and a null Regular. In a
    /// default Caller, Worn is null, which Neighbour relies on.
    /// </summary>
    readonly record struct Caller(string NameKey, IReadOnlyList<string> SaysKeys, string Worn = "", RegularDefinition? Regular = null);

    static readonly Caller[] neighbours =
    [
        new("Ayten Hanım", ["İyi günler, ben Ayten. Zahmet olmazsa şunları gönderir misiniz?", "Kuryeniz çok kibar. Yalnız zili bir kere çalsa yeter!", "Apartman toplantısı bende, çıkmama izin vermiyorlar."], "Face_B3 Hair_7 Top_40 Bottom_44 Eyewear_1"),
        new("Orhan Bey", ["Araba tamirde, ben de evde. Şunları gönderir misiniz?", "Eşim liste verdi, ben kaybettim. Aklımda kalanlar bunlar.", "Tesisatçı \"geldim\" dedi, hâlâ bekliyorum. Siz daha çabuksunuz."], "Face_A4 Hair_4 Top_28 Bottom_25 Eyewear_8"),
        new("Pınar", ["Bebek sonunda uyudu! Fısıltıyla sipariş veriyorum.", "Toplantıdayım, kameram kapalı. Çabuk söylüyorum!", "Bir elimde bebek, öbüründe telefon. Kurye şart!"], "Face_B1 Hair_5 Top_20 Bottom_45"),
        new("Salih Usta", ["Merdivenin tepesindeyim, inersem iş kalır. Sen gönder ustam.", "Matkap susmuşken arayayım dedim ustam. Duyuyor musun?", "Çay molası on dakika. Kurye yetişir mi?"], "Face_A3 Hair_1 Top_38 Bottom_27 Headgear_13"),
        new("Nesrin Teyze", ["Dizim başlamadan arayayım dedim kuzum. Bunları istiyorum.", "Komşuyla lafa daldık, alışveriş aklımızdan çıkmış!", "Sesin yorgun geliyor kuzum. Önce bir çay iç, sonra hazırla."], "Face_B5 Hair_4 Top_42 Bottom_44"),
        new("Doktor Nihat", ["Nöbetten çıktım, ayakta uyuyorum. Reçetem bu.", "Bir hastam sizi önerdi. Günde bir kere, tok karnına.", "Yazımı kimse okuyamıyor, o yüzden arıyorum."], "Face_A2 Hair_3 Top_44 Bottom_31 Eyewear_4"),
        new("Tarık", ["Bisikletin lastiği patladı. Kuryeninki sağlam mı?", "Oyunda son canım kaldı. Kalkarsam biter!", "Şarjım yüzde iki. Hızlı söylüyorum!"], "Face_A1 Hair_2 Top_13 Bottom_9 Headgear_7"),
    ];

    /// <summary>
    /// One definition for each name, so that asking again gives the same object.
    /// </summary>
    readonly Dictionary<string, RegularDefinition> known = new(StringComparer.Ordinal);

    /// <summary>Chooses who rings next, and the key of what they say:
    /// nothing that was heard within a fortnight, and nobody twice a day.</summary>
    public (RegularDefinition? Regular, string NameKey, string SaysKey) ChooseCaller()
    {
        var home = shop.Regulars.All.Where(regular => shop.Regulars.Met(regular) && !shop.Visits.Comes(regular))
            .Select(static regular => new Caller(regular.NameKey, regular.CallKeys, Regular: regular));
        Caller[] callers = [.. home, .. neighbours];
        // Leaves out callers whose words were heard today and splits the rest: true for regulars,
        // false for neighbours. A lookup answers a missing key with an empty sequence, so either
        // group may have nobody in it.
        var free = callers.Where(caller => !shop.Sayings.SaidToday(caller.SaysKeys)).ToLookup(static caller => caller.Regular != null);
        bool friends = Dice.Free.Value() < RegularCallChance;
        // A draw of 0.65 asks the regulars first, one of 0.7 the neighbours. The other group
        // follows if that gives null; the last resort draws on all callers, even those heard
        // today.
        var says = shop.Sayings.New(Keys(free[friends])) ?? shop.Sayings.New(Keys(free[!friends])) ?? shop.Sayings.Oldest(Keys(callers));
        var who = Array.Find(callers, caller => caller.SaysKeys.Contains(says));
        return (who.Regular, who.NameKey, says);

        static List<string> Keys(IEnumerable<Caller> callers) => [.. callers.SelectMany(static caller => caller.SaysKeys)];
    }

    /// <summary>A neighbour who only ever rings, as somebody with a name and a face.</summary>
    public RegularDefinition Neighbour(string nameKey)
    {
        if (known.TryGetValue(nameKey, out var met)) return met;
        // For a name that isn't in the table Find gives a default Caller, whose null Worn leaves
        // the definition without a portrait source.
        var worn = Array.Find(neighbours, neighbour => neighbour.NameKey == nameKey).Worn;
        return known[nameKey] = new()
        {
            NameKey = nameKey,
            PortraitSource = worn == null ? null : () => shop.Catalog.Studio.Portrait([Clothes.Skin, .. worn.Split(' ')]),
        };
    }
}
