/*
 * Keeps a toggle and the tweener's swap state equal in both directions: the tweener's event sets
 * the check mark, and a change of the toggle sets the tweener's state. Enabling makes both links,
 * and disabling removes them.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Toggle that shows whether a child of the list is moving, and starts or ends the movement.</summary>
public sealed class OnSwapInProgressToggle : Component
{
    [Authored] internal ChildIndexTweener m_ChildIndexTweener;
    [Authored] internal Toggle m_SwapInProgressToggle;

    public void AddSwapInProgressListener()
    {
        // Removing first keeps the handler subscribed only once, however often this is called.
        RemoveSwapInProgressListener();
        m_ChildIndexTweener.OnSwapInProgressChanged += OnSwapInProgressChanged;
    }

    public void RemoveSwapInProgressListener() =>
        m_ChildIndexTweener.OnSwapInProgressChanged -= OnSwapInProgressChanged;

    public void OnSwapInProgressChanged(bool isInProgress) => m_SwapInProgressToggle.IsChecked = isInProgress;

    public void OnToggleValueChanged(bool isChecked) => m_ChildIndexTweener.SwapInProgress = isChecked;

    protected override void Enabled()
    {
        // Runs before the toggle's listener is added, so this first value is not written back to
        // the tweener.
        OnSwapInProgressChanged(m_ChildIndexTweener.SwapInProgress);
        AddSwapInProgressListener();
        m_SwapInProgressToggle.Changed.Add(OnToggleValueChanged);
    }

    protected override void Disabled()
    {
        RemoveSwapInProgressListener();
        m_SwapInProgressToggle.Changed.Remove(OnToggleValueChanged);
    }
}
