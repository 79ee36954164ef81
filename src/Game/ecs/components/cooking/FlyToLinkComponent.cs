using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Where ingredients take off, and to which ids they may fly.</summary>
public sealed class FlyToLinkComponent : Cloneable, IComponent
{
    public string[] flyIds = [];
    public Transform[] transforms = [];
}
