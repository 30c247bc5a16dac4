/*
 * Fills the framework's audio settings: Config looks up two music tracks by path and wraps named
 * sounds through Cue.
 */
namespace Pennyway.Content;

/// <summary>What the framework's own screens sound like, and its two tracks: the morning's and the menu's.</summary>
static class Jukebox
{
    /// <summary>
    /// The lookups run anew at each call. CoinCollect alone passes a pitch range, 0.98 to 1.14,
    /// which leans upwards.
    /// </summary>
    public static AudioConfig Config() => new()
    {
        MenuMusic = Assets.Get<AudioClip>("Music/Music_ShopWaltz"), GameplayMusic = Assets.Get<AudioClip>("Music/Music_MarketMorning"),
        ButtonClick = Cue("click", 0.32f), PopupOpen = Cue("modal_open", 0.3f), PopupClose = Cue("modal_close", 0.24f),
        Toggle = Cue("tap", 0.3f),
        CoinCollect = Cue("coin_a", 0.3f, 0.98f, 1.14f), Reward = Cue("purchase", 0.5f), LevelStart = Cue("door_chime", 0.24f),
        LevelWin = Cue("goal", 0.55f), LevelLose = Cue("day_end", 0.5f),
        StarEarn = Cue("sparkle", 0.36f), StarLand = Cue("medal", 0.4f), Praise = Cue("full", 0.4f)
    };

    /// <summary>
    /// Without `low` and `high` the range is 1 to 1, so the pitch stays put.
    /// </summary>
    static AudioCue Cue(string name, float volume, float low = 1, float high = 1) =>
        new() { Clips = [SoundBank.Named(name)], Volume = volume, PitchRange = new(low, high) };
}
