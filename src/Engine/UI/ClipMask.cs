namespace Engine;

public class ClipMask : Component
{
}
