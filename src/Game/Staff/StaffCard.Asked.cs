using static Pennyway.CardKit;

namespace Pennyway;

/// What the staff card asks on cards of their own: on which storey a stocker works, and what somebody is called.
partial class StaffCard
{
    int PostOf(StaffSave stocker) => stocker.floor <= Shop.OpenFloors ? Math.Max(stocker.floor, 0) : 0;

    static string FloorName(int post) => post < 1 ? Tr.Get("Her kat") : ShopFloors.Heading(post - 1);

    void Back(RectNode card) => Hud.CloseThen(card, () => Show(keep: true));

    void ShowFloorPicker(StaffSave stocker)
    {
        const float High = 108, Gap = 16;
        Voice?.Click();
        var card = Hud.OpenModal(new(1000, (Shop.OpenFloors + 1) * (High + Gap) + 250));
        Header(card, "staff", Tr.Get("Çalışacağı kat"), Palette.Sky);
        Back(card);
        var floors = Body(Column(card, Gap));
        for (var i = 0; i <= Shop.OpenFloors; i++)
        {
            var (post, now) = (i, i == PostOf(stocker));
            Act(floors, $"Floor{i}", FloorName(i) + (now ? "  ✓" : ""), now ? Palette.Mint : Palette.Cream, 620, High, () => staffing.SetFloorPost(stocker, post), 40);
        }
    }

    public void ShowStaffName(StaffSave member)
    {
        var given = PeopleNames.Shown(member.name);
        var card = Hud.OpenModal(new(1500, 640));
        Header(card, "staff", Tr.Get("Personelin adı"), Palette.Sky);
        Back(card);
        var plate = Patch(card, "Plate", UIKit.Lighter(Crew.Tag(member.role).Colour, 0.68f), 40, 146, 200, 200, 34);
        if (Catalog.Look(member.look) is { } look) UIBuild.Stretch(UIBuild.Rect("Portrait", plate), 6, 6, 0, 6).Add(new StaffPicture { Look = look, Uniform = Shop.Dressing.Uniform(member.role) });
        Say(card, StaffRoles.Name(member.role), 30, 30, 352, 220, 44, SoftInk, Align.Center);

        var field = NameField(card, TopLeft, new(270, -160), new(880, 120), 14, given, member.Shown);
        Act(card, "Original", Tr.Get("Asıl adı"), PartingGrey, 1170, 170, 270, 100, () =>
        {
            if (field.Text == given) return;
            field.Text = given;
            Juice.Squash(field.Node, 0.06f, 0.22f);
            Voice?.Click();
        }, 34);
        Say(card, Tr.F("Asıl adı <b>{0}</b>. Senin verdiğin ad hiç değişmez.", given), 30, 270, 296, 1170, 70, SoftInk);
        Act(card, "Cancel", Tr.Get("Vazgeç"), Palette.Cream, 40, 490, 360, 120, () =>
        {
            Voice?.Click();
            Show(keep: true);
        }, 40);
        Act(card, "SaveName", Tr.Get("Kaydet"), Palette.Coral, 1040, 490, 420, 120, () => staffing.RenameStaff(member, field.Text), 46);
        field.Entered = name => staffing.RenameStaff(member, name);
    }
}
