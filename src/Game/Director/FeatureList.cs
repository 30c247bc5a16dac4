namespace Pennyway;

/// <summary>Everything that the shop does, as one: what stands in `Feature`, asked of each in the list's order.
/// A feature that throws is left out this time and told once; the others and the day go on.</summary>
public sealed class FeatureList(ShopDirector shop, Feature[] all)
{
    public T[] Of<T>() => [.. all.OfType<T>()];

    public void Start() => Each(0, static (feature, _) => feature.Start());
    public void Morning() => Each(0, static (feature, _) => feature.Morning());
    public void Step() => Each(0, static (feature, _) => feature.Step());
    public void Evening(DayReport slip) => Each(slip, static (feature, slip) => feature.Evening(slip));
    public void End() => Each(0, static (feature, _) => feature.End());

    public void Resume(ShopDaySave day) => Each(day, static (feature, day) => feature.Resume(day));
    public void Keep(ShopDaySave day) => Each(day, static (feature, day) => feature.Keep(day));
    public void Counted(string what, int amount) =>
        Each((what, amount), static (feature, count) => feature.Counted(count.what, count.amount));

    /// <summary>What is wrong in the shop, by feature.</summary>
    public List<Finding> Check()
    {
        List<Finding> found = [];
        Each(found, static (feature, found) =>
        {
            foreach (var wrong in feature.Check()) found.Add(wrong with { What = $"{feature.GetType().Name}: {wrong.What}" });
        });
        return found;
    }

    public float Appeal
    {
        get
        {
            float appeal = 1;
            Each(0, (feature, _) => appeal *= feature.Appeal);
            return appeal;
        }
    }

    /// <summary>How much more people want a product now, over all features. Asked for every product of a shopping list.</summary>
    public float Craving(ProductDefinition product)
    {
        float craving = 1;
        foreach (var feature in all)
        {
            try { craving *= feature.Craving(product); }
            catch (Exception fault) { ShopFaults.Note(shop, feature.GetType().Name, fault); }
        }
        return craving;
    }

    /// <summary>The occasion that those who come now are dressed for.</summary>
    public Occasion? Occasion
    {
        get
        {
            Occasion? occasion = null;
            Each(0, (feature, _) => occasion ??= feature.Occasion);
            return occasion;
        }
    }

    /// <summary>Today's takings over everything that sells, in cents.</summary>
    public int TotalTakings => Sum(0, static (feature, _) => feature.Takings);
    public int Power => Sum(0, static (feature, _) => feature.Power);
    public int Places(int crowd) => Sum(crowd, static (feature, crowd) => feature.Places(crowd));

    public bool WantHands => Any(0, static (feature, _) => feature.WantsHands);
    public bool Plan(float hour, float air) => Any((hour, air), static (feature, at) => feature.Plans(at.hour, at.air));
    public bool Perform => Any(0, static (feature, _) => feature.Performs);
    public bool Speak => Any(0, static (feature, _) => feature.Speaks);
    public bool HoldDay => Any(0, static (feature, _) => feature.HoldsDay);
    public bool Offers(string task) => Any(task, static (feature, task) => feature.Offers(task));
    public bool Tap(Vector2 at) => Any(at, static (feature, at) => feature.Tap(at));
    public bool Covers(Vector2 at) => Any(at, static (feature, at) => feature.Covers(at));
    public bool ClearView() => Any(0, static (feature, _) => feature.ClearView());
    public bool OpenWaiting() => Any(0, static (feature, _) => feature.OpenWaiting());
    public bool Hint() => Any(0, static (feature, _) => feature.Hint());

    /// <summary>Finds the feature that keeps a finger which comes down on the floor.</summary>
    public IShopTouch? Press(Vector2 at)
    {
        IShopTouch? kept = null;
        Any(at, (feature, at) => (kept = feature.Press(at)) != null);
        return kept;
    }

    void Each<T>(T about, Action<Feature, T> call)
    {
        foreach (var feature in all)
        {
            try { call(feature, about); }
            catch (Exception fault) { ShopFaults.Note(shop, feature.GetType().Name, fault); }
        }
    }

    int Sum<T>(T about, Func<Feature, T, int> ask)
    {
        int sum = 0;
        foreach (var feature in all)
        {
            try { sum += ask(feature, about); }
            catch (Exception fault) { ShopFaults.Note(shop, feature.GetType().Name, fault); }
        }
        return sum;
    }

    // Those after the first that says yes aren't asked.
    bool Any<T>(T about, Func<Feature, T, bool> ask)
    {
        foreach (var feature in all)
        {
            try { if (ask(feature, about)) return true; }
            catch (Exception fault) { ShopFaults.Note(shop, feature.GetType().Name, fault); }
        }
        return false;
    }
}
