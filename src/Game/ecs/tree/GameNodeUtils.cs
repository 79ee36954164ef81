/*
 * Changes the tree, in which each link is stored twice: as the parent id in the child's node and
 * as a child id in the parent's node. Add, Insert, Remove and Swap update both sides, detaching a
 * child before attaching it elsewhere. AddId, AddIds, InsertId, RemoveId and SetParentId write one
 * side only, so a caller must take care of the other. Each write goes through ReplaceNode with
 * both values, which is why the unchanged one is read and passed along.
 */
namespace Marrowick.Game;

/// <summary>
/// Tree of a level's entities: a table contains seats, a seat its guest. Stored as ids in <see cref="NodeComponent"/>.
/// Its arrays are replaced instead of modified, so that the tree may change during a traversal.
/// </summary>
public static partial class GameNodeUtils
{
    private const int NoParent = -1;

    /// <summary>Removes the child from its previous parent.</summary>
    public static void Add(GameEntity? parent, GameEntity? child, GameContext context) =>
        Insert(parent, child, int.MaxValue, context);

    public static void Add(GameEntity? parent, List<GameEntity> children, GameContext context)
    {
        if (children.Count <= 1)
        {
            // An empty list ends up here too and is reported by Insert as a null child.
            Add(parent, children.FirstOrDefault(), context);
            return;
        }
        if (parent is null)
        {
            DebugUtils.LogError("GameNodeUtils.Add: Expected parent was defined.");
            return;
        }
        // Must come before AddIds: for children already under this parent, a later removal would
        // take out the ids just added. Their parent ids are left alone because the last loop
        // overwrites them.
        foreach (var child in children)
            Remove(child, context, setParentNone: false);
        AddIds(parent, children.Select(child => child.id.value));
        foreach (var child in children)
            SetParentId(child, parent.id.value);
    }

    public static void Insert(GameEntity? parent, GameEntity? child, int index, GameContext context)
    {
        if (parent is null || child is null)
        {
            DebugUtils.LogError("GameNodeUtils.Add: Expected parent and child were defined.\n"
                + $"    parent={parent?.ToString() ?? "null"}\n    child={child?.ToString() ?? "null"}");
            return;
        }
        // InsertId ignores ids that are already present, so a child can only move within its
        // parent if it is removed first. The index counts without it: moving 7 to index 2 in 7, 8,
        // 9 gives 8, 9, 7.
        Remove(child, context, setParentNone: true);
        InsertId(parent, child.id.value, index);
        SetParentId(child, parent.id.value);
    }

    /// <returns>The previous parent.</returns>
    public static GameEntity? Remove(GameEntity? child, GameContext context, bool setParentNone = true)
    {
        // Read first, because clearing the child's parent id below would lose it.
        var parentId = ParentIdOf(child);
        if (parentId < 0)
            return null;
        if (setParentNone)
            SetParentId(child!, NoParent);
        var parent = context.GetEntityWithId(parentId);
        if (parent is not null)
            RemoveId(parent, child!.id.value);
        // Null if the parent's entity no longer exists, although the child has been detached by
        // then.
        return parent;
    }

    /// <summary>Removes the child from any depth below the root.</summary>
    public static void Remove(GameEntity root, GameEntity child, GameContext context)
    {
        // Searches the subtree for the id instead of relying on the parent id stored in the child.
        RemoveId(root, child.id.value, context);
        SetParentId(child, NoParent);
    }

    /// <summary>Exchanges the parents of two entities and sends each to the other's position.</summary>
    public static void Swap(GameEntity entity1, GameEntity entity2, GameContext context)
    {
        entity1.ReplaceDestination2D(0, GameTransformUtils.GetWorldPosition2d(entity2));
        entity2.ReplaceDestination2D(0, GameTransformUtils.GetWorldPosition2d(entity1));
        // Both are detached before either is attached, so these are the parents from before the
        // exchange. Add then puts each entity last among its new siblings.
        var (parent1, parent2) = (Remove(entity1, context), Remove(entity2, context));
        Add(parent2, entity1, context);
        Add(parent1, entity2, context);
    }

    public static void AddId(GameEntity nodeEntity, int childId) => InsertId(nodeEntity, childId, int.MaxValue);

    /// <summary>
    /// The union keeps existing ids in order and appends only new ones: 3, 4 with 4, 5 gives 3, 4,
    /// 5.
    /// </summary>
    public static void AddIds(GameEntity nodeEntity, IEnumerable<int> childIds) =>
        nodeEntity.ReplaceNode(ParentIdOf(nodeEntity), [.. ChildIdsOf(nodeEntity).Union(childIds)]);

    /// <summary>Does not move an id that is already a child.</summary>
    public static void InsertId(GameEntity nodeEntity, int childId, int index)
    {
        var ids = ChildIdsOf(nodeEntity).AsSpan();
        if (ids.Contains(childId))
            return;
        // Clamping turns int.MaxValue into an append and a negative index into the first place;
        // with three children, 9 becomes 3.
        var at = Math.Clamp(index, 0, ids.Length);
        nodeEntity.ReplaceNode(ParentIdOf(nodeEntity), [.. ids[..at], childId, .. ids[at..]]);
    }

    public static void RemoveId(GameEntity parent, int childId)
    {
        var ids = ChildIdsOf(parent).AsSpan();
        // An absent id causes no write. Removing 8 from 7, 8, 9 finds it at 1 and joins 7 with 9.
        if (ids.IndexOf(childId) is >= 0 and var at)
            parent.ReplaceNode(ParentIdOf(parent), [.. ids[..at], .. ids[(at + 1)..]]);
    }

    public static void RemoveId(GameEntity root, int childId, GameContext context)
    {
        // The child ids are read after this removal, so the search does not descend into the
        // removed child through this node.
        RemoveId(root, childId);
        foreach (var id in ChildIdsOf(root))
        {
            if (context.GetEntityWithId(id) is { } below)
                RemoveId(below, childId, context);
        }
    }

    public static void SetParentId(GameEntity child, int parentId)
    {
        // Avoids giving a node to an entity that has none merely to record that it has no parent.
        if (child.hasNode || parentId != NoParent)
            child.ReplaceNode(parentId, ChildIdsOf(child));
    }

    /// <summary>
    /// An entity without a node looks the same as a root: both give -1.
    /// </summary>
    private static int ParentIdOf(GameEntity? entity) => entity is { hasNode: true } ? entity.node.parentId : NoParent;

    private static int[] ChildIdsOf(GameEntity? entity) =>
        entity is { hasNode: true } ? entity.node.childrenIds ?? [] : [];
}
