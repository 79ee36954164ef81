namespace Marrowick.Game;

/// <remarks>In quick play the window first shows what the last shift has brought. A new dig leads to the chest.</remarks>
public sealed partial class LevelIntro
{
    private void ListenForDigs()
    {
        if (VovadazTreasureManager.Instance.IsInVovadazLevel())
            GameEventManager.AddObserver<BiscuitMeterStartedEvent>(OnBiscuitMeterStarted);
    }

    private void StopListeningForDigs()
    {
        GameEventManager.RemoveObserver<BiscuitMeterStartedEvent>(OnBiscuitMeterStarted);
        GameEventManager.RemoveObserver<DigMeterFinishedEvent>(OnDigMeterFinished);
    }

    private void OnBiscuitMeterStarted(GameEvent gameEvent)
    {
        FreezeScreen();
        GameEventManager.RemoveObserver<BiscuitMeterStartedEvent>(OnBiscuitMeterStarted);
        GameEventManager.AddObserver<DigMeterFinishedEvent>(OnDigMeterFinished);
    }

    private void OnDigMeterFinished(GameEvent gameEvent)
    {
        GameEventManager.RemoveObserver<DigMeterFinishedEvent>(OnDigMeterFinished);
        if (gameEvent is not DigMeterFinishedEvent { DidFillCompletely: true }
            || TutorialUtils.IsVovadazModeTutorialActive())
        {
            UnfreezeScreen();
            return;
        }
        var treasure = VovadazTreasureManager.Instance;
        treasure.ShowNextDigOnMap(isShown =>
        {
            if (isShown)
            {
                // The window went when the town came up.
                Selection.OnVenueClosed();
                return;
            }
            // What the player cannot see he gets all the same.
            if (treasure.IsDigIsReadyToClaim())
                treasure.ClaimDig(null);
            if (this != null)
                UnfreezeScreen();
        });
    }
}
