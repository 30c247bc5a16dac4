namespace Pennyway;

// The staff's time behind the staff door: for the night, and on a break. They are seen in there only while the door stands open.
partial class Worker
{
    const float CashierFirst = 3;                                         // seconds
    const float OpenEnough = 0.6f;
    const float WorkersApart = 0.42f;                                     // metres from one to the next in there

    StaffDoor? crossing;
    bool rested;

    /// <summary>Whether they are in the staff room, in nobody's way.</summary>
    public bool Inside
    {
        get;
        private set
        {
            if (field == value) return;
            field = value;
            if (value) Crowd.Remove(Node);
            else Crowd.Add(Node, Radius, this);
        }
    }

    /// <summary>Whether the shop is closed to this worker.</summary>
    public bool Night => !Crew.Director.Day.Working && !Job.StaysLate;

    Vector3 InsideSpot
    {
        get
        {
            var index = Math.Max(Crew.Staff.Members.IndexOf(Data), 0);
            return StaffDoor.Beyond + new Vector3(-WorkersApart * (index / 3), 0, WorkersApart * (index % 3 - 1));
        }
    }

    void StartInside()
    {
        Node.Position = InsideSpot;
        Node.Rotation = Maths.Look(Vector3.UnitX, Vector3.UnitY);
        Claim = Node.Position;
        Inside = true;
    }

    // Whoever is still on the way says so at once, whoever rests in the staff room on coming out, and at night nobody does.
    void EndBreak()
    {
        if (Night) rested = false;
        else if (!Inside) SayBack();
    }

    void SayBack()
    {
        rested = false;
        Crew.People.Say(this, Tr.Get("Moladan döndüm!"), 2);
    }

    /// <summary>Spends the time until the shop needs this worker: in the staff room at night, else at the own place.</summary>
    public IEnumerator OffHours()
    {
        Doing = Activity.OffDuty;
        if (Night && Crew.Door.Alive) yield return GoInside(Tr.Get("İyi akşamlar!"), () => !Night);
        else yield return GoHome();
        yield return Wait.Seconds(LookEvery);
    }

    // `over`: no longer wanted there.
    IEnumerator GoInside(string word, Func<bool>? over = null)
    {
        if (Inside || !Crew.Door.Alive) yield break;
        yield return Job.LeavePlace();
        TurnBack = over;
        yield return WalkTo(Crew.BeforeDoor(this));
        TurnBack = null;
        if (TurnedBack || ShopFloors.At(Node.Position.Y) != 0) yield break;
        while (Crew.Door is { Alive: true } busy && !busy.MayPass(this))
        {
            if (over?.Invoke() == true) yield break;
            yield return null;
        }
        if (Crew.Door is not { Alive: true } door) yield break;

        yield return WalkTo(FloorBlocks.PushOut(StaffDoor.BeforeDoor, 0.2f), through: true);
        if (word != "") Crew.People.Say(this, word, 2);
        yield return Through(door, InsideSpot);
        Inside = true;
        Node.Position = InsideSpot;
        door.EndPass(this);
    }

    /// <summary>Brings them out of the staff room: the first thing that anybody does who is wanted in the shop.</summary>
    public IEnumerator ComeOut()
    {
        if (!Inside) yield break;
        if (Doing != Activity.Leaving) Doing = Activity.Arriving;
        if (Crew.Door is { Alive: true } door)
        {
            var since = Time.Now;
            while (door.Alive && (Crew.CashierInside(this) && Time.Now - since < CashierFirst || !door.MayPass(this))) yield return null;
            Node.Position = InsideSpot;
            Inside = false;
            if (Doing == Activity.Leaving) yield return Through(door, FloorBlocks.PushOut(StaffDoor.HomeGoersSpot, 0.2f));
            else yield return Through(door, StaffDoor.WorkersSpot, onwards: true);
            if (door.Alive) door.EndPass(this);
        }
        Inside = false;
        Introduce();
        if (Doing == Activity.Leaving) yield break;
        if (rested) SayBack();
        else if (Crew.Director.Day.Prepping) Crew.People.Say(this, Tr.Get("Günaydın!"), 2);
    }

    IEnumerator Through(StaffDoor door, Vector3 to, bool onwards = false)
    {
        crossing = door;
        while (door.Alive && door.Openness < OpenEnough) yield return null;
        yield return WalkTo(StaffDoor.Doorway, through: true);
        yield return WalkTo(to, onwards);
        crossing = null;
    }

    // Puts a worker who was interrupted at the door to one side of it: in there, or out here.
    void SettleDoor()
    {
        if (Crew.Door is { Alive: true } door) door.EndPass(this);
        crossing = null;
        var behind = Node.Position.X < ShopStyle.RoomLeft + 0.05f && ShopFloors.At(Node.Position.Y) == 0;
        if (behind) Node.Position = InsideSpot;
        Inside = behind;
    }

    void AtDoor()
    {
        if (crossing.Alive) crossing.Ask(0.3f);
        if (Inside && Crew.Door is not { Alive: true, Shut: false }) HideThisFrame();
    }
}
