/*
 * Holds the fixed tables of daily tasks and neighbours' quests, and the sums that turn a shop
 * level or a raw amount into something fair to ask or pay. The tables meet in the Deeds key: a
 * quest finds the matching TaskKind by it, and amounts gives the same key's usual day and smallest
 * quest. Saves keep just a kind or an id, so Task and Quest look the row up again and give null
 * when there is none. Fallback supplies a usual day by level, while Nice and NiceCents round a raw
 * figure into one that reads well. Nothing here remembers anything between calls; texts, seasons
 * and first days are asked of Tr, Year and FirstLooks at each use.
 */
namespace Pennyway;

/// <summary>The day's small tasks, the neighbours' longer quests, and how much of each is fair to ask.</summary>
public static class TaskTable
{
    /// <summary>
    /// Taken from the FirstLooks entry at each read, so the day on which tasks begin is kept in one
    /// place and can't drift from it.
    /// </summary>
    public static int TasksFromDay => FirstLooks.Of(FirstLooks.Tasks).FirstDay;
    /// <summary>
    /// Comes from the Wish entry, not the Tasks one, so quests can begin on another day than the
    /// daily tasks. The neighbours' board prints this number while quests are still closed.
    /// </summary>
    public static int QuestsFromDay => FirstLooks.Of(FirstLooks.Wish).FirstDay;
    /// <summary>The last level that brings something new: above it, levels bring gifts and master stars.</summary>
    public const int ContentLevel = 40;

    /// <summary>
    /// Fallback clamps the level to 1 through this before it asks a row. For Deeds.Sell, level 30
    /// gives 10 * 30 + 30 = 330, and level 45 gives 330 as well.
    /// </summary>
    const int MostFallbackLevel = 30;                                     // the shop's days grow no further
    /// <summary>
    /// Caps the part of LevelGift that grows with the level: 10000 * level - 310000 reaches it at
    /// level 231. The part that comes from the day's takings isn't held by it, so a gift can still
    /// be larger.
    /// </summary>
    const int MostGift = 2_000_000;                                       // cents
    /// <summary>
    /// NiceCents cuts its result to this before the cast to int, so the cast stays in range however
    /// large the sum is. A sum that hits the cap comes back as exactly this number and is then not
    /// a round one.
    /// </summary>
    const int MostNice = 536_870_911;                                     // cents
    /// <summary>
    /// The smallest quest for a key without a row in amounts, such as Deeds.SellDrinks or
    /// Deeds.SellToys. Being a const, it can also be used in the amounts table itself, where
    /// Deeds.Request takes it.
    /// </summary>
    const int OtherQuestMin = 15;

    /// <summary>A group of tasks: a day has at most one of each but None.</summary>
    public enum Group { None, Sales, Goods, Garden, Phone, Cafe, Till }

    /// <summary>One kind of daily task. Share is what it asks of a usual day, Weight its chance to be drawn.</summary>
    public sealed record TaskKind(string Key, string Text, string Icon, Group Group, float Share, int Min, int Max, float Weight,
        bool Cents = false)
    {
        /// <summary>
        /// The target fills {0} in the text, as money when Cents is set. A text may leave {0} out,
        /// as the one for Deeds.WaterPots does; that works because its least and greatest target
        /// are both 1, so there is no number to tell.
        /// </summary>
        public string Line(int target) => Tr.F(Text, Amount(target, Cents));
    }

    /// <summary>What a neighbour would like to see done within some days. Some make sense only at one time of the year.</summary>
    public sealed record QuestKind(string Id, string Giver, string TitleKey, string LineKey, string Key, int Days,
        int Level = 1, TimeOfYear? Season = null)
    {
        /// <summary>
        /// TitleKey is the Turkish title itself, used as the key for Tr.Get. It is looked up at
        /// each read and not when the table is built, so the static table holds no translated text.
        /// </summary>
        public string Title => Tr.Get(TitleKey);
        /// <summary>
        /// A quest has no Cents flag of its own and borrows that of the task with the same Key.
        /// "ferry_week" runs on Deeds.Takings, so a target of 20000 is shown as money, not as a
        /// bare 20000. Without a matching task the comparison with true is false, and the target is
        /// shown as a plain number.
        /// </summary>
        public string Line(int target) => Tr.F(LineKey, Amount(target, Task(Key)?.Cents == true));

        /// <summary>Whether it still makes sense for most of its days.</summary>
        public bool Suits(int day) => Season == null || Year.At(day) == Season && Year.At(day + ShopCalendar.DaysInWeek / 2) == Season;
    }

    /// <summary>All kinds of daily tasks: key, text, picture, group, share, least and greatest target, weight.</summary>
    public static readonly TaskKind[] Tasks =
    [
        new(Deeds.Sell, "{0} ürün sat", "box", Group.Sales, 0.5f, 20, 600, 1),
        new(Deeds.Serve, "{0} müşteri ağırla", "staff", Group.Sales, 0.5f, 8, 150, 1),
        new(Deeds.Takings, "Kasada {0} kazan", "till", Group.Sales, 0.45f, 3000, 1000000, 1, Cents: true),
        new(Deeds.FillShelf, "Raflara {0} ürün diz", "shelf", Group.None, 0.5f, 10, 200, 1),
        new(Deeds.GiveChange, "{0} müşteriye para üstü ver", "cash_small", Group.Till, 0.6f, 3, 15, 0.8f),
        new(Deeds.OrderBoxes, "Toptancıdan {0} koli ısmarla", "truck", Group.None, 0.6f, 3, 30, 0.8f),
        new(Deeds.PetCat, "{cat}'i {0} kez sev", "cat", Group.None, 0.8f, 3, 5, 0.8f),
        new(Deeds.ServeRegular, "{0} müdavim ağırla", "book", Group.None, 0.8f, 1, 2, 0.9f),
        new(Deeds.WaterPots, "Pencere bahçesini sula", "flower", Group.Garden, 1, 1, 1, 0.7f),
        new(Deeds.Harvest, "Bahçeden {0} saksı topla", "basket", Group.Garden, 1, 1, 3, 0.9f),
        new(Deeds.GetTip, "{0} bahşiş al", "piggy", Group.None, 0.5f, 2, 10, 0.9f),
        new(Deeds.DeliverOrder, "{0} telefon siparişi yetiştir", "phone", Group.Phone, 0.7f, 1, 3, 1),
        new(Deeds.PackByHand, "{0} siparişi elle paketle", "parcel", Group.Phone, 0.7f, 1, 2, 0.8f),
        new(Deeds.WipeSpill, "{0} leke temizle", "role_janitor", Group.None, 0.6f, 1, 2, 0.8f),
        new(Deeds.MakeDrink, "Kafede {0} içecek hazırla", "clock", Group.Cafe, 0.5f, 3, 30, 1),
        new(Deeds.Bake, "Fırından {0} tepsi çıkar", "box", Group.Cafe, 0.6f, 1, 4, 1),
        new(Deeds.DoActivity, "Üst katları {0} kez şenlendir", "star", Group.None, 0.6f, 1, 4, 1),
        new(Deeds.DoRoutine, "Sabah ya da akşam {0} iş gör", "sun", Group.None, 0.7f, 1, 3, 0.9f),
        new(Deeds.ScanRun, "5 ürünü hiç duraksamadan okut, {0} kez", "scanner", Group.Till, 0.6f, 1, 3, 0.6f),
        new(Deeds.SellFresh, "{0} meyve ya da sebze sat", "crate", Group.Goods, 0.5f, 5, 200, 1.2f),
        new(Deeds.SellCold, "Soğuk dolaptan {0} ürün sat", "box", Group.Goods, 0.5f, 5, 200, 1.2f),
        new(Deeds.SellFrozen, "{0} dondurulmuş ürün sat", "box", Group.Goods, 0.5f, 5, 200, 1.2f),
        new(Deeds.SellBakery, "{0} fırın ürünü sat", "box", Group.Goods, 0.5f, 5, 200, 1.2f),
        new(Deeds.SellCandy, "{0} şekerleme sat", "gift", Group.Goods, 0.5f, 5, 200, 1.2f),
        new(Deeds.SellDeli, "{0} şarküteri ürünü sat", "box", Group.Goods, 0.5f, 5, 200, 1.2f),
        new(Deeds.SellDrinks, "{0} içecek sat", "box", Group.Goods, 0.5f, 5, 200, 1.2f),
        new(Deeds.SellToys, "{0} oyuncak sat", "gift", Group.Goods, 0.5f, 3, 150, 1.2f),
        new(Deeds.SellHome, "{0} ev ve mutfak ürünü sat", "home", Group.Goods, 0.5f, 3, 150, 1.2f),
        new(Deeds.SellPastry, "{0} kafe tatlısı sat", "box", Group.Cafe, 0.5f, 3, 150, 1.1f),
        new(Deeds.SellDry, "{0} bakkaliye ürünü sat", "box", Group.Goods, 0.5f, 5, 300, 1.1f),
        new(Deeds.SellPets, "{0} evcil hayvan ürünü sat", "cat", Group.Goods, 0.5f, 3, 150, 1.2f),
        new(Deeds.SellStationery, "{0} kırtasiye ürünü sat", "book", Group.Goods, 0.5f, 3, 150, 1.2f),
    ];

    /// <summary>All quests of the neighbours: id, giver, title, request, key, days.</summary>
    public static readonly QuestKind[] Quests =
    [
        new("street_party", "mert", "Sokak şenliği",
            "Şenlikten önce sokağı şenlendirelim: {0} müşteri ağırla!", Deeds.Serve, 6),
        new("borek_day", "ayse", "Börek günü",
            "Börek günü geliyor evladım: {0} bakkaliye ürünü satalım.", Deeds.SellDry, 6),
        new("bountiful_week", "ayse", "Bereketli hafta",
            "Sofralar dolsun evladım: {0} ürün satalım.", Deeds.Sell, 7),
        new("match_night", "mert", "Maç gecesi",
            "Yurtta maç gecesi: {0} içecek sat, kurtar bizi!", Deeds.SellDrinks, 5),
        new("shiny_shop", "selin", "Pırıl pırıl dükkân",
            "Koşarak giriyorum, kaymayayım: yeri {0} kez sil!", Deeds.WipeSpill, 8),
        new("cat_fans", "selin", "Kedi hayranları",
            "{cat}'i {0} kez sev, fotoğrafı benden!", Deeds.PetCat, 5),
        new("change_master", "hasan", "Bozuk para ustası",
            "Balıkçı kuruşu sayar evlat: para üstünü {0} kez tam ver.", Deeds.GiveChange, 6),
        new("fishermen_feast", "hasan", "Balıkçı sofrası",
            "Limanda sofra kuruyoruz evlat: {0} şarküteri ürünü lazım.", Deeds.SellDeli, 8),
        new("breakfast_club", "elif", "Kahvaltı kulübü",
            "Pazar soframız kalabalık canım: soğuk dolaptan {0} ürün sat.", Deeds.SellCold, 7),
        new("sweet_fair", "can", "Tatlı panayırı",
            "Panayıra {0} şekerleme sat! Ben yemem, söz.", Deeds.SellCandy, 7),
        new("toy_drive", "can", "Her çocuğa oyuncak",
            "Mahallenin çocuklarına {0} oyuncak sat. Tamam, biri bana.", Deeds.SellToys, 7),
        new("dorm_orders", "zeynep", "Yurt siparişleri",
            "Yurttakiler acıktı, telefon susmuyor: {0} sipariş yetiştir.", Deeds.DeliverOrder, 7),
        new("careful_parcels", "zeynep", "Özenli paketler",
            "Annemin paketleri gibi olsun: {0} siparişi elle paketle.", Deeds.PackByHand, 7),
        new("school_fair", "ali", "Okul şenliği",
            "Okul şenliğine {0} meyve sebze lazım çocuğum, yetiştirir misin?", Deeds.SellFresh, 7),
        new("tidy_shelves", "ali", "Dolu raflar",
            "Sana ödev çocuğum: raflara kendi elinle {0} ürün diz.", Deeds.FillShelf, 6),
        new("garden_week", "ali", "Bahçe haftası",
            "Fide sabır ister çocuğum: pencere bahçesini {0} gün sula.", Deeds.WaterPots, 7),
        new("new_neighbours", "deniz", "Yeni komşular",
            "Yeni taşınanlara omuz verelim: {0} ev ve mutfak ürünü sat.", Deeds.SellHome, 7),
        new("upstairs_fun", "deniz", "Üst kat şenliği",
            "Merdivenler boş kalmasın! Üst katları {0} kez şenlendir.", Deeds.DoActivity, 7),
        new("pastry_herbs", "nur", "Pastanenin yeşillikleri",
            "Yeşillik bitti komşu, yetiş! Bahçenden {0} saksı topla.", Deeds.Harvest, 10),
        new("warm_bread", "nur", "Sıcak ekmek",
            "Sokak mis gibi ekmek koksun komşu: {0} fırın ürünü sat.", Deeds.SellBakery, 6),
        new("bake_sale", "nur", "Fırın kermesi",
            "Kermese benim fırın yetmez: seninkinden {0} tepsi çıkar.", Deeds.Bake, 7),
        new("summer_cool", "kerem", "Serin yaz",
            "Kar yağana kadar idare edelim: {0} dondurulmuş ürün sat.", Deeds.SellFrozen, 7, Season: TimeOfYear.Summer),
        new("friend_circle", "melek", "Eski dostlar",
            "Müdavimler aileden sayılır yavrum: {0} kez ağırla.", Deeds.ServeRegular, 8),
        new("tidy_days", "melek", "Saat gibi dükkân",
            "Sabah işi sabaha, akşam işi akşama: {0} iş gör.", Deeds.DoRoutine, 7),
        new("ferry_week", "kemal", "Vapur haftası",
            "Vapurcular geliyor. Kasada {0} kazan.", Deeds.Takings, 7),
        new("happy_faces", "kemal", "Güler yüzler",
            "Yüzü gülen bahşiş bırakır. {0} tane topla.", Deeds.GetTip, 7),
        new("coffee_mornings", "yuki", "Kahve sabahları",
            "Yeni kelimem: \"köpüklü\". Kafede {0} içecek hazırlar mısın?", Deeds.MakeDrink, 7),
        new("tournament", "berk", "Turnuva gecesi",
            "Turnuvaya az kaldı, takım susadı: {0} içecek sat!", Deeds.SellDrinks, 6),
        new("tea_time", "gul", "Çay saati",
            "Her bölüme bir tatlı gerek: {0} kafe tatlısı sat.", Deeds.SellPastry, 7),
        new("reading_club", "gul", "Kitap kulübü",
            "Bütün kulüp sana uğrayacak: kasada {0} kazan.", Deeds.Takings, 8),
        new("restaurant_week", "murat", "Lokanta haftası",
            "Lokanta dolup taşıyor dostum: {0} şarküteri ürünü sat.", Deeds.SellDeli, 8),
        new("photo_shoot", "leyla", "Dergi çekimi",
            "Fotoğrafa renk lazım: {0} müşteri ağırla, dükkân dolsun.", Deeds.Serve, 7),
        new("pet_fair", "selin", "Pati şenliği",
            "Parkta pati şenliği var: {0} evcil hayvan ürünü sat!", Deeds.SellPets, 7, Level: 9),
        new("stray_friends", "melek", "Sokak dostları",
            "Dört ayaklı torunlarım aç kalmasın: {0} evcil hayvan ürünü sat.", Deeds.SellPets, 8, Level: 10),
        new("back_to_school", "ali", "Okula dönüş",
            "Okullar açılıyor, çantalar dolsun: {0} kırtasiye ürünü sat!", Deeds.SellStationery, 7, Level: 15, Season: TimeOfYear.Autumn),
        new("exam_week", "mert", "Sınav haftası",
            "Sınav haftası geldi, kalemim yok! {0} kırtasiye ürünü sat.", Deeds.SellStationery, 6, Level: 15),
    ];

    // The amount a key usually reaches in a day before the shop has learnt its own, and the least a quest asks for.
    static readonly Dictionary<string, (Func<int, float> Daily, int QuestMin)> amounts = new()
    {
        [Deeds.Sell] = (level => 10 * level + 30, 60),
        [Deeds.Serve] = (level => 2.5f * level + 20, 25),
        [Deeds.Takings] = (level => 4000 * level + 3000, 20000),
        [Deeds.FillShelf] = (level => 4 * level + 15, 30),
        [Deeds.OrderBoxes] = (level => 0.25f * level + 3, 10),
        [Deeds.GetTip] = (level => level / 6f + 2, 5),
        [Deeds.PetCat] = (_ => 4, 8),
        [Deeds.MakeDrink] = (_ => 6, 10),
        [Deeds.GiveChange] = (_ => 6, 8),
        [Deeds.Bake] = (_ => 3, 4),
        [Deeds.DoActivity] = (_ => 3, 5),
        [Deeds.DoRoutine] = (_ => 2, 4),
        [Deeds.WipeSpill] = (_ => 1.8f, 4),
        [Deeds.DeliverOrder] = (_ => 1.5f, 3),
        [Deeds.ServeRegular] = (_ => 1.5f, 4),
        [Deeds.ScanRun] = (_ => 1.5f, 3),
        [Deeds.WaterPots] = (_ => 1, 3),
        [Deeds.PackByHand] = (_ => 1, 2),
        [Deeds.Harvest] = (level => 0.25f * Pots.OpenAt(level), 2),
        [Deeds.Request] = (_ => 0.3f, OtherQuestMin),
    };

    /// <summary>
    /// Three tasks up to level 14, four from level 15. The stamp card divides its paper by the
    /// number of tasks, so each further one makes every field narrower.
    /// </summary>
    public static int TasksPerDay(int level) => level < 15 ? 3 : 4;
    /// <summary>
    /// Two quests at once up to level 9, three from level 10. The cork board has room for three
    /// notes (MostNotes), so a higher number here needs a wider board too.
    /// </summary>
    public static int QuestSlots(int level) => level < 10 ? 2 : 3;

    /// <summary>
    /// Gives the first row with this key, so a key may stand in Tasks just once. A null or unknown
    /// key gives null, and callers have to expect that: Deeds.Request, for one, has a row in
    /// amounts but no task.
    /// </summary>
    public static TaskKind? Task(string? key) => Array.Find(Tasks, task => task.Key == key);
    /// <summary>
    /// Searches by Id because a Key isn't unique: "ferry_week" and "reading_club" both run on
    /// Deeds.Takings. Running quests are saved with their id, so renaming one here makes the lookup
    /// give null for those saves.
    /// </summary>
    public static QuestKind? Quest(string? id) => Array.Find(Quests, quest => quest.Id == id);

    /// <summary>How much of a key a usual day brings at a level, for as long as the shop hasn't learnt it.</summary>
    public static float Fallback(string key, int level) =>
        amounts.TryGetValue(key, out var row) ? row.Daily(Math.Clamp(level, 1, MostFallbackLevel)) : 0;
    /// <summary>
    /// In the key's own unit, which is cents for Deeds.Takings: 20000 there means 200 whole. Unlike
    /// Fallback it doesn't depend on the level, and an unknown key gets OtherQuestMin where
    /// Fallback gives 0.
    /// </summary>
    public static int QuestMin(string key) => amounts.TryGetValue(key, out var row) ? row.QuestMin : OtherQuestMin;

    /// <summary>The key that a sale of the product counts for besides "sell".</summary>
    public static string? GoodsKey(ProductDefinition? product) => product?.Storage switch
    {
        StorageKind.Dry or StorageKind.Cold when product.FromDrinksAisle => Deeds.SellDrinks,
        StorageKind.Dry => product.Aisle == Aisles.Pets ? Deeds.SellPets : Deeds.SellDry,
        StorageKind.Cold => Deeds.SellCold,
        StorageKind.Frozen => Deeds.SellFrozen,
        StorageKind.Fresh => Deeds.SellFresh,
        StorageKind.Bakery => Deeds.SellBakery,
        StorageKind.Candy => Deeds.SellCandy,
        StorageKind.Deli => Deeds.SellDeli,
        StorageKind.Home => Deeds.SellHome,
        StorageKind.Toys => product.Aisle == Aisles.Stationery ? Deeds.SellStationery : Deeds.SellToys,
        StorageKind.Cafe => product.Brewed ? Deeds.MakeDrink : Deeds.SellPastry,
        _ => null,
    };

    /// <summary>A target rounded so that nobody has to count it with a pencil.</summary>
    public static int Nice(float value)
    {
        // Zero, negative and tiny values become 1. A target of 0 could never be met, since
        // TaskSave.Done and the progress part of QuestSave.Done both ask for target > 0.
        if (value < 1) return 1;
        // Small targets are only made whole, as a step of 5 would change them too much: 7.3
        // becomes 7, not 5.
        if (value < 20) return Maths.Round(value);
        // The step grows with the value, so the rounding stays small beside it. 87 is rounded in
        // fives to 85, 1234 in fifties to 1250, and 2630 in hundreds to 2600.
        var step = value switch { < 100 => 5, < 500 => 10, < 2000 => 50, _ => 100 };
        // Rounds to the nearest step, not down, so the target can end above the value and even
        // reach the next band: 98 / 5 = 19.6 becomes 20 steps, which is 100.
        return Math.Max(step, step * Maths.Round(value / step));
    }

    /// <summary>A sum rounded to whole, round dollars, in cents.</summary>
    public static int NiceCents(float cents)
    {
        // A negative sum counts as nothing. The division is done in float, so odd cents still
        // weigh in the rounding below.
        var dollars = Math.Max(0, cents) / 100;
        // These bands are in dollars and differ from those of Nice above 500: 123456 cents are
        // 1234.56 dollars, so the step is 25, and 49.38 steps become 49, which gives 1225 dollars
        // or 122500 cents.
        var step = dollars switch { < 100 => 5, < 500 => 10, < 2000 => 25, _ => 50 };
        // At least one step is paid, so even 0 cents gives 5 dollars, or 500 cents. MathF.Round
        // takes halves to the even number: 12.50 dollars are 2.5 steps of 5 and become 10 dollars,
        // not 15. Multiplying by 100.0 moves the sum to double, and the cap comes before the cast
        // because a sum beyond int wouldn't survive it.
        return (int)Math.Min(MostNice, Math.Max(step, step * MathF.Round(dollars / step)) * 100.0);
    }

    /// <summary>What a level brings once the shop has seen everything:
    /// a good day's takings, and never less than the level deserves.</summary>
    public static int LevelGift(int level, int dayTakings) =>
        level <= ContentLevel ? 0 : Math.Max(NiceCents(dayTakings), (int)Math.Min(MostGift, 10000L * level - 310000));

    /// <summary>
    /// The number of stars reached in all by this level, not those won at it: levels 45 to 49 give
    /// 1, level 50 gives 2. The check for low levels is needed because the division alone would go
    /// below zero there: level 1 would give -39 / 5 = -7.
    /// </summary>
    public static int MasterStars(int level) => level < ContentLevel + 5 ? 0 : (level - ContentLevel) / 5;

    /// <summary>
    /// Both Line methods pass their target through here, so cents turn into money in one place. It
    /// returns object because the result goes into Tr.F as a format argument, either what
    /// Money.Whole makes or the plain number.
    /// </summary>
    static object Amount(int target, bool cents) => cents ? Money.Whole(target) : target;
}
