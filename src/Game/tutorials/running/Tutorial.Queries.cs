/*
 * Answers questions about a tutorial's configured steps without running or changing them. The
 * queries filter the step list by type and by text parameters, and a missing list counts as empty.
 * They search the whole list, including steps already passed, except AsksNextFor, which starts at
 * the current step. Quest queries compare the ids that GetQuestId parses, and both checks for a
 * quest's start or completion go through GetWaitQuestStatesForQuestId.
 */
namespace Marrowick.Game;

/// <remarks>Look-ahead for features that have to make way for coming steps.</remarks>
public sealed partial class Tutorial
{
    private IEnumerable<TutorialStepConfig> Steps => m_Data.tutorialStepConfigs ?? [];

    /// <summary>
    /// Replaces the contents of the caller's list. With null nothing happens, not even the search.
    /// </summary>
    public void GetStepsByType(TutorialStepType stepType, List<TutorialStepConfig>? stepsOut)
    {
        stepsOut?.Clear();
        stepsOut?.AddRange(Steps.Where(step => step.stepType == stepType));
    }

    public bool GetHasStepType(TutorialStepType stepType) => Steps.Any(step => step.stepType == stepType);

    public bool HasCutsceneToPlay(IReadOnlySet<string> seen) => Steps.Any(step =>
        step.stepType == TutorialStepType.PlayCutScene
        && StepParams.Text(step.stepParams, PlayCutSceneTutorialStepSystem.AssetParam) is { } name && !seen.Contains(name));

    /// <summary>Returns whether one of its steps points at the object or waits for a tap on it.</summary>
    public bool Concerns(string objectName) => Steps.Any(step =>
        Names(step, PlaceArrowAtEntityTutorialStepSystem.ArrowEntityParam, objectName)
        || Names(step, WaitForTapTutorialStepSystem.EntitiesParamKey, objectName));

    /// <summary>Returns whether the next tap that it waits for is on the object.</summary>
    public bool AsksNextFor(string objectName) =>
        Steps.Skip(CurrentStepIndex).FirstOrDefault(static step => step.stepType == TutorialStepType.WaitForTaps) is { } next
        && Names(next, WaitForTapTutorialStepSystem.EntitiesParamKey, objectName);

    public bool GetDoesStartQuest(int questId) =>
        Steps.Any(step => step.stepType == TutorialStepType.StartQuest && GetQuestId(step) == questId);

    /// <summary>
    /// A step without questStatusType adds nothing, and a state named by two steps appears twice.
    /// </summary>
    public void GetWaitQuestStatesForQuestId(int questId, List<QuestState>? listOut)
    {
        listOut?.Clear();
        listOut?.AddRange(
            from step in Steps
            where step.stepType == TutorialStepType.WaitForQuestStatus && GetQuestId(step) == questId
            let state = step.stepParams?.GetValueOrDefault("questStatusType")
            where state is not null
            select EnumNames.Find(state, QuestState.Unknown));
    }

    public bool GetDoesWaitForQuestToStart(int questId) => DoesWaitForQuest(questId, QuestState.Started);

    public bool GetDoesWaitForQuestToComplete(int questId) => DoesWaitForQuest(questId, QuestState.Complete);

    /// <summary>
    /// The setting is split at commas and its parts are compared whole and case-sensitively:
    /// "Bin,Door" names Door, but not Doo or door. A missing setting names nothing.
    /// </summary>
    private static bool Names(TutorialStepConfig step, string setting, string objectName) =>
        StepParams.Text(step.stepParams, setting)?.Split(',').Contains(objectName) == true;

    /// <summary>
    /// A missing or non-numeric id gives null, which equals no quest id, so such a step matches no
    /// quest.
    /// </summary>
    private static int? GetQuestId(TutorialStepConfig step) =>
        int.TryParse(step.stepParams?.GetValueOrDefault("questRefId"), out var id) ? id : null;

    private bool DoesWaitForQuest(int questId, QuestState state)
    {
        var states = new List<QuestState>();
        GetWaitQuestStatesForQuestId(questId, states);
        return states.Contains(state);
    }
}
