using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>What a frame is given before anything else runs.</summary>
public sealed class InputSystems : Feature
{
    public InputSystems(Contexts contexts)
    {
        Add(new DeltaTimeSystem(contexts));
    }
}
