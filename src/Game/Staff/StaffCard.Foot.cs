using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

// The staff card's part below the row: what somebody can, their day on a slip of paper,
// and at the foot what to do about it; or what a free place is for.
partial class StaffCard
{
    const float DeedHeight = 90;                                          // of the buttons at the foot

    // Somebody who works here --------------------------------------------------------------------------------------------

    void Tell(RectNode foot, StaffSave member)
    {
        const float slipWidth = 424;
        var upper = Filling(Row(foot, 26));
        var person = Filling(Column(upper, 4, Align.TopLeft));
        NameSlot(person, member);
        Remark(person, member);
        foreach (var (skill, does) in Rows(member)) Skill(person, skill, does, member);

        var slip = Patch(upper, "Slip", PolaroidWhite, slipWidth, 0, 22);
        Pin(slip, 30);
        var day = UIBuild.Stretch(Column(slip, 6, Align.Center), 20, 16, 12, 26);
        Space(day);
        Day(day, member);
        ForTheRole(day, member);
        Space(day);
        Deeds(Filling(Row(foot, 14), DeedHeight), member);
    }

    // Where several can do a job: how many of them are there.
    string Head(StaffRole role) =>
        StaffRoles.MaxSlots(role) is > 1 and var most ? $"{StaffRoles.Name(role)} {Shop.Staff.Count(role)}/{most}" : StaffRoles.Name(role);

    // A tap gives the player's own name.
    void NameSlot(RectNode person, StaffSave member)
    {
        const float size = 54, smallest = 30;
        var slot = UIKit.Slot(person, Color.White.With(0.7f));
        slot.Node.Name = "NameSlot";
        slot.TakesTouches = true;
        Filling(slot.Rect, height: 74);
        var name = UIBuild.Text("Name", slot.Node, member.Shown, size, Palette.Ink, Align.Left);
        name.Rich = false;
        name.Bold = true;
        (name.AutoSize, name.MinSize, name.MaxSize) = (true, smallest, size);
        UIBuild.Stretch(name.Rect, 24, 80, 4, 6);
        Pencil(slot.Node, new(-42, 0), 1);
        Tappable(slot, () =>
        {
            Voice?.Click();
            ShowStaffName(member);
        });
    }

    // What there is to learn, and how often, or else what they are like.
    static void Remark(RectNode person, StaffSave member)
    {
        var points = Staff.Spendable(member);
        if (points > 0) Say($"<b>{Tr.Get("Bir becerisini geliştir!")} ×{Number(points)}</b>", UIKit.DeepShade(Palette.Coral));
        else if (Staff.KnowsAll(member)) Say(Tr.Get("Elinden her iş geliyor"), StaffStatusInk);
        else if (member.Character != "") Say(member.Character, SoftInk);

        void Say(string text, Color ink) => Filling(Line(person, text, 34, ink).Rect, height: 42);
    }

    // Those that count in the job; when these can't grow any more, also the one that a point is left for.
    static List<(int Skill, string Does)> Rows(StaffSave member)
    {
        List<(int Skill, string Does)> rows = [.. Skills.In(member.role)];
        if (Staff.Spendable(member) < 1 || rows.Exists(row => Skills.Of(member, row.Skill) < StaffRoles.MostSkill)) return rows;
        for (var skill = 0; skill < Skills.Count; skill++)
            if (!rows.Exists(row => row.Skill == skill)) rows.Add((skill, Tr.Get("kendi keyfi için")));
        return rows;
    }

    // What it does in this job stands below it. Of a member also how good they are, and with a point to spend a way to add one.
    void Skill(RectNode told, int skill, string does, StaffSave? member = null)
    {
        const float dot = 34, apart = 42;
        var row = Filling(Row(told, 18));
        Picture(row, Skills.Icon(skill), 64);
        var words = Filling(Column(row, 0, Align.Left));
        var head = Filling(Row(words, 14), height: 38);
        var name = Line(head, Skills.Name(skill), 34);
        name.Bold = true;
        Filling(name.Rect);
        Line(words, does, 30, SoftInk);
        if (member == null) return;
        var value = Skills.Of(member, skill);
        Skills.Dots(Space(head, 4 * apart + dot, dot), value, new(dot / 2, -dot / 2), apart, dot);
        if (value >= StaffRoles.MostSkill || Staff.Spendable(member) < 1) return;
        Beckon(Act(row, $"Plus{skill}", "+", Palette.Coral, width: 72, height: 70, () => Learn(member, skill), size: 42));
    }

    void Learn(StaffSave member, int skill)
    {
        staffing.Raise(member, skill);
        if (stand.Alive) stand.Act("Cheer");
    }

    // How far they have come, what they are paid for it, and what came of it today.
    void Day(RectNode slip, StaffSave member)
    {
        var level = Filling(Row(slip, 14));
        LevelStar(level, member.level, 66);
        var job = Filling(Column(level, 4, Align.Left));
        var head = Line(job, Head(member.role), 34);
        head.Bold = true;
        Filling(head.Rect, height: 40);
        Filling(UIKit.Bar(job, Palette.Mint, out var inside), height: 24);
        UIKit.SetBar(inside, member.xp / (float)StaffRoles.XpToNext(member.level));
        Fact(slip, Catalog.Coin, Tr.F("Yevmiyesi <b><color=#EE7B6A>{0}</color></b>", Money.Format(member.wage)));
        today = DidToday(member) is { } did ? Fact(slip, Catalog.Icon(StaffRoles.Tag(member.role).Icon), did) : null;
    }

    string? DidToday(StaffSave member) => member.role switch
    {
        StaffRole.Stocker => Tr.F("Bugün {0} ürün dizdi", $"<b>{Shop.Kept.Count(Worker.DidKey(member))}</b>"),
        StaffRole.Janitor => Tr.F("Bugün {0} leke sildi", $"<b>{Shop.Kept.Count(Worker.DidKey(member))}</b>"),
        StaffRole.Clerk => Tr.F("Bugün harcanan {0}", Money.Whole(Shop.Staff.ClerkSpentToday)),
        _ => null,
    };

    static Label Fact(RectNode slip, Sprite? picture, string text)
    {
        var fact = Filling(Row(slip, 14));
        Picture(fact, picture, 54);
        return Line(fact, text, 30);
    }

    // What can be set for some jobs.
    void ForTheRole(RectNode slip, StaffSave member)
    {
        var role = member.role;
        if (role == StaffRole.Cashier && Shop.Tills.All.Count > 1)
            Post("Çalışacağı kasa", "Post", Shop.TillNames.NameOf(Shop.Tills.Posts.Till(member.till)), () =>
            {
                Shop.Tills.Posts.MoveOn(member);
                Show(keep: true);
            });
        if (role == StaffRole.Stocker && Shop.OpenFloors > 1)
            Post("Çalışacağı kat", "FloorPost", FloorName(PostOf(member)), () => ShowFloorPicker(member));
        if (role == StaffRole.Manager)
        {
            var on = Shop.Staff.AutoOrder;
            var text = Tr.Get(on ? "Siparişler ekipte" : "Siparişler sende");
            AddWide("Auto", text, on ? Palette.Mint : Palette.Disabled, staffing.ToggleAutoOrder);
        }
        if (role == StaffRole.Clerk) Budget(slip);

        void Post(string title, string name, string text, Action press)
        {
            Line(slip, Tr.Get(title), SmallText, SoftInk, Align.Center);
            AddWide(name, text, Palette.Cream, press);
        }

        void AddWide(string name, string text, Color color, Action press) => Act(slip, name, text, color, 0, height: 78, press, size: 32);
    }

    // What the clerk may spend a day.
    void Budget(RectNode slip)
    {
        var staff = Shop.Staff;
        Line(slip, Tr.F("Günlük bütçe <b>{0}</b>", Money.Whole(staff.ClerkBudget)), 30);
        var steps = Filling(Row(slip, 12), height: 74);
        Step("Less", "–", Palette.Sky, -1);
        Step("More", "+", Palette.Mint, 1);

        void Step(string name, string sign, Color color, int way)
        {
            var may = staff.ClerkBudgetStep(way) != staff.ClerkBudget;
            Act(steps, name, sign, may ? color : Palette.Disabled, 0, 0, () => staffing.StepClerkBudget(way), BigText).Interactable = may;
        }
    }

    // What they do next: the last button is what one mostly comes for, and loud unless somebody waits to be called back.
    void Deeds(RectNode row, StaffSave member)
    {
        var rests = Shop.Staff.IsPaused(member);
        Part(row, member);
        if (rests) UIBuild.SetColor(Main(Deed("Break", "İşe çağır", "sun", () => staffing.SetStaffPaused(member, false))), Palette.Coral);
        else Deed("Break", "Molaya gönder", "moon", () => staffing.SetStaffPaused(member, true)).Interactable = Shop.Staff.CanPause;
        var last = Deed("Wardrobe", "Gardırop", "hanger", () => OpenWardrobe(member));
        if (member.role is StaffRole.Clerk or StaffRole.Manager)
            last = Deed("OrderRules", "Sipariş ayarları", "clipboard", staffing.OpenOrderRules);
        if (member.role == StaffRole.Barista)
            last = Deed("BakeSettings", "Fırın ayarları", "oven", () => Shop.Bakery.OpenRules(() => Show(keep: true)));
        if (Staff.Spendable(member) < 1 && !rests) UIBuild.SetColor(last, Palette.Coral);

        Button Deed(string name, string text, string icon, Action press)
        {
            var button = Act(row, name, Tr.Get(text), Palette.Cream, 0, 0, press);
            WrapText(button.Node.Find<Label>()!, 24, 32, -18);
            return AsItsWords(Pictured(button, Catalog.Icon(icon), 60));
        }
    }

    // As wide as its words ask for in two lines, beside the others.
    static Button AsItsWords(Button button)
    {
        const float besideWords = 110;                                    // its picture and its ends
        const float longerLine = 0.6f;                                    // of the words, when they stand in two
        var label = button.Node.Find<Label>()!;
        var longestWord = label.Text.Split(' ').Max(word => label.Preferred(word).X);
        Sized(button.Rect, 0, 0, share: besideWords + MathF.Max(longerLine * label.Preferred(label.Text).X, longestWord));
        return button;
    }

    // While it asks once more, no other button is loud.
    void Part(RectNode row, StaffSave member)
    {
        var part = AsksFirst(Act(row, "Part", Tr.Get("Vedalaş"), Palette.Cream, 0, 0, () => staffing.Fire(member), size: 30), Hush);
        AsItsWords(UIBuild.Quiet(part));
        part.Node.Find<Label>()!.Color = SoftInk;

        void Hush()
        {
            foreach (var deed in row.Children) UIBuild.SetColor(deed.Get<Button>(), Palette.Cream);
        }
    }

    // A free place -------------------------------------------------------------------------------------------------------

    void Offer(RectNode foot, Place place)
    {
        var role = place.Role;
        Line(foot, Head(role), BigText).Bold = true;
        Line(foot, StaffRoles.Job(role), 40, SoftInk);
        var below = Filling(Row(foot, 24));
        var skills = Filling(Column(below, 0, Align.Left));
        foreach (var (skill, does) in Skills.In(role)) Skill(skills, skill, does);

        var ask = Sized(Column(below, 20, Align.Bottom), 410, 0);
        if (WhyFree(place) is { } why) Line(ask, why, 34, align: Align.Center);
        if (OpensAt(place) is > 0 and var level) ShowLocked(ask, level);
        else if (place.Kind == PlaceKind.Till) Fill("TillShop", Tr.Get("Ek kasa koy"), staffing.OpenTillShop);
        else WrapText(Fill("JobBoard", Tr.F("{0} bul", role), () => staffing.ShowBoard(role)).Node.Find<Label>()!, 26, 42, -14);
        if (Shop.Staff.Members.Count == 0)                                // later everybody who works here leads there
        {
            var wardrobe = Act(ask, "Wardrobe", Tr.Get("Gardırop"), Palette.Cream, 0, height: 90, () => OpenWardrobe(), size: 32);
            Pictured(wardrobe, Catalog.Icon("hanger"), 60);
        }

        Button Fill(string name, string text, Action press) => Main(Act(ask, name, text, Palette.Coral, 0, height: 128, press, size: 42));
    }

    void OpenWardrobe(StaffSave? who = null) => Shop.Dressing.Open(() => Show(keep: true), who: who);

    string? WhyFree(Place place) => place.Kind switch
    {
        PlaceKind.Till => Tr.Get("Her ek kasa bir kasiyer daha alır"),
        PlaceKind.Free => Tr.Get(Shop.Staff.Employs(place.Role) ? "Bir kişi daha alabilirsin" : "Bu iş sende"),
        _ => null,
    };

    // The level that a place waits for; 0: it can be filled now.
    int OpensAt(Place place) => place.Kind switch
    {
        PlaceKind.Later => LevelFor(place.Role),
        PlaceKind.Till when Shop.Progress.Level < TillShopLevel => TillShopLevel,
        _ => 0,
    };

    static void ShowLocked(RectNode ask, int level)
    {
        var locked = Rounder(UIBuild.Panel("Locked", ask, Palette.Ink, raycast: false), 44);
        var text = UIBuild.Text("Text", locked.Node, Tr.F("Ustalık {0} ister", level), PlainText, Palette.Cream);
        UIBuild.Stretch(Fitted(text).Rect, 20, 20);
        Filling(locked.Rect, height: 104);
    }
}
