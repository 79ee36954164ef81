using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells in a bubble when a locked restaurant or feature opens, or how a place gets rebuilt.</summary>
public sealed class TapReactionOpening : TapReaction
{
    /// <summary>Without it, name and text would read like one sentence.</summary>
    private const string NameColour = "<color=#17707A>";

    /// <summary>0 for a feature or place.</summary>
    [Authored] internal int venueId;

    [Authored] internal FeatureUnlockType feature;

    /// <summary>Text id of the feature's name.</summary>
    [Authored] internal string title = "";

    /// <summary>Null for a restaurant or feature.</summary>
    [Authored] internal GroupSelector? place;

    /// <summary>Leaves those alone who like to poke a thing.</summary>
    [Authored] internal bool speaksOnce;

    private MapSpeechBubble? m_Bubble;
    private bool m_HasSpoken;

    public override bool CouldStartReaction() => true;

    public override void StartReaction(Vector2 hitPt)
    {
        if (m_Bubble != null)
            m_Bubble.SceneObject.Destroy();
        if (speaksOnce && m_HasSpoken)
            return;
        m_HasSpoken = true;
        var text = place != null ? OpeningUtils.DescribePlace(place.GroupName)
            : venueId > 0 ? OpeningUtils.DescribeVenue(venueId, namesRestaurant: true)
            : OpeningUtils.Describe(feature, namesRestaurant: true);
        var name = StaticConfigController.Instance.GetVenueById(venueId)?.locIdName ?? title;
        if (text.Length > 0)
            m_Bubble = MapSpeechBubble.Show(
                name.Length > 0 ? $"{NameColour}{StringManager.Instance.GetString(name)}</color>\n{text}" : text, hitPt);
    }
}
