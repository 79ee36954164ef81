/*
 * Runs the stars of the first outro phase, from choosing a layout to hiding it. ConfigureStars
 * comes first, since it sets m_OutroStarsGroup, from which Stars, OtherObjects and ProgressBar are
 * read. ShowStars then brings the stars in, and ProcessStarsOrProgressBar processes them in turn
 * or as a bar passes their notches. SkipStars replaces both with the final state. Without a layout
 * the star list is empty, and the callbacks still run so that the phase can go on.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class Phase1
{
    /// <summary>Ignores stars from earlier attempts, and shows this attempt's points at each star.</summary>
    public bool considerFirstTimePlay;

    /// <summary>Layouts to choose from.</summary>
    [Authored] internal OutroStarsGroup[] m_OutroStarGroups = [];

    [Authored] internal float m_StarShowAfterPimsyDelay = 1, m_StarShowDelayTime = 1;
    [Authored] internal float m_StarShowScaleUpTime = 1, m_StarShowScaleDownTime = 1;
    [Authored] internal float m_StarFillTime = 1;
    [Authored] internal float m_StarStartToHideDelayAfterTap = 1, m_StarHideDelayTime = 1;
    [Authored] internal float m_StarHideScaleUpTime = 1, m_StarHideScaleDownTime = 1;

    /// <summary>Speed setting: a completely full bar takes a hundredth of this value in seconds.</summary>
    [Authored] internal float m_ProgressBarFillPctPerSecond = 200;

    /// <summary>Null when no layout fits; the phase then runs without stars.</summary>
    private OutroStarsGroup? m_OutroStarsGroup;

    private Tween? m_WaitForNextStarSequence;
    private Tween? m_FillProgressBarSequence;

    private SingleStar[] Stars => m_OutroStarsGroup == null ? [] : m_OutroStarsGroup.m_Stars;

    private SceneObject[] OtherObjects => m_OutroStarsGroup == null ? [] : m_OutroStarsGroup.m_OtherObjectsToScaleIn;

    private Image? ProgressBar => m_OutroStarsGroup == null ? null : m_OutroStarsGroup.m_ProgressBarFill;

    /// <summary>
    /// Tries the most specific layout first: the event's own, then quick play, episode and cooking
    /// levels, then any with the right number of stars, and last any at all. Cooking levels ignore
    /// the number of stars.
    /// </summary>
    private OutroStarsGroup? GetOutroStarsGroup()
    {
        var fitting =
            m_OutroStarGroups.Where(static group => group.m_Stars.Length == Outro.MaxWinConditionsToMeet).ToArray();
        // Only a positive id may match, because layouts that belong to no event keep the id -1.
        var template = LevelConfigController.Instance.GetStartedLevelLTEventId();
        var own = fitting.FirstOrDefault(group => template > 0 && group.m_EventTemplateId == template);
        if (own != null)
            return own;
        if (IsQuickPlay && fitting.FirstOrDefault(static group => group.m_InfiniteLevel) is var biscuit && biscuit != null)
            return biscuit;
        if (EpisodeLevelUtils.IsEpisodeLevel(LevelSelectionController.Instance.SelectedLevel))
        {
            // An episode level without a fitting layout logs an error and gets none, rather than
            // falling back to a general one.
            return Require(
                fitting.Where(static group => group.m_EpisodeLevel),
                "Couldn't find star group of correct size for episode level in level outro");
        }
        return CookingUtils.IsInCookingLevel()
            ? Require(
                m_OutroStarGroups.Where(static group => group.m_CookingLevel),
                "Couldn't find star group for cooking level in level outro")
            : fitting.Concat(m_OutroStarGroups).FirstOrDefault();

        static OutroStarsGroup? Require(IEnumerable<OutroStarsGroup> groups, string otherwise)
        {
            var first = groups.FirstOrDefault();
            if (first == null)
                DebugUtils.LogError(otherwise);
            return first;
        }
    }

    private void ConfigureStars()
    {
        m_OutroStarsGroup = GetOutroStarsGroup();
        // Hidden before the layout is activated, since they are only to appear together with the
        // stars in ShowStars.
        GameObjectUtils.LazySetActive(OtherObjects, false);
        GameObjectUtils.LazySetActive(m_OutroStarsGroup, true);
        if (ProgressBar != null)
            ProgressBar.FillAmount = 0;
        var (points, best) =
            (Outro.BaseWinPointsEarned, Math.Max(Outro.PrevWinConditionsMet, Outro.CurrentWinConditionsMet));
        // Target of the star before, so that each star gets only its own stretch. With targets of
        // 100 and 250 and 180 points, the first star gets 100 and 180, the second 150 and 80.
        var lastCount = 0;
        foreach (var (i, star) in Stars.Index())
        {
            var target = TargetOf(i);
            var state = GetEarnState(i);
            // Events with several restaurants hand over their prizes later, at their levels.
            var isPaidHere = state != SingleStar.EarnStateType.JustEarned
                || LevelSelectionController.Instance.SelectedLevelType != Level.LevelType.vve;
            // A reward id of 0 means that the star shows no prize here. The attainable range
            // reaches one star past the best result: with one star met, indexes 0 and 1 are in it.
            star.Configure(
                state, isPaidHere ? ConditionOf(i)?.rewardId ?? 0 : 0,
                considerFirstTimePlay || CookingUtils.IsInCookingLevel() ? points : target,
                Math.Max(target - lastCount, 0), Math.Max(points - lastCount, 0), inAttainableRange: i <= best,
                m_StarFillTime);
            ConfigureVaultReward(star, i);
            lastCount = target;
        }
    }

    private static Level.WinCondition? ConditionOf(int star) =>
        Outro.WinCondition?.winConditionsForStar.ElementAtOrDefault(star);

    /// <summary>
    /// A missing condition counts as 0, also for index -1, which GetProgressBarFill asks for when
    /// no star has been met.
    /// </summary>
    private static int TargetOf(int star) => ConditionOf(star)?.target ?? 0;

    /// <summary>
    /// With one star met before and two now, the first is AlreadyEarned, the second JustEarned and
    /// the third WontEarn. With considerFirstTimePlay the first is JustEarned, too. In cooking
    /// levels a single point earns every star.
    /// </summary>
    private SingleStar.EarnStateType GetEarnState(int star)
    {
        if (CookingUtils.IsInCookingLevel() && Outro.BaseWinPointsEarned >= 1)
            return SingleStar.EarnStateType.JustEarned;
        if (star < Outro.PrevWinConditionsMet && !considerFirstTimePlay)
            return SingleStar.EarnStateType.AlreadyEarned;
        return star < Outro.CurrentWinConditionsMet
            ? SingleStar.EarnStateType.JustEarned
            : SingleStar.EarnStateType.WontEarn;
    }

    private void ShowStars(Action onShowDoneCallback)
    {
        ShowOtherObjects(skip: false);
        foreach (var (i, star) in Stars.Index())
        {
            // Only the last star reports back, as it has the longest delay. An empty layout has no
            // last star and reports below.
            var onShown = star == Stars[^1] ? onShowDoneCallback : null;
            star.Show(i * m_StarShowDelayTime, m_StarShowScaleUpTime, m_StarShowScaleDownTime, onShown);
        }
        if (Stars.Length == 0)
            onShowDoneCallback();
    }

    private void ShowOtherObjects(bool skip)
    {
        foreach (var other in OtherObjects)
            new OutroPop(0, m_StarShowScaleUpTime, 0, Peak: 1).Show(other, skip);
    }

    private void ProcessStarsOrProgressBar(Action onProcessDoneCallback)
    {
        if (ProgressBar == null)
            ProcessStars(0, onProcessDoneCallback);
        else
            FillProgressBar(ProgressBar, onProcessDoneCallback);
    }

    /// <summary>
    /// Each star starts the next through its callback, so they never overlap. Running past the last
    /// index ends the chain.
    /// </summary>
    private void ProcessStars(int first, Action onProcessDoneCallback)
    {
        if (first < Stars.Length)
            Stars[first].Process(first, () => ProcessStars(first + 1, onProcessDoneCallback));
        else
            onProcessDoneCallback();
    }

    /// <summary>Fills the bar. Each star is processed when the bar passes it, the rest at the end.</summary>
    private void FillProgressBar(Image bar, Action onProcessDoneCallback)
    {
        // The duration grows with the fill, which keeps the speed constant: at a setting of 200, a
        // bar that fills to 0.5 takes one second.
        var (fill, next) = (GetProgressBarFill(), 0);
        m_FillProgressBarSequence = bar.TweenFill(fill, fill * m_ProgressBarFillPctPerSecond / 100)
            .OnStep(() =>
            {
                // Handles at most one star per step. If a step passes two notches, the second star
                // follows in the next step or at the end.
                if (next < Stars.Length && bar.FillAmount >= NotchOf(next))
                    Stars[next].Process(next++, null);
            })
            .OnEnd(() =>
            {
                // Also reaches the stars that were not earned, whose notches the bar never passes.
                while (next < Stars.Length)
                    Stars[next].Process(next++, null);
                onProcessDoneCallback();
            });
    }

    private float NotchOf(int star) => m_OutroStarsGroup!.m_NotchPercentages.ElementAtOrDefault(star);

    /// <summary>
    /// Places the bar between the last notch met and the next by the share of points gained between
    /// their targets. With one star met, targets of 100 and 250, notches at 0.3 and 0.6 and 175
    /// points, the share is 0.5 and the fill 0.45.
    /// </summary>
    private float GetProgressBarFill()
    {
        var met = Outro.CurrentWinConditionsMet;
        // Once all stars are met there is no next target to measure against.
        if (met >= Outro.MaxWinConditionsToMeet)
            return 1;
        var share = (Outro.BaseWinPointsEarned - TargetOf(met - 1)) / (float)(TargetOf(met) - TargetOf(met - 1));
        return float.Lerp(NotchOf(met - 1), NotchOf(met), share);
    }

    private void SkipStars()
    {
        // The tweens have to stop first, or the bar would go on moving and process stars a second
        // time.
        m_WaitForNextStarSequence?.Kill();
        m_FillProgressBarSequence?.Kill();
        ShowOtherObjects(skip: true);
        foreach (var star in Stars)
            star.SkipShowAndProcess();
        if (ProgressBar != null)
            ProgressBar.FillAmount = GetProgressBarFill();
    }

    private void HideStars(bool skip)
    {
        var (delay, up, down) = (m_StarStartToHideDelayAfterTap, m_StarHideScaleUpTime, m_StarHideScaleDownTime);
        // Stars leave one after the other, while the other objects all go with the first star.
        foreach (var (i, star) in Stars.Index())
            star.Hide(delay + i * m_StarHideDelayTime, up, down, skip);
        foreach (var other in OtherObjects)
            new OutroPop(delay, up, down, Peak: 1).Hide(other, skip);
    }
}
