using static Pennyway.CardKit;

namespace Pennyway;

/// Somebody who works here, on the staff card: how they look, what they do now, and what they could learn.
partial class StaffCard
{
    const float RowsFrom = 98, RowPitch = 82;                             // over the buttons at the column's foot
    const float PersonTop = 78, Edge = 24;
    const float Answers = 0.5f;                                           // seconds after the question
    const string WageInk = "#EE7B6A";

    /// From the foot upwards, what each row leaves free; the rest is the person's.
    void MemberColumn(Image column, StaffSave member)
    {
        var at = column.Node;
        Leave(at, member);
        var foot = Doing(at, member, Earned(at, member, ForTheRole(at, member)));
        var high = StaffHeight - PersonTop - foot;
        var wide = Math.Clamp(0.56f * high, 180, 236);
        Figure(at, member, wide, high);
        About(at, member, Edge + wide + 18, high);
    }

    /// On a small stage in the colour of the job, with the level at its foot.
    void Figure(Node at, StaffSave member, float wide, float high)
    {
        const float level = 74;
        var colour = Crew.Tag(member.role).Colour;
        var plate = Rounder(UIBuild.Panel("Plate", at, UIKit.Lighter(colour, 0.7f), raycast: false), 34);
        UIBuild.Anchor(plate.Rect, TopLeft, new(Edge, -PersonTop), new(wide, high));
        var floor = Picture("Floor", plate.Node, Catalog.Disc, BottomMiddle, new(0, level + 18), 0);
        (floor.KeepAspect, floor.Color, floor.Rect.SizeDelta) = (false, UIKit.Lighter(colour, 0.4f), new(0.82f * wide, 44));
        Portrait(plate, member, whole: true, foot: level);
        if (Shop.Staff.IsPaused(member)) RestingPlate(plate, level);

        UIBuild.Anchor(Fitted(UIBuild.Text("Level", plate.Node, Tr.F("Seviye {0}", member.level), 26, Palette.Ink), 18).Rect, BottomMiddle, new(0, 30), new(wide - 20, 32));
        UIBuild.Anchor(UIKit.Bar(plate.Node, Palette.Mint, out var fill), BottomMiddle, new(0, 10), new(wide - 36, 20));
        UIKit.SetBar(fill, member.xp / (float)StaffRoles.XpToNext(member.level));
    }

    /// Name, character and skills beside the figure.
    void About(Node at, StaffSave member, float left, float high)
    {
        float wide = StaffColumn - Edge - left;
        NameSlot(at, member, left, wide);
        var (text, ink) = Staff.Spendable(member) > 0 ? (Tr.Get("Bir özelliği geliştir!"), Palette.Coral)
            : Staff.TraitsFull(member) ? (Tr.Get("Bütün özellikler en üstte"), StaffStatusInk)
            : ($"<i>{Tr.Get(member.trait ?? "")}</i>", Palette.Ink.With(0.75f));
        At(Fitted(UIBuild.Text("Trait", at, text, 26, ink), 18), left, -PersonTop - 68, wide, 34);
        var above = member.trait is { Length: > 0 } || Staff.Spendable(member) > 0 || Staff.TraitsFull(member) ? 106 : 74;
        SkillRows(at, member, left, PersonTop + above, high - above);
    }

    /// What they are at now.
    float Doing(Node at, StaffSave member, float foot)
    {
        const float high = 76;
        var row = Rounder(UIBuild.Panel("Doing", at, DoneMint, raycast: false), 26);
        UIBuild.Anchor(row.Rect, BottomMiddle, new(0, foot), new(StaffColumn - 2 * Edge, high));
        Picture("Icon", row.Node, Catalog.Icon(Crew.Tag(member.role).Icon), LeftMiddle, new(44, 0), 52);
        var status = UIBuild.Text("Status", row.Node, staffing.Crew?.StatusLine(member) ?? "", 26, StaffStatusInk, Align.Left);
        UIBuild.Stretch(status.Rect, 82, 16, 4, 4);
        Wrapped(status, 20, 26, -14);
        staffStatus.Add((status, member));
        return foot + high + 14;
    }

    /// The wage, and what came of it today.
    float Earned(Node at, StaffSave member, float foot)
    {
        var did = member.role switch
        {
            StaffRole.Stocker => Tr.F("Bugün {0} ürün dizdi", $"<b>{Shop.Kept.Count(Worker.DidKey(member))}</b>"),
            StaffRole.Janitor => Tr.F("Bugün {0} leke sildi", $"<b>{Shop.Kept.Count(Worker.DidKey(member))}</b>"),
            _ => "",
        };
        var high = did == "" ? 62 : 104;
        var row = Rounder(UIBuild.Panel("Earned", at, Plate, raycast: false), 26).Rect;
        UIBuild.Anchor(row, BottomMiddle, new(0, foot), new(StaffColumn - 2 * Edge, high));
        Fitted(Centred(row, "Wage", Tr.F("Günlük maaş <b><color=#EE7B6A>{0}</color></b>", Money.Format(member.wage)), 30, Palette.Ink, -10, new(460, 42)), 20);
        if (did != "") Fitted(Centred(row, "Today", did, 30, Palette.Ink, -52, new(460, 42)), 20);
        return foot + high + 12;
    }

    /// Further rows for some jobs; answers where the next one stands.
    float ForTheRole(Node at, StaffSave member)
    {
        var foot = RowsFrom;
        if (member.role == StaffRole.Cashier && Shop.Tills.All.Count > 1)
            Row(UIBuild.Button("Post", at, Shop.TillNames.NameOf(Shop.Tills.OfPost(member.till)), Palette.Cream, 30, () =>
            {
                Shop.Tills.NextPost(member);
                Show(keepScroll: true);
            }).Rect);

        if (member.role == StaffRole.Stocker && Shop.OpenFloors > 1)
            Row(UIBuild.Button("FloorPost", at, FloorName(PostOf(member)), Palette.Cream, 30, () => ShowFloorPicker(member)).Rect);

        if (member.role == StaffRole.Manager)
            Row(UIBuild.Button("Auto", at, Tr.Get(Shop.Staff.AutoOrder ? "Otomatik sipariş: Açık" : "Otomatik sipariş: Kapalı"), Shop.Staff.AutoOrder ? Palette.Mint : Palette.Disabled, 30, staffing.ToggleAutoOrder).Rect);
        if (member.role == StaffRole.Clerk) Row(ClerkBudget(at));
        if (member.role is StaffRole.Clerk or StaffRole.Manager) Row(UIBuild.Button("OrderRules", at, Tr.Get("Sipariş ayarları"), Palette.Cream, 30, () =>
        {
            RememberStaffScroll();
            staffing.OpenOrderRules();
        }).Rect);

        if (member.role == StaffRole.Barista) Row(UIBuild.Button("BakeSettings", at, Tr.Get("Fırın ayarları"), Palette.Cream, 30, () =>
        {
            RememberStaffScroll();
            Shop.Bakery.OpenRules(() => Show(keepScroll: true));
        }).Rect);
        return foot;

        void Row(RectNode row)
        {
            UIBuild.Anchor(row, BottomMiddle, new(0, foot), new(480, 70));
            foot += RowPitch;
        }
    }

    /// For a while, or for good: that asks once more.
    void Leave(Node at, StaffSave member)
    {
        var resting = Shop.Staff.IsPaused(member);
        var rest = UIBuild.Button("Break", at, Tr.Get(resting ? "İşe dön" : "Mola ver"), resting ? Palette.Mint : Palette.Cream, 26, () => staffing.SetStaffPaused(member, !Shop.Staff.IsPaused(member)));
        UIBuild.Anchor(rest.Rect, new(0.5f, 0), new(-100, 18), new(280, 66));
        FitLabel(rest, 18, 26);
        rest.Interactable = Shop.Staff.CanPause;

        Button part = null!;
        var (sure, askedAt) = (false, 0f);
        part = UIBuild.Button("Part", at, Tr.Get("Yolları ayır"), Palette.Cream, 24, () =>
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
        });
        UIBuild.Anchor(UIBuild.Quiet(part).Rect, new(0.5f, 0), new(146, 18), new(188, 66));
        part.Node.Find<Label>()!.Color = Faded;
        FitLabel(part, 18, 24);
    }

    RectNode ClerkBudget(Node column)
    {
        var staff = Shop.Staff;
        var (budget, spent) = (staff.ClerkBudget, staff.ClerkSpentToday);
        var plate = Rounder(UIBuild.Panel("Budget", column, Plate, raycast: false), 34);
        Step("Less", "<b>–</b>", Palette.Disabled, 52, 0, -1);
        Step("More", "+", Palette.Mint, 48, 1, 1);
        var today = Tr.F("Bugün harcanan {0}", Money.Whole(spent));
        var amount = UIBuild.Text("Amount", plate.Node, Tr.F("Günlük bütçe <b>{0}</b>", Money.Whole(budget)) + $"\n<size=80%>{(spent >= budget ? $"<color={WageInk}>{today}</color>" : today)}</size>", 28, Palette.Ink);
        UIBuild.Anchor(amount.Rect, Middle, default, new(290, 72));
        (amount.Wrap, amount.AutoSize, amount.MinSize, amount.MaxSize, amount.LineSpacing) = (Wrap.None, true, 20, 28, -18);
        return plate.Rect;

        void Step(string name, string sign, Color colour, float size, float side, int way)
        {
            var button = UIBuild.Button(name, plate.Node, sign, colour, size, () => staffing.StepClerkBudget(way));
            UIBuild.Anchor(button.Rect, new(side, 0.5f), new(6 - 12 * side, 0), new(80, 64));
            button.Interactable = staff.ClerkBudgetStep(way) != budget;
            if (way < 0 && button.Interactable) UIBuild.Quiet(button);
        }
    }

    static void At(Label label, float x, float y, float width, float height) => UIBuild.Anchor(label.Rect, new(0, 1), new(x, y), new(width, height));

    void Portrait(Image plate, StaffSave member, bool whole = false, float foot = 6)
    {
        var portrait = UIBuild.Rect("Portrait", plate.Node);
        portrait.Pivot = BottomMiddle;                                    // feet and shoulders stand on the edge
        UIBuild.Stretch(portrait, 6, 6, foot, 6);
        if (Catalog.Look(member.look) is { } look) portrait.Add(new StaffPicture { Look = look, Uniform = Shop.Dressing.Uniform(member.role), Whole = whole });
    }

    static void RestingPlate(Image plate, float foot)
    {
        plate.Alpha = 0.55f;
        var tag = UIBuild.Panel("Resting", plate.Node, Palette.Lilac, raycast: false);
        UIBuild.Anchor(tag.Rect, BottomMiddle, new(0, foot + 34), new(plate.Rect.SizeDelta.X + 14, 46));
        tag.Rect.LocalRotation = Maths.Euler(0, 0, 4);
        UIKit.Lift(tag, UIKit.Deep(Palette.Lilac), 3, 4, 0.2f);
        var text = UIBuild.Text("Text", tag.Node, Tr.Get("Molada"), 30, Color.White);
        UIBuild.Stretch(text.Rect, 10, 10, 2, 2);
        UIKit.OnColour(text, Palette.Lilac, 0.26f);
    }

    /// A tap gives the player's own name.
    void NameSlot(Node column, StaffSave member, float left, float wide)
    {
        var slot = UIBuild.Panel("NameSlot", column, Color.White);
        UIKit.Skin(slot, "slot");
        slot.Color = UIKit.SlotTint;
        UIBuild.Anchor(slot.Rect, TopLeft, new(left, -PersonTop), new(wide, 62));
        var name = UIBuild.Text("Name", slot.Node, member.Shown, 40, Palette.Ink);
        (name.Rich, name.AutoSize, name.MinSize, name.MaxSize) = (false, true, 24, 40);
        UIBuild.Stretch(name.Rect, 16, 16, 4, 4);
        slot.Node.Add(new Button { Target = slot, Tinted = false, Clicked = () =>
        {
            Voice?.Click();
            ShowStaffName(member);
        } });
    }

    /// Speed, care and smile, each under its name; with a point to spend, a way to add one.
    void SkillRows(Node column, StaffSave member, float left, float top, float high)
    {
        const float picture = 62, row = 58;
        ReadOnlySpan<int> values = [member.speed, member.care, member.smile];
        for (var i = 0; i < values.Length; i++)
        {
            var (trait, y) = (i, -top - high / values.Length * (i + 0.5f) + row / 2);
            At(Fitted(UIBuild.Text($"Trait{i}", column, Skills.Name(i), 24, Palette.Ink, Align.Left), 18), left + picture, y, StaffColumn - Edge - left - picture, 28);
            Skills.Dots(column, values[i], new(left + picture + 14, y - 43), 34, 28);
            if (values[i] >= StaffRoles.MaxTrait || Staff.Spendable(member) < 1) Picture("Icon", column, Skills.Icon(i), TopLeft, new(left + 26, y - 30), 50);
            else UIBuild.Anchor(UIBuild.Button($"Plus{i}", column, "+", Palette.Coral, 36, () => staffing.Raise(member, trait)).Rect, TopLeft, new(left - 6, y), new(62, row));
        }
    }

    int PostOf(StaffSave stocker) => stocker.floor <= Shop.OpenFloors ? Math.Max(stocker.floor, 0) : 0;

    static string FloorName(int post) => post < 1 ? Tr.Get("Her kat") : ShopFloors.Heading(post - 1);

    void ShowFloorPicker(StaffSave stocker)
    {
        const float Pitch = 124;
        Voice?.Click();
        RememberStaffScroll();
        var card = Hud.OpenModal(new(1000, (Shop.OpenFloors + 1) * Pitch + 250));
        Header(card, "staff", Tr.Get("Çalışacağı kat"), Palette.Sky);
        BackToStaff(card);
        for (var i = 0; i <= Shop.OpenFloors; i++)
        {
            var (post, now) = (i, i == PostOf(stocker));
            var button = UIBuild.Button($"Floor{i}", card, FloorName(i) + (now ? "  ✓" : ""), now ? Palette.Mint : Palette.Cream, 40, () => staffing.SetFloorPost(stocker, post));
            UIBuild.Anchor(button.Rect, new(0.5f, 1), new(0, -166 - Pitch * i), new(620, 108));
        }
    }

    public void ShowStaffName(StaffSave member)
    {
        RememberStaffScroll();
        var given = PeopleNames.Shown(member.name);
        var card = Hud.OpenModal(new(1500, 640));
        Header(card, "staff", Tr.Get("Personelin adı"), Palette.Sky);
        BackToStaff(card);
        var plate = Rounder(UIBuild.Panel("Plate", card, Plate, raycast: false), 34);
        UIBuild.Anchor(plate.Rect, new(0, 1), new(40, -146), new(190, 200));
        Portrait(plate, member);
        At(UIBuild.Text("Role", card, StaffRoles.Name(member.role), 30, Faded), 40, -352, 190, 40);

        var field = NameField(card, TopLeft, new(270, -160), new(880, 120), 14, given, member.Shown);
        Put(UIBuild.Button("Original", card, Tr.Get("Asıl adı"), PartingGrey, 34, () =>
        {
            if (field.Text == given) return;
            field.Text = given;
            Juice.Squash(field.Node, 0.06f, 0.22f);
            Voice?.Click();
        }), new(0, 1), new(1170, -170), new(270, 100));
        var note = UIBuild.Text("Note", card, Tr.F("Asıl adı <b>{0}</b>. Senin verdiğin ad hiç değişmez.", given), 30, Faded, Align.Left);
        At(note, 270, -300, 1170, 60);
        (note.AutoSize, note.MinSize, note.MaxSize) = (true, 22, 30);
        Put(UIBuild.Button("Cancel", card, Tr.Get("Vazgeç"), Palette.Cream, 40, () =>
        {
            Voice?.Click();
            Show(keepScroll: true);
        }), default, new(40, 30), new(360, 120));
        Put(UIBuild.Button("SaveName", card, Tr.Get("Kaydet"), Palette.Coral, 46, () => staffing.RenameStaff(member, field.Text)), new(1, 0), new(-40, 30), new(420, 120));
        field.Entered = name => staffing.RenameStaff(member, name);

        static void Put(Button button, Vector2 anchor, Vector2 place, Vector2 size) => UIBuild.Anchor(button.Rect, anchor, place, size);
    }
}
