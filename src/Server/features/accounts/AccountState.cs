namespace Marrowick.Server;

/// <summary>Who may log in as a player, and how he is called and addressed.</summary>
[Saved("account")]
internal sealed class AccountState
{
    /// <summary>Hashes of the keys of his devices. A player from before there were keys has none.</summary>
    public List<string> Keys { get; set; } = [];

    /// <summary>The hash of the key by which he has logged in last.</summary>
    public string Device { get; set; } = "";

    /// <summary>He has had what signing in brings.</summary>
    public bool IsSignInRewarded { get; set; }

    /// <summary>In which he is written to.</summary>
    public string Language { get; set; } = "";

    /// <summary>The codes that he has redeemed.</summary>
    public List<string> RedeemedCodes { get; set; } = [];
}
