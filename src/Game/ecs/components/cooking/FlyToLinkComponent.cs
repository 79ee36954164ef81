using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Starting positions of flying ingredients, and the ids of their possible targets.</summary>
public sealed class FlyToLinkComponent : Cloneable, IComponent
{
    public string[] flyIds = [];
    public Transform[] transforms = [];
}
