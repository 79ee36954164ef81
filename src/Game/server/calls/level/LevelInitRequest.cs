namespace Marrowick.Game;

/// <summary>Asks what a level is about, before the player begins it.</summary>
public sealed class LevelInitRequest(
    LevelPath level, Level.LevelType levelType, LTEventInstance? ltEventInstance, SuccessHandler? onSuccess,
    FailureHandler? onFailure, string path = LevelInitRequest.DefaultPath)
    : ALevelRequest(path, typeof(LevelInitResponse), level, ltEventInstance, [], onSuccess, onFailure)
{
    public const string DefaultPath = "game/venue/level/init";

    public Level.LevelType levelType { get; } = levelType;
}
