namespace Marrowick.Game;

/// <summary>What has happened, and to which scene, level or quest.</summary>
public readonly record struct TutorialTrigger(TutorialTriggerType triggerType, string triggerValue)
{
    public static TutorialTrigger Empty => new(TutorialTriggerType.kUnknown, "");

    public override string ToString() => $"Trigger Type = {triggerType}, Trigger Value = {triggerValue}";
}
