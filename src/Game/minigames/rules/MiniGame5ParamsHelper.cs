namespace Marrowick.Game;

/// <summary>Parameters of a race against an opponent who gets faster with each win.</summary>
public sealed class MiniGame5ParamsHelper(MiniGame miniGame) : MiniGame1ParamsHelper(miniGame)
{
    private const string Enemy = "enemy";

    /// <summary>Returns the player's speed after another tap.</summary>
    public override float ApplyDifficultyParams(object value, ParameterName key) =>
        key == ParameterName.Playerspeedincrese
        && Find(ParameterName.Playerspeedincrese) is { condition: { rule: ParameterName.Plus, value: var more } }
        && Find(ParameterName.Maxplayerspeed) is { condition.value: var most }
            ? Math.Min(ToFloat(value) + ToFloat(more), ToFloat(most))
            : 0;

    public override bool IsWonAgainstEnemy(ScoreUpdate player, ScoreUpdate enemy) => CheckWinCondition(player, enemy);

    /// <summary>The score that wins: it has to exceed the target of the table.</summary>
    protected override object? GetTargetValue() =>
        GetDifficulty(ParameterName.Targets) is { } target ? (int)ToFloat(target) + 1 : base.GetTargetValue();

    protected override float GetSpeedValue() =>
        GetDifficulty(ParameterName.Enemyspeeds) is { } speed ? ToFloat(speed) : base.GetSpeedValue();

    private bool CheckWinCondition(ScoreUpdate player, ScoreUpdate enemy) =>
        player.score > enemy.score
        && Array.Exists(m_MiniGame.winConditions, static condition =>
            condition is { key: ParameterName.Target, condition: { rule: ParameterName.GreaterThan, value: Enemy } })
        && GetDifficulty(ParameterName.Targets) is { } target
        && (int)ToFloat(target) < player.score;

    private MGDifficulty? Find(ParameterName key) =>
        Array.Find(m_MiniGame.incrementalDifficulties, entry => entry.key == key);
}
