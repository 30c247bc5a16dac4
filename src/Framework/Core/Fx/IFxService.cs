namespace Tarn;

/// Plays pooled effects; answers the effect's object, or null when there is no such effect.
public interface IFxService
{
    Node? Play(string id, Vector3 position, Quaternion? rotation = null, float scale = 1);
    Node? Play(Template? template, Vector3 position, Quaternion? rotation = null, float scale = 1);
    Node? PlayInFrontOfCamera(string id, float distance = 6, float scale = 1);
}
