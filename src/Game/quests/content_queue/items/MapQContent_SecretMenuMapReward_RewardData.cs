namespace Marrowick.Game;

/// <param name="previousMapItem">What its place showed before, by its id; below 0 for nothing.</param>
public sealed record MapQContent_SecretMenuMapReward_RewardData(MapItem mapItemReward, int previousMapItem);
