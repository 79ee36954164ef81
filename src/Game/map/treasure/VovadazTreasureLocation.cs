using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A place in town where the chest can lie.</summary>
public sealed class VovadazTreasureLocation : Component
{
    /// <summary>Under which the place is remembered.</summary>
    [Authored] internal string uniqueId = "";

    private readonly List<Action<VovadazTreasureChest?>> onChestLoadedAndInitialized = [];
    private AssetInfo? prefabAsset;
    private SceneObject? prefabInstance;
    private int loadingChestCnt;

    public bool isLoadingChest => loadingChestCnt > 0;

    public void UpdateVisibility() => RefreshPrefab(
        MapVovadazTreasureManager.Instance.IsCurrentClientLocation(uniqueId)
            ? VovadazTreasureManager.Instance.GetCurrentMapAsset()
            : null);

    /// <param name="assetInfo">The chest; null for none.</param>
    public void RefreshPrefab(AssetInfo? assetInfo)
    {
        if (assetInfo?.Path == prefabAsset?.Path)
            return;
        if (prefabInstance != null)
            prefabInstance.Destroy();
        (prefabInstance, prefabAsset) = (null, assetInfo);
        if (assetInfo is null)
            return;
        loadingChestCnt++;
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
        prefabInstance == null ? null : prefabInstance.GetComponent<VovadazTreasureChest>();

    /// <param name="onComplete">Hears of no chest when none lies here.</param>
    public void GetChestInstanceOrWaitUntilLoaded(Action<VovadazTreasureChest?> onComplete)
    {
        if (isLoadingChest)
        {
            onChestLoadedAndInitialized.Add(onComplete);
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
        UpdateVisibility();
    }

    protected override void Disabled() => MapVovadazTreasureManager.InstanceOrNull?.UnregisterLocation(this);

    private void OnLoaded(AssetPath path, SceneObject? template)
    {
        if (path == prefabAsset?.Path && template != null && prefabInstance == null)
        {
            prefabInstance = template.CopyUnder(SceneObject);
            var chest = GetChestInstance();
            if (chest != null)
            {
                chest.WaitUntilLoaded(() => FinishLoading(chest));
                return;
            }
        }
        FinishLoading(GetChestInstance());
    }

    /// <summary>Whoever waits hears also when nothing has come.</summary>
    private void FinishLoading(VovadazTreasureChest? chest)
    {
        loadingChestCnt--;
        if (isLoadingChest)
            return;
        var waiting = onChestLoadedAndInitialized.ToArray();
        onChestLoadedAndInitialized.Clear();
        foreach (var call in waiting)
            InvokeUtils.ProtectedInvoke(call, Live.Exists(chest) ? chest : null);
    }
}
