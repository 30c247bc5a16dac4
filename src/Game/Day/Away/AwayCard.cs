using static Pennyway.CardKit;

namespace Pennyway;

/// "Sen yokken": who looked after the shop, and what it brought.
sealed class AwayCard(TimeAway away) : HudPart(away.Shop)
{
    const float CountAfter = 0.4f, CountSeconds = 1.1f, DoubleSeconds = 0.8f;

    public void Show(Sprite? portrait, string keeper, AdsSave record)
    {
        int income = record.awayOwed, welcome = record.awayWelcome;
        bool gift = welcome > 0;
        var card = Hud.OpenModal(new(1100, gift ? 760 : 690));
        Header(card, gift ? "cat" : "clock", Tr.Get(gift ? "Hoş geldin!" : "Sen yokken"), gift ? Palette.Lilac : Palette.Sky);

        var plate = UIBuild.Panel("Plate", card, Plate, raycast: false).Rect;
        UIBuild.Anchor(plate, TopLeft, new(60, -150), new(260, 280));
        if (portrait.Alive) Answers(Picture("Portrait", plate, portrait, Middle, default, 240));

        List<string> lines = [];
        if (income > 0) lines.Add(Tr.F("<b>{0}</b> sen yokken dükkâna göz kulak oldu.\n{1} saat boyunca müşterilere baktı.", keeper, Math.Max(1, (int)record.awayHours)).Replace('\n', ' '));
        if (gift) lines.Add(Tr.Get("Ruvev seni çok özledi. Mahalle sana bir hoş geldin hediyesi bıraktı."));
        var line = Words(card, "Line", string.Join('\n', lines), 34, Palette.Ink, Align.TopLeft, TopLeft, new(360, -160), new(690, 170));
        line.Wrap = Wrap.Normal;
        Fitted(line, 24);

        float y = gift ? -390 : -350;
        if (Catalog.Coin is { Alive: true } coin) UIBuild.Anchor(Picture("Coin", card, coin, TopLeft, default, 90).Rect, TopLeft, new(360, y), new(90));
        var amount = Words(card, "Amount", Money.Signed(0), 96, MoneyIn, Align.Left, TopLeft, new(460, y + 15), new(500, 120));
        Tween.Value(0, income + welcome, CountSeconds, cents => amount.Text = Money.Signed((long)MathF.Round(cents))).Delay(CountAfter).Real().With(amount).OnDone(() => Voice?.Coin(6));
        if (gift) Words(card, "Gift", Tr.F("hoş geldin hediyesi dahil: {0}", Money.Whole(welcome)), 28, Faded, Align.Left, TopLeft, new(460, -492), new(560, 44));

        var collect = UIBuild.Button("Collect", card, Tr.Get("Topla"), Palette.Coral, 52, () =>
        {
            Hud.CloseModal();
            away.Collect();
        });
        bool twice = away.MayDouble;
        UIBuild.Anchor(collect.Rect, BottomMiddle, new(twice ? 210 : 0, 40), new(380, 120));
        if (!twice) return;
        Button more = null!;
        more = UIBuild.Button("Twice", card, Shop.Favours.Label(Tr.Get("Topla ×2")), Palette.Mustard, 40, () => away.Double(() =>
        {
            if (!amount.Alive) return;
            UIBuild.SetLabel(more, Tr.Get("İkisi birden!"));
            more.Interactable = false;
            amount.StopTweens();
            Tween.Value(income + welcome, 2 * income + welcome, DoubleSeconds, cents => amount.Text = Money.Signed((long)MathF.Round(cents))).Real().With(amount);
            Voice?.Coin(6);
        }));
        TwoLines(more, 70);
        UIBuild.Anchor(more.Rect, BottomMiddle, new(-210, 40), new(380, 120));
    }
}
