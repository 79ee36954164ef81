using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Where ingredients take off.</summary>
public sealed class FlyFromLinkComponent : Cloneable, IComponent
{
    public string[] flyIds = [];
    public Transform? transform;
    public bool destroysIncomingFlyers;
}
