/*
 * Starts the quick play level on a tap, through InfiniteQuickPlayLevelSelector. Status updates
 * block the button while a selection is in progress or a server response is pending, and OnTapped
 * also checks the required bundles.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the quick play level.</summary>
public sealed class InfiniteQuickPlayLevelSelectorButton : AInfiniteQuickPlayCacheObserver
{
    [Authored] internal ButtonAdv m_SelectLevelButton;

    /// <summary>Taps are ignored until these have loaded.</summary>
    [Authored] internal AssetRequirementSet[] m_RequiredBundles = [];

    protected override void Enabled() => m_SelectLevelButton.onTapped.Add(OnTapped);

    protected override void Disabled() => m_SelectLevelButton.onTapped.Remove(OnTapped);

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status) =>
        m_SelectLevelButton.IsInteractable = status is { isSelectionInProgress: false, isPendingServerResponse: false };

    private void OnTapped()
    {
        // Reported before the bundle check, so the tutorial learns of a tap that opens nothing.
        TutorialManager.Instance.OnRegisteredObjectTap(SceneObject.Name);
        if (AssetRequirementSet.AllLoaded(m_RequiredBundles, emptyDefault: true))
            InfiniteQuickPlayLevelSelector.Instance.TryInitLevel();
    }
}
