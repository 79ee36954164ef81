using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pools needed only by some levels, and a test for authoring paths.</summary>
public sealed partial class FlyToUIManager
{
    /// <summary>Used by the test only.</summary>
    public SceneObject? emitPrefab;

    /// <summary>Returns the template for the event's points, or that of coins if there is no event.</summary>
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

    /// <summary>Sends one piece along the path of coins.</summary>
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
