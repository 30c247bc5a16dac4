namespace Pennyway;

/// <summary>Who goes before whom within a frame, where that matters; all others come at 0.
/// Outside the game only `Scope`, first and last of all, and `RigidPartsBatch` have a place of their own.</summary>
static class FrameOrder
{
    /// <summary>While everything lives on.</summary>
    public static class Step
    {
        public const int Input = -300;
        public const int Camera = -200;
        public const int AfterCamera = -190;                              // other eyes than the player's: the camera goes on by itself
        public const int Shop = -100;
        public const int Display = -50;
    }

    /// <summary>Once all have stepped: bodies take their pose, then view and light follow.</summary>
    public static class Late
    {
        public const int Children = -410;                                 // before the grown-ups' hands, which go round them
        public const int Bodies = -400;
        public const int Poses = -390;                                    // on top of how a body moves: seated, hand in hand
        public const int Limbs = -380;
        public const int HeldBrush = -379;
        public const int Hair = -375;
        public const int Fingers = -370;
        public const int HandLoads = -365;                                // once all bodies are where they will be seen

        public const int Camera = -300;
        public const int AfterCamera = -250;
        public const int Light = -200;
        public const int FollowsLight = -150;

        public const int StreetSides = 300;
    }
}
