using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The town hall from within: mementos, and the looks that they open.</summary>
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
        // What each type of memento is about.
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
