/*
 * Builds one button per language by copying a hidden template, and changes the game's language
 * when a button is tapped. Create lays out the card and the template, OnInitialize makes the
 * copies and fills items, and Refresh paints them from the current language. A tap goes through
 * Select into the static Change, which SettingsPopup also calls for its own stepping through
 * languages. The BeforeChange hook there may hold the change back.
 */
namespace Tarn;

/// <summary>The languages of the table, each under its own name.</summary>
public sealed class LanguagePopup : UIPopup
{
    public RectNode Grid = null!;
    public Button? ItemTemplate;

    readonly List<(string Code, Button Item)> items = [];
    ILocalization localization = null!;

    /// <summary>Asks the game before the language changes:
    /// true means that it takes the change over, to call the action later or never.</summary>
    public static Func<string, Action, bool>? BeforeChange { get; set; }

    void Construct(ILocalization texts) => localization = texts;

    /// <summary>Changes the language; there is no other road to it.</summary>
    public static void Change(ILocalization? localization, string code, Action? after = null)
    {
        // Choosing the current language ends here: neither BeforeChange nor after runs.
        if (localization == null || code == localization.Language) return;
        // Without a hook the result is null, which is not true, so the language changes at once.
        if (BeforeChange?.Invoke(code, Apply) != true) Apply();

        void Apply()
        {
            localization.SetLanguage(code);
            after?.Invoke();
        }
    }

    public void Select(string code)
    {
        Refresh();
        Close().Forget();
        Change(localization, code);
    }

    void Refresh()
    {
        foreach (var (code, item) in items)
        {
            var selected = code == localization.Language;
            if (item.Target.Alive) item.Target.Color = selected ? Palette.Mint : Color.White;
            if (item.Node.Find<Label>() is { } label) label.Color = selected ? Color.White : Palette.Ink;
            // Found by the name that Create gives the icon, so the two strings must stay equal.
            if (item.Node.Child("Check") is { } check) check.Active = selected;
        }
    }

    protected override void OnInitialize()
    {
        if (!ItemTemplate.Alive) return;
        ItemTemplate.Node.Active = false;
        foreach (var code in localization.Languages)
        {
            var item = ItemTemplate.Node.Copy(Grid).Get<Button>()!;
            item.Node.Name = "Language_" + code;
            // The template was switched off above, so each copy is switched on explicitly.
            item.Node.Active = true;
            if (item.Node.Find<Label>() is { } label) label.Text = localization.GetIn("language.name", code);
            item.Clicked += () => Select(code);
            items.Add((code, item));
        }
    }

    protected override void OnShowing() => Refresh();

    public static LanguagePopup Create(Node parent)
    {
        var card = PopupCard.Create("LanguagePopup", parent, 960, "settings.language", new(48, 48, 48, 96)).WithClose();
        var grid = ScreenKit.Box("Grid", card.Panel);
        grid.Add(new GridLayout { Cell = new(420, 88), Columns = 2, Spacing = new(20), Align = Align.Top });

        // No text key here, because OnInitialize writes the label of each copy.
        var item = ScreenKit.Button("Item", grid, Color.White, null, 40);
        ScreenKit.Icon(item.Node, ScreenIcons.Check, Color.White, 44, "Check").Pin(new(1, 0.5f), new(-24, 0), new(44));
        return card.Finish(new LanguagePopup { Grid = grid, ItemTemplate = item });
    }
}
