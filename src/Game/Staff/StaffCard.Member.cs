using static Pennyway.CardKit;

namespace Pennyway;

/// Somebody who works here, on the staff card: how they look, what they do now, and what they could learn.
partial class StaffCard
{
    const float StaffRowLow = 98, SecondRow = 180;
    const string WageInk = "#EE7B6A";

    void MemberColumn(Image column, StaffSave member)
    {
        var (at, staff) = (column.Node, Shop.Staff);
        var resting = staff.IsPaused(member);
        var plate = Rounder(UIBuild.Panel("Plate", at, Plate, raycast: false), 34);
        UIBuild.Anchor(plate.Rect, new(0, 1), new(24, -76), new(188, 336));
        Portrait(plate, member, whole: true);
        if (resting) RestingPlate(at, plate);

        var rest = UIBuild.Button("Break", at, Tr.Get(resting ? "İşe dön" : "Mola ver"), resting ? Palette.Mint : Palette.Cream, 26, () => staffing.SetStaffPaused(member, !staff.IsPaused(member)));
        UIBuild.Anchor(rest.Rect, new(0.5f, 0), new(-100, 18), new(280, 66));
        FitLabel(rest, 18, 26);
        rest.Interactable = staff.CanPause;
        NameSlot(at, member);

        At(UIBuild.Text("Trait", at, $"<i>{Tr.Get(member.trait ?? "")}</i>", 28, Palette.Ink.With(0.75f), Align.Left), 230, -150, 296, 34);
        var status = UIBuild.Text("Status", at, staffing.Crew?.StatusLine(member) ?? "", 26, StaffStatusInk, Align.TopLeft);
        At(status, 230, -186, 296, 64);
        Wrapped(status, 20, 26, -14);
        staffStatus.Add((status, member));

        Skills(at, member);
        var spendable = Staff.Spendable(member) > 0;
        if (spendable || Staff.TraitsFull(member))
            Centred(at, "Points", Tr.Get(spendable ? "Bir özelliği geliştir!" : "Bütün özellikler en üstte"), 28, spendable ? Palette.Coral : StaffStatusInk, -434, new(500, 38));

        LevelAndWage(at, member);
        Today(at, member);
        ForTheRole(at, member);
        PartButton(at, member);
    }

    static void LevelAndWage(Node at, StaffSave member)
    {
        var level = UIBuild.Text("Level", at, Tr.F("Seviye {0}", member.level), 28, Palette.Ink, Align.Left);
        At(level, 30, -478, 140, 36);
        float from = 44 + Math.Min(140, level.Preferred(level.Text).X);
        var wage = UIBuild.Text("Wage", at, Tr.F("Günlük maaş <b><color=#EE7B6A>{0}</color></b>", Money.Format(member.wage)), 28, Palette.Ink, Align.Right);
        float bar = Math.Clamp(508 - from - wage.Preferred(wage.Text).X, 50, 110);       // the shorter, the longer the words beside it
        Bar(at, MathF.Max(0.14f, member.xp / (float)StaffRoles.XpToNext(member.level)), new(from, -486), bar, Palette.Mint).SizeDelta = new(bar, 20);
        At(Fitted(wage, 18), from + bar + 10, -478, 508 - from - bar, 36);
    }

    void ForTheRole(Node at, StaffSave member)
    {
        if (member.role == StaffRole.Cashier && Shop.Tills.All.Count > 1)
            StaffRow(UIBuild.Button("Post", at, Shop.TillNames.NameOf(Shop.Tills.OfPost(member.till)), Palette.Cream, 30, () =>
            {
                Shop.Tills.NextPost(member);
                Show(keepScroll: true);
            }));

        if (member.role == StaffRole.Stocker && Shop.OpenFloors > 1)
            StaffRow(UIBuild.Button("FloorPost", at, FloorName(PostOf(member)), Palette.Cream, 30, () => ShowFloorPicker(member)));

        if (member.role == StaffRole.Manager)
            StaffRow(UIBuild.Button("Auto", at, Tr.Get(Shop.Staff.AutoOrder ? "Otomatik sipariş: Açık" : "Otomatik sipariş: Kapalı"), Shop.Staff.AutoOrder ? Palette.Mint : Palette.Disabled, 30, staffing.ToggleAutoOrder));
        if (member.role == StaffRole.Clerk) ClerkBudget(at, StaffRowLow);
        if (member.role is StaffRole.Clerk or StaffRole.Manager) StaffRow(UIBuild.Button("OrderRules", at, Tr.Get("Sipariş ayarları"), Palette.Cream, 30, () =>
        {
            RememberStaffScroll();
            staffing.OpenOrderRules();
        }), SecondRow);

        if (member.role == StaffRole.Barista) StaffRow(UIBuild.Button("BakeSettings", at, Tr.Get("Fırın ayarları"), Palette.Cream, 30, () =>
        {
            RememberStaffScroll();
            Shop.Bakery.OpenRules(() => Show(keepScroll: true));
        }));
    }

    /// Asks once more before somebody goes.
    void PartButton(Node at, StaffSave member)
    {
        Button part = null!;
        var sure = false;
        part = UIBuild.Button("Part", at, Tr.Get("Yolları ayır"), Palette.Cream, 24, () =>
        {
            if (sure) staffing.Fire(member);
            else
            {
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

    /// What came of it today.
    void Today(Node column, StaffSave member)
    {
        string? did = member.role switch
        {
            StaffRole.Stocker => Tr.F("Bugün {0} ürün dizdi", $"<b>{Shop.Kept.Count(Worker.DidKey(member))}</b>"),
            StaffRole.Janitor => Tr.F("Bugün {0} döküntü sildi", $"<b>{Shop.Kept.Count(Worker.DidKey(member))}</b>"),
            _ => null,
        };
        if (did == null) return;
        var plate = Rounder(UIBuild.Panel("Today", column, Plate, raycast: false), 34);
        UIBuild.Anchor(plate.Rect, new(0.5f, 0), new(0, SecondRow), new(480, 70));
        var text = UIBuild.Text("Text", plate.Node, did, 30, Palette.Ink);
        UIBuild.Stretch(text.Rect, 20, 20, 4, 4);
        (text.Wrap, text.AutoSize, text.MinSize, text.MaxSize) = (Wrap.None, true, 20, 30);
    }

    void ClerkBudget(Node column, float y)
    {
        var staff = Shop.Staff;
        var (budget, spent) = (staff.ClerkBudget, staff.ClerkSpentToday);
        var plate = Rounder(UIBuild.Panel("Budget", column, Plate, raycast: false), 34);
        UIBuild.Anchor(plate.Rect, new(0.5f, 0), new(0, y), new(480, 76));
        Step("Less", "<b>–</b>", Palette.Disabled, 52, 0, -1);
        Step("More", "+", Palette.Mint, 48, 1, 1);
        var today = Tr.F("Bugün harcanan {0}", Money.Whole(spent));
        var amount = UIBuild.Text("Amount", plate.Node, Tr.F("Günlük bütçe <b>{0}</b>", Money.Whole(budget)) + $"\n<size=80%>{(spent >= budget ? $"<color={WageInk}>{today}</color>" : today)}</size>", 28, Palette.Ink);
        UIBuild.Anchor(amount.Rect, Middle, default, new(290, 72));
        (amount.Wrap, amount.AutoSize, amount.MinSize, amount.MaxSize, amount.LineSpacing) = (Wrap.None, true, 20, 28, -18);

        void Step(string name, string sign, Color colour, float size, float side, int way)
        {
            var button = UIBuild.Button(name, plate.Node, sign, colour, size, () => staffing.StepClerkBudget(way));
            UIBuild.Anchor(button.Rect, new(side, 0.5f), new(6 - 12 * side, 0), new(80, 64));
            button.Interactable = staff.ClerkBudgetStep(way) != budget;
            if (way < 0 && button.Interactable) UIBuild.Quiet(button);
        }
    }

    static void StaffRow(Button button, float low = StaffRowLow) => UIBuild.Anchor(button.Rect, new(0.5f, 0), new(0, low), new(480, 70));

    static void At(Label label, float x, float y, float width, float height) => UIBuild.Anchor(label.Rect, new(0, 1), new(x, y), new(width, height));

    void Portrait(Image plate, StaffSave member, bool whole = false)
    {
        var portrait = UIBuild.Stretch(UIBuild.Rect("Portrait", plate.Node), 6, 6, 6, 6);
        if (staffing.HasPortrait(member)) Show();
        else portrait.Add(new InTurn { Do = () => Show()?.FadeTo(1, 0.25f).Real().With(portrait) });

        Image? Show() => (whole ? staffing.FigureOf(member) : staffing.PortraitOf(member)) is { Alive: true } picture ? portrait.Add(new Image { Sprite = picture, Color = Color.White, KeepAspect = true, TakesTouches = false }) : null;
    }

    static void RestingPlate(Node column, Image plate)
    {
        plate.Alpha = 0.55f;
        var tag = UIBuild.Panel("Resting", column, Palette.Lilac, raycast: false);
        UIBuild.Anchor(tag.Rect, new(0, 1), new(16, -352), new(204, 46));
        tag.Rect.LocalRotation = Maths.Euler(0, 0, 4);
        UIKit.Lift(tag, UIKit.Deep(Palette.Lilac), 3, 4, 0.2f);
        var text = UIBuild.Text("Text", tag.Node, Tr.Get("Molada"), 30, Color.White);
        UIBuild.Stretch(text.Rect, 10, 10, 2, 2);
        UIKit.OnColour(text, Palette.Lilac, 0.26f);
    }

    /// A tap gives the player's own name.
    void NameSlot(Node column, StaffSave member)
    {
        var slot = UIBuild.Panel("NameSlot", column, Color.White);
        UIKit.Skin(slot, "slot");
        slot.Color = UIKit.SlotTint;
        UIBuild.Anchor(slot.Rect, new(0, 1), new(226, -78), new(300, 64));
        var name = UIBuild.Text("Name", slot.Node, member.Shown, 40, Palette.Ink);
        (name.Rich, name.AutoSize, name.MinSize, name.MaxSize) = (false, true, 24, 40);
        UIBuild.Stretch(name.Rect, 16, 16, 4, 4);
        slot.Node.Add(new Button { Target = slot, Tinted = false, Clicked = () =>
        {
            Voice?.Click();
            ShowStaffName(member);
        } });
    }

    /// Speed, care and smile beside the figure, each under its name; with a point to spend, a way to add one.
    void Skills(Node column, StaffSave member)
    {
        const float Left = 230, Top = -256, Pitch = 58;
        ReadOnlySpan<int> values = [member.speed, member.care, member.smile];
        for (var i = 0; i < values.Length; i++)
        {
            var (trait, y) = (i, Top - Pitch * i);
            At(UIBuild.Text($"Trait{i}", column, Tr.Get(TraitNamesKeys[i]), 24, Palette.Ink, Align.Left), Left, y, 210, 26);
            Dots(column, values[i], new(Left + 14, y - 41), 38, 28);
            if (values[i] >= StaffRoles.MaxTrait || Staff.Spendable(member) < 1) continue;
            var plus = UIBuild.Button($"Plus{i}", column, "+", Palette.Coral, 36, () => staffing.Raise(member, trait));
            UIBuild.Anchor(plus.Rect, new(0, 1), new(440, y - 1), new(86, 52));
        }
    }

    void Dots(Node column, int value, Vector2 at, float apart, float size)
    {
        for (var dot = 0; dot < StaffRoles.MaxTrait; dot++) Picture($"Dot{dot}", column, Catalog.Disc, new(0, 1), at + new Vector2(apart * dot, 0), size).Color = dot < value ? Palette.Mustard : Palette.Disabled;
    }

    void Traits(Node column, StaffSave candidate, float top, float pitch)
    {
        ReadOnlySpan<int> values = [candidate.speed, candidate.care, candidate.smile];
        for (var i = 0; i < values.Length; i++)
        {
            At(UIBuild.Text($"Trait{i}", column, Tr.Get(TraitNamesKeys[i]), 28, Palette.Ink, Align.Left), 76, top - pitch * i, 170, 40);
            Dots(column, values[i], new(267, top - pitch * i - 20), 44, 34);
        }
    }

    int PostOf(StaffSave stocker) => stocker.floor <= Shop.OpenFloors ? Math.Max(stocker.floor, 0) : 0;

    static string FloorName(int post) => post < 1 ? Tr.Get("Her kat") : Tr.F("{0}. kat · <b>{1}</b>", post, ShopFloors.Name(post - 1));

    void ShowFloorPicker(StaffSave stocker)
    {
        const float Pitch = 124;
        Voice?.Click();
        RememberStaffScroll();
        var card = Hud.OpenModal(new(1000, (Shop.OpenFloors + 1) * Pitch + 250));
        SoftHeader(card, "staff", Tr.Get("Çalışacağı kat"), Palette.Sky);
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
        SoftHeader(card, "staff", Tr.Get("Personelin adı"), Palette.Sky);
        BackToStaff(card);
        var plate = Rounder(UIBuild.Panel("Plate", card, Plate, raycast: false), 34);
        UIBuild.Anchor(plate.Rect, new(0, 1), new(40, -146), new(190, 200));
        Portrait(plate, member);
        At(UIBuild.Text("Role", card, StaffRoles.Name(member.role), 30, Faded), 40, -352, 190, 40);

        var box = UIBuild.Panel("Field", card, Color.White);
        UIKit.Skin(box, "slot");
        UIBuild.Anchor(box.Rect, new(0, 1), new(270, -160), new(880, 120));
        foreach (var (name, ink) in new[] { ("Placeholder", Faded), ("Text", Palette.Ink) }) UIBuild.Stretch(UIBuild.Text(name, box.Node, "", 52, ink).Rect, 30, 30, 10, 10);
        var field = box.Node.Add(new TextField { Limit = 14, Placeholder = given, Text = member.Shown, Allows = (_, letter) => !SignCard.Unwanted.Contains(letter) });

        Put(UIBuild.Button("Original", card, Tr.Get("Asıl adı"), PartingGrey, 34, () =>
        {
            if (field.Text == given) return;
            field.Text = given;
            Juice.Squash(box.Node, 0.06f, 0.22f);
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
