namespace Marrowick.Game;

/// <summary>Messages of the maker that come up in town. There are none on this machine.</summary>
[Unbuilt("modules")]
public sealed class SwrveMapContentManager : ASingleton<SwrveMapContentManager>
{
    public void QueuePlacementEvent(string placementEvent) { }
}
