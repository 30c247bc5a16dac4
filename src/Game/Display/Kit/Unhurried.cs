namespace Pennyway;

/// <summary>A button that people in line ask for:
/// it comes once they have waited for a moment and outlasts them a little, so it never flickers.</summary>
struct Unhurried
{
    const float ComesAfter = 0.25f;                                       // seconds of real time
    const float StaysFor = 0.5f;                                          // seconds of real time

    bool wanted;
    float since;

    /// <summary>Whether the button shows now, when it is asked for or not, and shows already or not.</summary>
    public bool Shows(bool want, bool shown)
    {
        if (want != wanted) (wanted, since) = (want, Time.Real);
        var lasts = Time.Real - since;
        return shown ? wanted || lasts < StaysFor : wanted && lasts >= ComesAfter;
    }
}
