namespace Marrowick.Server;

/// <summary>
/// Marks a static function that is called whenever some feature tells of what its second parameter is: see
/// <see cref="Turn.Tell"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class ListenerAttribute : Attribute;
