using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;
using static SDL.SDL_EventType;

namespace Engine.Desktop;

/// <summary>The player's speakers. SDL follows the default device by itself;
/// without any the game is silent and asks again when one comes.</summary>
sealed unsafe class AudioDevice : IDisposable
{
    const int BlockFrames = 1024; // what the device asks for at once: 23 ms
    const float HaltSeconds = 0.15f; // seconds that the game may stand still without being heard to

    static readonly float[] mixed = GC.AllocateArray<float>(BlockFrames * 2, pinned: true);
    static AudioDevice? now;

    SDL_AudioStream* stream;

    internal AudioDevice()
    {
        now = this;
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "1024"u8);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return;

        SDL_AddEventWatch(&Watch, 0);
        Device.Halts = PlayAhead;
        Open();
    }

    void Open()
    {
        if (stream != null) return;

        var wish = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Sound.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &wish, &Pull, 0);
        Sound.Live = stream != null;
        if (stream != null) SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>Pauses the device, so that it can sleep too, or wakes it.</summary>
    internal void Rest(bool rest)
    {
        if (stream == null) return;
        if (rest) SDL_PauseAudioStreamDevice(stream);
        else SDL_ResumeAudioStreamDevice(stream);
    }

    // The device asks for more only when it has played this.
    void PlayAhead()
    {
        if (stream == null) return;
        SDL_LockAudioStream(stream);
        Put(stream, (int)(HaltSeconds * Sound.Rate) * 2 * sizeof(float));
        SDL_UnlockAudioStream(stream);
    }

    // Runs on SDL's audio thread.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Pull(nint _, SDL_AudioStream* stream, int wanted, int total) => Put(stream, wanted);

    static void Put(SDL_AudioStream* stream, int wanted)
    {
        while (wanted > 0)
        {
            var part = mixed.AsSpan(0, Math.Min(mixed.Length, (wanted / sizeof(float) + 1) & ~1));
            if (part.Length == 0) return;

            try { Sound.Mix(part); }
            catch (Exception error)
            {
                part.Clear();
                Complain(error);
            }
            fixed (float* first = part) SDL_PutAudioStreamData(stream, (nint)first, part.Length * sizeof(float));
            wanted -= part.Length * sizeof(float);
        }
    }

    static bool complained;

    // A broken filter costs its sound, not the game; one line about it is enough.
    static void Complain(Exception error)
    {
        if (complained) return;

        complained = true;
        Device.Log("[Sound] The mixer stumbled", error);
    }

    // Runs on whatever thread SDL notices the change.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Watch(nint _, SDL_Event* happened)
    {
        if (happened->Type is SDL_EVENT_AUDIO_DEVICE_ADDED or SDL_EVENT_AUDIO_DEVICE_REMOVED or SDL_EVENT_AUDIO_DEVICE_FORMAT_CHANGED)
            Main.Post(OnDeviceChanged);
        return true;
    }

    static void OnDeviceChanged() => now?.Open();

    public void Dispose()
    {
        now = null;
        Device.Halts = null;
        Sound.Live = false;
        SDL_RemoveEventWatch(&Watch, 0);
        if (stream != null) SDL_DestroyAudioStream(stream);
        stream = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }
}
