using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Targets of steps: objects to point at or tap, found by name.</remarks>
public sealed partial class TutorialManager
{
    private readonly Dictionary<string, RegisteredObject> m_RegisteredTappableObjects = [];
    private readonly Dictionary<string, TutorialEntity> m_WaitForTaps = [];

    /// <summary>Names of objects that may be tapped; null for all.</summary>
    private List<string>? m_WhitelistedTappableObjects;

    private TutorialEntity? m_WaitForAnyTapEntity;

    /// <summary>True when no step has restricted taps.</summary>
    public bool AllowsAllTaps => m_WhitelistedTappableObjects is null;

    /// <summary>True while a bubble is shown that the next tap anywhere closes.</summary>
    public bool WaitsForAnyTap => m_WaitForAnyTapEntity is not null;

    /// <summary>True while no tutorial asks for a tap.</summary>
    internal bool IsBetweenRequests => m_WaitForTaps.Count == 0 && !WaitsForAnyTap;

    private static IEnumerable<SceneObject> TappableViews => Contexts.sharedInstance.game
        .GetGroup(GameMatcher.AllOf(GameMatcher.Tappable, GameMatcher.View))
        .GetEntities()
        .Select(static entity => entity.view.gameObject)
        .Where(static view => view != null)!;

    public void RegisterObject(Button button)
    {
        // The button for taps anywhere is no target: such a tap is kept for what lies below.
        if (button.SceneObject.FindAbove<TutorialCanvas>() is var canvas && canvas != null
            && canvas.AnyTapButton.SceneObject == button.SceneObject)
            return;
        Register(button.SceneObject, static (target, onTap) => new RegisteredButton(target, onTap));
    }

    public void RegisterObject(Toggle toggle) =>
        Register(toggle.SceneObject, static (target, onTap) => new RegisteredToggle(target, onTap));

    public void RegisterObject(TutorialInteractible target) => RegisterObject(target.SceneObject);

    public void RegisterObject(MapTap target) => RegisterObject(target.SceneObject);

    public void RegisterObject(ScrollView target) => RegisterObject(target.SceneObject);

    public void RegisterObject(GameEntity entity) => RegisterObject(ViewOf(entity));

    public void UnregisterObject(GameEntity entity)
    {
        var view = ViewOf(entity);
        if (view != null)
            m_RegisteredTappableObjects.Remove(view.Name);
    }

    public void InitializeRegisteredObjects()
    {
        foreach (var registered in m_RegisteredTappableObjects.Values)
            registered.Unregister();
        m_RegisteredTappableObjects.Clear();
    }

    /// <summary>Makes all open screens register their buttons again.</summary>
    public void RefreshRegisteredObjects()
    {
        InitializeRegisteredObjects();
        RefreshInteractibleElementsEvent.Post();
    }

    public SceneObject? GetRegisteredObjectByName(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        var found = m_RegisteredTappableObjects.GetValueOrDefault(name)?.RegisteredGameObject;
        return found != null ? found : TappableViews.FirstOrDefault(view => view.Name == name);
    }

    public SceneObject? GetRegisteredObjectByPartialName(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        var found = m_RegisteredTappableObjects
            .FirstOrDefault(entry => entry.Key.Contains(name) && entry.Value.RegisteredGameObject != null).Value;
        return found is null ? TappableViews.FirstOrDefault(view => view.Name.Contains(name)) : found.RegisteredGameObject;
    }

    /// <summary>
    /// Returns whether an object may be tapped. A running tutorial can restrict taps to named objects.
    /// </summary>
    public bool AllowsTap(string objectName) =>
        !m_PreventTapsForTriggerProcessing
        && (!InTutorialMode || m_WhitelistedTappableObjects?.Contains(objectName) != false);

    /// <summary>Returns whether a tutorial waits for a tap on that object.</summary>
    internal bool AsksFor(string objectName) => m_WaitForTaps.ContainsKey(objectName);

    public void BlockAllTaps()
    {
        if (AllowsAllTaps)
            m_ActiveTutorial?.OnTapsBlocked();
        m_WhitelistedTappableObjects = [];
    }

    public void AllowAllTaps() => m_WhitelistedTappableObjects = null;

    public void AddWhiteListTapObjectName(string objectName) => m_WhitelistedTappableObjects?.Add(objectName);

    public void AddWaitForTap(string objectName, TutorialEntity step) => m_WaitForTaps.TryAdd(objectName, step);

    public void ClearWaitingForTaps() => m_WaitForTaps.Clear();

    public void OnRegisteredObjectTap(string objectName)
    {
        DebugUtils.LogCrashBreadcrumb($"TapSystem.Tap.{objectName}");
        RememberTap(objectName);
        if (InTutorialMode && m_WhitelistedTappableObjects?.Contains(objectName) == true
            && m_WaitForTaps.TryGetValue(objectName, out var step) && step is { isEnabled: true, hasWaitForTapTutorialStep: true })
            step.waitForTapTutorialStep.onFinished?.Invoke();
    }

    public void SetAnyTapStepEntity(TutorialEntity step) => m_WaitForAnyTapEntity ??= step;

    public void EnableAnyTapButton(bool enabled)
    {
        if (TutorialCanvas != null)
            TutorialCanvas.EnableAnyTap(enabled);
    }

    public void OnAnyTap()
    {
        var place = Runtime.Input.Pointer.Position;
        var isOnBubble = IsOnBubble(place);
        EnableAnyTapButton(false);
        var step = m_WaitForAnyTapEntity;
        m_WaitForAnyTapEntity = null;
        if (step is not { isEnabled: true, hasWaitForAnyTapTutorialStep: true })
            return;
        var button = GetRegisteredObjectByName(StepParams.Text(
            step.waitForAnyTapTutorialStep.stepParams ?? [], WaitForAnyTapTutorialStepSystem.UsesParamKey));
        if (!isOnBubble && SceneManager.Instance.GameplayInProgress
            && TapSystem.FindAt(place) is var target && target != null && IsMeantForShift(target))
            KeepTap(target);
        step.waitForAnyTapTutorialStep.onFinished?.Invoke();
        UseIfTapped(button);
    }

    /// <summary>Returns whether a tap is on a bubble that waits for one.</summary>
    internal bool IsOnBubble(Vector2 place) => TutorialCanvas != null && TutorialCanvas.TakesTapAt(place);

    /// <summary>Returns whether a tap that closes a bubble beside this object is meant for it, too.</summary>
    private bool IsMeantForShift(SceneObject target)
    {
        var entity = GameEntityLink.GetLinkedEntity(target)!;
        // A light shows boosts and bells only to explain them. A click on a table or station is meant for the shift.
        return (m_ActiveTutorial is { ActiveHighlightCount: 0 } || entity.hasNavigable)
            && !CustomerStationUtils.IsUselessToVisit(entity, Contexts.sharedInstance.game);
    }

    /// <summary>Presses a button that lies below the "tap anywhere" and was meant.</summary>
    private static void UseIfTapped(SceneObject? target)
    {
        var button = target == null ? null : target.GetComponent<Button>();
        if (button != null && button.Transform.Covers(Runtime.Input.Pointer.Position))
            button.Clicked.Raise();
    }

    private bool IsHiddenBehindNamesake(SceneObject target)
    {
        var known = m_RegisteredTappableObjects.GetValueOrDefault(target.Name)?.RegisteredGameObject;
        return known != null && known.IsActiveInTree && !target.IsActiveInTree;
    }

    private static SceneObject? ViewOf(GameEntity entity) => entity.hasView ? entity.view.gameObject : null;

    private void RegisterObject(SceneObject? target)
    {
        if (target == null)
            return;
        if (IsHiddenBehindNamesake(target))
            return;
        if (m_RegisteredTappableObjects.TryGetValue(target.Name, out var known))
            known.Update(target);
        else
            m_RegisteredTappableObjects[target.Name] = new RegisteredObject(target);
    }

    /// <summary>
    /// Registers a target. A later object replaces one of the same name, unless only the earlier one is visible.
    /// </summary>
    private void Register<T>(SceneObject target, Func<SceneObject, Action, T> make) where T : RegisteredObject
    {
        if (IsHiddenBehindNamesake(target))
            return;
        if (m_RegisteredTappableObjects.TryGetValue(target.Name, out var known) && known is T)
        {
            known.Update(target);
            return;
        }
        known?.Unregister();
        var name = target.Name;
        m_RegisteredTappableObjects[name] = make(target, () => OnRegisteredObjectTap(name));
    }
}
