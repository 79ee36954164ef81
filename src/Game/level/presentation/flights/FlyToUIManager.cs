/*
 * Turns a reward into a handful of pooled pieces that fly along a shared path to a HUD element.
 * Emit asks the collector for the target's location, takes the piece and path assets from a table,
 * and gets a path manager that is kept for each target type. The path must have its way points and
 * its end before the pieces start, because the mover reads the curve count and first position as
 * soon as it is initialised. Each mover then reports its own arrival through OnReached.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sends rewards from a venue to the HUD, with a path for each target.</summary>
public sealed partial class FlyToUIManager : Component
{
    /// <summary>
    /// Integer division plus one means 0 to 2 points give 1 piece, 7 give 3, and 27 or more reach
    /// the limit of 10.
    /// </summary>
    private const int PointsPerPiece = 3;
    private const int MaxPieces = 10;
    /// <summary>
    /// Each piece draws its own random delay below this value times the number of pieces, so 10
    /// pieces start spread over half a second.
    /// </summary>
    private const float DelayPerPiece = 0.05f;

    private static readonly AssetPath s_Coin = new("bundle_common_ui", "FlyingCoin");

    private static readonly Dictionary<FlyToUIType, (AssetPath Piece, AssetPath Path)> s_Looks = new()
    {
        [FlyToUIType.COIN] = (s_Coin, AssetInBundle.InGame("flying_path_coin")),
        [FlyToUIType.HEART] = (AssetInBundle.InGame("flying_heart"), AssetInBundle.InGame("flying_path_heart")),
        [FlyToUIType.CUSTOMER] =
            (AssetInBundle.InGame("flying_customer_icon"), AssetInBundle.InGame("flying_path_customer")),
        [FlyToUIType.BRISKO] =
            (AssetInBundle.InGame("flying_brisko_points"), AssetInBundle.InGame("flying_path_brisko")),
        [FlyToUIType.PROJECT_POINT] = (s_Coin, AssetInBundle.InGame("flying_path_project_point")),
        [FlyToUIType.TRUCK_BUCK] =
            (AssetInBundle.kFlyingTruckBuckPath, AssetInBundle.kFlyingPathTruckBucksPath),
    };

    /// <summary>Path for the first requested target. Null for the component on the same object.</summary>
    public CurvePathManager? curvePathManager;

    private readonly Dictionary<FlyToTargetType, CurvePathManager> m_TargetPathManagers = [];

    /// <summary>Returns how many pieces fly for these points.</summary>
    public static int CountPieces(int points) => Math.Min(points / PointsPerPiece + 1, MaxPieces);

    /// <param name="count">Higher values create more pieces, from one to ten.</param>
    /// <param name="onComplete">Called for each piece that arrives.</param>
    /// <returns>False when nothing is flying.</returns>
    public bool Emit(
        GameContext context, FlyToTargetType targetType, FlyToUIType flyType, int count, Action? onComplete)
    {
        var collector = CollectToHUD.Find();
        if (collector == null || !s_Looks.TryGetValue(flyType, out var look)
            || !collector.GetTargetLocationByType(targetType, out var target, out var location))
            return false;
        // The template for project points depends on the current event, so it is looked up per
        // call instead of taken from the static table.
        var piecePath = flyType == FlyToUIType.PROJECT_POINT ? GetProjectPointPrefabPath() : look.Piece;
        var path = GetPathManager(targetType);
        // Way points are loaded from a pooled view only while the path has no root, so later calls
        // for the same target skip this.
        var template = path.HasRoot ? null : EntityAssetPoolerUtils.View(context.CreateEntity(), look.Path);
        if (template != null)
            path.LoadWayPoints(template);
        // Set on each call, since the path manager is reused while the location is looked up anew.
        path.EndAt(location);

        var pieces = CountPieces(count);
        for (var i = 0; i < pieces; i++)
        {
            var entity = context.CreateEntity();
            EntityAssetPoolerUtils.View(entity, piecePath);
            var mover = GameEntityLink.GetLinkedMonoBehaviour<CurvePathMovementController>(entity);
            if (mover == null)
            {
                EntityAssetPoolerUtils.Remove(entity);
                return false;
            }
            mover.Init(path, target, Runtime.Random.Range(0, pieces * DelayPerPiece), OnReached, onComplete);
        }
        return true;
    }

    /// <summary>
    /// Runs once per arriving piece, before that piece's onComplete.
    /// </summary>
    private static void OnReached(Transform? target)
    {
        ChangePlayerCurrencyEvent.Post();
        if (target != null)
            CollectToTarget.Greet(target);
    }

    private CurvePathManager GetPathManager(FlyToTargetType targetType)
    {
        if (m_TargetPathManagers.TryGetValue(targetType, out var path))
            return path;
        if (curvePathManager == null)
            curvePathManager = GetComponent<CurvePathManager>();
        // Only the first requested target can use the assigned or attached manager. Each later one
        // gets its own child object, so that different targets don't share way points.
        return m_TargetPathManagers[targetType] = m_TargetPathManagers.Count == 0 && curvePathManager != null
            ? curvePathManager
            : SceneObject.Create($"{targetType} Path", SceneObject).AddComponent<CurvePathManager>();
    }
}
