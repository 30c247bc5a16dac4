namespace Pennyway;

/// <summary>What calls somebody back who has left the game: the van, a visit, a letter, the cat, the paper.
/// The framework asks for it as they go, and shows it where its reminders are switched on.</summary>
public sealed class Reminders(ShopDirector shop) : Feature(shop)
{
    // Hours after they left
    const int VanAfter = 10;
    const int VisitAfter = 18;
    const int LetterAfter = 20;
    const int HoursInDay = 24;

    const float PaperAt = 9.5f;                                           // hours, on a Monday

    INotificationService? service;

    public override void Start()
    {
        service = Shop.Optional<INotificationService>();
        if (service != null) service.Scheduling += Add;
    }

    public override void End()
    {
        if (service != null) service.Scheduling -= Add;
    }

    /// <summary>Adds what there is to tell somebody who leaves now, by their own clock.</summary>
    public void Add(List<LocalNotification> reminders, DateTime now)
    {
        var (name, post) = (Shop.Naming.Name, Tr.Get("Posta kutusu"));
        var (boxes, guest) = (Shop.Orders.PendingBoxes, Shop.Regulars.All.FirstOrDefault(Comes));

        if (boxes > 0) Tell(VanAfter, name, Tr.F("Kamyonet geldi: kapıda {0} koli var", boxes));
        if (guest != null) Tell(VisitAfter, name, Tr.F("{0} geliyor: {1} alacak", guest.Name, Shop.Regulars.RequestOf(guest).Product));
        if ((boxes == 0 || guest == null) && Shop.Regulars.Unread > 0) Tell(LetterAfter, post, Tr.Get("Okunmamış bir mektubun var"));

        Tell(3 * HoursInDay, name, Tr.Get("{cat} kapının önünde seni bekliyor"));
        Tell(7 * HoursInDay, name, Tr.Get("Müdavimler dükkânı soruyor: kepenkleri açalım mı?"));
        Tell(14 * HoursInDay, post, Tr.Get("Sana bir hoş geldin hediyesi bıraktık"));
        Tell(30 * HoursInDay, name, Tr.Get("Mahalle seni özledi. {cat} tezgâhta uyuyakaldı"));

        if (Shop.Paper.Week.served == 0) return;
        var monday = now.Date.AddDays(DaysToMonday(now.DayOfWeek)).AddHours(PaperAt);
        reminders.Add(new(Tr.Get("Mahalle Postası"), Tr.F("Gazete çıktı: bu hafta {0} manşette", name), monday));

        void Tell(int after, string title, string text) => reminders.Add(new(title, text, now.AddHours(after)));
    }

    // The next one, never today.
    static int DaysToMonday(DayOfWeek today) => today == DayOfWeek.Sunday ? 1 : ShopCalendar.DaysInWeek + 1 - (int)today;

    bool Comes(RegularDefinition regular) => Shop.Regulars.RequestOf(regular) is ({ }, _, var day) && day >= State.Day;
}
