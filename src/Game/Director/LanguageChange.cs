namespace Pennyway;

/// A new language rebuilds the shop; a day under way asks first.
public sealed class LanguageChange(MarketDirector shop) : Feature(shop)
{
    ILocalization? localization;

    public override void Start()
    {
        LetterTheScene();
        localization = Shop.Optional<ILocalization>();
        if (localization != null) localization.LanguageChanged += OnLanguageChanged;
        LanguagePopup.BeforeChange = AskLanguage;
    }

    /// The words painted on the scene's own signs.
    void LetterTheScene()
    {
        if (Tr.Turkish) return;
        var texts = new List<WorldText>();
        World.Gather(texts);
        foreach (var text in texts)
        {
            if (string.IsNullOrEmpty(text.Text) || Tr.Get(text.Text) is var said && said == text.Text) continue;
            text.Text = said;
            ShopSign.Fit(text);
        }
    }

    public override void End()
    {
        if (LanguagePopup.BeforeChange == AskLanguage) LanguagePopup.BeforeChange = null;
        if (localization != null) localization.LanguageChanged -= OnLanguageChanged;
    }

    /// False: the change happens at once. True: it happens when the player says so.
    bool AskLanguage(string code, Action apply)
    {
        if (!Shop.Underway || Shop.Prepping || Shop.DayOver || Shop.UI == null) return false;
        var kept = Shop.Closing || Shop.AfterHours || Shop.Kept.Keeps;
        Shop.UI.OpenPopup<ConfirmPopup>(popup => popup.Setup(Tr.Get("Dil değişsin mi?"),
            Tr.Get(kept ? "Oyun yeni dilde yeniden yüklenir; gün kaldığı yerden sürer." : "Dili değiştirmek için gün yeniden başlatılacak."),
            apply, null, Tr.Get("Değiştir"), Tr.Get("Vazgeç")));
        return true;
    }

    void OnLanguageChanged()
    {
        Shop.Seen();
        State.SaveNow();
        World.Load(World.Scene.Name, alone: true);
    }
}
