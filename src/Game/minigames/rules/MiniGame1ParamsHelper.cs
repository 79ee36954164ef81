/*
 * Answers parameter queries from the data of one mini-game, and lets subclasses replace single
 * steps. A target is taken from the list by wins if there is one, otherwise from the win
 * condition. The score display and the win check both go through GetTargetValue, so an override
 * changes them together.
 */
using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Default rules for parameters. Lists by number of wins are strings: "12,16,20" starts with 12 before the first win.
/// </summary>
public class MiniGame1ParamsHelper(MiniGame miniGame) : IMiniGameParamsHelper
{
    private protected readonly MiniGame m_MiniGame = miniGame;

    public virtual int GetWins => MiniGamesUtil.GetWinsForMiniGame(m_MiniGame.instanceId);

    /// <summary>
    /// A target with a fraction is cut, not rounded: 12.9 becomes 12. CheckWinCondition cuts in the
    /// same way, so the number shown is the number needed.
    /// </summary>
    public virtual int GetIntParameter(ParameterName key) => key switch
    {
        ParameterName.Target => (int)ToFloat(GetTargetValue()),
        ParameterName.Winsrequired =>
            Convert.ToInt32(GetWinConditionValue(ParameterName.Winsrequired), CultureInfo.InvariantCulture),
        _ => m_MiniGame.GetParameter<int>(key),
    };

    public virtual float GetFloatParameter(ParameterName key) =>
        key == ParameterName.Enemyspeeds ? GetSpeedValue() : m_MiniGame.GetParameter<float>(key);

    public virtual string GetStringParameter(ParameterName key) => key == ParameterName.Target
        ? Convert.ToString(GetTargetValue(), CultureInfo.InvariantCulture) ?? ""
        : m_MiniGame.GetStringParameter(key);

    public virtual float ApplyDifficultyParams(object value, ParameterName key) => 0;

    public bool IsWon(ScoreUpdate score) => CheckWinCondition(score);

    /// <summary>
    /// The opponent's score is ignored here; a race needs an override to compare the two.
    /// </summary>
    public virtual bool IsWonAgainstEnemy(ScoreUpdate player, ScoreUpdate enemy) => CheckWinCondition(player);

    public virtual T GetParameterValueFor<T>(ParameterName key) where T : struct => m_MiniGame.GetParameter<T>(key);

    /// <summary>
    /// The invariant culture reads "1.5" alike on every device, and null becomes 0.
    /// </summary>
    protected static float ToFloat(object? value) => Convert.ToSingle(value, CultureInfo.InvariantCulture);

    protected virtual object? GetWinConditionValue(ParameterName key)
    {
        var condition = Array.Find(m_MiniGame.winConditions, condition => condition.key == key);
        // A missing condition counts as 0 instead of failing.
        return condition is null ? 0 : condition.condition.value;
    }

    /// <summary>Width divided by height.</summary>
    protected virtual float GetCameraAspect()
    {
        var camera = Runtime.Drawing.MainCamera;
        return camera == null ? 0 : camera.Aspect;
    }

    protected virtual object? GetTargetValue() =>
        GetDifficulty(ParameterName.Targets) ?? GetWinConditionValue(ParameterName.Target);

    /// <summary>Returns an empty string when there is no such list.</summary>
    protected virtual string GetValueFromIncrementalDifficulties(ParameterName name, ParameterName rule) =>
        Array.Find(m_MiniGame.incrementalDifficulties, entry => entry.key == name && entry.condition.rule == rule)
            ?.condition.value as string ?? "";

    /// <summary>Uses the last value for all further wins.</summary>
    protected virtual string? GetValueByWins(string text)
    {
        // Null lets GetTargetValue fall back to the win condition.
        if (text.Length == 0)
            return null;
        var values = text.Split(',');
        // With "12,16,20", no win gives 12, two wins give 20, and seven wins are limited to index
        // 2, which is 20 again.
        return values[Math.Min(GetWins, values.Length - 1)];
    }

    protected virtual float GetSpeedValue() => m_MiniGame.GetParameter<float>(ParameterName.Speed);

    /// <summary>
    /// Without a greater-or-equal condition for the target no score wins, even if a list by wins
    /// supplies a target.
    /// </summary>
    protected virtual bool CheckWinCondition(ScoreUpdate score) =>
        Array.Exists(m_MiniGame.winConditions, static condition =>
            condition is { key: ParameterName.Target, condition.rule: ParameterName.GreaterOrEqual })
        && score.score >= (int)ToFloat(GetTargetValue());

    /// <returns>Value for the player's number of wins, or null.</returns>
    protected string? GetDifficulty(ParameterName name) =>
        GetValueByWins(GetValueFromIncrementalDifficulties(name, ParameterName.Pergameplayvalue)) is { Length: > 0 } value
            ? value
            : null;
}
