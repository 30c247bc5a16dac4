using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// Below the row: what somebody can, their day on a slip of paper, and at the foot what to do about it; or what a free place is for.
partial class StaffCard
{
    const float DeedHigh = 90;                                            // of the buttons at the foot
    const float Answers = 0.5f;                                           // seconds after the question

    // Somebody who works here --------------------------------------------------------------------------------------------

    void Tell(RectNode foot, StaffSave member)
    {
        const float slipWide = 424;
        var upper = Sized(Row(foot, 26), 0, 0);
        var person = Sized(Column(upper, 4, Align.TopLeft), 0, 0);
        NameSlot(person, member);
        var (line, ink) = Staff.Spendable(member) > 0 ? ("<b>" + Tr.Get("Bir özelliği geliştir!") + "</b>", UIKit.Deep(Palette.Coral))
            : Staff.TraitsFull(member) ? (Tr.Get("Bütün özellikleri en iyi hâlinde"), StaffStatusInk)
            : (member.Character, SoftInk);
        if (line != "") Sized(Line(person, line, 34, ink).Rect, 0, 42);
        foreach (var (skill, does) in Rows(member)) Skill(person, skill, does, member);

        var slip = Sized(Patch(upper, "Slip", PolaroidWhite, 0, 0, 0, 0, 22), slipWide, 0);
        Pin(slip, 30);
        var day = UIBuild.Stretch(Column(slip, 6, Align.Center), 20, 16, 12, 26);
        Room(day);
        Day(day, member);
        ForTheRole(day, member);
        Room(day);
        Deeds(Sized(Row(foot, 14), 0, DeedHigh), member);
    }

    /// Where several can do a job: how many of them are there.
    string Head(StaffRole role) => StaffRoles.MaxSlots(role) is > 1 and var most ? $"{StaffRoles.Name(role)} {Shop.Staff.Count(role)}/{most}" : StaffRoles.Name(role);

    /// A tap gives the player's own name.
    void NameSlot(RectNode person, StaffSave member)
    {
        var slot = UIKit.Slot(person, Color.White.With(0.7f));
        slot.Node.Name = "NameSlot";
        slot.TakesTouches = true;
        Sized(slot.Rect, 0, 74);
        var name = UIBuild.Text("Name", slot.Node, member.Shown, 54, Palette.Ink, Align.Left);
        (name.Rich, name.Bold, name.AutoSize, name.MinSize, name.MaxSize) = (false, true, true, 30, 54);
        UIBuild.Stretch(name.Rect, 24, 80, 4, 6);
        Pencil(slot.Node, new(-42, 0), 1);
        Tappable(slot, () =>
        {
            Voice?.Click();
            ShowStaffName(member);
        });
    }

    /// Those that count in the job; when these can't grow any more, also the one that a point is left for.
    static List<(int Skill, string? Does)> Rows(StaffSave member)
    {
        List<(int Skill, string? Does)> rows = [.. Skills.In(member.role)];
        if (Staff.Spendable(member) > 0 && rows.TrueForAll(row => Skills.Of(member, row.Skill) >= StaffRoles.MaxTrait))
            for (var skill = 0; skill < Skills.Count; skill++) if (!rows.Exists(row => row.Skill == skill)) rows.Add((skill, null));
        return rows;
    }

    /// What it does in this job stands below it. Of a member also how good they are, and with a point to spend a way to add one.
    void Skill(RectNode told, int skill, string? does, StaffSave? member = null)
    {
        const float dot = 34, apart = 42;
        var row = Sized(Row(told, 18), 0, 0);
        Picture(row, Skills.Icon(skill), 64);
        var words = Sized(Column(row, 0, Align.Left), 0, 0);
        var head = Sized(Row(words, 14), 0, 38);
        var name = Line(head, Skills.Name(skill), 34);
        name.Bold = true;
        Sized(name.Rect, 0, 0);
        if (does != null) Line(words, does, 30, SoftInk);
        if (member == null) return;
        var value = Skills.Of(member, skill);
        Skills.Dots(Room(head, 4 * apart + dot, dot), value, new(dot / 2, -dot / 2), apart, dot);
        if (value < StaffRoles.MaxTrait && Staff.Spendable(member) > 0) Beckon(Act(row, $"Plus{skill}", "+", Palette.Coral, 72, 70, () => Learn(member, skill), 42));
    }

    void Learn(StaffSave member, int skill)
    {
        staffing.Raise(member, skill);
        if (stand.Alive) stand.Act("Cheer");
    }

    /// How far they have come, what they are paid for it, and what came of it today.
    void Day(RectNode slip, StaffSave member)
    {
        var level = Sized(Row(slip, 14), 0, 0);
        LevelStar(level, member.level, 66);
        var job = Sized(Column(level, 4, Align.Left), 0, 0);
        Sized(Line(job, Head(member.role), 34).Rect, 0, 40).Get<Label>()!.Bold = true;
        Sized(UIKit.Bar(job, Palette.Mint, out var inside), 0, 24);
        UIKit.SetBar(inside, member.xp / (float)StaffRoles.XpToNext(member.level));
        Line(Fact(slip, Catalog.Coin), Tr.F("Günlük maaş <b><color=#EE7B6A>{0}</color></b>", Money.Format(member.wage)), 30);
        var did = member.role switch
        {
            StaffRole.Stocker => Tr.F("Bugün {0} ürün dizdi", $"<b>{Shop.Kept.Count(Worker.DidKey(member))}</b>"),
            StaffRole.Janitor => Tr.F("Bugün {0} leke sildi", $"<b>{Shop.Kept.Count(Worker.DidKey(member))}</b>"),
            StaffRole.Clerk => Tr.F("Bugün harcanan {0}", Money.Whole(Shop.Staff.ClerkSpentToday)),
            _ => null,
        };
        if (did != null) Line(Fact(slip, Catalog.Icon(StaffRoles.Tag(member.role).Icon)), did, 30);
    }

    static RectNode Fact(RectNode slip, Sprite? picture)
    {
        var fact = Sized(Row(slip, 14), 0, 0);
        Picture(fact, picture, 54);
        return fact;
    }

    /// What can be set for some jobs.
    void ForTheRole(RectNode slip, StaffSave member)
    {
        if (member.role == StaffRole.Cashier && Shop.Tills.All.Count > 1) Post("Çalışacağı kasa", "Post", Shop.TillNames.NameOf(Shop.Tills.Posts.Till(member.till)), () =>
        {
            Shop.Tills.Posts.Next(member);
            Show(keep: true);
        });
        if (member.role == StaffRole.Stocker && Shop.OpenFloors > 1) Post("Çalışacağı kat", "FloorPost", FloorName(PostOf(member)), () => ShowFloorPicker(member));
        if (member.role == StaffRole.Manager)
            Wide("Auto", Tr.Get(Shop.Staff.AutoOrder ? "Otomatik sipariş: Açık" : "Otomatik sipariş: Kapalı"), Shop.Staff.AutoOrder ? Palette.Mint : Palette.Disabled, staffing.ToggleAutoOrder);
        if (member.role == StaffRole.Clerk) Budget(slip);

        void Post(string title, string name, string text, Action press)
        {
            Line(slip, Tr.Get(title), SmallText, SoftInk, Align.Center);
            Wide(name, text, Palette.Cream, press);
        }

        void Wide(string name, string text, Color colour, Action press) => Act(slip, name, text, colour, 0, 78, press, 32);
    }

    /// What the clerk may spend a day.
    void Budget(RectNode slip)
    {
        var staff = Shop.Staff;
        Line(slip, Tr.F("Günlük bütçe <b>{0}</b>", Money.Whole(staff.ClerkBudget)), 30);
        var steps = Sized(Row(slip, 12), 0, 74);
        Step("Less", "–", Palette.Sky, -1);
        Step("More", "+", Palette.Mint, 1);

        void Step(string name, string sign, Color colour, int way)
        {
            var may = staff.ClerkBudgetStep(way) != staff.ClerkBudget;
            Act(steps, name, sign, may ? colour : Palette.Disabled, 0, 0, () => staffing.StepClerkBudget(way), BigText).Interactable = may;
        }
    }

    /// What they do next: the last button, the loud one, is what one mostly comes for.
    void Deeds(RectNode row, StaffSave member)
    {
        var rests = Shop.Staff.IsPaused(member);
        Part(row, member);
        if (!rests) Deed("Break", "Molaya gönder", "moon", () => staffing.SetStaffPaused(member, true)).Interactable = Shop.Staff.CanPause;
        var last = Deed("Wardrobe", "Gardırop", "hanger", () => Shop.Dressing.Open(() => Show(keep: true)));
        if (member.role is StaffRole.Clerk or StaffRole.Manager) last = Deed("OrderRules", "Sipariş ayarları", "clipboard", staffing.OpenOrderRules);
        if (member.role == StaffRole.Barista) last = Deed("BakeSettings", "Fırın ayarları", "oven", () => Shop.Bakery.OpenRules(() => Show(keep: true)));
        if (rests) last = Main(Deed("Break", "İşe çağır", "sun", () => staffing.SetStaffPaused(member, false)));
        if (Staff.Spendable(member) < 1 || rests) UIBuild.SetColour(last, Palette.Coral);

        Button Deed(string name, string text, string icon, Action press)
        {
            var button = Act(row, name, Tr.Get(text), Palette.Cream, 0, 0, press);
            Wrapped(button.Node.Find<Label>()!, 24, 32, -18);
            return AsItsWords(Pictured(button, Catalog.Icon(icon), 60));
        }
    }

    /// As wide as its words ask for in two lines, beside the others.
    static Button AsItsWords(Button button)
    {
        const float around = 110, half = 0.6f;                            // its picture and its ends; the longer line of two
        var label = button.Node.Find<Label>()!;
        Sized(button.Rect, 0, 0, around + MathF.Max(half * label.Preferred(label.Text).X, label.Text.Split(' ').Max(word => label.Preferred(word).X)));
        return button;
    }

    /// Asks once more.
    void Part(RectNode row, StaffSave member)
    {
        Button part = null!;
        var (sure, askedAt) = (false, 0f);
        part = AsItsWords(UIBuild.Quiet(Act(row, "Part", Tr.Get("Yolları ayır"), Palette.Cream, 0, 0, () =>
        {
            if (sure && Time.Real < askedAt + Answers) return;            // a quick double tap is no answer
            if (sure) staffing.Fire(member);
            else
            {
                askedAt = Time.Real;
                UIBuild.SetLabel(part, Tr.Get("Emin misin?"));
                foreach (var other in row.Children) UIBuild.SetColour(other.Get<Button>(), other == part.Node ? Palette.Coral : Palette.Cream);
                Voice?.Click();
            }
            sure = true;
        }, 30)));
        part.Node.Find<Label>()!.Color = SoftInk;
    }

    // A free place -------------------------------------------------------------------------------------------------------

    void Offer(RectNode foot, Place place)
    {
        var (role, level) = (place.Role, Shop.Progress.Level);
        var lockLevel = place.Kind == PlaceKind.Later ? LevelFor(role) : place.Kind == PlaceKind.Till && level < TillShopLevel ? TillShopLevel : 0;
        Line(foot, Head(role), BigText).Bold = true;
        Line(foot, StaffRoles.Job(role), 40, SoftInk);
        var below = Sized(Row(foot, 24), 0, 0);
        var skills = Sized(Column(below, 0, Align.Left), 0, 0);
        foreach (var (skill, does) in Skills.In(role)) Skill(skills, skill, does);

        var ask = Sized(Column(below, 20, Align.Bottom), 410, 0);
        var note = place.Kind == PlaceKind.Till ? Tr.Get("Her ek kasa bir kasiyer daha alır") : place.Kind == PlaceKind.Free ? Tr.Get(Shop.Staff.Employs(role) ? "Bir kişi daha alabilirsin" : "Bu iş sende") : null;
        if (note != null) Line(ask, note, 34, align: Align.Center);
        if (lockLevel > 0)
        {
            var locked = Rounder(UIBuild.Panel("Locked", ask, Palette.Ink, raycast: false), 44);
            UIBuild.Stretch(Fitted(UIBuild.Text("Text", locked.Node, Tr.F("Seviye {0} gerekir", lockLevel), PlainText, Palette.Cream)).Rect, 20, 20);
            Sized(locked.Rect, 0, 104);
        }
        else if (place.Kind == PlaceKind.Till) Main(Act(ask, "TillShop", Tr.Get("Ek kasa koy"), Palette.Coral, 0, 128, staffing.OpenTillShop, 42));
        else Wrapped(Main(Act(ask, "JobBoard", Tr.F("{0} bul", role), Palette.Coral, 0, 128, () => staffing.ShowBoard(role), 42)).Node.Find<Label>()!, 26, 42, -14);
    }
}
