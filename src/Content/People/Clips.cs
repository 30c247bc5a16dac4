namespace Pennyway.Content.People;

/// <summary>How people move. Feet cover 1.05 m a second in "Walk", whoever walks; every gesture ends in "Idle".</summary>
static class Clips
{
    const float WalkPace = 1.05f;

    // small steps under a body that turns round
    static readonly Clip onTheSpot = Motion.OnSpot("Walk", 0.48f,
        "0: rL 5/9 lL 5/9 rA 3/14/20 lA 6/14/24 sp 5/1; .06: lL 13/26 rL 3/6 rA 2/14/20 lA 8/14/26 sp 5/4 hd -1/-2; .12: lL 18/38 rL 1/3 rA 2/14/22 lA 8/14/26 sp 4/5 hd -2/-3; .18: lL 12/24 rL 2/5 rA 3/14/22 lA 6/14/24 sp 4/3 hd -1/-2"),

    // low heels and short steps
    inLongSkirt = Motion.Walk("Walk", 0.54f, WalkPace,
        "0: rL 20/10 lL -21/10 rA -14/12/16 lA 18/13/36 sp 5/0/-8 hd 1; .0675: rL 12/15 lL -14/24 rA -10/12/14 lA 14/13/38 sp 6/3/-6 hd 2/-1; .135: rL 1/12 lL 6/38 rA 1/13/20 lA 4/13/28 sp 3/5 hd -2/-4; .2025: rL -10/10 lL 20/30 rA 12/13/28 lA -8/12/16 sp 3/3/5 hd -3/-3", onSpot: onTheSpot);

    // The knee takes the weight and lifts it again; chest and head sway over the standing foot, forearms swing through.
    static readonly Clip walk = Motion.Walk("Walk", 0.72f, WalkPace,
            "0: rL 34/4 lL -33/22 rA -28/12/10 lA 32/13/44 sp 7/0/-11 hd 1; .09: rL 18/17 lL -22/66 rA -21/12/8 lA 25/13/46 sp 8/4/-8 hd 4/-2; .18: rL 1/4 lL 17/80 rA 2/13/18 lA 6/13/30 sp 3/7 hd -3/-6; .27: rL -16/4 lL 36/46 rA 22/13/34 lA -16/12/14 sp 3/4/7 hd -4/-3", inLongSkirt, onTheSpot),

        // short quick steps on soft knees, the back a little bent
        shuffle = Motion.Walk("Walk", 0.54f, WalkPace,
            "0: rL 22/12 lL -22/12 rA -6/12/34 lA 16/12/44 sp 13/0/-4 hd -6; .07: rL 12/17 lL -15/26 rA -3/12/34 lA 13/12/44 sp 14/4/-3 hd -4/-2; .135: rL 1/15 lL 6/34 rA 4/12/38 lA 6/12/40 sp 12/7 hd -6/-5; .2: rL -10/13 lL 20/24 rA 12/12/42 lA -2/12/36 sp 12/4/3 hd -7/-2", onSpot: onTheSpot),

        // a hop on every step, arms high
        skip = Motion.Walk("Walk", 0.72f, WalkPace,
            "0: rL 36/8 lL -34/30 rA -40/20/16 lA 46/22/58 sp 6/0/-14 hd 2; .09: rL 18/24 lL -16/76 rA -28/20/14 lA 36/22/60 sp 10/4/-9 hd 6/-3; .18: rL 1/4 lL 26/88 rA 4/20/26 lA 10/20/40 sp 2/8 hd -5/-8 hip 0.3; .27: rL -16/4 lL 42/56 rA 34/22/46 lA -26/20/20 sp 0/4/9 hd -8/-4 hip 3.6", inLongSkirt, onTheSpot);

    // every age shares them: each movement is worked out once
    static readonly Clip[] all =
    [
        walk,
        // breathes, and the weight goes from one leg to the other; all ages take the same time, or two would fall into step
        Motion.Loop("Idle", 3.8f, "0: rA 3/16/12 lA 7/15/22; .95: sp -2/4 hd 0/-3/2 lL 0/4 rA 5/18/16 lA 5/16/19; 1.9: sp 1/1 hd 1/3/6 rA 7/16/22 lA 3/16/12; 2.85: sp -1/-4 hd 0/3/-4 rL 0/4 rA 5/16/16 lA 5/18/19"),
        Motion.Once("Pickup", 1, ".12: sp -6; .38: sp 42 hd -18 rA 78/8/10 lA 10/18/20 bL 38/62; .55: sp 42 hd -18 rA 78/8/10 lA 10/18/20 bL 38/62"),
        // the hand dips, goes up before the chest and down again the same way, for a child may stand beside;
        // above, clear of the widest hair, it swings from the elbow while the body sways against it
        Motion.Once("Wave", 2, ".12: sp 4/-2 hd 5 rA -6/20/34; .26: sp 1/0 hd 1/3 rA 46/44/70; .38: sp -2/2 hd -3/6 rA 30/90/24; .5: sp -3/3 hd -5/9 rA 10/120/4; .64: sp 0/-1 hd -2/5 rA 12/118/36; .78: sp -1/3 hd -3/10 rA 10/114/4; .94: sp 0/-1 hd -2/5 rA 12/118/36; 1.11: sp -1/3 hd -3/10 rA 10/114/4; 1.28: sp 0/-1 hd -2/5 rA 12/118/36; 1.46: sp -1/2 hd -2/9 rA 10/114/6; 1.6: sp 0/1 hd -1/7 rA 20/100/16; 1.72: sp 1 hd 0/4 rA 40/60/50; 1.84: sp 1 hd 0/2 rA 26/28/48"),
        Motion.Once("Cheer", 1.4f, ".18: bL 25/45 bA -14/20/40 sp 8; .52: hip 12 bA 10/132/8 hd -14; .74: bL 15/28 bA 10/120/30 hd -8; .95: bA 10/128/15 hd -8"),
        Motion.Once("Sigh", 1.2f, ".3: sp -6 hd -10 bA 8/18/20; .7: sp 14 hd 24 bA 12/12/4 bL 6/12; .9: sp 13 hd 22 bA 12/12/4 bL 6/12"),
        Motion.Once("Angry", 1.5f, ".2: bA -10/28/95 sp 8 hd 10; .45: rL 40/60 bA -10/30/98 sp 8 hd 8; .55: bA -8/30/92 sp 12 hd 12; .8: rL 22/34 bA -10/30/98 sp 8 hd 8/0/10; .88: bA -8/30/92 sp 11 hd 10/0/8; 1.05: rL 22/34 bA -10/30/98 sp 8 hd 8/0/-10; 1.14: bA -8/30/92 sp 11 hd 10/0/-6"),
        Motion.Once("Clap", 2, Claps()),
        Motion.Once("Putter", 3, ".5: sp 10/0/18 rA 50/6/60; 1.2: hd 12/0/18 rA 62/-4/48 sp 4/0/6; 1.9: lA 55/4/55 sp 8/0/-12; 2.4: hd 0/8/-14"),
        Motion.Once("Talk", 1.5f, ".2: rA 18/20/112 hd -3/5 sp -1/1; .42: rA 30/28/80 hd 3/7/4 sp 2/1; .62: rA 14/16/108 hd -2/4/-3; .85: rA 6/14/44 hd 4/6/3 sp 2/-1; 1.15: rA 4/15/30 hd -2/2"),
        // the belly laughs: the back goes far back and comes forward, and every beat lifts the hips
        Motion.Once("Laugh", 1.1f, ".14: sp -10 hd -12/4 bA 6/20/30 hip 0.8; .28: sp 2 hd -4/4 bA 12/18/42; .42: sp -10 hd -12/5 bA 6/20/30 hip 0.8; .56: sp 2 hd -3/5 bA 12/18/42; .7: sp -8 hd -10/4 bA 6/19/29 hip 0.8; .84: sp 1 hd -3/3 bA 9/18/36; .96: sp -4 hd -6/2 bA 6/17/26 hip 0.4"),
        Motion.Once("Idle2", 2.4f, ".5: hd 0/0/38 sp 0/0/8; 1.1: hd 0/4/38 sp 0/0/8; 1.6: hd 0/0/-30 sp 0/0/-5; 1.9: hd 0/-4/-30 sp 0/0/-5"),
        // a finger at the chin: did I forget anything?
        Motion.Once("Idle3", 2.6f, ".45: rA 44/10/112 hd -3/8/-5 sp 2; .9: rA 46/10/110 hd -2/-9/-7 sp 2/-2; 1.1: rA 45/10/114 hd -2/-9/-7 sp 2/-2; 1.5: rA 44/10/112 hd -4/11/6 sp 1/2; 1.85: rA 30/12/88 hd 0/6/3"),
        Motion.Once("Idle4", 2, ".15: bL 8/16; .3: hip 2.2 sp -3 bA -30/12/60; .6: bL 8/16; .9: hip 2.2 sp -3 bA -30/12/60; 1.2: bL 6/12"),
        Motion.Once("Idle5", 2.8f, ".6: bA 10/130/20 sp -12 hd -16; 1.3: bA 10/134/12 sp -12/8 hd -16/6; 1.9: bA 10/132/16 sp -12/-6 hd -16/-4"),
        // what time is it? The watch comes up to the face: behind a counter, the face would sink to the watch
        Motion.Once("Idle6", 3, ".4: lA 57/-6/97 hd 12/0/-14; 1: lA 59/-6/99 hd 14/0/-16; 1.6: lA 57/-6/97 hd 12/0/-14; 2: hd -4 sp -2"),
        Motion.Loop("Sway", 3.4f, "0: hd 0/0/0; .85: sp 0/6 hd 0/-8 lL 6/14; 1.7: hd 0/0/0; 2.55: sp 0/-6 hd 0/8 rL 6/14"),
    ];

    public static Clip[] OfElders() =>
    [
        shuffle,
        Motion.Loop("Idle", 3.8f, "0: sp 8 hd -5 rA 2/13/26 lA 0/13/30; .95: sp 7/1 hd -4/0/5 rA 3/13/28 lA 1/13/28; 1.9: sp 9 hd -2/3/8 rA 2/13/30 lA 2/13/30; 2.85: sp 7/-1 hd -5/-3/-5 rA 1/13/26 lA 1/13/32"),
        .. all[2..],
    ];

    public static Clip[] OfChildren() => [skip, .. all[1..]];

    public static Clip[] All() => [.. all];

    // The palms meet on every beat.
    static string Claps()
    {
        var keys = new List<string> { ".2: bA 46/8/74 bI 8 hd -4" };
        for (int i = 0; i < 7; i++) keys.Add(string.Create(null, $"{0.3f + i * 0.2f:0.0}: bA 46/0/74 bI 34 hd -4/{(i % 2 == 0 ? 4 : -4)} hip 0.8; {0.4f + i * 0.2f:0.0}: bA 46/8/74 bI 8 hd -4"));
        return string.Join("; ", keys);
    }
}
