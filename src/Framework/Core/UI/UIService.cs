/*
 * Keeps the views of the scene by type and decides which screen is current, which popup is on top
 * and who gets the back and Enter keys. Initialize must run first, since it fills the table that
 * Get, ShowScreen and OpenPopup read. Popups form a stack whose last entry is the top one, and
 * only that one shows its card. The transitions themselves belong to UIView; this class starts
 * them and mostly does not wait for them.
 */
namespace Tarn;

/// <summary>Finds the views under the UI root when the scene starts, and shows and hides them.</summary>
public sealed class UIService(UIRoot root, IAudioService? audio) : IUIService, IInitialize, ITick
{
    const float ToastGap = 12;
    const float SmallestToast = 0.55f;

    /// <summary>
    /// Keyed by the exact runtime type, so asking for a base class finds nothing.
    /// </summary>
    readonly Dictionary<Type, UIView> views = [];
    readonly List<UIPopup> popups = [];                           // the top one last
    /// <summary>
    /// A set, so a holder that blocks twice still needs to unblock only once, and input stays
    /// blocked until the last holder has let go.
    /// </summary>
    readonly HashSet<object> inputBlockers = [];
    readonly List<Func<bool>> backHandlers = [];
    Toast? toast;

    public UIScreen? CurrentScreen { get; private set; }
    public UIPopup? TopPopup => popups.Count > 0 ? popups[^1] : null;
    public bool IsAnyPopupOpen => popups.Count > 0;
    public RectNode OverlayLayer => root.OverlayLayer;
    public Canvas Canvas => root.Canvas;

    public void Initialize()
    {
        var found = new List<UIView>();
        root.Node.Gather(found);
        foreach (var view in found)
        {
            // The first view of a type wins; a second one is neither listed nor initialized here.
            if (!views.TryAdd(view.GetType(), view)) continue;
            // An error in one view is logged, and the others still get initialized.
            try { view.Initialize(); }
            catch (Exception error) { Device.Log($"{view.Node.Name} could not be initialized", error); }
        }
        toast = root.Node.Find<Toast>();
        if (root.InputBlocker.Alive) root.InputBlocker.Active = false;
    }

    public void Tick()
    {
        // Escape comes before Enter when both are pressed in one frame. A selected text field
        // keeps Enter for itself.
        if (Keys.Pressed(Key.Escape)) GoBack();
        else if (Keys.Pressed(Key.Enter) && Ui.Selected is not TextField) ClickMain();
    }

    void ClickMain()
    {
        // An open popup hides the screen from Enter even when it has no main button of its own.
        var top = TopPopup ?? (UIView?)CurrentScreen;
        if (top?.Main is { Node.ActiveInTree: true } main) main.Click();
    }

    public T Get<T>() where T : UIView => views.TryGetValue(typeof(T), out var view)
        ? (T)view
        : throw new InvalidOperationException($"No {typeof(T).Name} stands under the UI root of the game scene.");

    public T ShowScreen<T>(Action<T>? setup = null, bool instant = false) where T : UIScreen
    {
        var screen = Get<T>();
        // Runs before the early return, so new data also reaches a screen that already shows.
        setup?.Invoke(screen);
        if (screen == CurrentScreen && screen.IsVisible) return screen;

        var previous = CurrentScreen;
        // Set before either transition starts, so the hooks of both screens already see the new
        // one as current. Neither is awaited, so the old screen fades while the new one comes.
        CurrentScreen = screen;
        if (previous.Alive && previous != screen) previous.Hide(instant).Forget();
        screen.Show(instant).Forget();
        return screen;
    }

    public T OpenPopup<T>(Action<T>? setup = null) where T : UIPopup
    {
        var popup = Get<T>();
        setup?.Invoke(popup);
        OpenPopup(popup);
        return popup;
    }

    public void OpenPopup(UIPopup? popup)
    {
        if (!popup.Alive) return;
        // Removing before adding moves a popup that is already open to the top instead of listing
        // it twice.
        popups.Remove(popup);
        popups.Add(popup);
        // The drawing order must follow the list: among 5 children the popup gets index 4, the
        // last.
        if (popup.Node.Parent is { } parent) popup.Node.Index = parent.Children.Count - 1;
        if (!popup.IsVisible)
        {
            audio?.Play(audio.Config.PopupOpen);
            popup.Show().Forget();
        }
        ShowTopOnly();
    }

    public Task Close(UIPopup? popup)
    {
        // A popup that is not in the list is left alone, and the returned task is already done.
        if (popup == null || !popups.Remove(popup)) return Task.CompletedTask;
        audio?.Play(audio.Config.PopupClose);
        // The popup is out of the list by now, so the card below it returns while its own stays
        // visible for the fade.
        ShowTopOnly();
        return popup.Hide();
    }

    // No card looks out from behind another.
    void ShowTopOnly()
    {
        // A popup whose content is its own node is skipped, since switching that off would switch
        // off the whole popup.
        foreach (var popup in popups)
            if (popup.Content is { Alive: true } card && card != popup.Node) card.Active = popup == TopPopup;
    }

    public void CloseAllPopups(bool instant = false)
    {
        // Goes round Close, so there is no sound and no covered card flashes up between. Such a
        // card is switched on again when its popup is next opened.
        for (var i = popups.Count - 1; i >= 0; i--) popups[i].Hide(instant).Forget();
        popups.Clear();
    }

    public void ShowToast(string message)
    {
        if (toast.Alive) toast.Show(message);
    }

    public void FitToastsAbove(float screenTop)
    {
        if (!toast.Alive) return;
        if (float.IsNaN(screenTop))
        {
            toast.MoveTo(Vector2.Zero, 1);
            return;
        }
        if (toast.Rect.Parent is not RectNode parent || !parent.FromScreen(new(Screen.Width / 2f, screenTop), out var line)) return;

        // The band is the space between the parent's top and the line, never below 0. With a band
        // of 70 and a toast 88 high the scale is (70 - 12) / 88, about 0.66; a band of 100 gives
        // 1, and one of 50 is held at 0.55.
        var band = Math.Max(0, parent.Area.Max.Y - line.Y);
        var height = toast.Rect.Area.Height;
        var scale = Math.Clamp((band - ToastGap) / Math.Max(height, 1), SmallestToast, 1);
        // Puts the toast's middle at half the band. A band of 70 with a pivot of 0.5 gives -35
        // less Home.Y; another pivot is made up for by the first term.
        toast.MoveTo(new(0, (toast.Rect.Pivot.Y - 0.5f) * height * scale - band / 2 - toast.Home.Y), scale);
    }

    public void BlockInput(object? holder)
    {
        if (holder != null && inputBlockers.Add(holder)) ShowBlocker();
    }

    public void UnblockInput(object? holder)
    {
        if (holder != null && inputBlockers.Remove(holder)) ShowBlocker();
    }

    public void AddBackHandler(Func<bool>? handler)
    {
        if (handler != null && !backHandlers.Contains(handler)) backHandlers.Add(handler);
    }

    public void RemoveBackHandler(Func<bool>? handler)
    {
        if (handler != null) backHandlers.Remove(handler);
    }

    void ShowBlocker()
    {
        if (root.InputBlocker.Alive) root.InputBlocker.Active = inputBlockers.Count > 0;
    }

    void GoBack()
    {
        // While input is blocked or an advert covers the game, the key is dropped and nobody is
        // asked.
        if (inputBlockers.Count > 0 || AdTrail.FullScreen) return;
        if (TopPopup is { } popup)
        {
            // The answer is ignored: an open popup keeps the key from the handlers and the screen
            // even when it refuses to close.
            popup.OnBackPressed();
            return;
        }
        for (var i = backHandlers.Count - 1; i >= 0; i--)
            if (i < backHandlers.Count && backHandlers[i]()) return;
        if (CurrentScreen.Alive) CurrentScreen.OnBackPressed();
    }
}
