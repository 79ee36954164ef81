namespace Marrowick.Game;

/// <summary>Selects a level of a venue event.</summary>
public sealed class VVELevelSelectorPanel : ALevelSelectorPanel
{
    protected override string PreferencePrefix => "CHEAT_VVELevelSelector";

    protected override Level.LevelType[] LevelTypes => [Level.LevelType.vve];

    /// <summary>Opens nothing, because these levels open with their event.</summary>
    protected override CheatLevelSelector MakeSelector() =>
        new(m_LTEventStatusText, m_LevelPreviewText, new() { [Level.LevelType.vve] = static _ => { } });
}
