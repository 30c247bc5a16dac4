namespace Pennyway;

/// <summary>The café's special: one of three pastries is written on the slate, and asked for all day.</summary>
sealed class DaysSpecial(Activities all) : Activity(all, "cafe_special", "clipboard", 3, 1)
{
    const int MostOptions = 3;
    const float SpecialCraving = 1.3f;                                    // times as much

    ChooseCard? card;

    /// <summary>Beside the slate, clear of its prices, of what guests order below, and of the bar that covers what hangs higher.</summary>
    public override Vector3? Spot => At(CafeMenu.SlateMiddle + new Vector3(-0.44f, 0.1f, -0.1f));
    public override float Lift => 0;
    public override bool Ready => Today == null && !Shop.Day.Closed && Goods(StorageKind.Cafe).Any();

    public ProductDefinition? Today => All.Tally.cafeSpecialDay == Shop.State.Day ? Shop.Catalog.Product(All.Tally.cafeSpecial) : null;

    public float Craving(ProductDefinition product) => product == Today ? SpecialCraving : 1;

    // The goods to choose from: the same ones all day.
    List<ProductDefinition> Offered()
    {
        List<ProductDefinition> goods = [.. Goods(StorageKind.Cafe)];
        new Dice(Shop.State.Day * 7919 + 13).Shuffle(goods);
        return goods[..Math.Min(MostOptions, goods.Count)];
    }

    public override void Tap()
    {
        card ??= new(Shop);
        card.Show("clipboard", Tr.Get("Günün önerisi hangisi olsun?"), new(0.95f, 0.7f, 0.42f), Offered(), count: 1,
            hint: Tr.Get("Seçtiğin tahtaya yazılır, bugün herkesin canı onu çeker."), ok: "", picked => Choose(picked[0]));
    }

    void Choose(ProductDefinition product)
    {
        (All.Tally.cafeSpecial, All.Tally.cafeSpecialDay) = (product.Id, Shop.State.Day);
        Shop.Cafe.WriteMenu();
        Shop.Sounds.Work.Squeak();
        Shop.Sounds.Work.Stamp();
        WorldFx.Twinkle(Spot!.Value, WorldFx.Cream, 5);
        Shop.Hud.Toast(Tr.F("Günün önerisi: {0}! Bugün soranı çok olur", product.DisplayName));
        All.Complete(this, 0, Spot!.Value);
    }
}
