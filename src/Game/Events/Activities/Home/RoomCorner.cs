/*
 * Lets the player put up to three home products on a sill, which raises the craving for them
 * during that calendar week. Tap opens a ChooseCard, whose answer goes to Choose; this stores the
 * ids and the week in the tally, and Dress builds the models from there. Build calls Dress too, so
 * a saved choice stands again when the storey is made. When the week changes, the craving ends and
 * the activity is ready again, but the old things stay until the next choice.
 */
using System.Globalization;

namespace Pennyway;

/// <summary>The living room's sill shows three things of the storey.
/// The player dresses it once a week, and they are asked for all week.</summary>
sealed class RoomCorner(Activities all) : Activity(all, "home_corner", "shelf", 2, 0)
{
    const int MostShown = 3;
    const float ShownCraving = 1.3f;                                      // times as much
    const float UsualScale = 1.45f;                                       // times as large
    const float LargestSize = 0.32f;                                      // metres
    const float SideDistance = 0.5f;                                      // metres

    static readonly Vector3 sill = new(-2.45f, 1.1f, -0.09f);

    readonly List<Node> shown = [];
    ChooseCard? card;
    Node storey = null!;

    /// <summary>
    /// Over the middle one of the three places.
    /// </summary>
    public override Vector3? Spot => At(sill + new Vector3(SideDistance, 0.16f, 0));
    /// <summary>The height of the mark: on the bare sill, or over what stands there.</summary>
    public override float Lift => shown.Count > 0 ? base.Lift : 0;
    public override bool Ready => All.Tally.homeCornerWeek != Week && Goods(StorageKind.Home).Any();

    static int Week
    {
        get
        {
            var today = Time.Utc().ToLocalTime();
            // Year and week in one number: week 7 of 2031 gives 203107. The year is the ISO one,
            // since days around New Year may belong to a week of the neighbouring year.
            return 100 * ISOWeek.GetYear(today) + ISOWeek.GetWeekOfYear(today);
        }
    }

    public float Craving(ProductDefinition product)
    {
        var shown = All.Tally.homeCorner.Contains(product.Id) && All.Tally.homeCornerWeek == Week;
        return shown ? ShownCraving : 1;
    }

    public override void Build(Node storey)
    {
        this.storey = storey;
        Dress(animate: false);
    }

    public override void Tap()
    {
        card ??= new(Shop);
        card.Show("shelf", Tr.Get("Sergi köşesine ne koyalım?"), new(0.55f, 0.76f, 0.91f), [.. Goods(StorageKind.Home)], MostShown,
            hint: Tr.Get("Üç ürün seç, köşede dursun: bu hafta gören ister."), ok: Tr.Get("Diz"), Choose);
    }

    void Choose(List<ProductDefinition> picked)
    {
        var at = Spot!.Value;
        (All.Tally.homeCorner, All.Tally.homeCornerWeek) = ([.. picked.Take(MostShown).Select(product => product.Id)], Week);
        // Reads the ids from the tally, so they must be stored first.
        Dress(animate: true);
        All.Cheer(at, Floor, Tr.Get("Köşeye bak, müze gibi!"), 2);
        Shop.Reputation.Add(1);
        Shop.Hud.Toast(Tr.Get("Sergi köşesi hazır: bu hafta gören bunlardan ister"));
        All.Complete(this, 1.5f, at);
    }

    void Dress(bool animate)
    {
        foreach (var thing in shown) if (thing.Alive) thing.Destroy();
        shown.Clear();
        for (var i = 0; i < Math.Min(MostShown, All.Tally.homeCorner.Count); i++)
        {
            // An id that the catalog no longer knows leaves its place empty; the others keep
            // theirs, as the position comes from i.
            if (Shop.Catalog.Product(All.Tally.homeCorner[i]) is not { } product) continue;
            var largest = MathF.Max(product.Size.X, product.Size.Y);
            var thing = new Node("Corner_" + product.Id, storey)
            {
                LocalPosition = sill + new Vector3(SideDistance * i, 0, 0),
                LocalRotation = Maths.Euler(0, (i - 1) * 8, 0),
            };
            product.Spawn(thing);
            shown.Add(thing);
            // Fits the longer of width and height into 0.32 m, but enlarges at most 1.45 times:
            // 0.4 m gives 0.8, while 0.1 m would give 3.2 and gets 1.45. The 0.05 keeps a size of
            // zero from dividing.
            var size = MathF.Min(UsualScale, LargestSize / MathF.Max(largest, 0.05f));
            thing.Scale = new(animate ? 0 : size);
            if (!animate) continue;
            // Copies for the delayed action, which runs after the loop has moved i on.
            var (number, sound) = (i, product.Sound);
            // The things pop up one after another, 0.18 seconds apart; each one's sound follows
            // 0.2 seconds after its start.
            thing.ScaleTo(size, 0.35f).Ease(Ease.OutBack).Delay(0.18f * i);
            Tween.After(0.2f + 0.18f * i, () =>
            {
                Shop.Sounds.Place(sound, number);
                WorldFx.Twinkle(thing.Position + new Vector3(0, 0.15f, 0), WorldFx.Cream, 2, 0.8f);
            }, thing);
        }
    }
}
