using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Inside of the town hall: mementos, and the looks that they unlock.</summary>
internal sealed class TownHallContent() : FeatureContent("town-hall")
{
    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        build.Bundle(MementoDisplay.Bundle).Add(AssetInBundle.kMementosAtlas, art.Atlas);
        new TownHallScene(build, art).Add();
    }

    public override void Check(ConfigurationCheck check)
    {
        // Table to which the ids of each type of memento refer.
        check.Items("serveCharacter", "characters");
        check.Items("levelCharacter", "characters");
        check.Items("serveSupply", "supplies");
        check.Items("earnStarsInVenueX", "venues");
        check.Items("completeQuest", "quests");
        check.Items("ownItemsFromMapItemSet", "mapItemSets");
        check.Items("specificMemento", "mementos");
        check.ItemsWithoutTable("anyMementoOfGrade");
        check.ItemsWithoutTable("completeAvatarSet");
        check.ItemsWithoutTable("ownSpecificCharacterSkin");
    }
}
