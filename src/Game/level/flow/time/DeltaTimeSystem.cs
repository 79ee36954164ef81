using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Tells the level how long the frame is. All that moves by time wakes up from this.</summary>
public sealed class DeltaTimeSystem(Contexts contexts) : IExecuteSystem
{
    public void Execute()
    {
        if (!contexts.input.isPaused)
            contexts.input.ReplaceDeltaTime(Runtime.Clock.FrameTime);
    }
}
