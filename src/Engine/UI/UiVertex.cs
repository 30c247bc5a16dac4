namespace Engine;

public record struct UiVertex(Vector2 At, Color32 Color, Vector2 Uv);
