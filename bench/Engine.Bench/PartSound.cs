/*
 * Sample component whose component reference and string array give the tree benchmarks more to
 * copy.
 */
namespace Marrowick.Engine.Bench;

public sealed class PartSound : Component
{
    public Component? Owner;
    public string[] Names = ["tap", "ready"];
    public float Volume = 1;
}
