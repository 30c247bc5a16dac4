/*
 * Builds the job board for one role and the card that asks at which till a new cashier starts.
 * ShowCandidates lays out a column for each candidate that Staff gives, with Person drawing the
 * face, traits and wage, and its buttons pass on to staffing to renew the board or hire.
 * ShowPostPicker stores the chosen post in staffing and then hires the same candidate.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// The job board: today's three faces for a job, and at which till a new cashier begins.
partial class StaffCard
{
    public void ShowCandidates(StaffRole role)
    {
        var card = Hud.OpenModal(new(1760, 960));
        var header = Header(card, null, "", Palette.Sky);
        var title = UIBuild.Text("JobTitle", header, Tr.F("İş ilanları · {0}", StaffRoles.Name(role)), 56, OnBand(Palette.Sky), Align.Left);
        (title.Wrap, title.AutoSize, title.MinSize, title.MaxSize) = (Wrap.None, true, 36, 56);
        // Read once, as it decides both the title's width and whether the favour's button is
        // built.
        var favour = Shop.Favours.Ready(Favours.JobBoard);
        // The title gives up 310 units when the favour's button has to stand beside it.
        UIBuild.Anchor(title.Rect, new(0, 0.5f), new(244, 0), new(favour ? 640 : 950, 72));
        var back = UIBuild.Button("Back", header, Tr.Get("Geri"), Palette.Cream, 40, () =>
        {
            Voice?.Click();
            Show(keepScroll: true);
        });
        UIBuild.Anchor(back.Rect, new(0, 0.5f), new(24, 0), new(190, 84));
        var renew = UIBuild.Button("Renew", header, Tr.F("Yeni ilanlar · {0}", Money.Whole(Staff.RefreshCost)), Palette.Cream, 30, () => staffing.RenewBoard(role));
        UIBuild.Anchor(renew.Rect, new(1, 0.5f), new(-124, 0), new(360, 84));
        // The check is handed to PurseWatch instead of being made once here, so the button can
        // follow the shop's money while the card is open.
        renew.Node.Add(new PurseWatch(Shop, () =>
        {
            renew.Interactable = Shop.CanAfford(Staff.RefreshCost);
            // Follows the value set just before, so the colour and the lock can't disagree.
            UIBuild.SetColour(renew, renew.Interactable ? Palette.Cream : Palette.Disabled);
        }));
        if (favour)
        {
            var ask = UIBuild.Button("RenewFavour", header, Shop.Favours.Label(Tr.Get("Yeni ilanlar")), Palette.Cream, 30, () => staffing.AskAround(role));
            // The renewal button begins 124 from the right and is 360 wide, so 498 leaves a gap of
            // 14 beside it.
            UIBuild.Anchor(ask.Rect, new(1, 0.5f), new(-498, 0), new(300, 84));
            TwoLines(ask, 80);
        }
        Hud.Close(card);

        var candidates = Shop.Staff.Candidates(role);
        for (var i = 0; i < candidates.Count; i++)
        {
            // Declared inside the loop, so each hire button keeps its own candidate; the counter
            // itself would have moved on by the click.
            var candidate = candidates[i];
            var column = Cell(card, $"Candidate{i}");
            // Columns stand StaffPitch apart. They start 146 down, under the header, and their 784
            // end 30 above the card's lower edge.
            UIBuild.Anchor(column.Rect, new(0, 1), new(36 + StaffPitch * i, -146), new(StaffColumn, 784));
            Person(column, candidate);
            var hire = UIBuild.Button("Hire", column.Node, Tr.Get("İşe al"), Palette.Mint, 44, () => staffing.Hire(candidate));
            UIBuild.Anchor(hire.Rect, new(0.5f, 0), new(0, 26), new(320, 100));
        }
    }

    /// <summary>
    /// Places everything by fixed distances from the column's top, down to the wage at 580; a
    /// taller part means moving those below it, and the hire button stands at the column's foot.
    /// </summary>
    void Person(Image column, StaffSave candidate)
    {
        var at = column.Node;
        var plate = Rounder(UIBuild.Panel("Plate", at, Plate, raycast: false), 34);
        UIBuild.Anchor(plate.Rect, new(0.5f, 1), new(0, -20), new(310, 300));
        Portrait(plate, candidate);
        Centred(at, "Name", candidate.Shown, 40, Palette.Ink, -326, new(500, 50));
        // A candidate without a trait gets an empty line, and the rest keeps its place.
        Centred(at, "Trait", $"<i>{Tr.Get(candidate.trait ?? "")}</i>", 28, Palette.Ink.With(0.75f), -374, new(500, 38));
        Traits(at, candidate, -420, 48);
        // The wage comes from Staff.HireWage and not from the candidate's own field, so a change
        // to the asking price belongs there.
        Centred(at, "Wage", Tr.F("Günlük maaş <b><color=#EE7B6A>{0}</color></b>", Money.Format(Shop.Staff.HireWage(candidate))), 30, Palette.Ink, -580, new(500, 42));
    }

    public void ShowPostPicker(StaffSave candidate, IReadOnlyList<int> posts)
    {
        // Grows by 130 a post, the step between buttons: 3 posts give 640, and the last button
        // ends at 540.
        var card = Hud.OpenModal(new(1000, posts.Count * 130 + 250));
        Header(card, "staff", Tr.Get("Çalışacağı kasa"), Palette.Sky);
        Hud.Close(card);
        for (var i = 0; i < posts.Count; i++)
        {
            // A copy for the click, which comes after the loop has ended.
            var post = posts[i];
            // The first post in the list is the highlighted one, so the caller's order decides
            // which is suggested.
            var button = UIBuild.Button($"Post{i}", card, Shop.TillNames.NameOf(Shop.Tills.OfPost(post)), i == 0 ? Palette.Mint : Palette.Cream, 40, () =>
            {
                // Must come before Hire, which is given only the candidate and not the post.
                staffing.HirePost = post;
                staffing.Hire(candidate);
            });
            UIBuild.Anchor(button.Rect, new(0.5f, 1), new(0, -170 - 130 * i), new(560, 110));
        }
    }
}
