namespace Marrowick.Game;

/// <summary>Requests the level that the player should play next.</summary>
public sealed class LTEventGetSuggestedNextLevelRequest(
    int eventInstanceId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : ALTEventRequest(
        "level/suggested", eventInstanceId, false, onSuccess, onFailure, typeof(LTEventGetSuggestedNextLevelResponse));
