/*
 * Reacts to a new Destination2D and stores the Path2D that FollowPath2DSystem walks along.
 * Generate chooses between a straight line and a grid search by FindPath, and SetPath stores
 * either result. A path finder is created at the first use of a grid and kept until TearDown. The
 * temporary lists are shared by all searches, so their content must be used before the next one.
 */
using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Finds the path to a new target. Characters without a grid walk straight; if there is no path, the target is dropped.
/// </summary>
public sealed class GeneratePath2DSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), ITearDownSystem
{
    /// <summary>
    /// A squared distance, so it stands for 0.01 units.
    /// </summary>
    private const float ThereAlreadySquared = 0.0001f;

    private readonly Dictionary<NavGrid, NavGridPathFinder> m_PathFinders = [];
    private readonly List<NavGridPos> m_TmpPath = [];
    private readonly List<Vector2> m_TmpCandidates = [];

    public void TearDown() => m_PathFinders.Clear();

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Destination2D.Added());

    protected override bool Filter(GameEntity entity) => entity.hasDestination2D;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            Generate(entity);
    }

    private static void SetPath(GameEntity mover, Vector2[] worldPoints, int index)
    {
        // Converts the array in place, since walking compares the points with the mover's local
        // position.
        foreach (ref var point in worldPoints.AsSpan())
            point = GameTransformUtils.MakeWorldPosition2dLocalFor(mover, point);
        mover.ReplacePath2D(worldPoints);
        mover.ReplacePath2DIndex(index);
    }

    private void Generate(GameEntity mover)
    {
        var (start, target) = (GameTransformUtils.GetWorldPosition2d(mover), mover.destination2D.worldPosition2d);
        var grid = mover.hasNavGridAgent ? mover.navGridAgent.navGrid : null;
        // Index 1 skips the start, where the mover already stands. A mover that is already there
        // gets a path too, so that its arrival is processed like any other.
        if (grid == null || Vector2.DistanceSquared(start, target) < ThereAlreadySquared)
            SetPath(mover, [start, target], 1);
        else if (FindPath(mover, grid, start))
            SetPath(mover, [.. m_TmpPath.Select(point => point.Position2d)], 0);
        else
            DestinationUtils.Remove(mover);
    }

    private bool FindPath(GameEntity mover, NavGrid grid, Vector2 start)
    {
        if (!m_PathFinders.TryGetValue(grid, out var finder))
            m_PathFinders[grid] = finder = new NavGridPathFinder(grid);
        var (target, mask) = (mover.destination2D, mover.navGridAgent.enabledBlockingLayersMask);
        m_TmpCandidates.Clear();
        WaypointUtils.FindWorldDestinations(contexts.game.GetEntityWithId(target.entityId), mask, m_TmpCandidates);
        // The position picked earlier joins the waypoints of the target entity, so the search has
        // at least one candidate even if the entity yields none.
        m_TmpCandidates.Add(target.worldPosition2d);
        m_TmpPath.Clear();
        return finder.FindAnyWorldPath(start, m_TmpCandidates, mask, m_TmpPath);
    }
}
