using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Layout of the goal bar, whose length corresponds to the last goal. Goals without a star on the bar are skipped.
/// </summary>
public static class LevelStarsUtils
{
    /// <param name="stars">Stars in order. The pivot of their parent must be at its left end.</param>
    public static void SetStarPositionLayoutForStarProgressBar(
        WinConditionComponent winCondition, IReadOnlyList<CanvasTransform> stars)
    {
        var goals = winCondition.winConditionsForStar;
        if (goals is not [.., { target: var last }] || stars is not [var first, ..])
            return;
        var width = ((CanvasTransform)first.SceneObject.Parent!.Transform).Size.X;
        foreach (var goal in goals.Where(goal => goal.winId >= 1 && goal.winId <= stars.Count))
        {
            var star = stars[goal.winId - 1];
            star.LocalPosition =
                new Vector3(width * (last == 0 ? 1 : (float)goal.target / last), star.LocalPosition.Y, 0);
        }
        foreach (var spare in stars.Skip(goals.Length))
            spare.SceneObject.IsActive = false;
    }

    /// <returns>Fill amount from 0 to 1, and for each star whether it has been reached.</returns>
    public static (float fill, bool[] stars) GetProgressDataForStarProgressBar(
        WinConditionComponent winCondition, int points)
    {
        var goals = winCondition.winConditionsForStar;
        var stars = new bool[goals.Length];
        foreach (var goal in goals.Where(goal => goal.winId >= 1 && goal.winId <= stars.Length))
            stars[goal.winId - 1] = points >= goal.target;
        // An only goal is written at the end of the bar, which may be the player's best result.
        var end = goals is [var only] ? WinConditionUtils.GetPreviousHighScoreOrTarget(only) : goals.LastOrDefault()?.target;
        return (end > 0 ? Math.Clamp((float)points / end.Value, 0, 1) : 1, stars);
    }
}
