namespace Marrowick.Engine;

/// <summary>A short film. It is not a recording but an animation, so it is sharp on every screen.</summary>
public sealed class VideoClip : DataAsset
{
    /// <summary>Root of the animated objects, centred on a canvas that covers the whole screen.</summary>
    public SceneObject? Template;

    /// <summary>The animation, which determines the length of the film.</summary>
    public AnimationClip Movement = new();

    /// <summary>Starts together with the animation. Without layers the film is silent.</summary>
    public SoundEvent Sound = new();

    /// <summary>In seconds.</summary>
    public float Length => Movement.Length;
}
