/*
 * Keeps a second score line for the opponent beside the player's, lets the parameter rules compare
 * both, and ignores lives, so that time is what ends a play.
 */
namespace Marrowick.Game;

/// <summary>Variant for a race without lives, in which an opponent scores too.</summary>
public sealed class MG5DataCalculator : MG1DataCalculator
{
    public const int EnemyId = 2;

    public override bool IsWon => ParamsHelper?.IsWonAgainstEnemy(
        GetPlayerScore(ScoreUpdate.PlayerId),
        scores.Values.FirstOrDefault(static line => line.owner == ScoreOwner.Enemy)) == true;

    private protected override int? OpponentScore => GetPlayerScore(EnemyId).score;

    public override void Initialize()
    {
        base.Initialize();
        // Stored here because GetPlayerScore would create a missing line as the player's.
        scores[EnemyId] = new ScoreUpdate(EnemyId, ScoreOwner.Enemy, 0);
    }

    public override void CalculateLife(int life) { }

    protected override void CallUpdateScore(ScoreUpdate score) =>
        InvokeUtils.ProtectedInvoke(UpdateScore, score, score.owner == ScoreOwner.Enemy ? 0 : Target);
}
