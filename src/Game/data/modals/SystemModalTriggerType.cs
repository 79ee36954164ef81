/*
 * Names what opens a SystemModal; the default value is EnterMap, not Unknown.
 */
namespace Marrowick.Game;

public enum SystemModalTriggerType
{
    EnterMap,
    HudButton,
    Quest,
    DeepLinkButton,
    Unknown,
}
