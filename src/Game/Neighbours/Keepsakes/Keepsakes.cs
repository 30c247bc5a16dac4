namespace Pennyway;

/// <summary>Puts a small thing into the cabinet for every letter that is read: three from each regular.</summary>
public sealed class Keepsakes(ShopDirector shop) : Feature(shop)
{
    public const int KeepsakesEach = 3;
    const float ToastAfter = 0.6f;                                        // seconds after the letter is closed

    KeepsakeShelf? cabinet;
    KeepsakeCard? card;

    public override void Start()
    {
        cabinet = KeepsakeShelf.Create(Shop.Node, Catalog, View);
        cabinet?.Show(Owned(), animate: false);
        Shop.Notebook.LetterRead += OnArrived;
    }

    public override bool Tap(Vector2 at)
    {
        if (!cabinet.Alive || Shop.ViewFloor != 0 || !cabinet.IsUnder(at)) return false;
        Open();
        return true;
    }

    public void Open()
    {
        if (Hud.ModalOpen) return;
        Sounds.Click();
        (card ??= new(Shop)).Show();
    }

    // Puts up a regular's keepsake, because a letter of theirs was read.
    void OnArrived(RegularDefinition regular)
    {
        cabinet?.Show(Owned(), animate: true);
        var count = Read(Shop.Regulars, regular);
        if (count < 1) return;
        var name = regular.Keepsakes[count - 1].Name;
        Shop.Later(ToastAfter, () => Hud.Toast(Tr.F("{0}'den hatıra: {1} dolapta", regular.Name, name)));
        Shop.Diary.Write("first_keepsake", Tr.F("İlk hatıra: {0} bize {1} bıraktı.", regular.Name, Tr.Lowered(name)), "gift",
            told: true);
    }

    // Everybody's first keepsake, then the second ones, then the third.
    List<(RegularDefinition Regular, int Letter, int Index)> Owned()
    {
        List<(RegularDefinition, int, int)> owned = [];
        var regulars = Shop.Regulars;
        for (var letter = 0; letter < KeepsakesEach; letter++)
            for (var i = 0; i < regulars.All.Count; i++)
                if (Read(regulars, regulars.All[i]) > letter) owned.Add((regulars.All[i], letter, i));
        return owned;
    }

    /// <summary>How many keepsakes a regular has left: one for every letter that was read.</summary>
    public static int Read(Regulars regulars, RegularDefinition regular) =>
        Math.Clamp(regulars.Letters(regular) - regulars.UnreadOf(regular), 0, KeepsakesEach);
}

/// <summary>What a regular's letter leaves in the shop. `Picture` is a product, an icon, a photograph of them or a written note;
/// `Sticker` tells what a note is about, or what else the photograph shows.</summary>
public sealed record Keepsake(string NameKey, string Picture, string? Sticker)
{
    public const string Photo = "photo";
    public const string Note = "keepsake_note";

    public string Name => Tr.Get(NameKey);
}
