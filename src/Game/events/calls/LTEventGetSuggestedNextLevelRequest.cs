namespace Marrowick.Game;

/// <summary>Asks which level the player had best play next.</summary>
public sealed class LTEventGetSuggestedNextLevelRequest(
    int eventInstanceId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : ALTEventRequest(
        "level/suggested", eventInstanceId, false, onSuccess, onFailure, typeof(LTEventGetSuggestedNextLevelResponse));
