/*
 * Holds what steps leave running beyond a single call: waits for a quest, a game event or a
 * cutscene, paused entities, switched components and the speech bubble. A step registers its
 * entity here, and when the awaited thing happens the manager forgets the entity and then calls
 * the step's onFinished. There is one slot for each kind of wait. CleanupTutorialState empties the
 * slots and reverts pauses and switches, while m_SeenCutscenes lasts until ForgetPlayer.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Services for steps, and state that outlives a step. All of it is undone when the tutorial ends.</remarks>
public sealed partial class TutorialManager
{
    private readonly HashSet<string> m_PausedGameEntities = [];

    /// <summary>Remaining seconds at which the countdowns of named entities pause.</summary>
    private readonly Dictionary<string, float> m_PauseAtTimeRemainingEntities = [];

    /// <summary>
    /// Kept in the order in which the switches were made, which UndoComponentSwitches relies on.
    /// </summary>
    private readonly List<GameObjComponentEnabledStatus> m_ComponentEnabledStatusList = [];

    /// <summary>Names of cutscenes that a tutorial has played. It does not repeat them when it starts again.</summary>
    private readonly HashSet<string> m_SeenCutscenes = [];

    private TutorialEntity? m_WaitForQuestStatusEntity;
    private TutorialEntity? m_WaitForGameEventEntity;
    private string? m_WaitingForGameEventName;
    private TutorialEntity? m_PlayCutsceneEntity;

    /// <summary>Parties that replace the level's own; null for none.</summary>
    public PartyInstance[]? Parties { get; set; }

    /// <summary>Parties that come before the level's own; null for none.</summary>
    public PartyInstance[]? AdditiveParties { get; set; }

    /// <summary>
    /// The first step keeps the slot until its quest status is reached or the tutorial is cleaned
    /// up; a later one is ignored while it is taken.
    /// </summary>
    public void SetWaitForQuestStatusEntity(TutorialEntity step) => m_WaitForQuestStatusEntity ??= step;

    public void TryToFinishWaitForQuestStatus(int questId, QuestState state)
    {
        if (m_WaitForQuestStatusEntity is not { isEnabled: true, hasWaitForQuestStatusTutorialStep: true } waiting)
            return;
        var step = waiting.waitForQuestStatusTutorialStep;
        if (step.questId != questId || step.questState != state)
            return;
        // The slot is emptied before the callback, since onFinished may lead to a next step that
        // registers here. Done the other way round, that step would be refused by the ??= and its
        // wait lost.
        m_WaitForQuestStatusEntity = null;
        step.onFinished?.Invoke();
    }

    /// <param name="eventName">Class name of the event.</param>
    public void StartWaitingForTutorialStepGameEvent(TutorialEntity step, string eventName)
    {
        // One event is awaited at a time. A second request is dropped, so the stored name stays
        // the one under which the observer was added.
        if (m_WaitForGameEventEntity is not null)
            return;
        (m_WaitForGameEventEntity, m_WaitingForGameEventName) = (step, eventName);
        GameEventManager.AddObserver(eventName, OnTutorialStepGameEvent);
    }

    /// <summary>
    /// May be called when nothing is awaited. The name is needed to remove the observer, so it is
    /// cleared last.
    /// </summary>
    public void StopWaitingForTutorialStepGameEvent()
    {
        if (m_WaitingForGameEventName is not null)
            GameEventManager.RemoveObserver(m_WaitingForGameEventName, OnTutorialStepGameEvent);
        (m_WaitForGameEventEntity, m_WaitingForGameEventName) = (null, null);
    }

    public void PlayCutscene(TutorialEntity step, string bundleName, string assetName)
    {
        if (!step.hasPlayCutSceneTutorialStep)
            return;
        // Must be set before the check below, because FinishPlayCutsceneStep takes the step from
        // this field.
        m_PlayCutsceneEntity = step;
        if (m_SeenCutscenes.Contains(assetName))
        {
            FinishPlayCutsceneStep();
            return;
        }
        DLCController.Instance.AssetLoader.LoadAsync<MapCutscene>(new AssetPath(bundleName, assetName), (_, cutscene) =>
        {
            // Loading takes time. If the tutorial has ended or another step has taken the slot
            // meanwhile, the cutscene is not played.
            if (m_PlayCutsceneEntity != step)
                return;
            // A cutscene that cannot be loaded counts as finished, otherwise the tutorial would
            // wait for it forever.
            if (cutscene == null)
                FinishPlayCutsceneStep();
            else
                MapSceneManager.Instance.PlayCutscene(cutscene, _ =>
                {
                    // Recorded only once playback reports its end, so a cutscene that never got
                    // that far is played again at the next start.
                    m_SeenCutscenes.Add(assetName);
                    FinishPlayCutsceneStep();
                });
        });
    }

    public void FinishPlayCutsceneStep()
    {
        var step = m_PlayCutsceneEntity;
        // Emptied before the callback, so that a cutscene step started by onFinished keeps its
        // place.
        m_PlayCutsceneEntity = null;
        if (step is { isEnabled: true, hasPlayCutSceneTutorialStep: true })
            step.playCutSceneTutorialStep.onFinished?.Invoke();
    }

    /// <param name="component">Null for the object itself.</param>
    public void SetComponentEnabledStatus(SceneObject target, Component? component, bool enabled) =>
        m_ComponentEnabledStatusList.Add(new GameObjComponentEnabledStatus(target, component, enabled));

    public void AddPausedGameEntity(string name) => m_PausedGameEntities.Add(name);

    /// <summary>
    /// Lifts only the unconditional pause. A threshold set for the same name stays until
    /// ClearPausedGameEntities.
    /// </summary>
    public void RemovePausedGameEntity(string name) => m_PausedGameEntities.Remove(name);

    public bool IsGameEntityPaused(string name) => m_PausedGameEntities.Contains(name);

    /// <param name="timeRemaining">Remaining seconds of its countdown.</param>
    public bool IsGameEntityPaused(string name, float timeRemaining) =>
        IsGameEntityPaused(name)
        || m_PauseAtTimeRemainingEntities.TryGetValue(name, out var threshold) && timeRemaining <= threshold;

    /// <summary>
    /// With a threshold of 5, a countdown at 5.2 seconds still runs, and from 5 downwards it is
    /// paused. A second call for the same name replaces the threshold.
    /// </summary>
    public void AddPauseAtTimeRemainingEntity(string name, float timeRemaining) =>
        m_PauseAtTimeRemainingEntities[name] = timeRemaining;

    public void ClearPausedGameEntities()
    {
        m_PausedGameEntities.Clear();
        m_PauseAtTimeRemainingEntities.Clear();
    }

    /// <summary>Pauses the level clock. Levels that end after a number of guests have none.</summary>
    public void SetPauseStateToCurrentVenueLevelTimer(bool paused)
    {
        var game = Contexts.sharedInstance.game;
        if (LevelSelectionController.Instance.SelectedLevel is not { endConditionType: Level.EndConditionType.seconds }
            || game.levelTimeCountDownEntity is not { } clock)
            return;
        // Both the clock and the level entity get a time step of 0, which stops them without
        // touching the remaining time.
        foreach (var entity in new[] { clock, game.levelEntity })
        {
            if (entity is null)
                continue;
            // Cleanup calls this with false even if nothing was paused, so the override is removed
            // only where there is one.
            if (paused)
                entity.ReplaceDeltaTimeOverride(0);
            else if (entity.hasDeltaTimeOverride)
                entity.RemoveDeltaTimeOverride();
        }
    }

    /// <summary>Shows the speech bubble once the canvas is loaded.</summary>
    public void ShowTutorialText(
        string text, string headAnimation, bool hasNextButton, Vector2 anchor, Vector2 screenPosition,
        Action? onComplete) =>
        ShowText(bubble => bubble.Show(text, headAnimation, hasNextButton, anchor, screenPosition, onComplete));

    public void ShowTutorialText(
        string text, string headAnimation, bool hasNextButton, Vector2 anchor, SceneObject? target, Action? onComplete) =>
        ShowText(bubble => bubble.Show(text, headAnimation, hasNextButton, anchor, target, onComplete));

    public void HideTutorialText()
    {
        if (TutorialCanvas != null)
            TutorialCanvas.SpeechBubble.Hide();
    }

    /// <summary>
    /// Nothing is queued: without a canvas the text is dropped and onComplete is not passed on.
    /// StartTutorialAfterSave starts a tutorial only once its canvas exists.
    /// </summary>
    private void ShowText(Action<TutorialSpeechBubble> show)
    {
        if (TutorialCanvas == null)
            return;
        show(TutorialCanvas.SpeechBubble);
        TutorialCanvas.UpdatePimsySpeechBubbleScale();
    }

    private void OnTutorialStepGameEvent(GameEvent gameEvent)
    {
        var step = m_WaitForGameEventEntity;
        // Stops before the callback, so one event finishes one step and the next step can start a
        // wait of its own. The entity is copied first because stopping clears it.
        StopWaitingForTutorialStepGameEvent();
        if (step is { isEnabled: true, hasWaitForGameEventTutorialStep: true })
            step.waitForGameEventTutorialStep.onFinished?.Invoke();
    }

    /// <summary>
    /// Restores components in reverse order, so that those switched twice get their first state back.
    /// </summary>
    private void UndoComponentSwitches()
    {
        // Suppose an enabled component was switched off and then on. The list holds the prior
        // states true and false; going backwards sets false, then true, which is the first state.
        // Going forwards would leave it off.
        for (var i = m_ComponentEnabledStatusList.Count - 1; i >= 0; i--)
            m_ComponentEnabledStatusList[i].Undo();
        m_ComponentEnabledStatusList.Clear();
    }

    private void ForgetWaitingSteps()
    {
        // Removes the observer as well as the entity. Clearing the cutscene slot below also makes
        // a load that is still under way end without playing.
        StopWaitingForTutorialStepGameEvent();
        (m_PlayCutsceneEntity, m_TutorialAction, m_WaitForAnyTapEntity, m_WaitForQuestStatusEntity) =
            (null, null, null, null);
    }

    private readonly struct GameObjComponentEnabledStatus
    {
        private readonly SceneObject m_GameObject;
        private readonly Component? m_Component;
        /// <summary>
        /// Tells "no component was given" from "the component is gone", as m_Component can compare
        /// equal to null later on. Without it, Undo would apply the state of a vanished component
        /// to the whole object.
        /// </summary>
        private readonly bool m_HasComponent;
        private readonly bool m_PriorEnabled;

        /// <summary>
        /// Creating the value already makes the switch. The prior state has to be read before Set,
        /// or Undo would restore the new state.
        /// </summary>
        public GameObjComponentEnabledStatus(SceneObject gameObject, Component? component, bool enabled)
        {
            (m_GameObject, m_Component, m_HasComponent) = (gameObject, component, component != null);
            m_PriorEnabled = component != null ? component.IsEnabled : gameObject.IsActiveInTree;
            Set(enabled);
        }

        public void Undo() => Set(m_PriorEnabled);

        private void Set(bool enabled)
        {
            if (m_Component != null)
                m_Component.IsEnabled = enabled;
            else if (!m_HasComponent && m_GameObject != null)
                m_GameObject.IsActive = enabled;
        }
    }
}
