using static Pennyway.SoundBank;
using static Pennyway.Synth;

namespace Pennyway;

/// What several features call. Each picks a clip, a volume and a pitch.
partial class MarketSounds
{
    static readonly string[] doors = ["door_a", "door_b"];
    static readonly string[][] PlaceTakes =    // by PlaceSound
        [TakesOf("place_box"), TakesOf("place_can"), TakesOf("place_glass"), TakesOf("place_bag"), TakesOf("place_soft"), TakesOf("place_carton")];

    float stingUntil;

    /// No two touches are equally strong: 1.5 dB between the softest and the firmest.
    static float Touch => About(0.92f, 1.09f);

    public void Error() => Cue("error", 0.42f);
    public void Purchase() => Cue("purchase", 0.55f);
    public void Coin(int index) => Till.Coin(index);
    public void Door() => Cue(Any(doors), 0.36f, About(0.98f, 1.02f));
    public void Shelf() => Cue("shelf", 0.7f, About(0.95f, 1.05f));
    public void Click() => Cue("click", 0.32f, About(0.97f, 1.03f));
    public void Full() => Cue("full", 0.45f);
    public void Pickup() => Cue("pickup", 0.28f * Touch, About(0.9f, 1.1f));
    public void Bag() => Cue("bag", 0.26f * Touch, About(0.9f, 1.12f));
    public void Goal() => Sting("goal", 0.5f, 1.4f);
    public void Tap() => Cue("tap", 0.2f * Touch, About(0.97f, 1.03f));
    public void ModalOpen() => Cue("modal_open", 0.3f, About(0.98f, 1.02f));
    public void ModalClose() => Cue("modal_close", 0.24f, About(0.98f, 1.02f));
    public void Register() => Till.Register();
    public void LevelUp() => Sting("level_up", 0.62f, 2.2f);
    public void Expansion() => Sting("expansion", 0.62f, 2.6f);
    public void Letter() => Sting("letter", 0.5f, 1.4f);
    public void Mission() => Cue("mission", 0.5f);
    public void DayEnd() => Sting("day_end", 0.55f, 2.6f);
    public void Friend() => Cue("friend", 0.5f);
    public void Medal() => Cue("medal", 0.5f);
    public void ShopOpen() => Sting("shop_open", 0.55f, 2);
    public void TakeBack() => Cue("take_back", 0.3f, About(0.92f, 1.08f));
    public void Sparkle() => Cue("sparkle", 0.36f, About(0.98f, 1.03f));
    public void Ding() => Cue("ding", 0.34f);
    public void Crunch() => Cue("crunch", 0.22f, About(0.9f, 1.12f));
    public void Swipe() => Cue("swipe", 0.45f);
    public void PhoneRing() => Cue("phone_ring", mix.Room * 0.2f + 0.06f, About(0.99f, 1.01f));

    /// Something is put down; a streak climbs the scale.
    public void Place(PlaceSound kind, int combo)
    {
        var takes = PlaceTakes[(int)kind];
        if (!JustHeard(takes)) Cue(Any(takes), 0.6f * Touch, About(0.985f, 1.015f) * Scale(combo % ScaleSteps));
    }

    /// Three cartons that land together are one thud, whichever takes they would pick.
    bool JustHeard(string[] takes)
    {
        foreach (var take in takes)
            if (Find(take) is { } clip && lastAt.TryGetValue(clip, out var last) && Time.Real - last < TooSoon) return true;
        return false;
    }

    /// The take that a row of many is heard by.
    public static string FirstTake(PlaceSound kind) => PlaceTakes[(int)kind][0];

    /// A sound of the catalogue; false when nothing starts.
    public bool Cue(string name, float volume, float pitch = 1) => Play(Find(name), volume, pitch);

    /// A tune that the music makes room for.
    public void Sting(string name, float volume, float seconds)
    {
        if (Cue(name, volume)) stingUntil = MathF.Max(stingUntil, Time.Real + seconds);
    }
}
