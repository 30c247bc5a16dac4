/*
 * Turns a finger's press, moves and lift into either a stroke or a tap. Press clears the measure,
 * Hold adds up the finger's path until it is long enough for a stroke, and Release ends that
 * stroke through LetGo or else calls Tap. Both outcomes share lastPetAt, so a tap soon after a
 * stroke still gets its answer but isn't counted as a pet.
 */
namespace Pennyway;

// The player's finger on the cat: a stroke makes her purr, a tap says hello, four quick taps make her hop.
partial class ShopCat
{
    const float TapPetGap = 1.5f;                                         // real seconds between two pets that count
    const float StrokeFromPixels = 30;
    const float TouchReach = 40;                                          // metres

    Vector2 lastStroke;
    /// <summary>
    /// With -100 the first tap counts even when the real clock has only just started.
    /// </summary>
    float strokeLength, nextHeart, lastTap, lastPetAt = -100;
    int quickTaps;
    bool stroking;

    public int TapPets { get; private set; }
    public event Action? Stroked;
    public event Action? TapPetted;

    internal Vector3 OverHead => Rig!.Bone(CatBone.Head).Position + new Vector3(0, 0.12f, 0);

    public bool IsUnder(Vector2 point) => Touched.Alive && view.Alive && Touched.Hit(view.RayAt(point), TouchReach, out _);

    public void Press(Vector2 point) => (strokeLength, lastStroke, stroking) = (0, point, false);

    public void Hold(Vector2 point)
    {
        // The whole path counts, not the distance from the press: 16 pixels right and 16 back make
        // 32 and begin a stroke.
        strokeLength += Vector2.Distance(lastStroke, point);
        lastStroke = point;
        if (!stroking && strokeLength > StrokeFromPixels)
        {
            stroking = true;
            if (mood is Doing.Groom or Doing.Sleep) Set(Doing.Sit, 8);
            nextMood = Time.Now + 8;
        }
        if (!stroking || !Rig.Alive) return;

        Rig.Purring = Rig.Happy = true;
        Rig.SlowBlink = Rig.Knead = Maths.Towards(Rig.SlowBlink, 1, 2 * Time.Delta);
        if (Time.Now >= nextHeart)
        {
            nextHeart = Time.Now + 0.7f;
            WorldFx.Paws(OverHead, 1);
        }
        // The lean is full a quarter of the screen away from its middle: at a width of 1000, x =
        // 625 gives 0.25, and 750 or more gives 0.5.
        Rig.Lean = 0.5f * Math.Clamp((point.X - Screen.Width / 2f) / (Screen.Width / 4f), -1, 1);
    }

    public void Release(Vector2 point)
    {
        if (stroking) LetGo();
        else Tap();
    }

    /// <summary>Ends a stroke: the finger has gone, or was called away. It was no tap.</summary>
    public void LetGo()
    {
        if (!stroking) return;
        stroking = false;
        lastPetAt = Time.Real;
        Stroked?.Invoke();
        // Listeners have been told by now, so the stroke is reported even when her rig is gone.
        if (Rig is not { Alive: true } rig) return;
        (rig.Purring, rig.Lean) = (false, 0);
        Tween.Value(rig.SlowBlink, 0, 0.6f, value => rig.SlowBlink = rig.Knead = value).With(Node);
        After(0.6f, () => rig.Happy = false);
    }

    public void Tap()
    {
        if (!Rig.Alive || !sounds.Alive) return;
        // The first tap gives 0, so the fourth in a row, each less than 1.2 seconds after the one
        // before, gives 3 and the hop.
        quickTaps = Time.Now - lastTap < 1.2f ? quickTaps + 1 : 0;
        lastTap = Time.Now;
        // Holds off Decide, which would otherwise be free to change her mood before the delayed
        // stretch below.
        nextMood = Time.Now + 8;
        CountPet();
        if (mood == Doing.Sleep)
        {
            sounds.Animals.Trill();
            Rig.OneEye = 1;
            After(0.7f, () =>
            {
                Rig.OneEye = 0;
                Set(Doing.Stretch, 2);
            });
            return;
        }
        if (mood != Doing.Sit) Set(Doing.Sit, 8);
        Rig.Blink();
        if (quickTaps < 3 || Node.Tweening()) SayHello();                 // in the middle of a leap she would stay in the air
        else HopForJoy();
    }

    void CountPet()
    {
        if (Time.Real - lastPetAt < TapPetGap) return;
        lastPetAt = Time.Real;
        TapPets++;
        WorldFx.Paws(OverHead, 1);
        TapPetted?.Invoke();
    }

    void SayHello()
    {
        sounds!.Animals.Meow();
        Rig!.Mouth = 1;
        Rig.Happy = quickTaps > 0;
        After(0.4f, () => Rig.Mouth = 0);
        After(1, () => Rig.Happy = false);
        Rig.Squash(0.6f);
    }

    void HopForJoy()
    {
        // Counting from 0 again, three more quick taps reach the next hop.
        quickTaps = 0;
        sounds!.Animals.Trill();
        Rig!.Happy = true;
        Rig.Squash(1.2f);
        var from = Node.LocalPosition;
        Node.JumpTo(from, 0.12f, 1, 0.42f).OnDone(() => Node.LocalPosition = from);
        After(1.2f, () => Rig.Happy = false);
    }

    /// <summary>Calls back after some seconds, even while the shop stands still.</summary>
    internal void After(float seconds, Action call) => Tween.After(seconds, call, Node).Real();
}
