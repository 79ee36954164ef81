using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The entities of a level.</summary>
[ComponentTable(
    typeof(InventoryItemComponent),
    typeof(LevelConfigComponent),
    typeof(LevelStatsComponent),
    typeof(PlaySoundLoopComponent),
    typeof(VenueConfigComponent))]
public sealed partial class GameContext;
