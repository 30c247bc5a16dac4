using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The system's own window for choosing a folder. The game goes on behind it.</summary>
static unsafe class FolderDialog
{
    static TaskCompletionSource<string?>? open;

    internal static Task<string?> Ask(GlWindow window, string from)
    {
        if (open != null) return Task.FromResult<string?>(null);

        var answer = open = new();
        SDL_ShowOpenFolderDialog(&Chosen, 0, window.Handle, Directory.Exists(from) ? from : null, false);
        return answer.Task;
    }

    // On whatever thread the system answers. No list: it could not ask, which is a fault; an empty one: the player changed their mind.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Chosen(nint _, byte** folders, int filter)
    {
        var fault = folders == null ? new IOException("No folder could be asked for: " + SDL_GetError()) : null;
        var folder = folders == null || *folders == null ? null : Marshal.PtrToStringUTF8((nint)(*folders));
        Main.Post(() =>
        {
            var answer = open;
            open = null;
            if (fault != null) answer?.TrySetException(fault);
            else answer?.TrySetResult(folder);
        });
    }
}
