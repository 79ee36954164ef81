/*
 * Moves the venue picture and shows the player's place on a won milestone. ShowVenue puts the
 * picture in its final state at once, while AnimateVenueIcon raises it over time; both end by
 * letting Frame bob it. SetPlayerRank shows the place and then has the player's icon fetched.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Animated picture of the venue, and the player's rank on a milestone that they have won.</remarks>
public sealed partial class VVELevelSelectNode
{
    private const float BobHeight = 6;

    [Authored] internal Label?[] m_RankText = [];

    /// <summary>Radians per second.</summary>
    [Authored] internal float m_Multiplier = 2;

    /// <summary>In local units of the table.</summary>
    [Authored] internal float m_VenueHeight = 60;

    /// <summary>
    /// Phase of the bobbing in radians. ShowVenue resets it to 0, where the sine is 0 and the
    /// picture is exactly at m_VenueHeight.
    /// </summary>
    private float m_T;
    private bool m_AnimateVenueImageInPlace;

    private bool ShowsRank => m_IsMilestoneLevel && m_LevelUnlocked && m_HasPassedLevel;

    /// <param name="needsRefresh">Set when the player has chosen another picture.</param>
    public void FetchAndSetPlayerIcon(bool needsRefresh)
    {
        if (!ShowsRank || m_PlayerIcon == null)
            return;
        var key = new LTEventLevelKey(m_EventInstance!.instanceId, m_LevelPath);
        LTEventManager.Instance.RefreshEventLeaderboard(
            key,
            (_, _) =>
            {
                // The answer may come after the table has gone, so both are checked again.
                if (!Live.Exists(this) || m_PlayerIcon == null)
                    return;
                m_PlayerIcon.SceneObject.IsActive = true;
                IconUtils.ShowWhenLoaded(m_PlayerIcon, LTEventManager.Instance.GetMementoIconAssetForPlayer(key));
            },
            needsRefresh);
    }

    protected override void Frame()
    {
        if (!m_AnimateVenueImageInPlace)
            return;
        m_T += Runtime.Clock.FrameTime * m_Multiplier;
        // With the default values the picture swings between 54 and 66, once in about 3.1 seconds.
        venueImage.Transform.LocalPosition = new Vector3(0, m_VenueHeight + BobHeight * MathF.Sin(m_T), 0);
    }

    private protected override void SetPlayerRank(int playerRank)
    {
        var hasPlace = ShowsRank && playerRank > 0;
        EnablePlaces(m_Place1, hasPlace && playerRank == 1);
        EnablePlaces(m_Place2, hasPlace && playerRank == 2);
        // The third marker also serves all lower places: rank 7 shows it, with 7 in the label. A
        // rank of 0 or less shows none.
        EnablePlaces(m_Place3, hasPlace && playerRank > 2);
        foreach (var label in m_RankText)
        {
            GameObjectUtils.LazySetActive(label, hasPlace);
            if (label != null)
                label.Localize("supper:placeHere", playerRank);
        }
        if (hasPlace)
            FetchAndSetPlayerIcon(false);
    }

    private void ShowVenue(float scale)
    {
        m_AnimateVenueImageInPlace = scale > 0;
        m_T = 0;
        // AnimateVenueIcon names its sequence after the same image. A rise still under way would
        // otherwise overwrite the scale and position set here.
        Runtime.Tweens.Kill(venueImage);
        if (scale > 0)
            LoadVenue(venueImage);
        venueImage.Transform.LocalScale = new Vector3(scale, scale, 1);
        venueImage.Transform.LocalPosition = new Vector3(0, m_VenueHeight, 0);
    }

    /// <summary>Raises the picture out of the table. That of a milestone is already there, and bounces.</summary>
    private void AnimateVenueIcon()
    {
        LoadVenue(venueImage);
        var place = venueImage.Transform;
        // Cover has left an ordinary picture at scale 0, so it grows out of the table. A
        // milestone's is at full size, shrinks to 0.7 and springs back, 0.8 seconds in all.
        if (!m_IsMilestoneLevel)
            place.LocalPosition = default;
        new Sequence()
            .Append(place.TweenScale(0.7f, 0.5f).WithEase(Ease.Linear))
            .Join(place.TweenLocalPosition(new Vector3(0, m_VenueHeight, 0), 0.5f).WithEase(Ease.Linear))
            .Append(place.TweenScale(1, 0.3f).WithEase(Ease.OutBack))
            .Named(venueImage).BoundTo(this).OnEnd(() =>
            {
                m_AnimateVenueImageInPlace = true;
                GameObjectUtils.LazySetActive(m_Confetti, m_IsMilestoneLevel);
            });
    }

    private void LoadVenue(AsyncImageLAF image) => image.SetSpriteAsync(UIBundle, $"venue_{m_LevelPath.venueId}");
}
