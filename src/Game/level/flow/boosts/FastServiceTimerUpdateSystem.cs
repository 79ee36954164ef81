/*
 * Counts each visible timer down by the frame time and holds the others until their guest has a
 * view inside the movable bounds.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Updates the fast-service timers. A timer starts once the player can do something for the guest.</summary>
public sealed class FastServiceTimerUpdateSystem(Contexts contexts) : IExecuteSystem
{
    private readonly Group<GameEntity> m_Timers = contexts.game.GetGroup(GameMatcher.FastServiceTimer);

    public void Execute()
    {
        var step = contexts.input.hasDeltaTime ? contexts.input.deltaTime.value : 0;
        foreach (var customer in m_Timers.GetEntities())
        {
            var timer = customer.fastServiceTimer;
            // Spent timers stay on the guest with 0 or less and are passed over.
            if (timer.time <= 0)
                continue;
            // The frame that makes a timer visible takes no time off it.
            if (timer.visibleOnScreen)
                timer.time -= step;
            else
                timer.visibleOnScreen =
                    GameEntityLink.HasViewObject(customer) && CustomerUtils.InsideMovableBounds(customer);
        }
    }
}
