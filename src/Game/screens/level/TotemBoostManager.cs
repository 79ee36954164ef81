namespace Marrowick.Game;

/// <summary>Boosts that last for a time. The server grants none yet.</summary>
[Unbuilt("boosts")]
public sealed class TotemBoostManager : ASingleton<TotemBoostManager>
{
    public bool GetIsTotemBoostActive(TotemBoostType type) => false;
}
