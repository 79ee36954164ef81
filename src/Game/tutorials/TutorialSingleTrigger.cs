/*
 * Waits until the map has loaded and no scene transition runs, then hands its trigger to the
 * tutorial manager and destroys its scene object. The set of triggers already fired lives in the
 * game state and is shared by all instances, so a second object with the same type and value only
 * destroys itself.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fires a trigger the first time it is enabled, once per run of the game.</summary>
public sealed class TutorialSingleTrigger : Component
{
    [Authored] internal TutorialTriggerType triggerType = TutorialTriggerType.kUnknown;
    [Authored] internal string triggerValue = "";

    private bool m_CanTrigger;
    private bool m_MapLoaded;
    private bool m_HasTriggered;

    private static HashSet<TutorialTrigger> m_SingleTriggerCache => GameState.Of<Known>().Triggers;

    public static void ResetSingleTriggerCache() => m_SingleTriggerCache.Clear();

    protected override void Created()
    {
        if (MapStreamingManager.InstanceExists)
            MapStreamingManager.Instance!.AddInitialLoadCompleteCallback(() => m_MapLoaded = true);
        else
            m_MapLoaded = true;
    }

    protected override void Frame()
    {
        if (m_HasTriggered)
            return;
        // Latches: a transition that starts later does not reset it, while the check for loading
        // assets is repeated every frame.
        m_CanTrigger |= m_MapLoaded && !SceneManager.Instance.IsTransitioning;
        if (!m_CanTrigger || DLCController.Instance.AssetLoader.NumCachedBundleAssetsLoading > 0)
            return;
        m_HasTriggered = true;
        var trigger = new TutorialTrigger(triggerType, triggerValue);
        // Add returns false for an equal type and value, which stops the repeat.
        if (triggerType != TutorialTriggerType.kUnknown && m_SingleTriggerCache.Add(trigger))
            TutorialManager.Instance.Trigger(trigger);
        SceneObject.Destroy();
    }

    private sealed class Known
    {
        public HashSet<TutorialTrigger> Triggers { get; } = [];
    }
}
