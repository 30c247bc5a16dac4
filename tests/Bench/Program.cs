using System.Diagnostics;

if (args is [ColdStart.Word, .. var shown]) return ColdStart.Run(shown is [ColdStart.Window]);
if (args is [Wear.Word, var kept]) return Wear.Run(kept);

var seed = Array.IndexOf(args, "--seed") is >= 0 and var at ? int.Parse(args[at + 1], CultureInfo.InvariantCulture) : 7;
ShopRobot.Trolleys = args.Contains("--trolleys");
var grown = args.Contains("--grown");
if (Array.IndexOf(args, "--day") is >= 0 and var dated) GrownShop.Day = int.Parse(args[dated + 1], CultureInfo.InvariantCulture);
if (Array.IndexOf(args, "--floors") is >= 0 and var open) GrownShop.Floors = int.Parse(args[open + 1], CultureInfo.InvariantCulture);
if (Array.IndexOf(args, "--purse") is >= 0 and var saved) GrownShop.Purse = int.Parse(args[saved + 1], CultureInfo.InvariantCulture);
if (args is [LongPlay.Word]) return LongPlay.Run();
if (args is ["days", var count, ..]) return Days.Play(int.Parse(count, CultureInfo.InvariantCulture), seed, grown);
if (args is [SmoothPlay.Word, var played, ..]) return SmoothPlay.Run(int.Parse(played, CultureInfo.InvariantCulture), seed, grown);
if (args is ["wild", var tantrums, ..]) return Wild.Play(int.Parse(tantrums, CultureInfo.InvariantCulture), seed, !args.Contains("--new"));
if (args is ["cafe", var noons, ..]) return Days.Cafe(int.Parse(noons, CultureInfo.InvariantCulture), seed);
if (args is ["crew", var shifts, ..]) return Days.Crew(int.Parse(shifts, CultureInfo.InvariantCulture), seed);
if (args is ["watch", var film, var whom, ..]) return Watching.Photograph(film, seed, whom, args is [_, _, _, var apart, ..] ? apart : null);
var language = Array.IndexOf(args, "--language") is >= 0 and var said ? args[said + 1] : "tr";
if (args is ["tour", var folder, ..]) return Days.Tour(folder, args is [_, _, var length, ..] && int.TryParse(length, out var nights) ? nights : 1, seed, language, grown);
var asleep = Array.IndexOf(args, "--nights") is >= 0 and var night ? int.Parse(args[night + 1], CultureInfo.InvariantCulture) : 0;
if (args is ["cards", var album, ..]) return Days.Cards(album, seed, language, args is [_, _, var door, ..] && !door.StartsWith("--", StringComparison.Ordinal) ? door : "", asleep);
RoomViews.Weigh = args.Contains("--weigh");
if (args is ["room", var views, .. var only]) return RoomViews.Photograph(views, seed, grown, args.Contains("--rain"), [.. only.TakeWhile(word => !word.StartsWith("--", StringComparison.Ordinal))]);
if (args is ["town", var windows, .. var asked]) return TownViews.Photograph(windows, seed, args.Contains("--rain"), [.. asked.TakeWhile(word => !word.StartsWith("--", StringComparison.Ordinal))]);
if (args is ["storeys", var storeys, ..]) return StoreyViews.Photograph(storeys, seed, args.Contains("cafe"));
if (args is ["music", var records, ..]) return Recital.Play(records);
if (args is ["clothes", var fitting, .. var slots]) return Fitting.Photograph(fitting, slots);
if (args is ["people", var portraits, .. var sheet]) return Sitting.Photograph(portraits, sheet);
if (args is ["moments", var films, .. var scenes]) return Films.Photograph(films, seed, [.. scenes.TakeWhile(word => !word.StartsWith("--", StringComparison.Ordinal))]);
if (args is ["thief", var chased, ..]) return ThiefFilm.Photograph(chased, seed);
if (args is ["dog", var led, ..]) return DogFilm.Photograph(led, seed, args.Length > 2 && int.TryParse(args[2], out var dog) ? dog : 0);
if (args is ["jobs", var work, ..]) return JobFilm.Photograph(work, seed, args[2..]);
if (args is ["tills", var tills, ..]) return TillFilm.Photograph(tills, seed);
if (args is ["quick", var till, ..]) return QuickTillFilm.Photograph(till, seed);
if (args is ["machine", var buying, ..]) return MachineFilm.Photograph(buying, seed, args.Length > 2 && int.TryParse(args[2], out var machine) ? machine : 0);
if (args is ["furniture", var sheets, .. var which]) return Showroom.Photograph(sheets, which);

// Measures on one core and prints name, value, target. With names (or parts of them) only those classes run.
// Ends with 1 when a count is wrong or a time is far beyond its target; with `strict`, when any line misses.
if (OperatingSystem.IsLinux() || OperatingSystem.IsWindows()) Process.GetCurrentProcess().ProcessorAffinity = 1 << Environment.ProcessorCount / 2;
var strict = args.Contains("strict");
args = [.. args.Where(word => word != "strict")];
var failed = false;
foreach (var type in typeof(Benchmark).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Benchmark)) && !type.IsAbstract).OrderBy(type => type.Name, StringComparer.Ordinal))
{
    if (args.Length > 0 && !args.Any(part => type.Name.Contains(part, StringComparison.OrdinalIgnoreCase))) continue;
    try
    {
        var benchmark = (Benchmark)Activator.CreateInstance(type)!;
        if (benchmark.Long && args.Length == 0 && !strict) continue;
        foreach (var line in benchmark.Measure())
        {
            Console.WriteLine(line);
            failed |= strict ? !line.Holds : line.Fails;
        }
    }
    catch (Exception error)
    {
        Console.WriteLine($"{type.Name,-62} broke: {error}");
        failed = true;
    }
}
return failed ? 1 : 0;
