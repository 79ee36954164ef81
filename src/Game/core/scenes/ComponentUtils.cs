/*
 * Switches components on or off, ignoring a null one, and finds a component of a given type in a
 * scene.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public static class ComponentUtils
{
    public static void SetEnabled(Component? behaviour, bool b)
    {
        if (behaviour != null)
            behaviour.IsEnabled = b;
    }

    /// <summary>Searches active objects only.</summary>
    public static T? FindFirstComponentOfTypeInScene<T>(Scene scene) where T : class => scene.Find<T>();
}
