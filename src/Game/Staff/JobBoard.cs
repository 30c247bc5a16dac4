using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// The job board: today's three faces for a job on sheets of their own, and at which till a new cashier begins.
sealed class JobBoard(Hiring staffing) : HudPart(staffing.Shop)
{
    const float SheetWide = 532, SheetHigh = 760, Pitch = 558, Photo = 286;
    const float Follows = 0.09f, Lands = 0.28f;                           // seconds from one sheet to the next; of each

    static readonly Color feltPen = Color.Hex("FFF1B0");

    public void Show(StaffRole role)
    {
        var card = Hud.OpenModal(new(1760, 960));
        Head(Header(card, null, "", Palette.Sky), role);
        Hud.Close(card);
        var board = Cork(card, 30, 136, 1700, 796);
        var candidates = Shop.Staff.Candidates(role);
        var wanted = Shop.Staff.Wanted(role);
        for (var i = 0; i < candidates.Count; i++)
        {
            var paper = Pinned(board, 26 + Pitch * i, 18, SheetWide, SheetHigh, i);
            Fill(paper, candidates[i], candidates[i] == wanted);
            var sheet = paper.Parent!;
            sheet.Scale = new(0.7f);
            sheet.ScaleTo(1, Lands).Ease(Ease.OutBack).Delay(Follows * i).Real().With(sheet);
        }
    }

    void Head(RectNode header, StaffRole role)
    {
        var favour = Shop.Favours.Ready(Favours.JobBoard);
        var title = UIBuild.Text("JobTitle", header, Tr.F("Başvurular · {0}", StaffRoles.Name(role)), 56, OnBand(Palette.Sky), Align.Left);
        (title.Bold, title.Wrap) = (true, Wrap.None);
        UIBuild.Anchor(Fitted(title, 28).Rect, LeftMiddle, new(244, 0), new(favour ? 470 : 910, 72));
        UIKit.Heading(title, Palette.Sky);
        UIBuild.Anchor(UIBuild.Button("Back", header, Tr.Get("Geri"), Palette.Cream, 40, staffing.BackFromBoard).Rect, LeftMiddle, new(24, 0), new(190, 84));

        var renew = UIBuild.Button("Renew", header, Tr.F("Yeni adaylar · {0}", Money.Whole(Staff.RefreshCost)), Palette.Cream, 30, () => staffing.RenewBoard(role));
        FitLabel(renew, 20, 30);
        Sign(renew, Catalog.Coin);
        UIBuild.Anchor(renew.Rect, RightMiddle, new(-124, 0), new(360, 84));
        renew.Node.Add(new PurseWatch(Shop, () =>
        {
            renew.Interactable = Shop.Purse.CanAfford(Staff.RefreshCost);
            UIBuild.SetColour(renew, renew.Interactable ? Palette.Cream : Palette.Disabled);
        }));
        if (!favour) return;
        var ask = UIBuild.Button("RenewFavour", header, Shop.Favours.Label(Tr.Get("Yeni adaylar")), Palette.Cream, 30, () => staffing.AskAround(role));
        UIBuild.Anchor(ask.Rect, RightMiddle, new(-498, 0), new(430, 84));
        TwoLines(ask, 88);
        Sign(ask, Catalog.Icon("tea"));
    }

    /// What it takes, beside the words.
    static void Sign(Button button, Sprite? picture)
    {
        const float size = 52;
        Picture("Takes", button.Node, picture, LeftMiddle, new(40, 2), size);
        var words = button.Node.Find<Label>()!;
        words.Rect.OffsetMin = words.Rect.OffsetMin with { X = 40 + size / 2 + 4 };
    }

    /// A photo that says something, the name, and the skills that count in this job: the strongest is marked, with what it does there.
    void Fill(RectNode paper, StaffSave candidate, bool wanted)
    {
        var sheet = Padded(UIBuild.Stretch(Column(paper, 8)), 18, 18);
        Photograph(sheet, candidate, wanted);
        var name = Line(sheet, candidate.Shown, 48, align: Align.Center);
        name.Bold = true;
        Sized(name.Rect, 0, 60);

        Room(sheet);
        var skills = Skills.In(candidate.role);
        var best = skills.MaxBy(one => Skills.Of(candidate, one.Skill));
        foreach (var (skill, does) in skills) Skill(sheet, candidate, skill, skill == best.Skill ? does : null);
        Room(sheet);
        Sized(Line(sheet, Tr.F("Günlük maaş <b><color=#EE7B6A>{0}</color></b>", Money.Format(Shop.Staff.HireWage(candidate))), 34, align: Align.Center).Rect, 0, 48);
        var hire = Act(sheet, "Hire", Tr.Get("İşe al"), wanted ? Palette.Coral : Palette.Cream, 320, 94, () => staffing.Hire(candidate), 44);
        if (wanted) Main(hire);
    }

    /// `wanted`: a note on the photo says so.
    void Photograph(RectNode sheet, StaffSave candidate, bool wanted)
    {
        var photo = Rounder(UIBuild.Panel("Photo", sheet, UIKit.Lighter(Crew.Tag(candidate.role).Colour, 0.62f), raycast: false), 10).Rect;
        Sized(photo, 0, Photo);
        var face = UIBuild.Anchor(UIBuild.Rect("Portrait", photo), default, new(-6, 0), new(Photo + 6, Photo));
        if (Catalog.Look(candidate.look) is { } look) face.Add(new StaffPicture { Look = look, Uniform = Shop.Dressing.Uniform(candidate.role) });
        if (wanted)
        {
            var note = Lay(UIBuild.Rect("Wanted", photo), 246, Photo - 92, 240, 62);
            note.LocalRotation = Maths.Euler(0, 0, 4);
            PaperTag(note, Tr.Get("Tam bize göre"), Palette.Mustard, 0, 0, 240, 62);
        }
        if (candidate.Character is not { Length: > 0 } character) return;
        var says = UIKit.Bubble(photo, character, 30);
        Lay((RectNode)says.Node.Parent!, 280, 34, 202, 112);
        Wrapped(says, 20, 30, -16);
    }

    /// `does`: what it is good for, when it is the strongest.
    static void Skill(RectNode sheet, StaffSave candidate, int skill, string? does)
    {
        const float dot = 35, apart = 42;
        var strongest = does != null;
        var block = Sized(Column(sheet, -4), 0, strongest ? 94 : 50);
        var row = Sized(Padded(Row(block, 12), 10, 0), 0, 50);
        if (strongest)
        {
            block.Add(new Image { Color = feltPen, TakesTouches = false });
            block.LocalRotation = Maths.Euler(0, 0, 0.5f);
            Sized(Line(block, does!, SmallText, SoftInk, Align.Center).Rect, 0, 40);
        }
        Picture(row, Skills.Icon(skill), 44);
        var name = Line(row, Skills.Name(skill), 30);
        name.Bold = strongest;
        Sized(name.Rect, 0, 44);
        Skills.Dots(Room(row, 4 * apart + dot, 50), Skills.Of(candidate, skill), new(dot / 2, -25), apart, dot);
    }

    public void ShowPosts(StaffSave candidate, IReadOnlyList<int> posts)
    {
        const float wide = 560, high = 110, gap = 20;
        var card = Hud.OpenModal(new(1000, posts.Count * (high + gap) + 250));
        Header(card, "staff", Tr.Get("Çalışacağı kasa"), Palette.Sky);
        Hud.Close(card);
        var places = Body(Column(card, gap));
        foreach (var (i, post) in posts.Index())
            Act(places, $"Post{i}", Shop.TillNames.NameOf(Shop.Tills.Posts.Till(post)), i == 0 ? Palette.Mint : Palette.Cream, wide, high, () =>
            {
                staffing.HirePost = post;
                staffing.Hire(candidate);
            }, 40);
    }
}
