using System.Runtime.CompilerServices;
using Newtonsoft.Json.Linq;

namespace Pennyway.Tests.InDirector;

/// <summary>A shop that somebody kept for sixty days: whoever renames a saved field takes something from every player.</summary>
public sealed class SavedShopTests
{
    const string Stranger = "stranger";                                   // no record knows it, so whoever reads a section drops it

    [Fact]
    public void A_kept_shop_comes_back_whole()
    {
        var file = JObject.Parse(File.ReadAllText(Beside("SavedShop.json")));
        var kept = Sections(file);
        foreach (var section in kept.PropertyValues()) section[Stranger] = true;

        using var shop = new LiveShop(file.ToString());
        var savedAt = (DateTime)file["savedAt"]!;
        Time.Utc = () => savedAt;
        shop.Menu();
        ReadTheRest(shop.Director);
        shop.Service<ISaveService>().MarkDirty();
        shop.Service<ISaveService>().SaveNow();

        var now = Sections(JObject.Parse(shop.OnDisk));
        Assert.Empty(now.Properties().Where(static section => section.Value[Stranger] != null).Select(static section => $"nobody reads {section.Name}"));
        foreach (var section in kept.PropertyValues()) section[Stranger]!.Parent!.Remove();
        Assert.Empty(kept.Descendants().OfType<JValue>().Where(value => !JToken.DeepEquals(value, Same(value))).Select(value => $"{value.Path}: {value} became {Same(value)}"));

        JToken? Same(JValue value) => now.Root.SelectToken(value.Path);
    }

    // What a shop reads only when somebody first asks.
    static void ReadTheRest(ShopDirector shop)
    {
        shop.Ordering.Cart.Ready();
        _ = (shop.Ordering.PaidFor(shop.Catalog.Products[0]), shop.Bakery.Rules, shop.State.Reviews);
    }

    static JObject Sections(JObject file) => (JObject)file["sections"]!;
    static string Beside(string name, [CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, name);
}
