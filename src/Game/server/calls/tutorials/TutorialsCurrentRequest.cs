namespace Marrowick.Game;

/// <summary>Requests the tutorials available to the player.</summary>
public sealed class TutorialsCurrentRequest(SuccessHandler? onSuccess, FailureHandler? onFailure) : HttpRequest(
    HttpMethod.kPost, "game/tutorial/current", canFailSilently: false, onSuccess, onFailure,
    typeof(TutorialsCurrentResponse));
