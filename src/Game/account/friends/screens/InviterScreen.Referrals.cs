/*
 * Builds the rows for the friends who have joined and keeps them in order. The order of
 * m_ReferralNodes decides the layout: UpdateReferralNodePositions turns each index into a place in
 * the scroll area. When a row's state changes, ReferralNode events put it into a queue, and
 * MoveNextReferral works through that queue one row at a time. ShiftReferrals changes the order
 * first, then the animation brings the rows to match it.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>List of friends. Those with a reward to collect are on top.</remarks>
public sealed partial class InviterScreen
{
    private const float MoveSeconds = 0.4f;

    [Authored] internal SceneObject m_ReferralNodePrefab;
    [Authored] internal ReferralScrollRect m_ReferralScrollArea;

    /// <summary>In list order.</summary>
    private readonly List<ReferralNode> m_ReferralNodes = [];

    /// <summary>Rows that move to their new places one after another.</summary>
    private readonly Queue<ReferralNode> m_QueuedReferralNodeStatesUpdates = [];

    /// <summary>
    /// Started calls this only when there is at least one friend, which the placing of rows at the
    /// end relies on.
    /// </summary>
    private void CreateReferralList()
    {
        if (m_ReferralScrollArea.Content == null)
            return;
        GameObjectUtils.LazySetActive([m_InviteMessagingNoInvitesNode, m_InviteMessagingSentInvitesNode], false);
        foreach (var friend in Inviter.GetCurrentReferrals())
        {
            var made = m_ReferralNodePrefab.CopyUnder(m_ReferralScrollArea.Content.SceneObject);
            made.IsActive = true;
            var node = made.GetComponent<ReferralNode>()!;
            node.Initialize(friend);
            m_ReferralNodes.Add(node);
        }
        // The numeric order of ReferralState decides who is on top. List.Sort is not stable, so
        // friends in the same state may come out in any order.
        m_ReferralNodes.Sort(static (a, b) => a.GetReferralState().CompareTo(b.GetReferralState()));
        UpdateReferralNodePositions(moving: null);
    }

    /// <param name="moving">
    /// Row that has its own animation while the others slide. Null places all rows at once.
    /// </param>
    /// <returns>Destination of that row.</returns>
    private Vector3 UpdateReferralNodePositions(ReferralNode? moving)
    {
        var end = Vector3.Zero;
        // The first row's height stands for all of them, so the list must not be empty here.
        var height = m_ReferralNodes[0].SizeRect!.Rect.Height;
        var content = m_ReferralScrollArea.Content!;
        // The tooltip of the final reward covers the end of the list.
        var extra = Inviter.IsGiftCardWaiting || !Inviter.GetIsInstallMetaRewardCollected() ? 1 : 0;
        // With 5 rows of height 100, the content is 600 high while the final reward is still open
        // and 500 afterwards.
        content.Size = content.Size with { Y = height * (m_ReferralNodes.Count + extra) };
        // Read after the size has been set, because the top edge can depend on it. With the top
        // edge at 0 and a height of 100, the rows are placed at -50, -150, -250 and so on.
        var (middle, top) = (content.Rect.X + content.Rect.Width / 2, content.Rect.Max.Y - height / 2);
        foreach (var (i, node) in m_ReferralNodes.Index())
        {
            var (place, target) = (node.Transform, new Vector3(middle, top - i * height, 0));
            // The moving row is left where it is and only its destination is returned. Rows
            // already in place get no tween, so they make no sound.
            if (node == moving)
                end = target;
            else if (moving == null || place.LocalPosition == target)
                place.LocalPosition = target;
            else
            {
                AudioManager.Instance.PlaySound(Sounds + "tap_generic_transition_cooldown");
                place.TweenLocalPosition(target, MoveSeconds).BoundTo(node)
                    .OnEnd(static () => AudioManager.Instance.PlaySound(Sounds + "swish_snap"));
            }
        }
        return end;
    }

    /// <summary>
    /// Expired milestones go straight to the re-sorting, so only a collected reward can lead to the
    /// email reminder.
    /// </summary>
    private void OnAfterReferralNodeRewardCollected(ReferralNode node)
    {
        DoAllReferralShiftingAndMovementsFromReferralUpdate(node);
        TryToRemindPlayerOfEmailAfterInstallRewardCollect();
    }

    /// <summary>Re-sorts the list after a friend's state has changed.</summary>
    private void DoAllReferralShiftingAndMovementsFromReferralUpdate(ReferralNode node)
    {
        m_QueuedReferralNodeStatesUpdates.Enqueue(node);
        // A count of 1 means that nothing was moving. Otherwise Finish gets to this row later.
        if (m_QueuedReferralNodeStatesUpdates.Count == 1)
            MoveNextReferral();
    }

    private void MoveNextReferral()
    {
        // Only peeked at: the row stays in the queue while it animates, so that rows added
        // meanwhile do not start a second movement.
        var node = m_QueuedReferralNodeStatesUpdates.Peek();
        if (!ShiftReferrals(node))
        {
            Finish();
            return;
        }
        // Input stays locked until the sequence ends, and is released before Finish because the
        // next row may lock it again.
        LockReferrals(true);
        var end = UpdateReferralNodePositions(node);
        node.SceneObject.SiblingIndex = m_ReferralNodes.Count;
        // The row grows for 0.4 seconds while the others slide, then shrinks and travels to its
        // place for another 0.4. The final call therefore comes after 0.8 seconds.
        new Sequence()
            .Append(node.Transform.TweenScale(1.2f, MoveSeconds))
            .Append(node.Transform.TweenScale(1, MoveSeconds))
            .InsertCall(MoveSeconds, static () => AudioManager.Instance.PlaySound(Sounds + "tap_generic_transition"))
            .Insert(MoveSeconds, node.Transform.TweenLocalPosition(end, MoveSeconds).WithEase(Ease.OutCircular))
            .AppendCall(() =>
            {
                AudioManager.Instance.PlaySound(Sounds + "swish_snap");
                LockReferrals(false);
                Finish();
            })
            .BoundTo(node);

        void Finish()
        {
            m_QueuedReferralNodeStatesUpdates.Dequeue();
            if (m_QueuedReferralNodeStatesUpdates.Count > 0)
                MoveNextReferral();
        }
    }

    /// <summary>Sorts friends without further rewards last.</summary>
    /// <returns>Whether the row has moved.</returns>
    private bool ShiftReferrals(ReferralNode node)
    {
        var before = m_ReferralNodes.IndexOf(node);
        // A row that is not in the list has nothing to move, and MoveNextReferral goes on with the
        // next one.
        if (before < 0)
            return false;
        // Taken out before the search, so the index found is valid for the insertion. With rows A,
        // B and a completed C, an uncompleted A goes to index 1, giving B, A, C. An uncompleted B
        // lands on its old index 1, which counts as not moved.
        m_ReferralNodes.RemoveAt(before);
        var firstDone = node.GetReferralState() == ReferralNode.ReferralState.MilestoneCompleted
            ? -1
            : m_ReferralNodes.FindIndex(
                static other => other.GetReferralState() == ReferralNode.ReferralState.MilestoneCompleted);
        // A negative index means that the row itself is completed or that no other row is; both
        // cases go to the end.
        var after = firstDone < 0 ? m_ReferralNodes.Count : firstDone;
        m_ReferralNodes.Insert(after, node);
        return after != before;
    }

    private void LockReferrals(bool isLocked)
    {
        foreach (var node in m_ReferralNodes)
            node.LockInput = isLocked;
    }
}
