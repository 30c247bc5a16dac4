/*
 * Turns the current state of a staff member into one translated sentence in the first person or a
 * short notice. StatusLine finds the member's living worker, then picks the text from the worker's
 * activity, lift state and job, and from the shop's day, tills and bakery. Idle carriers are
 * passed on to IdleLine, which explains the lack of work, and cashiers at a till to AtTill, which
 * adds the day's figures. Nothing is stored here, so a caller must ask again to see a change.
 */
namespace Pennyway;

// What somebody of the staff is doing, in a line for their card.
partial class Crew
{
    /// <summary>
    /// An empty string means there is nothing to tell: the member has no living worker in the shop,
    /// or is just leaving.
    /// </summary>
    public string StatusLine(StaffSave member)
    {
        if (WorkerOf(member) is not { } worker) return "";
        // The first matching arm wins, so order matters. Leaving and resting come before the lift,
        // the lift before a manager's own word, and that before the plain activities: a stocker
        // riding with a box speaks of the lift, not the shelf. Within one activity, arms with a
        // condition must stay above the bare one, or they could not be reached.
        return worker.Doing switch
        {
            Worker.Activity.Leaving => "",
            Worker.Activity.Resting => Tr.Get("Moladayım, çayım soğumasın"),
            _ when worker.Doors.AwaitsTurn => Tr.Get("Asansörü bekliyorum"),
            _ when worker.Doors.Riding => Tr.Get(worker.Doors.AtLift ? "Asansörü bekliyorum" : "Asansördeyim"),
            _ when worker.Job is Manager { Word: { } word } => word,
            Worker.Activity.ToTill => Tr.F("Kasaya gidiyor: {0}", director.TillNames.NameOf(director.Tills.Posts.Till(member.till))),
            Worker.Activity.Aside => Tr.Get("Kasada sen varsın, kenara çekildim"),
            Worker.Activity.OffDuty when member.role == StaffRole.Barista && director.Day.Working =>
                Tr.Get("Kafe kapalı, açılsın diye bekliyorum"),
            Worker.Activity.OffDuty when director.Day.Working => Tr.Get("Yoldayım, iki dakikaya oradayım"),
            Worker.Activity.OffDuty when worker.Inside => Tr.Get("Mesai bitti, odada dinleniyorum"),
            Worker.Activity.OffDuty => Tr.Get("Dükkân kapalı, ben de izinliyim"),
            Worker.Activity.ToPile => Tr.F("Koli almaya gidiyorum: {0}", (worker.Job as Carrier)?.Load?.DisplayName),
            Worker.Activity.ToShelf => Tr.F("Koliyi rafa götürüyorum: {0}", (worker.Job as Carrier)?.Load?.DisplayName),
            Worker.Activity.Stocking => Tr.F("Rafları dolduruyorum: {0}", (worker.Job as Carrier)?.Load?.DisplayName),
            Worker.Activity.BoxBack => Tr.Get("Artan koliyi depoya bırakıyorum"),
            Worker.Activity.Idle when member.role == StaffRole.Janitor => Tr.Get("Her yer tertemiz, bana iş yok"),
            Worker.Activity.Idle => IdleLine(worker.Job is Carrier { Idle: var idle } ? idle : default),
            Worker.Activity.Phoning => Tr.Get("Toptancıyla konuşuyorum"),
            Worker.Activity.ToSpill => Tr.Get("Biri bir şey dökmüş, siliyorum"),
            Worker.Activity.Mopping => Tr.Get("Şu lekeyi siliyorum"),
            Worker.Activity.Tidying => Tr.Get("Raf önlerini siliyorum"),
            Worker.Activity.Polishing => Tr.Get("Etrafı siliyorum"),
            Worker.Activity.ToTable => Tr.Get("Masayı toplamaya gidiyorum"),
            Worker.Activity.AtTable => Tr.Get("Masayı topluyorum"),
            Worker.Activity.AtShelf => Tr.Get(member.role == StaffRole.Clerk ? "Azalan rafa bakıyorum" : "Raflara bir göz atıyorum"),
            Worker.Activity.OnWatch => Tr.Get("Kapı bende"),
            Worker.Activity.OnPatrol => Tr.Get("Dükkânı kolaçan ediyorum"),
            Worker.Activity.WatchingThief => Tr.Get("Şu adamdan gözümü ayırmıyorum"),
            Worker.Activity.AtTheDoor => Tr.Get("Hırsızı kapıda durduruyorum!"),
            Worker.Activity.Brewing => Tr.Get("İçecek hazırlıyorum, kokusunu aldın mı?"),
            Worker.Activity.AtOven => Tr.Get("Fırının başındayım, sakın kapağı açma!"),
            Worker.Activity.AtBar when director.Bakery.Oven is { Ready: true, Stuck: true } => Tr.Get("Tepsi hazır ama depo dolu"),
            Worker.Activity.AtBar when OvenRests => Tr.Get("Fırın dinleniyor, bugünlük yeter"),
            Worker.Activity.AtBar => Tr.Get("Müşteri bekliyorum, kahve hazır"),
            Worker.Activity.AtLine => Tr.Get("Kasaya bir bakayım dedim"),
            Worker.Activity.AtPile => Tr.Get("Depoya bir göz atıyorum"),
            Worker.Activity.Minding => Tr.Get("Kasada sıra var, bakan yok!"),
            Worker.Activity.AtDesk => director.Buyers.ClerkWaitsFor ?? Tr.Get("Kolileri sayıyorum, karıştırma beni!"),
            Worker.Activity.InAisle => Tr.Get("Listeme bakıyorum"),
            Worker.Activity.AtTill => AtTill(director.Tills.Posts.Till(member.till)),
            _ => Tr.Get("Yoldayım, iki dakikaya oradayım"),
        };
    }

    /// <summary>
    /// Next must run first, since it fills in rest; the reason counts only when it returns null.
    /// </summary>
    bool OvenRests => director.Bakery.Next(out var rest) == null && rest == OvenRest.Rested;

    /// <summary>
    /// Both figures are read from the till, not from the member.
    /// </summary>
    static string AtTill(Checkout till)
    {
        // With 0 served there is nothing to count up, so a general line is shown; from 1 on, the
        // number and the takings appear.
        if (till.ServedToday < 1) return Tr.Get("Kasa bende, merak etme!");
        return Tr.F("Bugün {0} müşteriye baktım: {1}", till.ServedToday, Money.Format(till.TakingsToday));
    }
}
