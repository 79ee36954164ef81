namespace Marrowick.Engine;

/// <summary>A short film. It is no recording: its picture is drawn as it plays, sharp on every screen.</summary>
public sealed class VideoClip : DataAsset
{
    /// <summary>The stage, in the middle of a canvas that covers the whole screen.</summary>
    public SceneObject? Template;

    /// <summary>What happens on it. The film is as long as this.</summary>
    public AnimationClip Movement = new();

    /// <summary>Starts with the picture. Without layers the film is silent.</summary>
    public SoundEvent Sound = new();

    /// <summary>Seconds.</summary>
    public float Length => Movement.Length;
}
