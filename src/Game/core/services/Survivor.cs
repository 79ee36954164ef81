using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Singleton components that are created on first use, each on its own object that survives scene changes.
/// </summary>
public static class Survivor
{
    /// <param name="name">Name of the new object; the class name by default.</param>
    public static T Get<T>(string? name = null) where T : Component, new()
    {
        var place = GameState.Of<Place<T>>();
        if (place.Component == null)
        {
            var holder = SceneObject.Create(name ?? typeof(T).Name);
            Runtime.Scenes.MakeSurvivor(holder);
            place.Component = holder.AddComponent<T>();
        }
        return place.Component;
    }

    /// <summary>Returns the existing component without creating one.</summary>
    public static T? GetOrNull<T>() where T : Component
    {
        var component = GameState.Of<Place<T>>().Component;
        return component == null ? null : component;
    }

    private sealed class Place<T> where T : Component
    {
        public T? Component;
    }
}
