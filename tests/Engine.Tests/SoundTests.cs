/// <summary>
/// Mixes sound by hand into float buffers and checks the samples, the positions and the playing
/// state of sources. Tone makes a sine clip, Playing starts it on a node of its own, and then
/// either Sound.Mix or a step of the host moves it on. Buffers hold two channels side by side, so a
/// frame takes two floats. Sound.Paused and Sound.Live are static, and a test that sets one puts it
/// back before it ends.
/// </summary>
public class SoundTests : IDisposable
{
    const int Rate = 44100;

    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    static AudioClip Tone(float hertz, int frames, float loud = 0.5f)
    {
        var clip = new AudioClip("tone", frames);
        var samples = new float[frames];
        for (var i = 0; i < frames; i++) samples[i] = loud * MathF.Sin(2 * MathF.PI * hertz * i / Rate);
        clip.Write(samples);
        return clip;
    }

    AudioSource Playing(string node, AudioClip clip, bool loop = false, float pitch = 1)
    {
        var source = new Node(node).Add(new AudioSource { Clip = clip, Loop = loop, Pitch = pitch });
        source.Play();
        // A step of zero seconds lets the host take up the new source while its position stays at
        // 0.
        host.Step(0);
        return source;
    }

    /// <summary>
    /// The largest distance from zero over both channels; an empty span gives 0.
    /// </summary>
    static float Loudest(ReadOnlySpan<float> mixed)
    {
        var loudest = 0f;
        foreach (var sample in mixed) loudest = MathF.Max(loudest, MathF.Abs(sample));
        return loudest;
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(0.94f)]
    [InlineData(1.07f)]
    public void A_loop_has_no_seam(float pitch)
    {
        Playing("Bed", Tone(441, 1000), loop: true, pitch);     // ten whole waves
        var mixed = new float[2 * 5000];
        Sound.Mix(mixed);
        // 5000 frames go round the clip of 1000 five times at pitch 1, and 4.7 times at 0.94. A
        // jump where the end meets the beginning would leave the unbroken sine by more than 0.002.
        for (var i = 0; i < 5000; i++) Assert.Equal(0.5f * MathF.Sin(2 * MathF.PI * 441 * pitch * i / Rate), mixed[2 * i], 0.002f);
    }

    [Theory]
    [InlineData(1000)]
    [InlineData(1024)]      // ends together with a block of the mixer
    public void A_sound_ends_once_and_starts_again_from_its_beginning(int frames)
    {
        var source = Playing("Ding", Tone(441, frames));
        var mixed = new float[2 * 2048];
        Sound.Mix(mixed);
        Assert.False(source.Playing);
        Assert.Equal(0, source.At);
        // With 1000 frames, the 1048 behind them in the buffer have to be silent.
        Assert.Equal(0, Loudest(mixed.AsSpan(2 * frames)));
        source.Play();
        Sound.Mix(mixed);
        // The tone peaks at 0.5, so more than 0.45 means it is heard at full strength again.
        Assert.True(Loudest(mixed) > 0.45f);
    }

    [Fact]
    public void Without_a_device_the_clock_moves_what_plays()
    {
        var once = Playing("Once", Tone(441, Rate / 2));
        var loop = Playing("Loop", Tone(441, Rate), loop: true);
        host.Step(0.25);
        Assert.Equal(Rate / 4, once.At, 2f);
        // 1.25 seconds have passed: the clip of half a second is over, and the loop of one second
        // stands a quarter into its second round.
        host.Step(1);
        Assert.False(once.Playing);
        Assert.Equal(Rate / 4, loop.At, 2f);

        Sound.Paused = true;
        host.Step(1);
        Assert.True(loop.Playing);
        Assert.Equal(Rate / 4, loop.At, 2f);
    }

    [Fact]
    public void A_game_that_stands_still_is_silent_and_leaves_other_halts_alone()
    {
        Playing("Music", Tone(441, Rate), loop: true);
        var mixed = new float[2 * 4096];
        Sound.Mix(mixed);
        Assert.True(Loudest(mixed) > 0.45f);

        host.Pause(true);
        // The sound may still be heard in this block while it fades, so only the next one is
        // checked for silence.
        Sound.Mix(mixed);       // fades out
        Sound.Mix(mixed);
        Assert.Equal(0, Loudest(mixed));

        // Two separate halts overlap here. Ending the host's pause must not lift Sound.Paused, so
        // the music stays silent until that is cleared, too.
        Sound.Paused = true;
        host.Pause(false);
        Sound.Mix(mixed);
        Assert.Equal(0, Loudest(mixed));

        Sound.Paused = false;
        Sound.Mix(mixed);
        Assert.True(Loudest(mixed) > 0.45f);
    }

    [Fact]
    public void A_held_sound_goes_on_where_it_was()
    {
        var source = Playing("Street", Tone(441, Rate), loop: true);
        host.Step(0.5);
        source.Pause();
        Assert.False(source.Playing);
        host.Step(0.2);
        source.Play();
        // Only the 0.5 seconds before the pause count; the 0.2 seconds in which the source was
        // held add nothing.
        Assert.Equal(Rate / 2, source.At, 2f);
        source.Node.Active = false;
        Assert.False(source.Playing);
    }

    [Fact]
    public void A_sound_switched_off_and_on_again_plays_once()
    {
        var source = Playing("Street", Tone(441, Rate), loop: true);
        source.Node.Active = false;
        source.Node.Active = true;
        source.Play();
        host.Step(0);
        Sound.Mix(new float[2 * 512]);
        // The position moves by exactly the 512 frames that were mixed. A voice left over from
        // before the switch would move it a second time.
        Assert.Equal(512, source.At);
    }

    [Fact]
    public void A_filter_hears_its_own_node_only()
    {
        Playing("Street", Tone(9000, Rate), loop: true).Node.Add(new LowPass { Cut = 400 });
        host.Step(0);
        var mixed = new float[2 * 4096];
        Sound.Mix(mixed);
        // The second mix overwrites the first, so what the filter lets through while it settles
        // isn't judged.
        Sound.Mix(mixed);
        Assert.True(Loudest(mixed) < 0.01f, "The wall lets the street through.");
        Playing("Shop", Tone(9000, Rate), loop: true);
        Sound.Mix(mixed);
        Assert.True(Loudest(mixed) > 0.45f, "The street's wall muffles the shop.");
    }

    [Fact]
    public void Streamed_music_is_heard_in_order_over_its_end()
    {
        Sound.Live = true;
        try
        {
            const int frames = 30000, block = 256;                        // the mixer's: music that comes late begins where one begins
            // Each sample carries its own position: frame 15000 holds 0.5. A skipped, repeated or
            // swapped piece therefore shows up as a wrong value.
            var source = Playing("Music", AudioClip.Streamed("count", frames, (at, part) => { for (var i = 0; i < part.Length; i++) part[i] = (at + i) / (float)frames; }), loop: true);
            var mixed = new float[2 * block];
            var heard = new List<float>();
            for (var tries = 0; heard.Count < frames * 2 && tries < 5000; tries++)
            {
                var before = source.At;
                Sound.Mix(mixed);
                // Frames the mixer really took, also across the end: from 29900 to 156 is (156 -
                // 29900 + 30000) % 30000 = 256. Zero means that no music had come yet, and then
                // nothing is noted down.
                var count = (source.At - before + frames) % frames;
                for (var i = 0; i < count; i++) heard.Add(mixed[2 * i]);
                // A short block means the stream is behind, so it gets a moment to catch up. Two
                // rounds need about 235 full blocks, and the limit of 5000 tries keeps a dead
                // stream from hanging the test.
                if (count < block) Thread.Sleep(2);
            }
            Assert.True(heard.Count >= frames * 2, "The music never came.");
            for (var i = 0; i < frames * 2; i++) Assert.Equal(i % frames / (float)frames, heard[i], 0.0001f);
        }
        finally { Sound.Live = false; }
    }

    [Fact]
    public void The_mixer_runs_undisturbed_while_the_game_changes_everything()
    {
        var clips = Enumerable.Range(0, 8).Select(i => new AudioClip($"clip{i}", 3000 + i * 500)).ToArray();
        var done = false;
        Exception? fault = null;
        long garbage = 0, blocks = 0;
        var broken = 0;
        var ears = new Thread(() =>
        {
            try
            {
                var mixed = new float[2 * 700];
                // Mixed once before counting, so that what is allocated only the first time isn't
                // taken for garbage.
                Sound.Mix(mixed);
                var before = GC.GetAllocatedBytesForCurrentThread();
                while (!Volatile.Read(ref done))
                {
                    Sound.Mix(mixed);
                    blocks++;
                    // Written as a negated comparison so that NaN is counted as well: NaN <= 30 is
                    // false.
                    foreach (var sample in mixed)
                        if (!(MathF.Abs(sample) <= 30)) broken++;
                }
                // The count belongs to the calling thread, so it has to be read here and not in
                // the test's own thread.
                garbage = GC.GetAllocatedBytesForCurrentThread() - before;
            }
            catch (Exception error) { fault = error; }
        });
        ears.Start();
        var dice = new Dice(5);
        var sources = new List<AudioSource>();
        // An error in the mixing thread is kept in fault; it ends this loop early and is reported
        // after the join.
        for (var frame = 0; frame < 1500 && fault == null; frame++)
        {
            var clip = clips[dice.Range(0, 8)];
            if (frame % 3 == 0) clip.Write(Enumerable.Repeat(0.9f, clip.Frames).ToArray());
            if (frame % 7 == 0) clip.Write([0.5f, 0.5f], dice.Range(0, 3000));
            if (sources.Count < 30)
            {
                var node = new Node($"Voice{frame}");
                sources.Add(node.Add(new AudioSource { Clip = clip, Loop = frame % 2 == 0, Pitch = dice.Range(0.5f, 2f) }));
                if (frame % 4 == 0) node.Add(new LowPass { Cut = 900 });
            }
            var one = sources[dice.Range(0, sources.Count)];
            switch (dice.Range(0, 6))
            {
                case 0: one.Stop(); break;
                case 1: one.Pause(); break;
                case 2: one.Clip = clip; one.Play(); break;
                case 3: one.At = dice.Range(0, 3000); break;
                // A destroyed source leaves the list at once, so that no later turn picks it.
                case 4: one.Node.Destroy(); sources.Remove(one); break;
                default: one.Play(); break;
            }
            host.Step(1 / 60.0);
        }
        Volatile.Write(ref done, true);
        // Only after the join are fault, blocks, broken and garbage final and fit to be read from
        // here.
        ears.Join();
        Assert.Null(fault);
        Assert.True(blocks > 20);
        Assert.Equal(0, broken);
        Assert.Equal(0, garbage);
    }
}
