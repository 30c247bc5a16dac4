namespace Pennyway.Content;

/// The colours of an upper storey's room.
readonly record struct StoreyPalette(string Boards, string Paper, string Panel, string Gap, string Rail, string Frame)
{
    static readonly StoreyPalette[] all =
    [
        new("E6C294", "FCE7EC", "BDE0CF", "A9D3C0", "F0806C", "FFFDF7"),                     // toys
        new("E8CCA3", "D3E4FD", "F5F6FA", "C3D2E8", "D1A375", "5F86C4"),                     // home and kitchen
        new("DEB98C", "FAEBD4", "EC9E80", "F2C4A8", "9E6B52", "3F8F8B"),                     // café
    ];

    public static StoreyPalette Of(int floor) => all[Math.Clamp(floor, 1, all.Length) - 1];
}
