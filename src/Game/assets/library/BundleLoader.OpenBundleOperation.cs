/*
 * Waits until a bundle and its dependencies have all reported back, then judges the outcome from
 * the handle's summaries. BundleLoader's operator ticks it, passes it to BundleRequestFinished and
 * then calls Shutdown, which drops the handle and callback.
 */
namespace Pellidor;

public sealed partial class BundleLoader
{
    /// <summary>Opens or downloads a bundle and its dependencies in parallel.</summary>
    private sealed class OpenBundleOperation : AAsyncOperation
    {
        private readonly bool m_DownloadOnly;
        private int m_NumBundlesOpening;

        /// <param name="handle">Null for an unknown bundle.</param>
        public OpenBundleOperation(AssetBundleHandle? handle, bool downloadOnly, BundleFinishedDelegate finished)
        {
            (BundleHandle, m_DownloadOnly, Finished) = (handle, downloadOnly, finished);
            if (handle is null)
            {
                // The counter stays at 0, so the first update ends the operation.
                WasError = true;
                return;
            }
            // Set before the loop, because a handle that is ready calls CountDown synchronously.
            // Two dependencies give 3.
            m_NumBundlesOpening = handle.Dependencies.Count + 1;
            foreach (var needed in handle.Dependencies.Prepend(handle))
            {
                if (downloadOnly)
                    needed.Download(CountDown);
                else
                    needed.Open(CountDown);
            }
        }

        public AssetBundleHandle? BundleHandle { get; private set; }

        public BundleFinishedDelegate? Finished { get; private set; }

        public override void Shutdown()
        {
            base.Shutdown();
            (BundleHandle, Finished) = (null, null);
        }

        protected override void OnUpdate()
        {
            if (m_NumBundlesOpening > 0)
                return;
            IsDone = true;
            // CountDown ignores its success flag, so failures show up only here. A null handle
            // matches neither pattern and stays an error.
            WasError = !(m_DownloadOnly
                ? BundleHandle is { AllDependenciesDownloaded: true }
                : BundleHandle is { AllDependenciesLoaded: true });
        }

        /// <summary>Does not affect the dependencies.</summary>
        protected override void OnAbort()
        {
            // If the bundle is still loading, this makes its handle unload it at the end.
            if (!m_DownloadOnly)
                BundleHandle?.Close(unloadAllLoadedObjects: false);
        }

        private void CountDown(bool success, bool loadedFromStreamingAssets, long bytesDownloaded) =>
            m_NumBundlesOpening--;
    }
}
