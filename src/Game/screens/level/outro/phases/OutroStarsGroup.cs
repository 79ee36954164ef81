using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>One way to lay out the stars of the outro, and the levels that it is meant for.</summary>
public sealed class OutroStarsGroup : Component
{
    [Authored] internal SingleStar[] m_Stars = [];
    [Authored] internal int m_EventTemplateId = -1;
    [Authored] internal bool m_EpisodeLevel;
    [Authored] internal bool m_CookingLevel;

    /// <summary>For quick play.</summary>
    [Authored] internal bool m_InfiniteLevel;

    /// <summary>They come and go with the stars.</summary>
    [Authored] internal SceneObject[] m_OtherObjectsToScaleIn = [];

    /// <summary>Without one the stars fill one after the other.</summary>
    [Authored] internal Image? m_ProgressBarFill;

    /// <summary>How full the bar is at each star, 0 to 1.</summary>
    [Authored] internal float[] m_NotchPercentages = [];
}
