/*
 * Searches and walks the tree by resolving the child and parent ids stored in nodes through the
 * context. Downward searches recurse over ChildIdsOf, and upward ones step with Above until they
 * match or run out of parents. Lookups through GetNewNode log an id whose entity is gone, while
 * the FindFirst overloads and HasMinChildren look ids up directly and stay silent. FindAndMap and
 * VisitBottomUp first collect their entities in a pooled list, which they hand back when done.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

// Traversals are depth first, start with the root and skip missing nodes.
public static partial class GameNodeUtils
{
    /// <summary>
    /// Accepts every entity, so that Find collects a whole subtree, as VisitBottomUp needs.
    /// </summary>
    public static readonly Func<GameEntity, bool> s_Exists = static _ => true;

    private static ListPool<GameEntity> Lists => ListPool<GameEntity>.SharedInstance;

    /// <summary>
    /// Looks the parent id up without checking it first: an entity without a parent passes -1 to
    /// the context. Unlike Above, it logs nothing when the lookup fails.
    /// </summary>
    public static GameEntity? GetParent(GameEntity? entity, GameContext context) =>
        context.GetEntityWithId(ParentIdOf(entity));

    /// <summary>
    /// The list is new on each call and belongs to the caller. It can be shorter than the stored
    /// ids, because missing children are logged and left out.
    /// </summary>
    public static List<GameEntity> GetChildren(GameEntity? root, GameContext context)
    {
        var children = new List<GameEntity>();
        foreach (var id in ChildIdsOf(root))
        {
            if (GetNewNode(id, context) is { } child)
                children.Add(child);
        }
        return children;
    }

    /// <summary>Returns false if any child no longer exists.</summary>
    public static bool HasMinChildren(GameEntity? parentEntity, int minChildren, GameContext context)
    {
        var ids = ChildIdsOf(parentEntity);
        foreach (var id in ids)
        {
            // Existence is checked before the count, so one missing child fails the test even if
            // enough others remain: with ids 4, 5, 6 and 5 gone, a minimum of 2 gives false.
            if (context.GetEntityWithId(id) is null)
                return false;
        }
        // An entity without a node fails even for a minimum of 0.
        return parentEntity is { hasNode: true } && ids.Length >= minChildren;
    }

    /// <summary>
    /// Appends to foundNodes without clearing it, so results of several searches can be gathered in
    /// one list.
    /// </summary>
    public static void Find(
        GameEntity? root, GameContext context, Func<GameEntity, bool> isIncludedPredicate, List<GameEntity> foundNodes)
    {
        if (root is null)
            return;
        if (isIncludedPredicate(root))
            foundNodes.Add(root);
        // Children are searched even if their parent was rejected; the predicate filters results
        // but does not prune branches.
        foreach (var id in ChildIdsOf(root))
            Find(GetNewNode(id, context), context, isIncludedPredicate, foundNodes);
    }

    public static List<GameEntity> FindAlloc(GameEntity? root, GameContext context, Func<GameEntity, bool> isIncluded)
    {
        var found = new List<GameEntity>();
        Find(root, context, isIncluded, found);
        return found;
    }

    /// <summary>
    /// The search is finished before the first entity is mapped, so entityToDataFunc cannot change
    /// which entities are found.
    /// </summary>
    public static void FindAndMap<T>(
        GameEntity? root, GameContext context, Func<GameEntity, bool> isIncludedPredicate,
        Func<GameEntity, T> entityToDataFunc, List<T> foundData)
    {
        var found = Lists.Take();
        Find(root, context, isIncludedPredicate, found);
        foreach (var entity in found)
            foundData.Add(entityToDataFunc(entity));
        Lists.Return(found);
    }

    /// <summary>Includes the root.</summary>
    public static int NumChildrenFound(
        GameEntity? root, GameContext context, Func<GameEntity, bool> isIncludedPredicate)
    {
        if (root is null)
            return 0;
        // Each call counts its own node and adds the totals of its children: a table with two
        // seats and one guest gives 1 + 2 + 1 = 4 for s_Exists.
        var count = isIncludedPredicate(root) ? 1 : 0;
        foreach (var id in ChildIdsOf(root))
            count += NumChildrenFound(GetNewNode(id, context), context, isIncludedPredicate);
        return count;
    }

    /// <summary>
    /// The exclusion holds for this root only, as the recursion through the id overload leaves
    /// excludeRoot false. The predicate is still called on an excluded root. A null root has no
    /// child ids and so gives null.
    /// </summary>
    public static GameEntity? FindFirst(
        GameEntity? root, GameContext context, Func<GameEntity, bool> matchesCondPredicate, bool excludeRoot = false) =>
        root is not null && matchesCondPredicate(root) && !excludeRoot
            ? root
            : FindFirst(ChildIdsOf(root), context, matchesCondPredicate);

    /// <summary>
    /// Finishes the subtree of one id before trying the next, so a deep match under the first id
    /// wins over a later id that matches itself. Missing entities are passed over.
    /// </summary>
    public static GameEntity? FindFirst(int[] rootIds, GameContext context, Func<GameEntity, bool> matchesCondPredicate)
    {
        foreach (var id in rootIds)
        {
            if (FindFirst(context.GetEntityWithId(id), context, matchesCondPredicate) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Passes an argument to the condition, which then needs no closure. For searches in every frame.</summary>
    public static GameEntity? FindFirst<T>(
        GameEntity? root, GameContext context, T argument, Func<GameEntity, T, bool> matches)
    {
        // A null root and a match leave by the same return: the first gives null, the second the
        // entity found.
        if (root is null || matches(root, argument))
            return root;
        foreach (var id in ChildIdsOf(root))
        {
            if (FindFirst(context.GetEntityWithId(id), context, argument, matches) is { } found)
                return found;
        }
        return null;
    }

    public static bool FoundAny(GameEntity? root, GameContext context, Func<GameEntity, bool> matchesCondPredicate) =>
        FindFirst(root, context, matchesCondPredicate) is not null;

    /// <summary>Returns the entity itself or its nearest matching ancestor.</summary>
    public static GameEntity? FindInParents(
        GameEntity? child, GameContext context, Func<GameEntity, bool> isIncludedPredicate)
    {
        // Ends at the first match or, past the topmost node, with null.
        while (child is not null && !isIncludedPredicate(child))
            child = Above(child, context);
        return child;
    }

    /// <summary>Searches the entity's descendants, then its parent's, and so on upwards.</summary>
    public static GameEntity? FindFirstCousin(
        GameEntity? root, GameContext context, Func<GameEntity, bool> matchesCondPredicate)
    {
        // Every round searches the whole subtree of the current node, including that node and the
        // branch it came from. A match under a near ancestor is therefore found before one that
        // shares only a more distant ancestor.
        for (; root is not null; root = Above(root, context))
        {
            if (FindFirst(root, context, matchesCondPredicate) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Includes the entity's own id.</summary>
    public static bool FoundAnyParentWithId(GameEntity? descendant, GameContext context, int possibleAncestorId)
    {
        while (descendant is { hasId: true } && descendant.id.value != possibleAncestorId)
            descendant = Above(descendant, context);
        // The loop stops early only on a match; otherwise it runs until there is no entity or one
        // without an id. Having an id at this point therefore means that the ancestor was found.
        return descendant is { hasId: true };
    }

    /// <summary>
    /// Climbs from the descendant once for each root instead of searching the subtrees. A root
    /// contains itself, and an unknown descendant is logged and gives false.
    /// </summary>
    public static bool Contains(int[] rootIds, GameContext context, int possibleDescendantId)
    {
        var descendant = GetNewNode(possibleDescendantId, context);
        foreach (var id in rootIds)
        {
            if (FoundAnyParentWithId(descendant, context, id))
                return true;
        }
        return false;
    }

    /// <summary>Searches the ancestors in the entity tree, then those in the scene.</summary>
    public static GameEntity? FindEntityOrSceneParent(
        GameEntity? entity, GameContext context, Func<GameEntity, bool> condition) =>
        FindInParents(entity, context, condition)
        ?? FindLinkedSceneParent(GameEntityLink.GetLinkedGameObject(entity), condition);

    public static GameEntity? FindLinkedSceneParent(SceneObject? gameObject, Func<GameEntity, bool> condition)
    {
        // Starts with the object itself and passes over objects that have no linked entity.
        for (; gameObject != null; gameObject = gameObject.Parent)
        {
            if (GameEntityLink.GetLinkedEntity(gameObject) is { } entity && condition(entity))
                return entity;
        }
        return null;
    }

    public static void Visit(GameEntity? root, GameContext context, Action<GameEntity> onVisit)
    {
        if (root is null)
            return;
        // The visitor runs before the child ids are read, so children it adds to or removes from
        // this node are taken into account. Once the loop has begun it keeps to the array it read,
        // even if a visit to a child replaces it.
        onVisit(root);
        foreach (var id in ChildIdsOf(root))
            Visit(GetNewNode(id, context), context, onVisit);
    }

    /// <summary>Visits children before their parents; the visitor may modify the tree.</summary>
    public static void VisitBottomUp(GameEntity? root, GameContext context, Action<GameEntity> onVisit)
    {
        var found = Lists.Take();
        Find(root, context, s_Exists, found);
        // Find puts parents before their descendants, so walking backwards reverses that: for A
        // with children B and C, and D below B, it finds A, B, D, C and visits C, D, B, A. As the
        // list is complete beforehand, the visitor cannot disturb the walk.
        for (var i = found.Count - 1; i >= 0; i--)
            onVisit(found[i]);
        Lists.Return(found);
    }

    /// <summary>
    /// Negative ids are not looked up, so reaching the top of the tree logs no error, whereas a
    /// stored parent that no longer exists does.
    /// </summary>
    private static GameEntity? Above(GameEntity entity, GameContext context) =>
        ParentIdOf(entity) is >= 0 and var id ? GetNewNode(id, context) : null;

    /// <summary>
    /// Reports a missing entity but still returns null, which callers treat as the end of that
    /// branch.
    /// </summary>
    private static GameEntity? GetNewNode(int id, GameContext context)
    {
        var entity = context.GetEntityWithId(id);
        if (entity is null)
            DebugUtils.LogError($"Expected newChild not to be null.  ID: {id}");
        return entity;
    }
}
