using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Enables an object once after a delay.</summary>
public sealed class DelayedEnabler : Component
{
    [Authored] internal SceneObject objectToEnable;

    /// <summary>Minimum delay in frames. <see cref="delaySeconds"/> must have passed, too.</summary>
    [Authored] internal int delayFrames;

    [Authored] internal float delaySeconds;

    protected override void Frame()
    {
        delaySeconds -= Runtime.Clock.FrameTime;
        delayFrames--;
        if (delaySeconds > 0 || delayFrames > 0)
            return;
        SceneNodeView.SetActive(objectToEnable, true);
        IsEnabled = false;
    }
}
