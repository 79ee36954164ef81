/*
 * Rewrites the label with the formatted number from LevelStatsUpdated events, which it observes
 * from Started until Destroyed; until the first one arrives it leaves the authored text alone.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Number of guests served in this shift.</summary>
public sealed class ServedGuestsText : Component
{
    [Authored] internal Label m_Text = null!;

    protected override void Started() => GameEventManager.AddObserver<LevelStatsUpdated>(OnLevelStatsUpdated);

    protected override void Destroyed() => GameEventManager.RemoveObserver<LevelStatsUpdated>(OnLevelStatsUpdated);

    private void OnLevelStatsUpdated(GameEvent gameEvent) =>
        m_Text.Text = StringUtils.FormatNumber(((LevelStatsUpdated)gameEvent).LevelStats.customersServed);
}
