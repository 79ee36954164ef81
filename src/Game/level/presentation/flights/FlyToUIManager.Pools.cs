using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What only some levels let fly, and trials for those who draw a path.</summary>
public sealed partial class FlyToUIManager
{
    /// <summary>For the trial.</summary>
    public SceneObject? emitPrefab;

    /// <summary>Each event has its own points; without one they look like coins.</summary>
    public static AssetPath GetProjectPointPrefabPath() =>
        LTEventUtils.GetCurrentEvent()?.GetPPFlyingPrefab()?.Path ?? s_Coin;

    public static AssetPath GetProjectPointPath() => s_Looks[FlyToUIType.PROJECT_POINT].Path;

    public static void PoolFlyingTruckBuck(AssetPooler assetPooler)
    {
        assetPooler.PoolAsync(AssetInBundle.kFlyingTruckBuckPath, 1);
        assetPooler.PoolAsync(AssetInBundle.kFlyingPathTruckBucksPath, 1);
    }

    public static void PoolProjectPoints(int minClones)
    {
        EntityAssetPoolerUtils.TryPoolAsync(GetProjectPointPath(), minClones);
        EntityAssetPoolerUtils.TryPoolAsync(GetProjectPointPrefabPath(), minClones);
    }

    /// <summary>One piece flies along the path of coins, as that stands.</summary>
    public void TestEmit()
    {
        if (emitPrefab == null)
            return;
        var mover = emitPrefab.CopyUnder(SceneObject).GetComponent<CurvePathMovementController>();
        if (mover != null)
            mover.Init(GetPathManager(FlyToTargetType.Coin), null, 0, null, null);
    }

    public void LoadTestWayPoints() => GetPathManager(FlyToTargetType.Coin).LoadWayPoints();
}
