/*
 * Static tables that lead old wordings and names to what stands for them now. `Retired` ties an
 * old sentence to its key and language; it holds its own rows and two more, one Turkish and one
 * English, for each page of `retold`. `Respelled` corrects a text by `spellings` and then sets its
 * marks, while `People` finds a regular's present name by an old one. The tables are filled from
 * top to bottom when the class is first used: `retold` has to stay above `Retired`, and `regulars`
 * above `People`, or the lower one would read null and the class would fail to load.
 */
using System.Text.RegularExpressions;

namespace Pennyway;

/// <summary>Wordings and names of earlier versions, which old diary pages still hold.</summary>
static partial class OldWords
{
    // Pages that the cat tells otherwise now, by how Turkish and English readers knew them.
    static readonly (string Key, string Turkish, string English)[] retold =
    [
        ("{0} ilk siparişini topladı. Ben sadece baktım, vallahi.", "{0} ilk siparişini topladı", "{0} picked an order for the first time"),
        ("İlk hatırlı müşterimiz geldi! Önce beni sevdi, belli ki zevkli biri.", "İlk VIP müşterimiz geldi!", "Our first VIP shopper came!"),
        ("İlk lekeyi sildik. Yanındaki pati izleri benim değildi.", "İlk lekeyi sildik. Müşteriler çok sevindi.", "We wiped up our first spill. The shoppers were so pleased."),
        ("Bugün dükkân tertemizdi. Yere baktım, kendimi gördüm: pek güzelmişim.", "Bugün dükkân tertemizdi: dökülen her şey hemen silindi.", "The shop was spotless today: every spill was wiped up right away."),
        ("İlk kalabalığı atlattık. Kasa hiç susmadı, öğle uykum kaçtı.", "İlk yoğun saati atlattık: kasa hiç durmadı.", "We made it through our first rush hour: the till never stopped."),
        ("İlk masayı topladık. Kırıntılar benim payıma düştü.", "İlk masayı topladık. Kafe pırıl pırıl!", "We cleared our first table. The café sparkles!"),
        ("İlk misafir kafede oturdu, keyifle yedi. Her lokmayı ben saydım.", "İlk misafir kafede oturdu ve keyifle yedi.", "The first guest sat down in the café and enjoyed every bite."),
        ("İlk görevimizi bitirdik. Ben de yattığım yerden destek oldum.", "İlk görevimizi bitirdik. Küçük işler, büyük mutluluk!", "We finished our first task. Small jobs, big joy!"),
    ];

    /// <summary>Texts that the table no longer has: their key, language and wording.</summary>
    public static readonly (string Key, string Language, string Text)[] Retired =
    [
        (FirstKeepsake, "en", "First keepsake: {0} left us {1}."),
        (FirstKeepsake, "es", "Primer recuerdo: {0} nos dejó {1}."),
        (FirstKeepsake, "pt", "Primeira lembrança: {0} nos deixou {1}."),
        (FirstKeepsake, "fr", "Premier souvenir : {0} nous a laissé {1}."),
        (FirstKeepsake, "it", "Primo ricordo: {0} ci ha lasciato {1}."),
        (FirstKeepsake, "it", "Il primo ricordo! {0} ci lascia: {1}."),
        (FirstKeepsake, "vi", "Kỷ vật đầu tiên: {0} để lại {1}."),
        (FirstMeal, "tr", "{cat} ilk kez kabından yedi. Bana bir göz kırptı."),
        (CatGift, "tr", "{cat}'e {0} aldık. Hemen sahiplendi."),
        (FirstMeal, "ru", "{cat} впервые поел из своей миски. И подмигнул мне."),
        (FirstMeal, "en", "{cat} ate from the bowl for the first time and winked at me."),
        (CatGift, "ru", "Купили для {cat}: {0}. Он тут же решил, что это его."),
        (CatGift, "pt", "Compramos {0} para o {cat}. Ele adotou na hora."),
        (FirstKeepsake, "en", "Our first keepsake: {0} left us {1}."),
        (CatGift, "en", "We got {cat} {0}. It was claimed at once."),
        (CatGift, "en", "We got {cat} a present: {0}. It was claimed at once."),
        (TownProject, "en", "We gave the neighborhood {0}. It warms my heart to look out of the window."),
        ("Bugün yıl dönümümüz! Komşular kapıya çiçek bıraktı: dükkânın {0}. yılı.", "en", "Our anniversary! The neighbors left flowers at the door: year {0} of the shop."),
        ("Bugün yıl dönümümüz! Komşular kapıya çiçek bıraktı: dükkânın {0}. yılı.", "pt", "Nosso aniversário! Os vizinhos deixaram flores na porta. Anos de loja: {0}."),
        ("Artık bize \"{0}\" diyorlar!", "tr", "Artık bir “{0}” olduk!"),
        ("Artık bize \"{0}\" diyorlar!", "en", "We’re now a “{0}”!"),
        ("{0} ilk siparişini topladı. Ben sadece baktım, vallahi.", "en", "{0} picked a first order"),
        ("İlk mektup geldi, {0} yazmış. Uçmasın diye üstüne oturdum.", "en", "The first letter arrived: {0} wrote to us."),
        ("En iyi günümüz: {0}. gün, kasada {1}.", "en", "Our best day: day {0}, {1} in sales."),
        ("En kalabalık günümüz: {0}. gün, {1} müşteri.", "en", "Our busiest day: day {0}, {1} shoppers."),
        ("İlk ruhsatımız: {0}. Raflar şenlendi.", "en", "First licence: {0}. More variety on the shelves."),
        ("İlk ruhsatımız: {0}. Raflar şenlendi.", "tr", "{0} ilk ruhsatımız oldu. Raflar şenlendi."),
        ("{0}. müşterimizi ağırladık! Ben uyuyordum, sonradan duydum.", "en", "We welcomed shopper no. {0}!"),
        ("En kalabalık günümüz: {0}. gün, {1} müşteri.", "en", "Our busiest day so far was day {0}, with {1} shoppers."),
        (TownProject, "tr", "Mahalleye {0} yaptırdık. Pencereden bakınca içim ısınıyor."),
        (TownProject, "tr", "Mahalleye {0} geldi. Öğle uykumu pencereye taşıdım."),
        (TownProject, "en", "New in the neighbourhood: {0}. I’ve moved my nap to the window."),
        (TownProject, "de", "Neu im Viertel: {0}. Mein Schläfchen halte ich jetzt am Fenster."),
        (TownProject, "es", "Novedad en el barrio: {0}. Ahora hago la siesta en la ventana."),
        (TownProject, "fr", "Du neuf dans le quartier : {0}. Je fais désormais la sieste à la fenêtre."),
        (TownProject, "id", "Kita bangun {0} untuk kampung. Tidur siangku pindah ke jendela."),
        (TownProject, "it", "Novità nel quartiere: {0}. Ho spostato il pisolino alla finestra."),
        (TownProject, "ja", "ご近所に{0}ができた。昼寝は窓ぎわに引っこした。"),
        (TownProject, "ko", "우리 동네에 새로 생긴 {0}. 낮잠 자리를 창가로 옮겼다."),
        (TownProject, "pt", "Novidade no bairro: {0}. Mudei minha soneca para a janela."),
        (TownProject, "ru", "У квартала обновка: {0}. Теперь мой дневной сон — у окна."),
        (TownProject, "vi", "Mình tặng xóm {0}. Giờ mình ngủ trưa bên cửa sổ."),
        (TownProject, "zh", "我们给街区建了{0}。我的午觉搬到窗边了。"),
        ("Bahçeden ilk {0}! Kokusunu herkesten önce ben aldım.", "en", "The first {0} from the garden! The whole shop smells lovely."),
        ("Bahçeden ilk {0}! Kokusunu herkesten önce ben aldım.", "id", "{0} pertama dari kebun! Wanginya memenuhi toko."),
        ("Bahçeden ilk {0}! Kokusunu herkesten önce ben aldım.", "vi", "{0} đầu tiên của vườn! Thơm cả tiệm."),
        ("Namlı dükkân", "tr", "Ünlü market"),
        ("Dillere destan", "tr", "Efsane market"),
        (TownProject, "tr", "Mahalleye {0} geldi. Pencereden bakınca içim ısınıyor."),
        ("İlk mektup geldi, {0} yazmış. Uçmasın diye üstüne oturdum.", "tr", "İlk mektup geldi: {0} yazmış."),
        ("Bugün ilk kez yağmur yağdı. Camdaki damlaları saydım, uyuyakaldım.", "tr", "Bugün ilk kez yağmur yağdı. Camda damlalar, raflarda çorba."),
        ("İlk bayramımız! Şekerler çocuklara gitti, kurdeleler bana kaldı.", "tr", "İlk bayramımız! Şekerlemeler kapış kapış gitti."),
        ("{0} ilk müdavimimiz olacak. İçime doğdu.", "tr", "{0} ilk müdavimimiz oldu."),
        ("{0}. müşterimizi ağırladık! Ben uyuyordum, sonradan duydum.", "tr", "{0}. müşterimizi ağırladık!"),
        ("İlk üç yıldızlı gün! Kapanışta ben bile gülümsedim.", "tr", "İlk üç yıldızlı gün! Kapanışta herkes gülümsüyordu."),
        ("En iyi günümüz: {0}. gün, kasada {1}.", "tr", "En iyi günümüz: {0}. gün, {1} ciro."),
        ("Gazeteye çıktık, camda yıldız parlıyor! Her sayfasında uyudum.", "tr", "Gazeteye çıktık! Tabelada ilk yıldız parlıyor."),
        ("Camda {0}. yıldız!", "tr", "Tabelada {0}. yıldız!"),
        ("İlk ruhsatımız: {0}. Raflar şenlendi.", "tr", "İlk lisans: {0}. Raflar çeşitlendi."),
        ("Peluş kedi benden küçük. Konuştuk, anlaştık.", "tr", "Asansörden inen çocukların sesi geliyor."),
        ("Battaniyeler bu katta. Beni arayan orada bulur.", "tr", "Demlik, fincan, perde: dükkân artık bir ev gibi kokuyor."),
        ("Herkes kahve kokusu alıyor. Ben krema kokusu alıyorum.", "tr", "Yukarıdan taze kahve kokusu iniyor."),
        ("Fırından ilk tepsi çıktı: {0}! Ben de burnumla yardım ettim.", "tr", "Fırından ilk tepsi çıktı: {0}! Bütün kat mis gibi kokuyor."),
        ("İlk ricayı yerine getirdik: {0} çok sevindi!", "tr", "İlk mahalle görevimizi bitirdik: {0} çok sevindi!"),
        ("Dükkânın ilk haftası doldu: kurdeleyi kestik, balonları astık. Bana balon yasak.", "tr", "Dükkânın ilk haftası doldu: kurdeleyi kestik, kapıya balon kemeri astık."),
        ("Postacı Rıza ilk kez uğradı. Elinde mektup, gözü bendeydi.", "tr", "Postacı Rıza ilk kez uğradı. Elinde bir mektup vardı."),
        ("Bekçimiz bir hırsızı kapıda yakaladı. Mallar rafa, hırsız yola!", "tr", "Güvenlik görevlimiz bir hırsızı kapıda yakaladı. Mallar yerine döndü!"),
        ("İlk kalabalığı atlattık. Kasa hiç susmadı, öğle uykum kaçtı.", "tr", "İlk yoğun saati atlattık. Kasa hiç susmadı, öğle uykum kaçtı."),
        ("İlk hatırlı müşterimiz geldi! Önce beni sevdi, belli ki zevkli biri.", "tr", "İlk VIP müşterimiz geldi! Önce beni sevdi, belli ki zevkli biri."),
        ("Bahçeden ilk {0}! Kokusunu herkesten önce ben aldım.", "tr", "Bahçeden ilk {0}! Kokusu bütün dükkânı sardı."),
        ("Bugün ilk kez kar yağdı. Kardan adamla bakıştık, o kazandı.", "tr", "Bugün ilk kez kar yağdı. Camın önünde bir kardan adam, raflarda çorba."),
        .. retold.SelectMany(static page => new[] { (page.Key, "tr", page.Turkish), (page.Key, "en", page.English) }),
    ];

    // Words that were written otherwise, as were the marks of all.
    static readonly (string Before, string Now)[] spellings =
    [
        ("ükkan", "ükkân"),
        ("Ruvev'a ", "Ruvev'e "),
        ("Ruvev'un ", "Ruvev'in "),
        ("kutulara yer", "kolilere yer"),
        ("En üstteki kutuyu", "En üstteki koliyi"),
        ("üstteki koliyi da", "üstteki koliyi de"),
        ("Sahlep", "Salep"),
        ("yıldönümü", "yıl dönümü"),
        ("Kasanın sesi bana da hoş geldi", "Kasanın sesi kulağıma pek hoş geldi"),
        ("eighbor", "eighbour"),
        ("irst license", "irst licence"),
        ("I liked the sound of the till too.", "That till has a lovely ring to it."),
        ("look out the window", "look out of the window"),
        ("getting out of the elevator", "coming out of the lift"),
    ];

    /// <summary>
    /// Brings a text to the present spelling in two passes: first the word pairs, then the marks.
    /// The pairs have to go first, for some of them look for the straight apostrophe that the
    /// second pass takes away: "Ruvev'a " becomes "Ruvev'e ", and only then "Ruvev’e ". No new
    /// wording contains the old one it replaces, so a text that went through once comes out the
    /// same the next time. An empty text stays empty; null throws.
    /// </summary>
    public static string Respelled(string text)
    {
        // Each pair works on what the pairs above it left, so their order counts: "En üstteki
        // kutuyu da" first becomes "En üstteki koliyi da", and the next pair, which looks for
        // "üstteki koliyi da", then turns the ending into "de". The match is by exact characters
        // and finds parts of words too. So a pair without its first letter serves both cases:
        // "ükkan" mends "Dükkan" and "dükkan", and "eighbor" also reaches "neighborhood". The
        // language of the text isn't known here, so check a new fragment against the words of all
        // of them.
        foreach (var (before, now) in spellings) text = text.Replace(before, now, StringComparison.Ordinal);
        // Works from the inside out: straight apostrophes become ’, three dots become one …, and
        // last the pattern turns pairs of straight quotes into curly ones, with `$1` putting back
        // what stood between them. An apostrophe is turned wherever it stands, also at the start
        // of a word. Dots are taken in threes from the left, so four of them leave … and one dot.
        return Quotation().Replace(text.Replace('\'', '’').Replace("...", "…", StringComparison.Ordinal), "“$1”");
    }

    /// <summary>
    /// Matches a straight quote, the text up to the next one, and that one as well, so quotes pair
    /// off from left to right: "a" and "b" in one sentence are two matches, not one long stretch,
    /// because the middle may hold no quote. The middle may be empty or run over a line break. A
    /// last quote without a partner doesn't match and stays straight. The method gets its body from
    /// the pattern at build time, which is why it has none here and the class has to be partial.
    /// </summary>
    [GeneratedRegex("\"([^\"]*)\"")]
    private static partial Regex Quotation();

    /// <summary>Places of texts whose value stands in the middle of a sentence.</summary>
    public static readonly HashSet<(string Key, int Hole)> Lowered =
        [(FirstKeepsake, 1), (CatGift, 0), (TownProject, 0)];

    /// <summary>What people of the staff say of themselves, by the wording that saves still hold.</summary>
    public static readonly Dictionary<string, string> Characters = new()
    {
        ["Şakasız duramam"] = "Şaka yapmadan duramam",
        ["Kahve tutkunu"] = "Kahvesiz güne başlamam",
        ["Şarkı mırıldanır"] = "Çalışırken şarkı mırıldanırım",
        ["Kedilere bayılır"] = "Kedilere bayılırım",
        ["Erken kalkar"] = "Horozdan önce kalkarım",
        ["Kitap kurdu"] = "Çantamda hep kitap var",
        ["Dans etmeyi sever"] = "Müzik duydum mu yerimde duramam",
        ["Bitki sever"] = "Çiçeklerle konuşurum",
        ["Şakacı"] = "Şaka yapmadan duramam",
        ["Bisikletle gelir"] = "İşe bisikletle gelirim",
        ["Tarif biriktirir"] = "Yemek tarifi biriktiririm",
        ["Yemek tarifçisi"] = "Yemek tarifi biriktiririm",
    };

    /// <summary>Sentences about somebody of the staff.</summary>
    public static readonly HashSet<string> StaffLines =
    [
        "{0} aramıza katıldı. Artık bir ekibiz.",
        "{0} ile vedalaştık: dükkânda temizlenecek bir şey kalmadı. Yolu açık olsun!",
        "{0} ilk siparişini verdi. Artık raflar boş kalmayacak.",
    ];

    /// <summary>
    /// Bare names without their language, unlike the rows of `Retired`. One name may need several
    /// entries: Russian changes the ending with the place in the sentence, so Пушок stands here
    /// also as Пушка, Пушку, Пушком and Пушке. No entry is a part of another, so a search through a
    /// text can't take a piece of one name for another; keep it so when you add a name, and add its
    /// cases where the language has them.
    /// </summary>
    public static readonly string[] CatNames =
    [
        "Ruvev", "Памук", "パムク", "파묵", "帕穆克", "Cotton", "Copito", "Floquinho", "Flocke", "Coton", "Nuvola",
        "Пушок", "Пушка", "Пушку", "Пушком", "Пушке", "モチ", "솜이", "Mochi", "Bông", "棉花",
    ];

    /// <summary>
    /// The Turkish sentence is itself the key, so a change of one letter here changes the key of
    /// all rows that use it. This and the three below have to be constants: `Retired` and `Lowered`
    /// stand above them, and would read null from static fields that are not set yet. {0} is who
    /// left the keepsake and {1} what was left; `Lowered` lists only hole 1, the thing, for hole 0
    /// is a name.
    /// </summary>
    const string FirstKeepsake = "İlk hatıra: {0} bize {1} bıraktı.";
    /// <summary>
    /// Here the cat speaks for itself, while the retired wordings of this key speak about it and
    /// hold {cat}. That place has a name and no number, so the key has no entry in `Lowered`, which
    /// tells holes apart by number.
    /// </summary>
    const string FirstMeal = "İlk kez kendi kabımdan yedim. Teşekkür niyetine bir göz kırptım.";
    /// <summary>
    /// {0} is the present. The retired wordings hold {cat} beside it, as in "We got {cat} {0}.", so
    /// an old text can have a place that its key lacks. Hole 0 is listed in `Lowered`, since the
    /// present stands in the middle of the sentence.
    /// </summary>
    const string CatGift = "Bana {0} aldılar. Hemen sahiplendim.";
    /// <summary>
    /// {0} is what the neighbourhood got. One language may have several retired wordings for the
    /// same key: `Retired` holds three Turkish ones for this. Two of those open with "Mahalleye {0}
    /// geldi." just as the key does and differ only in the sentence after it, so the opening alone
    /// doesn't tell an old text from the present one.
    /// </summary>
    const string TownProject = "Mahalleye {0} geldi. Penceremin manzarası gittikçe güzelleşiyor.";

    // What regulars were called in earlier versions, by the name they have now.
    static readonly (string Now, string Before)[] regulars =
    [
        ("Ayten Hanım", "Mrs. Ayten, Mrs. Judy, Doña Inés, Dona Célia, Frau Brigitte, Mme Monique, Signora Franca, Галина Петровна, 和子さん, 정희 여사, Bu Wati, Cô Nga, 周女士"),
        ("Deniz", "Alex, Álex, Kim, Charlie, Andrea, Саша, 葵, 지우, Dian, An, 子涵"),
        ("Doktor Nihat", "Doktor Cem, Doctor Cem, Docteur Cem, Dokter Cem, Dottor Cem, ジェム先生, 젬 의사 선생님, Doutor Cem, Доктор Джем, Bác sĩ Cem, 杰姆医生, Dr. Evans, Dr. Luis, Dr. Carlos, Dr. Weber, Docteur Martin, Dottor Bianchi, Доктор Андрей, 佐藤先生, 닥터 박, Dokter Hadi, Bác sĩ Long, 吴医生"),
        ("Orhan Bey", "Kemal Bey, Mr. Kemal, Herr Kemal, Don Kemal, Monsieur Kemal, Pak Kemal, Signor Kemal, ケマルさん, 케말 씨, Seu Kemal, Кемаль-бей, Ông Kemal, 凯末尔先生, Mr. Walter, Don Ramón, Seu Joaquim, Herr Heinz, M. Marcel, Signor Franco, Николай Петрович, 源蔵さん, 만수 씨, Pak Bambang, Ông Hùng, 王先生"),
        ("Murat Şef", "Chef Tony, Chef Javier, Chef Paulo, Chefkoch Jürgen, Chef Antoine, Chef Giorgio, Шеф Сергей, 武シェフ, 준호 셰프, Chef Agus, Bếp trưởng Tuấn, 张主厨"),
        ("Salih Usta", "Murat Usta, Meister Murat, Maestro Murat, Maître Murat, Bang Murat, Mastro Murat, ムラト親方, 무라트 주방장, Mestre Murat, Мастер Мурат, Chú Murat, 穆拉特师傅, Maestro Javier, Mestre Paulo, Meister Jürgen, Maître Antoine, Mastro Giorgio, Мастер Сергей, 武親方, 준호 장인, Pak Agus, Thợ cả Tuấn, 张师傅"),
        ("Nesrin Teyze", "Auntie Joan, Tía Lupe, Tia Neusa, Tante Erika, Tata Nicole, Zia Carla, Тётя Люба, 典子おばさん, 미숙 이모, Tante Yuli, Dì Hoa, 何阿姨"),
        ("Kemal Amca", "Uncle Walter, Tío Ramón, Tio Joaquim, Onkel Heinz, Tonton Marcel, Zio Franco, Дядя Коля, 源蔵おじさん, 만수 아저씨, Om Bambang, Bác Hùng, 王大叔"),
        ("Yuki", "ユキ, 유키, 由纪"),
        ("Berk", "Tyler, Mateo, Lucas, Lukas, Théo, Matteo, Тёма, 大翔, 민준, Rizky, Minh, 小杰"),
        ("Gül Hanım", "Mrs. Gül, Mrs. Rose, Doña Rosa, Dona Rosa, Frau Rosemarie, Mme Rose, Signora Rosa, Роза Павловна, 文子さん, 순자 여사, Bu Ratna, Cô Hồng, 林老师"),
        ("Leyla", "Chloe, Lucía, Beatriz, Lena, Léa, Giulia, Алина, 美咲, 지수, Ayu, Linh, 小雨"),
        ("Ayşe Teyze", "Auntie May, Tía Pilar, Tia Fátima, Tante Gerda, Tata Josette, Zia Rina, Тётя Валя, 節子おばさん, 영숙 이모, Tante Sri, Bà Lan, 李阿姨"),
        ("Mert", "Jake, Pablo, Gabriel, Jonas, Baptiste, Luca, Миша, 翔太, 도윤, Dimas, Nam, 小明"),
        ("Selin", "Emma, Sofía, Mariana, Mia, Camille, Sara, Катя, 結衣, 서연, Putri, 婷婷"),
        ("Hasan Usta", "Old Tom, Don Paco, Mestre Zé, Meister Klaus, Père Gaston, Mastro Peppe, Дед Степан, 銀次親方, 봉구 어르신, Pak Slamet, Ông Bảy, 刘师傅"),
        ("Elif Hanım", "Mrs. Helen, Doña Marta, Dona Ana, Frau Sabine, Mme Claire, Signora Paola, Ольга Ивановна, 恵子さん, 미경 여사, Bu Dewi, Cô Thảo, 陈女士"),
        ("Can", "Max, Diego, Pedro, Felix, Léo, Pietro, Ваня, 蓮, 하준, Bima, Bảo, 小宝"),
        ("Zeynep", "Lily, Valeria, Júlia, Anna, Manon, Chiara, Даша, 陽菜, 하은, Nadia, Trang, 小月"),
        ("Ali Bey", "Mr. Ali, Mr. Harris, Don Alfonso, Seu Antônio, Herr Becker, M. Bernard, Signor Ferri, Пётр Ильич, 田中先生, 김 선생님, Pak Joko, Thầy Bình, 赵老师"),
        ("Nur Abla", "Miss Nora, Doña Lola, Dona Rita, Nina, Sophie, Donna Teresa, Сестрица Нина, 七海ねえさん, 수진 언니, Kak Sari, Chị Hà, 芳姐"),
        ("Kerem", "Sam, Leo, Rafael, Ben, Louis, Davide, Петя, 悠真, 지호, Fajar, Huy, 小龙"),
        ("Melek Nine", "Granny Edith, Abuela Rosario, Vovó Cida, Oma Hilde, Mamie Jeanne, Nonna Pina, Бабушка Зина, 梅おばあちゃん, 말순 할머니, Nenek Sumi, Bà Tư, 孙奶奶"),
    ];

    /// <summary>
    /// Leads from an old name to the present one: "Kemal Bey" gives "Orhan Bey", and "Murat Usta"
    /// gives "Salih Usta", not "Murat Şef". The present names are not keys themselves, so a lookup
    /// that finds nothing may mean that the name is already the present one, or that it is no
    /// regular's at all.
    /// </summary>
    public static readonly Dictionary<string, string> People = ByOldName();

    /// <summary>
    /// Turns `regulars` the other way round: its rows go from one present name to many old ones,
    /// and the result has an entry for each old name. The row of "Yuki", for one, gives three
    /// entries, ユキ, 유키 and 由纪, which all lead back to "Yuki".
    /// </summary>
    static Dictionary<string, string> ByOldName()
    {
        // Names are compared character by character, so an accent or a capital makes another name.
        // The rows rely on it: "Leo" is "Kerem" now, but "Léo" is "Can".
        var people = new Dictionary<string, string>(StringComparer.Ordinal);
        // Old names are parted by a comma and one blank, exactly: without the blank two names
        // would melt into one key, and a second blank would stick to the front of the next name.
        // The dot in "Dr. Evans" parts nothing. `TryAdd` keeps the first entry should a name come
        // twice, so the upper row wins; `Add` would throw there, and the whole class would fail to
        // load.
        foreach (var (now, before) in regulars)
            foreach (var name in before.Split(", ")) people.TryAdd(name, now);
        return people;
    }
}
