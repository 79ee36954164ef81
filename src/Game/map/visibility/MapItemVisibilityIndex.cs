using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Which looks of the town the player may not choose for now.</summary>
public sealed class MapItemVisibilityIndex : DataAsset
{
    public PerGroup[] groups = [];

    /// <param name="disabledMsg">The id of the text that says why; empty for none.</param>
    public MapItemVisibilitySettings.Status GetStatus(string groupName, string itemName, out string disabledMsg)
    {
        disabledMsg = "";
        var result = MapItemVisibilitySettings.Status.Normal;
        var settings = groups.Where(group => group.name == groupName).SelectMany(static group => group.items)
            .Where(item => item.name == itemName).SelectMany(static item => item.settings);
        foreach (var setting in settings.Select(static entry => entry.setting))
        {
            var status = setting.GetCurrentStatus(groupName, itemName);
            if (status == MapItemVisibilitySettings.Status.Hidden)
                return status;
            if (status != MapItemVisibilitySettings.Status.Disabled)
                continue;
            result = status;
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

    public sealed class Setting
    {
        /// <summary>For those who author it.</summary>
        public string name = "";

        public MapItemVisibilitySettings setting = new();
    }
}
