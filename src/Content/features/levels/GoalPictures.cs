using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Icons that replace the stars in levels whose goals earn something else.</summary>
/// <param name="prefix">
/// Prefix of the drawings "mark", "rosette", "lantern", "crown" and "biscuit" and of their empty variants.
/// </param>
internal sealed class GoalPictures(
    BundleDraft bundle, string name, Artwork kit, Artwork art, string prefix = "")
{
    /// <summary>Tag of the chapter of the episode "Lantern Nights".</summary>
    private const string LanternNights = "5001";

    /// <summary>Marks that replace the stars of bonus restaurants.</summary>
    public NeighborhoodStarUIConfig Marks { get; } = Make(bundle, name, art, prefix, "mark");

    private readonly NeighborhoodStarUIConfig m_Rosettes = Make(bundle, name, art, prefix, "rosette");
    private readonly NeighborhoodStarUIConfig m_Lanterns = Make(bundle, name, art, prefix, "lantern", LanternNights);
    private readonly NeighborhoodStarUIConfig m_Crowns = Make(bundle, name, art, prefix, "crown");
    private readonly NeighborhoodStarUIConfig m_Biscuits = Make(bundle, name, art, prefix, "biscuit");

    /// <summary>
    /// Replaces all stars of this drawing and their empty variants when the screen opens for such a level.
    /// </summary>
    public NeighborhoodStarSetter Replace(SceneObject screen, string star)
    {
        var setter = screen.AddComponent<NeighborhoodStarSetter>();
        (setter.m_RestaurantRowConfig, setter.m_ProjectPointConfig, setter.m_VIPConfig) = (Marks, m_Rosettes, m_Crowns);
        (setter.m_EpisodeGoalConfig, setter.m_VovadazBiscuitConfig) = (m_Lanterns, m_Biscuits);
        (setter.m_StarImages, setter.m_OutlineImages) = (Showing(star), Showing($"{star}-empty"));
        setter.m_ToggleImageComponentViews = [.. screen.FindAllBelow<ToggleImageComponentView>(withInactive: true)];
        setter.m_StarMarks = [.. screen.FindAllBelow<StarMark>(withInactive: true)];
        var marks = setter.m_StarMarks.Select(static mark => mark.m_Image);
        foreach (var image in (Image[])[.. setter.m_StarImages, .. setter.m_OutlineImages, .. marks])
            image.KeepsAspect = true;
        return setter;

        Image[] Showing(string drawing)
        {
            var sprite = kit.SpriteOf(drawing);
            return [.. screen.FindAllBelow<Image>(withInactive: true).Where(image => image.Sprite == sprite)];
        }
    }

    private static NeighborhoodStarUIConfig Make(
        BundleDraft bundle, string name, Artwork art, string prefix, string thing, params string[] episodes)
    {
        Sprite[] empty = [art.SpriteOf($"{prefix}{thing}-empty")];
        return bundle.Add($"{name}_{thing}", new NeighborhoodStarUIConfig
        {
            m_NeighborhoodStarSprites = [art.SpriteOf(prefix + thing)],
            // A partly filled one would look earned.
            m_NeighborhoodStar2Sprites = empty,
            m_EpisodeTagForStarIndex = episodes,
            m_NeighborhoodStarOutlineSprites = empty,
        });
    }
}
