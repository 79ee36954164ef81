/*
 * Leads points, lost lives and new times from their triggers to the updaters, which do the
 * calculation. CurrentStatusDataInjector connects the updaters' own events to the receivers, which
 * completes the chain.
 */
namespace Marrowick.Game;

/// <summary>Connects the score calculator to the events of the game.</summary>
public sealed class GameDataUpdateInjector : AMiniGameInjector
{
    protected override void Created()
    {
        Connect<IMGScoreUpdateTrigger, IMGScoreUpdater>(
            static (trigger, updater) => trigger.UpdateScore += updater.CalculateScore);
        Connect<IMGLifeUpdateTrigger, IMGLifeUpdater>(
            static (trigger, updater) => trigger.UpdateLife += updater.CalculateLife);
        Connect<IMGTimeUpdateTrigger, IMGTimeUpdater>(
            static (trigger, updater) => trigger.UpdateTime += updater.CalculateTime);
    }
}
