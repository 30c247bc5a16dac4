using static Words;

// Options for most words: --seed N; --grown for a shop in its later years, with --day N, --floors N and --purse CENTS; --language xx; --rain; --torn.
var asked = new Words(args);
var (seed, language, nights, after) = (asked.Take("--seed", 7), asked.Take("--language", "tr"), asked.Take("--nights", 0), asked.Take("--after", 0));
var glances = asked.Take("--every", 0);
var (rain, weigh, strict, newShop) = (asked.Take("--rain"), asked.Take("--weigh"), asked.Take("strict"), asked.Take("--new"));
var (from, keep) = (asked.Take("--from", ""), asked.Take("--keep", ""));
Days.Sheet = asked.Take("--sheet", "");
TornFaces.On = asked.Take("--torn");
ShopRobot.Trolleys = asked.Take("--trolleys");
Days.Size = asked.Take("--size", "1280x720").Split('x') is [var width, var height] ? (Number(width), Number(height)) : throw new ArgumentException("--size 960x540");
var grown = new GrownShop();
grown = grown with { Day = asked.Take("--day", grown.Day), Floors = asked.Take("--floors", grown.Floors), Purse = asked.Take("--purse", grown.Purse) };
var shop = asked.Take("--grown") ? grown : null;                          // null: one that opens for the first time

Device.Logged = static line => { if (line.Contains("Exception", StringComparison.Ordinal)) Console.Error.WriteLine(line); };

return asked.Left switch
{
    // a robot or the staff keep shop: figures, and what went wrong
    ["days", var days] => Days.Play(Number(days), seed, shop, from, keep),
    ["crew", var days] => Days.Crew(Number(days), seed, grown),
    ["cafe", var days] => Days.Cafe(Number(days), seed, grown),
    ["crowd", var days] => Census.Count(Number(days), seed, shop),
    ["door", var days] => DoorAir.Count(Number(days), seed, shop),
    ["door", var days, var folder] => DoorAir.Count(Number(days), seed, shop, folder),
    ["glances", var days] => Glances.Count(Number(days), seed, shop),
    ["cheeks", "title", var seconds] => Cheeks.Title(Number(seconds), seed, shop, null),
    ["cheeks", "title", var seconds, var folder] => Cheeks.Title(Number(seconds), seed, shop, folder),
    ["cheeks", var days] => Cheeks.Count(Number(days), seed, shop),
    ["cheeks", var days, var folder] => Cheeks.Count(Number(days), seed, shop, folder),
    ["gait", var days] => Gait.Watch(Number(days), seed, grown),
    ["drill", .. var only] => DrillHall.Run(only, seed, grown),
    ["trolleys", var days] => TrolleyDays.Count(Number(days), seed, grown),
    ["report", .. var only] => Report.Print(only, seed, language, grown),
    ["texts", .. var languages] => Reading.Read(languages, seed, grown),
    ["check", var save] => Days.Check(save, seed),
    ["loiter", var days] => Loiterers.Watch(Number(days), seed, shop, from),
    ["closings", var days] => Closings.Count(Number(days), seed, shop, from),
    ["closings", var days, "busy"] => Closings.Count(Number(days), seed, shop, from, busy: true),
    ["closings", var days, "alone"] => Closings.Count(Number(days), seed, shop, from, alone: true),
    ["told", var days] => Told.Read(Number(days), seed, language, shop, from),
    ["heard", var days] => Hearing.Listen(Number(days), seed, shop),
    ["tape", var folder, var days] => Tape.Record(folder, Number(days), seed, shop, from),
    ["wild", var times] => Wild.Play(Number(times), seed, newShop ? null : grown),
    ["whims", var days] => Whims.Play(Number(days), seed, shop, from),

    ["kills", var times] => SaveTrials.Kill(Number(times), seed),
    ["damaged", var times] => SaveTrials.Damage(Number(times), seed),

    // pictures of the game
    ["one", var name] => One.Photograph(name, "out", seed, language, grown),
    ["one", var name, var folder] => One.Photograph(name, folder, seed, language, grown),
    ["tour", var folder] => Days.Tour(folder, 1, seed, language, shop, glances, from),
    ["tour", var folder, var days] => Days.Tour(folder, Number(days), seed, language, shop, glances, from),
    ["cards", var folder] => Days.Cards(folder, seed, language, "", nights, grown),
    ["cards", var folder, var door] => Days.Cards(folder, seed, language, door, nights, grown),
    ["boards", var folder, .. var only] => new BoardViews().Photograph(folder, seed, language, grown, only),
    ["room", var folder, .. var only] => RoomViews.Photograph(folder, seed, language, shop, rain, weigh, only),
    ["places", var folder, .. var only] => PlaceViews.Photograph(folder, seed, shop, after, rain, weigh, only),
    ["town", var folder, .. var only] => TownViews.Photograph(folder, seed, grown, rain, only),
    ["home", var folder, .. var only] => HomeViews.Photograph(folder, seed, language, grown, rain, only),
    ["goods", var folder, .. var only] => GoodsRow.Photograph(folder, seed, only),
    ["turns", var folder, .. var only] => new CardTurns().Photograph(folder, seed, language, grown, only),
    ["views", _, "cost", .. var only] => CardCost.Measure(seed, language, grown, only),
    ["views", _, "wait"] => CardCost.Wait(seed, language, grown),
    ["views", var folder, .. var only] => new CardViews().Photograph(folder, seed, language, grown, only),
    ["hud", var folder, .. var languages] => HudViews.Photograph(folder, seed, language, grown, languages),
    ["languages", var folder, .. var only] => LanguageViews.Photograph(folder, seed, language, grown, only),
    ["title", var folder, .. var coats] => TitleViews.Photograph(folder, seed, language, shop, coats),
    ["torn", var folder, .. var only] => TornFaces.Hunt(folder, seed, language, grown, rain, only),
    ["storeys", var folder, .. var only] => StoreyViews.Photograph(folder, seed, grown, only.Contains("cafe")),

    // films
    ["watch", var folder, var whom] => Watching.Photograph(folder, seed, grown, whom),
    ["watch", var folder, var whom, var every] => Watching.Photograph(folder, seed, grown, whom, double.Parse(every, CultureInfo.InvariantCulture)),
    ["moments", var folder, .. var only] => Films.Photograph(folder, seed, grown, only),
    ["reel", var folder, .. var only] => Reel.Photograph(folder, seed, grown, only, glances),
    ["tea", var folder, .. var kind] => TeaFilm.Photograph(folder, seed, language, grown, rain, kind),
    ["night", var folder] => NightFilm.Photograph(folder, seed, language, newShop ? null : grown, rain),
    ["closing", var folder] => ClosingFilm.Photograph(folder, seed, grown),
    ["joy", var folder, .. var only] => JoyFilm.Photograph(folder, seed, language, grown, only),
    ["thief", var folder] => ThiefFilm.Photograph(folder, seed, grown),
    ["thief", var folder, "guard"] => ThiefFilm.Photograph(folder, seed, grown, guarded: true),
    ["dog", var folder] => DogFilm.Photograph(folder, seed, grown, 0),
    ["dog", var folder, var which] => DogFilm.Photograph(folder, seed, grown, Number(which)),
    ["dog", var folder, var which, "along"] => DogFilm.Photograph(folder, seed, grown, Number(which), along: true),
    ["hands", var folder, .. var only] => HandFilm.Photograph(folder, seed, only),
    ["routines", var folder, .. var only] => RoutineFilm.Photograph(folder, seed, language, args.Contains("--day") ? grown.Day : FullShop.SpringDay, rain, only),
    ["shelves", var folder, .. var only] => ShelfFilm.Photograph(folder, seed, language, only),
    ["lines", var folder, .. var only] => LineViews.Photograph(folder, seed, newShop ? null : grown, only),
    ["tills", var folder, .. var only] => TillFilm.Photograph(folder, seed, newShop ? null : grown, only),
    ["quick", var folder] => QuickTillFilm.Photograph(folder, seed),
    ["machine", var folder] => MachineFilm.Photograph(folder, seed, 0),
    ["machine", var folder, var which] => MachineFilm.Photograph(folder, seed, Number(which)),

    // the studio
    ["people", var folder, .. var only] => Sitting.Photograph(folder, only),
    ["clothes", var folder, .. var only] => Fitting.Photograph(folder, only),
    ["heads", var folder, .. var only] => Likenesses.Photograph(folder, only),
    ["furniture", var folder, .. var only] => Showroom.Photograph(folder, only),
    ["music", var folder] => Recital.Play(folder),
    ["music", var folder, "voices"] => Recital.Play(folder, alone: true),
    ["icon", var folder] => IconFiles.Write(folder),

    // what benchmarks start in a process of its own
    [ColdStart.Word] => ColdStart.Run(window: false),
    [ColdStart.Word, ColdStart.Window] => ColdStart.Run(window: true),
    [SaveTrials.Keeper, var dice] => SaveTrials.Keep(Number(dice)),
    [Wear.Word, var save] => Wear.Run(save),
    [LongPlay.Word] => LongPlay.Run(),
    [FirstOpening.Word] => FirstOpening.Run(),
    [SmoothPlay.Word, var minutes] => SmoothPlay.Run(Number(minutes), seed, shop),

    var benchmarks => SpeedTable.Print(benchmarks, strict),
};
