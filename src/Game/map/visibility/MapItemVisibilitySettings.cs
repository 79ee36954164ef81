namespace Marrowick.Game;

/// <summary>Hides or disables a design while all conditions are met.</summary>
public sealed class MapItemVisibilitySettings
{
    public Status status = Status.Disabled;

    /// <summary>Text id of the reason.</summary>
    public string disabledPopupMsg = "";

    /// <summary>Quest that must have started. Empty for none.</summary>
    public string questRangeStart = "";

    /// <summary>Quest that must not be completed. Empty for none.</summary>
    public string questRangeEnd = "";

    public OwnershipStatus ownershipStatus;

    /// <summary>Tags of which at least one must be active. Empty for none.</summary>
    public string tagString = "";

    public enum Status
    {
        Normal,
        Hidden,
        Disabled,
    }

    public enum OwnershipStatus
    {
        Any,
        Owned,
        NotOwned,
    }

    public Status GetCurrentStatus(string mapGroupName, string mapItemName) =>
        IsInQuestRange() && IsOwnershipRight(mapGroupName, mapItemName)
            && (tagString.Length == 0 || TagUtils.AreAnyTagsActive(tagString, MapSceneManager.Instance.LatchedServerTime))
            ? status
            : Status.Normal;

    private static MapQuestState StateOf(string quest) => MapQuestStateManager.Instance.GetMapQuestState(quest);

    private bool IsInQuestRange() =>
        (string.IsNullOrWhiteSpace(questRangeStart) || StateOf(questRangeStart) != MapQuestState.Default)
        && (string.IsNullOrWhiteSpace(questRangeEnd) || StateOf(questRangeEnd) != MapQuestState.Complete);

    private bool IsOwnershipRight(string mapGroupName, string mapItemName)
    {
        if (ownershipStatus == OwnershipStatus.Any)
            return true;
        var groupId = MapManager.GetMapItemGroupIdFromName(mapGroupName);
        var isOwned = MapManager.IsGroupStateOwned(groupId, MapManager.GetMapItemIdFromName(groupId, mapItemName));
        return isOwned == (ownershipStatus == OwnershipStatus.Owned);
    }
}
