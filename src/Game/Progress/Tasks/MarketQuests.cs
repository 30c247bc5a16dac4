/*
 * Keeps the tables of daily tasks and neighbours' quests, and the sums that turn a shop's level
 * and habits into targets, gifts and stars. Keys hold it together: a quest's key finds the task
 * that says whether its target is money, and the same key finds the usual daily amount and the
 * least a quest asks for. GoodsKey turns a scanned product into such a key, which MarketDirector
 * reports. Nice and NiceCents round the results for the player. The methods keep no state, so they
 * can be called in any order.
 */
namespace Pennyway;

/// The day's small tasks, the neighbours' longer quests, and how much of each is fair to ask.
public static class MarketQuests
{
    /// <summary>
    /// MarketDirector.TasksOpen compares this with the shop's day. Counting doesn't wait for it:
    /// what is done on day 1 already enters the rates.
    /// </summary>
    public const int TasksFromDay = 2;                                    // day
    /// <summary>
    /// QuestsOpen asks for TasksOpen as well, so a number below TasksFromDay wouldn't open quests
    /// any sooner.
    /// </summary>
    public const int QuestsFromDay = 3;                                   // day
    /// <summary>
    /// LevelGift brings nothing up to and including this level and starts at 41, with at least
    /// 10000 * 41 - 310000 = 100000 cents. Master stars start five levels above it, at 45.
    /// </summary>
    public const int ContentLevel = 40;                                   // above it, levels bring gifts and master stars

    /// <summary>
    /// Fallback stops growing here: at level 45 the usual day of sales is still 10 * 30 + 30 = 330
    /// items.
    /// </summary>
    const int MostFallbackLevel = 30;                                     // the shop's days grow no further
    /// <summary>
    /// Caps the part of LevelGift that grows with the level, which gets there at level 231. The
    /// larger of that and the rounded takings is given, so a very good day may bring more than
    /// this.
    /// </summary>
    const int MostGift = 2_000_000;                                       // cents
    /// <summary>
    /// The highest result of NiceCents. It is below the greatest int, so the cast there can't
    /// overflow.
    /// </summary>
    const int MostNice = 536_870_911;                                     // cents
    /// <summary>
    /// The least a quest asks of a key that has no row in Amounts, such as those for fresh, frozen
    /// or toy sales.
    /// </summary>
    const int OtherQuestMin = 15;

    /// A day has at most one task of each group but None.
    public enum Group { None, Sales, Goods, Garden, Phone, Cafe, Till }

    /// One kind of daily task. Share is what it asks of a usual day, Weight its chance to be drawn.
    public sealed record TaskKind(string Key, string Text, string Icon, Group Group, float Share, int Min, int Max, float Weight,
        bool Cents = false)
    {
        /// <summary>
        /// Text is handed to Tr.F as it stands, with the target for its {0}. The watering task has
        /// no {0}, which works because its least and greatest target are both 1.
        /// </summary>
        public string Line(int target) => Tr.F(Text, Amount(target, Cents));
    }

    /// One request of a regular, open for some days. Some make sense only at one time of the year.
    public sealed record QuestDef(string Id, string Giver, string TitleKey, string LineKey, string Key, int Days,
        int Level = 1, TimeOfYear? Season = null)
    {
        public string Title => Tr.Get(TitleKey);
        /// <summary>
        /// A quest doesn't say itself whether its target is money; the daily task with the same key
        /// does. That is how the two quests for takings show a sum instead of a number of cents. A
        /// key without a task would be shown as a plain number.
        /// </summary>
        public string Line(int target) => Tr.F(LineKey, Amount(target, Task(Key)?.Cents == true));

        /// It still makes sense for most of its days.
        public bool Suits(int day) => Season is not { } season || Year.At(day) == season && Year.At(day + ShopCalendar.Week / 2) == season;
    }

    /// Key, text, picture, group, share, least and greatest target, weight.
    public static readonly TaskKind[] Tasks =
    [
        new(MissionKeys.Sell, "{0} ürün sat", "box", Group.Sales, 0.5f, 20, 600, 1),
        new(MissionKeys.Serve, "{0} müşteri ağırla", "staff", Group.Sales, 0.5f, 8, 150, 1),
        new(MissionKeys.Takings, "Kasada {0} kazan", "till", Group.Sales, 0.45f, 3000, 1000000, 1, Cents: true),
        new(MissionKeys.Stock, "Raflara {0} ürün diz", "shelf", Group.None, 0.5f, 10, 200, 1),
        new(MissionKeys.Cash, "{0} müşteriye para üstü ver", "cash_small", Group.Till, 0.6f, 3, 15, 0.8f),
        new(MissionKeys.Order, "Toptancıdan {0} koli sipariş et", "truck", Group.None, 0.6f, 3, 30, 0.8f),
        new(MissionKeys.Cat, "{cat}'i {0} kez sev", "cat", Group.None, 0.8f, 3, 5, 0.8f),
        new(MissionKeys.Regular, "{0} müdavim ağırla", "book", Group.None, 0.8f, 1, 2, 0.9f),
        new(MissionKeys.Water, "Pencere bahçesini sula", "flower", Group.Garden, 1, 1, 1, 0.7f),
        new(MissionKeys.Harvest, "Bahçeden {0} saksı topla", "basket", Group.Garden, 1, 1, 3, 0.9f),
        new(MissionKeys.Tip, "{0} bahşiş al", "piggy", Group.None, 0.5f, 2, 10, 0.9f),
        new(MissionKeys.Phone, "{0} telefon siparişi teslim et", "phone", Group.Phone, 0.7f, 1, 3, 1),
        new(MissionKeys.Pack, "{0} siparişi elle paketle", "parcel", Group.Phone, 0.7f, 1, 2, 0.8f),
        new(MissionKeys.Spill, "{0} leke temizle", "role_janitor", Group.None, 0.6f, 1, 2, 0.8f),
        new(MissionKeys.Drink, "Kafede {0} içecek hazırla", "clock", Group.Cafe, 0.5f, 3, 30, 1),
        new(MissionKeys.Bake, "Fırından {0} tepsi çıkar", "box", Group.Cafe, 0.6f, 1, 4, 1),
        new(MissionKeys.Activity, "Üst katlarda {0} etkinlik yap", "star", Group.None, 0.6f, 1, 4, 1),
        new(MissionKeys.Routine, "Açılışta ya da kapanışta {0} iş yap", "sun", Group.None, 0.7f, 1, 3, 0.9f),
        new(MissionKeys.Combo, "5 ürünü hiç duraksamadan okut ×{0}", "scanner", Group.Till, 0.6f, 1, 3, 0.6f),
        new(MissionKeys.SellFresh, "{0} meyve ya da sebze sat", "crate", Group.Goods, 0.5f, 5, 200, 1.2f),
        new(MissionKeys.SellCold, "Soğuk dolaptan {0} ürün sat", "box", Group.Goods, 0.5f, 5, 200, 1.2f),
        new(MissionKeys.SellFrozen, "{0} dondurulmuş ürün sat", "box", Group.Goods, 0.5f, 5, 200, 1.2f),
        new(MissionKeys.SellBakery, "{0} fırın ürünü sat", "box", Group.Goods, 0.5f, 5, 200, 1.2f),
        new(MissionKeys.SellCandy, "{0} şekerleme sat", "gift", Group.Goods, 0.5f, 5, 200, 1.2f),
        new(MissionKeys.SellDeli, "{0} şarküteri ürünü sat", "box", Group.Goods, 0.5f, 5, 200, 1.2f),
        new(MissionKeys.SellDrinks, "{0} içecek sat", "box", Group.Goods, 0.5f, 5, 200, 1.2f),
        new(MissionKeys.SellToys, "{0} oyuncak sat", "gift", Group.Goods, 0.5f, 3, 150, 1.2f),
        new(MissionKeys.SellHome, "{0} ev ve mutfak ürünü sat", "home", Group.Goods, 0.5f, 3, 150, 1.2f),
        new(MissionKeys.SellPastry, "{0} kafe tatlısı sat", "box", Group.Cafe, 0.5f, 3, 150, 1.1f),
        new(MissionKeys.SellDry, "{0} bakkaliye ürünü sat", "box", Group.Goods, 0.5f, 5, 300, 1.1f),
        new(MissionKeys.SellPets, "{0} evcil hayvan ürünü sat", "cat", Group.Goods, 0.5f, 3, 150, 1.2f),
        new(MissionKeys.SellStationery, "{0} kırtasiye ürünü sat", "book", Group.Goods, 0.5f, 3, 150, 1.2f),
    ];

    /// Id, giver, title, request, key, days.
    public static readonly QuestDef[] Quests =
    [
        new("street_party", "mert", "Sokak şenliği",
            "Şenlikten önce sokağı şenlendirelim: {0} müşteri ağırla!", MissionKeys.Serve, 6),
        new("borek_day", "ayse", "Börek günü",
            "Börek gününe hazırlık: {0} bakkaliye ürünü satalım.", MissionKeys.SellDry, 6),
        new("bountiful_week", "ayse", "Bereketli hafta",
            "Bu hafta {0} ürün satalım, mahalle bereketlensin.", MissionKeys.Sell, 7),
        new("match_night", "mert", "Maç gecesi",
            "Yurtta maç gecesi var: {0} içecek sat!", MissionKeys.SellDrinks, 5),
        new("shiny_shop", "selin", "Pırıl pırıl dükkân",
            "Koşudan dönenler kaymasın: yeri {0} kez sil.", MissionKeys.Spill, 8),
        new("cat_fans", "selin", "Kedi hayranları",
            "{cat} ile {0} sevgi molası ver, fotoğrafını çekeceğim!", MissionKeys.Cat, 5),
        new("change_master", "hasan", "Bozuk para ustası",
            "Kasada {0} kez para üstünü doğru ver.", MissionKeys.Cash, 6),
        new("fishermen_feast", "hasan", "Balıkçı sofrası",
            "Limandaki sofraya {0} şarküteri ürünü lazım.", MissionKeys.SellDeli, 8),
        new("breakfast_club", "elif", "Kahvaltı kulübü",
            "Pazar kahvaltısına soğuk dolaptan {0} ürün sat.", MissionKeys.SellCold, 7),
        new("sweet_fair", "can", "Tatlı panayırı",
            "Panayıra şekerleme lazım: {0} tane sat!", MissionKeys.SellCandy, 7),
        new("toy_drive", "can", "Oyuncak kampanyası",
            "Mahallenin çocukları için {0} oyuncak sat.", MissionKeys.SellToys, 7),
        new("dorm_orders", "zeynep", "Yurt siparişleri",
            "Yurttakiler telefondan sipariş verecek: {0} sipariş teslim et.", MissionKeys.Phone, 7),
        new("careful_parcels", "zeynep", "Özenli paketler",
            "Siparişleri elle, özenle paketle: {0} paket.", MissionKeys.Pack, 7),
        new("school_fair", "ali", "Okul şenliği",
            "Okul şenliğine {0} meyve sebze lazım, yetiştirir misin?", MissionKeys.SellFresh, 7),
        new("tidy_shelves", "ali", "Düzenli raflar",
            "Raflar hep dolu dursun: elle {0} ürün diz.", MissionKeys.Stock, 6),
        new("garden_week", "ali", "Bahçe haftası",
            "Pencere bahçesini {0} gün sula.", MissionKeys.Water, 7),
        new("new_neighbours", "deniz", "Yeni komşular",
            "Sokağa yeni taşınanlar var: {0} ev ve mutfak ürünü sat.", MissionKeys.SellHome, 7),
        new("upstairs_fun", "deniz", "Üst kat şenliği",
            "Üst katlarda {0} etkinlik yap, herkes eğlensin.", MissionKeys.Activity, 7),
        new("pastry_herbs", "nur", "Pastanenin yeşillikleri",
            "Pastaneye taze yeşillik lazım: bahçenden {0} saksı topla.", MissionKeys.Harvest, 10),
        new("warm_bread", "nur", "Sıcak ekmek",
            "Mahalle taze ekmek koksun: {0} fırın ürünü sat.", MissionKeys.SellBakery, 6),
        new("bake_sale", "nur", "Fırın kermesi",
            "Kermes için fırından {0} tepsi çıkar.", MissionKeys.Bake, 7),
        new("summer_cool", "kerem", "Serin yaz",
            "Sıcaklar bastırdı: {0} dondurulmuş ürün sat.", MissionKeys.SellFrozen, 7, Season: TimeOfYear.Summer),
        new("friend_circle", "melek", "Dostluk çemberi",
            "Müdavimler bir aile gibidir: {0} kez müdavim ağırla.", MissionKeys.Regular, 8),
        new("tidy_days", "melek", "Düzenli günler",
            "Sabah ve akşam işlerini aksatma: {0} iş yap.", MissionKeys.Routine, 7),
        new("ferry_week", "kemal", "Vapur haftası",
            "Vapurcular geliyor: kasada {0} kazanalım!", MissionKeys.Takings, 7),
        new("happy_faces", "kemal", "Güler yüzler",
            "Herkes gülümseyerek çıksın: {0} bahşiş topla.", MissionKeys.Tip, 7),
        new("coffee_mornings", "yuki", "Kahve sabahları",
            "Sabah kahvesi keyfi: kafede {0} içecek hazırla.", MissionKeys.Drink, 7),
        new("tournament", "berk", "Turnuva gecesi",
            "Turnuvaya az kaldı: {0} içecek sat, herkes susamış!", MissionKeys.SellDrinks, 6),
        new("tea_time", "gul", "Çay saati",
            "Öğleden sonra çayı için {0} kafe tatlısı sat.", MissionKeys.SellPastry, 7),
        new("reading_club", "gul", "Okuma kulübü",
            "Kulüp üyeleri uğrayacak: kasada {0} kazan.", MissionKeys.Takings, 8),
        new("restaurant_week", "murat", "Lokanta haftası",
            "Lokantada yoğun bir hafta: {0} şarküteri ürünü sat.", MissionKeys.SellDeli, 8),
        new("photo_shoot", "leyla", "Dergi çekimi",
            "Dergi için dükkân dolup taşsın: {0} müşteri ağırla.", MissionKeys.Serve, 7),
        new("pet_fair", "selin", "Pati şenliği",
            "Parkta pati şenliği var: {0} evcil hayvan ürünü sat!", MissionKeys.SellPets, 7, Level: 9),
        new("stray_friends", "melek", "Sokak dostları",
            "Mahallenin sokak dostları aç kalmasın: {0} evcil hayvan ürünü sat.", MissionKeys.SellPets, 8, Level: 10),
        new("back_to_school", "ali", "Okula dönüş",
            "Okullar açılıyor, çantalar dolsun: {0} kırtasiye ürünü sat!", MissionKeys.SellStationery, 7, Level: 15, Season: TimeOfYear.Autumn),
        new("exam_week", "mert", "Sınav haftası",
            "Sınav haftası geldi, herkes not alacak: {0} kırtasiye ürünü sat.", MissionKeys.SellStationery, 6, Level: 15),
    ];

    /// The amount a key usually reaches in a day before the shop has learnt its own, and the least a quest asks for.
    static readonly Dictionary<string, (Func<int, float> Daily, int QuestMin)> Amounts = new()
    {
        [MissionKeys.Sell] = (level => 10 * level + 30, 60),
        [MissionKeys.Serve] = (level => 2.5f * level + 20, 25),
        [MissionKeys.Takings] = (level => 4000 * level + 3000, 20000),
        [MissionKeys.Stock] = (level => 4 * level + 15, 30),
        [MissionKeys.Order] = (level => 0.25f * level + 3, 10),
        [MissionKeys.Tip] = (level => level / 6f + 2, 5),
        [MissionKeys.Cat] = (_ => 4, 8),
        [MissionKeys.Drink] = (_ => 6, 10),
        [MissionKeys.Cash] = (_ => 6, 8),
        [MissionKeys.Bake] = (_ => 3, 4),
        [MissionKeys.Activity] = (_ => 3, 5),
        [MissionKeys.Routine] = (_ => 2, 4),
        [MissionKeys.Spill] = (_ => 1.8f, 4),
        [MissionKeys.Phone] = (_ => 1.5f, 3),
        [MissionKeys.Regular] = (_ => 1.5f, 4),
        [MissionKeys.Combo] = (_ => 1.5f, 3),
        [MissionKeys.Water] = (_ => 1, 3),
        [MissionKeys.Pack] = (_ => 1, 2),
        [MissionKeys.Harvest] = (_ => 0.5f, 2),
        [MissionKeys.Request] = (_ => 0.3f, OtherQuestMin),
    };

    /// <summary>
    /// Level 14 still has 3 tasks, level 15 has 4.
    /// </summary>
    public static int TasksPerDay(int level) => level < 15 ? 3 : 4;
    /// <summary>
    /// Level 9 still has 2 places, level 10 has 3.
    /// </summary>
    public static int QuestSlots(int level) => level < 10 ? 2 : 3;

    /// <summary>
    /// The first match wins, so a second task with the same key would never be found. An unknown or
    /// null key gives null, which callers have to expect.
    /// </summary>
    public static TaskKind? Task(string? key) => Array.Find(Tasks, task => task.Key == key);
    /// <summary>
    /// Searched by id because keys repeat among quests: two ask for drinks and two for takings. Ids
    /// therefore have to be unique; an unknown one gives null.
    /// </summary>
    public static QuestDef? Quest(string? id) => Array.Find(Quests, quest => quest.Id == id);

    /// <summary>
    /// For shoppers served, level 4 gives 2.5 * 4 + 20 = 30, and levels below 1 count as 1. A key
    /// without a row, such as one for a kind of goods, gives 0, so a caller can't take the result
    /// as a fair target by itself.
    /// </summary>
    public static float Fallback(string key, int level) =>
        Amounts.TryGetValue(key, out var row) ? row.Daily(Math.Clamp(level, 1, MostFallbackLevel)) : 0;
    /// <summary>
    /// Watering asks for at least 3, a key without a row for 15.
    /// </summary>
    public static int QuestMin(string key) => Amounts.TryGetValue(key, out var row) ? row.QuestMin : OtherQuestMin;

    /// The key that a sale of the product counts for besides "sell".
    public static string? GoodsKey(ProductDefinition? product) => product?.Storage switch
    {
        StorageKind.Dry or StorageKind.Cold when product.IsDrink => MissionKeys.SellDrinks,
        StorageKind.Dry => product.Aisle == Aisles.Pets ? MissionKeys.SellPets : MissionKeys.SellDry,
        StorageKind.Cold => MissionKeys.SellCold,
        StorageKind.Frozen => MissionKeys.SellFrozen,
        StorageKind.Fresh => MissionKeys.SellFresh,
        StorageKind.Bakery => MissionKeys.SellBakery,
        StorageKind.Candy => MissionKeys.SellCandy,
        StorageKind.Deli => MissionKeys.SellDeli,
        StorageKind.Home => MissionKeys.SellHome,
        StorageKind.Toys => product.Aisle == Aisles.Stationery ? MissionKeys.SellStationery : MissionKeys.SellToys,
        StorageKind.Cafe => CafeBar.IsDrink(product) ? MissionKeys.Drink : MissionKeys.SellPastry,
        _ => null,
    };

    /// A target nobody has to count with a pencil.
    public static int Nice(float value)
    {
        // Zero and negative values end here too, so no target is ever less than 1.
        if (value < 1) return 1;
        // Small numbers are easy to count, so 12.4 becomes 12 and isn't forced to a multiple of 5.
        if (value < 20) return Maths.Round(value);
        // The first range that fits is taken, so they have to stay in rising order. Each upper end
        // belongs to the next step: 99 goes by 5, 100 by 10.
        var step = value switch { < 100 => 5, < 500 => 10, < 2000 => 50, _ => 100 };
        // For 137 the step is 10, and 13.7 rounds to 14, which gives 140. For 1234 the step is 50,
        // and the result is 1250.
        return Math.Max(step, step * Maths.Round(value / step));
    }

    /// Whole, round dollars, in cents.
    public static int NiceCents(float cents)
    {
        // A day that lost money counts as zero. The steps below are in dollars, not cents.
        var dollars = Math.Max(0, cents) / 100;
        var step = dollars switch { < 100 => 5, < 500 => 10, < 2000 => 25, _ => 50 };
        // 123456 cents are 1234.56 dollars; by 25 that is 49.4 steps, so 49 * 25 = 1225 dollars,
        // or 122500 cents. Nothing at all still gives one step, 500 cents. Halves go to the even
        // step: 12.50 dollars become 10. The limit is applied before the cast, while the number is
        // still a double.
        return (int)Math.Min(MostNice, Math.Max(step, step * MathF.Round(dollars / step)) * 100.0);
    }

    /// What a level brings once the shop has seen everything: a good day's takings, and never less than the level deserves.
    public static int LevelGift(int level, int dayTakings) =>
        level <= ContentLevel ? 0 : Math.Max(NiceCents(dayTakings), (int)Math.Min(MostGift, 10000L * level - 310000));

    /// <summary>
    /// Whole division gives one star for levels 45 to 49 and two from 50. Without the check, level
    /// 30 would come out as -2.
    /// </summary>
    public static int MasterStars(int level) => level < ContentLevel + 5 ? 0 : (level - ContentLevel) / 5;

    /// <summary>
    /// Returns an object so that one place can hand Tr.F either finished money text or a bare
    /// number.
    /// </summary>
    static object Amount(int target, bool cents) => cents ? Money.Whole(target) : target;
}
