/*
 * Asks for the characters' loyalty upgrades, adding no parameters of its own.
 */
namespace Marrowick.Game;

public sealed class CharacterGetUpgradesRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/character", true, onSuccess, onFailure, typeof(CharacterGetUpgradesResponse));
