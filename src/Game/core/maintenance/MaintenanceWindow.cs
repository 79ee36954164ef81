using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Server downtime, and the time from which players are told about it.</summary>
internal readonly record struct MaintenanceWindow(DateTime Display, DateTime Start, DateTime End)
{
    private const string DisplayKey = "mModal_DisplayDate";
    private const string StartKey = "mModal_StartDate";
    private const string EndKey = "mModal_EndDate";

    /// <summary>Null before the configuration is loaded.</summary>
    public static MaintenanceWindow? Configured =>
        StaticConfigController.Instance is { IsConfigLoaded: true, Config.constants: { } constants }
            ? new(
                constants.maintenanceModelDisplayDateTime,
                constants.maintenanceModelStartDateTime,
                constants.maintenanceModelEndDateTime)
            : null;

    /// <summary>Downtime that the player was last told about. Available before the configuration is loaded.</summary>
    public static MaintenanceWindow? Stored =>
        Runtime.Preferences.Has(DisplayKey) ? new(Read(DisplayKey), Read(StartKey), Read(EndKey)) : null;

    public static void Forget()
    {
        foreach (var key in (string[])[DisplayKey, StartKey, EndKey])
            Runtime.Preferences.Delete(key);
    }

    public void Store()
    {
        foreach (var (key, date) in new[] { (DisplayKey, Display), (StartKey, Start), (EndKey, End) })
            Runtime.Preferences.SetText(key, date.ToString("O"));
    }

    private static DateTime Read(string key) =>
        DateTime.TryParse(
            Runtime.Preferences.GetText(key), null, DateTimeStyles.RoundtripKind, out var date)
            ? date
            : default;
}
