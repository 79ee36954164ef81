using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Connects event sources and listeners in a mini-game's scene, which do not reference each other.</summary>
public abstract class AMiniGameInjector : Component
{
    /// <summary>Objects in which event sources are searched. Empty for the whole scene.</summary>
    [Authored] internal List<SceneObject> invokers = [];

    /// <summary>Objects in which listeners are searched. Empty for the whole scene.</summary>
    [Authored] internal List<SceneObject> receivers = [];

    protected void Connect<TInvoker, TReceiver>(Action<TInvoker, TReceiver> connect)
        where TInvoker : class where TReceiver : class
    {
        var listening = Find<TReceiver>(receivers);
        foreach (var calling in Find<TInvoker>(invokers))
            listening.ForEach(receiver => connect(calling, receiver));
    }

    protected List<T> Find<T>(List<SceneObject> places) where T : class
    {
        IEnumerable<SceneObject> all = places.Count > 0 ? places : SceneObject.Scene!.Roots;
        return [.. all.Where(static place => place != null).SelectMany(static place => place.FindAllBelow<T>(withInactive: true))];
    }
}
