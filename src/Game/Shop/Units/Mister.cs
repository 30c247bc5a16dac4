namespace Pennyway;

/// <summary>The bar over a greengrocer's stand that sprays what lies there:
/// by itself now and then, and when the player asks for it.</summary>
public sealed class Mister
{
    const float AutoEvery = 60;                                           // seconds
    const float HandCooldown = 10;                                        // seconds
    const float AutoFreshness = 10;                                       // points of freshness
    const float HandFreshness = 22;                                       // points of freshness
    const float SprayTime = 2.5f;                                         // seconds

    readonly Unit unit;
    float nextSpray = Time.Now + Dice.Free.Range(10f, AutoEvery);         // stands built together do not spray together
    float handReadyAt;

    /// <summary>Puts the bar over a stand's goods, at a place in the unit's own space.</summary>
    public Mister(Unit unit, Vector3 at, float width)
    {
        this.unit = unit;
        ProduceMist.Add(unit, new Node("Mister", unit.Body) { LocalPosition = at }, width);
    }

    /// <summary>How far the hand spray has filled up again: 1 = ready.</summary>
    public float Ready => Math.Clamp(1 - (handReadyAt - Time.Now) / HandCooldown, 0, 1);

    public void Step()
    {
        if (Time.Now >= nextSpray) Spray(false);
    }

    /// <summary>Sprays what lies there. By hand it does more, but the bar must fill up in between: false until then.</summary>
    public bool Spray(bool byHand)
    {
        if (byHand && Time.Now < handReadyAt) return false;
        nextSpray = Time.Now + AutoEvery;
        if (byHand) handReadyAt = Time.Now + HandCooldown;
        if (ShopDirector.FindDirector() is { } shop)
        {
            shop.CatCare.SmellMist(unit.Node.Position, byHand);
            if (byHand) Show(shop);
        }
        foreach (var section in unit.Sections) section.Refresh(byHand ? HandFreshness : AutoFreshness);
        return true;
    }

    void Show(ShopDirector shop)
    {
        shop.Sounds.Work.Mist();
        ProduceMist.Spray(unit, SprayTime);
        foreach (var section in unit.Sections)
            if (section.Count > 0) shop.Fx?.Play("sparkle", section.Node.Position + new Vector3(0, 0.1f, 0), scale: 0.35f);
    }
}
