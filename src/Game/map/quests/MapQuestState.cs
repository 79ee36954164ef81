namespace Marrowick.Game;

/// <summary>State of a quest as shown in town.</summary>
public enum MapQuestState
{
    /// <summary>Not started, or unknown.</summary>
    Default,
    Active,
    Complete,
}
