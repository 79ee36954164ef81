using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Where the player chooses what is built in town.</summary>
[Unbuilt("town")]
public sealed class MapCatalogModal : Component
{
    /// <param name="deepLinkCategory">What to begin with; an item comes before it.</param>
    /// <param name="onComplete">Whether it is open.</param>
    public static void Show(
        MapCategory? deepLinkCategory, MapItem? deepLinkMapItem, Action<bool>? onComplete = null) =>
        InvokeUtils.ProtectedInvoke(onComplete, false);
}
