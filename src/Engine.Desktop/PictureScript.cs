/*
 * Plays a text script against a PictureHost, turning its commands into posted device events, fixed
 * steps of 1/60 second and saved pictures. Run hands the text to Lines, which cuts it into
 * commands, and Do picks the method for each one. A command answers null when it worked or a fault
 * text when it didn't, and the first fault ends the script. Events go into the shared list
 * InputPhase.Posted before the Step that follows them, so their order in the code matters.
 */
using System.Globalization;

namespace Engine.Desktop;

/// <summary>One command a line, or several with two spaces between them:
///   size 1920 1080   seed 7   until menu 20   tap PlayButton   tap 300 200   wait 2.5
///   drag 1500 500 500 500 0.4   key Escape   type Ayşe   shot menu
/// Points are pixels from the bottom left.</summary>
sealed class PictureScript(PictureHost host, string folder)
{
    internal int Run(string script)
    {
        // The flag is static and outlives this object, so the finally clears it even when an
        // exception that Do doesn't catch ends the script.
        DrawPhase.Unwatched = true;
        try { return Lines(script); }
        finally { DrawPhase.Unwatched = false; }
    }

    int Lines(string script)
    {
        int number = 0;
        foreach (var line in script.Split('\n'))
        {
            // Counted before the line is looked at, so blank lines count too and 0 stays free to
            // mean success.
            number++;
            // Trimming also drops the carriage return of a Windows line ending. Text to type can
            // hold neither a # nor two spaces in a row.
            foreach (var command in line.Split('#')[0].Split("  ", StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            {
                if (Do(command) is not { } fault) continue;
                Console.Error.WriteLine($"Line {number}, \"{command}\": {fault}");
                return number;
            }
        }
        return 0;
    }

    // What went wrong, or null.
    string? Do(string command)
    {
        int space = command.IndexOf(' ');
        string verb = space < 0 ? command : command[..space], rest = space < 0 ? "" : command[(space + 1)..].Trim();
        var words = rest.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // A missing word ends as IndexOutOfRangeException, a bad number as FormatException, an
        // unknown key as ArgumentException; others, such as an IOException while saving, leave
        // Run.
        try
        {
            switch (verb)
            {
                case "size": host.Resize((int)Number(words, 0), (int)Number(words, 1)); return null;
                case "seed": Dice.Free = new((int)Number(words, 0)); return null;
                case "wait": Wait(Number(words, 0)); return null;
                case "until": return Until(words[0], Number(words, 1));
                case "tap": return Tap(rest, words);
                case "drag": Drag(Point(words, 0), Point(words, 2), Number(words, 4)); return null;
                case "key": Press(Enum.Parse<Key>(rest, ignoreCase: true)); return null;
                case "type":
                    Post(new(DeviceEventKind.Text, Text: rest));
                    Step();
                    return null;
                case "shot": Shoot(Path.Combine(folder, rest + ".png")); return null;
                default: return "there is no such command.";
            }
        }
        catch (Exception error) when (error is FormatException or IndexOutOfRangeException or ArgumentException)
        {
            return "the command needs other words.";
        }
    }

    // Only frames that somebody keeps are worth drawing.
    void Shoot(string file)
    {
        DrawPhase.Unwatched = false;
        DrawPhase.Draw();
        DrawPhase.Unwatched = true;
        host.Save(file);
    }

    /// <summary>
    /// The invariant culture reads "2.5" alike on systems that write a decimal comma.
    /// </summary>
    static float Number(string[] words, int index) => float.Parse(words[index], CultureInfo.InvariantCulture);

    static Vector2 Point(string[] words, int index) => new(Number(words, index), Number(words, index + 1));

    void Step() => host.Step(PictureHost.Frame);

    void Wait(float seconds)
    {
        // Rounded because a float may fall just short: 0.7 gives about 41.9999993 frames, which a
        // plain cast would make 41 instead of 42.
        for (int left = (int)Math.Round(seconds / PictureHost.Frame); left > 0; left--) Step();
    }

    string? Until(string probe, float seconds)
    {
        if (!Probes.All.TryGetValue(probe, out var test)) return "nobody answers to that name.";
        // The probe is asked before each step, so one that already holds costs no time; a budget
        // of 2 frames allows two steps and three looks.
        for (int left = (int)(seconds / PictureHost.Frame); !test(); left--)
        {
            if (left <= 0) return "it did not happen in time.";
            Step();
        }
        return null;
    }

    string? Tap(string name, string[] words)
    {
        // Exactly two numbers are a point; anything else is one name, inner spaces included.
        bool isPoint = words.Length == 2 && words.All(static word => float.TryParse(word, CultureInfo.InvariantCulture, out _));
        if ((isPoint ? Point(words, 0) : PlaceOf(name)) is not { } point) return "it is not there.";
        Post(new(DeviceEventKind.Move, 0, point));
        Post(new(DeviceEventKind.Press, 0, point));
        // A step between press and release keeps them from being posted for the same step.
        Step();
        Post(new(DeviceEventKind.Release, 0, point));
        Step();
        return null;
    }

    // The middle of an element of the interface, or where a thing of the world stands on the screen.
    static Vector2? PlaceOf(string name)
    {
        if (World.Find(name) is not { } node) return null;
        if (node is not RectNode rect)
        {
            if (Camera.Main is not { } camera) return null;
            var at = camera.ToScreen(node.Position);
            return new(at.X, at.Y);
        }
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.Corners(corners);
        var middle = (corners[0] + corners[2]) / 2;
        return new(middle.X, middle.Y);
    }

    void Drag(Vector2 from, Vector2 to, float seconds)
    {
        Post(new(DeviceEventKind.Move, 0, from));
        Post(new(DeviceEventKind.Press, 0, from));
        Step();
        // At least one step, so 0 seconds jumps straight to the end without dividing by zero; 0.4
        // seconds makes 24 moves, the last exactly at the target.
        int steps = Math.Max(1, (int)Math.Round(seconds / PictureHost.Frame));
        for (int i = 1; i <= steps; i++)
        {
            Post(new(DeviceEventKind.Move, 0, Vector2.Lerp(from, to, i / (float)steps)));
            Step();
        }
        Post(new(DeviceEventKind.Release, 0, to));
        Step();
    }

    void Press(Key key)
    {
        Post(new(DeviceEventKind.KeyDown, Key: key));
        Step();
        Post(new(DeviceEventKind.KeyUp, Key: key));
        Step();
    }

    static void Post(in DeviceEvent happened) => InputPhase.Posted.Add(happened);
}
