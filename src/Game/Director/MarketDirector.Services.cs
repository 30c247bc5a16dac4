namespace Pennyway;

/// Services that the shop can do without, and the traces it left in earlier runs.
partial class MarketDirector
{
    const string PhotoFolder = "photos";

    IAdsService? ads;
    ISaveService? saves;
    public ISaveService? Saves => saves;

    bool diaryRead;                                                       // the save brought one

    partial void InitShop()
    {
        ads = Optional<IAdsService>();
        saves = Optional<ISaveService>();
        if (Optional<ILevelProgress>() is { } levels && levels.CurrentLevel != State.Day) levels.SetLevel(State.Day);      // the title names the shop's day
    }

    partial void InitDiary()
    {
        diaryRead = State.Data.diary.Count > 0;
        if (!diaryRead)
            Note("opened", Tr.Get(State.Day < 2 ? "Dükkanın ilk sabahı. Raflar boş, kalbim dolu." : "Günlük açıldı. Bundan sonrasını ben yazarım."), "cat");
        Regulars.LetterArrived += (regular, _) => Note("first_letter", Tr.F("İlk mektup geldi: {0} yazmış.", regular.Name), "book");
        Progress.LeveledUp += (level, _, _) =>
        {
            foreach (var (at, title) in MarketUnlocks.Ranks)
                if (at == level && level > 1) Note($"rank_{level}", Tr.F("Artık bir \"{0}\" olduk!", title), "star");
        };
    }

    /// Pictures that no diary page shows any more. Only a save that was read whole may decide that.
    partial void InitPhotos()
    {
        if (!diaryRead || saves is not { IsLoaded: true, IsFirstSession: false, Trouble: SaveTrouble.None }) return;
        var kept = State.Data.diary.Select(page => page.photo).ToHashSet();
        foreach (var file in Files.In(PhotoFolder))
        {
            var name = Path.GetFileName(file);
            if (name.EndsWith(".jpg", StringComparison.OrdinalIgnoreCase) && !kept.Contains(name)) Files.Delete(file);
        }
    }
}
