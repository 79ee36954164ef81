/*
 * Makes the play button as three alternatives in the same corner, one each for the story, the VIP
 * levels and endless play. OnModeChangedQuickPlayInspector receives their root objects through its
 * mode links, and the screen starts with just the story visible. AddButton gives all three the
 * same place and shape. AddStory serves both story and VIP, while AddQuickPlay attaches different
 * components for choosing a level and naming the venue.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Green play button in the corner of the town, with the next level. After the story it offers extra shifts anywhere.
/// </summary>
internal static class MapPlayButton
{
    /// <summary>
    /// Reach comes to 42 + 320 + 16 = 378. MapHudColumns keeps that much free for its row beside
    /// the dock, so a wider button here also leaves less room there.
    /// </summary>
    private const float Width = 320, Height = 112, Edge = 42;

    /// <summary>Distance of its left end from the right edge, with some air.</summary>
    public const float Reach = Edge + Width + 16;

    private static readonly TextStyle s_Tag = TextStyle.On(Tone.Coral, 25);

    public static SceneObject Make(ContentBuild build)
    {
        var screen = Pane.Screen("PlayButton", build.Kit);
        var links = screen.Object.AddComponent<OnModeChangedQuickPlayInspector>().m_ModeLinks;
        screen.Object.AddComponent<InfiniteQuickPlayNumNeighborhoodsSetter>();
        var story = AddStory(screen, "Story");
        var (signs, icons) = (build.Art(LevelsContent.Signs), build.Get<LevelsContent>().Icons);
        // AddVenue looks up the component that AddStory put on the corner, so it can run only
        // afterwards. The VIP button goes without a venue icon.
        AddVenue(story.With(signs), icons);
        links.StoryMode.RootObject = story.Object;
        links.VIPMode.RootObject = AddStory(screen, "VIP").Object;
        links.InfiniteMode.RootObject = AddQuickPlay(screen, build, icons);
        links.VIPMode.RootObject.IsActive = links.InfiniteMode.RootObject.IsActive = false;
        return screen.Object;
    }

    private static (Pane Corner, ButtonAdv Button, Label Word) AddButton(Pane screen, string name)
    {
        var corner = screen.Part(name, new Rect(0, 0, Width, Height));
        // The offset leads to the centre, 202 from the right edge and 94 up, which leaves 42 free
        // beside the button and 38 below it.
        corner.Hang(new Vector2(1, 0), new Vector2(-Edge - Width / 2, -38 - Height / 2));
        corner.FadeWhenCovered(staysBelowRewards: true);
        corner.Object.AddComponent<SignCover>();
        var button = corner.GreenButton("Play", new Rect(0, 0, Width, Height));
        return (corner, button, button.SceneObject.FindBelow<Label>(withInactive: true)!);
    }

    /// <summary>Leads to the VIP levels too, while there are any.</summary>
    private static Pane AddStory(Pane screen, string name)
    {
        var (corner, button, word) = AddButton(screen, name);
        var select = corner.Object.AddComponent<SelectLevelToEarnStars>();
        (select.m_SelectLevelButton, select.m_PlayText) = (button, word);
        var tag = corner.Tag("tag-coral", Width / 2, -8);
        tag.Object.AddComponent<SignCover>();
        select.m_LevelName = tag.Write("Chapter 1, level 1", s_Tag);
        // Both texts are written on the same tag. This one starts empty, so that it doesn't cover
        // the level's name.
        select.m_AllStarsEarnedText = tag.Write("", s_Tag);
        return corner;
    }

    private static void AddVenue(Pane corner, VenueIconsConfig icons)
    {
        var venue = corner.Object.AddComponent<StoryQuickPlayVenueIconSetter>();
        venue.m_SmallIconsConfig = icons;
        venue.m_HighestVenueIcon = AddIcon(corner, corner.Object.GetComponent<SelectLevelToEarnStars>()!.m_PlayText);
    }

    /// <summary>
    /// Moves the word's left edge by 108 and leaves its right edge in place, so the word gets
    /// narrower and makes room for the icon. The shift is added to the present offset: a second
    /// call for the same word would move it by 216.
    /// </summary>
    private static Image AddIcon(Pane corner, Label word)
    {
        // The word begins behind the icon.
        ((CanvasTransform)word.Transform).OffsetMin += new Vector2(108, 0) * Pane.Unit;
        return corner.Point("Venue", 70, 96, 0.3f).Picture("diner", 0, 0);
    }

    private static SceneObject AddQuickPlay(Pane screen, ContentBuild build, VenueIconsConfig icons)
    {
        var (corner, button, word) = AddButton(screen, "Quick play");
        // The word is fixed here, whereas AddStory hands its word to SelectLevelToEarnStars.
        Pane.Localize(word, "Map:Play");
        var select = corner.Object.AddComponent<InfiniteQuickPlayLevelSelectorButton>();
        select.m_SelectLevelButton = button;
        select.m_RequiredBundles = [build.AssetSets.Find(EndlessContent.Requirements)];
        var venue = corner.Object.AddComponent<InfiniteVenueIconSetter>();
        (venue.m_IconsConfig, venue.m_IsIconSmall) = (icons, true);
        venue.m_VenueIcon = AddIcon(corner.With(build.Art(LevelsContent.Signs)), word);
        var tag = corner.Tag("tag-coral", Width / 2, -8);
        tag.Object.AddComponent<SignCover>();
        corner.Object.AddComponent<InfiniteQuickPlayVenueNamer>().m_VenueName = tag.Write("Nell’s Diner", s_Tag);
        // Only the tag with the venue's name depends on this activator. The button itself is not
        // in its list.
        corner.Object.AddComponent<OnInfiniteQuickPlayImplementedActivator>().m_ObjectsToActivate = [tag.Object];
        return corner.Object;
    }
}
