namespace Marrowick.Server;

/// <summary>
/// Marks the static function that gives items of these types to the player. It takes the turn and the item. It returns
/// null, or the items to give instead, such as the contents of a reward.
/// </summary>
/// <param name="types">Item types, such as "currency" or "energy".</param>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class GrantsAttribute(params string[] types) : Attribute
{
    public string[] Types => types;
}
