using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pools a list of templates for a screen that must not be shown before they are loaded.</summary>
public sealed partial class AssetBundleLoadingUtil : Component
{
    private AssetPooler? m_AssetPooler;
    private LoadingStage m_LoadingStage;
    private int m_NumAssetPoolRequestsMade;
    private int m_NumAssetPoolRequestsCompleted;

    public delegate void OnFinishedLoadingAssetsEvent();

    /// <summary>Raised when loading has ended for the whole list, successfully or not.</summary>
    [PerGame]
    public static partial event OnFinishedLoadingAssetsEvent? onFinishedLoadingAssets;

    private enum LoadingStage
    {
        NotStarted,
        Assets,
        Done,
    }

    /// <summary>Adds to a list that is already loading.</summary>
    public void SetupAssetBundleLoading(IEnumerable<AssetInfo?> assetInfoList)
    {
        m_AssetPooler ??= AssetPooler.Instance;
        m_LoadingStage = LoadingStage.Assets;
        var requests = ListPool<AssetPooler.PoolRequest>.SharedInstance.Take();
        foreach (var asset in assetInfoList)
        {
            if (asset is not null)
                requests.Add(new AssetPooler.PoolRequest(asset.bundle, asset.name, 1, OnAssetPoolRequestFinished));
        }
        EntityAssetPoolerUtils.Setup();
        m_NumAssetPoolRequestsMade += requests.Count;
        foreach (var request in requests)
            m_AssetPooler.PoolAsync(request);
        ListPool<AssetPooler.PoolRequest>.SharedInstance.Return(requests);
    }

    /// <summary>Called once a frame by owners that keep the component inactive.</summary>
    public void DoLoadingStages()
    {
        if (m_LoadingStage != LoadingStage.Assets || m_NumAssetPoolRequestsCompleted < m_NumAssetPoolRequestsMade)
            return;
        EndAssetLoadingStage();
        InvokeUtils.ProtectedInvoke(() => onFinishedLoadingAssetsListeners?.Invoke());
    }

    /// <summary>Stops without raising an event.</summary>
    public void EndAssetLoadingStage()
    {
        m_LoadingStage = LoadingStage.Done;
        m_NumAssetPoolRequestsMade = m_NumAssetPoolRequestsCompleted = 0;
    }

    /// <summary>Loads an asset immediately if it is not pooled.</summary>
    public SceneObject? GetGameObjectFromPool(AssetInfo assetInfo) =>
        AssetPooler.Instance.GetFromPool<SceneObject>(assetInfo.bundle, assetInfo.name, loadImmediateFallback: true);

    protected override void Frame() => DoLoadingStages();

    private void OnAssetPoolRequestFinished(AssetPooler.PoolRequest request, bool success) =>
        m_NumAssetPoolRequestsCompleted++;
}
