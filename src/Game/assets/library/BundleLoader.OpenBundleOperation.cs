namespace Marrowick.Game;

public sealed partial class BundleLoader
{
    /// <summary>Opens a bundle and all that it needs, side by side.</summary>
    private sealed class OpenBundleOperation : AAsyncOperation
    {
        private readonly AssetBundleHandle? m_Handle;
        private readonly bool m_DownloadOnly;
        private readonly Action<bool> m_Finished;
        private int m_NumBundlesOpening;

        /// <param name="handle">None for a bundle that nobody knows.</param>
        public OpenBundleOperation(AssetBundleHandle? handle, bool downloadOnly, Action<bool> finished)
        {
            m_Handle = handle;
            m_DownloadOnly = downloadOnly;
            m_Finished = finished;
            if (handle is null)
                return;
            m_NumBundlesOpening = handle.Dependencies.Count + 1;
            foreach (var needed in handle.Dependencies.Prepend(handle))
            {
                if (downloadOnly)
                    needed.Download(CountDown);
                else
                    needed.Open(CountDown);
            }
        }

        public void Report()
        {
            if (!WasAborted)
                m_Finished(!WasError);
        }

        protected override void OnUpdate()
        {
            if (m_NumBundlesOpening > 0)
                return;
            IsDone = true;
            WasError = !(m_DownloadOnly
                ? m_Handle is { AllDependenciesDownloaded: true }
                : m_Handle is { AllDependenciesLoaded: true });
        }

        protected override void OnAbort()
        {
            if (m_Handle is { CurrentState: BundleState.Loading } && !m_DownloadOnly)
                m_Handle.Close(unloadAllLoadedObjects: false);
        }

        private void CountDown() => m_NumBundlesOpening--;
    }
}
