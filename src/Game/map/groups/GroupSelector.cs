/*
 * Switches a place in town between its named child states, either at once or through a
 * GroupTransition added to the same object. SelectState ends the running change, numbers the
 * request, waits for streamed content during a story, and then goes on to ShowConstruction or
 * StartTransition. The number lets a delayed request notice that a newer one has replaced it. Both
 * ways report back through Complete, which also releases the load locks. Independently of this,
 * GetWorldBounds measures the place for the camera, and the selector is registered with the map
 * scene while enabled.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Place in town that can be built up; several selectors may belong to one place. Each child is a state, named after a
/// design. "construction" is shown during construction, "notdefault" in all states except the first, and a name such as
/// "!coral" in all states except that one.
/// </summary>
public sealed class GroupSelector : Component
{
    public const string ConstructionName = "construction";
    public const string NotDefaultName = "notdefault";

    private const char Except = '!';
    private const float MinDistance = 0.1f;

    /// <summary>Age up to which a construction still plays its intro.</summary>
    private const int IntroMilliseconds = 5000;

    /// <summary>Empty for the object's name.</summary>
    public string groupNameOverride = "";

    /// <summary>Default transition when the caller specifies none.</summary>
    public GroupTransition.TransitionSpeed transitionSpeed = GroupTransition.TransitionSpeed.Short;

    public string stateChangeSfx = "";
    public bool blockPunchScale;

    /// <summary>Bounds relative to the position, for zooming. Measured if empty.</summary>
    public Rect zoomOverride;

    /// <summary>Ignored when the camera zooms to the place.</summary>
    public bool ignoreForZoomCalculation;

    /// <summary>Makes the camera zoom to the nearest selector only.</summary>
    public bool zoomToClosestSingleSelector;

    /// <summary>Restaurant whose house carries the place and is shown in its preview. 0 for none.</summary>
    public int venueId;

    /// <summary>Camera target when there are no bounds to measure.</summary>
    public bool isMajor;

    public bool ignoreForSelectUIHighlight;

    /// <summary>Number of requested changes. A pending change is dropped if a newer one was requested.</summary>
    private int m_LastSelection;

    /// <summary>
    /// Callback of a construction whose intro is still playing, otherwise null.
    /// </summary>
    private Action? m_OnConstructionShown;

    public string GroupName => string.IsNullOrWhiteSpace(groupNameOverride) ? SceneObject.Name : groupNameOverride;

    /// <summary>Empty when no state is shown.</summary>
    public string StateName => GetFirstActiveState(ignoreNotDefault: true) ?? "";

    /// <summary>
    /// With "coral" active, the children "coral", "notdefault" and "!blue" are shown and "!coral"
    /// is hidden. With "construction" active, "notdefault" is hidden as well, but "!coral" is
    /// shown.
    /// </summary>
    public static bool StateNameShouldBeActive(string stateName, string activeStateName) =>
        stateName == activeStateName
        || stateName is [Except, .. var other] && other != activeStateName
        || stateName == NotDefaultName && activeStateName is not (MapItem.DefaultName or ConstructionName);

    /// <param name="hideOthers">False to keep the other states visible.</param>
    public static void InstantSelectState(SceneObject groupRoot, string stateName, string changeSfx, bool hideOthers)
    {
        // Walks a copy, so that code reacting to the switching can add or remove children without
        // breaking the loop.
        foreach (var child in groupRoot.Children.ToArray())
        {
            var isShown = StateNameShouldBeActive(child.Name, stateName);
            if (isShown || hideOthers)
                child.IsActive = isShown;
            if (isShown)
                child.FindAllBelow<TileGroup>().ForEach(static tiles => tiles.Apply());
        }
        var town = MapStreamingManager.Instance;
        // Stays silent during the town's initial load. Without a streaming manager, the sound is
        // played.
        if (changeSfx.Length > 0 && (town == null || !town.IsInitialLoad))
            AudioManager.Instance.PlaySound(changeSfx);
    }

    /// <summary>
    /// Plays the effects on the root itself and those inside the state, but not those below nested
    /// places. If no child has this name, nothing plays, not even the root's effects.
    /// </summary>
    public static void PlayFXForState(SceneObject groupRoot, string stateName)
    {
        var state = groupRoot.FindChild(stateName);
        if (state == null)
            return;
        groupRoot.GetComponents<MapItemEnableFx>().ForEach(static effect => effect.Play());
        GroupTransition.GetComponentsInChildrenNotDeeperThanGroupSelector<MapItemEnableFx>(state)
            .ForEach(static effect => effect.Play());
    }

    /// <summary>Finds the state and selector that an object belongs to.</summary>
    public static bool GetCurrentGroupSelectorAndState(
        SceneObject? obj, out GroupSelector? groupSelectorOut, out SceneObject? stateOut)
    {
        (groupSelectorOut, stateOut) = (null, obj);
        // Climbs until the parent carries a selector; the object just below it is the state. The
        // object's own selector is not considered, so a nested place is looked up in the place
        // around it.
        while (stateOut != null && stateOut.Parent != null)
        {
            groupSelectorOut = stateOut.Parent.GetComponent<GroupSelector>();
            if (groupSelectorOut != null)
                return true;
            stateOut = stateOut.Parent;
        }
        (groupSelectorOut, stateOut) = (null, null);
        return false;
    }

    /// <param name="onComplete">Always called, even when another change interrupts this one.</param>
    /// <param name="changeSfx">Empty for the selector's own sound.</param>
    public void SelectState(
        string stateName, GroupTransition.TransitionSpeed speed, Action? onComplete = null, string changeSfx = "")
    {
        // Finishes the running change, including its callback, before the new request gets its
        // number.
        EndTransition();
        // Compared again in Show. If requests 4 and 5 both wait for loading, number 4 finds the
        // count at 5 and only completes, without touching the states.
        var number = ++m_LastSelection;
        var sound = changeSfx.Length > 0 ? changeSfx : stateChangeSfx;
        var state = SceneObject.FindChild(stateName);
        // Only a story holds the change back until the content of the new state is loaded. Outside
        // a story, or when no child has the name, the change starts at once.
        var waitsFor = SceneManager.Instance.StoryInProgress && state != null
            ? MapStreamingUtils.GetLoadLocksForAllChildNodes(state, withInactive: true)
            : null;
        var town = MapStreamingManager.Instance;
        if (waitsFor is null || town == null)
            Show();
        else
            town.WaitForLoadLocksToLoad(waitsFor, waitingForBundleCountsAsReady: true, Show);

        void Show()
        {
            // The selector can be destroyed while it waits, which the engine reports as this ==
            // null. The caller still gets the callback.
            if (this == null || number != m_LastSelection)
                Complete();
            else if (stateName == ConstructionName)
                ShowConstruction(Complete);
            else
                StartTransition(stateName, speed, sound, Complete);
        }

        // Also reached by dropped requests, so their locks don't stay held. The locks are released
        // only after the callback has returned.
        void Complete()
        {
            InvokeUtils.ProtectedInvoke(onComplete);
            MapStreamingUtils.ReleaseAllLoadLocks(waitsFor);
        }
    }

    /// <param name="ignoreNotDefault">True to skip states such as "notdefault".</param>
    public string? GetFirstActiveState(bool ignoreNotDefault) => SceneObject.Children
        .Where(static child => child.IsActive)
        .Select(static child => child.Name)
        .FirstOrDefault(name => name is not [Except, ..] && !(ignoreNotDefault && name == NotDefaultName));

    /// <summary>Calculates the world bounds of all states.</summary>
    /// <returns>False when there is nothing to measure.</returns>
    public bool GetWorldBounds(out Rect outBounds)
    {
        var place = Transform.Position.AsVector2();
        if (zoomOverride.Size != Vector2.Zero)
        {
            outBounds = RectUtils.Translate(zoomOverride, place);
            return true;
        }
        var parts = MeasureRenderers().Concat(MeasureNodes()).Concat(MeasureTiles()).ToArray();
        // Aggregate without a seed throws on an empty sequence, hence the check of the length.
        outBounds = parts.Length == 0 ? default : parts.Aggregate(RectUtils.Encapsulate);
        return parts.Length > 0;
    }

    protected override void Enabled() => MapSceneManager.Instance.RegisterGroupSelector(this);

    /// <summary>
    /// The map scene may already be gone when the selector is disabled, so a missing instance is
    /// accepted here.
    /// </summary>
    protected override void Disabled() => MapSceneManager.InstanceOrNull?.UnregisterGroupSelector(this);

    private static bool IsMeasured(Component part) => part.GetComponent<MapIgnoreForZoomCalculation>() == null;

    private static Rect ToRect(Box box) => new(box.Min.X, box.Min.Y, box.Size.X, box.Size.Y);

    /// <summary>
    /// Rejects boxes with both corners closer than 0.1 to the world's origin. A box from (0, 0) to
    /// (0.05, 0), for instance, would otherwise stretch the bounds of a distant place all the way
    /// to the origin.
    /// </summary>
    private static bool IsSet(Box box) =>
        box.Min.LengthSquared() >= MinDistance * MinDistance
        || box.Max.LengthSquared() >= MinDistance * MinDistance;

    private void EndTransition()
    {
        var running = GetComponent<GroupTransition>();
        if (running != null)
            running.EndNowAndDelete();
        // A construction intro runs without a GroupTransition, so its waiting callback has to be
        // completed separately.
        CompleteConstruction();
    }

    /// <summary>
    /// Reached from the end of the intro and from EndTransition. The field is cleared before the
    /// call, so the callback runs once even if both happen or if it selects another state itself.
    /// </summary>
    private void CompleteConstruction()
    {
        var onConstructionShown = m_OnConstructionShown;
        m_OnConstructionShown = null;
        onConstructionShown?.Invoke();
    }

    /// <summary>
    /// Picks the look by the build timers. Less than 1 ms left means ready, and this is tested
    /// first, so a build that is finished within its first 5 seconds skips the intro. Otherwise
    /// 2000 ms elapsed gives the intro and 7000 ms the idle look. Without a MapConstructionStates
    /// component, the child is merely shown.
    /// </summary>
    private void ShowConstruction(Action onComplete)
    {
        InstantSelectState(SceneObject, ConstructionName, "", hideOthers: true);
        var construction = SceneObject.FindChild(ConstructionName);
        var states = construction == null ? null : construction.GetComponent<MapConstructionStates>();
        var groupId = MapManager.GetMapItemGroupIdFromName(GroupName);
        if (states != null && MapManager.GetGroupBuildTimeLeftInMS(groupId) < 1)
        {
            states.ShowReady();
        }
        else if (states != null && MapManager.GetGroupBuildTimeElapsedInMS(groupId) < IntroMilliseconds)
        {
            // Stored before ShowIntro, so that an intro ending immediately still finds it. The
            // return leaves the completion to CompleteConstruction; falling through would report
            // the end too early.
            m_OnConstructionShown = onComplete;
            states.ShowIntro(CompleteConstruction);
            return;
        }
        else if (states != null)
        {
            states.ShowIdle();
        }
        onComplete();
    }

    private void StartTransition(
        string stateName, GroupTransition.TransitionSpeed speed, string sound, Action onComplete)
    {
        if (speed == GroupTransition.TransitionSpeed.Default)
            speed = transitionSpeed;
        GroupTransition? transition = speed switch
        {
            GroupTransition.TransitionSpeed.Short => SceneObject.AddComponent<GroupTransitionShort>(),
            GroupTransition.TransitionSpeed.Full => SceneObject.AddComponent<GroupTransitionFull>(),
            GroupTransition.TransitionSpeed.Fade => SceneObject.AddComponent<GroupTransitionFade>(),
            GroupTransition.TransitionSpeed.InstantOverlapped =>
                SceneObject.AddComponent<GroupTransitionInstantOverlapped>(),
            _ => null,
        };
        // The component takes over the callback and calls it at its end. Without a component, the
        // change is over at once and the callback follows below.
        if (transition != null)
        {
            transition.SelectState(stateName, onComplete, sound);
            return;
        }
        if (speed == GroupTransition.TransitionSpeed.Instant)
            InstantSelectState(SceneObject, stateName, sound, hideOthers: true);
        else
            DebugUtils.LogError("unknown transition speed!", maxRepetitions: 1);
        onComplete();
    }

    private IEnumerable<Rect> MeasureRenderers()
    {
        // Inactive states are searched too, so that the sprites of all designs count and the
        // bounds don't jump with the state. Meshes count only while they are active in the tree,
        // and particle emitters are left out.
        var drawn = SceneObject.FindAllBelow<Renderer>(withInactive: true).Where(static renderer =>
            IsMeasured(renderer) && renderer switch
            {
                SpriteRenderer sprite => sprite.Sprite != null,
                MeshRenderer => renderer.SceneObject.IsActiveInTree,
                ParticleEmitter => false,
                _ => true,
            });
        // Figures are reached through the components that set their skeleton or animation. One
        // that is also found above is measured twice, which doesn't alter the combined bounds.
        var figures = SceneObject.FindAllBelow<SetSpineSkeleton>(withInactive: true)
            .Where(IsMeasured).Select(static set => set.targetSpineObject)
            .Concat(SceneObject.FindAllBelow<SetSpineAnimation>(withInactive: true)
                .Where(IsMeasured).Select(static set => set.targetSpineObject))
            .OfType<Renderer>()
            .Where(static figure => figure != null && figure.SceneObject.IsActiveInTree);
        return drawn.Concat(figures).Select(static renderer => renderer.Bounds).Where(IsSet).Select(ToRect);
    }

    private IEnumerable<Rect> MeasureNodes() => SceneObject.FindAllBelow<MapStreamingNode>(withInactive: true)
        .Where(IsMeasured).Select(static node => node.bounds);

    private IEnumerable<Rect> MeasureTiles()
    {
        foreach (var tiles in SceneObject.FindAllBelow<TileGroup>(withInactive: true).Where(IsMeasured))
        {
            var map = tiles.tilemap;
            if (map == null)
            {
                DebugUtils.LogError("TileGroup doesn't have a tilemap: " + SceneObject.Name, maxRepetitions: 1);
                continue;
            }
            // Each corner becomes a rectangle without size, and only their union in GetWorldBounds
            // gives an area: corners at (2, 1) and (4, 3) span 2 by 2.
            foreach (var cell in tiles.tileData.SelectMany(static tile => tile.Corners))
                yield return new Rect(map.CellToWorld(cell).X, map.CellToWorld(cell).Y, 0, 0);
        }
    }
}
