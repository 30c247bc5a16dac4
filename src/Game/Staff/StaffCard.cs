using static Pennyway.CardKit;

namespace Pennyway;

/// The staff card: a column for everybody who works here and for every place that is still free.
sealed partial class StaffCard(Hiring staffing) : HudPart(staffing.Shop)
{
    const float StaffColumn = 548, StaffPitch = 570, StaffArea = 2 * StaffPitch + StaffColumn, StaffHeight = 786, Beside = 8;           // the last: room for a column's shadow
    const int MostTills = 4;
    public const int TillShopLevel = 12;

    enum StaffSlot { Member, First, Free, Later, Till }

    readonly List<(Label Line, StaffSave Member)> staffStatus = [];
    RectNode? staffStrip, staffModal;
    float staffScrolled;
    bool loud;                                                            // one button is
    bool fresh = true;                                                    // never shown: its columns come one by one while the card opens

    public bool Up => staffModal.Alive && staffModal == Hud.OpenCard;

    public void Show(bool keepScroll = false, StaffSave? before = null)
    {
        RememberStaffScroll();
        if (!keepScroll) staffScrolled = 0;
        var card = Hud.OpenModal(new(1760, 960));
        staffModal = Hud.OpenCard;
        staffStatus.Clear();
        loud = false;

        var header = Header(card, "staff", Tr.Get("Personel"), Palette.Sky);
        var wages = UIBuild.Text("Wages", header, Shop.Staff.Wages < 1 ? Tr.Get("Herkes işini kendisi yapıyor") : Tr.F("Günlük maaşlar <b>{0}</b>", Money.Format(Shop.Staff.Wages)),
            34, OnBand(Palette.Sky), Align.Right);
        UIBuild.Anchor(wages.Rect, new(1, 0.5f), new(-130, 0), new(800, 56));
        FitBesideTitle(wages, Shop.Dressing.Door(header, () => Show(keepScroll: true)));
        Hud.Close(card);

        var columns = StaffColumns();
        var wide = columns.Count * StaffPitch - (StaffPitch - StaffColumn);
        if (!keepScroll && columns.FindIndex(column => before != null ? column.Member == before : Staff.Spendable(column.Member) > 0) is > 0 and var learner) staffScrolled = -Math.Max(0, learner * StaffPitch + StaffColumn - StaffArea);
        staffStrip = ScrollRow("Roles", card, new(36 - Beside, -140 + Beside), new(StaffArea + 2 * Beside, StaffHeight + 2 * Beside), wide + 2 * Beside, StaffArea / 2 + Beside - staffScrolled, StaffPitch);
        if (fresh) staffStrip.Add(new InTurn { Do = static () => { } });     // the first frame has enough to do
        for (var i = 0; i < columns.Count; i++)
        {
            var (index, place) = (i, columns[i]);
            if (!fresh) Place(index, place);
            else UIBuild.Rect("Next", staffStrip).Add(new InTurn { Do = () => Place(index, place) });
        }
        fresh = false;
        if (Shop.Staff.Members.Count == 0) return;
        var refresh = new Sequence();
        refresh.Wait(1).Call(RefreshStaffStatus);
        refresh.Loop().Real().With(card);
    }

    List<(StaffRole Role, StaffSave? Member, StaffSlot Slot)> StaffColumns()
    {
        List<(StaffRole, StaffSave?, StaffSlot)> columns = [];
        var staff = Shop.Staff;
        foreach (var role in StaffRoles.Offered)
        {
            foreach (var member in staff.Members) if (member.role == role) columns.Add((role, member, StaffSlot.Member));
            if (staff.Count(role) == 0) columns.Add((role, null, StaffSlot.First));
            else if (staff.HasRoomFor(role)) columns.Add((role, null, StaffSlot.Free));
            else if (role == StaffRole.Cashier && Shop.Tills.All.Count < MostTills) columns.Add((role, null, StaffSlot.Till));
            else if (role == StaffRole.Stocker && StaffRoles.SlotLevel(role, staff.Count(role)) > 0) columns.Add((role, null, StaffSlot.Later));
        }
        foreach (var member in staff.Members) if (!StaffRoles.Offered.Contains(member.role)) columns.Add((member.role, member, StaffSlot.Member));
        return columns;
    }

    void Place(int index, (StaffRole Role, StaffSave? Member, StaffSlot Slot) place)
    {
        var (role, member, slot) = place;
        var level = Shop.Progress.Level;
        var tile = Cell(staffStrip, $"Role{(int)role}_{index}");
        UIBuild.Anchor(tile.Rect, TopLeft, new(Beside + index * StaffPitch, -Beside), new(StaffColumn, StaffHeight));
        var column = Padded(UIBuild.Stretch(Column(tile.Node, 12)), Edge, 16);
        var open = StaffRoles.Unlocked(role, level);
        var title = Line(column, open && member == null && slot != StaffSlot.Later ? Tr.F("İşe al: {0}", StaffRoles.Name(role)) : open ? Head(role) : StaffRoles.Name(role), 40, Palette.Coral, Align.Center);
        title.Wrap = Wrap.None;
        Sized(title.Rect, 0, 50);

        if (member != null) FillMember(column, member);
        else if (!open) FillPlace(tile, column, role, StaffRoles.UnlockLevel(role), null);
        else if (slot == StaffSlot.Free) FillPlace(tile, column, role, 0, Tr.Get("Bir kişi daha alabilirsin"));
        else if (slot == StaffSlot.Later) FillPlace(tile, column, role, StaffRoles.SlotLevel(role, Shop.Staff.Count(role)), null);
        else if (slot == StaffSlot.Till) FillPlace(tile, column, role, level >= TillShopLevel ? 0 : TillShopLevel, Tr.Get("Her ek kasa bir kasiyer daha alır"), tillShop: true);
        else FillPlace(tile, column, role, 0, null);
    }

    /// With how many there are, and how many there can ever be.
    string Head(StaffRole role) => StaffRoles.MaxSlots(role) < 2 ? StaffRoles.Name(role) : $"{StaffRoles.Name(role)}  <size=75%>{Shop.Staff.Count(role)}/{StaffRoles.MaxSlots(role)}</size>";

    // A free place -------------------------------------------------------------------------------------------------------

    /// `lockLevel` above 0: the place opens then.
    void FillPlace(Image tile, RectNode column, StaffRole role, int lockLevel, string? note, bool tillShop = false)
    {
        var open = lockLevel < 1;
        var faint = open ? 1 : 0.7f;
        if (!open) tile.Color = Later;
        var (colour, icon) = Crew.Tag(role);
        var plate = Rounder(UIBuild.Panel("Plate", column, UIKit.Lighter(colour, 0.7f).With(open ? 1 : 0.55f), raycast: false), 34);
        Sized(plate.Rect, 0, 164);
        Picture("Halo", plate.Node, Catalog.Disc, Middle, default, 150).Color = Color.White.With(open ? 0.6f : 0.3f);
        Picture("Icon", plate.Node, Catalog.Icon(icon), Middle, default, 128).Alpha = open ? 1 : 0.4f;
        Sized(Line(column, StaffRoles.Job(role), 30, Palette.Ink.With(0.85f * faint), Align.Center).Rect, 0, 100);
        Effects(column, role, open, faint);
        Room(column);

        if (note != null || open) Sized(Line(column, note ?? Tr.Get("Bu iş sende"), 30, Palette.Ink.With(open ? 1 : 0.8f), Align.Center).Rect, 0, 48);
        if (!open)
        {
            var locked = UIBuild.Panel("Locked", column, Palette.Ink, raycast: false);
            UIBuild.Stretch(Fitted(UIBuild.Text("Text", locked.Node, Tr.F("Seviye {0} gerekir", lockLevel), 36, Palette.Cream)).Rect, 14, 14);
            Sized(locked.Rect, 400, 84);
            return;
        }
        var face = loud ? Palette.Cream : Palette.Coral;
        loud = true;
        if (tillShop) Act(column, "TillShop", Tr.Get("Ek kasa koy"), face, 360, 100, staffing.OpenTillShop, 42);
        else Act(column, "JobBoard", Tr.Get("İş ilanları"), face, 360, 100, () =>
        {
            RememberStaffScroll();
            staffing.ShowBoard(role);
        }, 42);
    }

    /// What each skill does in this job.
    static void Effects(RectNode column, StaffRole role, bool open, float faint)
    {
        const float row = 70;
        var skills = Skills.In(role);
        if (skills.Length == 0) return;
        var well = UIKit.Well(column, open ? UIKit.WellTint : Color.White.With(0.45f));
        well.TakesTouches = false;
        Sized(well.Rect, 0, skills.Length * row + 20);
        var rows = Padded(UIBuild.Stretch(Column(well.Node, 0)), 18, 10);
        foreach (var (skill, does) in skills)
        {
            var line = Sized(Row(rows, 16), 0, row);
            Picture(line, Skills.Icon(skill), 50).Alpha = open ? 1 : 0.6f;
            Sized(Line(line, $"<b>{Skills.Name(skill)}</b>  {does}", 28, Palette.Ink.With(faint)).Rect, 0, row);
        }
    }

    // Coming back --------------------------------------------------------------------------------------------------------

    void RememberStaffScroll()
    {
        if (Up && staffStrip.Alive) staffScrolled = Math.Min(0, staffStrip.Anchored.X);
    }

    void BackToStaff(RectNode card) => Hud.CloseThen(card, () => Show(keepScroll: true));

    void RefreshStaffStatus()
    {
        foreach (var (line, member) in staffStatus) if (line.Alive && staffing.Crew?.StatusLine(member) is { } now && now != line.Text) line.Text = now;
    }
}
