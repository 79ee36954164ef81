using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Sets the duration of the frame, which triggers everything that depends on time. Time stands still while the player
/// selects a guest.
/// </summary>
public sealed class DeltaTimeSystem(Contexts contexts) : IExecuteSystem
{
    public void Execute()
    {
        if (!contexts.input.isPaused)
            contexts.input.ReplaceDeltaTime(contexts.game.hasCustomerSelectionMode ? 0 : Runtime.Clock.FrameTime);
    }
}
