using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Singleton component. Overrides of engine callbacks must call the base.</summary>
public abstract class SingletonBehaviour<T> : Component where T : Component
{
    /// <summary>Destroys the whole object of any second instance.</summary>
    [Authored] internal bool m_DestroysNextInstance;

    [Authored] internal bool m_KeepAcrossSceneLoads;

    /// <summary>Registered instance, or else the first active one in the loaded scenes.</summary>
    public static T? Instance
    {
        get
        {
            var place = Place;
            if (place.Instance == null)
                place.Instance = Runtime.Scenes.Find<T>();
            return place.Instance;
        }
    }

    public static bool InstanceExists => Live.Exists(Place.Instance);

    private static Seat Place => GameState.Of<Seat>();

    protected override void Created()
    {
        var self = this as T;
        if (self == null)
            self = GetComponent<T>();
        if (self == null)
            return;
        var place = Place;
        if (m_DestroysNextInstance && place.Instance != null && place.Instance != self)
        {
            SceneObject.Destroy();
            return;
        }
        if (m_KeepAcrossSceneLoads)
            Runtime.Scenes.MakeSurvivor(SceneObject);
        if (place.Instance == null)
            place.Instance = self;
    }

    protected override void Destroyed()
    {
        if (ReferenceEquals(Place.Instance, this))
            Place.Instance = null;
    }

    private sealed class Seat
    {
        public T? Instance;
    }
}
