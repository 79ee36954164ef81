namespace Marrowick.Game;

/// <remarks>Several new things in one shift, such as the first one in a venue whose levels are all open.</remarks>
public sealed partial class TutorialManager
{
    /// <summary>
    /// Completes another tutorial of this level that only introduces something, and returns the parameters of its
    /// window; null if there is none.
    /// </summary>
    public Dictionary<string, string>? TakeNextIntroduction()
    {
        if (m_ActiveTutorial is not { Data.tutorialConfig: var active }
            || active.triggerType != TutorialTriggerType.EnterVenueChapterLevel)
            return null;
        var selected = LevelSelectionController.Instance;
        var trigger = new TutorialTrigger(
            active.triggerType,
            $"{selected.GetSelectedVenueId()},{selected.GetSelectedChapterId()},{selected.SelectedLevel?.id}");
        foreach (var data in m_TutorialTriggerMap.GetValueOrDefault(trigger) ?? [])
        {
            var id = data.tutorialConfig.id;
            if (id == active.id || m_AbortedTutorialIds.Contains(id) || !IsAllowed(data)
                || data.tutorialStepConfigs is not { } steps || FindIntroduction(steps) is not { } window)
                continue;
            SetConfigMacrosTutorialStepSystem.Apply(
                Array.Find(steps, static step => step.stepType == TutorialStepType.SetConfigMacros)?.stepParams, steps);
            RemoveTutorialConfigs([id]);
            m_HttpController.IssueTutorialFinishRequest(id, []);
            return window.stepParams;
        }
        return null;
    }

    /// <summary>Returns the step that opens the window, unless the tutorial has more to say.</summary>
    private static TutorialStepConfig? FindIntroduction(TutorialStepConfig[] steps) =>
        Array.Exists(steps, static step =>
            step.stepParams?.ContainsKey(TutorialStepSystem.SpeechBubbleTextParam) == true)
            ? null
            : Array.Find(steps, static step => step.stepType == TutorialStepType.PushScene
                && StepParams.Text(step.stepParams ?? [], "scene") == ScenePaths.kNewItemModal.name);
}
