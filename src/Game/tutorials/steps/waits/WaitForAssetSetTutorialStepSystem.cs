/*
 * Works through a list of asset sets and finishes when none is left to load. Do stores the step
 * and the names, and ProcessNextAssetSet stops at the first missing set and subscribes to
 * AssetRequirementSet.OnSuccess, whose handler resumes the search. The fields hold a single wait,
 * so a new Do drops the one before.
 */
namespace Marrowick.Game;

/// <summary>Waits until one or several asset sets are downloaded. The speech bubble shows the progress.</summary>
public sealed class WaitForAssetSetTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<WaitForAssetSetTutorialStepComponent>(contexts)
{
    private TutorialEntity? m_StepEntity;
    private WaitForAssetSetTutorialStepComponent? m_CachedTutorialStep;
    private List<string> m_CachedAssetSets = [];
    private int m_AssetSetIndex;

    /// <summary>
    /// True when this step opened the speech bubble, so that it closes it if there is nothing to wait for.
    /// </summary>
    private bool m_ThisStepShowedSpeechBubble;

    private bool m_HadSpeechBubble;

    private static TutorialSpeechBubble? SpeechBubble
    {
        get
        {
            var canvas = TutorialManager.Instance.TutorialCanvas;
            return canvas == null ? null : canvas.SpeechBubble;
        }
    }

    private static bool HasSpeechBubble
    {
        get
        {
            var bubble = SpeechBubble;
            return bubble != null && bubble.IsVisible;
        }
    }

    /// <summary>
    /// Has to run before Do, which compares this value with the current state to tell a bubble that
    /// was already open from one opened in between.
    /// </summary>
    protected override void BeforeGenericStepParams(WaitForAssetSetTutorialStepComponent step) =>
        m_HadSpeechBubble = HasSpeechBubble;

    protected override void Do(TutorialEntity entity, WaitForAssetSetTutorialStepComponent step)
    {
        ResetState();
        m_ThisStepShowedSpeechBubble = !m_HadSpeechBubble && HasSpeechBubble;
        // "assetSetNames" takes precedence, and "assetSetName" serves as a list of one.
        var names = StepParams.Text(step.stepParams, "assetSetNames")?.Split(',')
            ?? (StepParams.Text(step.stepParams, "assetSetName") is { } name ? [name] : null);
        if (names is null)
            return;
        (m_StepEntity, m_CachedTutorialStep, m_CachedAssetSets) = (entity, step, [.. names]);
        ProcessNextAssetSet(hasWaited: false);
    }

    /// <summary>Continues with the first asset set that is not downloaded.</summary>
    private void ProcessNextAssetSet(bool hasWaited)
    {
        // The index is a field, so a resumed call starts at the set it waited for and passes it
        // only once it is loaded.
        for (; m_AssetSetIndex < m_CachedAssetSets.Count; m_AssetSetIndex++)
        {
            var name = m_CachedAssetSets[m_AssetSetIndex];
            var set = AssetRequirementSet.GetInstance(name);
            if (set == null)
            {
                DebugUtils.LogError("FAILED to get AssetRequirementSet instance for: " + name);
                // An unknown set is logged and skipped, so it cannot hold up the step.
                continue;
            }
            if (set.IsLoaded())
                continue;
            var bubble = SpeechBubble;
            if (bubble != null)
                BundleProgressInstantiator.WaitForSetByComponent(bubble, set);
            // Removing the handler first keeps it subscribed just once, however many sets are
            // waited for.
            AssetRequirementSet.OnSuccess -= OnAssetRequirementSetLoaded;
            AssetRequirementSet.OnSuccess += OnAssetRequirementSetLoaded;
            return;
        }
        // After a wait the bubble is left open, even if this step opened it.
        if (m_ThisStepShowedSpeechBubble && !hasWaited)
            TutorialManager.Instance.HideTutorialText();
        // Copied out because ResetState clears the fields. The reset comes before Finish so that
        // it cannot wipe a wait that Finish may start.
        var (entity, step) = (m_StepEntity!, m_CachedTutorialStep!);
        ResetState();
        Finish(entity, step);
    }

    /// <summary>
    /// The event is not tied to one set, so the argument is ignored and IsLoaded decides whether
    /// the awaited set is ready.
    /// </summary>
    private void OnAssetRequirementSetLoaded(AssetRequirementSet set)
    {
        if (m_CachedTutorialStep is not null)
            ProcessNextAssetSet(hasWaited: true);
    }

    private void ResetState()
    {
        AssetRequirementSet.OnSuccess -= OnAssetRequirementSetLoaded;
        (m_StepEntity, m_CachedTutorialStep, m_CachedAssetSets, m_AssetSetIndex) = (null, null, [], 0);
    }
}
