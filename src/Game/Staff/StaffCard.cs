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
            if (!fresh) Column(index, place);
            else UIBuild.Rect("Next", staffStrip).Add(new InTurn { Do = () => Column(index, place) });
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

    void Column(int index, (StaffRole Role, StaffSave? Member, StaffSlot Slot) place)
    {
        var (role, member, slot) = place;
        var level = Shop.Progress.Level;
        var column = Cell(staffStrip, $"Role{(int)role}_{index}");
        UIBuild.Anchor(column.Rect, new(0, 1), new(Beside + index * StaffPitch, -Beside), new(StaffColumn, StaffHeight));
        var open = StaffRoles.Unlocked(role, level);
        var title = Centred(column.Node, "Role", open && member == null && slot != StaffSlot.Later ? Tr.F("İşe al: {0}", StaffRoles.Name(role)) : open ? Head(role) : StaffRoles.Name(role), 40, Palette.Coral, -16, new(520, 52));
        (title.Wrap, title.AutoSize, title.MinSize, title.MaxSize) = (Wrap.None, true, 28, 40);

        if (member != null) MemberColumn(column, member);
        else if (!open) RoleCard(column, role, StaffRoles.UnlockLevel(role), null);
        else if (slot == StaffSlot.Free) RoleCard(column, role, 0, Tr.Get("Bir kişi daha alabilirsin"));
        else if (slot == StaffSlot.Later) RoleCard(column, role, StaffRoles.SlotLevel(role, Shop.Staff.Count(role)), null);
        else if (slot == StaffSlot.Till) RoleCard(column, role, level >= TillShopLevel ? 0 : TillShopLevel, Tr.Get("Her ek kasa bir kasiyer daha alır"), tillShop: true);
        else RoleCard(column, role, 0, null);
    }

    /// With how many there are, and how many there can ever be.
    string Head(StaffRole role) => StaffRoles.MaxSlots(role) < 2 ? StaffRoles.Name(role) : $"{StaffRoles.Name(role)}  <size=75%>{Shop.Staff.Count(role)}/{StaffRoles.MaxSlots(role)}</size>";

    // A free place -------------------------------------------------------------------------------------------------------

    /// `lockLevel` above 0: the place opens then.
    void RoleCard(Image column, StaffRole role, int lockLevel, string? note, bool tillShop = false)
    {
        var open = lockLevel < 1;
        var faint = open ? 1 : 0.7f;
        if (!open) column.Color = Later;
        var (colour, icon) = Crew.Tag(role);
        var plate = Rounder(UIBuild.Panel("Plate", column.Node, UIKit.Lighter(colour, 0.7f).With(open ? 1 : 0.55f), raycast: false), 34);
        UIBuild.Anchor(plate.Rect, TopMiddle, new(0, -PersonTop), new(StaffColumn - 2 * Edge, 164));
        Picture("Halo", plate.Node, Catalog.Disc, Middle, default, 150).Color = Color.White.With(open ? 0.6f : 0.3f);
        Picture("Icon", plate.Node, Catalog.Icon(icon), Middle, default, 128).Alpha = open ? 1 : 0.4f;
        Wrapped(Centred(column.Node, "Job", StaffRoles.Job(role), 30, Palette.Ink.With(0.85f * faint), -250, new(500, 100)), 22, 30, -12);
        Effects(column, role, open, faint);

        if (open)
        {
            if (note != null) Foot("Note", note, 30, 128, 1);
            else Foot("Empty", Tr.Get("Bu iş sende"), 34, 128, 1);
            var face = loud ? Palette.Cream : Palette.Coral;
            loud = true;
            var go = tillShop
                ? UIBuild.Button("TillShop", column.Node, Tr.Get("Ek kasa koy"), face, 42, staffing.OpenTillShop)
                : UIBuild.Button("JobBoard", column.Node, Tr.Get("İş ilanları"), face, 42, () =>
                {
                    RememberStaffScroll();
                    staffing.ShowBoard(role);
                });
            UIBuild.Anchor(go.Rect, new(0.5f, 0), new(0, 18), new(360, 100));
            return;
        }
        var locked = UIBuild.Panel("Locked", column.Node, Palette.Ink, raycast: false);
        UIBuild.Anchor(locked.Rect, new(0.5f, 0), new(0, 26), new(400, 84));
        UIBuild.Stretch(UIBuild.Text("Text", locked.Node, Tr.F("Seviye {0} gerekir", lockLevel), 36, Palette.Cream).Rect, 14, 14);
        if (note != null) Foot("Note", note, 30, 128, 0.8f);

        void Foot(string name, string text, float size, float y, float alpha)
        {
            var line = UIBuild.Text(name, column.Node, text, size, Palette.Ink.With(alpha));
            (line.AutoSize, line.MinSize, line.MaxSize) = (true, 22, size);
            UIBuild.Anchor(line.Rect, new(0.5f, 0), new(0, y), new(500, 48));
        }
    }

    /// What each trait does in this job.
    void Effects(Image column, StaffRole role, bool open, float faint)
    {
        const float high = 222, widest = 94;
        var rows = Skills.In(role);
        if (rows.Length == 0) return;
        var pitch = MathF.Min(widest, high / rows.Length);
        var well = UIKit.Well(column.Node, open ? UIKit.WellTint : Color.White.With(0.45f));
        well.TakesTouches = false;
        UIBuild.Anchor(well.Rect, new(0.5f, 1), new(0, -356), new(500, rows.Length * pitch + 16));
        for (var i = 0; i < rows.Length; i++)
        {
            var (skill, does) = rows[i];
            var top = -8 - pitch * i;
            Picture("Icon", well.Node, Skills.Icon(skill), new(0, 1), new(46, top - pitch / 2), 50).Alpha = open ? 1 : 0.6f;
            var text = UIBuild.Text($"Trait{skill}", well.Node, $"<b>{Skills.Name(skill)}</b>  {does}", 28, Palette.Ink.With(faint), Align.Left);
            UIBuild.Anchor(text.Rect, new(0, 1), new(86, top), new(398, pitch));
            Wrapped(text, 22, 28, -14);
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
