/*
 * Copies the display poses of changed entities to their scene objects. Execute gathers each
 * changed object with its descendants, sorts them by depth and pushes each node once. The order
 * matters, because moving a parent in the scene also moves the children below it.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Moves objects to the positions of their entities, together with descendants that have their own transform.
/// </summary>
public sealed class UpdateSceneTransformSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>
    /// Reused between runs and empty outside Execute.
    /// </summary>
    private readonly List<UpdateEntry> m_UpdateEntries = new(512);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Transform.Added(), GameMatcher.View.Added());

    protected override bool Filter(GameEntity entity) => entity.hasTransform && GameEntityLink.HasViewObject(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            Gather(entity.view.gameObject!, entity.view.gameObject!.AncestorCount);
        // Puts parents before children. A node gathered both for itself and for an ancestor gets
        // equal keys, so its entries become neighbours and the loop can skip the repeats.
        m_UpdateEntries.Sort(static (a, b) => (a.Depth, a.Node.Id).CompareTo((b.Depth, b.Node.Id)));
        Transform? last = null;
        foreach (var (entity, node, _) in m_UpdateEntries)
        {
            if (node != last)
                Push(entity, node);
            last = node;
        }
        m_UpdateEntries.Clear();
    }

    private static void Push(GameEntity entity, Transform node)
    {
        GameTransformUtils.GetWorldDisplayTransformForEntity(
            entity, node, out var position, out var scale, out var degrees);
        // What the ancestors contribute to the scale: world 6 with local 2 gives 3, so a wanted 12
        // needs local 4. OrOne replaces 0 and 0 / 0 by 1.
        var above = node.Scale / node.LocalScale;
        node.Position = position;
        node.LocalScale = scale / new Vector3(OrOne(above.X), OrOne(above.Y), OrOne(above.Z));
        node.Angles = new Vector3(0, 0, degrees);

        static float OrOne(float ratio) => float.IsNaN(ratio) || ratio == 0 ? 1 : ratio;
    }

    private void Gather(SceneObject gameObject, int depth)
    {
        if (GameEntityLink.GetLinkedEntity(gameObject) is { hasTransform: true } entity)
            m_UpdateEntries.Add(new UpdateEntry(entity, gameObject.Transform, depth));
        // Objects without a transform are not updated themselves, but their children are still
        // visited.
        for (var i = 0; i < gameObject.Children.Count; i++)
            Gather(gameObject.Children[i], depth + 1);
    }

    private readonly record struct UpdateEntry(GameEntity Entity, Transform Node, int Depth);
}
