namespace Marrowick.Server;

/// <summary>
/// Marks a static function that is called whenever some feature tells of what its second parameter is: see
/// <see cref="Turn.Tell"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class ListenerAttribute : Attribute
{
    /// <summary>Classes whose listeners to the same news have to run first. The order of all others is open.</summary>
    public Type[] After { get; init; } = [];
}
