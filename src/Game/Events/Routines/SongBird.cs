/*
 * Runs a small bird from three readings of Time.Real: came times its flight in, begins the beat of
 * the present song, and nextSong the start of the following one. Perch makes it already seated and
 * silent, while Arrive restarts the flight and sets a song for shortly after it. Step picks
 * between hidden, flying and sitting, and calls Sing when a note is due. The field sung is both
 * the index of the next note and the sign that a song is on: it sings while sung is below
 * SongNotes.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>A bird that heard the pots being watered: it sits on the can, and now and then sings their tune.
/// Whoever takes the can frightens it away for a while.</summary>
sealed class SongBird : Component
{
    const int SongNotes = 7;

    const float FlightSeconds = 1;
    const float NotesPerSecond = 3.2f;                                    // notes a second
    const float PauseLeast = 35;                                          // seconds between two songs
    const float PauseMost = 80;                                           // seconds between two songs
    static readonly Vector3 perch = new(-0.03f, 0.168f, 0);               // over the can
    static readonly Vector3 comesFrom = new(0.7f, 0.45f, -0.25f);         // where it comes from
    static readonly string[] paints = ["E8566A", "F7A14B", "4FA387", "6F7FD0"];

    ShopDirector shop = null!;
    BirdModel bird = null!;
    float came, begins, nextSong;
    int sung = SongNotes;

    public static SongBird Perch(ShopDirector shop, Node parent) => new Node("SongBird", parent).Add(new SongBird
    {
        shop = shop,
        bird = new(shop.Node, shop.Catalog) { Root = { Scale = new(1.05f) } },
        came = -FlightSeconds,
        nextSong = Time.Real + Dice.Free.Range(PauseLeast, PauseMost),
    });

    /// <summary>Lets the bird come flying; it sings at once.</summary>
    public void Arrive() => (came, nextSong) = (Time.Real, Time.Real + FlightSeconds + 0.4f);

    protected override void Step()
    {
        // Pouring hides the bird, but not during the second of its flight, so an arrival is seen
        // even while the can is in use.
        bird.Root.Active = !shop.Garden.Pouring || Time.Real < came + FlightSeconds;
        if (!bird.Root.Active) return;
        var at = shop.Garden.Can + perch;
        var time = Time.Real - came;
        // Perch sets came to -1, so a bird that was never told to arrive skips the flight and sits
        // at once.
        if (time < FlightSeconds && came > 0)
        {
            var way = Maths.Smooth(time / FlightSeconds);
            bird.Root.Position = Vector3.Lerp(at + comesFrom, at, way) + new Vector3(0, 0.08f * Sin(way * PI), 0);
            // The turn ends at 250 - 50 = 200 degrees, the same as when seated, so landing shows
            // no jump.
            bird.Root.LocalRotation = Maths.Euler(0, 250 - 50 * way, 0);
            bird.Fly(time * 9 % 1, 1 - 0.4f * way, -10, 12 * (1 - way));
            return;
        }
        // The pause counts from the start of a song. Seven notes at 3.2 a second put the last one
        // 6 / 3.2 = 1.9 s in, far below PauseLeast, so two songs don't overlap.
        if (Time.Real >= nextSong) (begins, sung, nextSong) = (Time.Real, 0, Time.Real + Dice.Free.Range(PauseLeast, PauseMost));
        var beat = (Time.Real - begins) * NotesPerSecond;
        var sings = sung < SongNotes;
        bird.Root.Position = at;
        bird.Root.LocalRotation = Maths.Euler(0, 200, 0);
        var looks = 12 * Sin(Time.Real * 1.7f);
        if (sings) bird.Sit(0.01f * Abs(Sin(beat * PI)), looks, -14, 0, 0.35f + 0.35f * Sin(beat * Tau));
        else bird.Sit(0, looks, 0, 0, 0);
        if (sings && beat >= sung) Sing();
    }

    void Sing()
    {
        // Only the sound depends on floor and mode; the floating note is drawn either way.
        if (shop.ViewFloor == 0 && shop.Mode is ShopMode.Roam or ShopMode.Routine) shop.Sounds.Animals.Song(sung);
        var paint = paints[sung % paints.Length];
        var note = Geo.Shared("Note" + paint, Node, default, new(shop.Catalog.Toon), g =>
        {
            g.Glow = 0.25f;
            g.Color(paint).Ball(default, new(0.017f, 0.013f, 0.004f), 2, 0, Maths.Euler(0, 0, 20));
            g.Box(0.015f, 0.032f, 0, 0.005f, 0.062f, 0.004f);
            g.Box(new Vector3(0.024f, 0.056f, 0), new(0.02f, 0.009f, 0.004f), 0, Maths.Euler(0, 0, -30));
        });
        (note.Position, note.Scale) = (bird.Root.Position + new Vector3(-0.1f, 0.22f, -0.04f), new(0.4f));
        note.ScaleTo(1.35f, 0.3f).Ease(Ease.OutBack).Real();
        // The drift repeats after six notes: note 0 goes (-0.16, 0.16), note 1 (-0.21, 0.195),
        // note 2 (-0.26, 0.16).
        var away = new Vector3(-0.16f - 0.05f * (sung % 3), 0.16f + 0.035f * (sung % 2), -0.02f);
        note.MoveTo(note.LocalPosition + away, 1.5f).Ease(Ease.OutSine).Real().OnDone(note.Destroy);
        sung++;
    }

    /// <summary>
    /// The model was built on the shop's node, not on this one, so it is taken down by hand.
    /// </summary>
    protected override void OnDestroyed() => bird.Root.Destroy();
}
