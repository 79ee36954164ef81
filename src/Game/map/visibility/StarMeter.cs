/*
 * Displays earned stars as a row of bars and scales the meter in or out with the camera. Started
 * calls Init for an authored number, and Init passes the counts to Show and the neighborhood to
 * ShowStarOf; an unknown venue leaves the objects as they are. Frame works independently of the
 * counts and uses m_VisibleOnMap to act only on a change.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the player's stars of a restaurant, with a bounce when it comes into view.</summary>
public sealed class StarMeter : Component
{
    /// <summary>
    /// Appearing needs the 0.8 view and vanishing the 1.1 view. Between the two the state is kept,
    /// so a meter at the edge of the screen does not flicker.
    /// </summary>
    private const float ViewToAppear = 0.8f;
    private const float ViewToVanish = 1.1f;
    private const float SecondsToAppear = 0.5f;

    /// <summary>0 to leave everything unchanged.</summary>
    [Authored] internal int venueNumber;

    [Authored] internal SceneObject[] bars = [];
    [Authored] internal SceneObject bg;
    [Authored] internal SceneObject complete;
    [Authored] internal SpriteRenderer? m_StarSpriteRenderer;
    [Authored] internal SpriteRenderer? m_CompleteStarSpriteRenderer;
    [Authored] internal NeighborhoodStarUIConfig? neighborhoodStars;

    private bool m_VisibleOnMap = true;

    public void Init(int venueNumber)
    {
        if (StaticConfigController.Instance.GetVenueById(venueNumber) is not { } venue)
            return;
        var earned = PlayerDataController.Instance.GetStarEarnedCount(venueNumber);
        Show(earned, StaticConfigController.Instance.GetStarsForVenue(venueNumber));
        ShowStarOf(venue.neighborhoodId);
    }

    internal void Show(int earned, int total)
    {
        // A total of 0 counts as complete, which also keeps the division below from being reached
        // with it.
        var isComplete = earned >= total;
        GameObjectUtils.LazySetActive(complete, isComplete);
        GameObjectUtils.LazySetActive(bg, !isComplete);
        // Integer division leaves the last bar off until completion, while a single star already
        // lights the first. With 5 bars and 12 stars, 1 earned gives 4 * 1 / 12 + 1 = 1 bar, and
        // 11 earned give 4 * 11 / 12 + 1 = 4.
        var count = isComplete || earned == 0 ? 0 : (bars.Length - 1) * earned / total + 1;
        for (var i = 0; i < bars.Length; i++)
            GameObjectUtils.LazySetActive(bars[i], i < count);
    }

    protected override void Started()
    {
        if (venueNumber != 0)
            Init(venueNumber);
    }

    protected override void Frame()
    {
        var place = Transform.Position.AsVector2();
        if (m_VisibleOnMap && !MapCameraUtils.IsOnCamera(place, ViewToVanish))
        {
            m_VisibleOnMap = false;
            // A bounce that is still running would scale the meter up again, so it is stopped
            // before X and Y are set to 0.
            Runtime.Tweens.Kill(this);
            Transform.LocalScale = Vector3.UnitZ;
        }
        else if (!m_VisibleOnMap && MapCameraUtils.IsOnCamera(place, ViewToAppear))
        {
            m_VisibleOnMap = true;
            Transform.TweenScale(1, SecondsToAppear).WithEase(Ease.OutBounce).Named(this).BoundTo(this);
        }
    }

    private void ShowStarOf(int neighborhoodId)
    {
        if (neighborhoodStars == null || neighborhoodId < 1
            || neighborhoodId > neighborhoodStars.m_NeighborhoodStarSprites.Length)
            return;
        // Neighborhood ids start at 1 and the array at 0, so id 1 takes the first sprite.
        var star = neighborhoodStars.m_NeighborhoodStarSprites[neighborhoodId - 1];
        if (m_StarSpriteRenderer != null)
            m_StarSpriteRenderer.Sprite = star;
        if (m_CompleteStarSpriteRenderer != null)
            m_CompleteStarSpriteRenderer.Sprite = star;
    }
}
