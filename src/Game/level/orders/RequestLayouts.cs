/*
 * Walks the layouts of a list entity with foreach, skipping ids whose entity is missing or has no
 * CustomerRequestLayoutAnimator. GetEnumerator returns a copy, so a loop advances its own m_Next.
 */
namespace Marrowick.Game;

/// <summary>Allocation-free enumeration of a list's layouts in order. A layout yields itself.</summary>
internal struct RequestLayouts(GameEntity? root, GameContext context)
{
    private int m_Next;

    public GameEntity Current { get; private set; } = null!;

    public readonly RequestLayouts GetEnumerator() => this;

    public bool MoveNext()
    {
        // Without a list, the first call tries the root itself and later ones end the loop. A null
        // root yields nothing.
        if (root is not { hasCustomerRequestLayoutList: true })
            return m_Next++ == 0 && TryTake(root);
        var ids = root.customerRequestLayoutList.layoutIds;
        while (m_Next < ids.Length)
        {
            if (TryTake(context.GetEntityWithId(ids[m_Next++])))
                return true;
        }
        return false;
    }

    private bool TryTake(GameEntity? layout)
    {
        Current = layout!;
        return layout is { hasCustomerRequestLayoutAnimator: true };
    }
}
