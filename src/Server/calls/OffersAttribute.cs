namespace Marrowick.Server;

/// <summary>
/// Marks the static function that says whether items of some types can be offered to the player. It takes the turn and
/// the item, and answers whether the item is open to him and he has use for it. Without such a function it always is.
/// </summary>
/// <param name="types">"boost", "upgrade" …</param>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class OffersAttribute(params string[] types) : Attribute
{
    public string[] Types => types;
}
