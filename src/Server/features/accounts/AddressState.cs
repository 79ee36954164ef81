namespace Marrowick.Server;

/// <summary>The address at which a player can be reached.</summary>
[Saved("address")]
internal sealed class AddressState
{
    /// <summary>The one that he has proved to be his; empty for none.</summary>
    public string Confirmed { get; set; } = "";

    /// <summary>The one that waits for its code; empty for none.</summary>
    public string Pending { get; set; } = "";

    public string CodeHash { get; set; } = "";

    /// <summary>Unix milliseconds, as all times here.</summary>
    public long CodeUntil { get; set; }

    public bool WantsOffers { get; set; }

    public bool IsRewarded { get; set; }

    public bool IsOfferRewarded { get; set; }

    /// <summary>When something was mailed to him lately.</summary>
    public List<long> CodeLetters { get; set; } = [];

    /// <summary>The same for letters that anybody can ask for.</summary>
    public List<long> RecoveryLetters { get; set; } = [];
}
