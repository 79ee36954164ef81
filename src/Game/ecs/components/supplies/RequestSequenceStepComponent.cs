using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Which of its orders a party is at.</summary>
public sealed class RequestSequenceStepComponent : IComponent
{
    public int currentStep;
}
