using System.Numerics;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Keeps a world object at the screen position of a HUD element.</summary>
public sealed class UIToWorldComponent : IComponent
{
    public Transform? UIItem;
    public Camera? cam;
    public Vector3 offset;
}
