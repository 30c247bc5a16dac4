namespace Tarn;

/// <summary>Whether the save has a copy in the cloud, and what a progress reset takes or leaves.</summary>
public sealed class CloudSaveConfig
{
    readonly string? savedGameName = "save";
    readonly float uploadGapSeconds = 60;
    readonly IReadOnlyList<string>? resetFiles = [], resetCarry = [], resetPrefs = [];

    public bool Enabled { get; init; } = true;
    public string SavedGameName
    {
        get => string.IsNullOrWhiteSpace(savedGameName) ? "save" : savedGameName.Trim();
        init => savedGameName = value;
    }

    /// <summary>Seconds that a start without a local save waits for the cloud, as set.</summary>
    public float BootWait { get; init; } = 6;
    /// <summary>Seconds that it really waits: between 1 and 20.</summary>
    public float BootWaitSeconds => Math.Clamp(BootWait, 1, 20);

    public bool UploadAfterWins { get; init; } = true;
    public float UploadGapSeconds { get => Math.Max(0, uploadGapSeconds); init => uploadGapSeconds = value; }

    /// <summary>Files that a reset removes, relative to the data folder.</summary>
    public IReadOnlyList<string> ResetFiles { get => resetFiles ?? []; init => resetFiles = value; }
    /// <summary>What a reset keeps: a "section" or a "section.member".</summary>
    public IReadOnlyList<string> ResetCarry { get => resetCarry ?? []; init => resetCarry = value; }
    public IReadOnlyList<string> ResetPrefs { get => resetPrefs ?? []; init => resetPrefs = value; }
}
