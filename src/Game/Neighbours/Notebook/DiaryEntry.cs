namespace Pennyway;

/// One line of the shop diary.
public sealed class DiaryEntry
{
    public string? key;
    public string? text;
    public string? icon;
    public int day;
    public string? photo;                                                 // file name in the photo folder
    public string? lang;                                                  // the language the text was written in

    /// "p", digits, ".jpg". Saves also come from outside: any other name could lead out of the photo folder.
    public static bool IsPhoto(string? name) =>
        name is ['p', .. { Length: > 0 } number, '.', 'j', 'p', 'g'] && !number.AsSpan().ContainsAnyExceptInRange('0', '9');
}
