/*
 * Shows a level's star as off, on, freshly earned or landing. SetOn, Earn and Land begin with
 * Kill, so no state inherits a running animation. Earn and Land reach it through Begin, which also
 * makes the one real-time sequence that FlashGlow and Burst add their tweens to; neither may be
 * called without it. Release hides the gold star but leaves IsOn as it was.
 */
namespace Tarn;

/// <summary>A level's star: an outline with the gold one on top, which pops when earned and bounces when it lands.</summary>
public sealed class StarView : Component
{
    public Graphic? EmptyStar;
    public SpriteSheetPlayer? GoldStar;
    public Image? Glow, Sparkle;
    public int SparkleCount = 8;
    public Particles? Shine;

    readonly List<Image> sparkles = [];
    Sequence? sequence;

    public bool IsOn { get; set; }
    public RectNode? GoldRect => GoldStar.IfAlive?.Rect;

    protected override void OnCreated()
    {
        if (Sparkle.Alive) Sparkle.Node.Active = false;
        if (Glow.Alive) Glow.Node.Active = false;
    }

    protected override void OnDisabled()
    {
        Kill();
        if (Shine.Alive) Shine.StopAll();
    }

    public void SetOn(bool on)
    {
        Kill();
        IsOn = on;
        if (GoldStar.Alive)
        {
            GoldStar.Node.Active = on;
            GoldStar.Node.Scale = Vector3.One;
            // ShowFrame also clears IsPlaying, so a flip-book that was running does not go on in a
            // star that is merely shown.
            GoldStar.ShowFrame(0);
        }
        if (EmptyStar.Alive) EmptyStar.Enabled = true;
        if (Glow.Alive) Glow.Node.Active = false;
        if (Shine.Alive) Shine.StopAll();
    }

    /// <summary>Lets the star pop, because it was earned in play.</summary>
    public void Earn()
    {
        Begin();
        if (GoldStar.Alive)
        {
            GoldStar.Node.Scale = new(0.2f, 0.2f, 0.2f);
            GoldStar.PlayOnce();
            sequence!.Insert(0, GoldStar.Node.ScaleTo(1, 0.5f).Ease(Ease.OutBack, 2.4f));
        }
        FlashGlow(0.55f);
    }

    /// <summary>Lets the star bounce as it arrives.</summary>
    public void Land()
    {
        Begin();
        if (GoldStar.Alive)
        {
            GoldStar.ShowFrame(0);
            GoldStar.Node.Scale = new(1.3f, 1.3f, 1.3f);
            sequence!.Insert(0, GoldStar.Node.ScaleTo(1, 0.4f).Ease(Ease.OutBack, 3));
        }
        FlashGlow(0.7f);
        Burst();
        if (Shine.Alive) Shine.Restart();
    }

    public void Release()
    {
        Kill();
        if (Shine.Alive) Shine.StopAll();
        if (GoldStar.Alive) GoldStar.Node.Active = false;
    }

    void Begin()
    {
        Kill();
        IsOn = true;
        if (GoldStar.Alive) GoldStar.Node.Active = true;
        sequence = new Sequence();
        sequence.Real().With(Node);
    }

    void Kill()
    {
        sequence?.Finish();
        sequence = null;
        // Hides the copies here as well, because a burst that is cut short may leave some in
        // mid-flight.
        foreach (var sparkle in sparkles) sparkle.Node.Active = false;
    }

    void FlashGlow(float seconds)
    {
        if (!Glow.Alive) return;
        Glow.Node.Active = true;
        Glow.Node.Scale = new(0.6f, 0.6f, 0.6f);
        Glow.Alpha = 0.95f;
        // Both tweens start at second 0, and the glow's node goes inactive at the moment its alpha
        // reaches 0.
        sequence!.Insert(0, Glow.Node.ScaleTo(1.5f, seconds).Ease(Ease.OutCubic)).Insert(0, Glow.FadeTo(0, seconds).Ease(Ease.InQuad))
            .CallAt(seconds, () => Glow.Node.Active = false);
    }

    /// <summary>
    /// Copies of Sparkle are made on the first burst and kept for later ones. Raising SparkleCount
    /// adds copies next time; lowering it removes none, and the loop spreads whatever the list
    /// holds.
    /// </summary>
    void Burst()
    {
        if (!Sparkle.Alive) return;
        while (sparkles.Count < SparkleCount) sparkles.Add(Sparkle.Node.Copy(Sparkle.Node.Parent).Get<Image>()!);

        var reach = Rect.Area.Width * 0.75f;
        var from = Dice.Free.Range(0f, 360f);
        for (var i = 0; i < sparkles.Count; i++)
        {
            // Declared inside the loop, so that each callback below hides its own sparkle.
            var sparkle = sparkles[i];
            // Even spacing with some scatter: 8 sparkles stand 45 degrees apart and stray up to 12
            // each, so neighbours keep at least 21 degrees between them.
            var (sin, cos) = MathF.SinCos((from + i * 360f / sparkles.Count + Dice.Free.Range(-12f, 12f)) * MathF.PI / 180);
            var along = new Vector2(cos, sin) * reach;
            var life = Dice.Free.Range(0.45f, 0.65f);
            var scale = Dice.Free.Range(0.7f, 1.1f);
            sparkle.Node.Active = true;
            // For a width of 100, reach is 75: a sparkle starts 26.25 out and slides to between
            // 67.5 and 93.75.
            sparkle.Rect.Anchored = along * 0.35f;
            sparkle.Node.Scale = new(scale, scale, scale);
            sparkle.Node.LocalRotation = Maths.Euler(0, 0, Dice.Free.Range(0f, 72f));
            sparkle.Color = Color.White;
            // The shrinking starts at 0.4 of the life and takes the other 0.6, so it ends just as
            // the node is hidden: with a life of 0.5, from 0.2 to 0.5 seconds.
            sequence!.Insert(0, sparkle.Rect.SlideTo(along * Dice.Free.Range(0.9f, 1.25f), life).Ease(Ease.OutCubic))
                .Insert(0, sparkle.Node.TurnBy(new(0, 0, Dice.Free.Range(-160f, 160f)), life))
                .Insert(0.4f * life, sparkle.Node.ScaleTo(0, 0.6f * life).Ease(Ease.InQuad))
                .CallAt(life, () => sparkle.Node.Active = false);
        }
    }
}
