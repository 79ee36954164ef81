using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>How guests move at this station, where it differs from the usual.</summary>
public sealed class StationCharacterAnimationComponent : Cloneable, IComponent
{
    public Dictionary<CustomerState, string> m_AnimationMap = [];
}
