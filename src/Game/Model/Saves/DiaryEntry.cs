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
}
