/*
 * Blocks the grid points within the bounding box of an agent's collider, on the layers of the
 * agent's mask. The grid converts the world rectangle to its own space and picks the points.
 * Running again for a collider at a new place adds points without freeing the earlier ones.
 */
using System.Diagnostics.CodeAnalysis;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Blocks grid points under furniture. They stay blocked when the furniture is removed.</summary>
public sealed class BlockNavGridSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    public static Rect GetRect(Box bounds) => new(bounds.Min.X, bounds.Min.Y, bounds.Size.X, bounds.Size.Y);

    public static bool Active([NotNullWhen(true)] Collider? collider) =>
        collider != null && collider.SceneObject.IsActiveInTree;

    /// <summary>
    /// An agent that gets its grid only later is handled then, because replacing NavGridAgent is a
    /// trigger too.
    /// </summary>
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(
            context,
            GameMatcher.Active.AddedOrRemoved(), GameMatcher.NavGridAgent.Added(), GameMatcher.Collider2D.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasNavGridAgent && entity.navGridAgent.navGrid != null
        && entity.hasCollider2D && Active(entity.collider2D.collider);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            var agent = entity.navGridAgent;
            agent.navGrid!.BlockLayersForWorldRectArea(
                agent.enabledBlockingLayersMask, GetRect(entity.collider2D.collider!.Bounds));
        }
    }
}
