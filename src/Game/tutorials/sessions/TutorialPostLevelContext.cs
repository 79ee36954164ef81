namespace Marrowick.Game;

/// <summary>What is to happen when the player is back in town.</summary>
public struct TutorialPostLevelContext
{
    private const string AutoDirectToQuestLogParam = "autoDirectToQuestLog";

    private bool m_HasContext;

    public readonly bool HasContext => m_HasContext;

    /// <summary>He finds his tasks open.</summary>
    public bool AutoDirectToQuestLog { get; set; }

    public void Setup(IReadOnlyDictionary<string, string> parameters) =>
        (m_HasContext, AutoDirectToQuestLog) = (true, StepParams.Flag(parameters, AutoDirectToQuestLogParam) == true);

    public void ClearContext() => (m_HasContext, AutoDirectToQuestLog) = (false, false);
}
