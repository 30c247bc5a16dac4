namespace Pennyway;

/// Bread and cake that smell: a wisp rises now and then, more often in the morning.
partial class Fixture
{
    static readonly Color Warm = new(0.96f, 0.84f, 0.62f);

    /// Whether the shop still smells of the morning's baking.
    public static Func<bool>? FreshlyBaked { get; set; }

    void Scent()
    {
        nextScent = Time.Now + (FreshlyBaked?.Invoke() ?? true ? Dice.Free.Range(3.5f, 6f) : Dice.Free.Range(12f, 20f));
        var stocked = 0;
        foreach (var section in sections) if (section.Count > 0) stocked++;
        if (stocked == 0) return;

        var pick = Dice.Free.Range(0, stocked);
        foreach (var section in sections)
            if (section.Count > 0 && pick-- == 0) WorldFx.Scent(section.Node.Position + new Vector3(0, 0.12f, -0.1f), Warm);
    }
}
