/*
 * Gives MarketDirector phrase arrays of its own for people who are tapped, one for each moment,
 * season or role. They are static and shared, and hold text only: no method here chooses among
 * them, checks the hour or fills in "{cat}", so all of that falls to the code that reads them.
 * ChatLines keeps separate arrays, and an edit to one set does not reach the other.
 */
namespace Pennyway;

/// What people in the shop say when they are tapped, by who they are and how the day goes. "{cat}" is the cat's name.
partial class MarketDirector
{
    /// <summary>
    /// The last line is true only early in the day. Its text equals a key in ChatLines.Hours, 0 to
    /// 9, so a lookup there works for it as long as both stay the same.
    /// </summary>
    public static readonly string[] ChatMorningLines = ["Günaydın!", "Günaydın, kolay gelsin!", "Sabah sabah ne güzel bir dükkan!", "Erkenden geldim, ilk ben miyim?"];
    public static readonly string[] ChatDayLines = ["Merhaba!", "Selam, nasılsın?", "Kolay gelsin!", "Merhaba, bugün ne var ne yok?"];
    public static readonly string[] ChatEveningLines = ["İyi akşamlar!", "Akşam alışverişi!", "Eve dönmeden bir uğrayayım dedim.", "Günün yorgunluğunu burada atıyorum."];
    public static readonly string[] ChatShopLines =
    [
        "Raflar çok düzenli!", "Burası çok ferah olmuş.", "Her şey taze görünüyor.", "Bu dükkanı çok seviyorum.", "Fiyatlar gayet makul.", "Müzik de güzelmiş.",
        "Mahallenin en iyi marketi!", "Her gelişimde bir yenilik var.",
    ];
    /// <summary>
    /// Fits only a wet day; the season arrays below say nothing of rain.
    /// </summary>
    public static readonly string[] ChatRainLines = ["Yağmur hiç dinmedi.", "Şemsiyemi unuttum, sırılsıklam oldum!", "Yağmurda sıcak bir çorba iyi gider."];
    /// <summary>
    /// Each season is a field of its own and no table indexes the four, so their order carries no
    /// meaning, unlike that of ChatLines.seasons.
    /// </summary>
    public static readonly string[] ChatSpringLines = ["Bahar geldi, her yer çiçek!", "Hava ne güzel ısındı."];
    public static readonly string[] ChatSummerLines = ["Bugün çok sıcak!", "Soğuk bir şeyler içmeli."];
    public static readonly string[] ChatAutumnLines = ["Yapraklar dökülmeye başladı.", "Sonbaharı çok severim."];
    public static readonly string[] ChatWinterLines = ["Dışarısı buz gibi!", "İçerisi sıcacık, iyi ki geldim."];
    /// <summary>
    /// Every line needs the cat's name put in before it is shown.
    /// </summary>
    public static readonly string[] ChatCatLines = ["{cat} çok tatlı!", "{cat} bugün de burada mı?", "{cat} bana göz kırptı!", "{cat} dükkanın neşesi."];
    /// <summary>
    /// One line holds "{cat}" among others that don't, so the name must be filled in here too. The
    /// ice cream and toy lines match keys in ChatLines.Named.
    /// </summary>
    public static readonly string[] ChatKidLines =
    [
        "Şeker alabilir miyiz?", "Büyüyünce ben de market açacağım!", "{cat} ile oynayabilir miyim?", "Bir dondurma lütfen!", "Oyuncak rafı nerede?",
        "Bu dükkan çok güzel!",
    ];
    public static readonly string[] ChatQueueLines = ["Az kaldı!", "Sıram geliyor.", "Sıra var ama sorun değil."];
    public static readonly string[] ChatWaitingLines = ["Ne zaman açılıyor?", "Kapıyı açmanızı bekliyorum!", "Bugün ilk müşteri benim!"];
    public static readonly string[] ChatByeLines = ["Görüşmek üzere!", "Yarın yine gelirim!", "Teşekkürler, iyi günler!", "Elinize sağlık!"];
    public static readonly string[] ChatDarkLines = ["Burası biraz karanlık.", "Işıkları açsak mı?"];
    public static readonly string[] ChatRegularLines = ["Yine ben geldim!", "Buraya gelmeden günüm geçmiyor.", "Her zamankinden alacağım."];
    /// <summary>
    /// From here to ChatGuardLines there is one array for each job, and a new job needs both an
    /// array and a reader that picks it.
    /// </summary>
    public static readonly string[] ChatStockerLines = ["Raflar bende!", "Koliler geliyor!", "Bir raf daha doldu!"];
    public static readonly string[] ChatCashierLines = ["Kasa bende, merak etme!", "Sıradaki lütfen!", "Para üstü hazır!"];
    public static readonly string[] ChatManagerLines = ["Her şey yolunda, patron!", "Bugün işler iyi gidiyor.", "Raflara göz kulak oluyorum."];
    public static readonly string[] ChatBaristaLines = ["Kahveler taze!", "Fırından yeni çıktı!", "Bir kahve ister misin?"];
    public static readonly string[] ChatClerkLines = ["Depo sayımı bende!", "Eksikleri not ettim.", "Toptancıya söyledim, yolda!"];
    public static readonly string[] ChatJanitorLines = ["Yerler pırıl pırıl!", "Paspasım hep yanımda.", "Bir şey dökülürse bana bırak!"];
    public static readonly string[] ChatGuardLines = ["Kapı bende, merak etme!", "Bu dükkâna hırsız giremez!", "Her şey kontrol altında."];
    /// <summary>
    /// Mentions no task, so it fits workers of any job.
    /// </summary>
    public static readonly string[] ChatStaffLines = ["Kolay gelsin, patron!", "Çalışıyorum, çalışıyorum!", "Burada çalışmak çok güzel."];
    /// <summary>
    /// "Kolay gelsin!" is also in ChatDayLines, so the text alone does not tell who spoke.
    /// </summary>
    public static readonly string[] ChatPostLines = ["Mektuplar yolda!", "Bugün çok mektup var.", "Kolay gelsin!"];
}
