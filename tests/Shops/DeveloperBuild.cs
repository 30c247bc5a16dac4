namespace Pennyway.Tests;

/// <summary>What players don't get: a phone's questions, played on the screen, and the framework's own commands.</summary>
static class DeveloperBuild
{
    public const string Only = "Only a developer's build has it.";

#if DEBUG || TARN_LOGS
    public static bool Here => true;
#else
    public static bool Here => false;
#endif
}
