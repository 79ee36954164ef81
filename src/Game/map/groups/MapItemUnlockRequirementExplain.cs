namespace Marrowick.Game;

/// <summary>Tells the player what a look still waits for.</summary>
[Unbuilt("town")]
public static class MapItemUnlockRequirementExplain
{
    public static void ShowUnlockRequirementsPopup(MapItem mapItem, DateTime now, bool includeGroupUnlockRequirements) { }

    public static string ReplaceEpisodeCurrencyPlaceholders(string text) => text;
}
