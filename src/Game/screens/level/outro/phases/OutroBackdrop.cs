using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Dims the venue behind the outro, and sets the mood: a feast after a play with stars, else a quiet evening.
/// </summary>
public sealed class OutroBackdrop : Component
{
    private const float FadeTime = 0.3f;

    [Authored] internal CanvasGroup? m_Group;
    [Authored] internal SceneObject[] m_WithStars = [];
    [Authored] internal SceneObject[] m_WithoutStars = [];

    /// <summary>Show the best of all plays.</summary>
    [Authored] internal StarMark[] m_Stars = [];

    /// <summary>For a level that has no star left to earn.</summary>
    [Authored] internal SceneObject? m_WithAllStars;

    private Tween? m_Fade;

    public void FadeOut() => FadeTo(0);

    protected override void Started()
    {
        var (now, before) = LevelOutroController.InstanceOrNull is { } outro
            ? (outro.CurrentWinConditionsMet, outro.PrevWinConditionsMet)
            : default;
        GameObjectUtils.LazySetActive(m_WithStars, now > 0);
        GameObjectUtils.LazySetActive(m_WithoutStars, now == 0);
        foreach (var (i, star) in m_Stars.Index())
            star.IsFull = i < Math.Max(now, before);
        GameObjectUtils.LazySetActive(m_WithAllStars, Math.Max(now, before) >= m_Stars.Length);
        FadeTo(1);
    }

    private void FadeTo(float alpha)
    {
        m_Fade?.Kill();
        if (m_Group != null)
            m_Fade = m_Group.TweenAlpha(alpha, FadeTime);
    }
}
