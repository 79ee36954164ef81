namespace Marrowick.Server;

/// <summary>One shift, from its start to its report.</summary>
/// <param name="StartedAt">Unix milliseconds.</param>
/// <param name="Parties">Who comes, in this order. Forgotten once the shift is settled.</param>
/// <param name="StartedBy">The mark of the call that started it.</param>
/// <param name="EnergyBefore">What the player had when he started it.</param>
/// <param name="SettledIn">The session in which it was paid.</param>
/// <param name="Rewards">What was paid.</param>
internal sealed record Play(
    string Id,
    LevelPath Level,
    long StartedAt,
    PlayState State,
    Party[] Parties,
    string StartedBy = "",
    EnergyBalance? EnergyBefore = null,
    string SettledIn = "",
    ItemQuantity[]? Rewards = null);
