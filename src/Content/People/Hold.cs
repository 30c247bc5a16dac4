namespace Pennyway.Content.People;

/// Up to three bones that hold one vertex; A takes what B and C leave.
readonly record struct Hold(Bone A, Bone B = 0, float ShareB = 0, Bone C = 0, float ShareC = 0);
