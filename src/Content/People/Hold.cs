namespace Pennyway.Content.People;

/// <summary>Up to three bones that hold one vertex; A takes what B and C leave.</summary>
readonly record struct Hold(Bone A, Bone B = 0, float ShareB = 0, Bone C = 0, float ShareC = 0)
{
    public float Share(Bone bone) =>
        (bone == A ? 1 - ShareB - ShareC : 0) + (bone == B ? ShareB : 0) + (bone == C ? ShareC : 0);
}
