/*
 * Builds the card that Shortening.Ask opens, from a ShorterRoom plan and a reason worded by
 * Shortening.Why. Show lays out the heading, a drawing, a sentence and the answers, and one
 * question steers them all: whether the plan gains any cells. With a gain, Storey lets the far
 * wall glide inwards and the main answer shortens the storey; without one, it draws what holds the
 * wall back and the answer leads there. The plan is only displayed here, since Shorten and
 * ShowLimit each work out a fresh one.
 */
using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>The card that makes a storey shorter, shown as a row of shelves:
/// its far wall glides to where it would stand, or what keeps it back is shown.</summary>
sealed class ShortenCard(Shortening shortening) : HudPart(shortening.Shop)
{
    const float StoreyWidth = 1056;                                       // canvas units: how long the storey is
    const float BoardTop = 214;                                           // what it stands on
    const float Pitch = 172;                                              // from one shelf to the next
    const float GlideSeconds = 1.1f;
    const float WaitSeconds = 0.7f;

    /// <summary>
    /// `why` may be null only when the plan gains something; without a gain it is the card's whole
    /// sentence.
    /// </summary>
    public void Show(ShorterRoom plan, string? why)
    {
        var gains = plan.Gain > 0;
        var card = Hud.OpenModal(new(1140, Shop.OpenFloors > 1 ? 780 : 730));
        Header(card, "shelf", Tr.Get("Dükkânı kısalt"), Palette.Sky);
        var rows = Body(Column(card, 14));
        if (Shop.OpenFloors > 1) Line(rows, ShopFloors.Heading(plan.Floor), 34, SoftInk);
        Storey(Space(rows, StoreyWidth, BoardTop + 34), plan);
        Filling(Line(rows, gains ? Gains(plan, why) : why!, 42, null, Align.Center).Rect);

        var answers = Filling(Row(rows, 24, Align.Center), 116);
        // At its first size the room has no LastUnit, so with no quick till either there is
        // nothing to point at and a lone "Tamam" closes the card.
        var shows = gains || plan.LastUnit != null || plan.KeptByQuickTill;
        Choice(shows ? "Cancel" : "Ok", gains ? "Vazgeç" : "Tamam", Palette.Cream, null);
        if (!shows) return;
        Space(answers);
        Main(gains
            ? Choice("Shorten", "Kısalt", Palette.Coral, shortening.Shorten)
            : Choice("Show", "Göster", Palette.Coral, shortening.ShowLimit));

        Button Choice(string name, string text, Color color, Action? then)
        {
            return Act(answers, name, Tr.Get(text), color, then == null ? 340 : 460, 0, Chosen, 44);

            void Chosen()
            {
                // The card goes first, so that the camera's move or the toast that follows isn't
                // started beneath it.
                Hud.CloseModal();
                then?.Invoke();
            }
        }
    }

    static string Gains(ShorterRoom plan, string? but)
    {
        var line = Tr.F("Dükkân {0} kısalır.", Tr.F("{0} raf yeri", plan.Gain));
        // A gain comes with a reason only when units that must stay, such as a till with a queue,
        // keep the room from getting shorter still.
        return but == null ? line : $"{line}\n<size=80%><color=#E8584E>{but}</color></size>";
    }

    void Storey(RectNode face, ShorterRoom plan)
    {
        const float thick = 18, height = 206;
        Board(face, 0, BoardTop, StoreyWidth);
        // As far as other shelves stand.
        var end = plan.Gain > 0 ? StoreyWidth * plan.CellsAfter / plan.CellsBefore : StoreyWidth - 1.3f * Pitch;
        // Shelves stop where the wall will end: from 20 cells to 15, `end` is 1056 * 15 / 20 =
        // 792, which leaves room for four, the last at 602.
        for (var x = Pitch / 2; x + Pitch / 2 < end; x += Pitch) PictureAt(face, Catalog.Icon("shelf"), x, BoardTop - 68, 138, 0.4f);
        var wall = PatchAt(face, "Wall", ShopPaint.Teal, StoreyWidth - thick, BoardTop - height, thick, height, 5);
        if (plan.Gain > 0)
        {
            // The wall travels the length that is lost, in the same example 1056 - 792 = 264 units
            // to the left.
            var glide = wall.MoveTo(wall.LocalPosition - new Vector3(StoreyWidth - end, 0, 0), GlideSeconds).Ease(Ease.InOutCubic);
            new Sequence().Wait(WaitSeconds).Append(glide).Wait(WaitSeconds).Loop().Real().With(wall);
            return;
        }
        // The quick till comes before the last unit, in the same order as ShowLimit, so the
        // picture matches what "Göster" leads to.
        var last = plan.KeptByQuickTill ? Catalog.Icon("scanner") : plan.LastUnit?.Kind.Icon ?? Catalog.Icon("shelf");
        PictureAt(face, last, StoreyWidth - 0.62f * Pitch, BoardTop - 88, 184);
        var arrow = Picture("Arrow", face, Catalog.Icon("arrow"), TopLeft, new(StoreyWidth - 1.45f * Pitch, 88 - BoardTop), 96).Rect;
        arrow.LocalRotation = Maths.Euler(0, 0, 90);
        arrow.MoveTo(arrow.LocalPosition - new Vector3(14, 0, 0), 0.5f).Ease(Ease.InOutSine).Loop(yoyo: true).Real().With(arrow);
    }
}
