using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Last in a venue: the scene is made to show what the frame has come to.</summary>
public sealed class LateExecuteSystems : Feature
{
    public LateExecuteSystems(Contexts contexts)
    {
        Add(new FillSpriteAddedSystem(contexts));
        Add(new GameViewSystems(contexts));
        Add(new DelayedDestroySystem(contexts));
    }
}
