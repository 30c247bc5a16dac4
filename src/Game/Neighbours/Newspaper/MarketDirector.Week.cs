/*
 * Runs the shop's calendar week inside the director. CheckWeek compares today's ISO week with the
 * saved one and, when they differ, hands the old week to lastWeek and starts a new one from
 * NewWeek. During the week CountForWeek moves the challenge on and pays its chest once, while
 * CloseDayWeek adds up each day's slip. ShowPaper then reads lastWeek, and its Pin puts the
 * headline among the clippings. Nearly everything lives in State.Data, so a change has to be
 * followed by MarkDirty.
 */
using System.Globalization;

namespace Pennyway;

/// The calendar week: what the shop sold in it, its challenge, and the paper that sums it up.
partial class MarketDirector
{
    const float PaperAfter = 4;                                           // seconds into the week's first morning
    const int MostClippings = 3, GardenLevel = 3, QuietWeek = 150;        // headlines; level; shoppers served

    /// <summary>
    /// Raised by CheckWeek together with paperAfter and lowered by ShowPaper. Neither is part of
    /// State.Data.
    /// </summary>
    bool paperDue;
    float paperAfter;                                                     // game time

    /// <summary>
    /// The first read creates a week with key 0, which counts no challenge until CheckWeek replaces
    /// it.
    /// </summary>
    public WeekSave Week => State.Data.week ??= new();

    partial void CheckWeek()
    {
        var today = Time.Utc().ToLocalTime();
        // The ISO year has to go with the ISO week, as the last days of December can belong to
        // week 1 of the next year. Week 1 of 2025 gives 202501.
        int key = ISOWeek.GetYear(today) * 100 + ISOWeek.GetWeekOfYear(today);
        if (Week.key == key) return;
        if (Week.key != 0 && Week.served > 0)
        {
            // Must come before State.Data.week is replaced, because Week reads that field. A week
            // without shoppers gets no paper and leaves the older lastWeek in place.
            State.Data.lastWeek = Week;
            (paperDue, paperAfter) = (true, Time.Now + PaperAfter);
        }
        State.Data.week = NewWeek(key);
        State.MarkDirty();
    }

    /// The same week always brings the same challenge.
    public WeekSave NewWeek(int key)
    {
        // The number of rows left enters the modulo below, so the pick depends on the garden and
        // the level as well as on the key.
        var choice = ChallengesKeys.Where(row => row.Key != "harvest" || Built.Garden && Progress.Level >= GardenLevel).ToArray();
        // The product is meant to wrap, which scatters neighbouring weeks, and uint keeps the
        // remainder from going negative.
        var (challenge, _, target) = choice[unchecked((uint)key * 2654435761u) % (uint)choice.Length];
        // The target is fixed here for the whole week: 25 becomes 40 from level 7, and a later
        // level leaves it alone.
        return new() { key = key, challenge = challenge, target = Math.Max(1, Maths.Round(target * ByLevel(1f, 1.6f, 2.5f))) };
    }

    partial void CountForWeek(string key, int amount)
    {
        var week = Week;
        if (week.key == 0 || week.done || amount < 1 || key != week.challenge) return;
        week.progress += amount;
        State.MarkDirty();
        if (week.progress < week.target) return;

        // Set before anything is paid, so that a count arriving during the payout stops at the
        // guard above.
        week.done = true;
        State.Data.stamps++;
        int chest = ByLevel(WeekChest[0], WeekChest[1], WeekChest[2]);
        Earn(chest, "week");
        Sounds.Goal();
        ConfettiAt();
        Hud.Toast(Tr.F("Haftalık hedef tamam! Sandıktan {0}", Money.Format(chest)));
    }

    /// The season card counts it too.

    void CloseDayWeek(DayReport slip)
    {
        var week = Week;
        week.takings += slip.Takings;
        week.served += slip.Served;
        week.units += slip.UnitsSold;
        if (slip.Stars >= 3) week.threeStarDays++;
        // Compares single slips and doesn't add days up: 9 sold on one day beat 6 on each of two.
        // A tie keeps the earlier product.
        foreach (var (product, units) in slip.Sold)
            if (units > week.bestUnits) (week.bestSeller, week.bestUnits) = (product.Id, units);
        State.MarkDirty();
    }

    string Headline(WeekSave week)
    {
        // The first match wins, so five fine days outrank new friends, and both outrank a quiet
        // week.
        if (week.threeStarDays > 4) return Tr.F("Haftanın dükkanı: {0}", Naming.Name);
        if (week.newFriends > 1) return Tr.F("{0}'da yeni dostluklar", Naming.Name);
        return week.served < QuietWeek ? Tr.F("{0} haftayı {1} müşteriyle kapattı", Naming.Name, week.served) : Tr.F("{0} mahallenin uğrak yeri oldu", Naming.Name);
    }

    void ShowPaper()
    {
        paperDue = false;
        if (State.Data.lastWeek is not { } week) return;
        var headline = Headline(week);
        Sounds.Letter();
        // A week already pinned gets no Pin action, so its headline can't go up twice.
        Hud.ShowPaper(headline, week, Catalog.Product(week.bestSeller), ChallengeLine(week), ChallengeLine(Week), State.Data.pinnedWeek == week.key ? null : Pin);
        autoCard = true;

        void Pin()
        {
            State.Data.pinnedWeek = week.key;
            var wall = State.Data.clippings;
            wall.Add(headline);
            // New headlines join at the end, so the oldest are cut from the front.
            if (wall.Count > MostClippings) wall.RemoveRange(0, wall.Count - MostClippings);
            State.MarkDirty();
            ShowClippings();
            Sounds.Place(PlaceSound.Bag, 0);
            Hud.Toast(Tr.Get("Gazete panoya asıldı"));
        }
    }

    public void OpenNeighbourhood()
    {
        if (Hud.ModalOpen) return;
        Sounds.Click();
        int stars = RepStars;
        // With 2 stars, next is Steps[2] and before is Steps[1]. With every star earned next is
        // -1, and with none before is 0.
        int next = stars < ShopStars.Steps.Length ? ShopStars.Steps[stars] : -1, before = stars == 0 ? 0 : ShopStars.Steps[stars - 1];
        Hud.ShowNeighbourhood(stars, RepPoints, next, before, State.Data.perfectStreak, State.Data.bestStreak, Week, ChallengeLine(Week), State.Data.stamps,
            State.Data.lastWeek is { served: > 0 } ? PaperAgain : null);

        void PaperAgain()
        {
            Hud.CloseModal();
            Later(0.2f, ShowPaper);
        }
    }

    /// Small shop, from level 7, from level 13.
    T ByLevel<T>(T small, T middle, T large) => Progress.Level > 12 ? large : Progress.Level >= 7 ? middle : small;
}
