using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells in a bubble when a locked restaurant or feature opens.</summary>
public sealed class TapReactionOpening : TapReaction
{
    /// <summary>0 for a feature.</summary>
    [Authored] internal int venueId;

    [Authored] internal FeatureUnlockType feature;

    private MapSpeechBubble? m_Bubble;

    public override bool CouldStartReaction() => true;

    public override void StartReaction(Vector2 hitPt)
    {
        if (m_Bubble != null)
            m_Bubble.SceneObject.Destroy();
        m_Bubble = MapSpeechBubble.Show(
            venueId > 0 ? OpeningUtils.DescribeVenue(venueId) : OpeningUtils.Describe(feature), hitPt);
    }
}
