using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Brings the banner on when the loading screen has gone.</summary>
public sealed class LevelStartOverlay : Component
{
    public LevelStartOverlayContainer? container;

    protected override void Frame()
    {
        if (container == null || container.IntroStarted || !SceneTransitionUI.IsComplete)
            return;
        container.SceneObject.IsActive = true;
        container.StartIntro();
    }
}
