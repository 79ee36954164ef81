using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Connects components of a mini-game's scene that know nothing of each other: whoever calls hears all who listen.
/// </summary>
public abstract class AMiniGameInjector : Component
{
    /// <summary>Where to look for those who call. None: all over the scene.</summary>
    [Authored] internal List<SceneObject> invokers = [];

    /// <summary>The same for those who listen.</summary>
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
