namespace Pennyway;

/// The guide sees one payment only: the first of the other kind is talked through as well.
partial class MarketDirector
{
    const int TaughtUntil = 3;                                            // days

    PayMethod teaching;

    void TeachPayment(PayStep step)
    {
        if (step == PayStep.None)
        {
            if (teaching == PayMethod.None) return;
            Once("paid_" + teaching);
            teaching = PayMethod.None;
            Hud.TeachAtTill(null);
            return;
        }
        if (State.Day > TaughtUntil || State.Data.seen.Contains("paid_" + Till.Paying)) return;
        teaching = Till.Paying;
        if (Guide.Tutorial is { Step: < GuideStep.FirstSale }) return;
        var line = PaymentLine(step);
        Hud.TeachAtTill(line);
        if (step == PayStep.Change) Hud.ToastNow(line);                   // over the open drawer the till's line makes room
    }

    string PaymentLine(PayStep step) => step switch
    {
        PayStep.Offer => Tr.Get(Till.Paying == PayMethod.Card ? "Kartını uzatıyor. Karta dokun." : "Parayı uzatıyor. Paraya dokun."),
        PayStep.Change => Tr.F("Para üstü {0}. Çekmecedeki paralara dokun, sonra Ver.", Money.Format(Till.ChangeDue)),
        PayStep.Swipe => Tr.Get("Kartı okuyucudan sola doğru kaydır."),
        _ => Tr.F("Tutarı yaz: {0}, sonra Onay.", Money.Format(Till.Total)),
    };
}
