namespace Pennyway;

/// <summary>What has to be done in order, where a broken step must not keep the shop shut: it is told and left out.</summary>
static class GuardedSteps
{
    public static void Run(params ReadOnlySpan<(string Name, Action Do)> steps)
    {
        foreach (var (name, step) in steps)
        {
            try { step(); }
            catch (Exception fault) { Device.Log($"[Shop] {name}: this step failed and was left out; the shop goes on.", fault); }
        }
    }
}
