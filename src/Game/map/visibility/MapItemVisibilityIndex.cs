/*
 * Looks up whether a design can be chosen now. GetStatus gathers the settings of entries that
 * match both group and item name, asks each for its current status and returns the strictest:
 * Hidden before Disabled before Normal. A design without an entry is Normal.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Designs that the player temporarily cannot choose.</summary>
public sealed class MapItemVisibilityIndex : DataAsset
{
    public PerGroup[] groups = [];

    /// <param name="disabledMsg">Text id of the reason; empty for none.</param>
    public MapItemVisibilitySettings.Status GetStatus(string groupName, string itemName, out string disabledMsg)
    {
        disabledMsg = "";
        var result = MapItemVisibilitySettings.Status.Normal;
        // Entries with the same name are combined rather than the first one winning, so a design
        // may be listed more than once.
        var settings = groups.Where(group => group.name == groupName).SelectMany(static group => group.items)
            .Where(item => item.name == itemName).SelectMany(static item => item.settings);
        foreach (var setting in settings.Select(static entry => entry.setting))
        {
            var status = setting.GetCurrentStatus(groupName, itemName);
            // Nothing is stricter than Hidden, so the remaining settings need not be asked.
            if (status == MapItemVisibilitySettings.Status.Hidden)
                return status;
            if (status != MapItemVisibilitySettings.Status.Disabled)
                continue;
            result = status;
            // The first message that is not blank is kept. Two Disabled settings with the messages
            // "" and "A" give Disabled with "A", and a third with "B" changes nothing.
            if (string.IsNullOrWhiteSpace(disabledMsg))
                disabledMsg = setting.disabledPopupMsg;
        }
        return result;
    }

    public sealed class PerGroup
    {
        public string name = "";
        public PerItem[] items = [];
    }

    public sealed class PerItem
    {
        public string name = "";
        public Setting[] settings = [];
    }

    /// <summary>
    /// One rule for a design; several can apply to it at once, and GetStatus weighs them against
    /// each other.
    /// </summary>
    public sealed class Setting
    {
        /// <summary>Used for authoring only.</summary>
        public string name = "";

        public MapItemVisibilitySettings setting = new();
    }
}
