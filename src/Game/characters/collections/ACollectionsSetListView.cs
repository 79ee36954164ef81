/*
 * Requests the collections whenever the component is enabled and still unfilled, then lets the
 * derived class build its cards in Populate. A failed request shows a message and leaves the list
 * unfilled, so the next enabling asks again.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Cards of collections. The list is filled when the server has answered for the first time.</summary>
public abstract class ACollectionsSetListView : Component
{
    private bool m_IsInitialized;

    public abstract void Populate();

    public void OnCollectionsUpdateRequestFinished(bool succeeded, CollectionsGetResponse? response, string? message)
    {
        if (!Live.Exists(this))
            return;
        if (!succeeded)
        {
            SceneUtils.DisplayGenericMessagePopup(
                StringManager.Instance.GetString("CharacterLibrary:Collections:Error:Title"), message ?? "");
            return;
        }
        DelayedCallbackExecutor.Instance.Add(() =>
        {
            // Tested again, because the object may be destroyed, or an earlier answer may fill the
            // list, before this runs.
            if (!Live.Exists(this) || m_IsInitialized)
                return;
            Populate();
            m_IsInitialized = true;
        });
    }

    protected override void Enabled()
    {
        if (!m_IsInitialized)
            CollectionsHttpController.Instance.IssueCollectionsUpdateRequest(OnCollectionsUpdateRequestFinished);
    }
}
