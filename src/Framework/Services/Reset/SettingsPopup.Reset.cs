/*
 * Attaches the reset button to the settings popup and passes refreshes and layout on to it while
 * it is alive.
 */
namespace Tarn;

partial class SettingsPopup
{
    SaveResetButton? reset;

    partial void AttachReset() => reset = SaveResetButton.Attach(CloudRow, VersionLabel, haptics, ResetProgress);

    partial void RefreshReset()
    {
        if (reset.Alive) reset.Refresh();
    }

    partial void PlaceReset()
    {
        if (reset.Alive) reset.Place();
    }
}
