/*
 * A data asset whose State shows whether Loaded or Unloaded ran last.
 */
namespace Marrowick.Engine.Tests;

internal sealed class Goods : DataAsset
{
    public int Price;
    public Goods? Next;

    public string State { get; private set; } = "new";

    protected internal override void Loaded() => State = "up";

    protected internal override void Unloaded() => State = "down";
}
