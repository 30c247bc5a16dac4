using System.Text;

namespace Tarn;

/// Puts a file onto the disk so that a crash, a full disk or a power cut leaves either the old one or the new one, never a half.
static class SafeFile
{
    public const string TemporarySuffix = ".tmp";
    const int Buffer = 16384;

    public static readonly UTF8Encoding Utf8 = new(encoderShouldEmitUTF8Identifier: false);

    public static long Write(string path, Action<TextWriter> content, string? backup = null) =>
        Replace(path, backup, file =>
        {
            using var text = new StreamWriter(file, Utf8, Buffer, leaveOpen: true);
            content(text);
        });

    public static long Write(string path, byte[] bytes, string? backup = null) =>
        Replace(path, backup, file => file.Write(bytes));

    static long Replace(string path, string? backup, Action<FileStream> fill)
    {
        var temporary = path + TemporarySuffix;
        long length;
        using (var file = new FileStream(temporary, FileMode.Create, FileAccess.Write, FileShare.None, Buffer))
        {
            fill(file);
            file.Flush(flushToDisk: true);
            length = file.Length;
        }

        // Replace keeps a file under the name at every moment; two plain moves would leave a gap between them.
        if (backup != null && File.Exists(path)) File.Replace(temporary, path, backup);
        else File.Move(temporary, path, overwrite: true);
        return length;
    }

    /// Moves a file that can't be used out of the way, under a name that overwrites nothing.
    public static string PutAside(string path)
    {
        var aside = FreeName(path);
        File.Move(path, aside);
        return aside;
    }

    public static string FreeName(string path)
    {
        for (var i = 1; ; i++)
            if (path + AsideSuffix + i is var name && !File.Exists(name))
                return name;
    }

    public const string AsideSuffix = ".damaged";
}
