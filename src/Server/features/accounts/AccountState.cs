namespace Marrowick.Server;

/// <summary>Keys of a player's devices, and rewards for accounts.</summary>
[Saved("account")]
internal sealed class AccountState
{
    /// <summary>Hashes of the keys of the player's devices. Empty in saves from before keys existed.</summary>
    public List<string> Keys { get; set; } = [];

    /// <summary>Hash of the key of the last login.</summary>
    public string Device { get; set; } = "";

    /// <summary>Whether the reward for signing in was paid.</summary>
    public bool IsSignInRewarded { get; set; }

    /// <summary>Language of e-mails and letters.</summary>
    public string Language { get; set; } = "";

    /// <summary>Reward codes that the player has redeemed.</summary>
    public List<string> RedeemedCodes { get; set; } = [];
}
