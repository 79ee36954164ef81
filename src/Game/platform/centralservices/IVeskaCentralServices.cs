namespace Marrowick.Game;

/// <summary>The module for consent, the account, the profile and the identity of the player.</summary>
public interface IVeskaCentralServices : IDisposable
{
    IProfileService ProfileService { get; }

    IConsent Consent { get; }

    IAccount Account { get; }

    void SetUserID(string? userID);

    int GetDeviceTier();

    string? GetIdentityPin();
}
