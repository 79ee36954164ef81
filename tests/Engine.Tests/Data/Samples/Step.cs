/*
 * A plain record, neither component nor asset, that is copied by value.
 */
namespace Marrowick.Engine.Tests;

internal class Step
{
    public string Label = "";
    public SceneObject? Target;
}
