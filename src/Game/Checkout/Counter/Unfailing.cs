namespace Pennyway;

/// <summary>Runs a sale's steps so that a feature that fails in one of them can't keep a shopper at the till.</summary>
static class Unfailing
{
    /// <summary>Does a step of a sale; if it fails, that is told and the sale goes on.</summary>
    public static void Do(Checkout till, Action step)
    {
        try { step(); }
        catch (Exception fault) { Device.Log($"[Checkout] {till.Node.Name}: a step failed; the sale goes on.", fault); }
    }

    /// <summary>Asks the shop something; if that fails, it is told and the answer is `otherwise`.</summary>
    public static T Ask<T>(Checkout till, Func<T> question, T otherwise)
    {
        try { return question(); }
        catch (Exception fault)
        {
            Device.Log($"[Checkout] {till.Node.Name}: a question to the shop failed.", fault);
            return otherwise;
        }
    }

    public static void Tell<T>(Checkout till, Action<T>? listeners, T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(value); }
            catch (Exception fault) { Report(till, fault); }
    }

    public static void Tell<T1, T2>(Checkout till, Action<T1, T2>? listeners, T1 first, T2 second)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(first, second); }
            catch (Exception fault) { Report(till, fault); }
    }

    static void Report(Checkout till, Exception fault) => Device.Log($"[Checkout] {till.Node.Name}: a listener failed.", fault);
}
