namespace Tarn;

/// Screens, popups, toasts, blocked input and the back key.
public interface IUIService
{
    UIScreen? CurrentScreen { get; }
    UIPopup? TopPopup { get; }
    bool IsAnyPopupOpen { get; }
    RectNode OverlayLayer { get; }
    Canvas Canvas { get; }

    /// Throws InvalidOperationException when no view of exactly this type stands under the UI root, like the next two.
    T Get<T>() where T : UIView;
    T ShowScreen<T>(Action<T>? setup = null, bool instant = false) where T : UIScreen;
    T OpenPopup<T>(Action<T>? setup = null) where T : UIPopup;

    void OpenPopup(UIPopup? popup);
    Task Close(UIPopup? popup);
    void CloseAllPopups(bool instant = false);

    void ShowToast(string message);

    /// Fits toasts between the top and a line in pixels from the bottom of the screen; NaN puts them back.
    void FitToastsAbove(float screenTop);

    void BlockInput(object? holder);
    void UnblockInput(object? holder);

    /// Asked from the newest to the oldest when no popup is open; true takes the key.
    void AddBackHandler(Func<bool>? handler);
    void RemoveBackHandler(Func<bool>? handler);
}
