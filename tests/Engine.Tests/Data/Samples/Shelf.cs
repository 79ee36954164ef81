/*
 * Records in Seen, at the moment Created runs, the state of its goods and the next goods, which
 * must both be set by then.
 */
namespace Marrowick.Engine.Tests;

internal sealed class Shelf : Component
{
    public SceneObject? Template;
    public Shelf? Mark;
    public Goods? Goods;

    public string Seen { get; private set; } = "";

    protected internal override void Created() =>
        Seen = $"created with {Describe(Goods!.Next!)}, {Describe(Goods)}";

    private static string Describe(Goods goods) => $"{goods.Name} {goods.Price} {goods.State}";
}
