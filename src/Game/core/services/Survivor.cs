using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Single components, made on first use, each on an object of its own that outlives all scenes.</summary>
public static class Survivor
{
    /// <param name="name">Of the object; the class name when none is given.</param>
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

    /// <summary>The one that is there, without making it.</summary>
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
