using System.Text;

namespace Tarn;

/// <summary>Splits comma-separated text into rows of cells; quotes keep commas and line breaks inside a cell.</summary>
public static class CsvReader
{
    public static IEnumerable<List<string>> Read(string? text) => Read(new StringReader(text ?? ""));

    /// <summary>Reads a table row by row, no further than rows are asked for.</summary>
    public static IEnumerable<List<string>> Read(TextReader text)
    {
        var (row, cell, quoted) = (new List<string>(), new StringBuilder(), false);
        for (var next = text.Read(); next >= 0; next = text.Read())
        {
            var letter = (char)next;
            if (quoted)
            {
                if (letter != '"') cell.Append(letter);
                else if (text.Peek() == '"') cell.Append((char)text.Read());
                else quoted = false;
                continue;
            }
            switch (letter)
            {
                case '"': quoted = true; break;
                case '\r': break;
                case ',': EndCell(); break;
                case '\n':
                    EndCell();
                    yield return row;
                    row = [];
                    break;
                default: cell.Append(letter); break;
            }
        }
        if (cell.Length == 0 && row.Count == 0) yield break;
        EndCell();
        yield return row;

        void EndCell()
        {
            row.Add(cell.ToString());
            cell.Clear();
        }
    }
}
