using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Guest animations that differ at this station.</summary>
public sealed class StationCharacterAnimationComponent : Cloneable, IComponent
{
    public Dictionary<CustomerState, string> m_AnimationMap = [];
}
