/*
 * Registers itself on the publisher entity of the game context while enabled, so that subclasses
 * only implement OnActiveBoosts. The publisher is created on first use and kept when the component
 * is disabled and enabled again.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Base class of components that react when boosts become active in a level.</summary>
public abstract class ActiveBoostsObserver : Component, IActiveBoostsListener
{
    private GameContextPublisher? m_Publisher;

    public abstract void OnActiveBoosts(GameEntity entity, List<Boost> active);

    protected override void Enabled()
    {
        m_Publisher ??= new GameContextPublisher(Contexts.sharedInstance.game);
        var listener = m_Publisher.GetOrCreate();
        if (!listener.hasActiveBoostsListener)
            listener.AddActiveBoostsListener(this);
    }

    protected override void Disabled()
    {
        if (m_Publisher?.Get() is { hasActiveBoostsListener: true } listener)
            listener.RemoveActiveBoostsListener(this);
    }
}
