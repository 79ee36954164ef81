namespace Marrowick.Game;

/// <summary>Hides a look from the player's choice, or keeps it back, as long as all of its conditions hold.</summary>
public sealed class MapItemVisibilitySettings
{
    public Status status = Status.Disabled;

    /// <summary>The id of the text that says why.</summary>
    public string disabledPopupMsg = "";

    /// <summary>A quest that must have begun. Empty for none.</summary>
    public string questRangeStart = "";

    /// <summary>A quest that must not be complete. Empty for none.</summary>
    public string questRangeEnd = "";

    public OwnershipStatus ownershipStatus;

    /// <summary>One of these tags must hold now. Empty for none.</summary>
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
