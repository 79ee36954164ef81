using Marrowick.Engine;

namespace Marrowick.Game;

public static class TimeUtils
{
    /// <summary>Returns whole seconds until a local date; negative for the past.</summary>
    public static int ToSecondsFromNow(DateTime dateTime) =>
        (int)(dateTime - Runtime.Clock.LocalDate.DateTime).TotalSeconds;
}
