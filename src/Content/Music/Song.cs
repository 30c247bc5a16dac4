namespace Pennyway.Content;

/// <summary>A piece of music as it is written down: what each part plays, in which order, and the band.
/// A line has one sign for each eighth: 1 to 7 the steps of the scale, ' and , an octave up or down, # and b a half step,
/// - goes on sounding, . is silence.
/// After a note: ^ slides in from a half step below, ~ leans on it from the next step above, * turns round it.
/// Two notes share an eighth as "3/4", two chords a bar as "Dm7/G7".</summary>
sealed record Song
{
    /// <summary>The last round: part a once more, with everybody.</summary>
    public const char Last = 'z';

    public required string Name;
    /// <summary>The note number of step 1 in the middle octave.</summary>
    public required int Key;
    public int[] Scale = Major;
    /// <summary>The bar's eighths as feet count them: "222" a waltz, "2223" a nine.</summary>
    public string Metre = "2222";
    /// <summary>Quarters a minute.</summary>
    public required float Tempo;
    /// <summary>The share of a quarter that its first half takes.</summary>
    public float Swing = 0.5f;
    /// <summary>The track's loudness, set so that every track is as loud as the others.</summary>
    public float Gain = 1;
    /// <summary>The letters of the song's parts in the order they are played; the last leads back to the first.</summary>
    public required string Form;
    public required Dictionary<char, Part> Parts;
    public required Voice[] Band;

    public int Bar => Metre.Sum(foot => foot - '0');

    /// <summary>How fast one taps a foot to it, in taps a minute.</summary>
    public float Pulse => Metre.Length * 2 * Tempo / Bar;

    /// <summary>Part A once more, by other and fewer hands.</summary>
    public const char Again = 'y';
    /// <summary>Part B once more, by other hands.</summary>
    public const char Other = 'b';
    /// <summary>Seconds in which only the room is heard, before it begins again.</summary>
    public float RestSeconds;

    /// <summary>What is played in a part, by its letter. The last round may close in its own way:
    /// what stands under its letter takes the place of part a's last bars.</summary>
    public Part Of(char part)
    {
        if (part == Last && Parts.TryGetValue(Last, out var close)) return Parts['a'].ClosedBy(close);
        return Parts[part switch { Last => 'a', Again => 'A', Other => 'B', _ => part }];
    }

    public static readonly int[]
        Major = [0, 2, 4, 5, 7, 9, 11],
        Minor = [0, 2, 3, 5, 7, 8, 10], Dorian = [0, 2, 3, 5, 7, 9, 10], Kurdi = [0, 1, 3, 5, 7, 8, 10];
}

/// <summary>A chord for each bar, the tune, a second line for whoever answers it, how strongly all play, the bass's own line,
/// and one that moves between it and the tune.
/// `Second`: what the second voice sings in the last bars, so that it steps to its close;
/// before them it finds its notes under the tune.</summary>
sealed record Part(string Chords, string Tune = "", string Answer = "", float Force = 1, string Bass = "",
    string Inner = "", string Second = "")
{
    public int Bars => Chords.Split(' ').Length;

    /// <summary>This part with other last bars; a line that they leave out stays as it is.</summary>
    public Part ClosedBy(Part close)
    {
        return this with
        {
            Chords = string.Join(' ', [.. Chords.Split(' ').SkipLast(close.Bars), close.Chords]),
            Tune = Line(Tune, close.Tune), Answer = Line(Answer, close.Answer), Bass = Line(Bass, close.Bass),
            Second = Line(Second, close.Second)
        };

        string Line(string own, string last)
        {
            if (last.Length == 0) return own;
            var bars = own.Split(['|', '\n'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            return string.Join('|', [.. bars.SkipLast(close.Bars), last]);
        }
    }
}

/// <summary>What a member of the band does in the parts that `In` names, or in all: plays a line, or a pattern over the chords.
/// A pattern has one sign an eighth: r root, 3 third, 5 fifth, 7 the chord's top, o the root above, n a half step below the next root,
/// c the whole chord, u its upper notes from the top down, x a stroke without pitch (X a strong one), - goes on, . silence.
/// Several patterns take turns, bar by bar.
/// `Low` is the lowest note of the hand that plays it.</summary>
sealed record Voice(Instrument Instrument, string Plays, float Gain, float Pan = 0, string In = "", int Octave = 0, int Low = 0,
    float Pitch = 0, float Late = 0, float Cents = 0)
{
    /// <summary>The tune; a note of the chord under each longer note of it, and the part's own close; the part's other lines.</summary>
    public const string Tune = "tune", Second = "second", Answer = "answer", Bass = "bass", Inner = "inner";

    public bool PlaysPattern => Plays is not (Tune or Second or Answer or Bass or Inner);

    public bool PlaysIn(char part) => In.Length == 0 || In.Contains(part, StringComparison.Ordinal);
}
