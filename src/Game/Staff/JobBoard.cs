/*
 * Builds two cards: the board with a job's candidates, and the choice between free tills for a new
 * cashier. Nothing is decided here: the buttons call Hiring, which hires, takes the money or finds
 * new faces, and opens the board again when the faces have changed, so a card is built anew and
 * not updated. For a cashier Hiring.Hire may come back to ShowPosts; the choice made there is
 * stored in HirePost and Hire is called a second time with it. Each sheet is filled by Fill, which
 * leaves the photo to Photograph and the rows to Skill.
 */
using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>The job board: today's three faces for a job on sheets of their own, and at which till a new cashier begins.</summary>
sealed class JobBoard(Hiring staffing) : HudPart(staffing.Shop)
{
    const float SheetWidth = 532;                                         // canvas units, as all here
    const float SheetHeight = 760;
    const float SheetPitch = 558;                                         // from one sheet to the next
    const float PhotoSize = 262;
    const float IdleSkillAlpha = 0.55f;                                   // how clearly a skill shows that this job has no use for
    const float SheetsApart = 0.09f;                                      // seconds from one sheet to the next
    const float LandSeconds = 0.28f;                                      // seconds of each

    static readonly Color feltPen = Color.Hex("FFF1B0");

    /// <summary>
    /// Reads the candidates afresh at each call, which is how renewed faces get onto the board. The
    /// cross leads back to the staff card.
    /// </summary>
    public void Show(StaffRole role)
    {
        var card = Hud.OpenModal(new(1760, 960));
        NewFaces(Header(card, StaffRoles.Tag(role).Icon, StaffRoles.Name(role), Palette.Sky), role);
        Hud.AddCross(card, staffing.BackFromBoard);
        var board = Cork(card, 30, 136, 1700, 796);
        var candidates = Shop.Staff.Candidates(role);
        var wanted = Shop.Staff.Wanted(role);
        for (var i = 0; i < candidates.Count; i++)
        {
            // The pitch leaves 558 − 532 = 26 between sheets, as much as before the first. Three
            // of them end at 26 + 2 × 558 + 532 = 1674 on a cork 1700 wide, so there is no room
            // for a fourth.
            var paper = Pinned(board, 26 + SheetPitch * i, 18, SheetWidth, SheetHeight, i);
            Fill(paper, candidates[i], candidates[i] == wanted);
            // The third sheet starts after 0.18 seconds and lies still after 0.46.
            Settle(paper.Parent!, LandSeconds, SheetsApart * i);
        }
    }

    // The ways to other faces, for money or over a cup of tea.
    void NewFaces(RectNode header, StaffRole role)
    {
        const float byTea = 480, paid = 340, rowHeight = 88, gap = 12;
        var favour = Shop.Favours.Ready(Favours.JobBoard);
        // 480 + 12 + 340 = 832 when a favour is ready, otherwise 340 for the paid way alone.
        var ways = favour ? byTea + gap + paid : paid;
        var row = UIBuild.Anchor(Row(header, gap), RightMiddle, new(-104, 0), new(ways, rowHeight));
        if (favour)
        {
            var words = Shop.Favours.Label(Tr.Get("Yeni adaylar"));
            TwoLines(Way("RenewFavour", byTea, words, Catalog.Icon("tea"), () => staffing.AskAround(role)), 88);
        }
        var price = Tr.F("Yeni adaylar · {0}", Money.Whole(Staff.RefreshCost));
        var renew = Way("Renew", paid, price, Catalog.Coin, () => staffing.RenewBoard(role));
        // Ties the button to the purse, so that it can be pressed only while the money is there.
        // RenewBoard still goes by what Spend answers.
        renew.Node.Add(FigureWatch.Purse(Shop, () =>
        {
            renew.Interactable = Shop.Purse.CanAfford(Staff.RefreshCost);
            UIBuild.SetColor(renew, renew.Interactable ? Palette.Cream : Palette.Disabled);
        }));

        var title = header.Child("Title")!.Get<Label>()!;
        // What the title can't have: its own left offset, the buttons, the 104 kept free at the
        // right end and a gap on both sides of the buttons. With both ways that is 960 and the
        // offset, so a long job name has to shrink to fit and not run under them.
        var taken = title.Rect.Anchored.X + ways + 104 + 2 * gap;
        title.Rect.SizeDelta = title.Rect.SizeDelta with { X = header.Area.Width - taken };
        Fitted(title, 28);

        Button Way(string name, float wide, string text, Sprite? picture, Action press)
        {
            var button = Pictured(Act(row, name, text, Palette.Cream, wide, rowHeight, press, 30), picture);
            WrapText(button.Node.Find<Label>()!, 20, 30, -18);
            return button;
        }
    }

    // A photo that says something, the name, and the skills: of those that count in this job the strongest is marked, with what it does
    // there. The others are paid for too, and show faintly.
    void Fill(RectNode paper, StaffSave candidate, bool wanted)
    {
        var sheet = Padded(UIBuild.Stretch(Column(paper, 4)), 18, 18);
        Photograph(sheet, candidate, wanted);
        var name = Line(sheet, candidate.Shown, 48, align: Align.Center);
        name.Bold = true;
        Filling(name.Rect, height: 60);

        Space(sheet);
        var skills = Skills.In(candidate.role);
        // Between equals MaxBy takes the first, so with 4 and 4 the skill that Skills.In lists
        // earlier is marked, and only one ever is.
        var best = skills.MaxBy(one => Skills.Of(candidate, one.Skill));
        foreach (var (skill, does) in skills) Skill(sheet, candidate, skill, skill == best.Skill ? does : null);
        // The skills that Skills.In doesn't name for this job, in the order of their numbers.
        foreach (var skill in Enumerable.Range(0, Skills.Count).Except(skills.Select(static one => one.Skill)))
            Skill(sheet, candidate, skill, null).Add(new CanvasGroup { Alpha = IdleSkillAlpha, BlocksTouches = false });
        Space(sheet);
        var wage = Tr.F("Yevmiyesi <b><color=#EE7B6A>{0}</color></b>", Money.Format(Shop.Staff.HireWage(candidate)));
        Filling(Line(sheet, wage, 34, align: Align.Center).Rect, height: 48);
        var color = wanted ? Palette.Coral : Palette.Cream;
        // For a cashier this may open the choice of tills first, and nobody is hired until one is
        // picked.
        var hire = Act(sheet, "Hire", Tr.Get("İşe al"), color, width: 320, height: 94, () => staffing.Hire(candidate), size: 44);
        if (wanted) Main(hire);
    }

    // `wanted`: a note on the photo says so.
    void Photograph(RectNode sheet, StaffSave candidate, bool wanted)
    {
        var wall = UIKit.Lighter(StaffRoles.Tag(candidate.role).Color, 0.62f);
        var photo = Filling(Rounder(UIBuild.Panel("Photo", sheet, wall, raycast: false), 10).Rect, height: PhotoSize);
        var face = UIBuild.Anchor(UIBuild.Rect("Portrait", photo), default, new(-6, 0), new(PhotoSize + 6, PhotoSize));
        StaffPicture.Hang(face, Shop, candidate);
        if (candidate.Character is { Length: > 0 } character)
        {
            var says = UIKit.Bubble(photo, character, 30);
            // The sheet is 532 wide less 18 at each side, so 496 inside; the bubble runs from 248
            // to 494 and just fits.
            Lay((RectNode)says.Node.Parent!, 248, 6, 246, 148);
            WrapText(says, 22, 30, -16);
        }
        if (!wanted) return;
        const float noteWidth = 240, noteHeight = 76;
        // Lies at 262 − 76 − 10 = 176, clear of the bubble, which ends at 6 + 148 = 154.
        var note = Lay(UIBuild.Rect("Wanted", photo), 246, PhotoSize - noteHeight - 10, noteWidth, noteHeight);
        note.LocalRotation = Maths.Euler(0, 0, 4);
        WrapText(PaperTag(note, Tr.Get("Tam bize göre"), Palette.Mustard, 0, 0, noteWidth, noteHeight).Find<Label>()!, 22, 30, -18);
    }

    // `does`: what it is good for, when it is the strongest.
    static RectNode Skill(RectNode sheet, StaffSave candidate, int skill, string? does)
    {
        const float dot = 35, apart = 42;
        var strongest = does != null;
        var block = Filling(Column(sheet, -4), height: strongest ? 94 : 50);
        // Added before the line about its use, as the column stacks its children in order: the
        // words come under the skill.
        var row = Filling(Padded(Row(block, 12), 10, 0), height: 50);
        if (strongest)
        {
            block.Add(new Image { Color = feltPen, TakesTouches = false });
            block.LocalRotation = Maths.Euler(0, 0, 0.5f);
            Filling(Line(block, does!, SmallText, SoftInk, Align.Center).Rect, height: 40);
        }
        Picture(row, Skills.Icon(skill), 44);
        var name = Line(row, Skills.Name(skill), 30);
        name.Bold = strongest;
        Filling(name.Rect, height: 44);
        // Room for five dots: four steps of 42 and one dot of 35 make 203. The first centre is
        // half a dot in, at 17.5, and −25 is the middle of the row's 50.
        Skills.Dots(Space(row, 4 * apart + dot, 50), Skills.Of(candidate, skill), new(dot / 2, -25), apart, dot);
        return block;
    }

    /// <summary>
    /// Called by Hiring when several tills are free and none is chosen; `posts` are their numbers.
    /// The card grows with them: three make 3 × 130 + 250 = 640.
    /// </summary>
    public void ShowPosts(StaffSave candidate, IReadOnlyList<int> posts)
    {
        const float buttonWidth = 560, buttonHeight = 110, gap = 20;
        var card = Hud.OpenModal(new(1000, posts.Count * (buttonHeight + gap) + 250));
        Header(card, "staff", Tr.Get("Çalışacağı kasa"), Palette.Sky);
        Hud.AddCross(card);
        var places = Body(Column(card, gap));
        foreach (var (i, post) in posts.Index())
        {
            var name = Shop.TillNames.NameOf(Shop.Tills.Posts.Till(post));
            Act(places, $"Post{i}", name, i == 0 ? Palette.Mint : Palette.Cream, buttonWidth, buttonHeight, () => Choose(post), size: 40);
        }

        void Choose(int post)
        {
            // Has to be set before Hire, which would otherwise find no choice and open this card
            // again. Hire puts it back to −1 once it goes through.
            staffing.HirePost = post;
            staffing.Hire(candidate);
        }
    }
}
