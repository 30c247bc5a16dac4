/*
 * Turns the text of the table into a list of HomeItem, in the order of its lines. Read goes
 * through the lines once and keeps the current section: lines under tints fill a dictionary, lines
 * under pieces become items that take their colours from it. A tint must therefore stand above the
 * first piece that names it. Bad input throws through line.Wrong, so no partial list is returned.
 */
namespace Pennyway;

/// <summary>Reads furniture.txt, the table of the flat's furniture.</summary>
public static class FurnitureTable
{
    /// <summary>
    /// A letter's position here is its bit in OfferedIn: L gives 1, B 2, K 4, Y 8. Reordering them
    /// changes which rooms offer a piece.
    /// </summary>
    const string Letters = "LBKY";                                        // the rooms in their order

    public static List<HomeItem> Read(string text)
    {
        var pieces = new List<HomeItem>();
        var ids = new HashSet<string>();
        var tints = new Dictionary<string, HomeTint>();
        var section = "";
        foreach (var line in DataLine.All("furniture", text))
        {
            if (line.Heading(out var id, out _)) section = id;
            else if (section == "tints") ReadTint(line, tints);
            else if (section != "pieces") throw line.Wrong("a [tints] or [pieces] must come first");
            else
            {
                var piece = Piece(line, tints);
                if (!ids.Add(piece.Id)) throw line.Wrong($"\"{piece.Id}\" is listed twice");
                pieces.Add(piece);
            }
        }
        return pieces;
    }

    static void ReadTint(DataLine line, Dictionary<string, HomeTint> tints)
    {
        var cells = line.Cells(2, out var name);
        if (!tints.TryAdd(cells[0], new(cells[0], line.Paint(cells[1]), name))) throw line.Wrong($"\"{cells[0]}\" is listed twice");
    }

    static HomeItem Piece(DataLine line, Dictionary<string, HomeTint> tints)
    {
        var cells = line.Cells(9, out var rest);
        // Marks stand before the first bar, the name after it; a further bar stays in the name.
        var bar = rest.IndexOf('|', StringComparison.Ordinal);
        if (bar < 0) throw line.Wrong("the name must come last, after a \"|\"");
        var marks = rest[..bar].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // A depth of 0 marks a piece for the wall; it still gets one row, so its size is never
        // zero.
        var deep = line.Number(cells[3]);
        return new()
        {
            Id = cells[0], Kind = line.Enum<HomeKind>(cells[1]), NameKey = rest[(bar + 1)..].Trim(),
            Columns = Math.Max(1, line.Number(cells[2])), Rows = Math.Max(1, deep), OnWall = deep == 0, Height = line.Metres(cells[4]),
            Price = line.Number(cells[5]) * 100, Comfort = line.Number(cells[6]), OfferedIn = Rooms(line, cells[7]),
            Tints = [.. cells[8].Split(',').Select(Tint)],
            OneRoom = marks.Contains("only"), StandsOnTops = marks.Contains("small"), Desk = marks.Contains("desk"),
            TopHeight = Mark("top") is { } top ? line.Metres(top) : 0, TopCells = Mark("open") ?? "",
            Bulb = Mark("bulb") is { } bulb ? Spot(line, bulb) : null, Given = marks.Contains("given"),
        };

        HomeTint Tint(string name) =>
            tints.TryGetValue(name, out var tint) ? tint : throw line.Wrong($"there is no tint \"{name}\"");
        string? Mark(string name)
        {
            // A mark with a value is one word: "top=0.7" yields "0.7", and the first match wins.
            // Without the "=" it counts as absent.
            var mark = marks.FirstOrDefault(mark => mark.StartsWith(name + "=", StringComparison.Ordinal));
            return mark?[(name.Length + 1)..];
        }
    }

    static int Rooms(DataLine line, string letters)
    {
        var rooms = 0;
        foreach (var letter in letters)
        {
            int room = Letters.IndexOf(letter, StringComparison.Ordinal);
            if (room < 0) throw line.Wrong($"\"{letter}\" should be one of {Letters}");
            // "LK" gives 1 | 4 = 5; a repeated letter changes nothing.
            rooms |= 1 << room;
        }
        return rooms;
    }

    static Vector2 Spot(DataLine line, string text)
    {
        var (right, up) = Halves(line, text);
        // The minus is taken off before Metres reads the number, then applied to the result. Only
        // the part to the right may be negative this way.
        return new(right[0] == '-' ? -line.Metres(right[1..]) : line.Metres(right), line.Metres(up));
    }

    /// <summary>
    /// The first half must not be empty, because Spot looks at its first character.
    /// </summary>
    static (string First, string Second) Halves(DataLine line, string text) =>
        text.Split('/') is [{ Length: > 0 } first, var second] ? (first, second) : throw line.Wrong($"\"{text}\" should have one \"/\"");
}
