/*
 * Shows designs on the selectors that stand for a place in the scene, and controls the markers
 * above places. Selectors register under their place's name and get the design from the player's
 * record; later changes reach them by name through ForEachGroupSelector, which reports once after
 * the last has finished. FindShownState substitutes the construction while a place is being built.
 * The markers share one counter of hide requests.
 */
namespace Marrowick.Game;

/// <remarks>Places in town that can be built up, and the markers above them.</remarks>
public sealed partial class MapSceneManager
{
    /// <summary>Selectors by name of their place. No list is empty.</summary>
    private readonly Dictionary<string, List<GroupSelector>> m_SceneGroups = [];

    private readonly Dictionary<string, ExtraMapChange> m_ExtraMapChanges = [];

    /// <summary>
    /// A count and not a flag, since hide requests can overlap: after two pushes and one pop it is
    /// 1 and the markers stay hidden.
    /// </summary>
    private int m_HideMapChangeDooberCount;

    public IReadOnlyDictionary<string, List<GroupSelector>> sceneGroups => m_SceneGroups;

    /// <summary>True when nothing hides the markers.</summary>
    public bool mapChangeDoobersVisible => m_HideMapChangeDooberCount < 1;

    /// <summary>Adds a selector and shows the state from the player's record.</summary>
    public void RegisterGroupSelector(GroupSelector groupSelector)
    {
        // MapManager listens for server data from its constructor on, so it must exist even if the
        // data is not here yet; its refresh then replaces the default shown below.
        MapManager.CreateIfNeeded();
        var name = groupSelector.GroupName;
        if (!m_SceneGroups.TryGetValue(name, out var selectors))
            m_SceneGroups.Add(name, selectors = []);
        // A second entry for the same selector would make each change run on it twice.
        if (!selectors.Contains(groupSelector))
            selectors.Add(groupSelector);
        var groupId = MapManager.GetMapItemGroupIdFromName(name);
        var item = MapManager.GetMapItemFromId(groupId, MapManager.GetCurrentStateIdForGroup(groupId));
        SetGroupState(groupSelector, item?.name ?? MapItem.DefaultName, GroupTransition.TransitionSpeed.Instant);
    }

    public void UnregisterGroupSelector(GroupSelector groupSelector)
    {
        var name = groupSelector.GroupName;
        // Drops the list with its last selector. With an empty one, ForEachGroupSelector would get
        // no call to Done and onAllComplete would not come.
        if (m_SceneGroups.TryGetValue(name, out var selectors) && selectors.Remove(groupSelector)
            && selectors.Count == 0)
            m_SceneGroups.Remove(name);
    }

    public List<GroupSelector>? GetGroupSelectors(string? groupName) =>
        groupName is null ? null : m_SceneGroups.GetValueOrDefault(groupName);

    public void SetGroupState(
        GroupSelector? groupSelector, string? stateName, GroupTransition.TransitionSpeed transitionSpeed,
        Action? onComplete = null, string changeSfx = "")
    {
        // Having nothing to change counts as finished, so the caller is still called back.
        if (groupSelector == null || string.IsNullOrEmpty(stateName)
            || transitionSpeed == GroupTransition.TransitionSpeed.None)
            InvokeUtils.ProtectedInvoke(onComplete);
        else
            groupSelector.SelectState(
                FindShownState(groupSelector.GroupName, stateName), transitionSpeed, onComplete, changeSfx);
    }

    /// <param name="onComplete">Called when all selectors of the place have changed.</param>
    public void SetGroupState(
        string? groupName, string? stateName, GroupTransition.TransitionSpeed transitionSpeed,
        Action? onComplete = null, string changeSfx = "")
    {
        if (string.IsNullOrEmpty(groupName) || string.IsNullOrEmpty(stateName)
            || transitionSpeed == GroupTransition.TransitionSpeed.None)
        {
            InvokeUtils.ProtectedInvoke(onComplete);
            return;
        }
        var shown = FindShownState(groupName, stateName);
        ForEachGroupSelector(
            groupName, (selector, done) => selector.SelectState(shown, transitionSpeed, done, changeSfx), onComplete);
    }

    /// <param name="action">Must call its callback for each selector.</param>
    public void ForEachGroupSelector(
        string groupName, Action<GroupSelector, Action> action, Action? onAllComplete)
    {
        if (GetGroupSelectors(groupName) is not { } selectors)
        {
            InvokeUtils.ProtectedInvoke(onAllComplete);
            return;
        }
        // Taken before the first action, which may call Done at once. With three selectors the
        // count goes 3, 2, 1, 0 and the third Done reports.
        var left = selectors.Count;
        // Works on a copy, because an action may register or unregister selectors, and a list that
        // changes during enumeration throws.
        foreach (var selector in selectors.ToArray())
            action(selector, Done);

        void Done()
        {
            if (--left <= 0)
                InvokeUtils.ProtectedInvoke(onAllComplete);
        }
    }

    /// <summary>Returns null when the place shows no state.</summary>
    public string? GetGroupState(string groupName) => GetGroupSelectors(groupName)?
        .Select(static selector => selector.GetFirstActiveState(ignoreNotDefault: true))
        .FirstOrDefault(static state => state is not null);

    /// <summary>Puts the finished design beneath the construction and removes the latter.</summary>
    public void ShowConstructionReveal(int groupId, Action<bool>? onComplete)
    {
        MapConstructionHelper.Instance.DeleteGroupUnderConstruction(groupId);
        // Relies on the record already holding the server's answer; MapManager stores it before
        // calling here.
        var item = MapManager.GetMapItemFromId(groupId, MapManager.GetCurrentStateIdForGroup(groupId));
        if (item?.mapItemGroup is not { } group)
        {
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        ForEachGroupSelector(group.name, Reveal, () => InvokeUtils.ProtectedInvoke(onComplete, true));

        void Reveal(GroupSelector selector, Action done)
        {
            // The other states stay visible, so the construction remains in view until its reveal
            // runs.
            GroupSelector.InstantSelectState(selector.SceneObject, item.name, "", hideOthers: false);
            // A selector without a construction must report too, or the count in
            // ForEachGroupSelector would not reach 0.
            var construction = selector.SceneObject.FindChild(GroupSelector.ConstructionName);
            var states = construction == null ? null : construction.GetComponent<MapConstructionStates>();
            if (states != null)
                states.ShowReveal(done);
            else
                done();
        }
    }

    public void RegisterExtraMapChange(string groupName, ExtraMapChange extraMapChangeComponent) =>
        m_ExtraMapChanges[groupName] = extraMapChangeComponent;

    public void UnregisterExtraMapChange(string groupName) => m_ExtraMapChanges.Remove(groupName);

    public ExtraMapChange? GetExtraMapChange(string groupName) => m_ExtraMapChanges.GetValueOrDefault(groupName);

    public void UpdateAllExtraMapChangesVisibility()
    {
        // Copied, as an UpdateVisibility that registers a change would alter the dictionary during
        // enumeration.
        foreach (var change in m_ExtraMapChanges.Values.ToArray())
            change.UpdateVisibility();
    }

    /// <summary>
    /// Hides all markers until <see cref="PopHideExtraMapChangeDoobers"/> has been called the same number of times.
    /// </summary>
    public void PushHideExtraMapChangeDoobers()
    {
        // Raised before the update, so that code asking mapChangeDoobersVisible during it gets the
        // new answer.
        m_HideMapChangeDooberCount++;
        UpdateAllExtraMapChangesVisibility();
    }

    public void PopHideExtraMapChangeDoobers()
    {
        m_HideMapChangeDooberCount--;
        UpdateAllExtraMapChangesVisibility();
    }

    /// <summary>Returns the construction state while the place is being built, otherwise the given state.</summary>
    private static string FindShownState(string groupName, string stateName)
    {
        var groupId = MapManager.GetMapItemGroupIdFromName(groupName);
        if (!MapManager.IsGroupBuilding(groupId))
            return stateName;
        // With 5000 ms left the place is also handed to the helper as under construction. With 0
        // left but the group still counted as building, it goes on showing the construction
        // without being added.
        if (MapManager.GetGroupBuildTimeLeftInMS(groupId) > 0)
            MapConstructionHelper.Instance.AddGroupUnderConstruction(groupName);
        return GroupSelector.ConstructionName;
    }
}
