using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps the loading screen closed for a while, so that it can be looked at.</summary>
public sealed class GallerySlowPlace : Component
{
    private const float Seconds = 3;

    protected override void Started()
    {
        if (SceneManager.Instance.HoldCurtain())
            DelayedCallbackExecutor.Instance.Add(SceneManager.Instance.ReleaseCurtain, Seconds);
    }
}
