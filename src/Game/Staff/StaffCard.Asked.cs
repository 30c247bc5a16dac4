/*
 * Asks two questions about a hired member on modals of their own: the storey a stocker works on
 * and the name somebody goes by. Both cards only collect the answer and hand it to staffing, which
 * carries it out; the cross and the cancel button lead back to the staff card through Show. A post
 * is 0 for all storeys and otherwise the storey's index plus one.
 */
using static Pennyway.CardKit;

namespace Pennyway;

// The staff card's questions on cards of their own: on which storey a stocker works, and what somebody is called.
partial class StaffCard
{
    /// <summary>
    /// A post on a storey that isn't open, or a negative one, reads as 0: with 2 open floors, 3
    /// becomes 0. The saved value isn't changed.
    /// </summary>
    int PostOf(StaffSave stocker) => stocker.floor <= Shop.OpenFloors ? Math.Max(stocker.floor, 0) : 0;

    /// <summary>
    /// Storeys count from 0 and posts from 1, so post 1 takes the heading of storey 0.
    /// </summary>
    static string FloorName(int post) => post < 1 ? Tr.Get("Her kat") : ShopFloors.Heading(post - 1);

    void BackToStaff(RectNode card) => Hud.AddCross(card, () => Show(keep: true));

    // The house with its storeys, the highest on top; below it, all of them.
    void ShowFloorPicker(StaffSave stocker)
    {
        const float width = 760;                                          // canvas units, as all here
        const float height = 112;
        const float gap = 12;
        const float pictureSize = 92;
        Voice?.Click();
        // One row more than there are open floors, for post 0: with 3 floors, 4 rows of 124 and
        // 200 for the rest make 696.
        var card = Hud.OpenModal(new(960, (Shop.OpenFloors + 1) * (height + gap) + 200));
        Header(card, "staff", Tr.Get("Çalışacağı kat"), Palette.Sky);
        BackToStaff(card);
        var floors = Body(Column(card, gap));
        for (var post = Shop.OpenFloors; post >= 0; post--) Storey(post, post == PostOf(stocker));

        // Takes post as a parameter, so each button keeps its own; a handler made straight in the
        // loop would share the counter, which has moved on by the time of a click.
        void Storey(int post, bool now)
        {
            var (name, color) = now ? (FloorName(post) + "  ✓", Palette.Mint) : (FloorName(post), Palette.Cream);
            var storey = Act(floors, $"Floor{post}", name, color, width, height, () => staffing.SetFloorPost(stocker, post), size: 40);
            var sells = post == 0 ? Catalog.Icon("home") : StoreyRail.RailPicture(Departments.FloorRail(post - 1));
            CardKit.Picture("Sells", storey.Node, sells, LeftMiddle, new(24 + pictureSize / 2, 4), pictureSize);
            // Starts the label at 132, clear of the picture, which ends at 116.
            storey.Node.Find<Label>()!.Rect.OffsetMin = new(40 + pictureSize, 0);
        }
    }

    public void ShowStaffName(StaffSave member)
    {
        // Made from the saved name and not the nickname, so the original stays on offer after a
        // renaming.
        var given = PeopleNames.DisplayName(member.name);
        var card = Hud.OpenModal(new(1400, 600));
        Header(card, "staff", Tr.Get("Adı ne olsun?"), Palette.Sky);
        BackToStaff(card);
        var body = Body(Column(card, 20));
        var who = Filling(Row(body, 30));
        var plate = Patch(who, "Plate", UIKit.Lighter(StaffRoles.Tag(member.role).Color, 0.68f), width: 230, height: 230, corner: 34);
        StaffPicture.Hang(UIBuild.Stretch(UIBuild.Rect("Portrait", plate), 6, 6, 0, 6), Shop, member);
        var told = Filling(Column(who, 14, Align.Left));
        var field = NameField(told, 124, 14, given, member.Shown);
        Line(told, Tr.F("Asıl adı <b>{0}</b>. Sen ne dersen adı o kalır.", given), 34, SoftInk);

        var ways = Filling(Row(body, 20), height: 116);
        Act(ways, "Cancel", Tr.Get("Vazgeç"), Palette.Cream, width: 340, 0, Cancel, size: 40);
        // Its own click only sounds; the name is saved by the save button or by entering the
        // field.
        Writes(Act(ways, "Original", Tr.Get("Asıl adı"), Palette.Cream, width: 340, 0, () => Voice?.Click(), size: 40), field, given);
        Space(ways);
        // Reads the field at the click, so later typing counts.
        Main(Act(ways, "SaveName", Tr.Get("Kaydet"), Palette.Coral, width: 420, 0, () => Save(field.Text), size: 48));
        field.Entered = Save;

        void Save(string name) => staffing.RenameStaff(member, name);

        void Cancel()
        {
            Voice?.Click();
            Show(keep: true);
        }
    }
}
