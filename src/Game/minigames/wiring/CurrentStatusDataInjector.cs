/*
 * Subscribes each score, life and time receiver to each updater of the same kind. This happens in
 * Created, so a value sent out earlier does not reach the receivers through these links.
 */
namespace Marrowick.Game;

/// <summary>Connects the HUD to the score calculator.</summary>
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
