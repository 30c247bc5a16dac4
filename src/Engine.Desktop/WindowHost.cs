using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;
using static SDL.SDL_EventType;
using Code = SDL.SDL_Keycode;

namespace Engine.Desktop;

/// <summary>The game in a window, until it is closed.</summary>
public sealed unsafe class WindowHost : Host
{
    const double AsleepLookEvery = 0.25; // seconds between two looks
    const double RestsAfter = 1.2;      // seconds without a touch
    const double LongestGap = 1;        // seconds that count between two pictures: who sees none misses nothing while a laptop sleeps
    const int PointsAnInch = 96;
    const int UsualRate = 60;           // pictures a second
    const float NarrowestShape = 1.4f;  // wide for each high: a taller window would look over the rooms' ceilings
    const float WidestShape = 4;
    const SDL_WindowFlags Unseen =
        SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_OCCLUDED;

    static readonly Dictionary<Code, Key> keys = new()
    {
        [Code.SDLK_ESCAPE] = Key.Escape, [Code.SDLK_AC_BACK] = Key.Escape, [Code.SDLK_RETURN] = Key.Enter, [Code.SDLK_KP_ENTER] = Key.Enter,
        [Code.SDLK_LEFT] = Key.Left, [Code.SDLK_RIGHT] = Key.Right, [Code.SDLK_UP] = Key.Up, [Code.SDLK_DOWN] = Key.Down,
        [Code.SDLK_HOME] = Key.Home, [Code.SDLK_END] = Key.End, [Code.SDLK_TAB] = Key.Tab, [Code.SDLK_SPACE] = Key.Space,
        [Code.SDLK_BACKSPACE] = Key.Backspace, [Code.SDLK_DELETE] = Key.Delete, [Code.SDLK_F1] = Key.F1, [Code.SDLK_F12] = Key.F12,
    };

    // Keys that are pressed together with Ctrl, or with the command key of a Mac.
    static readonly Dictionary<Code, Key> chords = new()
    {
        [Code.SDLK_A] = Key.MarkAll, [Code.SDLK_C] = Key.Copy, [Code.SDLK_X] = Key.Cut, [Code.SDLK_V] = Key.Paste,
    };
    const SDL_Keymod ChordKeys = SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI;

    readonly GlWindow window;
    readonly GlTimer timer;
    readonly AudioDevice audio;
    readonly MemoryWatch memory = new();
    readonly WindowCover cover;
    readonly List<SDL_FingerID> fingers = [(SDL_FingerID)ulong.MaxValue];   // the first place is the mouse
    readonly PosixSignalRegistration[] signals;
    readonly Stopwatch clock = Stopwatch.StartNew();
    volatile bool closing;
    bool paused, vsync, living;
    double presented, last;

    /// <summary>Opens the window. `icon`: a picture file. `samples`: asked once the player's preferences can be read.</summary>
    public WindowHost(string title, byte[]? icon = null, Func<int>? samples = null)
    {
        Device.Language = SystemLanguage.Ask();
        window = new(title, 1280, 720, offscreen: false);
        if (icon != null) window.Wear(icon);
        SDL_SetWindowMinimumSize(window.Handle, 640, 360);
        SDL_SetWindowAspectRatio(window.Handle, NarrowestShape, WidestShape);
        cover = new(window.Handle);
        Measure();
        Screen.Samples = window.Software ? 1 : samples?.Invoke() ?? Screen.Samples;
        Painter.Now = new GlPainter(window.Gl, Screen.Samples, null, window.Software);
        timer = new(window.Gl);
        Screen.Live = true;
        KeepRhythm();
        SDL_StartTextInput(window.Handle);
        ClickEcho.Silence();
        audio = new();
        SystemFonts.Offered = true;
        Device.FolderAsked = from => FolderDialog.Ask(window, from);
        Device.Clipboard = (static () => SDL_GetClipboardText() ?? "", static text => SDL_SetClipboardText(text));
        Device.FullScreen = (IsFull, TurnFullScreen);
        if (Prefs.Get(FullScreenKey, 0) != 0) TurnFullScreen(true);
        SDL_AddEventWatch(&Watch, 0);
        signals = [OnSignal(PosixSignal.SIGTERM), OnSignal(PosixSignal.SIGINT), OnSignal(PosixSignal.SIGHUP)];
    }

    /// <summary>Shows a message before there is a window, or instead of one; waits until it was read.</summary>
    public static void Say(string title, string text) => SDL_ShowSimpleMessageBox(0, title, text, null);

    /// <summary>Ends the game as the window's close button does.</summary>
    public void Close() => closing = true;

    // A polite request to end is the close button by another road.
    PosixSignalRegistration OnSignal(PosixSignal signal) => PosixSignalRegistration.Create(signal, asked =>
    {
        asked.Cancel = true;
        closing = true;
    });

    public void Run()
    {
        double heard = 0;
        last = clock.Elapsed.TotalSeconds;
        while (!closing)
        {
            if (Listen()) heard = clock.Elapsed.TotalSeconds;
            Rest(cover.Whole || (SDL_GetWindowFlags(window.Handle) & Unseen) != 0);
            if (closing) break;
            double now = clock.Elapsed.TotalSeconds;
            if (paused)
            {
                last = now;
                SDL_WaitEventTimeout(null, (int)(AsleepLookEvery * 1000));
                continue;
            }
            LiveUntil(now);
            memory.Look(now);
            Screen.Timing = new(timer.Ms, (float)(clock.Elapsed.TotalSeconds - now) * 1000, (float)presented * 1000, 0);
            DrawPhase.Held = Screen.Rests && now - heard > RestsAfter;
            if (!DrawPhase.Held) Pace(clock, now);
            else SDL_WaitEventTimeout(null, (int)(AsleepLookEvery * 1000));
        }
        Rest(true);
        Quit();
    }

    void LiveUntil(double now)
    {
        timer.Begin();
        living = true;
        Live(Math.Min(now - last, LongestGap));
        living = false;
        last = now;
    }

    // While the player drags the window or its edge, Windows keeps whoever asks it for events; the game goes on from in there.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Watch(nint _, SDL_Event* happened)
    {
        if (happened->Type == SDL_EVENT_WINDOW_EXPOSED && happened->window.data1 != 0) (Now as WindowHost)?.LiveWhileDragged();
        return true;
    }

    void LiveWhileDragged()
    {
        if (living || paused || closing) return;
        Measure();
        DrawPhase.Held = false;
        LiveUntil(clock.Elapsed.TotalSeconds);
    }

    void Rest(bool pause)
    {
        if (paused == pause) return;
        paused = pause;
        if (pause) LetGo();
        Pause(pause);
        audio.Rest(pause);
    }

    // While the window is away, nobody tells it that a button or finger went up.
    void LetGo()
    {
        foreach (var finger in Pointer.Fingers)
            if (finger.Down) Post(new(DeviceEventKind.Lost, finger.Id, finger.At));
        for (int i = 1; i < fingers.Count; i++) fingers[i] = default;
    }

    // Where the display doesn't hold the frames back, the clock does.
    void Pace(Stopwatch clock, double began)
    {
        double left = began + 1.0 / (Time.TargetFps > 0 ? Time.TargetFps : 60) - clock.Elapsed.TotalSeconds;
        if (left > 0.0005 && !(vsync && presented > 0.002)) SDL_DelayPrecise((ulong)(left * 1e9));
    }

    internal override void Present()
    {
        timer.End();
        long before = Stopwatch.GetTimestamp();
        SDL_GL_SwapWindow(window.Handle);
        presented = Stopwatch.GetElapsedTime(before).TotalSeconds;
        if (vsync != Screen.VSync) KeepRhythm();
    }

    // A display that is twice as fast shows each picture twice.
    void KeepRhythm()
    {
        vsync = Screen.VSync;
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window.Handle));
        int times = mode == null ? 1 : Math.Max(1, (int)((mode->refresh_rate + 1) / UsualRate));
        if (!SDL_GL_SetSwapInterval(vsync ? times : 0) && vsync) SDL_GL_SetSwapInterval(1);
    }

    void Measure()
    {
        var (width, height) = window.Size;
        float scale = SDL_GetWindowDisplayScale(window.Handle);
        Screen.Resize(width, height, (scale > 0 ? scale : 1) * PointsAnInch, SafeArea(height));
    }

    // What no notch or rounded corner hides.
    Area? SafeArea(int height)
    {
        SDL_Rect safe;
        if (!SDL_GetWindowSafeArea(window.Handle, &safe)) return null;
        float density = SDL_GetWindowPixelDensity(window.Handle);
        return new(safe.x * density, height - (safe.y + safe.h) * density, safe.w * density, safe.h * density);
    }

    // What the hands did -----------------------------------------------------------------------------------------

    // Whether anything happened.
    bool Listen()
    {
        SDL_Event happened;
        bool any = false;
        for (; SDL_PollEvent(&happened); any = true) Take(happened);
        return any;
    }

    void Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EVENT_QUIT or SDL_EVENT_WINDOW_CLOSE_REQUESTED or SDL_EVENT_TERMINATING: closing = true; break;
            case SDL_EVENT_LOW_MEMORY: Device.LowMemory?.Invoke(); break;

            case SDL_EVENT_WINDOW_DISPLAY_CHANGED: KeepRhythm(); break;
            case SDL_EVENT_WINDOW_FOCUS_GAINED: Focus(true); break;
            case SDL_EVENT_WINDOW_FOCUS_LOST: Focus(false); break;
            case SDL_EVENT_WINDOW_ENTER_FULLSCREEN or SDL_EVENT_WINDOW_LEAVE_FULLSCREEN: Device.FullScreenTurned?.Invoke(); break;
            case SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED or SDL_EVENT_WINDOW_SAFE_AREA_CHANGED:
                Measure();
                break;

            case SDL_EVENT_MOUSE_MOTION: Mouse(DeviceEventKind.Move, happened.motion.x, happened.motion.y); break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN: Click(happened.button, DeviceEventKind.Press); break;
            case SDL_EVENT_MOUSE_BUTTON_UP: Click(happened.button, DeviceEventKind.Release); break;
            case SDL_EVENT_MOUSE_WHEEL: Turn(happened.wheel); break;

            case SDL_EVENT_FINGER_DOWN: Touch(happened.tfinger, DeviceEventKind.Press); break;
            case SDL_EVENT_FINGER_MOTION: Touch(happened.tfinger, DeviceEventKind.Move); break;
            case SDL_EVENT_FINGER_UP: Touch(happened.tfinger, DeviceEventKind.Release); break;
            case SDL_EVENT_FINGER_CANCELED: Touch(happened.tfinger, DeviceEventKind.Lost); break;

            case SDL_EVENT_KEY_DOWN: Press(happened.key); break;
            case SDL_EVENT_KEY_UP: Strike(happened.key, DeviceEventKind.KeyUp); break;
            case SDL_EVENT_TEXT_INPUT: Post(new(DeviceEventKind.Text, Text: happened.text.GetText())); break;
        }
    }

    void Press(in SDL_KeyboardEvent struck)
    {
        if (struck.key == Code.SDLK_F11 && !struck.repeat) TurnFullScreen(!IsFull());
        else if ((struck.mod & ChordKeys) != 0 && chords.TryGetValue(struck.key, out var chord))
        {
            Post(new(DeviceEventKind.KeyDown, Key: chord));
            Post(new(DeviceEventKind.KeyUp, Key: chord));
        }
        else Strike(struck, DeviceEventKind.KeyDown);
    }

    static void Strike(in SDL_KeyboardEvent struck, DeviceEventKind kind)
    {
        if (keys.TryGetValue(struck.key, out var key)) Post(new(kind, Key: key));
    }

    const string FullScreenKey = "FullScreen";

    bool IsFull() => (SDL_GetWindowFlags(window.Handle) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;

    // The choice is kept: the next window opens as the player left this one.
    void TurnFullScreen(bool on)
    {
        SDL_SetWindowFullscreen(window.Handle, on);
        Prefs.Set(FullScreenKey, on ? 1 : 0);
    }

    static void Post(in DeviceEvent happened) => InputPhase.Posted.Add(happened);

    void Click(in SDL_MouseButtonEvent button, DeviceEventKind kind)
    {
        if (button.button == SDL_BUTTON_LEFT) Mouse(kind, button.x, button.y);
    }

    void Turn(in SDL_MouseWheelEvent wheel) => Mouse(DeviceEventKind.Wheel, wheel.mouse_x, wheel.mouse_y, wheel.y);

    // The window counts points from the top; the game counts pixels from the bottom.
    void Mouse(DeviceEventKind kind, float x, float y, float turned = 0)
    {
        float density = SDL_GetWindowPixelDensity(window.Handle);
        Post(new(kind, 0, new(x * density, Screen.Height - y * density), turned));
    }

    // The lowest free number, so that the first finger is always 0, as the mouse is.
    void Touch(in SDL_TouchFingerEvent finger, DeviceEventKind kind)
    {
        int number = fingers.IndexOf(finger.fingerID);
        if (number < 0)
        {
            if (kind != DeviceEventKind.Press) return;
            number = fingers.IndexOf(default);
            if (number < 0)
            {
                number = fingers.Count;
                fingers.Add(default);
            }
            fingers[number] = finger.fingerID;
        }
        Post(new(kind, number, new(finger.x * Screen.Width, (1 - finger.y) * Screen.Height)));
        if (kind is DeviceEventKind.Release or DeviceEventKind.Lost) fingers[number] = default;
    }

    public override void Dispose()
    {
        SDL_RemoveEventWatch(&Watch, 0);
        base.Dispose();
        Painter.Now = null;
        Screen.Live = false;
        Device.FolderAsked = null;
        Device.Clipboard = null;
        Device.FullScreen = null;
        foreach (var signal in signals) signal.Dispose();
        audio.Dispose();
        window.Dispose();
    }
}
