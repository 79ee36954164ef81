using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Landing positions of ingredients that fly to one of these ids.</summary>
public sealed class FlyFromLinkComponent : Cloneable, IComponent
{
    public string[] flyIds = [];
    public Transform? transform;
    public bool destroysIncomingFlyers;
}
