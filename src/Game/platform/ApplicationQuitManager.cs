/*
 * Turns the engine's focus, pause and quit callbacks into events for other code. On loss of focus
 * and on pause, the notifications are scheduled before the event is raised. The object is kept
 * across scene changes, so subscribers do not lose it with a scene.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tracks when the player leaves and returns, and schedules reminders whenever they leave.</summary>
public sealed class ApplicationQuitManager : SingletonBehaviour<ApplicationQuitManager>
{
    /// <summary>
    /// True from Paused until Resumed. Loss of focus alone does not set it, so quitting after that
    /// schedules again.
    /// </summary>
    private bool m_IsPaused;

    public event Action? OnQuit;
    public event Action? OnFocusGained;
    public event Action? OnFocusLost;
    public event Action? OnPaused;
    public event Action? OnResumed;

    protected override void Created()
    {
        base.Created();
        Runtime.Scenes.MakeSurvivor(SceneObject);
    }

    public void ScheduleNotifications()
    {
        // A failure is only logged, so the callbacks still go on to raise their events.
        try
        {
            NotificationScheduler.ScheduleAllNotifications();
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                "ApplicationQuitManager.ScheduleNotifications(): uncaught exception!", forwardedException: fault);
        }
    }

    /// <summary>Called by the developer menu; does nothing.</summary>
    public void TestScheduleNotification() { }

    protected override void Quitting()
    {
        // Otherwise the pause has already scheduled them.
        if (!m_IsPaused)
            ScheduleNotifications();
        // Runs after the scheduling above and before the subscribers of OnQuit.
        InvokeUtils.ProtectedInvoke(NotificationScheduler.ForgetPending);
        InvokeUtils.ProtectedInvoke(OnQuit);
    }

    protected override void FocusRegained() => InvokeUtils.ProtectedInvoke(OnFocusGained);

    protected override void FocusLost()
    {
        ScheduleNotifications();
        InvokeUtils.ProtectedInvoke(OnFocusLost);
    }

    protected override void Paused()
    {
        m_IsPaused = true;
        ScheduleNotifications();
        InvokeUtils.ProtectedInvoke(OnPaused);
    }

    protected override void Resumed()
    {
        m_IsPaused = false;
        InvokeUtils.ProtectedInvoke(OnResumed);
    }
}
