/*
 * Starts the game from a prepared save and checks which pages of the diary get a photograph, which
 * go without, and how many pictures are kept. Begin writes save and picture files, loads the first
 * scene and goes on through the menu until the player can roam; Run advances frames until a
 * condition holds. Photographs are made while frames pass, so tests that expect none write a
 * second page and wait for its picture first. Begin sets the static DrawPhase.Unwatched and End,
 * the last call of each test, clears it again.
 */
namespace Pennyway.Pictures;

public class DiaryPhotoTests
{
    const int ADay = 4;
    const int Kept = 30;

    /// <summary>A few pages a day get a picture of the shop, and old pictures make room for new ones.</summary>
    [Fact]
    public void New_pages_of_the_diary_are_photographed()
    {
        using var host = new PictureHost(320, 180);
        var shop = Begin(host);
        var diary = shop.State.Data.diary;
        // One page more than may be photographed in a day: five for four pictures.
        for (var i = 0; i <= ADay; i++) shop.Diary.Write($"new{i}", "Yeni bir sayfa.", "star", at: Vector3.Zero);
        for (var i = 0; i < 30; i++) host.Step(1 / 30.0);
        Run(host, shop.Home.Enter);                                       // upstairs nobody sees the shop
        // Fifty seconds upstairs, then back to the shop, where the pictures still have to be
        // taken.
        for (var i = 0; i < 1500; i++) host.Step(1 / 30.0);
        shop.Modes.Set(ShopMode.Roam);
        // FindAll gives a new list of the same pages: photographs that come later show up in it,
        // while RemoveAll below leaves the diary as it is.
        var taken = diary.FindAll(page => page.day == 5);
        Run(host, () => taken.Count(page => page.photo != null) == ADay);
        for (var i = 0; i < 300; i++) host.Step(1 / 30.0);                // no fifth comes
        taken.RemoveAll(page => page.photo == null);
        Assert.Equal(ADay, taken.Count);
        Assert.All(taken, page =>
        {
            var photo = Texture.Decode(Files.Read($"photos/{page.photo}")!)!;
            Assert.Equal((400, 300), (photo.Width, photo.Height));
            Assert.True(photo.At(new(0.5f)).R > 0.1f);                    // not a dark film
        });
        // Thirty old and four new would be 34, so four old pages must have lost theirs, and the
        // files must have gone with them.
        Assert.Equal(Kept, diary.Count(page => page.photo != null));
        Assert.Equal(Kept, Files.In("photos").Count());
        End();
    }

    /// <summary>Whatever goes wrong with one picture.</summary>
    [Fact]
    public void A_picture_that_fails_does_not_keep_the_next_from_being_taken()
    {
        using var host = new PictureHost(320, 180);
        var shop = Begin(host);
        var diary = shop.State.Data.diary;
        shop.Diary.Write("fails", "Yeni bir sayfa.", "star", at: Vector3.Zero);
        diary.Insert(0, null!);                                           // so that counting the old pictures throws: the log tells of it
        Run(host, () => Faults.All.Count > 0);
        // Taken out before the next page is written, so that only the first picture meets the
        // error.
        diary.RemoveAt(0);
        Faults.All.Clear();
        shop.Diary.Write("next", "Yeni bir sayfa.", "star", at: Vector3.Zero);
        Run(host, () => diary.Exists(static page => page is { key: "next", photo: not null }));
        End();
    }

    [Fact]
    public void Who_leaves_while_the_lens_is_made_ready_leaves_no_dark_picture()
    {
        using var host = new PictureHost(320, 180);
        var shop = Begin(host);
        Passerby? guest = null;
        Run(host, () => (guest = World.First<Passerby>(inactive: false)) is { Greetable: true });
        var page = shop.Diary.Write("leaves", "Yeni bir sayfa.", "star", at: PhotoSubject.Of(guest!.Node))!;
        // The guest goes only after giving its attention, that is, once the picture is under way
        // but not yet taken.
        Run(host, () => guest.Attention.Given);
        guest.Node.Active = false;
        shop.Diary.Write("next", "Yeni bir sayfa.", "star", at: Vector3.Zero);
        Run(host, () => shop.State.Data.diary.Exists(static page => page is { key: "next", photo: not null }));
        // Means something only now: the later page has its picture, so the earlier one has been
        // passed over and is not just waiting.
        Assert.Null(page.photo);
        End();
    }

    [Fact]
    public void Who_does_not_come_in_time_leaves_no_picture_of_an_empty_corner()
    {
        using var host = new PictureHost(320, 180);
        var shop = Begin(host);
        // A metre from the scratch post, and nothing moves it, so the one awaited never arrives.
        var elsewhere = new Node("Elsewhere") { Position = GroundFloor.ScratchPost + Vector3.UnitX };
        var page = shop.Diary.Write("comes", "Yeni bir sayfa.", "star", at: new PhotoSubject(GroundFloor.ScratchPost, Awaited: elsewhere))!;
        shop.Diary.Write("next", "Yeni bir sayfa.", "star", at: Vector3.Zero);
        Run(host, () => shop.State.Data.diary.Exists(static page => page is { key: "next", photo: not null }));
        Assert.Null(page.photo);
        End();
    }

    /// <summary>Both were taken while the player was busy: the first is shown when the second has been developed.</summary>
    [Fact]
    public void A_fresh_photograph_is_that_of_its_own_page()
    {
        using var host = new PictureHost(320, 180);
        var shop = Begin(host);
        shop.TodayNote.Clear();                                           // it would be read first
        // Keeps the player busy until both pictures exist, so that showing the first can't be
        // mixed up with taking it.
        shop.Modes.Set(ShopMode.Shelf);
        DiaryEntry[] pages = [shop.Diary.Write("door", "Kapı", "star", at: Vector3.Zero)!,
            shop.Diary.Write("garden", "Bahçe", "star", at: GroundFloor.Garden)!];
        Run(host, () => Array.TrueForAll(pages, static page => page.photo != null));
        shop.Modes.Set(ShopMode.Roam);
        Run(host, () => World.Find("Polaroid") != null);
        var shown = World.Find("Polaroid")!.Find<RawImage>()!.Texture!;
        // Has to be closer to its own picture by more than half, as a copy that was scaled or
        // compressed need not be equal.
        Assert.True(Apart(shown, pages[0]) < Apart(shown, pages[1]) / 2);
        End();

        static float Apart(Texture shown, DiaryEntry page)
        {
            var photo = Texture.Decode(Files.Read($"photos/{page.photo}")!)!;
            // A grid of ten by ten points, compared by their red alone: i = 37 looks at (0.7,
            // 0.3).
            return Enumerable.Range(0, 100).Select(i => new Vector2(i % 10, i / 10) / 10)
                .Sum(at => MathF.Abs(shown.At(at).R - photo.At(at).R));
        }
    }

    // A shop on its fifth day, with all the pictures that are kept.
    static ShopDirector Begin(PictureHost host)
    {
        DrawPhase.Unwatched = true;
        // Thirty pages of day 1, each with a photograph, so the very next picture already exceeds
        // what is kept.
        var old = string.Join(",", Enumerable.Range(1, Kept).Select(i => $$"""{"key":"k{{i}}","text":"Eski","day":1,"photo":"p{{i}}.jpg"}"""));
        Files.WriteText("save.json", $$$"""{"version":1,"savedAt":"2026-12-18T09:01:45Z","sections":{"market":{"seeded":true,"licensed":true,"dollars":true,"day":5,"level":5,"tutorial":-1,"shopName":"Lale","diary":[{{{old}}}]},"economy":{"balances":{"coin":500},"started":["coin"]} } }""");
        // One byte each: these are there to be counted and removed, not to be looked at. They and
        // the save must exist before the scene is loaded.
        for (var i = 1; i <= Kept; i++) Files.Write($"photos/p{i}.jpg", [1]);
        Contents.Register();
        World.Load(AppReboot.FirstScene, alone: true);
        Run(host, () => GameLifetimeScope.Current is { Alive: true } scope && scope.Resolve<GameFlow>() is { State: GameState.Menu });
        GameLifetimeScope.Current!.Resolve<GameFlow>()!.Play();
        // Play does not lead into the shop at once; the tests need a day in preparation and a
        // player free to roam.
        Run(host, () => World.First<ShopDirector>() is { InMenu: false, Day.Prepping: true, Mode: ShopMode.Roam });
        return World.First<ShopDirector>()!;
    }

    static void End()
    {
        DrawPhase.Unwatched = false;
    }

    static void Run(PictureHost host, Func<bool> done)
    {
        for (var i = 0; !done(); i++)
        {
            // Six thousand frames, 200 seconds of game time, after which a condition that never
            // comes true fails the test and doesn't hang it.
            Assert.True(i < 6000);
            if (i % 10 == 0) Thread.Sleep(1);                             // others load and write meanwhile
            World.First<ShopDirector>()?.Hud?.CloseModal(quiet: true);    // news, and what else a morning brings
            host.Step(1 / 30.0);
        }
    }
}
