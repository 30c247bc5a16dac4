/*
 * Fades a pale veil in, runs the caller's cut behind it, and fades it out again. Passage builds
 * the veil when there is none alive and plays the steps as one sequence in real time; Cover tells
 * the main camera when it is hidden.
 */
namespace Pennyway;

// The veil that hides the camera's jump between street and shop floor.
partial class MenuDressing
{
    const float LeanTime = 0.3f;                                          // seconds
    const float VeilInSeconds = 0.22f;
    const float VeilHeldSeconds = 0.06f;
    const float VeilOutSeconds = 0.38f;
    const int VeilOrder = 5000;                                           // over every other canvas

    static readonly Color veilColor = new(0.98f, 0.95f, 0.9f);

    CanvasGroup? veil;
    Tween? passage;

    void Passage(float before, Action cut)
    {
        if (!veil.Alive) veil = Veil();
        // The callbacks keep to this veil, even if the field later holds another.
        var group = veil;
        // Two sequences must not pull at the same veil.
        passage?.Kill();
        group.Node.Active = true;
        // With 0.3 seconds before, the cut comes at 0.52 and the veil is gone at 0.96.
        passage = new Sequence()
            .Wait(before)
            .Append(group.FadeTo(1, VeilInSeconds).Ease(Ease.InQuad))
            .Call(cut)
            .Call(() => Cover(true))
            .Wait(VeilHeldSeconds)
            .Call(() => Cover(false))
            .Append(group.FadeTo(0, VeilOutSeconds).Ease(Ease.OutQuad))
            .Call(() => group.Node.Active = false)
            .Real().With(group);
    }

    static void Cover(bool on)
    {
        // Looked up at each call, since the cut lies between street and floor; without a main
        // camera nothing happens.
        if (Camera.Main is { } eye) eye.Covered = on;
    }

    CanvasGroup Veil()
    {
        var board = new RectNode("PassageVeil", Node);
        board.Add(new Canvas { Order = VeilOrder, TakesTouches = false });
        UIBuild.Stretch(UIBuild.Rect("Veil", board)).Add(new Image { Color = veilColor, TakesTouches = false });
        board.Active = false;
        return board.Add(new CanvasGroup { Alpha = 0, BlocksTouches = false, Interactable = false });
    }
}
