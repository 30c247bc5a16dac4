/*
 * Opens the cloud conflict popup, or does nothing while there is no UI.
 */
namespace Tarn;

partial class SettingsPopup
{
    partial void OpenCloudConflict() => UI?.OpenPopup<CloudConflictPopup>();
}
