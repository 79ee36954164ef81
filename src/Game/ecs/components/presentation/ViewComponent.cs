using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Scene object that displays the entity.</summary>
public sealed class ViewComponent : IComponent
{
    public SceneObject? gameObject;

    public override string ToString() => SceneNodeView.Describe(gameObject, "View(", ")");
}
