namespace Pennyway;

/// The calls that the shop's features make. Each picks a clip, a volume and a pitch.
partial class MarketSounds
{
    const float LiftChimeVolume = 0.2f, LiftChimeGap = 2.5f;   // s

    static readonly int[] Penta = [0, 2, 4, 7, 9, 12, 14, 16];  // steps up the scale, in semitones
    static readonly string[] CoinNames = ["coin_a", "coin_b", "coin_c"], DoorNames = ["door_a", "door_b"], KeyNames = ["key_a", "key_b"], MeowNames = ["meow_a", "meow_b", "meow_c"];
    static readonly string[][] PlaceTakes =    // by PlaceSound
        [TakesOf("place_box"), TakesOf("place_can"), TakesOf("place_glass"), TakesOf("place_bag"), TakesOf("place_soft"), TakesOf("place_carton")];
    static readonly string[][] FeelTakes =     // by Feel
    [
        TakesOf("feel_tin"), TakesOf("feel_glass"), TakesOf("feel_crinkle"), TakesOf("feel_cardboard"), TakesOf("feel_produce"),
        TakesOf("feel_bread"), TakesOf("feel_plastic"), TakesOf("feel_eggs"), TakesOf("feel_sack")
    ];

    float stingUntil, liftQuietUntil;

    /// What is done with goods.
    public enum Handling { Tap, Belt, Scan, Bag, Shelf }

    public void Dit(int combo) => Cue("dit", 0.5f, Step(Math.Clamp(combo, 0, 5)));
    public void Error() => Cue("error", 0.42f);
    public void Belt() => Cue("belt", 0.35f, About(0.96f, 1.04f));
    public void Purchase() => Cue("purchase", 0.55f);
    public void Card() => Cue("card", 0.55f);
    public void Coin(int index) => Cue(Any(CoinNames), 0.32f, Step(Math.Abs(index) % 5));
    public void Door() => Cue(Any(DoorNames), 0.36f, About(0.98f, 1.02f));
    public void Shelf() => Cue("shelf", 0.7f, About(0.95f, 1.05f));
    public void Click() => Cue("click", 0.32f, About(0.97f, 1.03f));
    public void Full() => Cue("full", 0.45f);
    public void Pickup() => Cue("pickup", 0.28f, About(0.9f, 1.1f));
    public void Drawer() => Cue("drawer", 0.5f);
    public void DrawerOut() => Cue("drawer_out", 0.42f, About(0.98f, 1.03f));
    public void DrawerIn() => Cue("drawer_in", 0.38f, About(0.98f, 1.03f));
    public void Meow() => Cue(Any(MeowNames), 0.48f, About(0.94f, 1.1f));
    public void Mist() => Cue("mist", 0.42f, About(0.95f, 1.05f));
    public void MistSoft(float volume) => Cue("mist", Math.Clamp(volume, 0, 0.2f), About(1.02f, 1.12f));
    public void Sneeze() => Cue("sneeze", 0.5f, About(1.05f, 1.2f));
    public void Bonk(int combo) => Cue("bonk", 0.5f, Step(Math.Clamp(combo, 0, 5)));
    public void Scurry() => Cue("scurry", 0.4f);
    public void ThiefAlarm() => Cue("thief_alarm", 0.42f);
    public void Woof() => Cue("woof", 0.32f, About(0.9f, 1.15f));
    public void Trill() => Cue("trill", 0.45f, About(0.95f, 1.08f));
    public void BoxOpen() => Cue("box_open", 0.42f, About(0.95f, 1.05f));
    public void BoxCrush() => Cue("box_crush", 0.4f, About(0.92f, 1.06f));
    public void Bag() => Cue("bag", 0.26f, About(0.9f, 1.12f));
    public void Approved() => Cue("approved", 0.5f);
    public void Goal() => Sting("goal", 0.62f, 1.4f);
    public void Tap() => Cue("tap", 0.2f, About(0.97f, 1.03f));
    public void ModalOpen() => Cue("modal_open", 0.3f, About(0.98f, 1.02f));
    public void ModalClose() => Cue("modal_close", 0.24f, About(0.98f, 1.02f));
    public void Key() => Cue(Any(KeyNames), 0.3f);
    public void Register() => Cue("register", 0.58f, About(0.99f, 1.01f));
    public void LevelUp() => Sting("level_up", 0.62f, 2.2f);
    public void Expansion() => Sting("expansion", 0.62f, 2.6f);
    public void Letter() => Sting("letter", 0.5f, 1.4f);
    public void Mission() => Cue("mission", 0.5f);
    public void DayEnd() => Sting("day_end", 0.55f, 2.6f);
    public void Friend() => Cue("friend", 0.5f);
    public void Medal() => Cue("medal", 0.5f);
    public void ShopOpen() => Sting("shop_open", 0.55f, 2);
    public void Printer() => Cue("printer", 0.26f, About(0.97f, 1.03f));
    public void PaperFeed() => Cue("paper_feed", 0.28f);
    public void Stamp() => Cue("stamp", 0.55f);
    public void Horn() => Cue("horn", 0.26f);
    public void Toot() => Cue("toot", 0.24f);
    public void Lift() => Cue("lift", 0.4f, About(0.94f, 1.06f));
    public void TakeBack() => Cue("take_back", 0.3f, About(0.92f, 1.08f));
    public void Water() => Cue("water", 0.4f, About(0.96f, 1.04f));
    public void WaterPot() => Cue("pour", 0.34f, About(0.94f, 1.06f));
    public void Snip() => Cue("snip", 0.45f, About(0.95f, 1.05f));
    public void Sparkle() => Cue("sparkle", 0.36f, About(0.98f, 1.03f));
    public void Ding() => Cue("ding", 0.34f);
    public void Grind() => Cue("grind", 0.3f, About(0.95f, 1.05f));
    public void Steam() => Cue("steam", 0.3f, About(0.96f, 1.04f));
    public void Shine() => Cue("shine", 0.5f);
    public void Shutter() => Cue("shutter", 0.5f);
    public void Kibble() => Cue("kibble", 0.4f, About(0.96f, 1.04f));
    public void Squeak() => Cue(Any(squeaks), 0.2f, About(0.93f, 1.07f));
    public void Crunch() => Cue("crunch", 0.22f, About(0.9f, 1.12f));
    public void Swipe() => Cue("swipe", 0.45f);
    public void Gull() => Cue("gull", mix.Room * 0.06f, About(0.88f, 1.14f));
    public void FerryHorn() => Cue("ferry_horn", mix.Room * 0.09f, About(0.98f, 1.02f));
    public void PhoneRing() => Cue("phone_ring", mix.Room * 0.2f + 0.06f, About(0.99f, 1.01f));
    public void Budgie() => Cue("budgie", 0.22f, About(0.94f, 1.1f));
    public void ScooterBeep() => Cue("scooter_beep", mix.Room * 0.16f + 0.04f, About(0.97f, 1.03f));
    public void DoorChime() => Cue("door_chime", 0.24f, About(0.995f, 1.005f));
    public void DoorSlide(bool opening) => Cue(opening ? "door_open" : "door_close", 0.13f, About(0.97f, 1.03f));
    public void TramBell() => Cue("tram_bell", mix.Room * 0.06f, About(0.98f, 1.03f));

    /// Something is put down; a streak climbs the scale.
    public void Place(PlaceSound kind, int combo)
    {
        var takes = PlaceTakes[(int)kind];
        if (!JustHeard(takes)) Cue(Any(takes), 0.6f, About(0.985f, 1.015f) * Step(combo % Penta.Length));
    }

    /// Three cartons that land together are one thud, whichever takes they would pick.
    bool JustHeard(string[] takes)
    {
        foreach (var take in takes)
            if (Find(take) is { } clip && lastAt.TryGetValue(clip, out var last) && Time.Real - last < TooSoon) return true;
        return false;
    }

    /// One unit on the shelf while many follow.
    public void StockTick(PlaceSound kind)
    {
        Cue(PlaceTakes[(int)kind][0], 0.5f);
        Cue("stock_tick", 0.26f);
    }

    public void Touch(ProductDefinition? product, Handling how)
    {
        if (product == null) return;
        var take = Any(FeelTakes[(int)ProductFeel.Of(product)]);
        var pitch = About(0.95f, 1.05f);
        switch (how)
        {
            case Handling.Tap: Cue(take, 0.34f, 1.05f * pitch); break;
            case Handling.Belt: Cue(take, 0.3f, pitch); break;
            case Handling.Scan: Cue(take, 0.24f, pitch); break;
            case Handling.Bag:
                Cue(take, 0.2f, 0.88f * pitch);
                Cue("bag", 0.15f, About(0.9f, 1.12f));
                break;
            default: Cue(take, 0.45f, pitch); break;
        }
    }

    /// The goods lift rings where it can be seen, and not twice in a breath.
    public void LiftChime(bool inView)
    {
        if (!inView || Time.Real < liftQuietUntil) return;
        if (Cue("lift_chime", (0.5f * mix.Room + 0.5f) * LiftChimeVolume)) liftQuietUntil = Time.Real + LiftChimeGap;
    }

    public static float Semitones(float steps) => MathF.Pow(2, steps / 12);

    bool Cue(string name, float volume, float pitch = 1) => Play(Find(name), volume, pitch);

    /// A tune that the music makes room for.
    void Sting(string name, float volume, float seconds)
    {
        if (Cue(name, volume)) stingUntil = MathF.Max(stingUntil, Time.Real + seconds);
    }

    static float Step(int place) => Semitones(Penta[place]);

    static float About(float low, float high) => Dice.Free.Range(low, high);

    static string Any(string[] names) => names[Dice.Free.Range(0, names.Length)];

    static string[] TakesOf(string name) => [$"{name}_0", $"{name}_1", $"{name}_2"];
}
