using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Where ingredients come down.</summary>
public sealed class FlyToLinkComponent : Cloneable, IComponent
{
    public string[] flyIds = [];
    public Transform[] transforms = [];
}
