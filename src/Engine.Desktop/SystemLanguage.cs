using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The player's language, as the system names it: "tr-TR".</summary>
static unsafe class SystemLanguage
{
    static readonly string[] names = ["LC_ALL", "LC_MESSAGES", "LANG"];   // the first that says something counts

    internal static string Ask()
    {
        if (OperatingSystem.IsLinux())
            return names.Select(Environment.GetEnvironmentVariable).FirstOrDefault(said => !string.IsNullOrEmpty(said)) ?? "";

        using var all = SDL_GetPreferredLocales();
        return all is { Count: > 0 } ? $"{Marshal.PtrToStringUTF8((nint)all[0].language)}-{Marshal.PtrToStringUTF8((nint)all[0].country)}" : "";
    }
}
