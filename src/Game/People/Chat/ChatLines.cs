namespace Pennyway;

/// What people in the shop say when they are tapped, by who they are and how the day goes. "{cat}" is the cat's name.
public static class ChatLines
{
    public static readonly string[] Morning = ["Günaydın!", "Günaydın, kolay gelsin!", "Sabah sabah ne güzel bir dükkân!", "Erkenden geldim, ilk ben miyim?"];
    public static readonly string[] Day = ["Merhaba!", "Selam, nasılsın?", "Kolay gelsin!", "Merhaba, bugün ne var ne yok?"];
    public static readonly string[] Evening = ["İyi akşamlar!", "Akşam alışverişi!", "Eve dönmeden bir uğrayayım dedim.", "Günün yorgunluğunu burada atıyorum."];
    public static readonly string[] Shop =
    [
        "Raflar çok düzenli!", "Burası çok ferah olmuş.", "Her şey taze görünüyor.", "Bu dükkânı çok seviyorum.", "Fiyatlar gayet makul.", "Müzik de güzelmiş.",
        "Mahallenin en iyi marketi!", "Her gelişimde bir yenilik var.",
    ];
    public static readonly string[] Snow = ["Kar ne güzel yağıyor!", "Çocuklar kapının önüne kardan adam yapmış.", "Bu karda sıcak bir çorba iyi gider."];
    public static readonly string[] Rain = ["Yağmur hiç dinmedi.", "Şemsiyemi unuttum, sırılsıklam oldum!", "Yağmurda sıcak bir çorba iyi gider."];
    public static readonly string[] Spring = ["Bahar geldi, her yer çiçek!", "Hava ne güzel ısındı."];
    public static readonly string[] Summer = ["Bugün çok sıcak!", "Soğuk bir şeyler içmeli."];
    public static readonly string[] Autumn = ["Yapraklar dökülmeye başladı.", "Sonbaharı çok severim."];
    public static readonly string[] Winter = ["Dışarısı buz gibi!", "İçerisi sıcacık, iyi ki geldim."];
    static readonly string[][] seasons = [Spring, Summer, Autumn, Winter];
    public static readonly string[] Cat = ["{cat} çok tatlı!", "{cat} bugün de burada mı?", "{cat} bana göz kırptı!", "{cat} dükkânın neşesi."];
    public static readonly string[] Kid =
    [
        "Şeker alabilir miyiz?", "Büyüyünce ben de market açacağım!", "{cat} ile oynayabilir miyim?", "Bir dondurma lütfen!", "Oyuncak rafı nerede?",
        "Bu dükkân çok güzel!",
    ];
    public static readonly string[] Queue = ["Az kaldı!", "Sıram geliyor.", "Sıra var ama sorun değil."];
    public static readonly string[] Waiting = ["Ne zaman açılıyor?", "Kapıyı açmanızı bekliyorum!", "Bugün ilk müşteri benim!"];
    public static readonly string[] Bye = ["Görüşmek üzere!", "Yarın yine gelirim!", "Teşekkürler, iyi günler!", "Elinize sağlık!"];
    public static readonly string[] Dark = ["Burası biraz karanlık.", "Işıkları açsak mı?"];
    public static readonly string[] Regular = ["Yine ben geldim!", "Buraya gelmeden günüm geçmiyor.", "Her zamankinden alacağım."];
    public static readonly string[] Stocker = ["Raflar bende!", "Koliler geliyor!", "Bir raf daha doldu!"];
    public static readonly string[] Cashier = ["Kasa bende, merak etme!", "Sıradaki lütfen!", "Para üstü hazır!"];
    public static readonly string[] Manager = ["Her şey yolunda, patron!", "Bugün işler iyi gidiyor.", "Raflara göz kulak oluyorum."];
    public static readonly string[] Barista = ["Kahveler taze!", "Fırından yeni çıktı!", "Bir kahve ister misin?"];
    public static readonly string[] Clerk = ["Depo sayımı bende!", "Eksikleri not ettim.", "Toptancıya söyledim, yolda!"];
    public static readonly string[] Janitor = ["Yerler pırıl pırıl!", "Paspasım hep yanımda.", "Bir şey dökülürse bana bırak!"];
    public static readonly string[] Guard = ["Kapı bende, merak etme!", "Bu dükkâna hırsız giremez!", "Her şey kontrol altında."];
    public static readonly string[] Staff = ["Kolay gelsin, patron!", "Çalışıyorum, çalışıyorum!", "Burada çalışmak çok güzel."];
    public static readonly string[] Post = ["Mektuplar yolda!", "Bugün çok mektup var.", "Kolay gelsin!"];

    /// About the weather, or else the season.
    public static string[] Outside(MarketDirector shop) => shop.Rain.Snows ? Snow : shop.Rain.Falls ? Rain : seasons[(int)Year.At(shop.State.Day)];
}
