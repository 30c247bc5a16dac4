/*
 * Ties the album, the regulars' letters and the diary to the shop: it listens to their events,
 * pays rewards, writes diary pages and opens the cards that show them. Start opens the diary, sets
 * up the trophy shelf and subscribes the handlers, then refreshes the badges from the saved state.
 * Album news raises a saved counter that Open sets back to 0, while letters are announced through
 * the mailbox. Reading goes from ReadLetter either to a new letter, settled when its card closes,
 * or to the kept ones.
 */
using System.Globalization;

namespace Pennyway;

/// <summary>The shop's notebook: the album of goods with its medals, the regulars and their letters, and the diary.</summary>
public sealed class Notebook(ShopDirector shop) : Feature(shop)
{
    LetterCard? letters;
    TrophyShelf? trophies;

    NotebookCard Card => field ??= new(this);
    LetterCard Letters => letters ??= new(Shop);
    Regulars Regulars => Shop.Regulars;
    ProductAlbum Album => Shop.Album;

    /// <summary>Raised when the player has closed a regular's new letter.</summary>
    public event Action<RegularDefinition>? LetterRead;

    public override void Start()
    {
        OpenDiary();
        Album.KeepWonSets();
        trophies = TrophyShelf.Create(Shop.Node, Catalog, Album);
        BindAlbum();
        Regulars.FriendshipUp += (regular, level) =>
        {
            if (Regulars.Visits(regular) < 2) return;                     // who was just announced as new
            Hud.ToastLater(Tr.F("{0} artık {1}!", regular.Name, Tr.Lowered(Regulars.Titles[level])));
            Sounds.Friend();
        };
        Regulars.LetterArrived += (regular, _) =>
        {
            Shop.Diary.Write("first_letter", Tr.F("İlk mektup geldi, {0} yazmış. Uçmasın diye üstüne oturdum.", regular.Name), "letter", told: true);
            // The new letter is already counted, so its index is the count less one. The key
            // records the order of arrival across the regulars, which their separate counts cannot
            // tell.
            State.Data.letterOrder.Add(LetterKey(regular, Regulars.Letters(regular) - 1));
            State.MarkDirty();
            Shop.Mail.SendPostman();
            Refresh();
        };
        Refresh();
    }

    void BindAlbum()
    {
        Album.Discovered += product =>
        {
            News();
            if (!Shop.Guided) Hud.ToastLater(Tr.F("Albüme girdi: {0}", product.DisplayName));
        };
        Album.MedalWon += (product, tier) =>
        {
            News();
            Sounds.Medal();
            // Medal tiers start at 1, but the coin table starts at 0: tier 1 pays MedalCoins[0]
            // and is named by MedalNames[1].
            int coins = ProductAlbum.MedalCoins[tier - 1];
            var won = $"{Tr.F("{0}: {1} madalya!", product, Tr.Lowered(ProductAlbum.MedalNames[tier]))} +{Money.Whole(coins)}";
            var dearer = tier == ProductAlbum.GoldTier ? $" ·{Tr.F(" Fiyatı +{0}", Money.Format(PriceBook.GoldBonus))}" : "";
            Hud.Toast(won + dearer);
            Shop.Purse.Give(coins, MoneyReason.AlbumMedal);
        };
        Album.SetCompleted += kind =>
        {
            trophies?.Refresh(animate: true);
            Shop.Purse.Earn(ProductAlbum.SetCoins, MoneyReason.AlbumSet);
            var (name, coins) = (KindName(kind), ProductAlbum.SetCoins);
            Shop.Joy.AlbumSet(kind, name, Tr.F("{0} seti tamam! +{1} ve kupa rafına bir kupa", name, Money.Whole(coins)));
            WorldFx.Stamp(View, Catalog.Icon("star"), GroundFloor.Trophies + new Vector3(0, 0.25f, 0), Shop.CloseUp);
        };
    }

    /// <summary>
    /// A kind without its own line takes its aisle name from Vending, and the last name here if
    /// there is none.
    /// </summary>
    static string KindName(StorageKind kind) => Tr.Get(kind switch
    {
        StorageKind.Dry => "Kuru gıda",
        StorageKind.Cold => "Soğuk dolap",
        StorageKind.Frozen => "Dondurulmuş",
        StorageKind.Fresh => "Manav",
        StorageKind.Candy => "Şekerleme",
        StorageKind.Deli => "Şarküteri",
        StorageKind.Toys => "Oyuncak",
        StorageKind.Home => "Ev ve mutfak",
        StorageKind.Cafe => "Kafe",
        _ => Vending.AisleOf(kind) ?? "Fırın",
    });

    void OpenDiary()
    {
        // Old photos are looked for only when the diary has pages; an empty diary gets its opening
        // page instead, worded by whether the shop is still before day 2.
        if (Shop.Diary.Pages.Count > 0) DropOldPhotos();
        else
        {
            var first = State.Day < 2 ? "Dükkânın ilk sabahı. Raflar boş, kalbim dolu." : "Günlük açıldı. Bundan sonrasını ben yazarım.";
            Shop.Diary.Write("opened", Tr.Get(first), "cat", told: true);          // a page that nobody need look up
        }
        Progress.LeveledUp += (level, _) =>
        {
            // A page is written only when the level reached is exactly that of a rank, and not for
            // level 1. Reaching 4 with a rank at 4 writes the key rank_4.
            foreach (var (at, title) in LevelUnlocks.Ranks)
                if (at == level && level > 1)
                    Shop.Diary.Write($"rank_{level}", Tr.F("Artık bize \"{0}\" diyorlar!", title), "star", told: true);
        };
    }

    // Pictures that no diary page shows any more.
    // Only a save that was read whole may decide that, and none that lies beside it may want them.
    void DropOldPhotos()
    {
        if (Shop.Saves is not { IsLoaded: true, IsFirstSession: false, Trouble: SaveTrouble.None } || OldSaves.Any) return;
        // Pages hold bare file names, so each path is cut down to its name before it is looked up
        // in this set.
        var kept = Shop.Diary.Pages.Select(page => page.photo).ToHashSet();
        foreach (var file in Files.In(DiaryPhotos.Folder))
        {
            var name = Path.GetFileName(file);
            if (DiaryEntry.IsPhoto(name) && !kept.Contains(name)) Files.Delete(file);      // the player may keep others there
        }
    }

    /// <summary>Notes that there is something new to look at.</summary>
    public void News()
    {
        State.Data.notebookNews++;
        State.MarkDirty();
        Refresh();
    }

    /// <summary>
    /// To be called after a change to notebookNews or to the unread letters, so that the notebook's
    /// badge and the mailbox show the new state.
    /// </summary>
    void Refresh()
    {
        Hud.Tell(NewsAt.Notebook, State.Data.notebookNews);               // letters are the mailbox's news
        Shop.Mail.Refresh();
    }

    public void Open()
    {
        if (Hud.ModalOpen) return;
        Sounds.Click();
        State.Once(Hints.NotebookTold);
        // Opening counts as having seen the news, whichever tab comes up. The Refresh below then
        // clears the badge.
        State.Data.notebookNews = 0;
        State.MarkDirty();
        Refresh();
        Card.Show(Regulars.Unread > 0 ? NotebookCard.RegularsTab : NotebookCard.AlbumTab);
    }

    // Letters ---------------------------------------------------------------------------------------------------------

    public void ReadLetter(RegularDefinition regular)
    {
        Sounds.Click();
        // Unread letters are the last ones, so the count less the unread gives the oldest of them:
        // 5 letters with 2 unread open index 3. With none unread the kept ones open, and a regular
        // who never wrote gets only the click.
        int unread = Regulars.UnreadOf(regular);
        if (unread > 0) ShowLetter(regular, Regulars.Letters(regular) - unread, Back);
        else if (Regulars.Letters(regular) > 0) Letters.ShowKept(KeptLetters(regular), Back);

        void Back() => Card.Show(NotebookCard.RegularsTab);
    }

    /// <summary>
    /// Showing the letter settles nothing yet. Until its card is closed it stays unread and its
    /// gift unpaid.
    /// </summary>
    public void ShowLetter(RegularDefinition regular, int letter, Action? after)
    {
        int gift = letter >= 0 && letter < Regulars.LetterGift.Length ? Regulars.LetterGift[letter] : 0;
        Sounds.Letter();
        Haptics?.Play(HapticType.Light);
        Letters.Show(regular, letter, gift, () =>
        {
            // Marked read before Refresh and after run, since the mailbox is refreshed there and
            // the next card may look at the unread count.
            Regulars.MarkRead(regular);
            LetterRead?.Invoke(regular);
            Shop.Purse.Earn(gift, MoneyReason.Letter);
            if (gift > 0) WorldFx.Stamp(View, Catalog.Icon("gift", "star"), null, Shop.CloseUp);
            Refresh();
            after?.Invoke();
        });
    }

    public override IEnumerable<Finding> Check()
    {
        foreach (var regular in Regulars.All)
        {
            var (written, unread) = (Regulars.Letters(regular), Regulars.UnreadOf(regular));
            // More unread than written would make the index in ReadLetter negative, so such a
            // state is reported.
            if (unread > written) yield return $"{regular.Id} wrote {written} letters, and {unread} wait to be read";
        }
    }

    /// <summary>
    /// Null stands for all the regulars. If no letter has been read, no card opens and after is not
    /// called.
    /// </summary>
    public void Reread(RegularDefinition? only, Action? after)
    {
        Sounds.Click();
        Letters.ShowKept(KeptLetters(only), after);
    }

    /// <summary>Letters that have been read, the newest first.</summary>
    public List<(RegularDefinition Regular, int Index)> KeptLetters(RegularDefinition? only)
    {
        List<(RegularDefinition, int)> kept = [];
        var order = State.Data.letterOrder;
        for (int i = order.Count - 1; i >= 0; i--)
        {
            var key = order[i] ?? "";
            int colon = key.LastIndexOf(':');
            // Skips entries that have no colon or nothing before it. Searching from the end lets
            // an id hold colons itself.
            if (colon < 1) continue;
            var number = key.AsSpan(colon + 1);
            if (int.TryParse(number, NumberStyles.Integer, CultureInfo.InvariantCulture, out int index)) Keep(key[..colon], index);
        }
        // Adds read letters that the order does not list, the highest index first across all known
        // regulars. Those found above are kept out by the duplicate test in Keep, so they hold
        // their place at the front.
        for (int index = Regulars.LetterLevels.Length - 1; index >= 0; index--)  // older than the order
            for (int i = Shop.Regulars.Known.Count - 1; i >= 0; i--) Keep(Shop.Regulars.Known[i].id, index);
        return kept;

        void Keep(string? id, int index)
        {
            // Drops ids that no longer match a regular, and other regulars when only one is asked
            // for.
            if (Regulars.Find(id) is not { } regular || only != null && only != regular) return;
            if (Readable(regular, index) && !kept.Contains((regular, index))) kept.Add((regular, index));
        }
    }

    /// <summary>
    /// With 5 letters and 2 unread, indexes 0 to 2 are readable. The last test also demands a
    /// written text, so a count beyond the texts yields no blank page.
    /// </summary>
    bool Readable(RegularDefinition regular, int index) =>
        index >= 0 && index < Regulars.Letters(regular) - Regulars.UnreadOf(regular) && index < regular.Letters.Count;

    static string LetterKey(RegularDefinition regular, int index) => $"{regular.Id}:{index}";
}
