using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class BundledAssetLoader
{
    private sealed class AssetLoadOp : AAsyncOperation
    {
        private readonly AssetPath m_Path;
        private readonly Type? m_AssetType;
        private readonly bool m_Persistent;
        private readonly bool m_InstantiateIfPrefab;
        private readonly Action<AssetHandle?> m_Finished;
        private readonly IAsyncRequest? m_BundleRequest;
        private LoadOperation<EngineObject>? m_AssetRequest;
        private bool m_IsBuiltIn;

        public AssetLoadOp(
            BundleLoader loader,
            AssetPath path,
            Type? assetType,
            bool persistent,
            bool instantiateIfPrefab,
            Action<AssetHandle?> finished)
        {
            m_Path = path;
            m_AssetType = assetType;
            m_Persistent = persistent;
            m_InstantiateIfPrefab = instantiateIfPrefab;
            m_Finished = finished;
            if (loader.GetBundleHandle(path.bundle) is { } handle)
                m_BundleRequest = loader.OpenBundle(path.bundle!, isOpen => LoadFrom(isOpen ? handle.Bundle : null));
            else
                LoadFrom(path.HasBundle ? Runtime.Bundles.Find(path.bundle!) : null);
        }

        public void Report()
        {
            if (WasAborted)
                return;
            var asset = m_AssetRequest?.Result;
            if (asset == null)
                DebugUtils.LogError(
                    $"Failed to load asset with id [{m_Path.GetFullPathString()}]. (Is it in an atlas?)");
            m_Finished(asset == null
                ? null
                : new AssetHandle(m_Path, asset, m_Persistent || m_IsBuiltIn, m_InstantiateIfPrefab));
        }

        protected override void OnUpdate()
        {
            if (m_AssetRequest is not { IsDone: true })
                return;
            WasError = m_AssetRequest.Result == null;
            if (WasError && !m_IsBuiltIn)
                LoadFrom(null);
            else
                IsDone = true;
        }

        protected override void OnAbort() => m_BundleRequest?.Abort(() => IsDone = true);

        /// <param name="bundle">Null for the built-in content, where names are whole paths.</param>
        private void LoadFrom(Bundle? bundle)
        {
            m_IsBuiltIn = bundle is null;
            m_AssetRequest = bundle is null
                ? Runtime.Bundles.BuiltIn.LoadLater(m_Path.GetFullPathString(), m_AssetType)
                : bundle.LoadLater(m_Path.name ?? "", m_AssetType);
        }
    }
}
