using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Checks after each progress of the player whether a set needs other bundles.</summary>
public sealed class OnPlayerUpdatedRequiredBundleRebuilder : Component
{
    [Authored] internal AssetRequirementSet m_RootSet;

    private PlayerDataController? m_Player;

    protected override void Enabled()
    {
        m_Player = PlayerDataController.Instance;
        m_Player.OnUpdated -= OnPlayerUpdated;
        m_Player.OnUpdated += OnPlayerUpdated;
    }

    protected override void Disabled()
    {
        if (m_Player is not null)
            m_Player.OnUpdated -= OnPlayerUpdated;
    }

    private void OnPlayerUpdated() => m_RootSet.RebuildTree();
}
