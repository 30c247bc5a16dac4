/*
 * Rebuilds the shop several times in one process and looks for what grows. Count lists listeners
 * on static delegates, dead objects in static collections, event handlers, directors, canvases and
 * cameras. A row that is larger on the fourth visit than on the second means that an old shop is
 * still held somewhere.
 */
using System.Reflection;

namespace Pennyway.Tests.InDirector;

/// <summary>The shop is built again and again in one process: by a change of language, by a restart inside the game.</summary>
public class ReloadTests
{
    [Fact]
    public void Nothing_of_an_old_shop_stays_behind_in_the_next()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(4, ""","level":5,"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[{"product":"pasta","count":20}]}]"""));
        Dictionary<string, int> second = [];
        // Odd visits start with Play and end with a change of language; even ones carry on after
        // it and end with a restart. Visits 2 and 4 were therefore reached the same way and can be
        // compared.
        for (var visit = 1; visit <= 4; visit++)
        {
            if (visit % 2 == 1)
            {
                shop.Play();
                shop.Tap("Close");
            }
            else shop.Until(() => shop.Director is { Alive: true, InMenu: false, Mode: ShopMode.Roam, Camera.InFocus: false }, 10,
                "the day that goes on in another language");
            shop.Wait(20);
            if (visit == 2) second = Count();
            // The grown rows are joined into one text, so a failure names each field with both
            // numbers. Rows that shrank or stayed equal are left out.
            if (visit == 4) Assert.Equal("", string.Join("\n", Count().Where(row => row.Value > second.GetValueOrDefault(row.Key)).Select(row => $"{row.Key}: {second.GetValueOrDefault(row.Key)}, later {row.Value}")));

            if (visit % 2 == 0) AppReboot.Restart();
            else shop.Service<ILocalization>().SetLanguage(shop.Service<ILocalization>().Language == "tr" ? "en" : "tr");
            shop.Wait(1);
            shop.Until(() => !AppReboot.Running, 20, "the new start");
        }
    }

    // Whoever listens on something static, and the dead in static lists.
    static Dictionary<string, int> Count()
    {
        Dictionary<string, int> found = [];
        foreach (var type in (Type[])[.. typeof(ShopDirector).Assembly.GetTypes(), .. typeof(GameFlow).Assembly.GetTypes(), .. typeof(Node).Assembly.GetTypes()])
        {
            // Static fields of an open generic type have no value to read.
            if (type.ContainsGenericParameters) continue;
            foreach (var field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (field.IsLiteral || type.Name.StartsWith('<')) continue;
                // A delegate counts with all its listeners, a collection only with its dead
                // members, since living ones may belong to the present shop. Collections in Node's
                // own assembly are not counted.
                var size = field.GetValue(null) switch
                {
                    Delegate hook => hook.GetInvocationList().Length,
                    ICollection list when type.Assembly != typeof(Node).Assembly => Dead(list),
                    _ => 0,
                };
                if (size > 0) found[$"{type.Name}.{field.Name}"] = size;
            }
        }
        // EventBus<> is generic and was passed over above, so it is closed here for each event
        // struct and asked for its subscribers.
        foreach (var type in typeof(ShopDirector).Assembly.GetTypes().Concat(typeof(GameFlow).Assembly.GetTypes()).Where(type => type.IsValueType && !type.ContainsGenericParameters && type.IsAssignableTo(typeof(IEvent))))
            found["handlers of " + type.Name] = (int)typeof(EventBus<>).MakeGenericType(type)
                .GetProperty("SubscriberCount")!.GetValue(null)!;
        found["directors"] = All<ShopDirector>();
        found["canvases"] = All<Canvas>();
        found["cameras"] = All<Camera>();
        return found;
    }

    /// <summary>
    /// In a dictionary both keys and values are searched, as either can keep a dead object.
    /// </summary>
    static int Dead(ICollection list)
    {
        var things = list is IDictionary map ? map.Keys.OfType<Thing>().Concat(map.Values.OfType<Thing>()) : list.OfType<Thing>();
        return things.Count(thing => !thing.Alive);
    }

    static int All<T>() where T : class
    {
        List<T> all = [];
        World.Gather(all);
        return all.Count;
    }
}
