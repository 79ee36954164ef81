namespace Marrowick.Game;

/// <summary>Lets the keeper of the score hear of what happens in the game.</summary>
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
