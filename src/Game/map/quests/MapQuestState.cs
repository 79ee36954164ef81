namespace Marrowick.Game;

/// <summary>How the town looks at a quest.</summary>
public enum MapQuestState
{
    /// <summary>It has not begun, or nobody knows it.</summary>
    Default,
    Active,
    Complete,
}
