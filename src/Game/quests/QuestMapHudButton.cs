using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Names the next thing to do. There is none yet.</summary>
[Unbuilt("quests")]
public sealed class QuestMapHudButton : Component
{
    /// <param name="tabOverride">Opens this one, whatever there is to do.</param>
    /// <returns>Whether the window with all tasks begins to open.</returns>
    public bool HandleClick(ProgressModal.Tab? tabOverride, ProgressModal.Tab defaultTab) => false;
}
