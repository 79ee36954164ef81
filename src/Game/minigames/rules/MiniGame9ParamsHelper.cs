/*
 * Picks the target of game 9 by the shape of the screen, and reads its enemy speeds and forces
 * from the difficulty values.
 */
namespace Marrowick.Game;

public sealed class MiniGame9ParamsHelper(MiniGame miniGame) : MiniGame1ParamsHelper(miniGame)
{
    /// <summary>Aspect ratio of a tablet, rounded like that of the camera.</summary>
    private static readonly float s_Tablet = MathF.Round(4f / 3, 2);

    /// <param name="aspect">Width divided by height.</param>
    public static bool IsTablet(float aspect) => MathF.Round(aspect, 2) == s_Tablet;

    public override float GetFloatParameter(ParameterName key) =>
        key is ParameterName.Enemyspeeds or ParameterName.EnemyspeedsIpad or ParameterName.JumpForce
            or ParameterName.BounceForce
        && GetDifficulty(key) is { } value
            ? ToFloat(value)
            : base.GetFloatParameter(key);

    /// <summary>
    /// A 4:3 screen rounds to 1.33 and takes TargetsIpad; 16:9 rounds to 1.78 and takes Targets.
    /// Without a value there, the target of the win condition applies.
    /// </summary>
    protected override object? GetTargetValue() =>
        GetDifficulty(IsTablet(GetCameraAspect()) ? ParameterName.TargetsIpad : ParameterName.Targets)
        ?? GetWinConditionValue(ParameterName.Target);
}
