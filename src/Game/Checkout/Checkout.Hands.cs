namespace Pennyway;

/// What the player's hands do at a till besides scanning, and where they find things.
partial class Checkout
{
    public int Waiting { get; protected set; }                            // in the queue and at their place
    public Vector3? DishAt { get; protected set; }                        // where change is laid

    public Node? FirstOnBelt => Belt.Count > 0 ? Belt[0].Item : null;

    public void Type(int digit) => DigitTyped(digit);
    public void Erase() => DigitErased();
    public void Confirm() => TypedConfirmed();
    public void ShowHint() => ChangeShown();

    partial void DigitTyped(int digit);
    partial void DigitErased();
    partial void TypedConfirmed();
    partial void ChangeShown();
}
