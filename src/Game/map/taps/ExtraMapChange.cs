/*
 * Shows a marker while a design can be chosen for its group, and runs the sequence of intro
 * cutscene, selection, outro cutscene and completion callback. Enabled comes first: it takes the
 * group name from the selector, and the group lookup, the registration and the visibility depend
 * on that name. UpdateVisibility then runs again on quest updates and on changes of the pan and
 * zoom limits. PlayInitialSelectionSequence hides the markers and ties their return to the
 * callback, so each way out of the sequence has to call onComplete once.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Marker above a place that has not been built up yet. A tap opens the selection of a design, with optional cutscenes
/// before and after.
/// </summary>
public sealed class ExtraMapChange : MapTap
{
    private const string CutsceneBank = "SFX_Common_Cutscene";

    /// <summary>Referenced by name, because the town must load without the cutscene's bundle.</summary>
    [Authored] internal MapCutsceneContainer introCutscene = new();

    [Authored] internal MapCutsceneContainer outroCutscene = new();

    /// <summary>Nearest selector above this object.</summary>
    [Authored] internal GroupSelector? groupSelector;

    /// <summary>
    /// Empty until Enabled has found a selector with a name.
    /// </summary>
    private string m_GroupName = "";
    private MapItemGroup? m_MapItemGroup;

    /// <summary>
    /// Starts as true, so a first result of true changes nothing and a first result of false
    /// switches the renderers and colliders off.
    /// </summary>
    public bool LastVisible { get; private set; } = true;

    /// <summary>
    /// A group is kept once it is found. A failed lookup is not kept, so the next access tries
    /// again.
    /// </summary>
    public MapItemGroup? MapItemGroup => m_MapItemGroup ??= MapManager.GetMapItemGroupFromName(m_GroupName);

    /// <summary>Context in which the marker can be tapped. Places of an event are limited to that event.</summary>
    public override MapInputFilterContext InputFilterContext
    {
        get
        {
            const MapInputFilterContext both = MapInputFilterContext.Default | MapInputFilterContext.LTEvent;
            var context = MapInputFilterUtils.GetContextForMapGroup(m_GroupName);
            // Default | LTEvent becomes LTEvent, while Default alone or LTEvent alone stays as it
            // is.
            return (context & both) == both ? context & ~MapInputFilterContext.Default : context;
        }
    }

    public override MapInputFilterType InputFilterType => MapInputFilterType.BonusDoobers;

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        if (tapEvent != Event.Tap)
            return false;
        // The component is added on the first tap that needs it; an object that still has one gets
        // no second.
        if (groupSelector != null && !groupSelector.blockPunchScale && GetComponent<PunchScale>() == null)
            SceneObject.AddComponent<PunchScale>();
        if (IsQuestWaiting())
        {
            // Its scene tells why something belongs here.
            MapContentQueue.News.AllowStory();
            // The tap counts as handled although no selection opens, because the story is let
            // through instead.
            return true;
        }
        PlayInitialSelectionSequence(null, 0, false, GroupTransition.TransitionSpeed.Default, null, null);
        return true;
    }

    /// <summary>Returns whether the quest about the place has yet to begin, because the story rests.</summary>
    private bool IsQuestWaiting() =>
        !MapContentQueue.News.IncludesStory && QuestIntroOutroController.Instance.StartsQuests
        && MapItemGroup is { } group && QuestManager.Instance.Quests.Any(quest =>
            quest is { IsStartable: true, IsLTEventQuest: false, type: QuestType.OwnMapItemYInGroupX }
            && QuestUtils.GetBuiltGroupId(quest.config!) == group.id);

    public void UpdateVisibility()
    {
        // Without a group or map input nothing can be decided, so the last state stays until the
        // next call.
        var town = MapSceneManager.Instance;
        if (MapItemGroup is not { } group || town.mapInput == null)
            return;
        // All five conditions must hold. The first needs one shared flag: limits that allow only
        // Default give 0 for a marker limited to LTEvent, which hides it. The last two want a
        // group where no other state is owned yet but another one is visible.
        var isVisible = (town.mapInput.CurrentPanZoomLimits.allowedInputContexts & InputFilterContext) != 0
            && town.mapChangeDoobersVisible
            && group.CanSelectionBePlayerTriggered()
            && !MapManager.GroupHasOtherOwnedState(group.id)
            && MapManager.GroupHasOtherVisibleState(group.id);
        // The objects below are searched only when the result changes, since quest and camera
        // events can call this repeatedly.
        if (isVisible == LastVisible)
            return;
        LastVisible = isVisible;
        SceneObject.FindAllBelow<Renderer>().ForEach(drawn => drawn.IsEnabled = isVisible);
        SceneObject.FindAllBelow<Collider>().ForEach(collider => collider.IsEnabled = isVisible);
    }

    /// <param name="questId">Quest that opened the selection; 0 for none.</param>
    /// <param name="onMapGroupSelectionShown">Called when the player can choose.</param>
    public void PlayInitialSelectionSequence(
        string? startMapItemName, int questId, bool refreshQuestsOnSuccess,
        GroupTransition.TransitionSpeed finalTransition, Action<SuccessFailCancel>? onComplete,
        Action? onMapGroupSelectionShown)
    {
        // Hides the markers for the whole sequence. The matching pop is in the callback added
        // next, so a path that drops onComplete would leave them hidden.
        MapSceneManager.Instance.PushHideExtraMapChangeDoobers();
        // Adding to a null callback is fine and yields one that only pops. With a callback from
        // the caller, the pop comes after it.
        onComplete += static _ => MapSceneManager.Instance.PopHideExtraMapChangeDoobers();
        // It tells why something belongs on the empty place.
        if (!introCutscene.IsSet || MapItemGroup is { } group && !MapManager.IsGroupInDefaultState(group.id))
        {
            // Reached without an intro, or when the group has already left its default state. If
            // the group is not found, an intro that is set still plays, and PushMapSelectionUI
            // reports the failure afterwards.
            Choose();
            return;
        }
        PlayCutscene(introCutscene, result =>
        {
            // The marker can be destroyed while the cutscene plays. The callback still has to run,
            // because it brings the other markers back and tells the caller.
            if (this == null)
                InvokeUtils.ProtectedInvoke(onComplete, SuccessFailCancel.Failure);
            else if (result == SuccessFailCancel.Success)
                Choose();
            else
                InvokeUtils.ProtectedInvoke(onComplete, result);
        });

        // Passes on the extended onComplete, so the pop travels with it through the selection and
        // the outro.
        void Choose() => PushMapSelectionUI(
            startMapItemName, questId, refreshQuestsOnSuccess, finalTransition, onComplete, onMapGroupSelectionShown);
    }

    public void PushMapSelectionUI(
        string? startMapItemName, int questId, bool refreshQuestsOnSuccess,
        GroupTransition.TransitionSpeed finalTransition, Action<SuccessFailCancel>? onComplete,
        Action? onMapGroupSelectionShown)
    {
        // An unknown group ends in Failure instead of silence, so that a waiting caller can go on.
        if (MapItemGroup is not { } group)
        {
            DebugUtils.LogError("server map group not found for: " + m_GroupName);
            InvokeUtils.ProtectedInvoke(onComplete, SuccessFailCancel.Failure);
            return;
        }
        MapSceneManager.Instance.PushMapGroupSelectUI(
            group.name, startMapItemName, questId, refreshQuestsOnSuccess, finalTransition, OnChosen,
            onMapGroupSelectionShown);

        // Only a successful choice leads to the outro; a cancelled or failed one goes straight to
        // the caller.
        void OnChosen(SuccessFailCancel result)
        {
            if (this == null)
                InvokeUtils.ProtectedInvoke(onComplete, SuccessFailCancel.Failure);
            else if (result == SuccessFailCancel.Success)
                PlayOutro(onComplete);
            else
                InvokeUtils.ProtectedInvoke(onComplete, result);
        }
    }

    /// <summary>
    /// Reports Success whatever the result of the cutscene, because OnChosen calls this only after
    /// the choice has succeeded.
    /// </summary>
    public void PlayOutro(Action<SuccessFailCancel>? onComplete)
    {
        if (!outroCutscene.IsSet)
            InvokeUtils.ProtectedInvoke(onComplete, SuccessFailCancel.Success);
        else
            PlayCutscene(outroCutscene, _ => InvokeUtils.ProtectedInvoke(onComplete, SuccessFailCancel.Success));
    }

    protected override void Enabled()
    {
        // A selector set in the scene takes precedence over the search.
        if (groupSelector == null)
            groupSelector = SceneObject.FindAbove<GroupSelector>();
        m_GroupName = groupSelector == null ? "" : groupSelector.GroupName;
        if (m_GroupName.Length == 0)
        {
            DebugUtils.LogError(
                $"ExtraMapChange {groupSelector} component does not have a GroupSelector as a parent.");
            // Leaves before registering and subscribing, so a marker without a group name gets no
            // updates.
            return;
        }
        MapSceneManager.Instance.RegisterExtraMapChange(m_GroupName, this);
        // Quest progress may unlock the place while the player is in town.
        QuestManager.Instance.OnQuestUpdates += UpdateVisibility;
        // Sets the state at once, since the events report only later changes.
        UpdateVisibility();
        var input = MapSceneManager.Instance.mapInput;
        if (input != null)
            input.OnPanZoomLimitsChange += OnPanZoomLimitsChange;
    }

    protected override void Disabled()
    {
        // The managers may be gone before the marker, hence InstanceOrNull. Removing a handler
        // that was never added does nothing, so this also works after Enabled has returned early.
        if (QuestManager.InstanceOrNull is { } quests)
            quests.OnQuestUpdates -= UpdateVisibility;
        if (MapSceneManager.InstanceOrNull is not { } town)
            return;
        if (town.mapInput != null)
            town.mapInput.OnPanZoomLimitsChange -= OnPanZoomLimitsChange;
        town.UnregisterExtraMapChange(m_GroupName);
    }

    private static void PlayCutscene(MapCutsceneContainer cutscene, Action<SuccessFailCancel> onComplete)
    {
        // Each load is paired with the unload in the callback, which runs for every result and
        // before the result is passed on. The method is static, so the unload does not depend on
        // the marker still existing.
        AudioBankUtils.Instance.LoadBank(CutsceneBank);
        MapSceneManager.Instance.PlayCutscene(cutscene, result =>
        {
            AudioBankUtils.Instance.UnloadBank(CutsceneBank);
            onComplete(result);
        });
    }

    private void OnPanZoomLimitsChange(MapPanZoomLimits limits) => UpdateVisibility();
}
