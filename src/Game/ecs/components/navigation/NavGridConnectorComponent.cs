/*
 * Describes a passage between two grids, including its enter and exit animations and the object
 * animated while travelling.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Connects two floors, like a lift or stairs.</summary>
public sealed class NavGridConnectorComponent : Cloneable, IComponent
{
    /// <summary>
    /// Both grids are null until assigned, so a connector is usable for routing only after setup.
    /// </summary>
    public NavGrid? origin;
    public NavGrid? destination;
    public float enterAnimationDuration;
    public float exitAnimationDuration;
    public SceneObject? travelingAnimObject;
    public string travelingAnimName = "";
}
