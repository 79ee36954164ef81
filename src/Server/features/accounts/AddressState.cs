namespace Marrowick.Server;

/// <summary>E-mail address of a player.</summary>
[Saved("address")]
internal sealed class AddressState
{
    /// <summary>Verified address; empty for none.</summary>
    public string Confirmed { get; set; } = "";

    /// <summary>Address that waits for verification; empty for none.</summary>
    public string Pending { get; set; } = "";

    public string CodeHash { get; set; } = "";

    /// <summary>Expiry of the verification code in Unix milliseconds.</summary>
    public long CodeUntil { get; set; }

    /// <summary>Number of wrong codes since the last verification e-mail.</summary>
    public int WrongCodes { get; set; }

    public bool WantsOffers { get; set; }

    public bool IsRewarded { get; set; }

    public bool IsOfferRewarded { get; set; }

    /// <summary>Times of recent verification e-mails, in Unix milliseconds.</summary>
    public List<long> CodeLetters { get; set; } = [];

    /// <summary>Times of recent recovery e-mails, which anybody can request.</summary>
    public List<long> RecoveryLetters { get; set; } = [];
}
