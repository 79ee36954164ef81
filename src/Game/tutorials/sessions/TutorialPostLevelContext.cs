/*
 * Keeps a flag read from a step's parameters until ClearContext resets it.
 */
namespace Marrowick.Game;

/// <summary>Actions for the player's return to town.</summary>
public struct TutorialPostLevelContext
{
    private const string AutoDirectToQuestLogParam = "autoDirectToQuestLog";

    private bool m_HasContext;

    public readonly bool HasContext => m_HasContext;

    public bool AutoDirectToQuestLog { get; set; }

    /// <summary>
    /// A missing or unreadable flag counts as false, but HasContext still becomes true, so callers
    /// can tell the two apart.
    /// </summary>
    public void Setup(IReadOnlyDictionary<string, string> parameters) =>
        (m_HasContext, AutoDirectToQuestLog) = (true, StepParams.Flag(parameters, AutoDirectToQuestLogParam) == true);

    public void ClearContext() => (m_HasContext, AutoDirectToQuestLog) = (false, false);
}
