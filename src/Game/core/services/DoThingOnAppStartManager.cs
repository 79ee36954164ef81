using System.Globalization;

namespace Marrowick.Game;

public static class DoThingOnAppStartManager
{
    /// <summary>
    /// Sets the invariant culture on every thread, so that numbers and dates have the same format in all languages.
    /// </summary>
    public static void OnAppLoad()
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.InvariantCulture;
    }
}
