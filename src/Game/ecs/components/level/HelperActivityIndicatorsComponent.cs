using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[Unique]
public sealed class HelperActivityIndicatorsComponent : Cloneable, IComponent
{
    public SceneObject? redLight;
    public SceneObject? greenLight;
}
