namespace Marrowick.Game;

/// <summary>How far the player has brought his dishes.</summary>
public sealed partial class PlayerDataController
{
    /// <summary>As a default level: the one that a supply begins with in the selected chapter.</summary>
    public const int BaseLevelInChapter = int.MinValue;

    /// <param name="inVenue">0: the selected one.</param>
    public int GetSupplyLevel(int supplyId, int defaultLevel = BaseLevelInChapter, int inVenue = 0)
    {
        var selection = LevelSelectionController.Instance;
        var supply = StaticConfigController.Instance.GetSupplyById(supplyId);
        if (defaultLevel == BaseLevelInChapter && supply is not null)
            defaultLevel = supply.GetBaseLevel(selection.SelectedChapter?.Path ?? default);
        if (GetVenueProgress(inVenue > 0 ? inVenue : selection.GetSelectedVenueId()) is not { } venue)
            return defaultLevel;
        return supply is { composition.Length: > 0 }
            ? GetComposedLevel(supply, defaultLevel)
            : venue.supplies.GetValueOrDefault(supplyId)?.level ?? defaultLevel;
    }

    /// <summary>What a guest pays for it, at its present level.</summary>
    public int GetSupplyLevelPayout(int supplyId) =>
        StaticConfigController.Instance.GetSupplyById(supplyId)?.GetLevel(GetSupplyLevel(supplyId))?.payout ?? 0;

    /// <summary>Each mix of the levels of its parts is a level of its own.</summary>
    private int GetComposedLevel(Supply supply, int defaultLevel)
    {
        var (level, weight) = (1, 1);
        foreach (var part in supply.composition)
        {
            level += (GetSupplyLevel(part, defaultLevel) - 1) * weight;
            weight *= StaticConfigController.Instance.GetSupplyById(part)?.levels.Count ?? 1;
        }
        return supply.levels.ContainsKey(level) ? level : 1;
    }
}
