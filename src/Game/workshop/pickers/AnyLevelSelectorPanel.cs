/*
 * Supplies ALevelSelectorPanel with its own preference prefix and overrides nothing else.
 */
namespace Marrowick.Game;

public sealed class AnyLevelSelectorPanel : ALevelSelectorPanel
{
    protected override string PreferencePrefix => "CHEAT_AnyLevelSelector";
}
