/*
 * Shows earned and empty stars through an animator and two arrays of objects; Populate and
 * SetSelected only store values and raise m_NeedsUpdate, and the next Frame applies them together.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Stars on the node of a level, hidden while it is selected.</summary>
public sealed class EventLevelStarsView : Component
{
    private const string kHideAnimName = "Hide";
    private const string kShowStarsAnimPrefix = "Show_";

    [Authored] internal SceneObject?[] m_EmptyStars = [];
    [Authored] internal SceneObject?[] m_FilledStars = [];
    [Authored] internal Animator? m_StarsAnimator;

    private int m_TotalStars;
    private int m_EarnedStars;
    private bool m_Selected;
    private bool m_NeedsUpdate;

    public void Populate(int earnedStars, int totalStars) =>
        (m_EarnedStars, m_TotalStars, m_NeedsUpdate) = (earnedStars, totalStars, true);

    public void SetSelected(bool selected) => (m_Selected, m_NeedsUpdate) = (selected, true);

    protected override void Frame()
    {
        if (!m_NeedsUpdate)
            return;
        m_NeedsUpdate = false;
        // With 2 of 3 stars earned and the level unselected, this plays "Show_3", then activates
        // filled stars 0 and 1 and empty star 2. A total of 0 plays "Hide" and skips the loop.
        if (m_StarsAnimator != null)
            m_StarsAnimator.Play(
                m_Selected || m_TotalStars == 0 ? kHideAnimName : $"{kShowStarsAnimPrefix}{m_TotalStars}");
        for (var i = 0; i < m_TotalStars; i++)
        {
            GameObjectUtils.LazySetActive(m_FilledStars.ElementAtOrDefault(i), i < m_EarnedStars);
            GameObjectUtils.LazySetActive(m_EmptyStars.ElementAtOrDefault(i), i >= m_EarnedStars);
        }
    }
}
