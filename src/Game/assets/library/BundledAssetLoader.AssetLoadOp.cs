/*
 * Loads one asset in two stages: BundleLoader opens the bundle, then OnBundleLoaded starts the
 * asset load that OnUpdate polls. BundledAssetLoader reads Request and Asset in its finish
 * callback, before Shutdown clears them.
 */
using Marrowick.Engine;

namespace Pellidor;

public sealed partial class BundledAssetLoader
{
    private sealed class AssetLoadOp : AAsyncOperation
    {
        private IAsyncRequest? m_BundleRequest;
        private LoadOperation<EngineObject>? m_AssetRequest;

        public AssetLoadOp(BundleLoader loader, AssetLoadRequest request)
        {
            Request = request;
            request.CurrentRequest = this;
            // The callback comes on a later tick, so it cannot run before this assignment. The
            // caller has already ruled out ids without a bundle name.
            m_BundleRequest = loader.OpenBundle(request.AssetId.BundleName!, OnBundleLoaded);
        }

        public AssetLoadRequest? Request { get; private set; }

        public EngineObject? Asset => m_AssetRequest?.Result;

        public override void Shutdown()
        {
            base.Shutdown();
            (Request, m_BundleRequest, m_AssetRequest) = (null, null, null);
        }

        protected override void OnUpdate()
        {
            if (m_AssetRequest is null)
            {
                // No asset load exists yet, so only a failed or aborted bundle request can end the
                // operation here.
                IsDone = WasError;
                return;
            }
            IsDone = m_AssetRequest.IsDone;
            WasError = IsDone && Asset == null;
        }

        /// <summary>Lets a running load finish, and drops its result.</summary>
        protected override void OnAbort() => m_BundleRequest?.Abort(() =>
        {
            m_BundleRequest = null;
            // No bundle will arrive after this, so the error flag is what lets OnUpdate finish.
            WasError = true;
        });

        private void OnBundleLoaded(Bundle? bundle, bool success, bool isShippedBundle, long bytesDownloaded)
        {
            m_BundleRequest = null;
            if (bundle is not null && success)
                m_AssetRequest = bundle.LoadLater(Request!.AssetId.AssetName!, Request.AssetType);
            else
                WasError = true;
        }
    }
}
