/*
 * Runs the notebook button and the regulars' letters, from arrival through reading to the list of
 * kept ones. A regular's letters are numbered from 0 as they arrive, and the unread ones are the
 * last of them. Arrivals go into the saved letterOrder as id:index keys, which KeptLetters walks
 * backwards to list the newest first. Closing a new letter marks it read and pays its gift before
 * the caller's next step runs.
 */
using System.Globalization;

namespace Pennyway;

/// The notebook button, and the letters that regulars write.
partial class MarketDirector
{
    const int LetterReputation = 2;

    public void OpenNotebook()
    {
        if (Hud.ModalOpen) return;
        Sounds.Click();
        Once(Hints.NotebookTold);
        albumNews = 0;
        RefreshNotebook();
        Hud.ShowNotebook(Regulars.Unread > 0 ? 1 : 0);
    }

    void BindLetters()
    {
        Regulars.LetterArrived += (regular, _) =>
        {
            // The count already includes the letter that has just arrived, so its index is one
            // less.
            State.Data.letterOrder.Add(LetterKey(regular, Regulars.Letters(regular) - 1));
            State.MarkDirty();
            Mail.SendPostman();
        };
    }

    public void ReadLetter(RegularDefinition regular)
    {
        Sounds.Click();
        int unread = Regulars.UnreadOf(regular);
        // The oldest unread letter comes first: with 5 letters and 2 unread, 5 - 2 gives index 3.
        if (unread > 0) ShowLetter(regular, Regulars.Letters(regular) - unread, Back);
        else if (Regulars.Letters(regular) > 0) Hud.ShowKeptLetters(KeptLetters(regular), Back);

        void Back() => Hud.ShowNotebook(1);
    }

    public void ShowLetter(RegularDefinition regular, int letter, Action? after)
    {
        // A letter beyond the gift table brings 0 instead of failing.
        int gift = letter >= 0 && letter < Regulars.LetterGift.Length ? Regulars.LetterGift[letter] : 0;
        Sounds.Letter();
        Haptics?.Play(HapticType.Light);
        Hud.ShowLetter(regular, letter, gift, () =>
        {
            Regulars.MarkRead(regular);
            LetterRead(regular, letter);
            Earn(gift, "letter");
            RefreshNotebook();
            after?.Invoke();
        });
    }

    /// Reputation, the season, the week and keepsakes hear of it.
    partial void LetterRead(RegularDefinition regular, int letter);

    /// Letters that have been read, the newest first.
    public List<(RegularDefinition Regular, int Index)> KeptLetters(RegularDefinition? only)
    {
        List<(RegularDefinition, int)> kept = [];
        var order = State.Data.letterOrder;
        for (int i = order.Count - 1; i >= 0; i--)
        {
            // The last colon parts id from index, so an id may itself hold colons: "a:b:2" gives
            // "a:b" and 2. A null entry gives -1 and is skipped, as is a key with nothing before
            // the colon.
            int colon = order[i]?.LastIndexOf(':') ?? -1;
            if (colon > 0 && int.TryParse(order[i].AsSpan(colon + 1), NumberStyles.Integer, CultureInfo.InvariantCulture, out int index)) Keep(order[i][..colon], index);
        }
        for (int index = Regulars.LetterAt.Length - 1; index >= 0; index--)                  // older than the order
            for (int i = State.Data.regulars.Count - 1; i >= 0; i--) Keep(State.Data.regulars[i].id, index);
        return kept;

        void Keep(string? id, int index)
        {
            if (Regulars.Find(id) is { } regular && (only == null || only == regular) && Readable(regular, index) && !kept.Contains((regular, index))) kept.Add((regular, index));
        }
    }

    bool Readable(RegularDefinition regular, int index) => index >= 0 && index < Regulars.Letters(regular) - Regulars.UnreadOf(regular) && index < regular.Letters.Count;

    static string LetterKey(RegularDefinition regular, int index) => string.Create(CultureInfo.InvariantCulture, $"{regular.Id}:{index}");
}
