using System.Globalization;

namespace Marrowick.Game;

public static class DoThingOnAppStartManager
{
    /// <summary>Numbers and dates are written and read alike on every thread, whatever the player's language.</summary>
    public static void OnAppLoad()
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.InvariantCulture;
    }
}
