namespace Pennyway;

/// <summary>Decides how finely the shop is drawn: it watches frame times, tries one lever at a time, and takes back what brought no gain.
/// The levers are the height of the 3D view (a rung of the table), the lite mode, and smooth edges from the next launch on.</summary>
sealed class FrameGovernor
{
    const float SlowSeconds = 0.0185f;                                    // a window with a longer mean frame is slow
    const float RoomMs = 12.5f;                                           // a frame with room to spare
    const float MsaaRoomMs = 9.5f;                                        // a frame with room for smooth edges
    const float GpuBoundMs = 14.8f;
    const float HelpedBy = 0.05f;                                         // a trial stands when frames got this much shorter
    const float WindowSeconds = 3;                                        // seconds of frames that are judged together
    const float TrialWindowSeconds = 9;                                   // seconds of them while a smaller view is on trial
    const float SettleSeconds = 4;                                        // seconds not looked at after a start
    const float AfterChange = 1;                                          // seconds not looked at after a change
    const float ScaleGap = 10;                                            // seconds between changes
    const float RoomFor = 20;                                             // seconds of room before a step up
    const float StepUpAfter = 60;                                         // seconds from any change to a step up
    const float StepUpTrial = 45;                                         // seconds in which a step up may turn out too dear
    const float MsaaRoomFor = 120;                                        // seconds of room before smooth edges come back
    const float LongestFrame = 0.25f;                                     // a hitch says nothing about the picture
    const float SameScale = 0.0005f;

    // Heights of the 3D view in pixels, best first, and where a first run begins at each quality level:
    // from there on only measured frames count.
    static readonly int[] rungs = [1080, 960, 900, 810, 720, 640, 576];
    static readonly int[] tierStart = [4, 2, 0];

    enum Lever { None, Rung, Lite }

    readonly int ownSamples, top;
    int rung, ceiling, shortSide;
    bool resolutionStuck, liteStuck, liteUpBlocked;

    float windowTime, settleUntil, roomSince = -1, msaaRoomSince = -1;
    int windowFrames, timedFrames;
    double gpuSum, cpuSum;

    float lastScaleChange = -100, lastChange = -100, lastUp = -100, beforeTrial;
    Lever trial, lastUpKind;
    int trialFrom;

    /// <summary>The height of the 3D view that the governor asks for, against the window's.</summary>
    public float Scale { get; private set; }
    public bool Lite { get; private set; }
    public bool MsaaOff { get; private set; }
    public bool MsaaNext { get; private set; }
    public bool Dirty { get; set; }
    public int Rung => rung;
    public int Samples => MsaaOff ? 1 : ownSamples;
    public int Height => Maths.Round(Scale * shortSide);

    /// <summary>Told whenever a lever moves, with the reason.</summary>
    public Action<string>? Report;

    /// <summary>Begins from what the last run found. `savedRung`:
    /// where it ended, -1 for a first run; each launch begins one step better.</summary>
    public FrameGovernor(int quality, int shortSide, int samples, int savedRung, bool msaaOff, bool lite, float now)
    {
        this.shortSide = Math.Max(1, shortSide);
        ownSamples = samples;
        while (top < rungs.Length - 1 && rungs[top] > this.shortSide) top++;
        ceiling = top;
        rung = Math.Max(top, tierStart[Math.Clamp(quality, 0, 2)]);
        if (savedRung >= 0)
        {
            rung = Math.Clamp(savedRung, top, rungs.Length - 1);
            if (NextUp(rung, top) is var better and >= 0) rung = better;
        }
        (MsaaOff, MsaaNext, Lite, Scale) = (msaaOff, msaaOff, lite, 1);
        ApplyScale(now);
        settleUntil = now + SettleSeconds;
    }

    /// <summary>Looks at one finished frame.</summary>
    public void Frame(float now, float seconds, FrameTiming? timing, int side)
    {
        if (Math.Max(1, side) != shortSide)
        {
            shortSide = Math.Max(1, side);
            ApplyScale(now);
        }
        if (now < settleUntil || seconds > LongestFrame) return;

        windowFrames++;
        windowTime += seconds;
        bool timed = timing is { Gpu: > 0 };
        float gpu = 0, cpu = 0;
        if (timed)
        {
            var frame = timing!.Value;
            (gpu, cpu) = (frame.Gpu, MathF.Max(frame.Main - frame.Present, frame.Render));
            gpuSum += gpu;
            cpuSum += cpu;
            timedFrames++;
        }
        WatchRoom(now, timed, cpu, gpu);
        if (windowTime < (trial == Lever.Rung ? TrialWindowSeconds : WindowSeconds)) return;

        float mean = windowTime / Math.Max(1, windowFrames);
        double meanCpu = timedFrames > 0 ? cpuSum / timedFrames : -1;
        double meanGpu = timedFrames > 0 ? gpuSum / timedFrames : -1;
        ClearWindow();
        Judge(mean, meanCpu, meanGpu, now);
    }

    /// <summary>Forgets the frames so far, because the game was away: that time says nothing about the picture.</summary>
    public void Restart(float now)
    {
        ClearWindow();
        roomSince = msaaRoomSince = -1;
        settleUntil = now + SettleSeconds;
    }

    public void Force(int index, bool msaa, bool lite, float now)
    {
        MsaaNext = !msaa;                                                 // samples are fixed at launch
        rung = Math.Clamp(index, 0, rungs.Length - 1);
        Lite = lite;
        ApplyScale(now);
        Dirty = true;
        Report?.Invoke("dev force: " + Describe() + ".");
    }

    public string Describe()
    {
        var text = $"{Height}p (scale {Scale:0.00}), MSAA {Samples}x{(Lite ? ", lite" : "")}";
        return MsaaNext == MsaaOff ? text : text + ", MSAA " + (MsaaNext ? "off" : "on") + " from the next launch";
    }

    float ScaleAt(int index) => Math.Clamp((float)rungs[Math.Clamp(index, 0, rungs.Length - 1)] / shortSide, 0.5f, 1);

    // Rungs that look the same on this screen are skipped.
    int NextDown(int from)
    {
        for (int i = from + 1; i < rungs.Length; i++) if (ScaleAt(i) < ScaleAt(from) - SameScale) return i;
        return -1;
    }

    int NextUp(int from, int limit)
    {
        for (int i = from - 1; i >= Math.Max(limit, 0); i--) if (ScaleAt(i) > ScaleAt(from) + SameScale) return i;
        return -1;
    }

    void ApplyScale(float now)
    {
        float wanted = ScaleAt(rung);
        if (MathF.Abs(wanted - Scale) <= SameScale) return;
        Scale = wanted;
        lastScaleChange = now;
        ClearWindow();
        settleUntil = MathF.Max(settleUntil, now + AfterChange);
    }

    void ClearWindow()
    {
        windowTime = 0;
        windowFrames = timedFrames = 0;
        gpuSum = cpuSum = 0;
    }

    // Steps up, one lever at a time: first out of lite, then rung by rung, and smooth edges back last of all.
    void WatchRoom(float now, bool timed, float cpu, float gpu)
    {
        int up = NextUp(rung, ceiling);
        bool leaveLite = Lite && !liteUpBlocked, canUp = leaveLite || up >= 0;
        bool watchMsaa = MsaaOff && MsaaNext && ownSamples >= 2 && rung == top && (!Lite || canUp);
        if (!canUp && !watchMsaa) return;
        if (!timed || cpu > RoomMs || gpu > RoomMs)
        {
            roomSince = msaaRoomSince = -1;
            return;
        }
        if (watchMsaa && !Lite) WatchMsaa(now, gpu);
        if (!canUp) return;

        if (roomSince < 0) roomSince = now;
        if (now - roomSince < RoomFor || now - lastChange < StepUpAfter) return;
        roomSince = -1;
        if (leaveLite) (Lite, lastUpKind) = (false, Lever.Lite);
        else
        {
            if (now - lastScaleChange < ScaleGap) return;
            (rung, lastUpKind) = (up, Lever.Rung);
            ApplyScale(now);
        }
        lastUp = now;
        NoteChange(now);
        Tell($"room to spare for {RoomFor:0} s (CPU {cpu:0.0} ms, GPU {gpu:0.0} ms): stepped up to {Describe()}.");
    }

    void WatchMsaa(float now, float gpu)
    {
        if (gpu > MsaaRoomMs)
        {
            msaaRoomSince = -1;
            return;
        }
        if (msaaRoomSince < 0) msaaRoomSince = now;
        if (now - msaaRoomSince < MsaaRoomFor) return;
        (MsaaNext, msaaRoomSince, Dirty) = (false, -1, true);
        Tell($"room to spare for {MsaaRoomFor:0} s (GPU {gpu:0.0} ms): MSAA back from the next launch.");
    }

    // Steps down at the end of each window: a smaller view first, then smooth edges and lite.
    void Judge(float mean, double meanCpu, double meanGpu, float now)
    {
        var times = meanGpu > 0 ? $" (CPU {meanCpu:0.0} ms, GPU {meanGpu:0.0} ms)" : "";
        if (trial != Lever.None && !TrialStands(mean, times, now)) return;
        if (mean <= SlowSeconds) return;
        if (lastUpKind != Lever.None && now - lastUp < StepUpTrial)
        {
            TakeBackStepUp(mean, times, now);
            return;
        }

        beforeTrial = mean;
        string change = "";
        int down = resolutionStuck ? -1 : NextDown(rung);
        if (down >= 0)
        {
            if (now - lastScaleChange < ScaleGap) return;
            (trialFrom, rung, trial) = (rung, down, Lever.Rung);
            ApplyScale(now);
            change = "a smaller view on trial";
        }
        else
        {
            if (!MsaaOff && !MsaaNext && ownSamples >= 2 && GpuBound(meanCpu, meanGpu))
            {
                MsaaNext = true;
                change = "MSAA off from the next launch (the GPU holds the frame)";
            }
            if (!Lite && !liteStuck)
            {
                (Lite, trial) = (true, Lever.Lite);
                change += change.Length > 0 ? ", the lite step on trial" : "the lite step on trial";
            }
            if (change.Length == 0) return;                               // nothing is left to give
        }
        NoteChange(now);
        roomSince = msaaRoomSince = -1;
        Tell($"slow ({mean * 1000:0.0} ms a frame{times}): {change}; now {Describe()}.");
    }

    bool TrialStands(float mean, string times, float now)
    {
        var tried = trial;
        trial = Lever.None;
        var name = tried == Lever.Rung ? "smaller view" : "lite step";
        if (mean <= SlowSeconds || mean < beforeTrial * (1 - HelpedBy))
        {
            Tell($"kept the {name}: {beforeTrial * 1000:0.0} → {mean * 1000:0.0} ms{times}.");
            return true;
        }
        if (tried == Lever.Rung)
        {
            (resolutionStuck, rung) = (true, trialFrom);
            ApplyScale(now);
        }
        else (Lite, liteStuck) = (false, true);
        NoteChange(now);
        Tell($"undid the {name}: {beforeTrial * 1000:0.0} → {mean * 1000:0.0} ms{times}, no gain; kept for the session.");
        return false;
    }

    void TakeBackStepUp(float mean, string times, float now)
    {
        if (lastUpKind == Lever.Lite) Lite = liteUpBlocked = true;
        else
        {
            if (now - lastScaleChange < ScaleGap) return;
            if (NextDown(rung) is var down and >= 0) rung = down;
            ceiling = rung;
            ApplyScale(now);
        }
        Tell($"slow ({mean * 1000:0.0} ms{times}) {now - lastUp:0} s after a step up: back to {Describe()}, no step up past it this session.");
        lastUpKind = Lever.None;
        NoteChange(now);
    }

    void Tell(string what) => Report?.Invoke(what);

    void NoteChange(float now) => (lastChange, Dirty) = (now, true);

    bool GpuBound(double meanCpu, double meanGpu) => meanGpu <= 0 ? !resolutionStuck : meanCpu <= meanGpu && meanGpu >= GpuBoundMs;
}
