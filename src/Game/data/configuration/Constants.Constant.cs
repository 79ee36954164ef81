namespace Marrowick.Game;

public sealed partial class Constants
{
    public readonly record struct Constant(double doubleValue, string? stringValue);
}
