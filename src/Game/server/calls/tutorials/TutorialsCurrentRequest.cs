namespace Marrowick.Game;

/// <summary>Asks for the tutorials that are open to the player.</summary>
public sealed class TutorialsCurrentRequest(SuccessHandler? onSuccess, FailureHandler? onFailure) : HttpRequest(
    HttpMethod.kPost, "game/tutorial/current", canFailSilently: false, onSuccess, onFailure,
    typeof(TutorialsCurrentResponse));
