using System.Numerics;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Keeps a thing of the world where an element of the HUD is seen.</summary>
public sealed class UIToWorldComponent : IComponent
{
    public Transform? UIItem;
    public Camera? cam;
    public Vector3 offset;
}
