using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells what a chest may hold.</summary>
[Unbuilt("upgrades")]
public sealed class GachaInfoModal : Component
{
    [Authored] internal Animator? m_InfoTrayAnimator;
    internal bool m_InfoTrayDisplaying;

    public void Populate(
        StorePackage package, string tileName, int venueId, Action<IReadOnlyList<ItemQuantity>>? successCallback) { }
}
