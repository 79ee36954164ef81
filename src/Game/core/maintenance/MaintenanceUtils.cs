using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Tells the player about server maintenance: once in advance on the town map, and instead of the "connection lost"
/// message while it lasts. Times are in seconds.
/// </summary>
public static class MaintenanceUtils
{
    private const float RetryDelay = 2;
    private const string ShownKey = "scheduledMaintenanceShown";

    /// <summary>Server time, or local time before the server's first answer.</summary>
    private static DateTime Now =>
        ServerTimeController.Instance.GetServerTimeMS() == 0
            ? Runtime.Clock.UtcDate.UtcDateTime
            : ServerTimeController.Instance.GetServerDateTime();

    public static double GetTotalTime(DateTime startDate, DateTime endDate) => (endDate - startDate).TotalSeconds;

    public static double GetTimeUntilStart(DateTime now, DateTime startDate) =>
        Math.Max((startDate - now).TotalSeconds, 0);

    public static bool HasStarted(DateTime now, DateTime startDate) => GetTimeUntilStart(now, startDate) <= 0;

    /// <summary>Returns the total duration when it has not started yet.</summary>
    public static double GetTimeLeft(DateTime now, DateTime startDate, DateTime endDate) =>
        HasStarted(now, startDate) ? Math.Max((endDate - now).TotalSeconds, 0) : GetTotalTime(startDate, endDate);

    public static double GetTimeSinceEnd(DateTime now, DateTime endDate) => Math.Max((now - endDate).TotalSeconds, 0);

    public static bool HasEnded(DateTime now, DateTime endDate) => GetTimeSinceEnd(now, endDate) > 0;

    public static bool IsActive(DateTime now, DateTime startDate, DateTime endDate) =>
        HasStarted(now, startDate) && GetTimeLeft(now, startDate, endDate) > 0;

    public static bool ShouldShowMaintenanceModal()
    {
        if ((MaintenanceWindow.Configured ?? MaintenanceWindow.Stored) is not { } window)
            return false;
        var now = Now;
        if (IsActive(now, window.Start, window.End))
            return true;
        if (HasEnded(now, window.End))
            Forget();
        return false;
    }

    /// <summary>Returns whether the notice was shown.</summary>
    public static bool ShowMaintenanceModalIfNeeded()
    {
        if ((MaintenanceWindow.Configured ?? MaintenanceWindow.Stored) is not { } window
            || !IsActive(Now, window.Start, window.End))
            return false;
        SceneUtils.DisplayGenericMessagePopup(
            "Maintenance",
            $"Maintenance in Progress:{LocalText(window.Start)} - {LocalText(window.End)} for Gameplay Enhancements",
            messagePopupClosedDelegate: TryAgain);
        return true;
    }

    public static void ShowShowScheduledMaintenanceModalIfNeededDelayed() =>
        DelayedCallbackExecutor.Instance.Add(ShowScheduledMaintenanceModalIfNeeded, RetryDelay);

    /// <summary>Shows the notice once per scheduled maintenance, as soon as the map is visible.</summary>
    public static void ShowScheduledMaintenanceModalIfNeeded()
    {
        if (SceneManager.Instance.GetTopLoadedScene()?.Name != ScenePaths.kMap.name
            || HttpUtils.AreRequestsActiveOrPending())
        {
            ShowShowScheduledMaintenanceModalIfNeededDelayed();
            return;
        }
        if (MaintenanceWindow.Configured is not { } window)
            return;
        var now = Now;
        var wasShown = Runtime.Preferences.GetInteger(ShownKey) == 1 && MaintenanceWindow.Stored == window;
        if (!wasShown && IsActive(now, window.Display, window.Start))
        {
            Runtime.Preferences.SetInteger(ShownKey, 1);
            window.Store();
            SceneUtils.DisplayGenericMessagePopup(
                StringManager.Instance.GetString("maintenance_model:title"),
                StringManager.Instance.GetString(
                    "maintenance_model:description1", [LocalText(window.Start), LocalText(window.End)]));
        }
        else if (HasEnded(now, window.End))
        {
            Forget();
        }
    }

    /// <summary>
    /// Repeats the failed request, which would otherwise block all others long after the maintenance.
    /// </summary>
    private static void TryAgain()
    {
        if (HttpUtils.CanRetry)
            HttpUtils.Retry();
        else
            HttpUtils.RestartGame();
    }

    private static void Forget()
    {
        Runtime.Preferences.Delete(ShownKey);
        MaintenanceWindow.Forget();
    }

    internal static string LocalText(DateTime date) =>
        TimeFormatUtils.FormatDateAndTime(date + Runtime.Clock.LocalDate.Offset);
}
