using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Quick play: the window first shows the result of the last shift. A finished dig leads to the treasure
/// chest.</remarks>
public sealed partial class LevelIntro
{
    private bool m_IsMeterMoving;

    /// <summary>Whether this blocks the input only until the result of the last shift has been shown.</summary>
    internal static bool IsMeterCover(SceneObject target)
    {
        var window = target.FindAbove<LevelIntro>();
        return window != null && window.m_IsMeterMoving && window.m_BlockRaycastOnPlay == target;
    }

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
        m_IsMeterMoving = true;
        if (VovadazTreasureManager.Instance.IsDigIsReadyToClaim())
            SceneNodeView.SetActive(m_PlayButton, false);
        GameEventManager.RemoveObserver<BiscuitMeterStartedEvent>(OnBiscuitMeterStarted);
        GameEventManager.AddObserver<DigMeterFinishedEvent>(OnDigMeterFinished);
    }

    private void OnDigMeterFinished(GameEvent gameEvent)
    {
        GameEventManager.RemoveObserver<DigMeterFinishedEvent>(OnDigMeterFinished);
        if (gameEvent is not DigMeterFinishedEvent { DidFillCompletely: true }
            || TutorialUtils.IsVovadazModeTutorialActive())
        {
            GoOnAfterMeter();
            return;
        }
        var treasure = VovadazTreasureManager.Instance;
        treasure.ShowNextDigOnMap(isShown =>
        {
            if (isShown)
            {
                // The window was closed because the town has loaded.
                Selection.OnVenueClosed();
                return;
            }
            // Claim the reward even if its screen could not be opened.
            if (treasure.IsDigIsReadyToClaim())
                treasure.ClaimDig(null);
            if (this != null)
                GoOnAfterMeter();
        });
    }

    private void GoOnAfterMeter()
    {
        UnfreezeScreen();
        UpdateEnergyBalanceDisplay();
    }
}
