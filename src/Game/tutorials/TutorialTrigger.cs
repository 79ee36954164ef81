namespace Marrowick.Game;

/// <summary>Event that can start a tutorial, with its scene, level or quest.</summary>
public readonly record struct TutorialTrigger(TutorialTriggerType triggerType, string triggerValue)
{
    public static TutorialTrigger Empty => new(TutorialTriggerType.kUnknown, "");

    public override string ToString() => $"Trigger Type = {triggerType}, Trigger Value = {triggerValue}";
}
