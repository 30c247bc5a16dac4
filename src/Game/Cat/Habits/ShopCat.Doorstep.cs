namespace Pennyway;

// Where the cat keeps company away from her places: before the shop while the title shows, washing in the sun, or beside a routine.
partial class ShopCat
{
    public void SitOutside(Vector3 at, Quaternion facing)
    {
        GoHomeNow();
        place = Place.Company;
        (Node.Position, Node.Rotation) = (at, facing);
        Rig!.Snap(CatPose.Sit);
    }

    /// <summary>Lets her answer a finger on her before the shop: she has something to say. False: it wasn't on her.</summary>
    public bool GreetAt(Vector2 point)
    {
        if (place != Place.Company || !Rig.Alive || !sounds.Alive || !IsUnder(point)) return false;
        if (mood != Doing.Sit) Set(Doing.Sit, 8);
        Rig.Happy = true;
        WorldFx.Paws(OverHead, 1);
        SayHello();
        return true;
    }

    public void ComeIn()
    {
        if (place == Place.Company) GoHomeNow();
    }

    bool coming;

    /// <summary>Calls her to somebody's work; she comes on her own legs wherever she was. False: a hand is on her.</summary>
    public bool Join(Vector3 at, Quaternion facing)
    {
        if (stroking || !Rig.Alive) return false;
        EndVisit();
        Rig.Happy = false;                                                // a meal that has just ended would have seen to it
        Walks.Break();
        (place, nextMood, coming) = (Place.Company, Time.Now + UntilWalkEnds, true);
        DoInstead(Come());
        return true;

        IEnumerator Come()
        {
            if (ShopFloors.At(at.Y) != ShopFloors.At(Node.Position.Y)) Node.Position = PastPicture(at);
            yield return Legs.GoTo(at);
            yield return Node.TurnTo(ToParent(facing), 0.25f);
            Set(Doing.Sit, UntilWalkEnds);
            coming = false;
        }
    }

    /// <summary>Sends her home on her own legs, as soon as the work is done; on another storey only out of the picture.</summary>
    public void WalkHome()
    {
        if (place != Place.Company) return;
        if (byDisplay && DisplayTaken) ChangePlaces();
        if (ShopFloors.At(Node.Position.Y) > 0) DoInstead(Vanish());
        else if (Node.Position.Y > home.Y / 2) DoInstead(Settle());       // she is on the counter
        else
        {
            Leave();
            DoInstead(StepOut());
        }

        IEnumerator StepOut()                                             // of what was put aside for the work and has come back
        {
            const float fromFurniture = 0.14f;                            // metres around her
            if (FloorBlocks.PushOut(Node.Position, 0) != Node.Position) Node.Position = FloorBlocks.PushOut(Node.Position, fromFurniture);
            yield return Legs.GoHome();
        }

        IEnumerator Vanish()
        {
            yield return Legs.GoTo(PastPicture(Node.Position));
            GoHomeNow();
        }
    }

    // Ends what she was about to do. In the middle of a leap she lands first.
    internal void DoInstead(IEnumerator next)
    {
        StopCoroutines();
        Run(Land());

        IEnumerator Land()
        {
            Vector3 was;
            do
            {
                was = Node.Position;
                yield return null;
            }
            while (Node.Position != was);
            Rig!.Walking = 0;
            Rig.Asleep = false;
            Rig.Set(CatPose.Stand);
            yield return next;
        }
    }

    // Along the aisle of that storey, where nobody looks, or at its end.
    Vector3 PastPicture(Vector3 at)
    {
        at.Y = ShopFloors.Base(ShopFloors.At(at.Y));
        for (var i = 0; i < 20 && till?.Shop?.People.Limelight.Shows(at) == true; i++) at.X += 0.5f;
        return FloorBlocks.PushOut(at, 0.2f);
    }

    /// <summary>Puts her beside somebody's work at once, while nobody sees it. False: a hand is on her.</summary>
    public bool Attend(Vector3 at, Quaternion facing)
    {
        if (stroking || !Rig.Alive) return false;
        SitOutside(at, facing);
        Set(Doing.Sit, UntilWalkEnds);
        return true;
    }

    /// <summary>Lets her leap into a box, for a box is a box, and be gone but for her ears; or out of it again.
    /// One leap after the other. `still`: whether it waits for her when she has come.</summary>
    public void LeapTo(Vector3 at, bool box, Func<bool>? still = null)
    {
        if (place == Place.Company) Run(InOrOut(at, box, still));
    }

    IEnumerator InOrOut(Vector3 at, bool box, Func<bool>? still)
    {
        while (coming) yield return null;
        coming = true;
        yield return Legs.Leap(at, box ? 0.45f : 0.3f, 0.42f, still == null ? null : There);
        yield return Legs.Turn(-Vector3.UnitZ);
        if (box && Crowd.Apart(at, Node.Position) < CatLegs.ThereWithin) Rig!.Set(CatPose.InBox);
        else Set(Doing.Sit, UntilWalkEnds);
        sounds?.Animals.Meow();
        coming = false;

        Vector3? There() => still!() ? at : null;
    }

    /// <summary>Lets her pat something with a paw.</summary>
    public void Boop()
    {
        if (!Rig.Alive) return;
        var rig = Rig;
        Tween.Value(0, -0.8f, 0.18f, lean => rig.Lean = lean).With(Node).OnDone(() =>
        {
            rig.Bat();
            rig.Squash(0.7f);
            rig.FlickEar(-1);
            After(0.35f, rig.Bat);
            Tween.Value(-0.8f, 0, 0.3f, lean => rig.Lean = lean).Delay(0.25f).With(Node);
        });
    }

    void NextMoodOutside()
    {
        var dice = Dice.Free;
        if (mood != Doing.Sit) Set(Doing.Sit, dice.Range(5f, 8f));
        else if (dice.Value() < 0.7f) Set(Doing.Groom, dice.Range(2.5f, 4f));
        else Set(Doing.Loaf, dice.Range(7f, 10f));
    }
}
