namespace Pennyway;

/// <summary>Tells after an update what has come to the shop, on a card,
/// once, on a calm morning. Whoever begins anew finds it all there and is told nothing.</summary>
public sealed class WhatsNew(ShopDirector shop) : Feature(shop)
{
    const string Newest = "1.5.1", VersionBefore = "1.5";                 // players who know the version before hear only what came since
    const int FromDay = 3;
    const float CalmSeconds = 2.5f;

    static readonly News[] main =
    [
        new("home", "Evim", "Evim: dükkânın üstündeki evini döşe, keyfi dükkâna bereket getirsin"),
        new("cellar", "Kiler", "Depo artık bir kiler: her ürün kendi gözünde, bir bakışta"),
        new("hanger", "Gardırop", "Gardırop: şapka, üst, önlük, ayakkabı; parça parça giydir"),
        new("box", "Reyoncu", "İki üç reyoncu: kolileri kucaklayıp raflara taşıyor"),
        new("plan", "Dükkân planı", "Raflarına ad ver, dükkân planında hepsini gör"),
        new("sun", "Günlük işler", "Sabah ve akşam küçük işler: istersen yap, ödülünü al"),
    ];

    static readonly News[] later =
    [
        new("staff", "Ekip", "Temizlikçi ve bekçi: biri lekeyi siler, öbürü hırsızı kapıda yakalar"),
        new("clipboard", "Sipariş ayarları", "Sipariş ayarları: kaç tane kalınca, kaç koli gelsin, sen seç"),
        new("decor_string_lights", "Işık", "Işıklar açıkken her kat aydınlık; dondurucu camından ürünler görünür"),
        new("paint", "Duvar ve zemin", "Duvarın tamamını boya: alt duvar, yeni duvar kâğıtları ve zeminler"),
    ];

    float showsAt = -1;

    bool Due => State.Data.newsSeen != Newest;

    public override void Start()
    {
        if (State.Day < 2 && Due) MarkSeen();
    }

    public override bool OpenWaiting()
    {
        if (!Due) return false;
        if (!Shop.Day.Prepping || State.Day < FromDay || !Shop.QuietFloor || Camera.Busy || !Shop.CatCare.Met)
        {
            showsAt = -1;
            return false;
        }
        if (showsAt < 0) showsAt = Time.Now + CalmSeconds;
        if (Time.Now < showsAt) return false;

        var onlyLater = State.Data.newsSeen == VersionBefore;
        MarkSeen();
        new WhatsNewCard(Shop).Show(onlyLater ? later : [.. main, .. later], onlyLater);
        return true;
    }

    void MarkSeen()
    {
        State.Data.newsSeen = Newest;
        State.MarkDirty();
    }
}

/// <summary>Something new: its picture, and the keys of its name and of what the cat tells about it.</summary>
readonly record struct News(string Icon, string Name, string Text);
