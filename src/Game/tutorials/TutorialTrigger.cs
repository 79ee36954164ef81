namespace Marrowick.Game;

/// <summary>What has happened, and to which scene, level or quest.</summary>
public readonly record struct TutorialTrigger(TutorialTriggerType triggerType, string triggerValue);
