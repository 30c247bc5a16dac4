namespace Pennyway;

/// Now and then, while nothing else speaks: one thing that the player should know.
partial class MarketDirector
{
    const float HintEvery = 1.5f;                                         // seconds of real time

    float nextHint;

    partial void HintTick()
    {
        if (Time.Real < nextHint) return;
        nextHint = Time.Real + HintEvery;
        if (!open || prepping || closing || mode != MarketMode.Roam || Hud.ModalOpen || Hud.HintShowing || Guided) return;
        AskForFood();
    }
}
