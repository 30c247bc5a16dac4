namespace Engine;

public class AudioListener : Component
{
}
