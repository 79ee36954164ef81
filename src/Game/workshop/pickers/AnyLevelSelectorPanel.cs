namespace Marrowick.Game;

/// <summary>Selects any level.</summary>
public sealed class AnyLevelSelectorPanel : ALevelSelectorPanel
{
    protected override string PreferencePrefix => "CHEAT_AnyLevelSelector";
}
