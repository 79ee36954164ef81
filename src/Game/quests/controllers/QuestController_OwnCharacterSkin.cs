/*
 * Sends the player to where a character skin can be had: the store page of a package that contains
 * it, or else the character library.
 */
namespace Marrowick.Game;

public sealed class QuestController_OwnCharacterSkin : AQuestController_Go
{
    protected override void Go(Quest quest)
    {
        if (!quest.IsValid)
            return;
        var skin = quest.config!.vars.x;
        if (GlobalStoreManager.Instance.FindPackageWith(AwardableItemType.CharacterSkin, skin) is { } package)
            DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
            {
                // The package page opens only if the map was reached.
                if (isOnMap)
                    GlobalStoreManager.Instance.OpenGlobalStore($"package:{package.id}");
            });
        else
            DeepLinkHelper.NavigateFromMapToCharacterLibraryUI(
                characterId: StaticConfigController.Instance.GetCharacterBySkinId(skin)?.id ?? -1);
    }
}
