namespace Marrowick.Server;

/// <summary>
/// Marks a static function that adds members to other features' answers. It takes the turn and returns an object with
/// these members, or null. If two features add the same list, the lists are joined and rows with equal ids merged.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class AddsToAttribute(AnswerPart part) : Attribute
{
    public AnswerPart Part => part;
}
