using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Keeps X11's second report of a click from counting: it tells of each twice, for the mouse,
/// and for the pointer that all mice move. Where a window manager holds them up, the second press comes after the first release.</summary>
static unsafe class ClickEcho
{
    const int GenericEvent = 35;
    const int Press = 4;
    const int Release = 5;
    const int LeftButton = 1;

    // The event's fields as X11 lays them out, up to the last that is read.
    [StructLayout(LayoutKind.Sequential)]
    readonly struct Event
    {
        public readonly int Type;
        readonly nuint serial;
        readonly int sent;
        readonly nint display;
        readonly int extension;
        /// <summary>What the mouse did, where `Type` only says that the event is of an extension.</summary>
        public readonly int Kind;
        readonly uint cookie;
        public readonly Click* Click;
    }

    [StructLayout(LayoutKind.Sequential)]
    readonly struct Click
    {
        readonly int type;
        readonly nuint serial;
        readonly int sent;
        readonly nint display;
        readonly int extension, kind;
        /// <summary>When it was, in milliseconds.</summary>
        public readonly nuint Time;
        readonly int device;
        public readonly int Mouse, Button;
    }

    static (nuint Time, int Mouse) pressed, released;

    public static void Silence()
    {
        if (OperatingSystem.IsLinux()) SDL_SetX11EventHook(&IsNew, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool IsNew(nint data, nint happened)
    {
        var told = (Event*)happened;
        if (told->Type != GenericEvent || told->Kind is not (Press or Release) || told->Click == null) return true;
        var click = told->Click;
        if (click->Button != LeftButton) return true;
        ref var last = ref told->Kind == Press ? ref pressed : ref released;
        if (last == (click->Time, click->Mouse)) return false;
        last = (click->Time, click->Mouse);
        return true;
    }
}
