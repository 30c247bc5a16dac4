namespace Tarn;

/// <summary>Screens, popups, toasts, blocked input and the back key.</summary>
public interface IUIService
{
    UIScreen? CurrentScreen { get; }
    UIPopup? TopPopup { get; }
    bool IsAnyPopupOpen { get; }
    RectNode OverlayLayer { get; }
    Canvas Canvas { get; }

    /// <summary>The view of a type. Throws InvalidOperationException when none of exactly this type stands under the UI root.</summary>
    T Get<T>() where T : UIView;
    /// <summary>Shows a screen by its type; throws as `Get` does when there is none.</summary>
    T ShowScreen<T>(Action<T>? setup = null, bool instant = false) where T : UIScreen;
    /// <summary>Opens a popup by its type; throws as `Get` does when there is none.</summary>
    T OpenPopup<T>(Action<T>? setup = null) where T : UIPopup;

    void OpenPopup(UIPopup? popup);
    Task Close(UIPopup? popup);
    void CloseAllPopups(bool instant = false);

    void ShowToast(string message);

    /// <summary>Fits toasts between the top and a line in pixels from the bottom of the screen; NaN puts them back.</summary>
    void FitToastsAbove(float screenTop);

    void BlockInput(object? holder);
    void UnblockInput(object? holder);

    /// <summary>Adds somebody who may take the back key when no popup is open. The newest is asked first; true takes the key.</summary>
    void AddBackHandler(Func<bool>? handler);
    void RemoveBackHandler(Func<bool>? handler);
}
