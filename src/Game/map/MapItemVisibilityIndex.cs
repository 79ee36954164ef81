using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Which looks of the town the player may not choose for now. All are free so far.</summary>
public sealed class MapItemVisibilityIndex : DataAsset
{
    [Unbuilt("town")]
    public MapItemVisibilitySettings.Status GetStatus(string groupName, string itemName, out string disabledMsg)
    {
        disabledMsg = "";
        return MapItemVisibilitySettings.Status.Normal;
    }
}
