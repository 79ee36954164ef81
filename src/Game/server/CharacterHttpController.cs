/*
 * Passes answers about character upgrades on to the listeners of a static event, whose handlers
 * are held by the singleton instance, so subscribing and raising have to meet the same instance.
 */
namespace Marrowick.Game;

/// <summary>Sends the calls about characters. None goes out yet.</summary>
public sealed class CharacterHttpController : ASingleton<CharacterHttpController>
{
    private Action<CharacterGetUpgradesResponse>? m_OnGetUpgradesResponse;

    public static event Action<CharacterGetUpgradesResponse>? OnGetUpgradesResponse
    {
        add => Instance.m_OnGetUpgradesResponse += value;
        remove => Instance.m_OnGetUpgradesResponse -= value;
    }

    public void HandleGetUpgradesResponse(CharacterGetUpgradesResponse response) =>
        InvokeUtils.ProtectedInvoke(m_OnGetUpgradesResponse, response);
}
