namespace Pennyway;

/// <summary>The smell of bread and cake: a wisp rises from them now and then, more often in the morning.</summary>
sealed class FreshSmell
{
    const float MorningEnds = 0.4f;                                       // of the day

    static readonly Color warm = new(0.96f, 0.84f, 0.62f);

    float next = Time.Now + Dice.Free.Range(2f, 6f);

    // The shop still smells of the morning's baking.
    static bool FreshlyBaked => ShopDirector.FindDirector() is not { } shop || shop.Day.Prepping || shop.Day.Fraction < MorningEnds;

    public void Step(List<Section> sections)
    {
        if (Time.Now < next) return;
        next = Time.Now + (FreshlyBaked ? Dice.Free.Range(3.5f, 6f) : Dice.Free.Range(12f, 20f));
        var stocked = 0;
        foreach (var section in sections) if (section.Count > 0) stocked++;
        if (stocked == 0) return;

        var pick = Dice.Free.Range(0, stocked);
        foreach (var section in sections)
            if (section.Count > 0 && pick-- == 0) WorldFx.Scent(section.Node.Position + new Vector3(0, 0.12f, -0.1f), warm);
    }
}
