/*
 * Triggers sample notices: numbered toasts, a loading overlay that is taken away by a delayed
 * call, and a viewed mark on a map category. Cover does nothing while m_Overlay is not null.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class GalleryNews : Component
{
    /// <summary>Id of a category in the town's catalogue.</summary>
    public const int ViewedItem = 1;

    private GenericLoadingOverlay? m_Overlay;
    private int m_Count;

    /// <summary>
    /// The count is raised before it is used, so the first message is number 1.
    /// </summary>
    public void ShowNews() => NotificationManager.Instance.ShowMessageInToaster($"This is message {++m_Count}.", "");

    public void Cover()
    {
        if (m_Overlay != null)
            return;
        m_Overlay = GenericLoadingOverlay.Create();
        if (m_Overlay == null)
            return;
        m_Overlay.Show(0.2f, 0.3f);
        CallLater(nameof(Uncover), 2);
    }

    public void MarkViewed() =>
        ViewedItemManager.Instance.MarkViewed(ViewedItemType_IntId.MapCategory, ViewedItem, viewed: true);

    private void Uncover()
    {
        if (m_Overlay != null)
            m_Overlay.Remove(0.3f);
    }
}
