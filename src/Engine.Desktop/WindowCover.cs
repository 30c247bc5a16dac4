using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Whether other windows hide the game's. SDL tells it everywhere but on X11, which has to be asked for it.</summary>
sealed unsafe partial class WindowCover
{
    const string Library = "libX11.so.6";
    const nint VisibilityChanges = 1 << 16;                               // of the events that a window may ask for
    const int VisibilityChanged = 15;
    const int Hidden = 2;
    const int WindowAt = 32;                                              // bytes into such an event
    const int StateAt = 40;                                               // bytes into such an event
    const int AttributeBytes = 256;                                       // bytes of what a window tells of itself
    const int WishesAt = 104;                                             // bytes into that: the events that the window asks for

    static nint own;
    static volatile bool whole;

    internal bool Whole => whole;

    internal WindowCover(SDL_Window* window)
    {
        whole = false;
        var about = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(about, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        own = (nint)SDL_GetNumberProperty(about, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        if (display == 0 || own == 0 || !Environment.Is64BitProcess) return;
        try
        {
            var told = stackalloc byte[AttributeBytes];
            if (Tell(display, own, told) == 0) return;
            Ask(display, own, *(nint*)(told + WishesAt) | VisibilityChanges);
            SDL_SetX11EventHook(&Heard, 0);
        }
        catch (DllNotFoundException) { }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Heard(nint _, nint happened)
    {
        var bytes = (byte*)happened;
        if (*(int*)bytes == VisibilityChanged && *(nint*)(bytes + WindowAt) == own) whole = *(int*)(bytes + StateAt) == Hidden;
        return true;
    }

    [LibraryImport(Library, EntryPoint = "XGetWindowAttributes")]
    private static partial int Tell(nint display, nint window, byte* attributes);

    [LibraryImport(Library, EntryPoint = "XSelectInput")]
    private static partial int Ask(nint display, nint window, nint events);
}
