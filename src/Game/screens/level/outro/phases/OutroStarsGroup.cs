using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Layout of the outro's stars, and the levels it is used for.</summary>
public sealed class OutroStarsGroup : Component
{
    [Authored] internal SingleStar[] m_Stars = [];
    [Authored] internal int m_EventTemplateId = -1;
    [Authored] internal bool m_EpisodeLevel;
    [Authored] internal bool m_CookingLevel;

    /// <summary>Used for quick play.</summary>
    [Authored] internal bool m_InfiniteLevel;

    /// <summary>Objects that appear and disappear with the stars.</summary>
    [Authored] internal SceneObject[] m_OtherObjectsToScaleIn = [];

    /// <summary>When null, the stars fill one after the other.</summary>
    [Authored] internal Image? m_ProgressBarFill;

    /// <summary>Fill amount of the bar at each star, from 0 to 1.</summary>
    [Authored] internal float[] m_NotchPercentages = [];
}
