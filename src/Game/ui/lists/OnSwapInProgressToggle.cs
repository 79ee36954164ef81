using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Toggle that shows whether a child of the list is moving, and starts or ends the movement.</summary>
public sealed class OnSwapInProgressToggle : Component
{
    [Authored] internal ChildIndexTweener? m_ChildIndexTweener;
    [Authored] internal Toggle? m_SwapInProgressToggle;

    public void AddSwapInProgressListener()
    {
        if (m_ChildIndexTweener == null)
            return;
        RemoveSwapInProgressListener();
        m_ChildIndexTweener.OnSwapInProgressChanged += OnSwapInProgressChanged;
    }

    public void RemoveSwapInProgressListener()
    {
        if (m_ChildIndexTweener != null)
            m_ChildIndexTweener.OnSwapInProgressChanged -= OnSwapInProgressChanged;
    }

    public void OnSwapInProgressChanged(bool isInProgress)
    {
        if (m_SwapInProgressToggle != null)
            m_SwapInProgressToggle.IsChecked = isInProgress;
    }

    public void OnToggleValueChanged(bool isChecked)
    {
        if (m_ChildIndexTweener != null)
            m_ChildIndexTweener.SwapInProgress = isChecked;
    }

    protected override void Enabled()
    {
        if (m_ChildIndexTweener != null)
            OnSwapInProgressChanged(m_ChildIndexTweener.SwapInProgress);
        AddSwapInProgressListener();
        if (m_SwapInProgressToggle != null)
            m_SwapInProgressToggle.Changed.Add(OnToggleValueChanged);
    }

    protected override void Disabled()
    {
        RemoveSwapInProgressListener();
        if (m_SwapInProgressToggle != null)
            m_SwapInProgressToggle.Changed.Remove(OnToggleValueChanged);
    }
}
