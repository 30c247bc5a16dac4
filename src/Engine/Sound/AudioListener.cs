namespace Engine;

/// The ears in the world: every sound passes the filters on its node last.
public class AudioListener : Component;
