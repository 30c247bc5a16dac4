using static Pennyway.SoundBank;
using static Pennyway.Synth;

namespace Pennyway;

// The sounds that several features call. Each picks a clip, a volume and a pitch.
partial class ShopSounds
{
    static readonly string[] doors = ["door_a", "door_b"];
    static readonly string[][] placeTakes =                               // by PlaceSound
    [
        TakesOf("place_box"), TakesOf("place_can"), TakesOf("place_glass"),
        TakesOf("place_bag"), TakesOf("place_soft"), TakesOf("place_carton"),
    ];

    /// <summary>The volume of the staff's work, as a share of what the player's own hands have.</summary>
    public const float StaffVolume = 0.45f;
    const float TuneEvery = 0.5f;                                         // seconds: room for one tune

    (string Name, float At, float Seconds) tune = ("", -TuneEvery, 0);
    float stingUntil;

    // No two touches are equally strong: 1.5 dB between the softest and the firmest.
    static float TouchVolume => About(0.92f, 1.09f);

    public void Error() => Cue("error", 0.42f);
    public void Purchase() => Jingle("purchase", 0.55f, 1.1f);
    public void Coin(int index) => Till.Coin(index);
    public void Door() => Cue(Any(doors), 0.2f, About(0.98f, 1.02f));
    public void Shelf() => Cue("shelf", 0.7f, About(0.95f, 1.05f));
    public void Click() => Cue("click", 0.32f, About(0.97f, 1.03f));
    public void Full() => Jingle("full", 0.45f, 0.4f);
    public void Pickup() => Cue("pickup", 0.28f * TouchVolume, About(0.9f, 1.1f));
    public void Bag() => Cue("bag", 0.26f * TouchVolume, About(0.9f, 1.12f));
    public void Goal() => Fanfare("goal", 0.5f, 1.4f);
    public void Tap() => Cue("tap", 0.2f * TouchVolume, About(0.97f, 1.03f));
    public void ModalOpen() => Cue("modal_open", 0.3f, About(0.98f, 1.02f));
    public void ModalClose() => Cue("modal_close", 0.24f, About(0.98f, 1.02f));
    public void Register() => Till.Register();
    public void LevelUp() => Fanfare("level_up", 0.62f, 2.2f);
    public void Expansion() => Fanfare("expansion", 0.62f, 2.6f);
    public void Letter() => Fanfare("letter", 0.5f, 1.4f);
    public void TaskDone() => Jingle("mission", 0.5f, 0.9f);
    public void DayEnd() => Fanfare("day_end", 0.55f, 2.6f);
    public void Friend() => Jingle("friend", 0.5f, 1.2f);
    public void Medal() => Jingle("medal", 0.5f, 1);
    public void ShopOpen() => Fanfare("shop_open", 0.55f, 2);
    public void TakeBack() => Cue("take_back", 0.3f, About(0.92f, 1.08f));
    public void Sparkle() => Cue("sparkle", 0.36f, About(0.98f, 1.03f));
    public void Ding() => Cue("ding", 0.34f);
    public void Crunch() => Cue("crunch", 0.22f, About(0.9f, 1.12f));
    public void Swipe() => Cue("swipe", 0.45f);
    public void Slide() => Cue("slide", 0.45f, About(0.9f, 1.1f));
    public void PhoneRing() => Cue("phone_ring", mix.Room * 0.2f + 0.06f, About(0.99f, 1.01f));

    /// <summary>Plays the sound of something that is put down; a streak climbs the scale.</summary>
    public void Place(PlaceSound kind, int combo, float share = 1)
    {
        var takes = placeTakes[(int)kind];
        if (!JustHeard(takes)) Cue(Any(takes), share * 0.6f * TouchVolume, About(0.985f, 1.015f) * Scale(combo % ScaleSteps));
    }

    // Three boxes that land together are one thud, whichever takes they would pick.
    bool JustHeard(string[] takes)
    {
        foreach (var take in takes)
            if (Find(take) is { } clip && lastAt.TryGetValue(clip, out var last) && Time.Real - last < TooSoon) return true;
        return false;
    }

    public static string TakeOf(PlaceSound kind) => Any(placeTakes[(int)kind]);

    /// <summary>Plays a sound of the catalogue; false when nothing starts.</summary>
    public bool Cue(string name, float volume, float pitch = 1) => Play(Find(name), volume, pitch);

    /// <summary>Plays a tune that the music makes room for.</summary>
    public void Sting(string name, float volume, float seconds)
    {
        if (Cue(name, volume)) stingUntil = MathF.Max(stingUntil, Time.Real + seconds);
    }

    void Fanfare(string name, float volume, float seconds)
    {
        if (Alone(name, seconds)) Sting(name, volume, seconds);
    }

    void Jingle(string name, float volume, float seconds)
    {
        if (Alone(name, seconds)) Cue(name, volume);
    }

    // Of tunes that begin in one breath only the longest is heard, and that once.
    bool Alone(string name, float seconds)
    {
        if (Time.Real - tune.At < TuneEvery)
        {
            if (seconds <= tune.Seconds) return false;
            foreach (var voice in voices)
                if (voice.Clip?.Name == tune.Name) voice.Stop();
        }
        tune = (name, Time.Real, seconds);
        return true;
    }
}
