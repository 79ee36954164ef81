namespace Marrowick.Game;

/// <summary>The levels of what the player cooks with.</summary>
public sealed partial class PlayerDataController
{
    /// <summary>In place of a default level: the one that a supply has in the selected chapter from the start.</summary>
    public const int BaseLevelInChapter = int.MinValue;

    /// <param name="inVenue">Below 1 for the selected one.</param>
    public int GetSupplyLevel(int supplyId, int defaultLevel = BaseLevelInChapter, int inVenue = -1)
    {
        var selection = LevelSelectionController.Instance;
        if (defaultLevel == BaseLevelInChapter && StaticConfigController.Instance.GetSupplyById(supplyId) is { } supply)
            defaultLevel = supply.GetBaseLevel(selection.SelectedChapter?.Path ?? default);
        var venueId = inVenue < 1 ? selection.GetSelectedVenueId() : inVenue;
        return GetVenueProgress(venueId)?.supplies.GetValueOrDefault(supplyId)?.level ?? defaultLevel;
    }

    /// <summary>Coins for one of them.</summary>
    public int GetSupplyLevelPayout(int supplyId) =>
        StaticConfigController.Instance.GetSupplyById(supplyId)?.GetLevel(GetSupplyLevel(supplyId))?.payout ?? 0;
}
