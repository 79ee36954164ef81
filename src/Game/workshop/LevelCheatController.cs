namespace Marrowick.Game;

/// <summary>What developers switch on in a level. Its panel is not built yet, so all stays off.</summary>
[Unbuilt("workshop")]
public static class LevelCheatController
{
    /// <summary>Brisko mode goes on for minutes.</summary>
    public static bool m_FrenzyCheatEnabled => false;
}
