namespace Marrowick.Server;

/// <summary>
/// Marks the static function that decides whether items of these types can be offered. It takes the turn and the item,
/// and returns whether the player has unlocked it and can use it. Types without such a function can always be offered.
/// </summary>
/// <param name="types">Item types, such as "boost" or "upgrade".</param>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class OffersAttribute(params string[] types) : Attribute
{
    public string[] Types => types;
}
