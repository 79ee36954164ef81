/*
 * Shows the chest at one place in town when the saved location id is its own. UpdateVisibility
 * passes the wanted asset, or null, to RefreshPrefab, which removes the old chest and loads the
 * new one. Loads can overlap, so OnLoaded uses a result only if it still matches the wanted asset.
 * A load counts as finished once the chest's digger has also loaded or failed, and after the last
 * one the waiting callbacks are called.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Possible location of the chest in town.</summary>
public sealed class VovadazTreasureLocation : Component
{
    /// <summary>Id under which the location is saved.</summary>
    [Authored] internal string uniqueId = "";

    private readonly List<Action<VovadazTreasureChest?>> m_OnChestLoadedAndInitialized = [];
    /// <summary>
    /// The wanted asset, set before its load ends, so that a repeated request does nothing and a
    /// late result can be recognised.
    /// </summary>
    private AssetInfo? m_PrefabAsset;
    private SceneObject? m_PrefabInstance;
    /// <summary>
    /// A count rather than a flag, since a second load can begin before the first has ended.
    /// </summary>
    private int m_LoadingChestCnt;

    public bool isLoadingChest => m_LoadingChestCnt > 0;

    public void UpdateVisibility() => RefreshPrefab(
        MapVovadazTreasureManager.Instance.IsCurrentClientLocation(uniqueId)
            ? VovadazTreasureManager.Instance.GetCurrentMapAsset()
            : null);

    /// <param name="assetInfo">Asset of the chest; null for none.</param>
    public void RefreshPrefab(AssetInfo? assetInfo)
    {
        if (assetInfo?.Path == m_PrefabAsset?.Path)
            return;
        if (m_PrefabInstance != null)
        {
            m_PrefabInstance.IsActive = false;
            m_PrefabInstance.Destroy();
            // Characters who were at the chest are free again.
            MapCharacterManager.Refresh();
        }
        (m_PrefabInstance, m_PrefabAsset) = (null, assetInfo);
        if (assetInfo is null)
            return;
        // Balanced by FinishLoading, which OnLoaded reaches whether or not the result is used.
        m_LoadingChestCnt++;
        DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
            assetInfo.Path,
            (path, template) =>
            {
                if (this != null)
                    OnLoaded(path, template);
            },
            instantiateIfPrefab: false);
    }

    public VovadazTreasureChest? GetChestInstance() =>
        m_PrefabInstance == null ? null : m_PrefabInstance.GetComponent<VovadazTreasureChest>();

    /// <param name="onComplete">Receives null when there is no chest at this location.</param>
    public void GetChestInstanceOrWaitUntilLoaded(Action<VovadazTreasureChest?> onComplete)
    {
        if (isLoadingChest)
        {
            m_OnChestLoadedAndInitialized.Add(onComplete);
            return;
        }
        var chest = GetChestInstance();
        if (chest == null)
            InvokeUtils.ProtectedInvoke(onComplete, null);
        else
            chest.WaitUntilLoaded(() => InvokeUtils.ProtectedInvoke(onComplete, chest));
    }

    protected override void Enabled()
    {
        MapVovadazTreasureManager.Instance.RegisterLocation(this);
        // The saved id may already be this one, and registering alone does not show the chest.
        UpdateVisibility();
    }

    /// <summary>
    /// The manager may already be gone, and must not be needed here.
    /// </summary>
    protected override void Disabled() => MapVovadazTreasureManager.InstanceOrNull?.UnregisterLocation(this);

    private void OnLoaded(AssetPath path, SceneObject? template)
    {
        // If asset A is replaced by B during loading, A's result no longer matches and is dropped.
        // If A is then wanted again, two results match, and the instance check keeps the second
        // from adding another chest.
        if (path == m_PrefabAsset?.Path && template != null && m_PrefabInstance == null)
        {
            m_PrefabInstance = template.CopyUnder(SceneObject);
            MapCharacterManager.Refresh();
            var chest = GetChestInstance();
            if (chest != null)
            {
                chest.WaitUntilLoaded(() => FinishLoading(chest));
                return;
            }
        }
        FinishLoading(GetChestInstance());
    }

    /// <summary>Notifies all waiting callbacks, even if loading has failed.</summary>
    private void FinishLoading(VovadazTreasureChest? chest)
    {
        m_LoadingChestCnt--;
        // Callers wait for the last load, as an earlier one may belong to a replaced asset.
        if (isLoadingChest)
            return;
        var waiting = m_OnChestLoadedAndInitialized.ToArray();
        m_OnChestLoadedAndInitialized.Clear();
        // The chest may have been destroyed while its digger was loading; callers then receive
        // null.
        foreach (var call in waiting)
            InvokeUtils.ProtectedInvoke(call, Live.Exists(chest) ? chest : null);
    }
}
