/*
 * Adds dates of a maintenance to the overrides when the turn's trial asks for it, and null
 * otherwise. The announcement is dated a minute before now, so its time has already come.
 */
using System.Globalization;

namespace Marrowick.Server;

/// <summary>A local server needs no maintenance. This trial announces one that lasts an hour.</summary>
internal static class MaintenanceTrial
{
    private const long Minute = 60 * 1000;
    /// <summary>
    /// In minutes. Serves both as the delay for an empty trial value and as the length of the
    /// maintenance.
    /// </summary>
    private const int UsualDelay = 60;

    [AddsTo(AnswerPart.Overrides)]
    public static object? Describe(Turn turn)
    {
        if (turn.Trial is not { Name: "maintenance", Value: var value })
            return null;
        var delay = value == "" ? UsualDelay : int.Parse(value, CultureInfo.InvariantCulture);
        // A value of "5" gives a start 5 minutes and an end 65 minutes from now.
        var start = turn.Now + delay * Minute;
        return new
        {
            Constants = new[]
            {
                new { Id = "maintenanceModelDisplayDateTime", StringValue = DateTexts.Write(turn.Now - Minute) },
                new { Id = "maintenanceModelStartDateTime", StringValue = DateTexts.Write(start) },
                new { Id = "maintenanceModelEndDateTime", StringValue = DateTexts.Write(start + UsualDelay * Minute) },
            },
        };
    }
}
