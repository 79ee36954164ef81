using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Background of the outro: covers the venue and sets the mood, festive after a result with stars, otherwise quiet.
/// </summary>
public sealed class OutroBackdrop : Component
{
    /// <summary>Seconds until the venue is covered.</summary>
    internal const float FadeInTime = 0.3f;

    /// <summary>The heroine starts to slide in when the venue is covered. The rug grows under her as she arrives.</summary>
    private const float RugDelay = FadeInTime + 0.12f, RugTime = 0.15f;

    /// <summary>Scale of the rug when it has moved aside.</summary>
    private const float AsideScale = 0.5f;

    [Authored] internal CanvasGroup m_Group;
    [Authored] internal SceneObject[] m_WithStars = [];
    [Authored] internal SceneObject[] m_WithoutStars = [];

    /// <summary>Only new ones shine. The middle star is used when there is only one goal.</summary>
    [Authored] internal StarMark[] m_Stars = [];

    /// <summary>Covers for stars that the player already had, pale and with a check mark.</summary>
    [Authored] internal SceneObject[] m_OldStars = [];

    /// <summary>Shown when the level has no stars left to earn, or no other goals left to reach.</summary>
    [Authored] internal SceneObject m_WithAllStars, m_WithAllGoals;

    /// <summary>Also counts the stars of this shift if the player had more before.</summary>
    [Authored] internal Label m_AllStarsLabel;

    /// <summary>Shown in quick play, which earns biscuits instead of stars.</summary>
    [Authored] internal SceneObject m_Biscuit, m_WithBiscuit;

    /// <summary>Shown in the van, which earns sand dollars instead of stars.</summary>
    [Authored] internal SceneObject m_Dollar;

    /// <summary>Shown for a table won at the supper club, which earns spoons instead of stars.</summary>
    [Authored] internal SceneObject m_Spoon;

    /// <summary>Rug on which the heroine stands.</summary>
    [Authored] internal Transform m_Rug;

    public void MoveRugAside(Vector3 place, float seconds)
    {
        m_Rug.TweenPosition(place, seconds);
        m_Rug.TweenScale(AsideScale, seconds);
    }

    /// <summary>The stage may be visible for a moment after the heroine has left it.</summary>
    public void RemoveRug() => m_Rug.TweenScale(0, FadeInTime);

    protected override void Started()
    {
        var (now, before, goals) = LevelOutroController.InstanceOrNull is { } outro
            ? (outro.CurrentWinConditionsMet, outro.PrevWinConditionsMet, outro.MaxWinConditionsToMeet)
            : default;
        var type = LevelSelectionController.Instance.SelectedLevelType;
        var isQuickPlay = type == Level.LevelType.infinite;
        var isVan = type == Level.LevelType.cooking;
        var isSupper = type == Level.LevelType.vve;
        var hasStars = !isQuickPlay && !isVan && !isSupper;
        var isFeast = isVan ? LevelOutroController.Instance.BaseWinPointsEarned > 0 : now > 0 && now >= before;
        var best = Math.Max(now, before);
        GameObjectUtils.LazySetActive(m_WithStars, isFeast);
        GameObjectUtils.LazySetActive(m_WithoutStars, !isFeast);
        foreach (var (i, star) in m_Stars.Index())
        {
            var isShown = hasStars && (goals == 1 ? i == m_Stars.Length / 2 : goals >= m_Stars.Length);
            var number = goals == 1 ? 1 : i + 1;
            star.SceneObject.IsActive = isShown;
            star.IsFull = number > before && number <= now;
            m_OldStars[i].IsActive = isShown && number <= before;
        }
        var praise = WinConditionUtils.DoesSelectedLevelEarnStars() ? m_WithAllStars : m_WithAllGoals;
        GameObjectUtils.LazySetActive([m_WithAllStars, m_WithAllGoals], false);
        GameObjectUtils.LazySetActive(praise, hasStars && best >= m_Stars.Length);
        if (now < before)
            m_AllStarsLabel.Localize("Outro:StarsStay", now);
        else
            m_AllStarsLabel.Localize("Outro:AllStars");
        GameObjectUtils.LazySetActive([m_Biscuit, m_WithBiscuit], isQuickPlay && now > 0);
        GameObjectUtils.LazySetActive([m_Dollar], isVan && isFeast);
        GameObjectUtils.LazySetActive([m_Spoon], isSupper && best > 0);
        m_Group.TweenAlpha(1, FadeInTime).WithEase(Ease.OutQuadratic)
            .OnEnd(static () => LevelOutroController.InstanceOrNull?.VenueController.DismissAttendant());
        m_Rug.LocalScale = new Vector3(0, 0, 1);
        m_Rug.TweenScale(1, RugTime).WithDelay(RugDelay).WithEase(Ease.OutQuadratic);
    }
}
