using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The window with all that the player can work on.</summary>
[Unbuilt("quests")]
public sealed class ProgressModal : Component
{
    public enum Tab
    {
        None,
        Quests,
        Events,
        BonusVenues,
        MiniGames,
        ContentTeasers,
    }
}
