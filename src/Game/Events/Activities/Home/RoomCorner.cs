namespace Pennyway;

/// A sideboard that shows three things of the storey. The player dresses it once a week, and they are asked for all week.
sealed class RoomCorner(Activities all) : Activity(all, "home_corner", "shelf", 2, 0)
{
    const int Places = 3;
    const float Wanted = 1.3f, Size = 1.45f, High = 0.72f;                // times; metres
    const float Wide = 1.34f, Deep = 0.36f, X = -1.32f;

    readonly List<Node> shown = [];
    ChooseCard? card;
    Node storey = null!;

    public override Vector3? Spot => At(new(X - 0.25f, High + 0.24f, -0.3f));
    public override bool Ready => All.Tally.homeCornerWeek != Week && Goods().Any();

    static int Week
    {
        get
        {
            var today = Time.Utc().ToLocalTime();
            return 100 * System.Globalization.ISOWeek.GetYear(today) + System.Globalization.ISOWeek.GetWeekOfYear(today);
        }
    }

    IEnumerable<ProductDefinition> Goods() => Shop.Catalog.Products.Where(product => product.Storage == StorageKind.Home && Shop.Progress.IsUnlocked(product));

    public float Craving(ProductDefinition product) => All.Tally.homeCornerWeek == Week && All.Tally.homeCorner.Contains(product.Id) ? Wanted : 1;

    public override void Build(Node storey)
    {
        this.storey = storey;
        const float z = -0.03f - Deep / 2;
        var g = new Geo { Skin = new(Shop.Catalog.Toon), BevelFloor = 0.003f };
        foreach (var side in (ReadOnlySpan<int>)[-1, 1]) g.Color("B97A48").Box(X + side * (Wide / 2 - 0.07f), 0.06f, z, 0.05f, 0.12f, Deep - 0.08f, 0.01f);
        g.Color("FFF7EC").Box(X, 0.4f, z, Wide - 0.04f, 0.56f, Deep - 0.02f, 0.02f);
        for (var i = 0; i < 3; i++)
        {
            var at = X + (i - 1) * (Wide - 0.08f) / 3;
            g.Color(i == 1 ? "9FC1EE" : "C3D9F7").Box(at, 0.4f, z - Deep / 2 + 0.005f, (Wide - 0.16f) / 3, 0.46f, 0.014f, 0.012f);
            g.Color("E0AE4A").Ball(new(at, 0.5f, z - Deep / 2 - 0.012f), new(0.02f, 0.02f, 0.014f), 1);
        }
        g.Color("D9A066").Box(X, High - 0.02f, z, Wide, 0.04f, Deep + 0.02f, 0.012f);
        g.Stand("Sideboard", storey);
        Shop.Catalog.Shadow(storey, new(X, 0.01f, z - 0.05f), new(Wide + 0.3f, 0.6f), round: false, 0.7f);
        Dress(animate: false);
    }

    public override void Tap() => (card ??= new(Shop)).Show("shelf", Tr.Get("Oda köşesi: bu hafta ne dursun?"), new(0.55f, 0.76f, 0.91f), [.. Goods()], Places,
        Tr.Get("Üç ürün seç: köşede dururlar ve bu hafta daha çok aranırlar."), Tr.Get("Diz"), Choose);

    public void Choose(List<ProductDefinition> picked)
    {
        var at = Spot!.Value;
        (All.Tally.homeCorner, All.Tally.homeCornerWeek) = ([.. picked.Take(Places).Select(product => product.Id)], Week);
        Dress(animate: true);
        All.Cheer(at, Floor, Tr.Get("Köşe ne güzel olmuş!"), 2);
        Shop.Reputation.Add(1);
        Shop.Hud.Toast(Tr.Get("Oda köşesi dizildi: bu ürünler bu hafta daha çok aranır"));
        All.Done(this, 1.5f, at);
    }

    void Dress(bool animate)
    {
        foreach (var thing in shown) if (thing.Alive) thing.Destroy();
        shown.Clear();
        for (var i = 0; i < Math.Min(Places, All.Tally.homeCorner.Count); i++)
        {
            if (Shop.Catalog.Product(All.Tally.homeCorner[i]) is not { } product) continue;
            var largest = MathF.Max(product.Size.X, product.Size.Y);
            var thing = new Node("Corner_" + product.Id, storey) { LocalPosition = new(X - 0.5f + 0.36f * i, High, -0.2f), LocalRotation = Maths.Euler(0, (i - 1) * 8, 0) };
            product.Spawn(thing);
            shown.Add(thing);
            var size = MathF.Min(Size, 0.32f / MathF.Max(largest, 0.05f));
            thing.Scale = new(animate ? 0 : size);
            if (!animate) continue;
            var (number, sound) = (i, product.Sound);
            thing.ScaleTo(size, 0.35f).Ease(Ease.OutBack).Delay(0.18f * i);
            Tween.After(0.2f + 0.18f * i, () =>
            {
                Shop.Sounds.Place(sound, number);
                WorldFx.Twinkle(thing.Position + new Vector3(0, 0.15f, 0), WorldFx.Cream, 2, 0.8f);
            }, thing);
        }
    }
}
