namespace Marrowick.Game;

/// <summary>Sends the calls about characters. None goes out yet.</summary>
[Unbuilt("collections")]
public sealed class CharacterHttpController : ASingleton<CharacterHttpController>
{
    public static event Action<CharacterGetUpgradesResponse>? OnGetUpgradesResponse
    {
        add => GameState.Of<Listeners>().GetUpgrades += value;
        remove => GameState.Of<Listeners>().GetUpgrades -= value;
    }

    public void HandleGetUpgradesResponse(CharacterGetUpgradesResponse response) =>
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().GetUpgrades, response);

    private sealed class Listeners
    {
        public Action<CharacterGetUpgradesResponse>? GetUpgrades;
    }
}
