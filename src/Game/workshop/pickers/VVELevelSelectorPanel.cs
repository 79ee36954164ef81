namespace Marrowick.Game;

/// <summary>Picks a level that belongs to an event of a venue.</summary>
public sealed class VVELevelSelectorPanel : ALevelSelectorPanel
{
    protected override string PreferencePrefix => "CHEAT_VVELevelSelector";

    protected override Level.LevelType[] LevelTypes => [Level.LevelType.vve];

    /// <summary>They open with their event, so nothing is done for them here.</summary>
    protected override CheatLevelSelector MakeSelector() =>
        new(m_LTEventStatusText, m_LevelPreviewText, new() { [Level.LevelType.vve] = static _ => { } });
}
