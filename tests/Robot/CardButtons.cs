namespace Pennyway.Robot;

/// <summary>The buttons of the open card.</summary>
static class CardButtons
{
    /// <summary>The one of that name; of several names the first that there is.</summary>
    public static Button? Named(this List<Button> buttons, params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            foreach (var button in buttons)
                if (button.Node.Name == name) return button;
        return null;
    }
}
