/*
 * Announces an entity's guest name to the listeners stored on that same entity. ChangeEventSystem
 * gets the matchers and the target through its constructor, and the overrides supply the
 * listeners, the value and the call to make.
 */
namespace Marrowick.Entities.Tests;

/// <summary>Manually written event system that counts its announced guests.</summary>
public sealed class GuestEventSystem(KitchenContext context) : ChangeEventSystem<KitchenEntity, IGuestListener, string>(
    context, KitchenMatcher.Guest, KitchenMatcher.GuestListener, ListenerTarget.Self)
{
    public int Announced { get; private set; }

    protected override void Execute(List<KitchenEntity> entities)
    {
        // Runs first, so a batch whose announcement throws isn't added to Announced.
        base.Execute(entities);
        Announced += entities.Count;
    }

    protected override List<IGuestListener> GetListeners(KitchenEntity entity) => entity.guestListener.value;

    protected override string Read(KitchenEntity entity) => entity.guest.name;

    protected override void Tell(IGuestListener listener, KitchenEntity entity, string name) =>
        listener.OnGuest(entity, name);
}
