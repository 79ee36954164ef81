namespace Marrowick.Game;

/// <param name="previousMapItem">Id of the look shown before; negative for none.</param>
public sealed record MapQContent_SecretMenuMapReward_RewardData(MapItem mapItemReward, int previousMapItem);
