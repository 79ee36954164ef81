/*
 * Callbacks for skeletons that are null or available run at once, inside the call. Others wait in
 * a list that ServiceUpdate checks, so they may finish in a different order than requested.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Loads character skeletons and runs callbacks when they are ready.</summary>
public sealed class AsyncSpinePreloader : AService<AsyncSpinePreloader>
{
    private readonly List<PreloadRequest> m_Requests = [];

    public AsyncSpinePreloader() => ServicesManager.Instance.StartService(this);

    /// <param name="onComplete">Called even when there is no skeleton or it cannot be read.</param>
    public void PreloadSkeletonData(SkeletonData? skeletonDataAsset, Action onComplete)
    {
        if (skeletonDataAsset == null || skeletonDataAsset.IsAvailable)
            InvokeUtils.ProtectedInvoke(onComplete);
        else
            m_Requests.Add(new PreloadRequest(skeletonDataAsset, onComplete));
    }

    public override void ServiceUpdate()
    {
        for (var i = m_Requests.Count - 1; i >= 0; i--)
        {
            var request = m_Requests[i];
            if (!request.IsOver)
                continue;
            // The last entry fills the gap. Going backwards, it was already checked, so none is
            // skipped. Removal comes before the callback, which may add requests itself.
            m_Requests[i] = m_Requests[^1];
            m_Requests.RemoveAt(m_Requests.Count - 1);
            InvokeUtils.ProtectedInvoke(request.OnComplete);
        }
    }

    private sealed record PreloadRequest(SkeletonData Data, Action OnComplete)
    {
        /// <summary>
        /// Failure and a vanished asset also end the wait, or the callback would never run.
        /// </summary>
        public bool IsOver => Data == null || Data.IsAvailable || Data.HasFailed;
    }
}
