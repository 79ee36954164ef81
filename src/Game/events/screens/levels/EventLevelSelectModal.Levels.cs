/*
 * Builds the row of level nodes, scrolls it and owns the selection that the rest of the screen
 * reads. Clicks and the end of a drag lead to SelectLevel, which moves the highlight and then
 * either shows a locked level at once or slides the panel out and requests the details, whose
 * arrival brings it back. Starting a drag clears the selection, and releasing selects the node
 * nearest the middle. UpdateLevelNodes derives each node's size and shift from its distance to the
 * middle.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Row of levels. Levels grow towards the middle.</remarks>
public partial class EventLevelSelectModal
{
    /// <summary>Distance from the middle, in canvas units, at which a level has its smallest size.</summary>
    private const float Reach = 2000;

    /// <summary>
    /// Shifts of a level's body at its smallest size: 322 units towards the middle and -100
    /// vertically. Nearer levels get a proportional part.
    /// </summary>
    private const float WayToMiddle = 322, WayDown = -100;
    /// <summary>
    /// Closeness from which a passing level ticks. With a Reach of 2000, 0.95 means at most 100
    /// units from the middle.
    /// </summary>
    private const float NearMiddle = 0.95f;

    /// <summary>Seconds after a move of the row in which a click may be meant for the level that was there before.</summary>
    private const double Rest = 0.5;

    /// <summary>The same for a locked level, which nobody is likely to mean.</summary>
    private const double RestOfLocked = 1.5;

    [Authored] internal ScrollView m_EventLevelSelectScrollRect;
    [Authored] internal SceneObject? m_EventLevelSelectNodeContainer;
    [Authored] internal SceneObject m_EventLevelSelectNodePrefab;

    /// <summary>Scroll time per level in seconds.</summary>
    [Authored] internal float m_LevelNodeScrollTime = 0.1f;

    private bool m_IsDragging;
    /// <summary>
    /// Negative infinity lets clicks through until the row has moved for the first time.
    /// </summary>
    private double m_MovedAt = double.NegativeInfinity;
    /// <summary>
    /// Node that ticked last. It keeps the sound from repeating on each update while the same node
    /// stays near the middle.
    /// </summary>
    private EventLevelSelectNode? m_PrevNode;

    /// <summary>Sorted by play order.</summary>
    private protected Dictionary<LevelPath, EventLevelSelectNode> m_LevelSelectNodes { get; } = [];

    /// <summary>Undefined when no level is selected.</summary>
    private protected LevelPath m_SelectedLevelPath { get; set; }

    /// <summary>
    /// Selection that the latest change in SelectLevel replaced, which may be Undefined.
    /// </summary>
    private protected LevelPath m_LastSelectedLevelPath { get; private set; }

    public void OnLevelButtonClicked(LevelPath levelPath)
    {
        var isOpen = m_EventInstance is { } instance && LTEventUtils.IsEventLevelUnlocked(instance, levelPath);
        // After a move at 10.0 seconds an open level accepts clicks from 10.5 and a locked one
        // from 11.5. Without an event the level counts as locked.
        if (Runtime.Clock.RealTime >= m_MovedAt + (isOpen ? Rest : RestOfLocked))
            SelectLevel(levelPath, snap: true);
    }

    public void OnLevelScrollBeginDrag()
    {
        if (m_DidDismiss)
            return;
        // SelectLevel ignores the level that is already selected. Clearing the selection here lets
        // a release over the same level select it again and bring the panel back.
        SelectLevel(LevelPath.Undefined, snap: true);
        m_IsDragging = true;
        AnimateModalOut();
    }

    public void OnLevelScrollEndDrag()
    {
        if (m_DidDismiss)
            return;
        // Cleared before the row snaps, so that the scroll to the nearest level makes no ticks.
        m_IsDragging = false;
        SelectClosetLevelNode();
    }

    /// <summary>Requests the details of an unlocked level, which are shown with the panel.</summary>
    /// <param name="snap">Scrolls the row to the level.</param>
    public void SelectLevel(LevelPath levelPath, bool snap)
    {
        // To request the same level again, the selection has to be set to Undefined first, as
        // OnLevelInit and OnLevelInitFailed do.
        if (!LTEventInstance.IsValid(m_EventInstance) || levelPath == m_SelectedLevelPath)
            return;
        BoostPackageInfoButtonPressed.Post(0);
        // Must run before the paths change, because it finds the node to deselect through
        // m_SelectedLevelPath.
        ToggleAccordingNewLevelSelection(levelPath);
        (m_LastSelectedLevelPath, m_SelectedLevelPath) = (m_SelectedLevelPath, levelPath);
        // Undefined only clears the selection, without sound, scroll or request.
        if (!levelPath.IsDefined)
            return;
        var isOpen = LTEventUtils.IsEventLevelUnlocked(m_EventInstance, levelPath);
        AudioManager.Instance.PlaySound($"event:/sfx/general_ui/tap_generic_{(isOpen ? "select" : "deselect")}");
        if (snap && m_LevelSelectNodes.TryGetValue(levelPath, out var node))
            ScrollToLevelNode(node, animation: true);
        // An answer for an earlier, open level may still arrive. OnLevelInit drops it while this
        // is set, so it cannot replace the locked level's panel.
        m_IgnoreLevelInitResponse = !isOpen;
        if (!isOpen)
        {
            UpdateSelected();
            AnimateModalIn();
            return;
        }
        Selection.SelectLevelPath(levelPath);
        // No details are requested for an ended event or a dismissed screen, and the panel is
        // filled from what is already known.
        if (m_DidDismiss || LTEventUtils.IsEventEnded(m_EventInstance, Now))
        {
            UpdateSelected();
            return;
        }
        // Hides the old level's details until OnLevelInit has filled the panel with the new ones.
        AnimateModalOut();
        CallLevelInit(levelPath);
    }

    /// <summary>Scrolls to the suggested level, or else to the first.</summary>
    public void ScrollToNextSuggestedLevel(bool animation)
    {
        // The first node in play order stands in when the suggested level has no node. An empty
        // row yields null, and nothing scrolls.
        if (m_LevelSelectNodes.TryGetValue(m_suggestedEventLevelId, out var node)
            || m_LevelSelectNodes.Values.FirstOrDefault() is var first && (node = first) != null)
            ScrollToLevelNode(node, animation);
    }

    public void ScrollToLevelNode(EventLevelSelectNode node, bool animation)
    {
        var scroll = m_EventLevelSelectScrollRect;
        if (scroll.Content == null)
        {
            // Reports completion even though there is nothing to scroll, so that overrides of
            // OnScrollToTweenCompleted still run.
            OnScrollToTweenCompleted();
            return;
        }
        // Not clamped, so that the first and the last level can reach the middle as well.
        var end = ScrollRectUtils.GetCenteredAnchor(scroll, node.Transform, 0.5f, clamp: false);
        // Stops the momentum left from a drag, which would work against the move.
        scroll.Velocity = default;
        if (animation)
        {
            // A row that is already within one unit of its target does not really move, so it does
            // not start the wait for clicks.
            if (Vector2.Distance(scroll.Content.AnchoredPosition, end) > 1)
                m_MovedAt = Runtime.Clock.RealTime;
            Tween.Value(() => scroll.Content.AnchoredPosition, scroll.MoveContentTo, end, m_LevelNodeScrollTime)
                .WithEase(Ease.OutSine).BoundTo(this).OnEnd(OnScrollToTweenCompleted);
            return;
        }
        scroll.MoveContentTo(end);
        OnScrollToTweenCompleted();
    }

    /// <param name="onCompeteAction">Called with whether the player got something.</param>
    public virtual void TryGiveRewardsForLevel(LevelPath levelPath, Action<bool>? onCompeteAction)
    {
        // TryCollectRewards comes last because it starts the collection. If any of the checks
        // fails, the callback gets false at once.
        if (!HasReward(levelPath) || !m_LevelSelectNodes.TryGetValue(levelPath, out var node)
            || !node.TryCollectRewards(OnCollected))
        {
            InvokeUtils.ProtectedInvoke(onCompeteAction, false);
            return;
        }
        AwaitRewards();

        void OnCollected(bool hasReward)
        {
            if (Live.Exists(this))
                OnRewardsShown();
            // Runs even when the screen is gone, so a callback that touches the screen has to
            // check for itself, as the one in PopulateLevelSelectNode does.
            InvokeUtils.ProtectedInvoke(onCompeteAction, hasReward);
        }
    }

    private protected bool HasReward(LevelPath levelPath) =>
        m_EventInstance is { } instance && levelPath.IsDefined
        && LTEventUtils.IsEventLevelUnlocked(instance, levelPath)
        && LTEventUtils.LevelHasRewardToCollect(instance.GetStateForLevel(levelPath));

    private protected virtual void SelectValidLevelAtStart() =>
        m_SelectedLevelPath = Selection.SelectedLevel is { } level ? level.Path : LevelPath.Undefined;

    private protected virtual void ToggleAccordingNewLevelSelection(LevelPath levelPath)
    {
        if (m_LevelSelectNodes.TryGetValue(m_SelectedLevelPath, out var old))
            old.SetSelected(false, useFade: true, animateVenueImage: false);
        if (m_LevelSelectNodes.TryGetValue(levelPath, out var node))
            node.SetSelected(true, useFade: true, animateVenueImage: false);
    }

    private protected virtual void SpawnLevelNodes()
    {
        if (m_EventLevelSelectNodeContainer == null)
            return;
        // Needs the event to be set already. The order of LevelsOf becomes the order of the row.
        foreach (var level in LevelsOf(m_EventInstance!))
            PopulateLevelSelectNode(m_EventLevelSelectNodePrefab.CopyUnder(m_EventLevelSelectNodeContainer), level);
    }

    private protected virtual void PopulateLevelSelectNode(SceneObject eventLevelSelectNodeInstance, LevelPath level)
    {
        var node = AddNode(eventLevelSelectNodeInstance, level);
        if (level == m_SelectedLevelPath)
            node.SetSelected(true, useFade: true, animateVenueImage: false);
        // Uncollected rewards are given as soon as the node exists. If the player got something,
        // the selection moves on to the suggested level, provided it has a node by then.
        TryGiveRewardsForLevel(level, hasReward =>
        {
            if (hasReward && Live.Exists(this) && !m_DidDismiss && m_LevelSelectNodes.ContainsKey(m_suggestedEventLevelId))
                SelectLevel(m_suggestedEventLevelId, snap: true);
        });
    }

    private protected EventLevelSelectNode AddNode(SceneObject instance, LevelPath level)
    {
        instance.IsActive = true;
        // The prefab must carry an EventLevelSelectNode. An entry that exists for the same level
        // is replaced.
        var node = m_LevelSelectNodes[level] = instance.GetComponent<EventLevelSelectNode>()!;
        node.Populate(m_EventInstance!, level);
        node.OnClicked += OnLevelButtonClicked;
        return node;
    }

    /// <summary>Called when the row has stopped at a level.</summary>
    private protected virtual void OnScrollToTweenCompleted() { }

    private protected virtual void SelectClosetLevelNode()
    {
        // MinBy would throw on an empty dictionary, so an empty row clears the selection instead.
        var nearest = m_LevelSelectNodes.Count == 0
            ? LevelPath.Undefined
            : m_LevelSelectNodes.MinBy(entry => MathF.Abs(GetWayFromMiddle(entry.Value))).Key;
        SelectLevel(nearest, snap: true);
    }

    private protected virtual void UpdateLevelNodes()
    {
        foreach (var node in m_LevelSelectNodes.Values)
        {
            var way = GetWayFromMiddle(node);
            // At 500 units from the middle this is 1 - 500 / 2000 = 0.75. The body is scaled to
            // 0.75 and shifted by 0.25 * 322 = 80.5 towards the middle and 0.25 * -100 = -25
            // vertically. From 2000 units on the scale is 0.
            var closeness = 1 - Math.Min(1, MathF.Abs(way) / Reach);
            if (m_IsDragging && closeness >= NearMiddle && node != m_PrevNode)
            {
                m_PrevNode = node;
                AudioManager.Instance.PlaySound("event:/sfx/nip_events/level_scroll_tick");
            }
            // Only the first child is scaled and shifted. The node itself stays in place, so the
            // distance measured from it does not change with the effect.
            if (node.SceneObject.Children is not [var body, ..])
                continue;
            var place = body.Transform;
            place.LocalScale = new Vector3(closeness, closeness, 1);
            place.LocalPosition = new Vector3(
                (1 - closeness) * WayToMiddle * -MathF.Sign(way), (1 - closeness) * WayDown, place.LocalPosition.Z);
        }
    }

    /// <summary>
    /// Signed distance along x in the view's own coordinates: negative before the middle, positive
    /// past it. UpdateLevelNodes needs the sign to shift towards the middle.
    /// </summary>
    private float GetWayFromMiddle(EventLevelSelectNode node)
    {
        var view = ScrollRectUtils.GetViewRect(m_EventLevelSelectScrollRect);
        return view.FromWorld(node.Transform.Position).X - view.Rect.X - view.Rect.Width / 2;
    }

    /// <summary>
    /// Jumps to the suggested level when nothing is selected, and scrolls visibly to an existing
    /// selection.
    /// </summary>
    private void ScrollToSelection()
    {
        if (!m_SelectedLevelPath.IsDefined)
            ScrollToNextSuggestedLevel(animation: false);
        else if (m_LevelSelectNodes.TryGetValue(m_SelectedLevelPath, out var node))
            ScrollToLevelNode(node, animation: true);
    }
}
