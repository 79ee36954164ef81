/*
 * Slides the reward counters in and out by moving the upper right offset of their common root.
 * ShowCurrencyHUD first decides for each counter whether this level concerns it, then starts the
 * move; HideCurrencyHUD moves the root away and deactivates it at the end. Both build their tween
 * in MoveHUD, which replaces a move still under way, and finish it at once when skipping.
 */
using System.Numerics;
using Marrowick.Engine;
using static Marrowick.Game.StaticConfig;

namespace Marrowick.Game;

/// <remarks>Counters of the level's rewards, which slide in from the edge of the screen.</remarks>
public abstract partial class Phase
{
    /// <summary>Slide offsets refer to its upper right corner.</summary>
    [Authored] internal CanvasTransform m_CurrencyHUDRoot;

    [Authored] internal SceneObject[] m_CurrencyHUDMeters = [];
    [Authored] internal SceneObject m_StarHUD;

    /// <summary>
    /// The root is placed at Start, then moves to Mid and on to End; each time below belongs to one
    /// of these two legs.
    /// </summary>
    [Authored] internal Vector2 m_CurrencyHUDRootShowOffsetStart, m_CurrencyHUDRootShowOffsetMid;
    [Authored] internal Vector2 m_CurrencyHUDRootShowOffsetEnd;
    [Authored] internal float m_CurrencyHUDYShowMidMoveTime, m_CurrencyHUDYShowEndMoveTime;
    /// <summary>
    /// Hiding has no start offset, as it sets out from wherever the root is at that moment.
    /// </summary>
    [Authored] internal Vector2 m_CurrencyHUDRootHideOffsetMid, m_CurrencyHUDRootHideOffsetEnd;
    [Authored] internal float m_CurrencyHUDYHideMidMoveTime, m_CurrencyHUDYHideEndMoveTime;

    /// <summary>
    /// Each kind of level named here is enough to hide the star counter. A missing venue does not
    /// hide it, because only a venue with isRestaurantRow set fails the last test.
    /// </summary>
    private static bool AreStarsCounted =>
        !VIPUtils.IsInVIPLevel() && !LTEventUtils.IsInEventLevel(Level.LevelType.vve)
        && !CookingUtils.IsInCookingLevel()
        && !VovadazTreasureManager.Instance.IsInVovadazLevel()
        && !EpisodeLevelUtils.IsEpisodeLevel(LevelSelectionController.Instance.SelectedLevel)
        && LevelSelectionController.Instance.SelectedVenue is not { isRestaurantRow: true };

    protected void ShowCurrencyHUD(bool skip)
    {
        m_CurrencyHUDRoot.SceneObject.IsActive = true;
        foreach (var meter in m_CurrencyHUDMeters)
        {
            // Null from HasGrown skips the meter, which then stays as it was, neither shown nor
            // hidden by this call.
            if (HasGrown(meter.FindBelow<CurrencyAutoUpdate>(withInactive: true)) is { } hasGrown)
                ShowMeter(meter, hasGrown);
        }
        ShowMeter(m_StarHUD, AreStarsCounted);
        if (!skip)
            AudioManager.Instance.PlaySound(OutroSounds.HudSlideIn);
        // Must come before the move, whose first leg starts from the root's current offset.
        m_CurrencyHUDRoot.OffsetMax = m_CurrencyHUDRootShowOffsetStart;
        var move = MoveHUD(
            m_CurrencyHUDRoot, m_CurrencyHUDRootShowOffsetMid, m_CurrencyHUDYShowMidMoveTime,
            m_CurrencyHUDRootShowOffsetEnd, m_CurrencyHUDYShowEndMoveTime);
        if (skip)
            move.Finish();
    }

    protected void HideCurrencyHUD(bool skip)
    {
        var move = MoveHUD(
            m_CurrencyHUDRoot, m_CurrencyHUDRootHideOffsetMid, m_CurrencyHUDYHideMidMoveTime,
            m_CurrencyHUDRootHideOffsetEnd, m_CurrencyHUDYHideEndMoveTime);
        // Set before a skip finishes the move, so that the callback is already in place by then.
        move.OnEnd(() => m_CurrencyHUDRoot.SceneObject.IsActive = false);
        if (skip)
            move.Finish();
    }

    /// <returns>Null for a currency that levels never pay.</returns>
    private static bool? HasGrown(CurrencyAutoUpdate? counter) => counter == null
        // Energy, which another try costs. Not every restaurant that gives some has stars.
        ? Outro.RewardCurrencyIncreased || Outro.EnergyEarnedThisLevel > 0 || Outro.CanRetryLevel
        : counter.CurrencyType switch
        {
            CurrencyType.kCoins => Outro.CoinsEarnedThisLevel > 0,
            CurrencyType.kGold => Outro.GemsEarnedThisLevel > 0,
            CurrencyType.TruckBucks => Outro.TruckBucksEarnedThisLevel > 0,
            CurrencyType.kGenericEpisodeCurrency => Outro.RewardsController.Rewards.Any(
                static item => item.HasEpisodeCurrency() && item.type != AwardableItemType.MapItem),
            _ => null,
        };

    /// <summary>Shows or hides a counter. In a bar, the others close the gap.</summary>
    private void ShowMeter(SceneObject meter, bool isShown)
    {
        // The object is switched directly, and its entry in the bar, if there is one, is told as
        // well so that the layout agrees.
        meter.IsActive = isShown;
        var bar = m_CurrencyHUDRoot.SceneObject.FindBelow<HudItemContainer>();
        if (bar != null)
            bar.FindItem(item => item.View.SceneObject == meter)?.SetShouldShow(isShown);
    }

    private static Tween MoveHUD(CanvasTransform root, Vector2 mid, float midTime, Vector2 end, float endTime)
    {
        // Finds the earlier move by the root it was named after. A hide left running would keep
        // changing the offset and then deactivate counters that have just been shown again.
        Runtime.Tweens.Kill(root);
        return new Sequence().Append(To(mid, midTime)).Append(To(end, endTime)).Named(root).BoundTo(root);

        Tween To(Vector2 offset, float seconds) =>
            Tween.Value(() => root.OffsetMax, value => root.OffsetMax = value, offset, seconds);
    }
}
