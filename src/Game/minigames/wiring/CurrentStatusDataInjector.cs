namespace Marrowick.Game;

/// <summary>Lets the screen show what the keeper of the score knows.</summary>
public sealed class CurrentStatusDataInjector : AMiniGameInjector
{
    protected override void Created()
    {
        Connect<IMGScoreUpdater, IMGScoreReceiver>(
            static (updater, receiver) => updater.UpdateScore += receiver.UpdateScoreText);
        Connect<IMGLifeUpdater, IMGLifeReceiver>(
            static (updater, receiver) => updater.UpdateLife += receiver.UpdateLifeCountText);
        Connect<IMGTimeUpdater, IMGTimeReceiver>(
            static (updater, receiver) => updater.UpdateTimer += receiver.UpdateTimerUI);
    }
}
