namespace Marrowick.Server;

/// <summary>
/// Marks a static function that adds to what others answer. It takes the turn and returns an object with the members
/// to add, or null. Where two features name the same member, their lists are joined, and rows with one id become one.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class AddsToAttribute(AnswerPart part) : Attribute
{
    public AnswerPart Part => part;
}
