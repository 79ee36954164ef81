/*
 * Plain object, not a component, that PartView holds in a list.
 */
namespace Marrowick.Engine.Bench;

public sealed class PartStep
{
    public string Name = "";
    public float Length;
    public SceneObject? Target;
}
