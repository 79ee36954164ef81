namespace Marrowick.Game;

/// <summary>Picks any level there is.</summary>
public sealed class AnyLevelSelectorPanel : ALevelSelectorPanel
{
    protected override string PreferencePrefix => "CHEAT_AnyLevelSelector";
}
