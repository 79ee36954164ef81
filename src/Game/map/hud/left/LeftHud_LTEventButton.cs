/*
 * Shows an event's remaining time and opens the event on a tap. A tap sets a deadline in
 * m_WaitsUntil; OpenWhenPossible is tried at once and then on each frame until the town is free,
 * the deadline passes or the player leaves the map. OpenEventInst then picks the way to open by
 * the event's type. It is static and takes the instance, so it can be used without a button.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens an event while it is running.</summary>
public sealed class LeftHud_LTEventButton : MapHudItemView
{
    /// <summary>Seconds for which a tap is remembered while the town is still busy, such as after loading.</summary>
    private const float Patience = 3;

    [Authored] internal int m_EventId;
    [Authored] internal AssetRequirementSet[] m_AssetRequirements = [];
    [Authored] internal Label m_EventTimeLeftLabel;
    [Authored] internal string m_TapSound = "event:/sfx/general_ui/tap_generic_positive_3";

    private int m_LastEventSecondsLeft = -1;

    /// <summary>Real time until which the last tap waits for the town; 0 for none.</summary>
    private double m_WaitsUntil;

    /// <summary>
    /// Looked up for the current server time at each use, so it can turn null between two reads.
    /// </summary>
    private LTEventInstance? Instance =>
        LTEventManager.Instance.GetActiveInstanceForEventWithId(m_EventId, ServerTimeController.Instance.GetServerDateTime());

    public static void OpenEventInst(LTEventInstance? instance)
    {
        switch (instance?.ltEvent?.type)
        {
            // Reached when the instance or its event is null, as when the event ended while the
            // tap was waiting.
            case null:
                return;
            case LTEventType.cooking:
                CookingUtils.LoadLevelIntro(instance, null);
                return;
            case LTEventType.nip:
                LTEventUtils.SelectAndQueueNIPEventOpenOnMap(instance);
                return;
            case LTEventType.vve:
                // A start that is not possible is dropped here without a message; OpenWhenPossible
                // has waited for CanStartInteraction beforehand.
                if (LTEventManager.Instance.CanStartInteraction && LTEventManager.IsVVEFeatureAvailable())
                    LTEventUtils.SelectAndQueueVVEEventOpenOnMap(instance, null, comingFromMap: true);
                return;
            case var type:
                DebugUtils.LogError($"Unhandled LTEventType '{type}'!");
                return;
        }
    }

    public void OnTapped()
    {
        if (m_TapSound.Length > 0)
            AudioManager.Instance.PlaySound(m_TapSound);
        // Rewards may be on their way, which lead on to where the player wants to go.
        RewardsModal.KeepClick(Runtime.Input.Pointer.Position);
        WaitForTown();
    }

    protected override void Enabled() => ShowTimeLeft();

    protected override void Frame()
    {
        ShowTimeLeft();
        if (m_WaitsUntil > 0)
            OpenWhenPossible();
    }

    private void WaitForTown()
    {
        // A tap at real time 100 is kept until 103. Another tap starts the wait again.
        m_WaitsUntil = Runtime.Clock.RealTime + Patience;
        OpenWhenPossible();
    }

    private void OpenWhenPossible()
    {
        // The player has gone elsewhere, or waited too long.
        if (!SceneManager.Instance.IsOnlyLoadedScene(ScenePaths.kMap) || Runtime.Clock.RealTime > m_WaitsUntil)
        {
            m_WaitsUntil = 0;
            // During an interruption the tap is handed to MapHUD instead of being lost. When
            // WaitForTown is called back, it sets a fresh deadline.
            if (MapHUD.IsInterrupted && MapHUD.InstanceExists)
                MapHUD.Instance!.Hold(WaitForTown);
            return;
        }
        // The deadline stays set, so the next frame tries again. The interaction check applies to
        // vve events alone, as && binds tighter than ||.
        if (!ShouldAllowMapFeatureButtonTaps() || !AssetRequirementSet.AllLoaded(m_AssetRequirements, emptyDefault: true)
            || Instance is { ltEvent.type: LTEventType.vve } && !LTEventManager.Instance.CanStartInteraction)
            return;
        // Cleared before opening, or the next frame would open the event again.
        m_WaitsUntil = 0;
        RewardsModal.ForgetClick();
        OpenEventInst(Instance);
    }

    private void ShowTimeLeft()
    {
        // Rounded up, so 0.2 seconds left still count as 1. Without an active instance the result
        // is 0.
        var seconds = (int)Math.Ceiling(Instance?.GetTimeLeft(ServerTimeController.Instance.GetServerDateTime()) ?? 0);
        if (seconds == m_LastEventSecondsLeft)
            return;
        m_LastEventSecondsLeft = seconds;
        ShowTimeLeft(m_EventTimeLeftLabel, seconds);
    }
}
