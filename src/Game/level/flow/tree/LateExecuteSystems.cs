using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems that update the scene at the end of the frame.</summary>
public sealed class LateExecuteSystems : Feature
{
    public LateExecuteSystems(Contexts contexts)
    {
        Add(new FillSpriteAddedSystem(contexts));
        Add(new GameViewSystems(contexts));
        Add(new DelayedDestroySystem(contexts));
    }
}
