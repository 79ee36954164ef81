/*
 * Assembles the event systems into one feature. Nearly all of them get only the game context,
 * since the components they report on belong to its entities.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems that notify views about the changes of the frame.</summary>
public sealed class EventSystems : Feature
{
    public EventSystems(Contexts contexts)
    {
        var game = contexts.game;
        Add(new ActiveBoostsEventSystem(game));
        Add(new AnimationSkinStateEventSystem(game));
        Add(new HelperSuperChefSkinEventSystem(game));
        Add(new HelperSuperChefSkinEffectSystem(game));
        // The exception that gets both contexts, registered among the event systems.
        Add(new AddGameTimeSystem(contexts));
        Add(new AnimationStateEventSystem(game));
        Add(new ColorEventSystem(game));
        Add(new ConfirmColorMatchEventSystem(game));
        Add(new CountdownEventSystem(game));
        // CountdownSystem clears the ended flag before setting it, so a repeated end is a change
        // on this context too.
        Add(new CountdownEndedEventSystem(game));
        Add(new CustomerStateEventSystem(game));
        Add(new CustomerVisitedEventSystem(game));
        Add(new HelperBoostEndEventSystem(game));
        Add(new HelperBoostStartEventSystem(game));
        Add(new LocationEntityEventSystem(game));
        Add(new PurchasableEventSystem(game));
        Add(new QuantityEventSystem(game));
        Add(new ReplacementShaderEventSystem(game));
        Add(new RequestEventSystem(game));
        Add(new StationLabelEventSystem(game));
        Add(new SupplyStackableEventSystem(game));
        Add(new TappedEventSystem(game));
        Add(new TimeRemainingEventSystem(game));
        Add(new TintableSpriteEventSystem(game));
        Add(new StationStateEventSystem(game));
    }
}
