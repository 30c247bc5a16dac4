/*
 * Brings up SDL video, a window and its OpenGL context in one constructor, or throws a
 * StartException with a reason for the player and SDL's own detail. The order is fixed: hints,
 * SDL_Init, context attributes, window, context, and only then the GL functions, which are looked
 * up through that context. Dispose takes it down in reverse and ends SDL as a whole, so nothing
 * may use Handle or Gl afterwards.
 */
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>An SDL window with an OpenGL 3.3 context; offscreen nobody sees it, and on Linux it needs no display.</summary>
sealed unsafe class GlWindow : IDisposable
{
    const float ScreenShare = 0.9f;        // at most: the rest is for the window's frame

    /// <summary>
    /// Read only after SDL_Init has failed, to choose the message: one non-empty variable is enough
    /// to say that a display exists.
    /// </summary>
    static readonly string[] displays = ["DISPLAY", "WAYLAND_DISPLAY"];
    /// <summary>
    /// Looked for anywhere in the renderer's name, with upper and lower case told apart.
    /// </summary>
    static readonly string[] softwareDrivers = ["llvmpipe", "softpipe", "SwiftShader"];

    readonly SDL_GLContextState* context;

    internal readonly SDL_Window* Handle;
    internal readonly GL Gl;
    /// <summary>Whether it is drawn without a graphics card: every sample costs.</summary>
    internal readonly bool Software;

    internal GlWindow(string title, int width, int height, bool offscreen)
    {
        if (offscreen && OperatingSystem.IsLinux()) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);     // others have no such driver
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8);    // the other windows keep their shadows
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new StartException(WhyNoVideo(), SDL_GetError());

        // SDL reads these attributes when it creates the window and the context, so they have to
        // be set before either.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | (offscreen
            ? SDL_WindowFlags.SDL_WINDOW_HIDDEN
            : SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        SDL_Rect free;
        var display = SDL_GetPrimaryDisplay();
        if (!offscreen && SDL_GetDisplayUsableBounds(display, &free))
        {
            float wanted = MathF.Max(1, SDL_GetDisplayContentScale(display));       // Windows counts pixels, be they ever so small
            // The tighter side decides: 800 x 500 at scale 2 on 1600 x 1000 usable gives min(2,
            // 0.9 * 2) = 1.8, about 1440 x 900. A small screen can push it below 1, and the window
            // shrinks in proportion.
            float fit = MathF.Min(wanted, ScreenShare * MathF.Min((float)free.w / width, (float)free.h / height));
            (width, height) = ((int)(width * fit), (int)(height * fit));
        }
        Handle = SDL_CreateWindow(title, width, height, flags);
        if (Handle != null) context = SDL_GL_CreateContext(Handle);
        // Also catches a failed window, since context then stays null. The error text is fetched
        // before SDL_Quit, while SDL still holds it.
        if (context == null)
        {
            string detail = SDL_GetError() ?? "";
            SDL_Quit();
            throw new StartException("Pennyway needs a graphics driver with OpenGL 3.3, and found none.", detail, "start.opengl");
        }
        Gl = GL.GetApi(static name => (nint)SDL_GL_GetProcAddress(name));
        // A 3.3 context has this call only through the extension, hence the question first.
        if (Gl.IsExtensionPresent("GL_ARB_ES2_compatibility")) Device.CompilerRested = Gl.ReleaseShaderCompiler;
        string driver = Gl.GetStringS(StringName.Renderer) ?? "";
        Software = softwareDrivers.Any(name => driver.Contains(name, StringComparison.Ordinal));
    }

    static string WhyNoVideo() => displays.Any(name => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(name)))
        ? "Pennyway found a display, but not the system's libraries for it."
        : "Pennyway needs a display, and found none.";

    /// <summary>Shows a picture file as its icon.</summary>
    internal void Wear(byte[] icon)
    {
        // Pinned because SDL reads the array in place; true makes it close the stream itself. A
        // picture it can't read leaves the icon as it was.
        fixed (byte* bytes = icon)
        {
            var surface = SDL_LoadPNG_IO(SDL_IOFromConstMem((nint)bytes, (nuint)icon.Length), true);
            if (surface == null) return;
            SDL_SetWindowIcon(Handle, surface);
            SDL_DestroySurface(surface);
        }
    }

    /// <summary>The window's size in pixels, not points.</summary>
    internal (int Width, int Height) Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(Handle, &width, &height);
            return (width, height);
        }
    }

    public void Dispose()
    {
        // Let go first, because the delegate calls into the context destroyed next.
        Device.CompilerRested = null;
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(Handle);
        SDL_Quit();
    }
}
