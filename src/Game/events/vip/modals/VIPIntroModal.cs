/*
 * Introduces the VIP levels with a text and a countdown, and opens the level screen if the player
 * chooses to play. Both buttons record the choice and then use the base class's dismissal; End
 * acts on it once the outro is over.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Announces the VIP levels and leads to them.</summary>
public sealed class VIPIntroModal : AVIPGuideModal
{
    [Authored] internal Label m_BodyText;
    [Authored] internal string m_VIPBodyTextEventStringLocId = "";
    [Authored] internal string m_VIPBodyTextLevelStringLocId = "";
    [Authored] internal MarrowickUITimer m_Timer;

    /// <summary>
    /// Stays false when the back key closes the window, since that calls DismissModal without a
    /// choice.
    /// </summary>
    private bool m_OpensLevels;

    /// <param name="onComplete">Called with whether the window is shown.</param>
    public static void Show(Action<bool>? onComplete) => SceneManager.Instance.PushScene(
        ScenePaths.kVIPIntroModal,
        _ => InvokeUtils.ProtectedInvoke(onComplete, true),
        _ => InvokeUtils.ProtectedInvoke(onComplete, false));

    public void OnPlayButtonPressed() => DismissModal(openVIPIntro: true);

    public void OnDismissButtonPressed() => DismissModal(openVIPIntro: false);

    public void DismissModal(bool openVIPIntro)
    {
        // Checked before the choice is stored, so a later press during the outro cannot change it.
        if (m_Dismissing)
            return;
        m_OpensLevels = openVIPIntro;
        DismissModal();
    }

    protected override void Started()
    {
        VIPBodyTexts.Write(m_BodyText, m_VIPBodyTextEventStringLocId, m_VIPBodyTextLevelStringLocId);
        // A permanent session has no event period, so the timer gets 0.
        m_Timer.PopulateDurationInSeconds(
            VIPManager.Instance.GetEventTimeLeft(ServerTimeController.Instance.GetServerDateTime()));
        base.Started();
    }

    /// <summary>Pauses other popups until the levels are open.</summary>
    private protected override void End()
    {
        VIPLevelIntro.MarkViewed();
        Pause(true);
        // The level screen opens only after this scene is gone. Each branch must lift the pause,
        // or the map queue would stay blocked by this source.
        LeaveScene(isGone =>
        {
            if (isGone && m_OpensLevels)
                VIPLevelIntro.Open(_ => Pause(false));
            else
                Pause(false);
        });
    }

    private static void Pause(bool isPaused)
    {
        const MapQueuePauseSource source = MapQueuePauseSource.VIPIntroModalDismiss;
        var queue = MapContentQueue.Instance;
        if (queue == null)
            return;
        if (isPaused)
            queue.Pause(source);
        else
            queue.Unpause(source);
    }
}
