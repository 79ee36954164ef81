namespace Marrowick.Game;

/// <summary>Module for the player's consent, account, profile and identity.</summary>
public interface IVeskaCentralServices : IDisposable
{
    IProfileService ProfileService { get; }

    IConsent Consent { get; }

    IAccount Account { get; }

    void SetUserID(string? userID);

    int GetDeviceTier();

    string? GetIdentityPin();
}
