namespace Pennyway;

// Talks the player through the first payment of the kind that the guide hasn't shown: it sees one payment only.
partial class TillView
{
    const int LastLessonDay = 3;                                          // days
    const int ShortcutAfterTyped = 5;                                     // amounts, then the player learns the short way

    PayMethod teaching;
    PayStep before;
    int typed;

    void TeachPayment(PayStep step)
    {
        if (step == PayStep.None && before == PayStep.Keypad && ++typed == ShortcutAfterTyped && State.Once("card_shortcut"))
            Hud.ToastLater(Tr.Get("Kısa yol: kart uzatılınca kart okuyucuya dokun, ödeme tamam"));
        before = step;
        if (step == PayStep.None)
        {
            if (teaching == PayMethod.None) return;
            State.Once("paid_" + teaching);
            teaching = PayMethod.None;
            Layer.Teach(null);
            return;
        }
        if (State.Day > LastLessonDay || State.Seen("paid_" + Shop.Till.Payment.Method)) return;
        teaching = Shop.Till.Payment.Method;
        if (Shop.Guide.FirstDay is { Step: < GuideStep.FirstSale }) return;
        var line = PaymentLine(step);
        Layer.Teach(line);
        if (step == PayStep.Change) Hud.ToastNow(line);                   // over the open drawer the till's line makes room
    }

    string PaymentLine(PayStep step) => step switch
    {
        PayStep.Offer => Tr.Get(Shop.Till.Payment.Method == PayMethod.Card ? "Kartını uzatıyor. Karta dokun." : "Parayı uzatıyor. Paraya dokun."),
        PayStep.Change => Tr.F("Para üstü {0}. Çekmecedeki paralara dokun, sonra Ver.", Money.Format(Shop.Till.Cash.Due)),
        PayStep.Swipe => Tr.Get("Kartı okuyucudan sola doğru geçir."),
        _ => Tr.F("{0} yaz, sonra Onay'a dokun.", Money.Format(Shop.Till.Sale.Total)),
    };
}
