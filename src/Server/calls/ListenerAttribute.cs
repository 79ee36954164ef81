namespace Marrowick.Server;

/// <summary>
/// Marks a static function that is called for news of its second parameter's type: see <see cref="Turn.Tell"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class ListenerAttribute : Attribute
{
    /// <summary>Classes whose listeners to the same news run first. Otherwise the order is undefined.</summary>
    public Type[] After { get; init; } = [];
}
