/*
 * Builds a modal card from the away record and pays nothing itself. TimeAway.OpenWaiting calls
 * Show when at least a cent of earnings or gift waits; the figure then counts up to their sum.
 * Collecting goes through TimeAway.Collect, which clears the record and fills the purse, while the
 * cross leaves the record as it is.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>"Sen yokken": who looked after the shop, and what it brought.</summary>
sealed class AwayCard(TimeAway away) : HudPart(away.Shop)
{
    const float CountAfter = 0.4f;                                        // seconds
    const float CountSeconds = 1.1f;
    const float DoubleSeconds = 0.8f;

    public void Show(Sprite? portrait, string keeper, AwaySave record)
    {
        // Copied before any doubling, so Double can still work from the undoubled income after the
        // record has changed.
        int income = record.awayOwed, welcome = record.awayWelcome;
        bool gift = welcome > 0;
        var card = Hud.OpenModal(new(1180, gift ? 800 : 680));
        Header(card, gift ? "cat" : "clock", Tr.Get(gift ? "Hoş geldin!" : "Sen yokken"), gift ? Palette.Lilac : Palette.Sky);
        Hud.AddCross(card, () => Hud.Toast(Tr.Get("Para duruyor: bir dahaki gelişinde alırsın")));
        var body = Body(Column(card, 24));
        var news = Filling(Row(body, 40));
        var plate = Patch(news, "Plate", Plate, 330, 0, 40);
        if (portrait.Alive) Answers(Picture("Portrait", plate, portrait, Middle, default, 300));
        var told = Filling(Column(news, 14, Align.Left));
        const string watched = "<b>{0}</b> sen yokken dükkâna göz kulak oldu.\n{1} saat boyunca müşterilere baktı.";
        // Hours are cut to whole ones but never told as 0: 0.5 gives 1, 7.9 gives 7.
        if (income > 0) Line(told, Tr.F(watched, keeper, Math.Max(1, (int)record.awayHours)).Replace('\n', ' '), 38);
        if (gift) Line(told, Tr.Get("Ruvev kapıda yolunu gözledi. Komşular da bir hoş geldin hediyesi bıraktı."), 38);

        var sum = Filling(Row(told, 16), 120);
        Picture(sum, Catalog.Coin, 96);
        var amount = Line(sum, Money.Signed(0), 96, MoneyIn);
        Filling(amount.Rect, 120);
        CountUp(amount, 0, income + welcome, CountSeconds).Delay(CountAfter).OnDone(() => Voice?.Coin(6));
        if (gift) Line(told, Tr.F("içinde mahallenin hediyesi var: {0}", Money.Whole(welcome)), 32, Faded);

        var ways = Filling(Row(body, 24, Align.Center), 128);
        if (away.MayDouble) Double(ways, amount, income, welcome);
        Main(Act(ways, "Collect", Tr.Get("Kasaya koy"), Palette.Coral, 420, 0, () =>
        {
            Hud.CloseModal();
            away.Collect();
        }, 52));
    }

    Tween CountUp(Label amount, int from, int to, float seconds) =>
        Tween.Value(from, to, seconds, cents => amount.Text = Money.Signed((long)MathF.Round(cents))).Real().With(amount);

    void Double(RectNode ways, Label amount, int income, int welcome)
    {
        // Set to null first because the callback below captures the button before Act has returned
        // it.
        Button more = null!;
        more = Act(ways, "Twice", Shop.Favours.Label(Tr.Get("İki katını al")), Palette.Mustard, 420, 0, () => away.Double(() =>
        {
            // The record is already doubled when this runs, so a card that has gone loses just the
            // display.
            if (!amount.Alive) return;
            UIBuild.SetLabel(more, Tr.Get("İki katı geldi!"));
            more.Interactable = false;
            // The first count may still be running and would write over the same text.
            amount.StopTweens();
            // The gift isn't doubled: 3000 earned and 12000 given count from 15000 to 18000.
            CountUp(amount, income + welcome, 2 * income + welcome, DoubleSeconds);
            Voice?.Coin(6);
        }), 40);
        TwoLines(more, 70);
    }
}
