/*
 * Sample component that links to another view, holds a list of plain objects and has a creation
 * callback.
 */
namespace Marrowick.Engine.Bench;

public sealed class PartView : Component
{
    public PartView? Previous;
    public List<PartStep> Steps = [];
    public int Amount = 1;

    protected override void Created() => Amount++;
}
