using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hides its object at start, even for developers.</summary>
public sealed class ForCheatsOnly : Component
{
    [Authored] internal bool m_WatchUserEnabledCheats;

    protected override void Started()
    {
        if (m_WatchUserEnabledCheats)
            SceneObject.IsActive = CheatsController.Instance.Enabled;
        SceneObject.IsActive = false;
    }
}
