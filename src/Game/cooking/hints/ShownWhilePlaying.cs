using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hides an object during lessons, and once the shift is over.</summary>
public sealed class ShownWhilePlaying : Component
{
    [Authored] internal SceneObject m_Shown = null!;

    protected override void Frame() => m_Shown.IsActive = !TutorialManager.Instance.InTutorialMode
        && Contexts.sharedInstance.game is { isLevelStarted: true, hasLevelEndDelay: false };
}
