using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Dims the venue behind the outro, and sets the mood: a feast after a play with stars, else a quiet evening.
/// </summary>
public sealed class OutroBackdrop : Component
{
    private const float FadeInTime = 0.3f;

    /// <summary>Of the rug, when it has made room.</summary>
    private const float AsideScale = 0.5f;

    [Authored] internal CanvasGroup? m_Group;
    [Authored] internal SceneObject[] m_WithStars = [];
    [Authored] internal SceneObject[] m_WithoutStars = [];

    /// <summary>Show the best of all plays. That in the middle stands for a single goal.</summary>
    [Authored] internal StarMark[] m_Stars = [];

    /// <summary>For a level that has no star left to earn, and no other goal to reach.</summary>
    [Authored] internal SceneObject? m_WithAllStars, m_WithAllGoals;

    /// <summary>In quick play a win brings biscuits, and no star.</summary>
    [Authored] internal SceneObject? m_Biscuit, m_WithBiscuit;

    /// <summary>The heroine stands on it.</summary>
    [Authored] internal Transform? m_Rug;

    public void MoveRugAside(Vector3 place, float seconds)
    {
        if (m_Rug == null)
            return;
        m_Rug.TweenPosition(place, seconds);
        m_Rug.TweenScale(AsideScale, seconds);
    }

    protected override void Started()
    {
        var (now, before, goals) = LevelOutroController.InstanceOrNull is { } outro
            ? (outro.CurrentWinConditionsMet, outro.PrevWinConditionsMet, outro.MaxWinConditionsToMeet)
            : default;
        var type = LevelSelectionController.Instance.SelectedLevelType;
        var isQuickPlay = type == Level.LevelType.infinite;
        var hasStars = !isQuickPlay && type != Level.LevelType.cooking;
        var isFeast = type == Level.LevelType.cooking ? LevelOutroController.Instance.BaseWinPointsEarned > 0 : now > 0;
        var best = Math.Max(now, before);
        GameObjectUtils.LazySetActive(m_WithStars, isFeast);
        GameObjectUtils.LazySetActive(m_WithoutStars, !isFeast);
        foreach (var (i, star) in m_Stars.Index())
        {
            star.SceneObject.IsActive = hasStars
                && (goals == 1 ? i == m_Stars.Length / 2 : goals >= m_Stars.Length);
            star.IsFull = goals == 1 ? best > 0 : i < best;
        }
        var praise = WinConditionUtils.DoesSelectedLevelEarnStars() ? m_WithAllStars : m_WithAllGoals;
        GameObjectUtils.LazySetActive([m_WithAllStars, m_WithAllGoals], false);
        GameObjectUtils.LazySetActive(praise, hasStars && best >= m_Stars.Length);
        GameObjectUtils.LazySetActive([m_Biscuit, m_WithBiscuit], isQuickPlay && now > 0);
        if (m_Group != null)
            m_Group.TweenAlpha(1, FadeInTime).WithEase(Ease.OutQuadratic);
    }
}
