using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Sets the duration of the frame, which triggers everything that depends on time.</summary>
public sealed class DeltaTimeSystem(Contexts contexts) : IExecuteSystem
{
    public void Execute()
    {
        if (!contexts.input.isPaused)
            contexts.input.ReplaceDeltaTime(Runtime.Clock.FrameTime);
    }
}
