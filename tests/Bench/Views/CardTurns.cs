/// <summary>`turns out/`: a card that leads to another and back, frame by frame. `turns out/ staff`: only these.</summary>
sealed class CardTurns : CardStates
{
    const int Frames = 24;

    protected override (string, Action)[] All =>
    [
        ("staff", () =>
        {
            Shop.Staff.Fire(Shop.Staff.Members.Last(one => one.role == StaffRole.Cashier));
            Film("staff", () => Shop.Hiring.Open(job: StaffRole.Cashier), "JobBoard", "Close");
        }),
        ("rules", () => Film("rules", Shop.Hiring.OpenOrderRules, "Details", "Close")),
        ("reviews", () => Film("reviews", Shop.Reputation.Open, "Reviews", "Close")),
        ("decor", () => Film("decor", () => Shop.Decorating.Open(), "Rename", "Close")),
        ("wardrobe", () => Film("wardrobe", () => Shop.Hiring.Open(), "Wardrobe", "Close")),
    ];

    // Opens a card and presses these on it, one after the other.
    void Film(string name, Action open, params string[] buttons)
    {
        Roll(name + "-0", open);
        foreach (var (i, button) in buttons.Index())
            Roll($"{name}-{i + 1}-{button}", () => OnCard<Button>().First(one => one.Node.Name == button).Click());
    }

    void Roll(string name, Action begin)
    {
        begin();
        DrawPhase.Unwatched = false;
        for (var i = 0; i < Frames; i++)
        {
            Host.Step(1 / 60.0);
            Host.Save(Path.Combine(Folder, $"{name}-{i:00}.png"));
        }
        DrawPhase.Unwatched = true;
        Hands.Wait(1.5);
    }
}
