using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>The friends. Those with something to collect stand on top.</remarks>
public sealed partial class InviterScreen
{
    private const float MoveSeconds = 0.4f;

    [Authored] internal SceneObject? m_ReferralNodePrefab;
    [Authored] internal ReferralScrollRect? m_ReferralScrollArea;

    /// <summary>In the order of the list.</summary>
    private readonly List<ReferralNode> m_ReferralNodes = [];

    /// <summary>One after the other goes to its new place.</summary>
    private readonly Queue<ReferralNode> m_QueuedReferralNodeStatesUpdates = [];

    private void CreateReferralList()
    {
        if (m_ReferralNodePrefab == null || m_ReferralScrollArea == null || m_ReferralScrollArea.Content == null)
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
        m_ReferralNodes.Sort(static (a, b) => a.GetReferralState().CompareTo(b.GetReferralState()));
        UpdateReferralNodePositions(moving: null);
    }

    /// <param name="moving">The one on its own way, while the others slide; null when all are to be there at once.</param>
    /// <returns>The end of that way.</returns>
    private Vector3 UpdateReferralNodePositions(ReferralNode? moving)
    {
        var end = Vector3.Zero;
        var height = m_ReferralNodes[0].SizeRect == null ? 0 : m_ReferralNodes[0].SizeRect!.Rect.Height;
        var content = m_ReferralScrollArea!.Content!;
        // The tip about the last reward lies over the end of the list.
        var extra = Inviter.IsGiftCardWaiting || !Inviter.GetIsInstallMetaRewardCollected() ? 1 : 0;
        content.Size = content.Size with { Y = height * (m_ReferralNodes.Count + extra) };
        var (middle, top) = (content.Rect.X + content.Rect.Width / 2, content.Rect.Max.Y - height / 2);
        foreach (var (i, node) in m_ReferralNodes.Index())
        {
            var (place, target) = (node.Transform, new Vector3(middle, top - i * height, 0));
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

    private void OnAfterReferralNodeRewardCollected(ReferralNode node)
    {
        DoAllReferralShiftingAndMovementsFromReferralUpdate(node);
        TryToRemindPlayerOfEmailAfterInstallRewardCollect();
    }

    /// <summary>The state of a friend has changed, and with it his place.</summary>
    private void DoAllReferralShiftingAndMovementsFromReferralUpdate(ReferralNode node)
    {
        m_QueuedReferralNodeStatesUpdates.Enqueue(node);
        if (m_QueuedReferralNodeStatesUpdates.Count == 1)
            MoveNextReferral();
    }

    private void MoveNextReferral()
    {
        var node = m_QueuedReferralNodeStatesUpdates.Peek();
        if (!ShiftReferrals(node))
        {
            Finish();
            return;
        }
        LockReferrals(true);
        var end = UpdateReferralNodePositions(node);
        node.SceneObject.SiblingIndex = m_ReferralNodes.Count;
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

    /// <summary>Those with whom nothing is left to earn stand at the end.</summary>
    /// <returns>Whether the place is a new one.</returns>
    private bool ShiftReferrals(ReferralNode node)
    {
        var before = m_ReferralNodes.IndexOf(node);
        if (before < 0)
            return false;
        m_ReferralNodes.RemoveAt(before);
        var firstDone = node.GetReferralState() == ReferralNode.ReferralState.MilestoneCompleted
            ? -1
            : m_ReferralNodes.FindIndex(
                static other => other.GetReferralState() == ReferralNode.ReferralState.MilestoneCompleted);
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
