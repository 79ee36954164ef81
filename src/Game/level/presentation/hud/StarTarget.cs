using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Points needed for a star of the goal bar. Only visible on the next star. The last one says in the end what further pay
/// is good for.
/// </summary>
public sealed class StarTarget : Component
{
    [Authored] internal SceneObject m_Tag = null!;
    [Authored] internal Label m_Text = null!;

    /// <param name="markers">Stars of the goal bar, from the first.</param>
    public static void ShowNext(GameEntity[] markers, WinConditionComponent winCondition, int points)
    {
        var next = Array.Find(winCondition.winConditionsForStar, goal => goal.target > points);
        foreach (var (i, marker) in markers.Index())
        {
            var star = GameEntityLink.GetLinkedGameObject(marker);
            if (star != null && star.GetComponent<StarTarget>() is var tag && tag != null)
                tag.Show(
                    next?.winId == i + 1 ? StringUtils.FormatNumber(next.target)
                    : next is null && i == markers.Length - 1 && winCondition.conditionType != Level.WinConditionType.ProjectPoints
                        ? StringManager.Instance.GetString("Shift:AllGoals")
                    : null);
        }
    }

    private void Show(string? text)
    {
        m_Tag.IsActive = text is not null;
        if (text is not null)
            m_Text.Text = text;
    }
}
