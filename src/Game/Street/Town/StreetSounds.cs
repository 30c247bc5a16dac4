/*
 * Keeps the street's voices in line with what goes on in and around the shop. Step is meant to run
 * every frame: until `ready` it lets BuildLife ask for the clips, wait for them and set up the
 * voices. From then on it eases a few shares between 0 and 1, for door, menu, rain and snow, and
 * derives one common level from them, from which Rain, Cars and Birds set their own voices. The
 * sources hang on one node with one low-pass filter, so Muffle colours them together. When nothing
 * should sound, Hold pauses them and Step ends early.
 */
using static Pennyway.SoundBank;
using static Pennyway.Synth;

namespace Pennyway;

/// <summary>The street as it is heard in the shop: muffled behind the closed door, clear through the open one, far below from upstairs.
/// People, rain, passing cars and birds follow what can be seen.</summary>
public sealed partial class StreetSounds(ShopSounds sounds)
{
    // how loud each is at most
    const float AirLevel = 0.03f;
    const float MurmurLevel = 0.045f;
    const float BirdLevel = 0.06f;
    const float CarLevel = 0.07f;
    const float RainLevel = 0.12f;
    const float UnheardVolume = 0.0003f;

    // how much louder or softer all of it is
    const float DoorLift = 1.45f;                                         // through the open door
    const float MenuLift = 1.2f;                                          // times as loud before the title
    const float UpstairsLevel = 0.35f;
    const float SnowLevel = 0.55f;                                        // fresh snow swallows the town's sounds

    // what is higher isn't heard; Hz
    const float ShutCut = 4500;
    const float DoorOpenCut = 16000;
    const float UpstairsCut = 1800;
    const float SnowCut = 2600;
    const float ClearCut = 15000;                                         // from here on nothing is missed

    const float BirdsPerMinute = 9;
    const int BirdVoices = 3;
    const float LookEvery = 2;                                            // seconds

    static readonly float[] carPitch = [0.9f, 0.95f, 1, 1.05f, 1.1f];
    static readonly (float Hour, float Share)[] chorus =
        [(6, 1), (8.5f, 1), (10.5f, 0.65f), (13, 0.45f), (17, 0.4f), (19, 0.45f), (20.2f, 0.12f), (21, 0.02f)];

    readonly List<AudioSource> voices = [], asleep = [];
    readonly AudioSource[] cars = new AudioSource[carPitch.Length], birds = new AudioSource[BirdVoices];
    readonly float[] birdGain = new float[BirdVoices];
    AudioClip[] clips = [], birdCalls = [];
    AudioSource air = null!, murmur = null!, rain = null!;
    LowPass filter = null!;
    bool ready, held;
    float live, doorEase, outsideEase, rainEase, hush;                    // 0 to 1
    float murmurBusy = 0.5f;                                              // 0 to 1
    float looksAt, birdAt, answerAt = -1, answerPan;
    int frames, nextBird;
    ShopDoor? shopDoor;
    StreetLife? life;
    ShopLight? shopLight;
    People? shoppers;

    // The clips are asked for a frame after the start and worked out in the bank's own time; then the voices begin.
    void BuildLife()
    {
        if (frames++ == 0) return;
        if (clips.Length == 0)
        {
            clips =
            [
                MakeLoop("street_air", 8, 1, AirWave()),
                MakeLoop("street_murmur", 9, 1, MurmurWave()),
                MakeLoop("street_tyres", 2, 0.4f, TyresWave()),
            ];
            birdCalls = [.. Enumerable.Range(0, birdSongs.Length).Select(Bird)];
        }
        if (clips.Any(Waits) || birdCalls.Any(Waits)) return;

        var street = new Node("Street", sounds.Node);
        air = Source(street, clips[0]);
        murmur = Source(street, clips[1]);
        // The clip is taken once, here, so Build has to have made the rain by now.
        rain = Source(street, RainClip);
        for (var i = 0; i < cars.Length; i++) cars[i] = Source(street, clips[2]);
        for (var i = 0; i < birds.Length; i++) birds[i] = Source(street, null);
        filter = street.Add(new LowPass { Cut = ShutCut });
        StartAnywhere(air);
        StartAnywhere(murmur);
        birdAt = Time.Now + About(1.5f, 4);
        ready = true;
    }

    AudioSource Source(Node street, AudioClip? clip)
    {
        // Without a clip the voice doesn't loop: the bird voices get theirs from Chirp, call by
        // call.
        var source = street.Add(new AudioSource { Clip = clip, Loop = clip != null, Volume = 0 });
        voices.Add(source);
        return source;
    }

    /// <summary>
    /// A random starting point keeps the car voices, which share one clip, from running in unison.
    /// Without a live clip nothing starts.
    /// </summary>
    static void StartAnywhere(AudioSource source)
    {
        if (!source.Clip.Alive) return;
        source.At = Dice.Free.Range(0, source.Clip.Frames);
        source.Play();
    }

    public void Step(bool on)
    {
        if (!ready)
        {
            if (Sound.Live) BuildLife();
            return;
        }
        FindShop();
        // Real time, since the fade has to go on while the game's time stands still; capped so
        // that one long frame can't make it jump.
        var delta = MathF.Min(Time.RealDelta, 0.1f);
        var lives = on && Time.Scale > 0.01f;
        live = Maths.Towards(live, lives ? 1 : 0, (lives ? 0.8f : 5) * delta);
        if (held != live <= 0) Hold(!held);
        if (live <= 0) return;

        doorEase += Ease(delta, 0.13f) * (Clamp01(shopDoor.Alive ? shopDoor.Openness : 0) - doorEase);
        outsideEase = Maths.Towards(outsideEase, MenuDressing.Showing ? 1 : 0, delta / 0.6f);
        float open = MathF.Max(doorEase, outsideEase);
        float up = Clamp01(sounds.TownLevel) * (1 - outsideEase);
        Muffle(open, up);

        bool falls = shoppers.Alive && shoppers.Wet.On;
        bool snows = falls && shopLight is { Alive: true, Snow: > 0 };
        rainEase = Maths.Towards(rainEase, falls && !snows ? 1 : 0, 0.5f * delta);
        hush = Maths.Towards(hush, snows ? 1 : 0, 0.5f * delta);
        murmurBusy = Maths.Towards(murmurBusy, life.Alive ? Clamp01(life.Walking / 6f) : 0.5f, 0.15f * delta);
        // With the menu dressing fully in, open is 1 and up is 0, so without snow the level comes
        // to 1.2 * 1.45 = 1.74, whatever the RoomVolume.
        var level = Mix(0.4f + 0.6f * sounds.RoomVolume, MenuLift, outsideEase) * live;
        level = level * Mix(1, DoorLift, open) * Mix(1, UpstairsLevel, up) * Mix(1, SnowLevel, hush);
        air.Volume = level * AirLevel;
        murmur.Volume = level * MurmurLevel * (0.25f + 0.75f * murmurBusy) * (1 - 0.4f * rainEase);
        Rain(level * RainLevel * rainEase * open);
        Cars(level, delta);
        Birds(level);
    }

    void Muffle(float open, float up)
    {
        var cut = Mix(Mix(ShutCut, DoorOpenCut, open), UpstairsCut, up);
        var room = MathF.Max(Mix(sounds.RoomCut, ShopSounds.OpenCut, outsideEase), 1500);
        // Snow can only lower the cut: upstairs, 1800 Hz stays 1800, as the smaller of it and
        // SnowCut is taken. The room's own cut caps the result, but never below 1500 Hz.
        filter.Cut = MathF.Min(Mix(cut, MathF.Min(cut, SnowCut), hush), room);
        filter.Enabled = filter.Cut < ClearCut;
    }

    static float Mix(float from, float to, float share) => from + (to - from) * share;

    /// <summary>
    /// The share of the remaining way to go in this frame, which keeps the same pace at any frame
    /// rate: 63 % is done after `time` seconds.
    /// </summary>
    static float Ease(float delta, float time) => 1 - MathF.Exp(-delta / time);

    void FindShop()
    {
        // `&&` binds first: it returns if all four are alive or the next look isn't due yet. One
        // may still be missing afterwards, so its users fall back on a default, such as noon for
        // the hour.
        if (shopDoor.Alive && life.Alive && shopLight.Alive && shoppers.Alive || Time.Real < looksAt) return;
        looksAt = Time.Real + LookEvery;
        shopDoor = shopDoor.IfAlive ?? World.First<ShopDoor>();
        life = life.IfAlive ?? World.First<StreetLife>();
        shopLight = shopLight.IfAlive ?? World.First<ShopLight>();
        shoppers = shoppers.IfAlive ?? World.First<People>();
    }

    // What was playing goes on where it was.
    void Hold(bool hold)
    {
        held = hold;
        if (hold)
        {
            foreach (var voice in voices)
            {
                if (!voice.Playing) continue;
                voice.Pause();
                asleep.Add(voice);
            }
            return;
        }
        foreach (var voice in asleep) voice.Play();
        // Emptied, or the next resume would also start voices that have stopped since.
        asleep.Clear();
    }

    // Heard through the open door only, or from outside.
    void Rain(float volume)
    {
        rain.Volume = volume;
        if (volume > 0.0005f && !rain.Playing) StartAnywhere(rain);
        else if (volume <= 0.0005f && rain.Playing) rain.Stop();
    }

    // Each voice follows one car past the window: louder when near, a little higher when it comes.
    void Cars(float level, float delta)
    {
        var view = Camera.Main;
        var eye = view.Alive ? view.Node.Position : default;
        var right = view.Alive ? view.Node.Right : Vector3.UnitX;
        var follow = Ease(delta, 0.08f);
        for (var i = 0; i < cars.Length; i++)
        {
            var voice = cars[i];
            var target = 0f;
            if (life.Alive && life.Road.CarOnRoad(i, out var at, out var velocity))
            {
                // How far the car is to the camera's right, on the ground: 8 to either side halves
                // the loudness, and the pan is at its limit from 7.2 on.
                var aside = right.X * (at.X - eye.X) + right.Z * (at.Z - eye.Z);
                var speed = MathF.Min(MathF.Abs(velocity) / 4.5f, 1);
                voice.Pan = Math.Clamp(aside / 9, -0.8f, 0.8f);
                // A product above zero counts as moving away and lowers the pitch: 7 aside at a
                // velocity of 4.5 gives about 0.981. The 49 lets it pass smoothly through 1 in
                // front of the eye instead of jumping.
                var doppler = 1 - 0.006f * right.X * aside * velocity / MathF.Sqrt(aside * aside + 49);
                voice.Pitch = doppler * (0.9f + 0.1f * speed) * carPitch[i];
                target = level * CarLevel * (0.3f + 0.7f * speed) / (1 + aside * aside / 64);
            }
            voice.Volume += follow * (target - voice.Volume);
            // The volume trails its target, so a voice stops only when its car is gone and the
            // fade has all but ended.
            if (target > UnheardVolume && !voice.Playing) StartAnywhere(voice);
            else if (target <= 0 && voice.Volume < UnheardVolume && voice.Playing) voice.Stop();
        }
    }

    // Most in the morning, hardly any after dark, none in rain and snow. Now and then one answers from the other side.
    void Birds(float level)
    {
        for (var i = 0; i < birds.Length; i++)
            if (birds[i].Playing) birds[i].Volume = level * BirdLevel * birdGain[i];

        if (answerAt >= 0 && Time.Now >= answerAt)
        {
            answerAt = -1;
            // In rain or snow the answer is dropped, not put off.
            if (rainEase + hush < 0.5f) Chirp(Dice.Free.Range(0, birdCalls.Length), answerPan, About(0.35f, 0.75f), level);
        }
        if (Time.Now < birdAt) return;

        var hour = shopLight.Alive ? shopLight.Hour : 12;
        var rate = Maths.Along(chorus, hour) * BirdsPerMinute * (1 - rainEase) * (1 - hush);
        // Looks again in 6 s, as a wait drawn from so small a rate could last the full 45 s after
        // the weather has cleared. It also keeps zero out of the division below.
        if (rate < 0.1f)
        {
            birdAt = Time.Now + 6;
            return;
        }
        // Waits as between independent chance events: a draw of 0.5 at 9 calls a minute gives 4.5
        // s. The 0.98 keeps the logarithm finite.
        birdAt = Time.Now + Math.Clamp(-60 * MathF.Log(1 - 0.98f * Dice.Free.Value()) / rate, 1.2f, 45);
        var pan = About(-0.75f, 0.75f);
        Chirp(Call(hour), pan, About(0.45f, 1), level);
        if (Dice.Free.Value() >= 0.35f) return;
        answerAt = Time.Now + About(0.6f, 2.2f);
        answerPan = (pan < 0 ? 1 : -1) * About(0.2f, 0.7f);
    }

    /// <summary>
    /// The even draw among the five songs can hit the favourite too: evenings give the blackbird
    /// 0.55 + 0.45 / 5 = 64 %, mornings the teacher 40 %.
    /// </summary>
    int Call(float hour)
    {
        if (hour > 18 && Dice.Free.Value() < 0.55f) return Blackbird;
        if (hour < 10.5f && Dice.Free.Value() < 0.25f) return Teacher;
        return Dice.Free.Range(0, birdCalls.Length);
    }

    void Chirp(int call, float pan, float gain, float level)
    {
        var at = nextBird;
        // Looks for a silent voice, beginning with the next in turn. If all are busy it comes
        // round to where it began, and that voice's call is cut short.
        for (var i = 0; i < birds.Length && birds[at].Playing; i++) at = (at + 1) % birds.Length;
        nextBird = (at + 1) % birds.Length;
        birdGain[at] = gain;
        var voice = birds[at];
        voice.Stop();
        voice.Clip = birdCalls[call];
        (voice.Pan, voice.Pitch, voice.Volume) = (pan, About(0.94f, 1.07f), level * BirdLevel * gain);
        voice.Play();
    }
}
