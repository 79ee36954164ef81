/*
 * Moves a list child by tweening positions first and changing the hierarchy last. Setting
 * SwapInProgress disables the layout and scrolling, then TweenChildIndexes fills m_Moves; Frame
 * polls these and calls CompleteMove once none is alive. CompleteMove settles the sibling index
 * and clears SwapInProgress, which enables the components again and informs listeners. The parent
 * and indices in m_Swap have to be set before the swap starts.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animates a child of a list to another index, while those in between make room.</summary>
public sealed class ChildIndexTweener : Component
{
    [Authored] internal ChildIndexSwap m_Swap = new();
    [Authored] internal SharedTweenParams m_SharedTweenParams = new();
    [Authored] internal DisabledDuringSwap m_DisabledDuringSwap = new();
    private readonly List<Tween> m_Moves = [];
    private Transform? m_PromotedChild;

    public event Action<bool>? OnSwapInProgressChanged;

    /// <summary>Starts or ends the last requested swap when set.</summary>
    public bool SwapInProgress
    {
        get => m_Swap.swapInProgress;
        set
        {
            // Also keeps CompleteMove from raising the event a second time after a cancelled swap,
            // where the flag is already false.
            if (m_Swap.swapInProgress == value)
                return;
            m_Swap.swapInProgress = value;
            SetEnabled(!value);
            if (value)
                TweenChildIndexes();
            OnSwapInProgressChanged?.Invoke(value);
        }
    }

    public void SwapChildIndexes(int originIndex, int destinationIndex)
    {
        (m_Swap.originChildIndex, m_Swap.destinationChildIndex) = (originIndex, destinationIndex);
        SwapInProgress = true;
    }

    /// <summary>
    /// Advances the swap. One between invalid indices ends at once; a cancelled one still puts its child into place.
    /// </summary>
    protected override void Frame()
    {
        // TrueForAll is true for an empty list, so a swap that created no tweens ends here. The
        // count keeps a cancelled swap going until its tweens are done.
        if ((SwapInProgress || m_Moves.Count > 0) && m_Moves.TrueForAll(static move => !move.IsAlive))
            CompleteMove();
    }

    private void SetEnabled(bool isEnabled)
    {
        var (layout, scroll) = (m_DisabledDuringSwap.layoutGroup, m_DisabledDuringSwap.scrollRect);
        if (layout != null)
            layout.IsEnabled = isEnabled;
        if (scroll != null)
            scroll.IsEnabled = isEnabled;
    }

    private void TweenChildIndexes()
    {
        m_Moves.Clear();
        m_PromotedChild = null;
        if (m_Swap.swappersParent == null)
            return;
        var children = m_Swap.swappersParent.SceneObject.Children.Select(static child => child.Transform).ToList();
        var (origin, destination) = (m_Swap.originChildIndex, m_Swap.destinationChildIndex);
        if (origin == destination || origin < 0 || destination < 0 || Math.Max(origin, destination) >= children.Count)
            return;
        TweenEachChildInBetween(children, origin, destination);
        TweenPromotedChild(children[origin], children[destination]);
    }

    private void TweenEachChildInBetween(List<Transform> children, int origin, int destination)
    {
        // Moving 1 to 4 gives step -1: child 4 goes to place 3, 3 to 2 and 2 to 1, which leaves
        // place 4 to the promoted child.
        var step = Math.Sign(origin - destination);
        for (var i = destination; i != origin; i += step)
            LocalMove(children[i], children[i + step]);
    }

    private void TweenPromotedChild(Transform child, Transform destination)
    {
        m_PromotedChild = child;
        LocalMove(child, destination);
        if (m_Swap.changeSiblingIndex)
            child.SceneObject.SiblingIndex = m_Swap.swappersParent!.SceneObject.Children.Count - 1;
    }

    private void LocalMove(Transform child, Transform destination) => m_Moves.Add(child
        .TweenLocalPosition(destination.LocalPosition, m_SharedTweenParams.duration)
        .WithEase(m_SharedTweenParams.easeType)
        .WithDelay(m_SharedTweenParams.delay));

    private void CompleteMove()
    {
        m_Moves.Clear();
        // No child was promoted if the indices were rejected, so the order stays. Reordering
        // precedes the setter, whose listeners then find the final order.
        if (m_Swap.changeSiblingIndex && m_PromotedChild != null)
            m_PromotedChild.SceneObject.SiblingIndex = m_Swap.destinationChildIndex;
        SwapInProgress = false;
    }
}
