using static Pennyway.CardKit;

namespace Pennyway;

/// Below the row: what somebody can and earns, or what a free place is for, and at the right what to do about it.
partial class StaffCard
{
    const float Side = 724, SideWide = 372, SkillTop = 172, SkillPitch = 86;
    const float RowHigh = 76, MainHigh = 104;                             // of the buttons there
    const float Answers = 0.5f;                                           // seconds after the question

    // Somebody who works here --------------------------------------------------------------------------------------------

    void Tell(RectNode foot, StaffSave member)
    {
        NameSlot(foot, member);
        var (line, ink) = Staff.Spendable(member) > 0 ? ("<b>" + Tr.Get("Bir özelliği geliştir!") + "</b>", UIKit.Deep(Palette.Coral))
            : Staff.TraitsFull(member) ? (Tr.Get("Bütün özellikler en üstte"), StaffStatusInk)
            : (member.Character, SoftInk);
        Say(foot, string.Join(" · ", new[] { Head(member.role), line }.Where(static part => part != "")), SmallText, 42, 112, 640, 42, ink);
        var rows = Rows(member);
        for (var i = 0; i < rows.Count; i++) Skill(foot, member, rows[i].Skill, rows[i].Does, SkillTop + SkillPitch * (i + (Skills.Count - rows.Count) / 2f));
        LevelLine(foot, member);

        var side = Lay(Column(foot, 8), Side, 22, SideWide, 772 - FootTop - 44);
        Room(side);
        if (Did(member) is { Length: > 0 } did) Sized(Line(side, did, 30, align: Align.Center).Rect, 0, 38);
        if (Shop.Staff.IsPaused(member)) Main(Act(side, "Break", Tr.Get("İşe çağır"), Palette.Coral, SideWide, MainHigh, () => staffing.SetStaffPaused(member, false), 40));
        ForTheRole(side, member);
        Room(side);
        Leave(side, member);
    }

    /// Where several can do a job: how many of them are there.
    string Head(StaffRole role) => StaffRoles.MaxSlots(role) is > 1 and var most ? $"{StaffRoles.Name(role)} {Shop.Staff.Count(role)}/{most}" : StaffRoles.Name(role);

    /// A tap gives the player's own name.
    void NameSlot(RectNode foot, StaffSave member)
    {
        var slot = UIKit.Slot(foot, Color.White.With(0.7f));
        slot.Node.Name = "NameSlot";
        slot.TakesTouches = true;
        Lay(slot.Rect, 34, 24, 646, 84);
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

    /// Beside a name that can be written anew.
    public static void Pencil(Node parent, Vector2 at, float size)
    {
        var pencil = UIBuild.Anchor(UIBuild.Rect("Pencil", parent), RightMiddle, at, new Vector2(54, 14) * size);
        pencil.Pivot = Middle;
        pencil.Anchored = at;
        pencil.LocalRotation = Maths.Euler(0, 0, 45);
        Part(Palette.Ink, 0, 4, 7, 6);
        Part(Halo, 5, 2, 8, 10);
        Part(Palette.Mustard, 13, 0, 30, 14);
        Part(Palette.Coral, 43, 0, 11, 14);

        void Part(Color colour, float x, float y, float wide, float high) => Lay(Square("Part", pencil, colour).Rect, x * size, y * size, wide * size, high * size);
    }

    /// Those that count in the job; when these can't grow any more, also the one that a point is left for.
    static List<(int Skill, string? Does)> Rows(StaffSave member)
    {
        List<(int Skill, string? Does)> rows = [.. Skills.In(member.role)];
        if (Staff.Spendable(member) > 0 && rows.TrueForAll(row => Skills.Of(member, row.Skill) >= StaffRoles.MaxTrait))
            for (var skill = 0; skill < Skills.Count; skill++) if (!rows.Exists(row => row.Skill == skill)) rows.Add((skill, null));
        return rows;
    }

    /// What it does in this job stands below it. With a point to spend, a way to add one.
    void Skill(RectNode foot, StaffSave member, int skill, string? does, float y)
    {
        const float dot = 34, apart = 42, dots = 400;
        var value = Skills.Of(member, skill);
        Picture(foot, Skills.Icon(skill), 72, y + 38, 60);
        Say(foot, Skills.Name(skill), 32, 116, does == null ? y + 17 : y, 286, 42).Bold = true;
        if (does != null) Say(foot, does, SmallText, 116, y + 40, Staff.Spendable(member) > 0 ? 500 : 566, 38, SoftInk);
        var place = Lay(UIBuild.Rect($"Dots{skill}", foot), dots, does == null ? y + 17 : y, 5 * apart, 42);
        Skills.Dots(place, value, new(dot / 2, -21), apart, dot);
        if (value < StaffRoles.MaxTrait && Staff.Spendable(member) > 0) Beckon(Act(foot, $"Plus{skill}", "+", Palette.Coral, dots + 5 * apart + 4, y, 72, 70, () => Learn(member, skill), 42));
    }

    void Learn(StaffSave member, int skill)
    {
        staffing.Raise(member, skill);
        if (stand.Alive) stand.Act("Cheer");
    }

    /// How far they have come, and what they are paid for it.
    void LevelLine(RectNode foot, StaffSave member)
    {
        const float y = SkillTop + 3 * SkillPitch + 2;
        Say(foot, Tr.F("Seviye {0}", member.level), SmallText, 42, y, 140, 42);
        Bar(foot, member.xp / (float)StaffRoles.XpToNext(member.level), new(190, -y - 6), 150, Palette.Mint);
        Say(foot, Tr.F("Günlük maaş <b><color=#EE7B6A>{0}</color></b>", Money.Format(member.wage)), 30, 356, y, 324, 42, null, Align.Right);
    }

    /// What came of it today.
    string Did(StaffSave member)
    {
        return member.role switch
        {
            StaffRole.Stocker => Tr.F("Bugün {0} ürün dizdi", $"<b>{Shop.Kept.Count(Worker.DidKey(member))}</b>"),
            StaffRole.Janitor => Tr.F("Bugün {0} leke sildi", $"<b>{Shop.Kept.Count(Worker.DidKey(member))}</b>"),
            StaffRole.Clerk => Tr.F("Bugün harcanan {0}", Money.Whole(Shop.Staff.ClerkSpentToday)),
            _ => "",
        };
    }

    /// What can be set for some jobs, and what they wear; the largest button is what one mostly comes for.
    void ForTheRole(RectNode side, StaffSave member)
    {
        if (member.role == StaffRole.Cashier && Shop.Tills.All.Count > 1)
        {
            Title("Çalışacağı kasa");
            Row("Post", Shop.TillNames.NameOf(Shop.Tills.Posts.Till(member.till)), Palette.Cream, () =>
            {
                Shop.Tills.Posts.Next(member);
                Show(keep: true);
            });
        }
        if (member.role == StaffRole.Stocker && Shop.OpenFloors > 1)
        {
            Title("Çalışacağı kat");
            Row("FloorPost", FloorName(PostOf(member)), Palette.Cream, () => ShowFloorPicker(member));
        }
        if (member.role == StaffRole.Manager)
            Row("Auto", Tr.Get(Shop.Staff.AutoOrder ? "Otomatik sipariş: Açık" : "Otomatik sipariş: Kapalı"), Shop.Staff.AutoOrder ? Palette.Mint : Palette.Disabled, staffing.ToggleAutoOrder);
        if (member.role == StaffRole.Clerk) Budget(side);

        var loud = Shop.Staff.IsPaused(member) || Staff.Spendable(member) > 0;
        if (member.role is StaffRole.Clerk or StaffRole.Manager) Large("OrderRules", "Sipariş ayarları", staffing.OpenOrderRules);
        if (member.role == StaffRole.Barista) Large("BakeSettings", "Fırın ayarları", () => Shop.Bakery.OpenRules(() => Show(keep: true)));
        Large("Wardrobe", "Gardırop", () => Shop.Dressing.Open(() => Show(keep: true)));

        void Title(string text) => Sized(Line(side, Tr.Get(text), SmallText, SoftInk, Align.Center).Rect, 0, 34);
        void Row(string name, string text, Color colour, Action press) => Act(side, name, text, colour, SideWide, RowHigh, press, 32);

        void Large(string name, string text, Action press)
        {
            if (loud) Row(name, Tr.Get(text), Palette.Cream, press);
            else Act(side, name, Tr.Get(text), Palette.Coral, SideWide, MainHigh, press, 40);
            loud = true;
        }
    }

    /// What the clerk may spend a day.
    void Budget(RectNode side)
    {
        var staff = Shop.Staff;
        Sized(Line(side, Tr.F("Günlük bütçe <b>{0}</b>", Money.Whole(staff.ClerkBudget)), 30, align: Align.Center).Rect, 0, 38);
        var steps = Room(side, SideWide, 74);
        steps.Name = "Budget";
        Step("Less", "–", Palette.Sky, -1, 0);
        Step("More", "+", Palette.Mint, 1, (SideWide + 12) / 2);

        void Step(string name, string sign, Color colour, int way, float x)
        {
            var may = staff.ClerkBudgetStep(way) != staff.ClerkBudget;
            Act(steps, name, sign, may ? colour : Palette.Disabled, x, 0, (SideWide - 12) / 2, 74, () => staffing.StepClerkBudget(way), BigText).Interactable = may;
        }
    }

    /// For a while, or for good: that asks once more.
    void Leave(RectNode side, StaffSave member)
    {
        const float gap = 12, high = 78;
        var row = Sized(Row(side, gap), SideWide, high);
        if (!Shop.Staff.IsPaused(member)) Small("Break", "Molaya gönder", () => staffing.SetStaffPaused(member, true)).Interactable = Shop.Staff.CanPause;

        Button part = null!;
        var (sure, askedAt) = (false, 0f);
        part = Small("Part", "Yolları ayır", () =>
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

        Button Small(string name, string text, Action press)
        {
            var button = UIBuild.Quiet(Act(row, name, Tr.Get(text), Palette.Cream, 0, high, press, SmallText));
            var label = button.Node.Find<Label>()!;
            label.Color = SoftInk;
            UIBuild.Stretch(label.Rect, 5, 5, 2, 4);
            Wrapped(label, 20, SmallText, -24);
            return button;
        }
    }

    // A free place -------------------------------------------------------------------------------------------------------

    void Offer(RectNode foot, Place place)
    {
        var (role, level) = (place.Role, Shop.Progress.Level);
        var lockLevel = place.Kind == PlaceKind.Later ? LevelFor(role) : place.Kind == PlaceKind.Till && level < TillShopLevel ? TillShopLevel : 0;
        Say(foot, Head(role), BigText, 40, 22, 640, 76).Bold = true;
        Say(foot, StaffRoles.Job(role), 30, 42, 98, 640, 84, SoftInk, Align.TopLeft);
        var y = 204f;
        foreach (var (skill, does) in Skills.In(role))
        {
            Picture(foot, Skills.Icon(skill), 72, y + 38, 60);
            Say(foot, Skills.Name(skill), 32, 116, y, 566, 42).Bold = true;
            Say(foot, does, SmallText, 116, y + 40, 566, 38, SoftInk);
            y += 92;
        }

        var side = Lay(Column(foot, 14), Side, 22, SideWide, 772 - FootTop - 44);
        Room(side);
        var note = place.Kind == PlaceKind.Till ? Tr.Get("Her ek kasa bir kasiyer daha alır") : place.Kind == PlaceKind.Free ? Tr.Get(Shop.Staff.Employs(role) ? "Bir kişi daha alabilirsin" : "Bu iş sende") : null;
        if (note != null) Sized(Line(side, note, 32, align: Align.Center).Rect, 0, 84);
        if (lockLevel > 0)
        {
            var locked = Rounder(UIBuild.Panel("Locked", side, Palette.Ink, raycast: false), 44);
            UIBuild.Stretch(Fitted(UIBuild.Text("Text", locked.Node, Tr.F("Seviye {0} gerekir", lockLevel), PlainText, Palette.Cream)).Rect, 20, 20);
            Sized(locked.Rect, SideWide, 96);
        }
        else if (place.Kind == PlaceKind.Till) Main(Act(side, "TillShop", Tr.Get("Ek kasa koy"), Palette.Coral, SideWide, 128, staffing.OpenTillShop, 42));
        else
        {
            var hire = Main(Act(side, "JobBoard", Tr.F("{0} bul", role), Palette.Coral, SideWide, 128, () => staffing.ShowBoard(role), 42));
            Wrapped(hire.Node.Find<Label>()!, 26, 42, -14);
        }
        Room(side);
    }
}
