using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the start banner when the loading screen has closed.</summary>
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
