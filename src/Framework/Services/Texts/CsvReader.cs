using System.Text;

namespace Tarn;

/// Splits comma-separated text into rows of cells; quotes keep commas and line breaks inside a cell.
public static class CsvReader
{
    public static List<List<string>> Read(string? text)
    {
        var rows = new List<List<string>>();
        var row = new List<string>();
        var cell = new StringBuilder();
        var quoted = false;

        for (var i = 0; i < (text?.Length ?? 0); i++)
        {
            var letter = text![i];
            if (quoted)
            {
                if (letter != '"') cell.Append(letter);
                else if (i + 1 < text.Length && text[i + 1] == '"') cell.Append(text[++i]);
                else quoted = false;
                continue;
            }
            switch (letter)
            {
                case '"': quoted = true; break;
                case ',': EndCell(); break;
                case '\n': EndRow(); break;
                case '\r': break;
                default: cell.Append(letter); break;
            }
        }
        if (cell.Length > 0 || row.Count > 0) EndRow();
        return rows;

        void EndCell()
        {
            row.Add(cell.ToString());
            cell.Clear();
        }

        void EndRow()
        {
            EndCell();
            rows.Add(row);
            row = [];
        }
    }
}
