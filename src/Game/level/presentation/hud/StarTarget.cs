using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Points needed for a star of the goal bar. Only visible on the next star.</summary>
public sealed class StarTarget : Component
{
    [Authored] internal SceneObject m_Tag = null!;
    [Authored] internal Label m_Text = null!;

    /// <summary>Shown once there is no next star, if the shift can then be finished.</summary>
    [Authored] internal SceneObject m_Finish = null!;

    /// <param name="markers">Stars of the goal bar, from the first.</param>
    public static void ShowNext(GameEntity[] markers, WinConditionComponent winCondition, int points)
    {
        var next = Array.Find(winCondition.winConditionsForStar, goal => goal.target > points);
        foreach (var (i, marker) in markers.Index())
        {
            var star = GameEntityLink.GetLinkedGameObject(marker);
            var tag = star != null ? star.GetComponent<StarTarget>() : null;
            if (tag == null)
                continue;
            tag.Show(next?.winId == i + 1 ? next.target : null);
            tag.m_Finish.IsActive = next is null && i == winCondition.winConditionsForStar.Length - 1
                && FinishShiftButton.IsPossible;
        }
    }

    private void Show(int? target)
    {
        m_Tag.IsActive = target is not null;
        if (target is { } points)
            m_Text.Text = StringUtils.FormatNumber(points);
    }
}
