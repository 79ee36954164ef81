namespace Marrowick.Game;

public sealed class QuestController_OwnCharacterSkin : AQuestController_Go
{
    protected override void Go(Quest quest)
    {
        if (!quest.IsValid)
            return;
        var skin = quest.config!.vars.x;
        if (FindPackage(skin) is { } package)
            DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
            {
                if (isOnMap)
                    GlobalStoreManager.Instance.OpenGlobalStore($"package:{package.id}");
            });
        else
            DeepLinkHelper.NavigateFromMapToCharacterLibraryUI(
                characterId: StaticConfigController.Instance.GetCharacterBySkinId(skin)?.id ?? -1);
    }

    private static StorePackage? FindPackage(int skin) =>
        (GlobalStoreManager.Instance.CurrentGlobalStoreResponse?.Tiles ?? [])
            .SelectMany(static tile => tile.packages)
            .FirstOrDefault(package => package.id > 0 && package.reward?.contents.Any(
                item => item.type == AwardableItemType.CharacterSkin && item.refId == skin) == true);
}
