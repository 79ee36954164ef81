using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems that provide the frame's input before all others run.</summary>
public sealed class InputSystems : Feature
{
    public InputSystems(Contexts contexts)
    {
        Add(new DeltaTimeSystem(contexts));
    }
}
