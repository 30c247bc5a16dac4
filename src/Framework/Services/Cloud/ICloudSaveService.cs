namespace Tarn;

/// What a tap on the cloud button led to.
public enum CloudTap { Unavailable, NotAsked, SignInFailed, SignedIn, Saved, NotSaved }

/// The save file's copy in the cloud.
public interface ICloudSaveService
{
    bool IsAvailable { get; }
    bool IsSignedIn { get; }
    string Place { get; }

    /// A cloud copy further on than this device, waiting for the player's choice.
    CloudProgress? CloudAhead { get; }

    CloudProgress LocalProgress { get; }
    DateTime? LastUpload { get; }                                 // local time
    CloudProgress? InCloud { get; }
    bool CloudChecked { get; }
    event Action? Changed;

    string Describe(CloudProgress progress);
    string Summary(bool ofCloud);
    CloudProgress? TakeRestored();
    Task<CloudTap> SignInOrSave();

    /// The player chooses where the copy lies, or another place than before.
    Task<CloudTap> ChoosePlace();
    void LoadFromCloud();
    void KeepThisPhone();
    Task Refresh();
    Task<bool> UploadNow(bool force);
    bool IsResetting { get; }
    Task ResetProgress();
}
