/*
 * Draws the day's tasks as a stamp card, with the gift for a full card and the week's goal below
 * it. Today lays out the sheet, gives each task a Field, then adds FullCard and Week; without
 * tasks for the current day it shows a short notice instead. TakeReward and TakeBonus pay through
 * tasks and then draw the tab again, which is how a claimed state gets onto the card. Between
 * those two draws stampedField carries the index of the task just paid, so that one paw comes down
 * while older ones simply lie there.
 */
using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

// The card's part about today, as a stamp card: a field for each task, which the cat's paw comes down on, and a gift for a full card.
partial class TasksCard
{
    // Canvas units
    const float PaperInset = 30;
    const float PaperWidth = CardWidth - 2 * PaperInset;
    const float PaperHeight = 524;
    /// <summary>
    /// The paper runs from 12 to 536, which leaves a gap of 24 above the foot.
    /// </summary>
    const float FootTop = 560;
    const float FootHeight = 132;
    const float WeekWidth = 620;                                          // the week's goal, beside the gift for a full card
    const float FootGap = 20;
    const float Disc = 238;                                               // of a field
    /// <summary>
    /// About 81 to the side and 81 down, so some 114 from the middle: just inside the disc's edge
    /// at 119.
    /// </summary>
    const float RimOffset = 0.34f * Disc;                                 // from its middle, to the side and down

    static readonly Color stampPaper = Color.Hex("FFF0CF");
    static readonly Color openRing = Color.Hex("EBD3AE");
    static readonly Color dash = new(0.55f, 0.38f, 0.2f, 0.16f);
    static readonly Color bonusGlow = Color.Hex("FFEEC2");
    static readonly Color weekGlow = Color.Hex("E2F1FB");

    /// <summary>
    /// Kept so that TakeReward can find the field of a task; null until a card with tasks has been
    /// drawn.
    /// </summary>
    RectNode? fields;
    int stampedField = -1;                                                // the field that the paw lands on now

    void Today(QuestsSave book, bool animate)
    {
        dayShown = book.taskDay;
        // Tasks left from another day count as none, even though they are still in the book.
        int count = book.taskDay == Shop.State.Day ? book.tasks.Count : 0;
        if (count == 0)
        {
            // Leaves before the foot is drawn, so neither the bonus nor the week's goal shows on
            // an empty card.
            Nothing(body!, "Empty", Catalog.Icon("clipboard"), Tr.Get("Yarın sabah yeni görevler gelir"), -120, 190, 1000);
            return;
        }
        var sheet = Sheet(count);

        fields = UIBuild.Stretch(Row(sheet, 0, Align.Top), 10, 10, 14, 14);
        for (int i = 0; i < count; i++)
        {
            // The fields share what the margins of 10 at each side and 14 above and below leave of
            // the paper.
            var field = Sized(Padded(Column(fields, 10), 14, 0), (PaperWidth - 20) / count, PaperHeight - 28);
            // TakeReward looks the field up by this name, so the two have to be changed together.
            field.Name = "Stamp" + Number(i);
            Field(field, book.tasks[i], i);
            if (animate) PopRow(field, i);
        }
        // Cleared once the fields are drawn, or each later draw would bring the same paw down
        // again.
        stampedField = -1;
        FullCard(book);
        Week(Shop.Paper.Week);
    }

    // Torn off a pad, with dashes between the fields.
    RectNode Sheet(int count)
    {
        PatchAt(body!, "Shade", SheetShade.With(0.12f), PaperInset + 4, 20, PaperWidth - 8, PaperHeight, 30);
        var sheet = PatchAt(body!, "Paper", stampPaper, PaperInset, 12, PaperWidth, PaperHeight, 30);
        // Nine holes along each side. The last sits 36 + 8 * 56.5 = 488 down, as far from the
        // lower edge of 524 as the first is from the upper.
        for (int i = 0; i < 9; i++)
            foreach (float x in (ReadOnlySpan<float>)[0, PaperWidth])
                Picture("Hole", sheet, Pictures.Disc, TopLeft, new(x, -36 - i * 56.5f), 26).Color = Palette.Cream;
        // One dashed line between each two fields, so none for a single task. The 2 taken off
        // centres a dash 4 wide on the border.
        for (int i = 1; i < count; i++)
            for (int k = 0; k < 12; k++) Lay(Square("Dash", sheet, dash).Rect, i * PaperWidth / count - 2, 26 + k * 40, 4, 22);
        return sheet;
    }

    void Field(RectNode field, TaskSave task, int index)
    {
        // Half the holder's side: 129, so the holder is 258 wide and the disc of 238 has 10 free
        // all round.
        const float middle = Disc / 2 + 10;
        // Done alone isn't enough, as a claimed task stays done.
        bool ready = task is { Done: true, claimed: false };
        var holder = Space(field, 2 * middle, Disc + 20);
        if (ready && Catalog.Icon("rays") is { } rays)
            Picture("Rays", holder, rays, Middle, default, 1.5f * Disc).Color = Palette.Mustard.With(0.55f);
        var open = ready ? Palette.Mustard : openRing;
        var seal = StampField(holder, task.claimed ? Palette.Mint : open, task.claimed ? DoneMint : PolaroidWhite, middle, middle, Disc);
        Draw(holder, task, middle);
        if (task.claimed)
        {
            // Each paw is turned a little differently, 16, 5, -6 and -17 for four fields, so the
            // stamps look set by hand.
            var paw = Paw(holder, PackedInk.With(0.92f), middle, middle + 4, 0.62f * Disc, 16 - 11 * index);
            // Sound and squash belong to the landing, so they wait in the callback; paws from
            // earlier draws get neither.
            if (index == stampedField) StampDown(paw, () =>
            {
                Shop.Sounds.Work.Stamp();
                Juice.Squash(seal.Parent!, 0.08f, 0.3f);
            });
        }
        Filling(Line(field, Quests.TaskLine(task), 36, task.claimed ? SoftInk : null, Align.Center).Rect, 92);
        if (task.claimed) Line(field, Tr.Get("Alındı"), PlainText, PackedInk, Align.Center).Bold = true;
        else if (ready)
        {
            var text = $"{Tr.Get("Al")} +{Money.Whole(task.reward)}";
            Answers(field, Main(Act(field, "Claim", text, Palette.Coral, 272, 92, () => TakeReward(index))));
        }
        else
        {
            Follow(field, new() { Task = task }, 270, 48);
            Reward(field, task.reward);
        }
    }

    // What the task is about; a visit by a regular shows the closest friend.
    void Draw(RectNode holder, TaskSave task, float middle)
    {
        // Only regulars already met can show here. When there are none, MaxBy gives null and the
        // task's usual picture is drawn below.
        if (task.kind == Deeds.ServeRegular && Shop.Regulars.All.Where(Shop.Regulars.Met).MaxBy(Shop.Regulars.Points) is { } friend)
        {
            var face = Lay(UIBuild.Rect("Face", holder), middle - 0.36f * Disc, middle - 0.4f * Disc, 0.72f * Disc, 0.74f * Disc);
            face.Add(new CanvasGroup { Alpha = task.claimed ? 0.3f : 1 });
            Portrait(face, friend, known: true);
            return;
        }
        var picture = PictureAt(holder, tasks.TaskPicture(task.kind, task.picture), middle, middle, 0.6f * Disc, task.claimed ? 0.3f : 1);
        if (task is { Done: true, claimed: false }) return;               // the whole field takes the reward
        // A way exists only while there is something to do right now, such as a dry pot; otherwise
        // the picture merely answers the touch.
        if (!task.Done && Shop.Quests.Ways.To(task.kind) != null) Leads(picture, task.kind, holder);
        else Answers(picture);
    }

    // What hands can do now is a tap away.
    void Leads(Image picture, string kind, RectNode holder)
    {
        var arrow = Picture("Arrow", picture.Node, Catalog.Icon("arrow"), Middle, new(RimOffset, -RimOffset), 68);
        arrow.Rect.LocalRotation = Maths.Euler(0, 0, -90);
        arrow.TakesTouches = picture.TakesTouches = true;
        var leads = picture.Node.Add(new Button { Target = picture, Clicked = () =>
        {
            // The card has to go first, as the way leads into the shop behind it.
            Hud.CloseModal(quiet: true);
            // Asked again at the tap, because the shop may have changed since the card was drawn;
            // if the way is gone, the card just closes.
            Shop.Quests.Ways.To(kind)?.Invoke();
        } });
        // The holder's parent is the field, so the whole field answers along with the button and
        // not the picture alone.
        Answers((RectNode)holder.Parent!, leads);
    }

    void Reward(RectNode field, int cents)
    {
        var reward = Sized(Row(field, 10, Align.Center), 250, 66);
        Picture(reward, Catalog.Icon("cash_medium"), 64);
        Line(reward, Money.Whole(cents), 38, GoldInk).Bold = true;
    }

    void FullCard(QuestsSave book)
    {
        const float width = PaperWidth - WeekWidth - FootGap;
        var row = Padded(Row(PatchAt(body!, "Bonus", bonusGlow, PaperInset, FootTop, width, FootHeight, 34), 16, Align.Left), 18, 0);
        UIBuild.Stretch(row);
        var gift = Picture(row, Catalog.Icon("gift"), 112);
        // The money comes from the book, while the one point of reputation is written into the
        // text itself.
        Filling(Line(row, Tr.F("Hepsini bitir: <b>+{0}</b> · +1 itibar", Money.Whole(book.bonus)), 38).Rect, FootHeight - 24);
        // A claimed bonus shows a tick and a ready one the button; until then the text stands
        // alone.
        if (book.bonusClaimed) Tick(Space(row, 100, 90), 45, 45, 84);
        else if (tasks.TaskBonusReady)
        {
            Main(Act(row, "TakeBonus", Tr.Get("Al"), Palette.Coral, 200, 96, TakeBonus, 38));
            gift.Node.ScaleTo(1.12f, 0.5f).Ease(Ease.InOutSine).Loop(yoyo: true).Real().With(gift.Node);
        }
    }

    // Not the day's, but it is met in the same way.
    void Week(WeekSave week)
    {
        var ground = PatchAt(body!, "Week", weekGlow, PaperInset + PaperWidth - WeekWidth, FootTop, WeekWidth, FootHeight, 34);
        var row = Padded(Row(ground, 16, Align.Left), 18, 0);
        UIBuild.Stretch(row);
        Picture(row, Catalog.Icon("calendar"), 96);
        var told = Filling(Column(row, 4, Align.Left));
        Filling(Line(told, $"<b>{Tr.Get("Haftanın hedefi")}</b> · {LocalPaper.Goal(week)}", 32).Rect, 72);
        // Held at the target, so 130 of 120 reads as 120 / 120 and the gauge doesn't run over.
        int reached = Math.Min(week.progress, week.target);
        var way = Row(told, 16);
        var count = $"{Grouped(reached)} / {Grouped(week.target)}";
        // The cast comes before the division; between whole numbers it would give 0 until the goal
        // is met.
        Gauge(way, week.done ? Palette.Mint : Palette.Sky, (float)reached / week.target, count, 0, 42);
        if (week.done) Tick(Space(way, 48, 44), 24, 22, 46);
        else Line(way, "+" + Money.Whole(Shop.Paper.Reward), 36, GoldInk).Bold = true;
    }

    void TakeReward(int index)
    {
        // The middle of the task's own field goes along with the claim, or that of the whole card
        // when the field can't be found.
        tasks.ClaimTask(index, MiddleOf(fields?.Child("Stamp" + Number(index)) as RectNode ?? body!));
        stampedField = index;                                             // only now: paying may draw the card as well
        // Drawn without the entrance, so the fields stay put and the paw is what moves.
        ShowTab(quests: false, animate: false);
    }

    void TakeBonus()
    {
        tasks.ClaimTaskBonus(MiddleOf(body!));
        ShowTab(quests: false, animate: false);
    }
}
