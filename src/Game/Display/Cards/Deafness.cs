namespace Pennyway;

/// <summary>Keeps the buttons of a card that has just opened from answering for a moment.</summary>
public sealed class Deafness : Component
{
    float until;
    CanvasGroup? group;

    /// <summary>Lets them answer only after so many seconds.</summary>
    public void For(float seconds)
    {
        until = MathF.Max(until, Time.Real + seconds);
        (group ??= Node.Get<CanvasGroup>() ?? Node.Add(new CanvasGroup())).Interactable = false;
        Enabled = true;
    }

    protected override void Step()
    {
        if (Time.Real < until) return;
        group!.Interactable = true;
        Enabled = false;
    }
}
