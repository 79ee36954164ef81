using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows what the store of a cooking event sells.</summary>
[Unbuilt("cooking")]
public class CookingStoreItemSlot : Component
{
    public virtual void PopulateForItem(CookingStoreItem item) { }
}
