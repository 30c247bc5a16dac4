/*
 * Reads the Markdown guides under src, picks out dotted names and follows each through the real
 * types by reflection, so that a renamed member makes its guide fail.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Pennyway.Tests.InDirector;

public partial class GuideTests
{
    const BindingFlags Any =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.FlattenHierarchy;

    /// <summary>
    /// A lookup, because types may share a simple name; an unknown name gives an empty sequence and
    /// no exception.
    /// </summary>
    static readonly ILookup<string, Type> types = new[] { typeof(Node), typeof(Loc), typeof(Geo), typeof(Feature), typeof(Translations) }
        .SelectMany(one => one.Assembly.GetTypes()).ToLookup(type => type.Name);

    /// <summary>`Deeds.Harvest` or `Hud.Toast`: it begins with a type, or with what features, the shop or its settings have.</summary>
    [Fact]
    public void Every_name_in_a_guide_exists()
    {
        var guides = Directory.EnumerateFiles(Source(), "*.md", SearchOption.AllDirectories);
        var names = guides.SelectMany(file => Name().Matches(File.ReadAllText(file))).Select(name => name.Value);
        Assert.All(names, name => Assert.True(Exists(name.Split('.')), $"no {name}"));
    }

    /// <summary>
    /// Each word is looked up on the types the word before it led to. For "Hud.Toast", Hud may be a
    /// type or a member of one of the homes; Toast must then be a member of what that gives. After
    /// a method the search stays on the same type.
    /// </summary>
    static bool Exists(string[] words)
    {
        Type[] homes = [typeof(Feature), typeof(ShopDirector), typeof(GameConfig)];
        var first = types[words[0]].Concat(homes.SelectMany(home => Of(home, words[0])));
        return words.Skip(1).Aggregate(first, (known, word) => known.SelectMany(type => Of(type, word))).Any();
    }

    // What a member is or gives.
    static IEnumerable<Type> Of(Type type, string member) => type.GetMember(member, Any).Select(one => one switch
    {
        PropertyInfo property => property.PropertyType,
        FieldInfo field => field.FieldType,
        _ => type,
    });

    /// <summary>
    /// The path is that of this source file at build time; three steps up from its folder lead to
    /// the folder that holds src.
    /// </summary>
    static string Source([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "..", "..", "..", "src");

    // Projects have dots in their names, too.
    [GeneratedRegex(@"(?<![\w./])[A-Z]\w*(\.(?!Tests|Desktop)[A-Z]\w*)+(?![\w.])")]
    private static partial Regex Name();
}
