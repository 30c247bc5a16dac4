/*
 * Checks how PeopleNames ties one saved name to the names a person bears in other languages, and
 * how it picks names for new staff. Lookups run on bare strings, while the tests that read the
 * MarketCatalog asset start a HeadlessHost and call Contents.Register first. Names passed to Pick
 * or Fitting as an array count as taken, which is how the tests steer the choice.
 */
namespace Pennyway.Tests.InDisplay;

public class PeopleNamesTests
{
    /// <summary>
    /// The language settles a name that two people share: "Hugo" gives "Cem" for "fr" but "Emre"
    /// when no language is given. A name nobody bears gives null.
    /// </summary>
    [Theory]
    [InlineData("Ахмет", null, "Ahmet")]                               // the Turkish name in other letters
    [InlineData("Jack", null, "Ahmet")]
    [InlineData("Hugo", "fr", "Cem")]                                  // one name, two people
    [InlineData("Hugo", null, "Emre")]
    [InlineData("Murat", "en", "Murat")]
    [InlineData("Nobody", "en", null)]
    public void Somebody_is_known_under_every_name(string written, string? language, string? saved)
    {
        Assert.Equal(saved, PeopleNames.FromAny(written, language));
    }

    [Fact]
    public void No_language_calls_two_people_the_same()
    {
        foreach (var language in (string[])["en", "es", "pt", "de", "fr", "it", "ru", "ja", "ko", "id", "vi", "zh"])
        {
            // If two saved names met in one local name, Distinct would drop one and the counts
            // would differ.
            var names = PeopleNames.Saved.Select(saved => PeopleNames.LocalName(saved, language));
            Assert.Equal(PeopleNames.Saved.Length, names.Distinct().Count());
        }
    }

    /// <summary>Whoever hires somebody shouldn't have to ask which Murat is meant.</summary>
    [Fact]
    public void No_newcomer_is_called_like_a_regular()
    {
        using var host = new HeadlessHost();
        Contents.Register();
        var regulars = Assets.Get<ShopCatalog>("MarketCatalog")!.Regulars.Select(regular => regular.NameKey.Split(' ')[0]).ToHashSet();
        var shared = PeopleNames.Saved.Where(regulars.Contains).ToList();
        Assert.All(shared, name =>
        {
            // With the other saved names taken, this one is the last free name, and Pick must
            // still refuse it because a regular bears it.
            string[] others = [.. PeopleNames.Saved.Where(other => other != name)];
            Assert.NotEqual(name, PeopleNames.Pick(PeopleNames.IsWoman(name), others));
        });
    }

    [Theory]
    [InlineData("Hair_6", true, true)]
    [InlineData("Hair_3", true, false)]
    [InlineData("Hair_6", false, true)]                                // hidden hair doesn't count, the face does
    public void Hair_and_face_tell_a_woman_from_a_man(string hair, bool shown, bool woman)
    {
        // The Head above the hair is what gets hidden, not the hair node itself. Shown hair
        // outranks the face: Hair_3 with Face_B2 is no woman.
        using var host = new HeadlessHost();
        var body = new Node("Body");
        _ = new Node(hair, new Node("Head", body) { Active = shown });
        _ = new Node("Face_B2", body);
        Assert.Equal(woman, PeopleNames.Female(body));
    }

    [Fact]
    public void Staff_are_named_as_their_bodies_look()
    {
        using var host = new HeadlessHost();
        Contents.Register();
        var looks = Assets.Get<ShopCatalog>("MarketCatalog")!.StaffLooks;
        Assert.Equal(looks.Select(look => PeopleNames.Female(look.Model)), looks.Select(look => look.Woman));
    }

    [Fact]
    public void The_last_free_name_is_found_and_a_face_gets_a_fitting_one()
    {
        using var host = new HeadlessHost();
        string[] men = [.. PeopleNames.Saved.Where(PeopleNames.IsMan)];
        Assert.Equal("Tolga", PeopleNames.Pick(woman: false, men.Where(name => name != "Tolga").ToArray()));
        // When every man's name is taken, Pick repeats one instead of failing.
        Assert.Contains(PeopleNames.Pick(woman: false, men), men);

        var woman = PeopleNames.Fitting("Ahmet", woman: true, null);
        Assert.True(PeopleNames.IsWoman(woman));
        // Marking the first answer as taken forces a different one.
        Assert.NotEqual(woman, PeopleNames.Fitting("Ahmet", woman: true, [woman!]));
        Assert.Null(PeopleNames.Fitting("Büşra", woman: true, null));
        Assert.Null(PeopleNames.Fitting("Kaptan", woman: true, null));
    }
}
