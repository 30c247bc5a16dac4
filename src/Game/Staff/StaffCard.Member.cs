/*
 * Builds the column for one member on the staff card, and the two modals that are reached from it.
 * FillMember stacks the figure beside name and skills, then what they do now, what they earned,
 * the buttons of their job and the two ways to part. Values are read from the member's save and
 * the shop while the column is built, so a change shows only once the column is built again or a
 * label is set anew. Buttons pass their change to `staffing` or to the shop and keep no copy of it
 * here. Where another modal takes the card's place, the scroll is remembered first, and the way
 * back goes through Show.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// Somebody who works here, on the staff card: how they look, what they do now, and what they could learn.
partial class StaffCard
{
    const float Edge = 24, Stage = 190, Level = 74;                       // canvas units: round a column; a figure's stage, and what its level takes of it
    const float Answers = 0.5f;                                           // seconds after the question
    const string WageInk = "#EE7B6A";

    /// The person takes what the rows below leave.
    void FillMember(RectNode column, StaffSave member)
    {
        var person = Sized(Row(column, 18), 0, 0);
        Figure(person, member);
        About(person, member);
        Doing(column, member);
        Earned(column, member);
        ForTheRole(column, member);
        Leave(column, member);
    }

    /// On a small stage in the colour of the job, with the level at its foot.
    void Figure(RectNode person, StaffSave member)
    {
        var colour = Crew.Tag(member.role).Colour;
        var plate = Rounder(UIBuild.Panel("Plate", person, UIKit.Lighter(colour, 0.7f), raycast: false), 34);
        Sized(plate.Rect, Stage, 0);
        // KeepAspect is off so that the round disc can be pressed into a flat oval, about 156 by
        // 44. It starts 18 above the strip kept for the level, under the figure's feet.
        var floor = Picture("Floor", plate.Node, Catalog.Disc, BottomMiddle, new(0, Level + 18), 0);
        (floor.KeepAspect, floor.Color, floor.Rect.SizeDelta) = (false, UIKit.Lighter(colour, 0.4f), new(0.82f * Stage, 44));
        // The foot lifts the figure over the lowest 74 units. Below it the bar takes 10 to 30 and
        // the level's text 30 to 62, so neither covers the feet.
        Portrait(plate, member, whole: true, foot: Level);
        if (Shop.Staff.IsPaused(member)) RestingPlate(plate);

        UIBuild.Anchor(Fitted(UIBuild.Text("Level", plate.Node, Tr.F("Seviye {0}", member.level), 26, Palette.Ink), 18).Rect, BottomMiddle, new(0, 30), new(Stage - 20, 32));
        UIBuild.Anchor(UIKit.Bar(plate.Node, Palette.Mint, out var fill), BottomMiddle, new(0, 10), new(Stage - 36, 20));
        // Dividing by a float keeps the fraction: 30 of 120 points fill a quarter of the bar,
        // where whole numbers would give 0.
        UIKit.SetBar(fill, member.xp / (float)StaffRoles.XpToNext(member.level));
    }

    /// Name, character and skills beside the figure.
    void About(RectNode person, StaffSave member)
    {
        var about = Sized(Column(person, 6), 0, 0);
        NameSlot(about, member);
        // Only one remark is shown, and the order decides: a point to spend comes before full
        // traits, and those before the character. Somebody with none of these gets an empty text,
        // for which no line is built, so the skills have its room.
        var (text, ink) = Staff.Spendable(member) > 0 ? (Tr.Get("Bir özelliği geliştir!"), Palette.Coral)
            : Staff.TraitsFull(member) ? (Tr.Get("Bütün özellikler en üstte"), StaffStatusInk)
            : (member.trait is { Length: > 0 } character ? $"<i>{Tr.Get(character)}</i>" : "", Palette.Ink.With(0.75f));
        if (text != "") Sized(Line(about, text, 26, ink, Align.Center).Rect, 0, 34);
        for (var skill = 0; skill < Skills.Count; skill++) Skill(about, member, skill);
    }

    /// With a point to spend, a way to add one.
    void Skill(RectNode about, StaffSave member, int skill)
    {
        const float high = 58;
        var (value, row) = (Skills.Of(member, skill), Sized(Row(about, 12), 0, 0));
        // The plus takes the place of the skill's picture, so the row keeps its shape. It needs
        // both a point to spend and a skill below the top; otherwise a tap would have nothing to
        // raise.
        if (value >= StaffRoles.MaxTrait || Staff.Spendable(member) < 1) Picture(row, Skills.Icon(skill), 50);
        else Act(row, $"Plus{skill}", "+", Palette.Coral, 62, high, () => staffing.Raise(member, skill), 36);
        var dots = Room(row, 0, high);
        // Name and dots share a height of 58: the name is kept off the lower 30 and has the upper
        // 28. The dots, 28 high with their middle 43 below the top, take 29 to 57.
        UIBuild.Stretch(Fitted(UIBuild.Text($"Trait{skill}", dots, Skills.Name(skill), 24, Palette.Ink, Align.Left), 18).Rect, 0, 0, high - 28);
        Skills.Dots(dots, value, new(14, -high + 15), 34, 28);
    }

    /// What they are at now.
    void Doing(RectNode column, StaffSave member)
    {
        var row = Padded(UIBuild.Stretch(Row(Strip("Doing", column, DoneMint, 76), 14)), 18, 4);
        Picture(row, Catalog.Icon(Crew.Tag(member.role).Icon), 52);
        // Without a crew there is no status to ask for; the strip then stands with its picture and
        // an empty line.
        var status = Line(row, staffing.Crew?.StatusLine(member) ?? "", 26, StaffStatusInk);
        Sized(status.Rect, 0, 68);
        // Label and member are kept as a pair, as the text alone doesn't tell whose status it is.
        staffStatus.Add((status, member));
    }

    static RectNode Strip(string name, RectNode column, Color colour, float high) => Sized(Rounder(UIBuild.Panel(name, column, colour, raycast: false), 26).Rect, 0, high);

    /// The wage, and what came of it today.
    void Earned(RectNode column, StaffSave member)
    {
        // Only these two jobs have a count for the day, kept under a key of the member's own. An
        // empty text stands for no count, and both the height of the strip and the second line
        // depend on it.
        var did = member.role switch
        {
            StaffRole.Stocker => Tr.F("Bugün {0} ürün dizdi", $"<b>{Shop.Kept.Count(Worker.DidKey(member))}</b>"),
            StaffRole.Janitor => Tr.F("Bugün {0} leke sildi", $"<b>{Shop.Kept.Count(Worker.DidKey(member))}</b>"),
            _ => "",
        };
        // The strip grows by just the 42 that the second line takes: 62 for the wage alone, 104
        // with the day's count.
        var lines = Padded(UIBuild.Stretch(Column(Strip("Earned", column, Plate, did == "" ? 62 : 104), 0, Align.Center)), 20, 8);
        foreach (var line in (string[])[Tr.F("Günlük maaş <b><color=#EE7B6A>{0}</color></b>", Money.Format(member.wage)), did])
            if (line != "") Sized(Line(lines, line, 30, align: Align.Center).Rect, 0, 42);
    }

    /// Further rows for some jobs.
    void ForTheRole(RectNode column, StaffSave member)
    {
        // With a single till there is nothing to choose, so the button is left out; the same holds
        // for a stocker while one floor is open.
        if (member.role == StaffRole.Cashier && Shop.Tills.All.Count > 1)
            Row("Post", Shop.TillNames.NameOf(Shop.Tills.Posts.Till(member.till)), Palette.Cream, () =>
            {
                // The move has to come before Show, which reads the till again to put its name on
                // the button.
                Shop.Tills.Posts.Next(member);
                Show(keepScroll: true);
            });
        if (member.role == StaffRole.Stocker && Shop.OpenFloors > 1) Row("FloorPost", FloorName(PostOf(member)), Palette.Cream, () => ShowFloorPicker(member));
        if (member.role == StaffRole.Manager)
            Row("Auto", Tr.Get(Shop.Staff.AutoOrder ? "Otomatik sipariş: Açık" : "Otomatik sipariş: Kapalı"), Shop.Staff.AutoOrder ? Palette.Mint : Palette.Disabled, staffing.ToggleAutoOrder);
        if (member.role == StaffRole.Clerk) Sized(ClerkBudget(column), 480, 70);
        // A clerk gets this row as well as the budget above; a manager gets it below the switch
        // for orders.
        if (member.role is StaffRole.Clerk or StaffRole.Manager) Row("OrderRules", Tr.Get("Sipariş ayarları"), Palette.Cream, () =>
        {
            // Remembered before the rules open, while this card's row still stands where the
            // player left it.
            RememberStaffScroll();
            staffing.OpenOrderRules();
        });
        if (member.role == StaffRole.Barista) Row("BakeSettings", Tr.Get("Fırın ayarları"), Palette.Cream, () =>
        {
            RememberStaffScroll();
            // The rules are given the way back: when they call it, the staff card is shown again.
            Shop.Bakery.OpenRules(() => Show(keepScroll: true));
        });

        // Within this method the name Row means this local function, a button 480 by 70, and not
        // the layout Row that the other methods call.
        void Row(string name, string text, Color colour, Action press) => Act(column, name, text, colour, 480, 70, press, 30);
    }

    /// For a while, or for good: that asks once more.
    void Leave(RectNode column, StaffSave member)
    {
        var row = Sized(Row(column, 18, Align.Center), 0, 66);
        var resting = Shop.Staff.IsPaused(member);
        // Text and colour are fixed when the button is built, but the tap asks again whether the
        // member rests, so it turns round the state of that moment.
        var rest = Act(row, "Break", Tr.Get(resting ? "İşe çağır" : "Molaya gönder"), resting ? Palette.Mint : Palette.Cream, 280, 66, () => staffing.SetStaffPaused(member, !Shop.Staff.IsPaused(member)), 26);
        rest.Interactable = Shop.Staff.CanPause;

        // Declared ahead of its button because the tap changes the button's own label and colour,
        // and a lambda can't use a variable that has no value yet.
        Button part = null!;
        // Both belong to this one button and live as long as it does: a column built anew starts
        // unasked. Asked at 10.0, a tap at 10.3 is dropped and one at 10.6 dismisses the member.
        var (sure, askedAt) = (false, 0f);
        part = Act(row, "Part", Tr.Get("Yolları ayır"), Palette.Cream, 188, 66, () =>
        {
            if (sure && Time.Real < askedAt + Answers) return;            // a quick double tap is no answer
            if (sure) staffing.Fire(member);
            else
            {
                askedAt = Time.Real;
                UIBuild.SetLabel(part, Tr.Get("Emin misin?"));
                UIBuild.SetColour(part, Palette.Coral);
                Voice?.Click();
            }
            sure = true;
        }, 24);
        UIBuild.Quiet(part);
        part.Node.Find<Label>()!.Color = Faded;
    }

    /// <summary>
    /// Gives back the plate unsized, so the caller sets its width and height.
    /// </summary>
    RectNode ClerkBudget(Node column)
    {
        var staff = Shop.Staff;
        var (budget, spent) = (staff.ClerkBudget, staff.ClerkSpentToday);
        var plate = Rounder(UIBuild.Panel("Budget", column, Plate, raycast: false), 34);
        Step("Less", "<b>–</b>", Palette.Disabled, 52, 0, -1);
        Step("More", "+", Palette.Mint, 48, 1, 1);
        var today = Tr.F("Bugün harcanan {0}", Money.Whole(spent));
        // The day's spending turns to the wage's ink as soon as it reaches the budget, not only
        // beyond it: 200 of 200 is coloured, 199 isn't.
        var amount = UIBuild.Text("Amount", plate.Node, Tr.F("Günlük bütçe <b>{0}</b>", Money.Whole(budget)) + $"\n<size=80%>{(spent >= budget ? $"<color={WageInk}>{today}</color>" : today)}</size>", 28, Palette.Ink);
        UIBuild.Anchor(amount.Rect, Middle, default, new(290, 72));
        (amount.Wrap, amount.AutoSize, amount.MinSize, amount.MaxSize, amount.LineSpacing) = (Wrap.None, true, 20, 28, -18);
        return plate.Rect;

        // `side` is 0 for the left end and 1 for the right: 6 - 12 * side gives 6 or -6, so each
        // button stands 6 inside its own edge.
        void Step(string name, string sign, Color colour, float size, float side, int way)
        {
            var button = UIBuild.Button(name, plate.Node, sign, colour, size, () => staffing.StepClerkBudget(way));
            UIBuild.Anchor(button.Rect, new(side, 0.5f), new(6 - 12 * side, 0), new(80, 64));
            // ClerkBudgetStep tells what the budget would be after a step. If that equals the
            // present one, the range ends here and the button goes dead.
            button.Interactable = staff.ClerkBudgetStep(way) != budget;
            if (way < 0 && button.Interactable) UIBuild.Quiet(button);
        }
    }

    /// <summary>
    /// `foot` is the room left free under the picture. A member whose look isn't in the catalog
    /// gets an empty frame, and the plate stays.
    /// </summary>
    void Portrait(Image plate, StaffSave member, bool whole = false, float foot = 6)
    {
        var portrait = UIBuild.Rect("Portrait", plate.Node);
        portrait.Pivot = BottomMiddle;                                    // feet and shoulders stand on the edge
        UIBuild.Stretch(portrait, 6, 6, foot, 6);
        if (Catalog.Look(member.look) is { } look) portrait.Add(new StaffPicture { Look = look, Uniform = Shop.Dressing.Uniform(member.role), Whole = whole });
    }

    /// <summary>
    /// Made for the plate in Figure, as it counts with Stage and Level: the tag is 204 wide on a
    /// plate of 190, so it stands out 7 at either side, and its foot is 34 above the level's strip.
    /// </summary>
    static void RestingPlate(Image plate)
    {
        plate.Alpha = 0.55f;
        var tag = UIBuild.Panel("Resting", plate.Node, Palette.Lilac, raycast: false);
        UIBuild.Anchor(tag.Rect, BottomMiddle, new(0, Level + 34), new(Stage + 14, 46));
        tag.Rect.LocalRotation = Maths.Euler(0, 0, 4);
        UIKit.Lift(tag, UIKit.Deep(Palette.Lilac), 3, 4, 0.2f);
        var text = UIBuild.Text("Text", tag.Node, Tr.Get("Molada"), 30, Color.White);
        UIBuild.Stretch(text.Rect, 10, 10, 2, 2);
        UIKit.OnColour(text, Palette.Lilac, 0.26f);
    }

    /// A tap gives the player's own name.
    void NameSlot(RectNode about, StaffSave member)
    {
        var slot = UIBuild.Panel("NameSlot", about, Color.White);
        UIKit.Skin(slot, "slot");
        slot.Color = UIKit.SlotTint;
        Sized(slot.Rect, 0, 62);
        // Rich text is off because players type these names: a tag in one is shown as typed and
        // can't change the label. Long names shrink from 40 down to 24.
        var name = UIBuild.Text("Name", slot.Node, member.Shown, 40, Palette.Ink);
        (name.Rich, name.AutoSize, name.MinSize, name.MaxSize) = (false, true, 24, 40);
        UIBuild.Stretch(name.Rect, 16, 16, 4, 4);
        slot.Node.Add(new Button { Target = slot, Tinted = false, Clicked = () =>
        {
            Voice?.Click();
            ShowStaffName(member);
        } });
    }

    /// <summary>
    /// A post counts floors from 1, and 0 means all of them. With 2 floors open, a saved 2 stays 2,
    /// while 3 or -1 gives 0. The save itself isn't touched.
    /// </summary>
    int PostOf(StaffSave stocker) => stocker.floor <= Shop.OpenFloors ? Math.Max(stocker.floor, 0) : 0;

    /// <summary>
    /// Posts count from 1 but headings from 0, so post 1 asks for heading 0.
    /// </summary>
    static string FloorName(int post) => post < 1 ? Tr.Get("Her kat") : ShopFloors.Heading(post - 1);

    void ShowFloorPicker(StaffSave stocker)
    {
        const float High = 108, Gap = 16;
        Voice?.Click();
        RememberStaffScroll();
        // One button more than there are floors, for the choice of all floors: with 2 open that is
        // 3 * 124 + 250 = 622 high.
        var card = Hud.OpenModal(new(1000, (Shop.OpenFloors + 1) * (High + Gap) + 250));
        Header(card, "staff", Tr.Get("Çalışacağı kat"), Palette.Sky);
        BackToStaff(card);
        var floors = Body(Column(card, Gap));
        for (var i = 0; i <= Shop.OpenFloors; i++)
        {
            // `post` is a copy for the tap. All lambdas of a for loop share its `i`, so without
            // the copy each button would set the value that `i` has after the loop.
            var (post, now) = (i, i == PostOf(stocker));
            Act(floors, $"Floor{i}", FloorName(i) + (now ? "  ✓" : ""), now ? Palette.Mint : Palette.Cream, 620, High, () => staffing.SetFloorPost(stocker, post), 40);
        }
    }

    /// <summary>
    /// Opens a modal to rename a member. Nothing is written to the member while typing; only Save
    /// or Enter pass the text to RenameStaff.
    /// </summary>
    public void ShowStaffName(StaffSave member)
    {
        RememberStaffScroll();
        // Taken from the name the member came with, not from Shown, which may already be the
        // player's own. The field starts with Shown, and the button beside it puts this one back.
        var given = PeopleNames.Shown(member.name);
        var card = Hud.OpenModal(new(1500, 640));
        Header(card, "staff", Tr.Get("Personelin adı"), Palette.Sky);
        BackToStaff(card);
        var plate = Rounder(UIBuild.Panel("Plate", card, Plate, raycast: false), 34);
        UIBuild.Anchor(plate.Rect, new(0, 1), new(40, -146), new(190, 200));
        Portrait(plate, member);
        UIBuild.Anchor(UIBuild.Text("Role", card, StaffRoles.Name(member.role), 30, Faded).Rect, TopLeft, new(40, -352), new(190, 40));

        var field = NameField(card, TopLeft, new(270, -160), new(880, 120), 14, given, member.Shown);
        Put(UIBuild.Button("Original", card, Tr.Get("Asıl adı"), PartingGrey, 34, () =>
        {
            // If the name already stands there, the tap does nothing, not even a sound.
            if (field.Text == given) return;
            field.Text = given;
            Juice.Squash(field.Node, 0.06f, 0.22f);
            Voice?.Click();
        }), new(0, 1), new(1170, -170), new(270, 100));
        var note = UIBuild.Text("Note", card, Tr.F("Asıl adı <b>{0}</b>. Senin verdiğin ad hiç değişmez.", given), 30, Faded, Align.Left);
        UIBuild.Anchor(note.Rect, TopLeft, new(270, -300), new(1170, 60));
        (note.AutoSize, note.MinSize, note.MaxSize) = (true, 22, 30);
        Put(UIBuild.Button("Cancel", card, Tr.Get("Vazgeç"), Palette.Cream, 40, () =>
        {
            Voice?.Click();
            Show(keepScroll: true);
        }), default, new(40, 30), new(360, 120));
        // The text is read at the tap, so it is what stands in the field by then and not what the
        // field began with.
        Put(UIBuild.Button("SaveName", card, Tr.Get("Kaydet"), Palette.Coral, 46, () => staffing.RenameStaff(member, field.Text)), new(1, 0), new(-40, 30), new(420, 120));
        field.Entered = name => staffing.RenameStaff(member, name);

        static void Put(Button button, Vector2 anchor, Vector2 place, Vector2 size) => UIBuild.Anchor(button.Rect, anchor, place, size);
    }
}
