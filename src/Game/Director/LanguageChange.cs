namespace Pennyway;

/// <summary>A new language rebuilds the shop around the player, who stays where he is; a day under way asks first.</summary>
public sealed class LanguageChange(ShopDirector shop) : Feature(shop)
{
    const float LookEvery = 0.05f;                                        // seconds

    // On which storey he stood, and where along its shelves, while the shop is rebuilt; null: at the title.
    static (int Floor, float X)? stood;

    static LanguageChange() => Host.Begins += static () => stood = null;

    (int Floor, float X)? returnsTo;
    ILocalization? localization;

    public override void Start()
    {
        LetterTheScene();
        localization = Shop.Optional<ILocalization>();
        if (localization != null) localization.LanguageChanged += OnLanguageChanged;
        LanguagePopup.BeforeChange = AskLanguage;
        World.Leaving += Leave;
        (returnsTo, stood) = (stood, null);
        if (returnsTo != null) Tween.After(LookEvery, GoBackIn, Shop.Node).Real();
    }

    // Leads back into the shop as soon as the title would show.
    void GoBackIn()
    {
        Shop.Net.Flow?.Play();
        if (Shop.Net.Flow is not { State: GameState.Playing }) Tween.After(LookEvery, GoBackIn, Shop.Node).Real();
    }

    public override void Step()
    {
        if (returnsTo is not var (floor, x) || Shop.Mode != ShopMode.Roam || Camera.InFocus) return;
        returnsTo = null;
        Camera.GoToFloor(floor, instant: true);
        Camera.Roam(x, instant: true);
    }

    // The words painted on the shop's own signs; the neighbours keep theirs.
    // What the player wrote stays too: the shop's name, and shelves' names, which aren't rich text.
    void LetterTheScene()
    {
        if (Tr.Turkish) return;
        var texts = new List<WorldText>();
        World.Gather(texts);
        foreach (var text in texts)
        {
            if (string.IsNullOrEmpty(text.Text) || !text.Rich || Named(text.Node.Name)) continue;
            var said = Tr.Get(text.Text);
            if (said == text.Text) continue;
            text.Text = said;
            ShopSign.Fit(text);
        }
    }

    static bool Named(string sign) => sign == Names.ShopNameSign || sign.StartsWith(Names.StreetSign, StringComparison.Ordinal);

    public override void End()
    {
        World.Leaving -= Leave;
        if (LanguagePopup.BeforeChange == AskLanguage) LanguagePopup.BeforeChange = null;
        if (localization != null) localization.LanguageChanged -= OnLanguageChanged;
    }

    // False: the change happens at once. True: it happens when the player says so.
    bool AskLanguage(string code, Action apply)
    {
        if (!Shop.Day.Underway || Shop.Day.Prepping || Shop.UI == null) return false;
        var kept = Shop.Day.Closed || Shop.Kept.Keeps;
        Shop.UI.OpenPopup<ConfirmPopup>(popup => popup.Setup(Tr.Get("Dil değişsin mi?"),
            Tr.Get(kept
                ? "Oyun yeni dilde baştan açılır, gün sürer. İçerideki müşteriler evine döner."
                : "Dil değişince gün baştan başlar."),
            apply, null, Tr.Get("Değiştir"), Tr.Get("Vazgeç")));
        return true;
    }

    // The new shop takes a moment to build, and people go on buying in the old one.
    void OnLanguageChanged()
    {
        stood = Shop.InMenu ? null : (Camera.Floor, Camera.X);
        World.Load(World.Scene.Name, alone: true);
    }

    // Leaves the old shop once the new one stands ready: that begins with what is on the shelves and in the purse now.
    void Leave()
    {
        stood ??= returnsTo;                                              // another language was chosen on the way
        Shop.Away.NoteOpen();
        State.SaveNow();
    }
}
