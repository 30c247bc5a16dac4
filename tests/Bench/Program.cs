using static Words;

// Options for most words:
//   --seed 7                 another run of chance
//   --language de            in that language
//   --from saves/30.json     goes on from there
//   --grown                  a shop in its later years, with --day 80, --floors 4 and --purse CENTS
//   --rain                   in the rain
//   --torn                   tells of faces that tear each other
var asked = new Words(args);
var seed = asked.Take("--seed", 7);
var language = asked.Take("--language", "tr");
var from = asked.Take("--from", "");
var (nights, after, glances) = (asked.Take("--nights", 0), asked.Take("--after", 0), asked.Take("--every", 0));
var (rain, weigh, strict, newShop) = (asked.Take("--rain"), asked.Take("--weigh"), asked.Take("strict"), asked.Take("--new"));
var keep = asked.Take("--keep", "");
Days.Sheet = asked.Take("--sheet", "");
Days.Size = asked.Take("--size", "1280x720").Split('x') is [var width, var height]
    ? (Number(width), Number(height))
    : throw new ArgumentException("--size 960x540");
TornFaces.Enabled = asked.Take("--torn");
ShopRobot.Trolleys = asked.Take("--trolleys");
var usual = new GrownShop();
var grown = usual with
{
    Day = asked.Take("--day", usual.Day), Floors = asked.Take("--floors", usual.Floors), Purse = asked.Take("--purse", usual.Purse),
};
var shop = asked.Take("--grown") ? grown : null;                          // null: one that opens for the first time
var grownOrNew = newShop ? null : grown;
var routineDay = args.Contains("--day") ? grown.Day : FullShop.SpringDay;

Device.Logged = static line => { if (line.Contains("Exception", StringComparison.Ordinal)) Console.Error.WriteLine(line); };

// What each word takes besides stands over its class.
return asked.Unread switch
{
    // A robot or the staff keep shop: figures, and what went wrong -----------------------------------------------

    // the robot, a line a day
    ["days", var days] => Days.Play(Number(days), seed, shop, from, keep),
    // the staff alone
    ["crew", var days] => Days.Crew(Number(days), seed, grown),
    // the café
    ["cafe", var days] => Days.Cafe(Number(days), seed, grown),
    // how many shoppers are where, a line an hour
    ["crowd", var days] => Census.Count(Number(days), seed, shop),
    // legs that go through the cat
    ["paws", var days] => Paws.Count(Number(days), seed, shop, from),
    // a tall dog's head in baskets
    ["muzzles", var days] => Muzzles.Count(Number(days), seed, grown),
    // how much air is between till and first shelf
    ["door", var days, .. var folder] => DoorAir.Count(Number(days), seed, shop, First(folder)),
    // whose faces the player sees at each place
    ["glances", var days] => Glances.Count(Number(days), seed, shop),
    // how long two heads are in each other, in the title and in the shop
    ["cheeks", "title", var seconds, .. var folder] => Cheeks.Title(Number(seconds), seed, shop, First(folder)),
    ["cheeks", var days, .. var folder] => Cheeks.Count(Number(days), seed, shop, First(folder)),
    // movements that no person makes
    ["gait", var days] => Gait.Watch(Number(days), seed, grown),
    // what F1 lists under "Drills"
    ["drill", .. var only] => DrillHall.Run(only, seed, grown),
    // visits with trolleys
    ["trolleys", var days] => TrolleyDays.Count(Number(days), seed, grown),
    // the game's numbers as a designer reads them
    ["report", .. var only] => Report.Print(only, seed, language, grown),
    // texts that are cut, tiny or covered
    ["texts", .. var languages] => Reading.Read(languages, seed, grown),
    // what is wrong with a player's save
    ["check", var save] => Days.Check(save, seed),
    // people who stand on one spot without a reason
    ["loiter", var days] => Loiterers.Watch(Number(days), seed, shop, from),
    // whether a slow machine changes what the shop does
    ["frames", var days] => SlowMachines.Compare(Number(days), seed, shop),
    // how long the last shoppers take to leave
    ["closings", var days, .. var how] =>
        Closings.Count(Number(days), seed, shop, from, busy: how.Contains("busy"), alone: how.Contains("alone")),
    // all that a player is told
    ["told", var days] => Told.Read(Number(days), seed, language, shop, from),
    // all that a player hears: counted, and as a WAV file
    ["heard", var days] => Hearing.Listen(Number(days), seed, shop),
    ["tape", var folder, var days] => Tape.Record(folder, Number(days), seed, shop, from),
    // a small child has the mouse; somebody keeps shop as people do
    ["wild", var times] => Wild.Play(Number(times), seed, grownOrNew),
    ["whims", var days] => Whims.Play(Number(days), seed, shop, from),
    // a game that is killed at any moment; a save that is hurt in every way
    ["kills", var times] => Kills.Count(Number(times), seed),
    ["damaged", var times] => DamagedSaves.Read(Number(times), seed),

    // Pictures of the game ---------------------------------------------------------------------------------------

    // a single good, unit, spill, card or piece of furniture
    ["one", var name] => One.Photograph(name, "out", seed, language, grown),
    ["one", var name, var folder] => One.Photograph(name, folder, seed, language, grown),
    // each station of a day
    ["tour", var folder] => Days.Tour(folder, 1, seed, language, shop, glances, from),
    ["tour", var folder, var days] => Days.Tour(folder, Number(days), seed, language, shop, glances, from),
    // each card, as it opens
    ["cards", var folder, .. var door] => Days.Cards(folder, seed, language, First(door) ?? "", nights, grown),
    // cards in the states that matter
    ["boards", var folder, .. var only] => new BoardViews().Photograph(folder, seed, language, grown, only),
    ["views", _, "cost", .. var only] => CardCost.Measure(seed, language, grown, only),
    ["views", _, "wait"] => CardCost.Wait(seed, language, grown),
    ["views", var folder, .. var only] => new CardViews().Photograph(folder, seed, language, grown, only),
    // a card that leads to another and back, frame by frame
    ["turns", var folder, .. var only] => new CardTurns().Photograph(folder, seed, language, grown, only),
    // the display over the free view
    ["hud", var folder, .. var languages] => HudViews.Photograph(folder, seed, language, grown, languages),
    // the language changes in the middle of a day
    ["languages", var folder, .. var only] => LanguageViews.Photograph(folder, seed, language, grown, only),
    // the title on four screens
    ["title", var folder, .. var coats] => TitleViews.Photograph(folder, seed, language, shop, coats),
    // the shop at four hours
    ["room", var folder, .. var only] => RoomViews.Photograph(folder, seed, language, shop, rain, weigh, only),
    // every place where a player comes
    ["places", var folder, .. var only] => PlaceViews.Photograph(folder, seed, shop, after, rain, weigh, only),
    // the upper storeys
    ["storeys", var folder, .. var only] => StoreyViews.Photograph(folder, seed, grown, only.Contains("cafe")),
    // the town from their windows
    ["town", var folder, .. var only] => TownViews.Photograph(folder, seed, grown, rain, only),
    // the flat
    ["home", var folder, .. var only] => HomeViews.Photograph(folder, seed, language, grown, rain, only),
    // all goods of a unit
    ["goods", var folder, .. var only] => GoodsRow.Photograph(folder, seed, only),
    // faces that tear each other
    ["torn", var folder, .. var only] => TornFaces.Hunt(folder, seed, language, grown, rain, only),

    // Films: a picture every few tenths of a second --------------------------------------------------------------

    // one of the staff, the shoppers or the cat
    ["watch", var folder, var whom] => Watching.Photograph(folder, seed, grown, whom),
    ["watch", var folder, var whom, var every] => Watching.Photograph(folder, seed, grown, whom, Seconds(every)),
    // whatever is worth seeing in a grown shop
    ["moments", var folder, .. var only] => Films.Photograph(folder, seed, grown, only),
    // how people move, as an animator looks at them
    ["reel", var folder, .. var only] => Reel.Photograph(folder, seed, grown, only, glances),
    // guests sit down at the café's tables and get up
    ["guests", var folder, .. var bags] => GuestFilm.Photograph(folder, seed, grown, bags),
    // the tea that a favour costs
    ["tea", var folder, .. var kind] => TeaFilm.Photograph(folder, seed, language, grown, rain, kind),
    // from one place to another, frame by frame
    ["crossings", var folder, .. var only] => Crossings.Photograph(folder, seed, language, grown, from, only),
    // from the receipt into the next morning
    ["night", var folder, .. var how] => NightFilm.Photograph(folder, seed, language, grownOrNew, rain, locked: how.Contains("locked")),
    // what each of a new shop's mornings brings
    ["mornings", var folder, var days] => MorningFilm.Photograph(folder, Number(days), seed, language),
    // the staff see off a full shop
    ["closing", var folder] => ClosingFilm.Photograph(folder, seed, grown),
    // the big moments of a shop
    ["joy", var folder, .. var only] => JoyFilm.Photograph(folder, seed, language, grown, only),
    // a shoplifter
    ["thief", var folder, .. var who] => ThiefFilm.Photograph(folder, seed, grown, guarded: who.Contains("guard")),
    // a shopper with a dog
    ["dog", var folder] => DogFilm.Photograph(folder, seed, grown, 0),
    ["dog", var folder, var which, .. var how] =>
        DogFilm.Photograph(folder, seed, grown, Number(which), along: how.Contains("along")),
    // what the player does by hand: upstairs and at a machine, and before opening and after closing
    ["hands", var folder, .. var only] => HandFilm.Photograph(folder, seed, only),
    ["routines", var folder, .. var only] => RoutineFilm.Photograph(folder, seed, language, routineDay, rain, only),
    // a shelf while it fills up
    ["shelves", var folder, .. var only] => ShelfFilm.Photograph(folder, seed, language, only),
    // lines before the tills
    ["lines", var folder, .. var only] => LineViews.Photograph(folder, seed, grownOrNew, only),
    // the player serves; the quick till
    ["tills", var folder, .. var only] => TillFilm.Photograph(folder, seed, grownOrNew, only),
    ["quick", var folder] => QuickTillFilm.Photograph(folder, seed),
    // somebody buys at a vending machine
    ["machine", var folder, .. var which] => MachineFilm.Photograph(folder, seed, Number(First(which) ?? "0")),

    // The studio: people and things before a plain wall, and the music -------------------------------------------

    // neighbours and cat
    ["people", var folder, .. var only] => Sitting.Photograph(folder, only),
    // hands at the café tables
    ["dining", var folder, .. var goods] => Dining.Photograph(folder, goods),
    // the staff's clothes
    ["clothes", var folder, .. var only] => Fitting.Photograph(folder, only),
    // haircuts and hats
    ["heads", var folder, .. var only] => Likenesses.Photograph(folder, only),
    // the flat's furniture
    ["furniture", var folder, .. var only] => Showroom.Photograph(folder, only),
    // tracks and effects as WAV files
    ["music", var folder, .. var how] => Recital.Play(folder, alone: how.Contains("voices")),
    // the game's icon for each system
    ["icon", var folder] => IconFiles.Write(folder),

    // What benchmarks start in a process of its own --------------------------------------------------------------

    [ColdStart.Word] => ColdStart.Run(window: false),
    [ColdStart.Word, ColdStart.Window] => ColdStart.Run(window: true),
    [Kills.Keeper, var dice] => Kills.Keep(Number(dice)),
    [Wear.Word, var save] => Wear.Run(save),
    [LongPlay.Word] => LongPlay.Run(),
    [FirstOpening.Word] => FirstOpening.Run(),
    [SmoothPlay.Word, var minutes] => SmoothPlay.Run(Number(minutes), seed, shop),

    // Without a word: all speeds against their targets; with the name of a benchmark only its own.
    var benchmarks => SpeedTable.Print(benchmarks, strict),
};

static string? First(string[] words) => words.FirstOrDefault();
static double Seconds(string word) => double.Parse(word, CultureInfo.InvariantCulture);
