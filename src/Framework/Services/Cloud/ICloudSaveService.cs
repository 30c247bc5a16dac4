namespace Tarn;

/// <summary>What a tap on the cloud button led to.</summary>
public enum CloudTap { Unavailable, NotAsked, SignInFailed, SignedIn, Saved, NotSaved }

/// <summary>The save file's copy in the cloud.</summary>
public interface ICloudSaveService
{
    bool IsAvailable { get; }
    bool IsSignedIn { get; }
    string Place { get; }

    /// <summary>Another shop in the cloud, or this one further on, waiting for the player's choice.</summary>
    CloudProgress? Undecided { get; }

    /// <summary>Compares the undecided copy with the shop as it is once opened:
    /// what comes by itself meanwhile, as each day does, has come here too by then.</summary>
    void CompareAgain();

    CloudProgress LocalProgress { get; }
    DateTime? LastUpload { get; }                                 // local time
    bool NotSaved { get; }                                        // the last try to write a copy failed
    bool Busy { get; }                                            // it is being looked at or written
    CloudProgress? InCloud { get; }
    bool CloudChecked { get; }
    event Action? Changed;

    string Describe(CloudProgress progress);
    string Summary(bool ofCloud);
    CloudProgress? TakeRestored();

    /// <summary>Whether a copy that couldn't be read lies beside the new one, and nobody was told yet. Tells it once.</summary>
    bool TakeKept();
    Task<CloudTap> SignInOrSave();

    /// <summary>Lets the player choose where the copy lies, or another place than before.</summary>
    Task<CloudTap> ChoosePlace();
    void LoadFromCloud();

    /// <summary>Writes over the cloud's copy. False: it couldn't be written, or yet another one lies there, now `Undecided`.</summary>
    Task<bool> KeepThisPhone();
    Task<bool> UploadNow(bool force);

    /// <summary>Looks whether the place can be reached, and what lies there now. Nobody waits for it.</summary>
    void LookAgain();
    bool IsResetting { get; }

    /// <summary>Whether the copy there is this shop's own, which a reset deletes with it.</summary>
    bool ResetWipesCopy { get; }
    Task ResetProgress();
}
