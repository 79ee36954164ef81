namespace Marrowick.Game;

/// <summary>Pauses a character's movement. It resumes when every pause has been released.</summary>
public static class LevelPauseUtils
{
    public static void PausePathing(GameEntity entity) =>
        entity.ReplacePausePathing(entity.hasPausePathing ? entity.pausePathing.pauseCounter + 1 : 1);

    /// <summary>Resumes the movement by itself after this time.</summary>
    public static void PausePathing(GameEntity entity, float seconds)
    {
        entity.ReplaceCountdown(seconds);
        PausePathing(entity);
        entity.isResumePathingAfterCountdown = true;
    }

    public static void ResumePathing(GameEntity entity)
    {
        if (!entity.hasPausePathing)
            return;
        if (entity.pausePathing.pauseCounter < 2)
            entity.RemovePausePathing();
        else
            entity.ReplacePausePathing(entity.pausePathing.pauseCounter - 1);
    }

    public static bool IsPathingPaused(GameEntity entity) =>
        entity.hasPausePathing && entity.pausePathing.pauseCounter > 0;
}
