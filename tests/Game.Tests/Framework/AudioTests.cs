/*
 * Plays cues and music through the audio service and judges it by the sources under its node that
 * are playing, which Sounding gathers. Pass moves time on in frames of 0.02 s, so that fades and
 * cooldowns run as they would in play. The settings are switched directly and must act on what
 * already sounds.
 */
namespace Pennyway.Tests.InFramework;

public sealed class AudioTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly UserSettings settings = new(new JsonSaveService());
    readonly AudioService audio = new Node("[Audio]").Add(new AudioService());
    readonly AudioClip morning = Clip("morning", 60), evening = Clip("evening", 60);

    public AudioTests() => audio.Construct(settings, new GameConfig());

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The length is given in samples, 44100 to the second, the same measure in which a source
    /// tells its place.
    /// </summary>
    static AudioClip Clip(string name, float seconds) => new(name, (int)(seconds * 44100));

    List<AudioSource> Sounding()
    {
        var sources = new List<AudioSource>();
        audio.Node.Gather(sources);
        return sources.FindAll(source => source.Playing);
    }

    void Pass(float seconds)
    {
        for (var at = 0f; at < seconds; at += 0.02f) host.Step(0.02);
    }

    [Fact]
    public void A_cue_rests_for_its_cooldown_and_ten_sound_at_most()
    {
        var cue = new AudioCue { Clips = [Clip("click", 5)], Volume = 0.5f };
        audio.Play(cue, 0.5f, 2);
        // Falls into the cooldown of the call before it, so one voice is left, at 0.5 × 0.5 = 0.25
        // of full volume.
        audio.Play(cue);
        var voice = Assert.Single(Sounding());
        Assert.Equal((0.25f, 2f), (voice.Volume, voice.Pitch));

        // With the first voice this asks for 13 within 0.6 s, and none of the five-second clips
        // ends in that time, so only the limit can keep it at ten.
        for (var i = 0; i < 12; i++)
        {
            Pass(0.05f);
            audio.Play(cue);
        }
        Assert.Equal(10, Sounding().Count);

        settings.Sound = false;
        Assert.Empty(Sounding());
        Pass(0.1f);
        audio.Play(cue);
        audio.Play(null);
        audio.Play(new AudioCue());
        Assert.Empty(Sounding());
    }

    [Fact]
    public void Music_fades_from_one_piece_into_the_next()
    {
        audio.PlayMusic(morning);
        Pass(0.7f);
        Assert.Equal(0.5f, Assert.Single(Sounding()).Volume, 3);

        audio.PlayMusic(evening);
        Pass(0.3f);
        Assert.Equal(2, Sounding().Count);
        var fading = Sounding().Single(source => source.Clip == morning);
        audio.PlayMusic(morning);                                 // taken back while it still fades
        Pass(0.7f);
        // It must be the same source, turned back up, and not a second one that starts the piece
        // again.
        Assert.Same(fading, Assert.Single(Sounding()));

        for (var i = 0; i < 9; i++) audio.PlayMusic(Clip("piece" + i, 60));
        Assert.InRange(Sounding().Count, 1, 4);
    }

    [Fact]
    public void Music_switched_off_comes_back_with_the_switch()
    {
        audio.PlayMusic(morning);
        settings.Music = false;
        Pass(0.7f);
        Assert.Empty(Sounding());
        // While music is off the request is only remembered, so the switch brings back this piece
        // and not the one that was silenced.
        audio.PlayMusic(evening);
        Assert.Empty(Sounding());

        settings.Music = true;
        Pass(0.7f);
        Assert.Same(evening, Assert.Single(Sounding()).Clip);
        audio.StopMusic();
        Pass(0.7f);
        Assert.Empty(Sounding());
        Assert.Null(audio.CurrentMusic);
    }

    [Fact]
    public void Music_switched_off_and_on_in_a_moment_goes_on_where_it_is()
    {
        audio.PlayMusic(morning);
        Pass(5);
        settings.Music = false;
        Pass(0.3f);
        settings.Music = true;
        Pass(2);
        var playing = Assert.Single(Sounding());
        Assert.Equal((morning, 0.5f), (playing.Clip, playing.Volume));
        // 5 + 0.3 + 2 s makes 7.3 s into the piece; had it been started again, it would be at
        // about 2 s.
        Assert.InRange(playing.At / 44100f, 7, 8);
    }
}
