namespace Tarn;

// The framework's events, each a small record that is copied to its handlers.

public readonly record struct AppPausedEvent(bool Paused) : IEvent;

/// <summary>Some money came or went.
/// Amount is the new balance, Delta what was asked for, Source the tag of where it came from or went.</summary>
public readonly record struct CurrencyChangedEvent(CurrencyDefinition Currency, long Amount, long Delta, string Source) : IEvent;

public readonly record struct GameStateChangedEvent(GameState Previous, GameState Current) : IEvent;

public readonly record struct InterstitialShownEvent(string Placement) : IEvent;

public readonly record struct LanguageChangedEvent(string Language) : IEvent;

public readonly record struct LevelLoadedEvent(int LevelNumber, LevelData Data) : IEvent;

public readonly record struct LevelStartedEvent(int LevelNumber, int Attempt) : IEvent;

public readonly record struct LevelProgressEvent(float Progress) : IEvent;

/// <summary>A level's star was earned. Index is the star just earned, from 0; Stars how many are held now.</summary>
public readonly record struct LevelStarEarnedEvent(int Index, int Stars) : IEvent;

public readonly record struct LevelWonEvent(int LevelNumber, float Duration, int Stars) : IEvent;

public readonly record struct LevelLostEvent(int LevelNumber, string Reason, float Duration) : IEvent;

public readonly record struct LevelRevivedEvent(int LevelNumber, int ReviveCount) : IEvent;

public readonly record struct RewardedAdWatchedEvent(string Placement) : IEvent;

public readonly record struct UserSettingsChangedEvent : IEvent;

public readonly record struct WheelSpunEvent(bool Free) : IEvent;
