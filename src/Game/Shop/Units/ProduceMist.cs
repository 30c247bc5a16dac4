/*
 * Draws the mist under the spray bars as camera-facing puffs from one fixed pool. Stands register
 * through the static Add, which fills a list shared by all instances, so a bar may be added before
 * or after Create. On each Step, bars are checked for sight a few times a second, Emit lets the
 * seen ones release puffs, and Move ages the puffs and writes them to the sprite batch. Spray
 * marks a bar for a stronger burst, which the following steps carry out. Without a batch nothing
 * is drawn.
 */
namespace Pennyway;

/// <summary>The fine mist over the greengrocer's stands:
/// they breathe while the player looks at the shop, and spray when asked to.</summary>
public sealed class ProduceMist : Component
{
    public const float NozzleStep = 0.22f;                                // metres

    const float NozzleDrop = 0.036f;                                      // metres below the bar
    const int Capacity = 120;                                             // puffs
    const int LiteCapacity = 48;
    const float PuffEvery = 0.6f;                                         // seconds between two puffs of a nozzle
    const float LitePuffEvery = 1.1f;
    const float LifeMin = 2;                                              // seconds of a puff
    const float LifeMax = 2.8f;
    const float SightEvery = 0.25f;                                       // seconds
    const float HissEvery = 7.5f;                                         // seconds

    static readonly Color tint = new Color(0.97f, 0.99f, 1).Linear();

    sealed class Bar
    {
        public required Unit Unit;
        public required Node Mister;
        public required Vector3[] Nozzles;
        /// <summary>When each stand gives its next puff.</summary>
        public required float[] Next;
        /// <summary>
        /// On is the strength of the mist from 0 to 1, Phase shifts the bar's slow wave against the
        /// others, and SprayUntil is the time at which a burst ends.
        /// </summary>
        public float Width, Phase, On, SprayUntil;
        public bool Seen;
    }

    struct Puff
    {
        public Vector3 At, Velocity;
        /// <summary>
        /// From and To are the sizes at birth and at death, Peak scales the opacity, and Settle is
        /// the world height below which the fall is braked.
        /// </summary>
        public float Age, Life, From, To, Peak, Settle;
        public int Floor;
        public bool Alive;
    }

    static readonly List<Bar> bars = [];

    Func<Camera?> view = () => null;
    Func<bool> wanted = () => false;
    Func<int> floor = () => 0;
    Action<float>? hiss;

    SpriteBatch? batch;
    Puff[] puffs = [];
    float spriteSize = 1, sightAt, hissAt;
    /// <summary>
    /// The search for a free slot starts at cursor. The count in live must change together with
    /// Alive, because Step uses it to decide whether Move has work.
    /// </summary>
    int cursor, live;

    /// <summary>Makes the mist of all stands. `hiss` plays the soft sound at a volume.</summary>
    public static ProduceMist Create(Node parent, Sprite? puff, Action<float>? hiss, Func<Camera?> camera,
        Func<bool> breathe, Func<int> viewFloor)
    {
        var mist = new Node("ProduceMist", parent).Add(new ProduceMist { view = camera, wanted = breathe, floor = viewFloor, hiss = hiss });
        mist.Build(puff);
        return mist;
    }

    void Build(Sprite? puff)
    {
        var count = FrameBudget.Lite ? LiteCapacity : Capacity;
        batch = SpriteBatch.Create("Puffs", Node, puff, count, 4);
        // With no batch the pool stays empty. Step then returns at once, so Spawn is not reached
        // with an array of length zero.
        if (batch == null) return;
        spriteSize = Math.Max(puff!.Size.X, 0.001f);
        puffs = new Puff[count];
    }

    public static void Add(Unit? unit, Node? mister, float width)
    {
        if (!unit.Alive || !mister.Alive) return;
        // Removing first keeps one bar to a unit, so adding a rebuilt stand again does not double
        // its mist.
        Remove(unit);
        var nozzles = new List<Vector3>();
        // The start, step and end match the nozzles that ProduceStand draws. A bar 1.14 wide gets
        // four, at -0.37, -0.15, 0.07 and 0.29; one of 0.3 or less gets a single nozzle in the
        // middle.
        for (var x = 0.2f - width / 2; x < width / 2 - 0.1f; x += NozzleStep) nozzles.Add(new(x, -NozzleDrop, -0.004f));
        if (nozzles.Count == 0) nozzles.Add(new(0, -NozzleDrop, -0.004f));
        var next = new float[nozzles.Count];
        for (var i = 0; i < next.Length; i++) next[i] = Dice.Free.Range(0, PuffEvery);
        var phase = Dice.Free.Range(0, 6.28f);
        bars.Add(new() { Unit = unit, Mister = mister, Nozzles = [.. nozzles], Next = next, Width = width, Phase = phase });
    }

    static void Remove(Unit? unit)
    {
        // Going backwards keeps the indices still to come valid after a removal. Bars of dead
        // units go as well.
        for (var i = bars.Count - 1; i >= 0; i--) if (bars[i].Unit == unit || !bars[i].Unit.Alive) bars.RemoveAt(i);
    }

    public static void Spray(Unit unit, float seconds)
    {
        foreach (var bar in bars)
        {
            if (bar.Unit != unit) continue;
            // The bar counts as seen at once, so the burst need not wait for the next sight check,
            // which then decides again.
            bar.Seen = true;
            bar.SprayUntil = Time.Now + seconds;
            // Min can only bring a puff forward. The nozzles start one after another, the fourth
            // 0.09 seconds after the first.
            for (var i = 0; i < bar.Next.Length; i++) bar.Next[i] = Math.Min(bar.Next[i], Time.Now + 0.03f * i);
        }
    }

    protected override void Step()
    {
        if (batch == null) return;
        var camera = view().IfAlive;
        var (viewing, breathe) = (floor(), wanted());
        if (Time.Now >= sightAt)
        {
            sightAt = Time.Now + SightEvery;
            for (var i = bars.Count - 1; i >= 0; i--)
                if (!bars[i].Unit.Alive || !bars[i].Mister.Alive) bars.RemoveAt(i);
                else bars[i].Seen = InSight(bars[i], camera, viewing);
        }
        Emit(camera, breathe);
        // Move hides a puff in the same pass that ends it, so it can be skipped once none is left
        // and none is wanted.
        if (live > 0 || breathe) Move(camera, viewing);
    }

    static bool InSight(Bar bar, Camera? camera, int viewing)
    {
        if (camera == null || !bar.Unit.Node.ActiveInTree || bar.Unit.Floor != viewing) return false;
        var place = bar.Mister.ToWorld;
        var a = camera.ToView(Vector3.Transform(new(-bar.Width / 2, 0, 0), place));
        var b = camera.ToView(Vector3.Transform(new(bar.Width / 2, 0, 0), place));
        if (a.Z <= 0 && b.Z <= 0) return false;
        // The test asks whether the span between the ends overlaps the view, with a margin. A bar
        // with ends at -0.5 and 1.5 is seen although neither end is.
        return Math.Max(a.X, b.X) > -0.15f && Math.Min(a.X, b.X) < 1.15f && Math.Max(a.Y, b.Y) > -0.2f && Math.Min(a.Y, b.Y) < 1.25f;
    }

    void Emit(Camera? camera, bool breathe)
    {
        var (now, pause, hissed) = (Time.Now, FrameBudget.Lite ? LitePuffEvery : PuffEvery, false);
        for (var k = 0; k < bars.Count; k++)
        {
            var bar = bars[k];
            if (!bar.Unit.Alive || !bar.Mister.Alive) continue;
            if (!bar.Seen)
            {
                // A bar that comes back into sight fades in from nothing.
                bar.On = 0;
                continue;
            }
            var spraying = now < bar.SprayUntil;
            var target = spraying || breathe ? 1 : 0;
            bar.On = Maths.Towards(bar.On, target, Time.Delta / (target > bar.On ? 1.5f : 0.6f));
            if (bar.On <= 0.01f) continue;

            var wave = 0.5f + 0.5f * MathF.Sin(0.9f * now + bar.Phase);
            // A burst gives a puff about every 0.23 seconds (0.6 / 2.6). Full breathing swings
            // between 0.92 and 0.55 seconds with the wave, and the floor of 0.2 limits the pause
            // to 3 seconds while a bar fades in.
            var interval = pause / Math.Max(spraying ? 2.6f : bar.On * (0.65f + 0.45f * wave), 0.2f);
            for (var i = 0; i < bar.Next.Length; i++)
            {
                if (now < bar.Next[i]) continue;
                // Counting from now, and not from the time that was due, gives one puff after a
                // long frame instead of a burst of late ones.
                bar.Next[i] = now + interval * Dice.Free.Range(0.75f, 1.25f);
                Spawn(bar, bar.Nozzles[i], spraying);
            }
            if (!hissed && !spraying && breathe && wave > 0.97f && now >= hissAt) hissed = Hiss(bar, camera);
        }
    }

    bool Hiss(Bar bar, Camera? camera)
    {
        if (hiss == null || camera == null) return false;
        var at = camera.ToView(bar.Mister.Position);
        if (at.Z <= 0 || at.X is <= 0.2f or >= 0.8f) return false;
        hissAt = Time.Now + HissEvery + Dice.Free.Range(0f, 4f);
        // The volume is 0.05 in the middle of the view and falls to 0.035 at the edges of the
        // range allowed above.
        hiss(0.05f * (1 - Math.Abs(at.X - 0.5f)));
        return true;
    }

    void Spawn(Bar bar, Vector3 nozzle, bool spraying)
    {
        var slot = cursor;
        // The search goes once round the pool. If it comes back to cursor the new puff is dropped,
        // and no living one is cut short.
        while (puffs[slot].Alive)
        {
            slot = (slot + 1) % puffs.Length;
            if (slot == cursor) return;                                   // all in use
        }
        cursor = (slot + 1) % puffs.Length;
        live++;
        var (dice, mister) = (Dice.Free, bar.Mister);
        var at = Vector3.Transform(nozzle, mister.ToWorld) + new Vector3(dice.Range(-0.01f, 0.01f), 0, 0);
        var velocity = -Vector3.UnitY * dice.Range(0.1f, 0.16f) - mister.Forward * dice.Range(0.1f, 0.2f)
            + mister.Right * dice.Range(-0.03f, 0.03f);
        puffs[slot] = new()
        {
            At = at, Velocity = spraying ? velocity * 1.35f : velocity, Floor = bar.Unit.Floor, Alive = true,
            Life = dice.Range(LifeMin, LifeMax),
            From = dice.Range(0.06f, 0.09f),
            To = dice.Range(0.28f, 0.38f) * (spraying ? 1.2f : 1),
            Peak = spraying ? dice.Range(0.6f, 0.75f) : dice.Range(0.42f, 0.56f),
            Settle = mister.Position.Y - dice.Range(0.1f, 0.16f),
        };
    }

    void Move(Camera? camera, int viewing)
    {
        var turn = camera?.Node.Rotation ?? Quaternion.Identity;
        var toBatch = batch!.Node.ToLocal;
        // The camera's axes are brought into the batch's own space, because the sprites are placed
        // there while the puffs move in world space.
        var right = Vector3.TransformNormal(Vector3.Transform(Vector3.UnitX, turn), toBatch);
        var up = Vector3.TransformNormal(Vector3.Transform(Vector3.UnitY, turn), toBatch);
        // The clamps matter on long frames: beyond 0.2 seconds the settle factor would turn
        // negative and throw the puff upwards.
        float delta = Time.Delta, damp = Math.Clamp(1 - 0.55f * delta, 0, 1), settle = Math.Clamp(1 - 5 * delta, 0, 1);
        for (var i = 0; i < puffs.Length; i++)
        {
            ref var puff = ref puffs[i];
            if (!puff.Alive) continue;
            puff.Age += delta;
            if (puff.Age >= puff.Life || puff.Floor != viewing)
            {
                puff.Alive = false;
                live--;
                batch.Hide(i);
                continue;
            }
            puff.Velocity = puff.Velocity * damp - new Vector3(0, 0.03f * delta, 0);
            if (puff.At.Y < puff.Settle) puff.Velocity.Y *= settle;
            puff.At += puff.Velocity * delta;

            var part = puff.Age / puff.Life;
            // Growth is quick at first and slows down: at half its life a puff has made 0.75 of
            // the way from From to To.
            var size = puff.From + (1 - (1 - part) * (1 - part)) * (puff.To - puff.From);
            // The puff fades in over its first quarter of a second and fades out over its whole
            // life.
            var alpha = 0.6f * (1 - Maths.Smooth(part)) * Math.Clamp(4 * puff.Age, 0, 1) * puff.Peak;
            var center = puff.At;
            if (camera != null)
            {
                var near = camera.Node.Position - center;
                // Moving the sprite half its size towards the camera keeps it from cutting into
                // goods just behind it. The length check avoids normalizing a zero vector.
                if (near.Length() > 0.00001f) center += Vector3.Normalize(near) * (size / 2);
            }
            batch.SetSprite(i, Vector3.Transform(center, toBatch), right * (size / spriteSize), up * (size / spriteSize), tint.With(alpha));
        }
        batch.Apply();
    }
}
