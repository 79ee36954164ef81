using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Leads from one floor to another: a lift, a stair.</summary>
public sealed class NavGridConnectorComponent : Cloneable, IComponent
{
    public NavGrid? origin;
    public NavGrid? destination;
    public float enterAnimationDuration;
    public float exitAnimationDuration;
    public SceneObject? travelingAnimObject;
    public string travelingAnimName = "";
}
