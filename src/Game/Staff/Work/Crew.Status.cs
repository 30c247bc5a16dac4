namespace Pennyway;

/// What somebody of the staff is doing, in a line for their card.
partial class Crew
{
    public string StatusLine(StaffSave member)
    {
        if (WorkerOf(member) is not { } worker) return "";
        return worker.Doing switch
        {
            Worker.Activity.Leaving => "",
            Worker.Activity.Resting => Tr.Get("Molada"),
            _ when worker.Doors.AwaitsLift => Tr.Get("Asansörü bekliyor"),
            _ when worker.Doors.Riding => Tr.Get(worker.Doors.AtLift ? "Asansörü bekliyor" : "Asansörde"),
            _ when worker.Job is Manager { Word: { } word } => word,
            Worker.Activity.ToTill => Tr.F("Kasaya gidiyor: {0}", director.TillNames.NameOf(director.Tills.Posts.Till(member.till))),
            Worker.Activity.Aside => Tr.Get("Kenarda: kasada sen varsın"),
            Worker.Activity.OffDuty when member.role == StaffRole.Barista && director.Day.Working => Tr.Get("Bekliyor: kafe kapalı"),
            Worker.Activity.OffDuty when director.Day.Working => Tr.Get("İşe geliyor"),
            Worker.Activity.OffDuty when worker.Inside => Tr.Get("Mesai bitti: personel odasında"),
            Worker.Activity.OffDuty => Tr.Get("Mesaide değil: dükkân kapalı"),
            Worker.Activity.ToPile => Tr.F("Koli almaya gidiyor: {0}", (worker.Job as Carrier)?.Load?.DisplayName),
            Worker.Activity.ToShelf => Tr.F("Koliyi rafa götürüyor: {0}", (worker.Job as Carrier)?.Load?.DisplayName),
            Worker.Activity.Stocking => Tr.F("Rafları dolduruyor: {0}", (worker.Job as Carrier)?.Load?.DisplayName),
            Worker.Activity.CartonBack => Tr.Get("Artan koliyi depoya bırakıyor"),
            Worker.Activity.Idle when member.role == StaffRole.Janitor => Tr.Get("Bekliyor: silinecek leke yok"),
            Worker.Activity.Idle => IdleLine(worker.Job is Carrier { Idle: var idle } ? idle : default),
            Worker.Activity.Phoning => Tr.Get("Toptancıya sipariş veriyor"),
            Worker.Activity.ToSpill => Tr.Get("Leke silmeye gidiyor"),
            Worker.Activity.Mopping => Tr.Get("Leke siliyor"),
            Worker.Activity.Tidying => Tr.Get("Raf önlerini temizliyor"),
            Worker.Activity.Polishing => Tr.Get("Etrafı siliyor"),
            Worker.Activity.ToTable => Tr.Get("Masaya gidiyor"),
            Worker.Activity.AtTable => Tr.Get("Masa topluyor"),
            Worker.Activity.AtShelf => Tr.Get(member.role == StaffRole.Clerk ? "Azalan rafa bakıyor" : "Rafları kontrol ediyor"),
            Worker.Activity.OnWatch => Tr.Get("Kapıyı bekliyor"),
            Worker.Activity.OnPatrol => Tr.Get("Dükkânı kolaçan ediyor"),
            Worker.Activity.WatchingThief => Tr.Get("Hırsızı izliyor"),
            Worker.Activity.AtTheDoor => Tr.Get("Hırsızı kapıda durduruyor"),
            Worker.Activity.Brewing => Tr.Get("Kahve yapıyor"),
            Worker.Activity.AtOven => Tr.Get("Fırında pişiriyor"),
            Worker.Activity.AtBar when director.Bakery.Oven is { Ready: true, Stuck: true } => Tr.Get("Bekliyor: depo dolu, tepsi fırında"),
            Worker.Activity.AtBar => Tr.Get(director.Bakery.Next(out var rest) == null && rest == OvenRest.Rested ? "Fırın dinleniyor, bugünlük yeter" : "Tezgâhın başında müşteri bekliyor"),
            Worker.Activity.AtLine => Tr.Get("Kasaya göz atıyor"),
            Worker.Activity.AtPile => Tr.Get("Depoya göz atıyor"),
            Worker.Activity.Minding => Tr.Get("Kasada sıra var: kasiyer yok"),
            Worker.Activity.AtDesk => director.Buyers.ClerkWaitsFor ?? Tr.Get("Depodaki kolileri sayıyor"),
            Worker.Activity.InAisle => Tr.Get("Listesini gözden geçiriyor"),
            Worker.Activity.AtTill when director.Tills.Posts.Till(member.till) is var till => Tr.F("Bugün {0} müşteri · {1} kasaya", till.ServedToday, Money.Format(till.TakingsToday)),
            _ => Tr.Get("İşe geliyor"),
        };
    }
}
