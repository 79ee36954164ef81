namespace Marrowick.Game;

/// <summary>
/// The tree of a level's entities: a table holds its seats, a seat its guest. It is kept as ids in
/// <see cref="NodeComponent"/>, whose arrays are replaced and never changed, so that a walk is not disturbed.
/// </summary>
public static partial class GameNodeUtils
{
    private const int NoParent = -1;

    /// <summary>The child leaves the parent that it had.</summary>
    public static void Add(GameEntity? parent, GameEntity? child, GameContext context) =>
        Insert(parent, child, int.MaxValue, context);

    public static void Add(GameEntity? parent, List<GameEntity> children, GameContext context)
    {
        if (children.Count <= 1)
        {
            Add(parent, children.FirstOrDefault(), context);
            return;
        }
        if (parent is null)
        {
            DebugUtils.LogError("GameNodeUtils.Add: Expected parent was defined.");
            return;
        }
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
        Remove(child, context, setParentNone: true);
        InsertId(parent, child.id.value, index);
        SetParentId(child, parent.id.value);
    }

    /// <returns>The parent that it had.</returns>
    public static GameEntity? Remove(GameEntity? child, GameContext context, bool setParentNone = true)
    {
        var parentId = ParentIdOf(child);
        if (parentId < 0)
            return null;
        if (setParentNone)
            SetParentId(child!, NoParent);
        var parent = context.GetEntityWithId(parentId);
        if (parent is not null)
            RemoveId(parent, child!.id.value);
        return parent;
    }

    /// <summary>Wherever below the root it hangs.</summary>
    public static void Remove(GameEntity root, GameEntity child, GameContext context)
    {
        RemoveId(root, child.id.value, context);
        SetParentId(child, NoParent);
    }

    /// <summary>Each gets the parent of the other and sets out for where the other is.</summary>
    public static void Swap(GameEntity entity1, GameEntity entity2, GameContext context)
    {
        entity1.ReplaceDestination2D(0, GameTransformUtils.GetWorldPosition2d(entity2));
        entity2.ReplaceDestination2D(0, GameTransformUtils.GetWorldPosition2d(entity1));
        var (parent1, parent2) = (Remove(entity1, context), Remove(entity2, context));
        Add(parent2, entity1, context);
        Add(parent1, entity2, context);
    }

    public static void AddId(GameEntity nodeEntity, int childId) => InsertId(nodeEntity, childId, int.MaxValue);

    public static void AddIds(GameEntity nodeEntity, IEnumerable<int> childIds) =>
        nodeEntity.ReplaceNode(ParentIdOf(nodeEntity), [.. ChildIdsOf(nodeEntity).Union(childIds)]);

    /// <summary>An id that is there already keeps its place.</summary>
    public static void InsertId(GameEntity nodeEntity, int childId, int index)
    {
        var ids = ChildIdsOf(nodeEntity).AsSpan();
        if (ids.Contains(childId))
            return;
        var at = Math.Clamp(index, 0, ids.Length);
        nodeEntity.ReplaceNode(ParentIdOf(nodeEntity), [.. ids[..at], childId, .. ids[at..]]);
    }

    public static void RemoveId(GameEntity parent, int childId)
    {
        var ids = ChildIdsOf(parent).AsSpan();
        if (ids.IndexOf(childId) is >= 0 and var at)
            parent.ReplaceNode(ParentIdOf(parent), [.. ids[..at], .. ids[(at + 1)..]]);
    }

    public static void RemoveId(GameEntity root, int childId, GameContext context)
    {
        RemoveId(root, childId);
        foreach (var id in ChildIdsOf(root))
        {
            if (context.GetEntityWithId(id) is { } below)
                RemoveId(below, childId, context);
        }
    }

    public static void SetParentId(GameEntity child, int parentId)
    {
        if (child.hasNode || parentId != NoParent)
            child.ReplaceNode(parentId, ChildIdsOf(child));
    }

    private static int ParentIdOf(GameEntity? entity) => entity is { hasNode: true } ? entity.node.parentId : NoParent;

    private static int[] ChildIdsOf(GameEntity? entity) =>
        entity is { hasNode: true } ? entity.node.childrenIds ?? [] : [];
}
