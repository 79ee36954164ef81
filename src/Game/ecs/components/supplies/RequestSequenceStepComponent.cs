using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Index of the party's current order.</summary>
public sealed class RequestSequenceStepComponent : IComponent
{
    public int currentStep;
}
