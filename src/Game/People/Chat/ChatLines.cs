/*
 * Sorts the Turkish phrases of people in the shop into arrays by speaker, moment and weather, and
 * has three methods that choose among them. Own goes by the kind of shopper, Outside by weather
 * and then season, ByHour by the clock; each hands back the shared array itself, so a caller picks
 * from it and must not write to it. Named and Hours are side tables keyed by the full text of a
 * line: a phrase reworded in its array must be reworded there too, or a lookup no longer finds it.
 * "{cat}" is left in the text, and nothing here puts the name in.
 */
namespace Pennyway;

/// <summary>What people in the shop say when they are tapped, by who they are and how the day goes. "{cat}" is the cat's name.</summary>
public static class ChatLines
{
    /// <summary>A joke about lost glasses, only for somebody who wears some.</summary>
    public const string OnMyNose = "Gözlüğüm nerede? Aa, gözümdeymiş.";

    /// <summary>A promise of Kerem's, for any day on which no snow falls.</summary>
    public const string IfItSnows = "Kar yağarsa ilk seni ararım bak.";

    /// <summary>
    /// ByHour returns this for any hour under 11. Two of its lines claim to be early and stand in
    /// Hours as true from 0 to 9, so at 10 the array still comes back whole and only a lookup there
    /// tells that they no longer fit.
    /// </summary>
    public static readonly string[] Morning =
    [
        "Günaydın!", "Günaydın, kolay gelsin!", "Uykum ancak burada açılıyor.", "Erkenden geldim, ilk ben miyim?",
        "Hayırlı sabahlar, hayırlı işler!", "Kahvaltıya bir eksik çıktı, koştum.", "Sokak daha uyanmadı, bir biz ayaktayız.",
    ];
    /// <summary>
    /// ByHour never returns this by itself: from 11 until evening it gives back whatever its caller
    /// passed as `between`. No line here has an entry in Hours.
    /// </summary>
    public static readonly string[] Day =
    [
        "Merhaba!", "Selam, keyifler nasıl?", "Kolay gelsin!", "Merhaba, bugün taze ne var?",
        "Bir şey alıp çıkacaktım... Hep böyle oluyor.", "Hayırlı işler, bereketli olsun!",
    ];
    /// <summary>
    /// ByHour returns this from DayClock.EveningFrom on. The last line has its own limit in Hours,
    /// 18 to 24, which does not move along when EveningFrom is changed.
    /// </summary>
    public static readonly string[] Evening =
    [
        "İyi akşamlar!", "Akşama bir şeyler alayım.", "Eve dönmeden bir uğrayayım dedim.", "Günün yorgunluğunu burada atıyorum.",
        "Akşam oldu, evde herkes aç!", "Televizyon başına bir şeyler lazım.", "Gün bitti, ayaklarım da bitti.",
    ];
    /// <summary>
    /// These depend on neither hour nor goods, and none is a key in Named or Hours. A new line that
    /// speaks of either needs an entry there.
    /// </summary>
    public static readonly string[] Shop =
    [
        "Raflar cetvelle dizilmiş gibi!", "İki sepet yan yana geçiyor, ne ferah!", "Her şey taptaze, maşallah.", "Eve dönüş yolum hep buradan geçiyor.", "Fiyatlar da cep yakmıyor.", "Bu müzikte ayağım durmuyor.",
        "Öbür mahalleye anlattım, kıskandılar.", "Her gelişimde bir yenilik! Yetişemiyorum.",
        "Yine listede olmayan şeyler aldım.", "Burada insan acele etmek istemiyor.", "Komşum da buranın müdavimi oldu.", "Keşke evdeki raflar da böyle dursa.", "Büyük markete yolum düşmüyor artık.",
    ];
    /// <summary>
    /// Outside looks here before rain and season, so these lines may take snow for granted.
    /// </summary>
    static readonly string[] snow =
    [
        "Lapa lapa yağıyor, ne güzel!", "Çocuklar kapının önüne kardan adam yapmış.", "Kar dediğin çorbayla seyredilir.",
        "Kartopundan zor kaçtım!", "Kar botlarımın içine kadar girdi.",
    ];
    /// <summary>
    /// Chosen when something falls that isn't snow, whatever the season: a wet summer day gives
    /// these lines and not the summer ones.
    /// </summary>
    static readonly string[] rain =
    [
        "Bu yağmurun da dineceği yok.", "Şemsiyemi unuttum, sırılsıklam oldum!", "Bu yağmur çorba ister.",
        "Saçak altından geldim, yine ıslandım.", "Dinene kadar burada dolaşsam?", "Bu yağmur toprağa bereket.",
    ];
    /// <summary>
    /// Like the other three seasons, reached only on days without rain or snow, so a line about the
    /// sun coming out does not clash with the weather.
    /// </summary>
    static readonly string[] spring =
    [
        "Bahar geldi, her yer çiçek!", "Güneş çıktı, kemiklerim ısındı.",
        "Erik ağacı açmış, gördün mü?", "Montu evde bıraktım, hayırlısı.", "Leylekler dönmüş, yaz yakındır.",
    ];
    /// <summary>
    /// "Gölge bile terliyor bugün." is tied to water_bottle in Named although it names no goods, so
    /// its text must match that key to the letter.
    /// </summary>
    static readonly string[] summer =
    [
        "Bu ne sıcak böyle!", "Gölge bile terliyor bugün.", "İmbat çıktı, oh be!", "Gölgeden gölgeye geldim.", "Bu sıcakta ocak yakılmaz.",
    ];
    static readonly string[] autumn =
    [
        "Süpürüyorum, yine dökülüyor bu yapraklar.", "Sonbahar çaya en çok yakışan mevsim.",
        "Hırkayı dolaptan çıkardım.", "Akşamlar erken oluyor artık.", "Cebimde bir avuç kestane var.",
    ];
    static readonly string[] winter =
    [
        "Dışarısı buz gibi!", "İçerisi sıcacık, iyi ki geldim.",
        "Burnum dondu, yerinde mi?", "Soba başından zor kalktım.", "Eldivenin teki yine kayıp.",
    ];
    /// <summary>
    /// Outside indexes this with the season cast to int, so the order must follow those numbers: 0
    /// spring, 1 summer, 2 autumn, 3 winter. Static fields are set from top to bottom, so this must
    /// stay below the four arrays that it gathers; above them it would hold nulls.
    /// </summary>
    static readonly string[][] seasons = [spring, summer, autumn, winter];
    /// <summary>
    /// Every line here carries "{cat}", so the name has to be put in before one is shown, or the
    /// braces would be read.
    /// </summary>
    public static readonly string[] Cat =
    [
        "Yerim seni {cat}!", "{cat} bugün de burada mı?", "{cat} bana göz kırptı!", "{cat} yoksa ben de yokum.",
        "{cat} beni baştan aşağı süzdü.", "{cat} yine en güzel yeri kapmış.", "Evdeki kedi {cat} kokusunu alacak.",
    ];
    /// <summary>
    /// Three lines ask for goods and have entries in Named: lollipop, ice_cream and teddy. In
    /// "{cat}'le" an ending follows the name directly, so the name must go in without a space after
    /// it.
    /// </summary>
    public static readonly string[] Kid =
    [
        "Şeker alabilir miyiz, ne olur?", "Büyüyünce ben de market açacağım!", "{cat}'le oynayabilir miyim?", "Bir dondurma lütfen!", "Oyuncak rafı nerede?",
        "Bu dükkân benim odamdan büyük!",
        "Bir tane seç dediler. Sadece bir!", "Dişim sallanıyor, bak!", "Sepete ben de yardım ediyorum!", "Burada yaşamak istiyorum!",
    ];
    static readonly string[] student =
    [
        "Finaller bitsin, bir hafta uyuyacağım.", "Hocam, öğrenciye indirim olur mu?",
        "Ödev bu gece teslim, cips şart.", "Ev arkadaşımın yoğurdunu yedim, yenisi lazım.",
    ];
    static readonly string[] family =
    [
        "Üç çocuk, üç ayrı beslenme çantası.", "Bir dakika sessizlik... Ne güzelmiş.",
        "Dolabı dün doldurdum, bugün yine boş.", "Cebimde yarım bisküvi var, benim değil.",
    ];
    /// <summary>
    /// The joke comes from the constant, so a picked line can be compared with OnMyNose and still
    /// match after a rewording. Own itself filters nothing and returns it for every retiree.
    /// </summary>
    static readonly string[] retiree =
    [
        "Eskiden burada koca bir dut ağacı vardı.", "Acele mi? Onu işte bıraktım.",
        OnMyNose, "Torunlar gelecek, dolap dolu olsun.",
    ];
    static readonly string[] athlete =
    [
        "On bin adımın yarısı buraya gelip gitmek.", "Sepet ağır değil, antrenman.",
        "Tatlılara bakmıyorum. Bakmıyorum!", "Nabzım hep kasada yükseliyor.",
    ];
    /// <summary>
    /// Own falls back to these for any kind without an arm of its own, so a newly added kind talks
    /// like this until it gets one. The line about eating chips quietly is in both tables: it needs
    /// chips and holds only from 0 to 9.
    /// </summary>
    static readonly string[] nightOwl =
    [
        "Ben bu saatte ancak uyanırım.", "Gece üçte en iyi tostu ben yaparım.",
        "Cipsi sessiz yiyorum, komşular uyuyor.", "Son bölüm dedim, sabah oldu.",
    ];
    public static readonly string[] Queue =
    [
        "Az kaldı!", "Sıram geliyor.", "Sıra var ama olsun.",
        "Acelem yok, sohbet iyi.", "Sırada komşumla karşılaştık.", "Sıra bende mi? Yok, değilmiş.",
    ];
    public static readonly string[] Waiting =
    [
        "Ne zaman açılıyor?", "Açın da gireyim!", "Bugün ilk müşteri benim!",
        "Kepengin sesini duydum, geldim.", "Beş dakika erken geldim, bilerek.",
    ];
    /// <summary>
    /// One farewell, "Sağ ol, hayırlı işler!", is limited by Hours to before 17; the others have no
    /// limit.
    /// </summary>
    public static readonly string[] Bye =
    [
        "Hadi görüşürüz!", "Yarın yine gelirim!", "Sağ ol, hayırlı işler!", "Eline, emeğine sağlık!",
        "Hadi bana müsaade!", "Şimdi bunları eve taşıması var!", "Komşulara da söyleyeceğim.",
    ];
    /// <summary>
    /// "{cat}" turns up outside the Cat array too, here and in Kid and Guard, so the name must be
    /// filled in for these as well.
    /// </summary>
    public static readonly string[] Clumsy = ["Eyvah!", "Hay aksi!", "{cat} yaptı, gözümle gördüm!", "Kimse gördü mü?"];
    public static readonly string[] Dark = ["Burası biraz karanlık.", "Işıkları açsak mı?"];
    public static readonly string[] Regular =
    [
        "Yine ben geldim!", "Buraya gelmeden günüm geçmiyor.", "Her zamankinden alacağım.",
        "Ayaklarım beni yine buraya getirdi.", "Sorma, yine bir şey unutmuşum.", "Sana uğramadan eve gidilmez.",
    ];
    /// <summary>
    /// From here to Guard each job has its own array. None of the methods below maps a job to its
    /// lines, so that choice lies with the caller.
    /// </summary>
    public static readonly string[] Stocker =
    [
        "Raflar bende!", "Koliler geliyor!", "Bir raf daha doldu!",
        "Etiketler öne, herkes hizaya!", "Boş raf mı? Nerede?", "Kollarım çelik gibi oldu.",
    ];
    public static readonly string[] Cashier =
    [
        "Kasa bende, merak etme!", "Buyurun, sıradaki!", "Para üstü hazır!",
        "Bip sesini rüyamda duyuyorum.", "Herkese bir fiş, bir güler yüz.", "Bozuk paraları ısıttım bile.",
    ];
    public static readonly string[] Manager =
    [
        "Her şey yolunda, patron!", "Bugün işler tıkırında.", "Raflara göz kulak oluyorum.",
        "Hesap kuruşu kuruşuna tuttu.", "Yarının derdi şimdiden bende.", "Bu ekiple her iş olur.",
    ];
    public static readonly string[] Barista =
    [
        "Kahve taze, sohbet bedava!", "Fırından yeni çıktı!", "Bir kahve ister misin?",
        "Köpüğe yine kalp çizdim.", "Üçüncü kahvem. Belli oluyor mu?", "En iyi reklam: kahve kokusu.",
    ];
    public static readonly string[] Clerk =
    [
        "Depoyu ezbere bilirim.", "Ne eksikse yazdım, unutmam.", "Toptancıya söyledim, yolda!",
        "Listemin de listesi var.", "Depoda iğne kaybolsa bulurum.", "Toptancı sesimi artık tanıyor.",
    ];
    public static readonly string[] Janitor =
    [
        "Bal dök yala!", "Paspasım hep yanımda.", "Bir şey dökülürse bana bırak!",
        "Dikkat, yerler ıslak!", "Bu ayak izi kimin? Aa, benim.", "Ben silmem, parlatırım.",
    ];
    public static readonly string[] Guard =
    [
        "Kapı bana emanet!", "Bu dükkâna hırsız giremez!", "Buradan kuş uçurtmam.",
        "Bugün tek şüpheli {cat}.", "Ciddi durmaya çalışıyorum.", "Bir gözüm kapıda, biri kasada.",
    ];
    /// <summary>
    /// Names no particular task, so these suit a worker of any job.
    /// </summary>
    public static readonly string[] Staff =
    [
        "Kolay gelsin, patron!", "Çalışıyorum, valla çalışıyorum!", "Evden çok buradayım, şikâyetim yok.",
        "Çay molası ne zamandı?", "Annem de bu dükkânı soruyor.",
    ];
    /// <summary>
    /// "Kolay gelsin!" stands in Day as well. The side tables go by text alone, so an entry for it
    /// would bind both arrays.
    /// </summary>
    public static readonly string[] Post =
    [
        "Mektuplar yolda, ben de!", "Bugün çanta omzumu çökertti.", "Kolay gelsin!",
        "Ayakkabı dayanmıyor bana.", "Kartpostalları okumam. Yani, az okurum.",
    ];

    /// <summary>Lines that speak of goods, each with one of those: nobody asks for ice cream where none can be sold yet.</summary>
    public static readonly Dictionary<string, string> Named = new(StringComparer.Ordinal)
    {
        ["Şeker alabilir miyiz, ne olur?"] = "lollipop", ["Tatlılara bakmıyorum. Bakmıyorum!"] = "lollipop",
        ["Bir dondurma lütfen!"] = "ice_cream", ["Oyuncak rafı nerede?"] = "teddy",
        ["Ödev bu gece teslim, cips şart."] = "chips", ["Cipsi sessiz yiyorum, komşular uyuyor."] = "chips",
        ["Ev arkadaşımın yoğurdunu yedim, yenisi lazım."] = "yogurt",
        ["Gölge bile terliyor bugün."] = "water_bottle",
    };

    /// <summary>Lines that speak of the hour, and from when until when they are true, in o'clock.</summary>
    public static readonly Dictionary<string, (float From, float Until)> Hours = new(StringComparer.Ordinal)
    {
        ["Erkenden geldim, ilk ben miyim?"] = (0, 9), ["Sokak daha uyanmadı, bir biz ayaktayız."] = (0, 9),
        ["Cipsi sessiz yiyorum, komşular uyuyor."] = (0, 9),
        ["Ben bu saatte ancak uyanırım."] = (0, 11), ["Sağ ol, hayırlı işler!"] = (0, 17),
        ["Işık bu saatte camından çok güzel giriyor."] = (0, 18), ["Gün bitti, ayaklarım da bitti."] = (18, 24),
    };

    /// <summary>What each kind of shopper says of their own life, as only they would put it.</summary>
    public static string[] Own(ArchetypeKind kind) => kind switch
    {
        ArchetypeKind.Student => student,
        ArchetypeKind.Family => family,
        ArchetypeKind.Retiree => retiree,
        ArchetypeKind.Athlete => athlete,
        _ => nightOwl,
    };

    /// <summary>What is said about the weather, or else the season.</summary>
    public static string[] Outside(ShopDirector shop)
    {
        // Asked first, so that snow wins even if Falls is true at the same time.
        if (shop.Rain.Snows) return snow;
        // Rain comes before the season. On a dry day Year.At turns the day into a season whose
        // number is the index: 1 gives summer, and a number outside 0 to 3 would throw.
        return shop.Rain.Falls ? rain : seasons[(int)Year.At(shop.State.Day)];
    }

    /// <summary>What is said in the first and the last hours of the day; `between`: for the rest of it.</summary>
    public static string[] ByHour(float hour, string[] between) => hour switch
    {
        < 11 => Morning,
        >= DayClock.EveningFrom => Evening,
        _ => between,
    };
}
