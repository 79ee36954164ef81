/*
 * Passes level, event and path on to ALevelRequest with no extra parameters, and keeps the level
 * type for the reply to use.
 */
namespace Marrowick.Game;

/// <summary>Requests the conditions of a level before it starts.</summary>
public sealed class LevelInitRequest(
    LevelPath level, Level.LevelType levelType, LTEventInstance? ltEventInstance, SuccessHandler? onSuccess,
    FailureHandler? onFailure, string path = LevelInitRequest.DefaultPath)
    : ALevelRequest(path, typeof(LevelInitResponse), level, ltEventInstance, [], onSuccess, onFailure)
{
    public const string DefaultPath = "game/venue/level/init";

    /// <summary>
    /// Not handed to the base class; LevelInitResponse.Selection reads it back from the request.
    /// </summary>
    public Level.LevelType levelType { get; } = levelType;
}
