namespace Marrowick.Game;

/// <summary>Contains only whether a code was created.</summary>
public sealed class CreateReferralCodeResponse : BaseSuccessResponse;
