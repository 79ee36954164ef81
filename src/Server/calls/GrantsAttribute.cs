namespace Marrowick.Server;

/// <summary>
/// Marks the static function that gives items of some types to the player. It takes the turn and the item, and returns
/// null; or else what is to be given in its place, such as the contents of a reward.
/// </summary>
/// <param name="types">"currency", "energy" …</param>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class GrantsAttribute(params string[] types) : Attribute
{
    public string[] Types => types;
}
